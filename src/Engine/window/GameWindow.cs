using System.Diagnostics;
using System.Numerics;
using Raylib_cs;

namespace Tovrin.Engine;

/// <summary>
/// The window and its loop: input events, as many logic steps as real time asks for, one picture. Escape belongs to the
/// game and never closes it.
/// </summary>
public sealed class GameWindow : IDisposable
{
    /// <summary>Pictures in a second while the player works in another window.</summary>
    private const int BackgroundRate = 15;

    private const double MinimisedRestSeconds = .2;

    /// <summary>Between two pictures of a game that loads: they only show how far it has come, and cost time themselves.</summary>
    private static readonly TimeSpan HasteTime = TimeSpan.FromSeconds(0.1);

    /// <summary>A sleeping game that is left alone for so long wakes as seldom as one without the focus: waking is most of its cost.</summary>
    private const double DozeAfterSeconds = 2;

    /// <summary>The least size that a player can pull it to.</summary>
    private const int LeastWidth = 270, LeastHeight = 480;

    private const string NoWindow = "No window: is there a display? (xvfb-run gives a virtual one)";

    private static readonly Held<GameWindow?> Open = new(() => null);

    private static readonly Held<Action<string>> OpeningFailed = new(static () => Console.Error.WriteLine);

    private readonly Backdrop _backdrop;
    private readonly WindowPlace? _place;
    private WorldBlur? _blur;
    private bool _paused;
    private bool _keepsScreenOn;
    private bool _hadFocus = true;
    private bool _closes;
    private bool _failed;
    private double _stirredAt;
    private Action<Painter>? _scene;

    /// <summary>It keeps these proportions, but is never larger than the screen has room for.</summary>
    /// <param name="hidden">For pictures and tests: draws, but shows nothing, and has exactly this size.</param>
    public GameWindow(string title, int width = 540, int height = 960, bool hidden = false)
        : this(title, () => (width, height), hidden ? (width, height) : (LeastWidth, LeastHeight), hidden)
    {
    }

    /// <param name="size">Is asked once the system has made the window, which takes it long: until then another thread may have the game.</param>
    public GameWindow(string title, Func<(int Width, int Height)> size)
        : this(title, size, (LeastWidth, LeastHeight), hidden: false)
    {
    }

