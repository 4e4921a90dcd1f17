namespace Tovrin;

public static partial class UtilDunmere
{
    /// <summary>Picks an index by its weight; -1 when nothing has a weight.</summary>
    public static int RandomIndex(IReadOnlyList<float> ranges)
    {
        var left = Chance.Range(0f, ranges.Sum());
        var last = -1;
        for (var i = 0; i < ranges.Count; i++)
        {
            if (ranges[i] == 0) continue;
            last = i;
            if ((left -= ranges[i]) <= 0) break;
        }
        // Rounding may leave a rest: then the last one with a weight is meant.
        return last;
    }

    /// <summary>Picks an index exactly as often as its weight says; -1 when nothing has a weight.</summary>
    public static int RandomIndex(IReadOnlyList<int> ranges)
    {
        var left = Chance.Range(0, ranges.Sum());
        for (var i = 0; i < ranges.Count; i++)
            if ((left -= ranges[i]) < 0) return i;
        return -1;
    }

    public static T RandomEnumValue<T>() where T : struct, Enum => Enum.GetValues<T>().Random();
}
