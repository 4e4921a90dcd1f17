namespace Tovrin;

/// <summary>Bonuses that hold for the whole account.</summary>
public static partial class TotalGlobalStat
{
    public static int GetDropResourceRate(RESOURCE_TYPE type) => 1;

    public static float GetStat(UPGRADE_STAT stat) => 0;
}
