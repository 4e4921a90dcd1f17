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

    public static int DefineInt(string key, int index = 0) => ToIntRound(Define(key, index));

    /// <summary>For prices and limits: a missing number is too large ever to be paid or reached.</summary>
    public static int DefineOrMax(string key, int index = 0) => TableAccess.GetTableDefineData(key)?.GetIntOrDefaultMax(index) ?? int.MaxValue;

    public static List<int> DefineInts(string key) => TableAccess.GetTableDefineData(key)?.value.ConvertAll(ToIntRound) ?? [];

    /// <summary>The first text of a row; empty when it has none.</summary>
    public static string DefineText(string key) => TableAccess.GetTableDefineData(key)?.strVal.FirstOrDefault() ?? "";
}
