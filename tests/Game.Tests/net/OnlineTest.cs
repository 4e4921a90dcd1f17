/*
 * Gives the online tests a running server, a client that can be restarted, and the means to step,
 * break and inspect both. The constructor starts the server and a first game on the device "home";
 * StartGame then throws away the client's state but keeps the folders, the server and the wiretap.
 * Nothing in the game moves by itself: a call returns a task, and Wait or Until runs frames until
 * it is done. Files for the asset host are written straight into the server's folder, and faults
 * are queued to hit the next matching call.
 */
using Tovrin.Protocol;
using Tovrin.Server;

namespace Tovrin.Tests;

/// <summary>A client and a server with a folder each, joined by real HTTP. Frames run only while a test waits.</summary>
public abstract class OnlineTest : GameTest
{
    private readonly string _folder = Directory.CreateTempSubdirectory("tovrin-net-").FullName;

    protected GameServer Server { get; }

    private protected TestTime Time { get; } = new();

    private protected Wiretap Wiretap { get; } = new();

    protected static APIManager Api => APIManager.Instance;

    protected static User User => UserDataManager.User!;

    protected static UserDataAPIManager Saves => UserDataAPIManager.Instance;

    protected BlockSaveUserDataFlag SaveBlock { get; private set; } = null!;

    protected OnlineTest()
    {
        // The server shares the test's time, so it stands still with it; the key given here is the
        // one that Dev sends.
        Server = Task.Run(() => GameServer.StartAsync(Path.Combine(_folder, "server"), Time, devKey: "dev")).Result;
        StartGame("home");
    }

    public override void Dispose()
    {
        base.Dispose();
        // The server must have stopped before the folder goes, as its files lie inside.
        Task.Run(async () => await Server.DisposeAsync()).Wait();
        Directory.Delete(_folder, recursive: true);
        GC.SuppressFinalize(this);
    }

    /// <summary>The game begins anew on one of the player's devices.</summary>
    protected void StartGame(string device, bool inPrologue = false, GameServer? server = null)
    {
        // Comes first, since the instances set up below would otherwise be dropped again or carry
        // over state from the last game.
        Holders.Reset();
        Faults.Strict = true;
        MainThread.Claim();
        Log.ToConsole = false;
        // The level leads each line, and tests count errors by that prefix.
        Log.Listener = (level, line) => Logged.Add($"{level}: {line}");
        Prefab.Teach();
        SpriteSheet.Teach();
        TextMaker.Teach();
        AudioClip.Teach();
        // Must be set before the managers below start, as they read the device's files from here.
        // The same name finds the earlier files again.
        DataFolder.Path = Path.Combine(_folder, device);
        ServerAddresses.Game = (server ?? Server).Address;
        Device.SetReachability(() => true);
        DeviceTime.Take(() => Time.Now);

        // One flag is handed to all parts that save or block saving, so a block set by one holds
        // for the others.
        SaveBlock = new BlockSaveUserDataFlag();
        var clock = new ServerClock();
        clock.Adjust(Time.Now.ToUnixTimeSeconds());
        var errors = new HttpApiCommonErrorProcessor(SaveBlock);
        Api.Initialize(Wiretap, clock, SaveBlock, errors);
        NetworkManager.Instance.Initialize(SaveBlock);
        Saves.Initialize(errors, SaveBlock, clock, Api, UserDataManager.Instance, UIManager.Instance);
        // Questions are popups of the current screen, so there must be one before anything can
        // ask.
        UIStateManager.Instance.SetNextStateImmediately<EmptyScreen>();
        UserDataManager.Instance.IsMapReady = () => true;
        UserDataManager.Instance.Initialize(SaveBlock);
        if (User.IsPrologue() && !inPrologue) UserDataManager.Instance.ClearPrologue();
    }

    /// <summary>Steps the game until the task has ended.</summary>
    protected static T Wait<T>(Task<T> task)
    {
        // Frames run until the task has ended; reading Result first would block the thread that
        // has to step it.
        Wait((Task)task);
        return task.Result;
    }

    protected static void Wait(Task task)
    {
        Until(() => task.IsCompleted);
        // Rethrows the task's own exception, where Wait or Result would wrap it in an
        // AggregateException.
        task.GetAwaiter().GetResult();
    }

    /// <summary>
    /// Gives up after 600 seconds of game time, so a condition that never comes true fails the test
    /// and does not hang it.
    /// </summary>
    protected static void Until(Func<bool> test) => Assert.True(Frame.Run(600, test), "It never came to that.");

    protected static void Login()
    {
        var done = false;
        Api.Login(() => done = true);
        // The callback alone is not enough, as a save may still be under way. Questions are not
        // answered here, so a test that expects one calls Api.Login itself.
        Until(() => done && !Saves.IsBusy);
    }

