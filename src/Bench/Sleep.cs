namespace Tovrin.Bench;

/// <summary>What the game costs while the party fights in a meadow, asleep and awake, in the window's own loop.</summary>
internal static class Sleep
{
    /// <summary>Without a graphics card a larger window never reaches its 60 pictures a second, and would seem cheap with the focus.</summary>
    public const int WindowHeight = 480;

    private const int Rounds = 3;
    private const double Seconds = 3;

    private static readonly Vector2 Meadow = new(116, 2);

    public static void Print(GameWindow window)
    {
        Play.Start();
        RunningGame.MoveTo(Meadow);
        window.Draw();
        Cost(window); // the compiler still works on it

        var (asleep, awake, aside, pictures) = (0.0, 0.0, 0.0, 0L);
        for (var round = 0; round < Rounds; round++)
        {
            window.HasFocus = static () => false;
            aside += Cost(window);
            window.HasFocus = static () => true;
            var before = window.PictureCount;
            awake += Cost(window);
            pictures += window.PictureCount - before;
            UIStateManager.Send(EventMessageKeys.OpenPopSleepMode);
            asleep += Cost(window);
            UISleepModeState.Wake();
        }
        Report.Line("Pictures a second with the focus", pictures / (Rounds * Seconds), "60");
        Report.Ratio("Without and with the focus, ms of the main thread a second", (aside / Rounds, awake / Rounds), "0.3");
        Report.Ratio("Asleep and awake, ms of the main thread a second", (asleep / Rounds, awake / Rounds), "0.1");
    }

    /// <summary>Milliseconds of the main thread for a second of the game.</summary>
    private static double Cost(GameWindow window)
    {
        var began = Clock.RealTime;
        return Measure.Time(() => window.RunUntil(() => Clock.RealTime - began >= Seconds)) / (Clock.RealTime - began);
    }
}
