namespace Tovrin;

/// <summary>The device's time, as the samples set it: it begins at noon on the fifth day of the example pass.</summary>
public static class SampleClock
{
    public static DateTime Now => DeviceTime.Now.LocalDateTime;

    public static void Start() => Set(ExampleUserBaseBattlePassData.GetStartSeasonTime().AddDays(4.5));

    public static void PassDay() => Set(Now.AddDays(1));

    private static void Set(DateTime time)
    {
        var since = Clock.RealTime;
        DeviceTime.Take(() => time.AddSeconds(Clock.RealTime - since));
    }
}
