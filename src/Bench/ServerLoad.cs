/*
 * Starts a GameServer in a temporary folder and measures it through one shared HttpClient. Print
 * first lets a single player alternate between patches and whole uploads of the old game, then
 * lets 1,000 players patch the young one at the same time. Each save names the signature that the
 * answer to the player's previous save brought, so the saves of one player must follow one
 * another, while different players may overlap. After the timed part the crowd's games are read
 * back and compared with what should be stored.
 */
using System.Diagnostics;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using Tovrin.Protocol;
using Tovrin.Server;

namespace Tovrin.Bench;

/// <summary>What a server on this machine gets done, over real HTTP and by the wall clock. The players share its processor.</summary>
internal sealed class ServerLoad : IDisposable
{
    private const int Players = 1000;
    private const int SavesEach = 5;

    private readonly string _folder = Directory.CreateTempSubdirectory("tovrin-bench-").FullName;
    private readonly HttpClient _http = new();
    private readonly GameServer _server;

    /// <summary>
    /// The constructor blocks until the server has started. Task.Run keeps the continuations off
    /// any synchronization context of the caller, whose thread is blocked meanwhile; Print and
    /// Dispose do the same.
    /// </summary>
    private ServerLoad() => _server = Task.Run(() => GameServer.StartAsync(_folder)).Result;

    /// <param name="young">The game that the crowd saves.</param>
    /// <param name="old">The game in which a patch is compared with the whole.</param>
    public static void Print(JsonElement young, JsonElement old)
    {
        using var load = new ServerLoad();
        // The single player is finished before the crowd begins, so the crowd's load doesn't
        // distort these times.
        var (patch, whole) = Task.Run(() => load.PatchAgainstWholeAsync(old)).Result;
        var (rate, refused, lost) = Task.Run(() => load.CrowdAsync(young)).Result;
        Report.Ratio("A patch and a full upload, bytes", (patch.Bytes, whole.Bytes));
        Report.Ratio("A patch and a full upload, ms until stored", (patch.Time, whole.Time));
        Report.Line("1,000 players at once, saves a second", rate);
        Report.Line("Their saves that were refused", refused, "0");
        Report.Line("Their saves that were lost", lost, "0");
    }

    public void Dispose()
    {
        _http.Dispose();
        Task.Run(async () => await _server.DisposeAsync()).Wait();
        Directory.Delete(_folder, recursive: true);
    }

    private async Task<(double Rate, int Refused, int Lost)> CrowdAsync(JsonElement game)
    {
        // Six states for five saves: state 0 is uploaded on joining, and state n is what a player
        // has after n patches.
        var steps = Enumerable.Range(0, SavesEach + 1).Select(step => Played(game, step)).ToArray();
        // Neighbouring states are paired, 0 with 1 up to 4 with 5, which gives five changes. The
        // players share them, as they all begin with the same state.
        var changes = steps.Zip(steps[1..], JsonDiff.Diff).ToArray();
        var players = await Task.WhenAll(Enumerable.Range(0, Players).Select(_ => JoinAsync(steps[0])));

        // Signing in and the first uploads are over by now and don't count.
        var watch = Stopwatch.StartNew();
        var stored = await Task.WhenAll(players.Select(async player =>
        {
            // The count is both the number of stored saves and the index of the next change. A
            // player stops at the first refusal, as the later changes build on the refused one.
            var count = 0;
            while (count < SavesEach && await SaveAsync(player, HttpMethod.Patch, "/api/player", Patch(player, changes[count]))) count++;
            return count;
        }));
        // Only stored saves count: 5,000 of them in 4 seconds make 1,250 a second.
        var rate = stored.Sum() / watch.Elapsed.TotalSeconds;

        // A player with 3 stored saves must get back exactly state 3; any other content counts as
        // one loss.
        var lost = 0;
        foreach (var (player, count) in players.Zip(stored))
            if (!JsonElement.DeepEquals(steps[count], (await CallAsync<PlayerRecord>(player, HttpMethod.Get, "/api/player/gzip", ""))!.PlayData!.Value)) lost++;
        // Since a player stops at the first refusal, the number of players who fell short is also
        // the number of refused saves.
        return (rate, stored.Count(count => count < SavesEach), lost);
    }

