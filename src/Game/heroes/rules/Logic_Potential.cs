namespace Tovrin;

/// <summary>What a hero can still become, in three steps.</summary>
public static class Logic_Potential
{
    private const int Steps = 3;

    public static bool IsUnlock() => UserDataManager.User.Level >= UtilDunmere.DefineInt("Define_POTENTION_OPEN_LIMIT_LEVEL");

    /// <summary>Its materials come from the boss hunt, so a hero's potential opens with that.</summary>
    public static bool IsUnlock(string hKey) => UserDataManager.UserHero.FindHero(hKey) is not null
        && UserDataManager.User.Level >= UtilDunmere.DefineInt("Define_BOSSHUNT_OPEN_LEVEL") && GetPotentialData(hKey) is not null;

    public static TablePotentialData? GetPotentialData(string hKey) =>
        TableAccess.GetTableUnitData(hKey) is { } hero ? TableAccess.GetTablePotentialDictionary()?.Find(row => row.category == hero.category) : null;

    public static int GetPotentialLv(string hKey) => UserDataManager.UserHero.FindHero(hKey)?.potentialLv ?? 0;

    public static bool IsMaxLevel(string hKey) => GetPotentialLv(hKey) >= Steps;

    /// <summary>The UpgradeStat keys of all steps taken; null before the first.</summary>
    public static List<string>? GetAddUpgradeCurStatKeys(string heroKey) => GetPotentialData(heroKey)?.GetAddUpgradeStat(GetPotentialLv(heroKey));
}
