namespace Tovrin.Tests;

/// <summary>The long trials run whole in ./soak, and in a short form otherwise.</summary>
internal static class Trials
{
    public static bool IsSoak => Environment.GetEnvironmentVariable("TOVRIN_SOAK") == "1";

    /// <summary>For a trial that has no short form.</summary>
    public static void OnlyInSoak() => Assert.SkipUnless(IsSoak, "Only ./soak runs it");

    public static int Rounds(int brief, int whole) => IsSoak ? whole : brief;

    public static Random Dice() => new(Seed());

    /// <summary>The short form always takes the same way; the long one a new way each time, unless TOVRIN_SEED names one.</summary>
    public static int Seed()
    {
        var seed = int.TryParse(Environment.GetEnvironmentVariable("TOVRIN_SEED"), out var named) ? named : IsSoak ? Random.Shared.Next() : 1;
        TestContext.Current.TestOutputHelper?.WriteLine($"TOVRIN_SEED={seed}");
        return seed;
    }
}