    /// <summary>
    /// Only starts the save; it gets on when the caller steps frames, usually through Wait.
    /// </summary>
    protected static Task<SavePatchResultType> SaveAsync(Action? apply = null, Action? undo = null) => Saves.SavePatchAsync("TEST", null, false, null, apply, undo);

    /// <summary>Makes the next matching call go wrong.</summary>
    protected void Fail(Fault fault) => Server.Faults.Next(fault);

    /// <summary>A file on the asset host.</summary>
    protected void Asset(string path, string text)
    {
        var file = Path.Combine(_folder, "server", "assets", "DN", path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }

    /// <summary>Makes a table version the current one.</summary>
    protected void Publish(int version) => Asset("version.json", Wire.Write(new VersionConfiguration { TableVersion = version }));

    /// <summary>
    /// A version has a single table.json, so a second call for the same version replaces the first
    /// sheet; several sheets must go through PublishSheets together.
    /// </summary>
    private protected void PublishSheet(int version, string name, IReadOnlyList<FieldInfo> columns, params Dictionary<string, string>[] rows) =>
        PublishSheets(version, (name, columns, rows));

    /// <summary>The game plays with these sheets in place of the shipped ones.</summary>
    private protected void UseSheets(params (string Name, IReadOnlyList<FieldInfo> Columns, Dictionary<string, string>[] Rows)[] sheets)
    {
        Publish(22);
        PublishSheets(22, sheets);
        Wait(Api.CheckVersionAsync(VERSION_CHECK_TYPE.ALL, false));
    }

    /// <summary>
    /// Columns are matched by position: the key is put in front of both the field list and each
    /// row, and a cell that a row doesn't name becomes an empty string. Row("World902", ("world",
    /// "22")) thus gives "World902", then "22" at the place of world and blanks elsewhere.
    /// </summary>
    private void PublishSheets(int version, params (string Name, IReadOnlyList<FieldInfo> Columns, Dictionary<string, string>[] Rows)[] sheets) =>
        Asset($"{version}/table.json", Wire.Write(new
        {
            sheets = sheets.Select(sheet => new
            {
                sheetName = sheet.Name,
                fieldInfos = sheet.Columns.Select(column => new { column.name, type = (int)column.type }).Prepend(new { name = "key", type = 8 }),
                rows = sheet.Rows.Select(row => new { datas = sheet.Columns.Select(column => row.GetValueOrDefault(column.name, "")).Prepend(row["key"]) }),
            }),
        }));

    protected static Dictionary<string, string> Row(string key, params (string Column, object Value)[] cells)
    {
        // Naming a column twice throws here. The key is set afterwards and wins over a cell of
        // that name.
        var row = cells.ToDictionary(cell => cell.Column, cell => $"{cell.Value}");
        row["key"] = key;
        return row;
    }

    /// <summary>What a developer does to the server.</summary>
    protected T Dev<T>(string what, object body)
    {
        // A client of its own keeps these calls out of the wiretap's record. The call blocks
        // without running frames, so the game stands still meanwhile, and an error status throws.
        using var http = new HttpClient();
        http.DefaultRequestHeaders.Add("Dev-Key", "dev");
        return Task.Run(async () =>
        {
            var answer = await http.PostAsync($"{Server.Address}/dev/{what}", new StringContent(Wire.Write(body)));
            return Wire.Read<T>(await answer.EnsureSuccessStatusCode().Content.ReadAsStringAsync())!;
        }).Result;
    }

    /// <summary>
    /// Null while there is no screen or no such popup on it, which lets Question be polled at any
    /// time.
    /// </summary>
    private static UIOkCancelPopupState? Popup => UIStateManager.Instance.GetCurState()?.FindSubPopup(typeof(UIOkCancelPopupState)) as UIOkCancelPopupState;

    /// <summary>The text of the open question.</summary>
    protected static string? Question => Popup?.Model?.Param.DescStr;

    protected static void Confirm()
    {
        // The popup opens some frames after its cause, so it is awaited before the click.
        Until(() => Popup is not null);
        Popup!.View!.OnClickConfirm();
    }
}

/// <summary>A time that stands still until a test moves it.</summary>
internal sealed class TestTime : TimeProvider
{
    /// <summary>
    /// Equals 15 January 2027, 08:00 UTC. The game's own clock starts from it but runs on with the
    /// frames, so the two drift apart during long waits.
    /// </summary>
    public DateTimeOffset Now { get; set; } = DateTimeOffset.FromUnixTimeSeconds(1_800_000_000);

    /// <summary>
    /// Only the wall clock is replaced; timers and timestamps taken from this provider still run in
    /// real time.
    /// </summary>
    public override DateTimeOffset GetUtcNow() => Now;
}
