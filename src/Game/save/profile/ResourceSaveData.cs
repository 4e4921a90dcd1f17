namespace Tovrin;

/// <summary>One entry of the wallet.</summary>
public sealed class ResourceSaveData(int value, int max)
{
    public ResourceSaveData() : this(0, 0) { }

    public int value { get; set; } = value;

    public int max { get; set; } = max;

    /// <summary>Wood, stone and meat lie in storehouses, which can grow.</summary>
    public static bool IsStored(RESOURCE_TYPE type) => type is RESOURCE_TYPE.TREE or RESOURCE_TYPE.STONE or RESOURCE_TYPE.MEAT;

    /// <summary>The maximum with all that enlarges the storehouses.</summary>
    public int GetMaxValue(RESOURCE_TYPE type) => !IsStored(type) ? max
        : max + UtilDunmere.ToIntRound(TotalGlobalStat.GetStat(UPGRADE_STAT.STORAGE)) + UtilDunmere.DefineInt("Define_SAVE_ADD_RESOURCE_MAX");
}
