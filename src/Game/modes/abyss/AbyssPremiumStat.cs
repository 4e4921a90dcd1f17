namespace Tovrin;

/// <summary>What the privilege of the abyss adds while it runs.</summary>
public static class AbyssPremiumStat
{
    private const int LegendFactor = 2;
    private const int GoodsFactor = 2;

    /// <summary>Null until it is first built.</summary>
    private static readonly Held<Dictionary<UPGRADE_STAT, float>?> Stats = new(() => null);

    public static float GetStat(UPGRADE_STAT stat)
    {
        if (Stats.Value is null) UpdateStat();
        return Stats.Value!.GetValueOrDefault(stat);
    }

    public static void UpdateStat()
    {
        ClearStat();
        if (!UserDataManager.UserAbyss.privilege.HasPrivilege()) return;
        Stats.Value![UPGRADE_STAT.INCREASED_EQUIP_LEGEND] = LegendFactor;
        UserDataManager.UserAbyss.AbyssDropBonus = GoodsFactor;
    }

    /// <summary>The factor on the season's goods stays until the game is closed.</summary>
    public static void ClearStat() => Stats.Value = [];
}
