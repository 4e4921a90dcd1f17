using Tovrin.Server;

namespace Tovrin.Tests;

/// <summary>
/// The whole game without a window, with its server beside it. Both go by game time, so a minute of play takes a moment.
/// Begin with <see cref="Launch"/> at the title, with <see cref="StartInWorld"/> past the prologue, or with <see cref="StartSample"/> without a server.
/// </summary>
public abstract class PlayTest : GameTest
{
    private readonly string _folder = Directory.CreateTempSubdirectory("tovrin-play-").FullName;
    private GameServer? _server;

    protected PlayTest() => Prepare();

    /// <summary>It begins on a Wednesday at 10:00 UTC.</summary>
    protected SteppedTime Time { get; } = new(DateTimeOffset.FromUnixTimeSeconds(SampleGame.Now));

    protected GameServer Server => _server ??= Task.Run(() => GameServer.StartAsync(Path.Combine(_folder, "server"), Time, devKey: "dev", HasNeighbours)).Result;

    /// <summary>Set it before the server is first used.</summary>
    protected bool HasNeighbours { get; set; } = true;

    /// <summary>The source of chance of the next launch.</summary>
    protected int Seed { get; set; } = 7;

    protected string HomeFolder => Path.Combine(_folder, "home");

    protected Hand Hand { get; set; } = null!;

    protected static User User => UserDataManager.User;

    protected static HeroManager Party => HeroManager.Instance;

    protected static BaseUIState Screen => UIStateManager.Instance.GetCurState()!;

    /// <summary>Starts the program; its title stands.</summary>
    protected void Launch()
    {
        (ServerAddresses.Game, ServerAddresses.IsOwn) = (Server.Address, true);
        WorldScene.Start();
        if (Server.HasStartedAfresh) SaveNotices.ServerFileDamaged();
    }

    /// <summary>A player who has just left the prologue comes back, signs in, and steers in the first world.</summary>
    /// <param name="prepare">Changes his game before it is saved.</param>
    protected void StartInWorld(Action? prepare = null)
    {
        Preferences.Set(UserDataManager.TERMS, true);
        Launch();
        Until(() => UserDataManager.IsLoaded, "the save is loaded");
        UserDataManager.Instance.ClearPrologue();
        prepare?.Invoke();
        Until(() => WorldScene.IsRunning, "the world stands");
        Wait(APIManager.Instance.LoginAsync());
        Party.RegisterLoginAfterRepeatProcessors();
    }

    /// <summary>The sample game in its town. Nothing is written, and no server runs.</summary>
    protected static void StartSample(Action? save = null) => Wait(RunningGame.Start(save));

    /// <summary>The player closes the game and starts it again, some time later.</summary>
    /// <param name="between">Happens while the game is closed.</param>
    /// <param name="whileLoading">What the player does in each frame until the world stands.</param>
    protected void Restart(TimeSpan away = default, Action? between = null, Action? whileLoading = null)
    {
        Quit();
        UserDataManager.FinishWriting();
        between?.Invoke();
        KillAndLaunch(away);
        Until(() =>
        {
            whileLoading?.Invoke();
            return WorldScene.IsRunning;
        }, "the world stands again");
    }

    /// <summary>The program ends without a word, and is started again some time later; its title stands.</summary>
    protected void KillAndLaunch(TimeSpan away = default)
    {
        Time.Skip(TimeSpan.FromSeconds(Clock.RealTime) + away);
        Holders.Reset();
        Prepare();
        Launch();
    }

    /// <summary>The next launch starts it again, on another port.</summary>
    /// <returns>Its folder.</returns>
    protected string StopServer()
    {
        if (_server is { } server) Task.Run(async () => await server.DisposeAsync()).Wait();
        _server = null;
        return Path.Combine(_folder, "server");
    }

    /// <summary>What a killed game would come back with.</summary>
    protected static UserDatas InTheFile() => System.Text.Json.JsonSerializer.Deserialize<UserDatas>(UserDataManager.Instance.LastSaved, SaveJson.ForFile)!;

