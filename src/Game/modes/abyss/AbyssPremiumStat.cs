namespace Tovrin;

/// <summary>What the privilege of the abyss adds while it runs.</summary>
public static class AbyssPremiumStat
{
    private static readonly Held<Dictionary<UPGRADE_STAT, float>> Stats = new(() => []);

    public static float GetStat(UPGRADE_STAT stat) => UserDataManager.UserAbyss.privilege.isActive ? Stats.Value.GetValueOrDefault(stat) : 0;

    public static void SetStat(UPGRADE_STAT stat, float value) => Stats.Value[stat] = value;
}
