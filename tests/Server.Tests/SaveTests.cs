/*
 * Plays a guest against a running server and checks what becomes of the stored game. A save names
 * the signature of the data it builds on, and the answer brings the signature that the next save
 * has to name, so saves form a chain. The tests follow that chain through refused saves, a
 * restart, a restore of an older save, and several saves that start from the same link. The server
 * and its folder come from the base class and are new for each test.
 */
using System.Text.Json;
using Tovrin.Protocol;

namespace Tovrin.Server.Tests;

public class SaveTests : ServerTestBase
{
    /// <summary>
    /// The empty game that a first save starts from. Its JsonDocument is kept undisposed, because a
    /// JsonElement can't be read once its document is disposed.
    /// </summary>
    private static readonly JsonElement Nothing = JsonDocument.Parse("{}").RootElement;

    [Fact]
    public async Task A_game_survives_saves_refusals_and_a_restart()
    {
        using var guest = await Guest.SignInAsync(Server);
        var player = await guest.PlayerAsync();
        // A new guest has neither data nor signature, which is why the first save below passes
        // null as the signature it builds on.
        Assert.True(player is { PlayData: null, Signature: null, DataTime: null, Messages.Count: 0, ReceivedCoupons.Count: 0 });

        var first = await guest.CallAsync<SavePlayDataResponse>("PATCH", "/api/player", Guest.Patch(null, Nothing, """{"gold":1,"bag":[1,2]}"""));
        player = await guest.PlayerAsync();
        Assert.Equal("""{"gold":1,"bag":[1,2]}""", player.PlayData.ToString());
        Assert.Equal(first.Signature, player.Signature);

        // Another copy, an old value that differs, a malformed delta, an older client: each refused, and the game stays.
        var stale = Guest.Patch("other", player.PlayData!.Value, """{"gold":2}""");
        // The old value is the stored one, so the signature "other" is the one thing wrong here.
        // The refusal names the signature it wanted under "Expect".
        var (status, text) = await guest.SendAsync("PATCH", "/api/player", stale);
        var refused = Wire.Read<ErrorResponse>(text)!;
        Assert.Equal((400, ErrorCode.PLAYDATA_SIGNATURE_MISMATCH, first.Signature), (status, refused.ErrorCode, (string?)refused.Parameter!["Expect"]));
        // The signature is right this time, but the difference starts from gold 7 while the stored
        // game has gold 1.
        Assert.Equal(ErrorCode.PLAYDATA_DIFF_MISMATCH, await guest.CodeAsync("PATCH", "/api/player", Guest.Patch(first.Signature, JsonDocument.Parse("""{"gold":7}""").RootElement, """{"gold":8}""")));
        var malformed = Guest.Patch(first.Signature, Nothing, "{}");
        // The delta is put in by hand after the patch is built, with the right signature left in
        // place, so that the refusal comes from the delta itself.
        malformed.PatchEvents[0].Diff = JsonDocument.Parse("""{"gold":["@@",0,2]}""").RootElement;
        Assert.Equal(ErrorCode.PLAYDATA_PATCH_EXCEPTION, await guest.CodeAsync("PATCH", "/api/player", malformed));
        var old = Guest.Patch(first.Signature, Nothing, "{}");
        // One below the 65 that the accepted whole save sends.
        old.DataVersion = 64;
        Assert.Equal(ErrorCode.INVALID_PLAYDATA_VERSION, await guest.CodeAsync("PATCH", "/api/player", old));

        // It still builds on the first signature, as no refused save has replaced it. The game
        // read back has no bag, so a whole save replaces the data and doesn't merge into it.
        var whole = new PutPlayDataRequest { DataVersion = 65, Trigger = "WHOLE", BeforeSignature = first.Signature, PlayData = JsonDocument.Parse("""{"gold":3}""").RootElement };
        await guest.CallAsync<SavePlayDataResponse>("PUT", "/api/player/gzip", ApiClientUtils.CompressToCompressedBase64(Wire.Write(whole)));

        await RestartAsync();
        using var again = new Guest(Server);
        // The restart puts a new server object into Server, so a new guest is made for it. It
        // takes over the old tokens, which have to outlive the restart too.
        again.Use(guest.Tokens);
        Assert.Equal("""{"gold":3}""", (await again.PlayerAsync()).PlayData.ToString());
    }

    [Fact]
    public async Task The_last_ten_saves_can_come_back()
    {
        using var guest = await Guest.SignInAsync(Server);
        string? signature = null;
        var game = Nothing;
        for (var gold = 1; gold <= 12; gold++)
        {
            var next = $$"""{"gold":{{gold}}}""";
            // Both the signature and the game are carried into the next round, since each patch is
            // the difference from the save just before it.
            signature = (await guest.CallAsync<SavePlayDataResponse>("PATCH", "/api/player", Guest.Patch(signature, game, next))).Signature;
            game = JsonDocument.Parse(next).RootElement;
        }
        // The newest save is gold 12 and counts as one of the ten, so 3 to 12 are kept. Going back
        // 9 gives 12 - 9 = 3, while going back 10 would need gold 2 and is answered with null.
        Assert.Equal("null", (await guest.SendAsync("POST", "/dev/restore", new { guest.Tokens.UserId, Back = 10 })).Text);
        await guest.CallAsync<SavePlayDataResponse>("POST", "/dev/restore", new { guest.Tokens.UserId, Back = 9 });
        Assert.Equal("""{"gold":3}""", (await guest.PlayerAsync()).PlayData.ToString());
    }

    /// <summary>Many players at once, and one player's saves racing each other: nobody is refused without cause, and nothing is lost.</summary>
    [Fact]
    public async Task Saves_side_by_side_lose_nothing()
    {
        var players = await Task.WhenAll(Enumerable.Range(0, 40).Select(_ => Guest.SignInAsync(Server)));
        await Task.WhenAll(players.Select(async (player, number) =>
        {
            var first = await player.CallAsync<SavePlayDataResponse>("PATCH", "/api/player", Guest.Patch(null, Nothing, $$"""{"me":{{number}}}"""));
            // All four build on the same signature, so the first to be stored makes the other
            // three stale. Their difference from the empty game just adds "won", which leaves "me"
            // in place.
            var racing = await Task.WhenAll(Enumerable.Range(0, 4).Select(n =>
                player.CodeAsync("PATCH", "/api/player", Guest.Patch(first.Signature, Nothing, $$"""{"won":{{n}}}"""))));
            // Sorted, because any of the four may win the race.
            Assert.Equal([ErrorCode.NONE, ErrorCode.PLAYDATA_SIGNATURE_MISMATCH, ErrorCode.PLAYDATA_SIGNATURE_MISMATCH, ErrorCode.PLAYDATA_SIGNATURE_MISMATCH], racing.Order());
            // WhenAll keeps the order of its tasks, so the place of NONE in the unsorted results
            // is the n that was stored. If the third save won, player 7 has {"me":7,"won":2}.
            Assert.Equal($$"""{"me":{{number}},"won":{{Array.IndexOf(racing, ErrorCode.NONE)}}}""", (await player.PlayerAsync()).PlayData.ToString());
        }));
        Array.ForEach(players, player => player.Dispose());
    }
}