    /// <summary>The player closes the window.</summary>
    protected static void Quit()
    {
        HostApplication.Quit();
        Until(() => HostApplication.IsQuitting, "the game has ended");
    }

    protected static void Play(double seconds) => Frame.Run(seconds);

    protected static void Until(Func<bool> test, string what, double seconds = 60)
    {
        if (!Frame.Run(seconds, test)) Assert.Fail($"After {seconds} s it isn't so that {what}. On top: {Eyes.Screen?.CurPopup?.GetType().Name ?? "no popup"}.");
    }

    protected static void Wait(Task task)
    {
        Until(() => task.IsCompleted, "the task has ended");
        task.GetAwaiter().GetResult();
    }

    /// <summary>Clicks with the mouse, and lets the button answer.</summary>
    protected void Click(SceneObject widget)
    {
        Hand.Click(widget);
        Play(0.3);
    }

    /// <summary>Clicks the buttons of these names, each as soon as the mouse can reach it and its popup stands still.</summary>
    protected void PressInTurn(params string[] names)
    {
        foreach (var name in names)
        {
            Until(() => Eyes.Named(name) is not null, $"{name} can be pressed", 10);
            Play(0.3);
            Click(Eyes.Named(name)!.Object);
        }
        Play(0.3);
    }

    /// <summary>Keeps the ticket if asked for one, and reads the advertisement to its end.</summary>
    protected void HearAnnouncement()
    {
        Popup<UIPopAskADTicketState>()?.View!.OnBtnCancel();
        Until(() => Eyes.Named("DoneBtn") is not null, "the advertisement has run");
        Click(Eyes.Named("DoneBtn")!.Object);
    }

    /// <summary>The machine player does this chore by mouse; it must be due.</summary>
    protected void DoChore<TChore>(double seconds = 1800) where TChore : Chore
    {
        // The first look at the calendar begins a new day in a sample game, and that closes popups.
        Play(Math.Max(0, 15 - Clock.RealTime));
        var player = MachinePlayer.Do<TChore>(static line => TestContext.Current.TestOutputHelper?.WriteLine(line));
        Frame.Run(seconds, () => player.IsDone || player.Failure is not null);
        Assert.True(player.IsDone, player.Failure ?? $"{typeof(TChore).Name} isn't done after {seconds} s");
        Assert.Empty(player.Diary.Standstills);
        Hand = Hand.Take();
    }

    /// <summary>A show has begun: one click anywhere ends it, and nothing but it.</summary>
    /// <param name="seconds">No longer than a click is felt to take.</param>
    protected void EndsByClick(Func<bool> isOver, double seconds = 0.6)
    {
        Play(0.4);
        Assert.False(isOver(), "It was over before the click");
        Hand.Click(new Vector2(8, 1000));
        Until(isOver, "a click has ended the show", seconds);
        Play(0.2);
        Assert.False(Shows.IsHurried, "The game went on in haste");
    }

    protected void PressBack()
    {
        Hand.Tap(Key.Escape);
        Play(0.3);
    }

    /// <summary>The open popup of this class, or null.</summary>
    protected static T? Popup<T>() where T : BaseUISubState => Screen.FindSubPopup(typeof(T)) as T;

    public override void Dispose()
    {
        UserDataManager.FinishWriting();
        base.Dispose();
        StopServer();
        Directory.Delete(_folder, recursive: true);
        GC.SuppressFinalize(this);
    }

    private void Prepare()
    {
        Faults.Strict = true;
        Chance.Source = new Random(Seed);
        UtilDunmere.AddressOpener = static _ => { };
        Log.ToConsole = false;
        Log.Listener = (level, line) => Logged.Add($"{level}: {line}");
        DataFolder.Path = HomeFolder;
        Device.SetReachability(() => true);
        DeviceTime.Take(Time.GetUtcNow);
        SystemLanguages.OfDevice = SystemLanguage.English;
        WorldScene.Prepare();
        Hand = Hand.Take();
    }
}
