namespace Tovrin.Bench;

/// <summary>The whole game without drawing: the sample party camps among beasts and trees of the first world for an hour.</summary>
internal static class Play
{
    private const int FramesInAMinute = 3600;
    private static readonly Vector2 Meadow = new(102, -24);

    public static void Print()
    {
        Report.Line("From the title to the world, ms of frames", Measure.Time(static () => Start()));
        Camp();
        // The pools fill, and the compiler finishes.
        Frame.Run(120);

        var frames = new double[10 * FramesInAMinute];
        for (var i = 0; i < frames.Length; i++) frames[i] = Measure.Time(static () => Frame.Step());
        Report.Line("Headless play, times real time", frames.Length * Clock.StepSeconds * 1000 / frames.Sum(), "60");

        var (early, gold) = (Megabytes(), UserDataManager.User.GetResource(RESOURCE_TYPE.GOLD));
        Frame.Run(48 * 60);
        if (!HeroManager.Instance.IsCamp || UserDataManager.User.GetResource(RESOURCE_TYPE.GOLD) == gold) throw new InvalidOperationException("The party has stopped hunting");
        Report.Ratio("Memory after an hour and after 12 min, MB", (Megabytes(), early), "1.0");
    }

    public static void Start(Action? save = null)
    {
        // The frames don't keep to the clock on the wall, and the game would take the difference for a sleep.
        DeviceTime.Take(new SteppedTime(DateTimeOffset.UtcNow).GetUtcNow);
        var start = RunningGame.Start(save);
        Frame.Run(60, () => start.IsCompleted);
        start.GetAwaiter().GetResult();
    }

    public static void Camp()
    {
        RunningGame.MoveTo(Meadow);
        // The beasts come, and the new day hands out its camping time.
        Frame.Run(15);
        UserDataManager.User.rCTime = int.MaxValue;
        GameStateManager.Send(EventMessageKeys.Enter_Camp);
    }

    private static double Megabytes() => GC.GetTotalMemory(forceFullCollection: true) / 1e6;
}
