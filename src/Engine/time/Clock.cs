namespace Tovrin.Engine;

/// <summary>
/// The one clock. Logic runs in steps of 1/60 s; a slow picture takes several steps, so play never slows down.
/// Game time stands still at <see cref="Scale"/> 0, real time goes on.
/// </summary>
public static class Clock
{
    public const float StepSeconds = 1f / 60f;

    /// <summary>Colliders and the party's walk move in steps of this length.</summary>
    public const float PhysicsSeconds = 0.02f;

    private static readonly Held<State> Now = new(() => new State());

    private sealed class State
    {
        public long Frame;
        public double Time;
        public double RealTime;
        public float Scale = 1;
        public int Holds;
        public bool IsPaused;
        public double Unplayed;
        public float Missed;
        public bool IsHurried;
    }

    /// <summary>Logic steps since the start.</summary>
    public static long Frame => Now.Value.Frame;

    /// <summary>Game seconds since the start.</summary>
    public static double Time => Now.Value.Time;

    /// <summary>Seconds since the start, whatever the scale.</summary>
    public static double RealTime => Now.Value.RealTime;

    public static float Scale
    {
        get => Now.Value.Scale;
        set => Now.Value.Scale = MathF.Max(0, value);
    }

    /// <summary>Game seconds of this step.</summary>
    public static float Delta => Now.Value.IsPaused ? 0 : StepSeconds * Now.Value.Scale;

    /// <summary>Real seconds of this step.</summary>
    public static float RealDelta => StepSeconds;

    /// <summary>Real seconds just before this step that nobody has played: the window was held by its title, or the computer slept. Play against the clock pays for them.</summary>
    public static float Missed => Now.Value.Missed;

    /// <summary>Tells of such seconds; the next step pays.</summary>
    public static void Miss(double seconds) => Now.Value.Unplayed += seconds;

    /// <summary>What the player hears of this step: nothing while a show hurries or the game loads. All sound goes by it and by <see cref="RealTime"/>.</summary>
    public static float HeardDelta => Now.Value.IsHurried ? 0 : StepSeconds;

    /// <summary>
    /// While held, a headless game waits: it runs faster than a server answers. With a window, time goes on.
    /// </summary>
    public static bool IsHeld => Now.Value.Holds > 0;

    public static IDisposable Hold()
    {
        var state = Now.Value;
        Interlocked.Increment(ref state.Holds);
        return new Release(state);
    }

    /// <param name="isHurried">Game time alone goes on: the calendar and the player don't get ahead.</param>
    internal static void Advance(bool isPaused = false, bool isHurried = false)
    {
        var state = Now.Value;
        state.Frame++;
        if (!isHurried) state.RealTime += StepSeconds;
        (state.IsPaused, state.IsHurried) = (isPaused, isHurried);
        if (!isPaused) state.Time += StepSeconds * state.Scale;
        (state.Missed, state.Unplayed) = ((float)state.Unplayed, 0);
    }

    private sealed class Release(State state) : IDisposable
    {
        private int _done;

        public void Dispose()
        {
            if (Interlocked.Exchange(ref _done, 1) == 0) Interlocked.Decrement(ref state.Holds);
        }
    }
}