    private GameWindow(string title, Func<(int Width, int Height)> size, (int Width, int Height) first, bool hidden)
    {
        if (OperatingSystem.IsLinux() && X11.Obstacle is { } obstacle) throw new PlatformNotSupportedException(obstacle);
        WindowIcon.ReadAhead();
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        // Without AlwaysRunWindow the library's event poll blocks for as long as the window is minimised.
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow | ConfigFlags.HiddenWindow | (hidden ? 0 : ConfigFlags.VSyncHint));
        WindowFailure.Watch();
        // A system that shortens a window as it opens doesn't tell the library. So it opens small and unseen: each later change is heard of.
        Raylib.InitWindow(first.Width, first.Height, title);
        WindowFailure.Rest();
        if (!Raylib.IsWindowReady()) throw new PlatformNotSupportedException(NoWindow);
        Raylib.SetExitKey(KeyboardKey.Null);
        var (width, height) = size();
        WindowIcon.Show();
        Raylib.SetWindowMinSize(LeastWidth, LeastHeight);
        if (!hidden) (_place = new WindowPlace()).Open(width, height);
        Painter = new ScreenPainter(SpriteSheet.Current);
        _backdrop = new Backdrop(Painter);
        WindowSystem = IWindowSystem.Listen();
        Measure();
    }

    public static GameWindow Current => Open.Value ?? throw new InvalidOperationException("There is no window");

    /// <summary>Is told why no window can open on this computer; then the program ends.</summary>
    public static Action<string> CannotOpen
    {
        get => OpeningFailed.Value;
        set => OpeningFailed.Value = value;
    }

    /// <summary>False while the game runs headless.</summary>
    public static bool IsOpen => Open.Value is not null;

    public ScreenPainter Painter { get; }

    /// <summary>In real pixels.</summary>
    public int Width { get; private set; }

    public int Height { get; private set; }

    /// <summary>Pictures so far, drawn or left out. Input events are new once for each picture, not for each logic step.</summary>
    public long PictureCount { get; private set; }

    /// <summary>What the game does when the player closes the window, before it calls <see cref="Close"/>; without it the window closes at once.</summary>
    public Action? CloseAsked { get; set; }

    /// <summary>What the game does when the system ends all programs: this one may be gone as soon as it returns.</summary>
    public Action? EndsNow { get; set; }

    /// <summary>Null where the library tells all there is.</summary>
    internal IWindowSystem? WindowSystem { get; }

    /// <summary>The most pictures in a second while it runs; the logic keeps its pace.</summary>
    public int FrameRate { get; set; } = 60;

    /// <summary>Asks the system, unless a measurement wants to decide it.</summary>
    public Func<bool> HasFocus { get; set; } = static () => Raylib.IsWindowFocused();

    /// <summary>As if it opened with this size now.</summary>
    public void Resize(int width, int height) => _place?.Resize(width, height);

    /// <summary>Runs after each picture of <see cref="Run"/>.</summary>
    public Action? Drawn { get; set; }

    /// <summary>For those who draw in a loop of their own.</summary>
    public bool IsAskedToClose => Raylib.WindowShouldClose();

    /// <summary>Runs until the player closes the window or the game calls <see cref="Close"/>; then the components save.</summary>
    public void Run()
    {
        RunUntil(static () => false);
        Frame.TellQuit();
    }

    /// <summary>The same loop for a while: the game goes on afterwards.</summary>
    public void RunUntil(Func<bool> isDone)
    {
        Pointer.Source ??= new WindowInput();
        var clock = Stopwatch.StartNew();
        var debt = new StepDebt();
        while (!_closes && !isDone())
        {
            if (Raylib.WindowShouldClose())
            {
                if (CloseAsked is null) break;
                CloseAsked();
            }
            var minimised = Raylib.IsWindowMinimized();
            if (minimised != _paused) Frame.TellPaused(_paused = minimised);
            // Nobody sees a window without a place.
            if (_place is not null && _keepsScreenOn == minimised) WindowSystem?.KeepScreenOn(_keepsScreenOn = !minimised);
            var steps = debt.StepsAfter(clock.Elapsed);
            clock.Restart();
            Clock.Miss(debt.Dropped);
            if (minimised)
            {
                for (; steps > 0; steps--) Frame.StepPaused();
                Rest(TimeSpan.FromSeconds(MinimisedRestSeconds));
                Raylib.PollInputEvents();
                continue;
            }
            _place?.LookAround();
            var pointer = Pointer.Place;
            var hasFocus = HasFocus();
            // The machine player's hand needs no focus.
            Attention.HasFocus = hasFocus || Pointer.Source is not WindowInput;
            for (; steps > 0; steps--) Frame.Step(isLast: steps == 1 && Painter.IsWhole);
            var isInHaste = Haste.Run(HasteTime);
            if (pointer != Pointer.Place || Pointer.IsAnyInput || Raylib.IsWindowResized())
            {
                _stirredAt = Clock.RealTime;
                Redraw.Ask();
            }
            // The library keeps a pace exactly, but spins for it: that is worth it only under the player's hand.
            if (hasFocus && !_hadFocus) AudioDevice.TryAgain();
            _hadFocus = hasFocus;
            var isExact = hasFocus && Redraw.Interval == 1 && !isInHaste;
            Raylib.SetTargetFPS(isExact ? FrameRate : 0);
            Present();
            if (isExact || isInHaste) continue;
            var isAttended = hasFocus && Clock.RealTime - _stirredAt < DozeAfterSeconds;
            Rest(TimeSpan.FromSeconds((double)Redraw.Interval / (isAttended ? FrameRate : BackgroundRate)) - clock.Elapsed);
        }
    }

    private void Present()
    {
        if (Redraw.TakeDue())
        {
            Draw();
            Drawn?.Invoke();
            return;
        }
        Raylib.PollInputEvents();
        PictureCount++;
    }

    private static void Rest(TimeSpan time)
    {
        if (time > TimeSpan.Zero) Thread.Sleep(time);
    }

    public void Close() => _closes = true;

    /// <summary>The system ends all programs as soon as this returns.</summary>
    internal static void TellEnd()
    {
        try
        {
            Open.Value?.EndsNow?.Invoke();
        }
        catch (Exception error)
        {
            // Whoever calls is no code of ours, and can't take it.
            Log.Error($"The last save: {error}");
        }
    }

    /// <summary>One picture of the scene as it is now.</summary>
    public void Draw() => Draw(_scene ??= DrawScene);

    private void DrawScene(Painter painter)
    {
        var camera = WorldCamera.Main is { Draws: true } main ? main : null;
        // Where nothing steps, as in a picture of the gallery, there is no way from one to the other.
        var blur = camera is { IsBlurred: true, Blur: 0 } ? 1 : camera?.Blur ?? 0;
        if (blur < 1) camera?.Draw(painter, Matrix3x2.Identity, new Box(0, 0, GameView.Size.X, GameView.Height));
        // Its textures come with the world's first picture, not when the first popup opens.
        if (camera is not null) _blur ??= new WorldBlur(Painter);
        if (blur > 0) _blur!.Draw(camera!, blur);
        else _blur?.Forget();
        Canvases.Draw(painter, worldLabels: blur < 1);
    }

    /// <summary>One picture of something else: a loading cover, a trial.</summary>
    public void Draw(Action<Painter> picture)
    {
        Measure();
        Raylib.BeginDrawing();
        Raylib.ClearBackground(new Raylib_cs.Color(58, 36, 22, 255));
        var area = GameView.Area;
        Painter.BeginPicture(Width, Height, area, GameView.Scale);
        try
        {
            picture(Painter);
        }
        catch (Exception error)
        {
            // The next picture most likely fails the same way: one report is enough.
            if (!_failed) Faults.Report(error, "Drawing");
            _failed = true;
        }
        Painter.EndPicture();
        if (area.Width < Width - 1 || area.Height < Height - 1) _backdrop.Draw(Width, Height, area);
        Raylib.EndDrawing();
        PictureCount++;
    }

    private void Measure()
    {
        Open.Value = this; // also after the game was reset under an open window
        (Width, Height) = (Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
        GameView.Resize(Width, Height, Raylib.GetScreenWidth());
    }

    public void Dispose()
    {
        if (Open.Value != this) return;
        Open.Value = null;
        _backdrop.Dispose();
        _blur?.Dispose();
        Painter.Dispose();
        Raylib.CloseWindow();
    }
}
