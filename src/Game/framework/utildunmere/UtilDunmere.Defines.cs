namespace Tovrin;

public static partial class UtilDunmere
{
    /// <summary>A number of the Define table; 0, with a log line, when the row lacks it.</summary>
    public static float Define(string key, int index = 0)
    {
        if (TableAccess.GetTableDefineData(key) is { } row && index < row.value.Count) return row.value[index];
        Log.Warning($"Table Define has no number {index} in {key}");
        return 0;
    }
}
