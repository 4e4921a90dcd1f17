namespace Tovrin.Engine;

/// <summary>
/// The one source of chance. Play never seeds it; a test or the arena may put a seeded one in its place.
/// </summary>
public static class Chance
{
    private static readonly Held<Random> Now = new(() => new Random());

    public static Random Source
    {
        get => Now.Value;
        set => Now.Value = value;
    }

    /// <summary>Back to an unseeded source, as in play.</summary>
    public static void Reset() => Source = new Random();

    /// <summary>A whole number from <paramref name="low"/> up to, but without, <paramref name="high"/>; low when the range is empty.</summary>
    public static int Range(int low, int high) => high <= low ? low : Source.Next(low, high);

    /// <summary>A number between both ends, which may both come up.</summary>
    public static float Range(float low, float high) => low + ((high - low) * (float)(Source.NextInt64(1L << 24 | 1) / (double)(1L << 24)));

    /// <summary>From 0 to 1, both included.</summary>
    public static float Unit => Range(0f, 1f);
}
