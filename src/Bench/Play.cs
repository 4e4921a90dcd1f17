namespace Tovrin.Bench;

/// <summary>The whole game without drawing: the sample party camps among beasts and trees of the first world for an hour.</summary>
internal static class Play
{
    private const int FramesInAMinute = 3600;
    private static readonly Vector2 Meadow = new(102, -24);

    public static void Print()
    {
        Holders.Reset();
        Log.ToConsole = false;
        var data = Directory.CreateTempSubdirectory("tovrin-bench-");
        DataFolder.Path = data.FullName;
        try
        {
            Line("From the title to the world, ms of frames", Measure.Time(Start), "");
            RunningGame.MoveTo(Meadow);
            // The beasts come, and the new day hands out its camping time.
            Frame.Run(15);
            UserDataManager.User.rCTime = int.MaxValue;
            GameStateManager.Send(EventMessageKeys.Enter_Camp);
            // The pools fill, and the compiler finishes.
            Frame.Run(120);

            var frames = new double[10 * FramesInAMinute];
            for (var i = 0; i < frames.Length; i++) frames[i] = Measure.Time(Frame.Step);
            Array.Sort(frames);
            var median = frames[frames.Length / 2];
            Line("Headless play, times real time", frames.Length * Clock.StepSeconds * 1000 / frames.Sum(), "60");
            Ratio("Slowest frame of ten minutes and median, ms", frames[^1], median, "3.0");
            Ratio("The same without the slowest hundredth", frames[frames.Length * 99 / 100], median, "");

            var (early, gold) = (Megabytes(), UserDataManager.User.GetResource(RESOURCE_TYPE.GOLD));
            Frame.Run(48 * 60);
            if (!HeroManager.Instance.IsCamp || UserDataManager.User.GetResource(RESOURCE_TYPE.GOLD) == gold) throw new InvalidOperationException("The party has stopped hunting");
            Ratio("Memory after an hour and after 12 min, MB", Megabytes(), early, "1.0");
        }
        finally
        {
            Holders.Reset();
            data.Delete(recursive: true);
        }
    }

    private static void Start()
    {
        var start = RunningGame.Start();
        Frame.Run(60, () => start.IsCompleted);
        start.GetAwaiter().GetResult();
    }

    private static double Megabytes() => GC.GetTotalMemory(forceFullCollection: true) / 1e6;

    private static void Line(string name, double ours, string goal) => Console.WriteLine($"{name,-44}{ours,10:0}{"",18}  {goal}");

    private static void Ratio(string name, double ours, double other, string goal) => Console.WriteLine($"{name,-44}{ours,10:0.00}{other,10:0.00}{ours / other,8:0.00}  {goal}");
}
