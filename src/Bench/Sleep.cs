namespace Tovrin.Bench;

/// <summary>What the game costs while the party fights in a meadow, asleep and awake, in the window's own loop.</summary>
internal static class Sleep
{
    private const int Rounds = 3;
    private const double Seconds = 3;

    private static readonly Vector2 Meadow = new(116, 2);

    public static void Print(GameWindow window)
    {
        Play.Start();
        RunningGame.MoveTo(Meadow);
        window.Draw();
        Cost(window); // the compiler still works on it

        var (asleep, awake, aside) = (0.0, 0.0, 0.0);
        for (var round = 0; round < Rounds; round++)
        {
            window.HasFocus = static () => false;
            aside += Cost(window);
            window.HasFocus = static () => true;
            awake += Cost(window);
            UIStateManager.Send(EventMessageKeys.OpenPopSleepMode);
            asleep += Cost(window);
            UISleepModeState.Wake();
        }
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