    /// <summary>Both from the game as it is now to the server's answer, in turns; medians.</summary>
    private async Task<((int Bytes, double Time) Patch, (int Bytes, double Time) Whole)> PatchAgainstWholeAsync(JsonElement game)
    {
        var player = await JoinAsync(game);
        List<(int Bytes, double Time)> patches = [], wholes = [];
        for (var step = 1; step <= 120; step++)
        {
            // The parts are evaluated from left to right, so the clock starts after the next state
            // has been made. The difference, the request's text and the server's answer all fall
            // into the measured time.
            var (isPatch, next, began) = (step % 2 == 0, Played(game, step), Stopwatch.GetTimestamp());
            var body = isPatch ? Patch(player, JsonDiff.Diff(game, next)) : Whole(player, next);
            if (!await SaveAsync(player, isPatch ? HttpMethod.Patch : HttpMethod.Put, isPatch ? "/api/player" : "/api/player/gzip", body))
                throw new InvalidOperationException("The server refused a save.");
            (isPatch ? patches : wholes).Add((body.Length, Stopwatch.GetElapsedTime(began).TotalMilliseconds));
            // The server holds this state now, so the next patch must be made against it.
            game = next;
        }
        return (Median(patches), Median(wholes));

        // Of 60 saves this is the one at index 30 by time. Its size comes from that same save and
        // isn't a median of its own.
        static (int, double) Median(List<(int Bytes, double Time)> saves) => saves.OrderBy(save => save.Time).ElementAt(saves.Count / 2);
    }

    private sealed class Player
    {
        public string? Token { get; set; }

        public string? Signature { get; set; }
    }

    private async Task<Player> JoinAsync(JsonElement game)
    {
        var player = new Player();
        player.Token = (await CallAsync<AuthenticationTokens>(player, HttpMethod.Post, "/api/signin/guest", "\"\""))!.AccessToken;
        // This upload also fetches the signature that the first patch has to name.
        await SaveAsync(player, HttpMethod.Put, "/api/player/gzip", Whole(player, game));
        return player;
    }

    /// <summary>
    /// The signature is replaced in any case: a refused save leaves null behind and returns false.
    /// </summary>
    private async Task<bool> SaveAsync(Player player, HttpMethod method, string path, string body) =>
        (player.Signature = (await CallAsync<SavePlayDataResponse>(player, method, path, body))?.Signature) is not null;

    /// <summary>
    /// An unsuccessful status gives default, which is null for the response classes used here, and
    /// not an exception. A successful answer is decompressed first if its header says that it is
    /// compressed.
    /// </summary>
    private async Task<T?> CallAsync<T>(Player player, HttpMethod method, string path, string body)
    {
        using var request = new HttpRequestMessage(method, _server.Address + path) { Content = new StringContent(body, Encoding.UTF8, "application/json") };
        if (player.Token is not null) request.Headers.Authorization = new("bearer", player.Token);
        using var response = await _http.SendAsync(request);
        if (!response.IsSuccessStatusCode) return default;
        var text = await response.Content.ReadAsStringAsync();
        return Wire.Read<T>(response.Headers.Contains(ApiClientUtils.COMPRESS_HEADER_KEY) ? ApiClientUtils.DecompressFromCompressedBase64(text) : text);
    }

    /// <summary>
    /// The signature is read when the text is built, so build it only after the player's previous
    /// save has been answered.
    /// </summary>
    private static string Patch(Player player, JsonElement? change) => Wire.Write(new PatchPlayDataRequest
    {
        DataVersion = UserDataManager.DATA_VERSION,
        BeforeSignature = player.Signature,
        PatchEvents = [new DiffPatchEvent { Trigger = "BENCH", Diff = change }],
    });

    private static string Whole(Player player, JsonElement game) => Wire.Write(ApiClientBase.JsonSerializeToCompressedBase64(
        new PutPlayDataRequest { DataVersion = UserDataManager.DATA_VERSION, Trigger = "BENCH", BeforeSignature = player.Signature, PlayData = game }));

    /// <summary>
    /// Returns a copy that differs from the given game in `user.updateTime` alone, so a patch
    /// between two steps carries one changed value. The game must have a `user` object.
    /// </summary>
    private static JsonElement Played(JsonElement game, int step)
    {
        var changed = JsonObject.Create(game)!;
        changed["user"]!["updateTime"] = step;
        return JsonSerializer.SerializeToElement(changed);
    }
}
