namespace Tovrin;

/// <summary>The rules of the Keyholes outside a run: which row is played, and what a first clear brings.</summary>
public static class Keyholes
{
    public const string WaxedRow = "Dungeon001040";
    public const string RedrawItem = ItemKeys.DimensionReset;

    /// <summary>From this level on a guest must link his account.</summary>
    public const int FirstRankedLevel = 9;

    private static readonly string[] RowsOfTheDay = ["Dungeon000040", "Dungeon000041", "Dungeon000042"];

    /// <summary>The more often he has been in today, the less there is to find.</summary>
    public static TableDungeonData? NextRow => TableAccess.GetTableDungeonData(
        RowsOfTheDay[UtilDunmere.DefineInts("Define_DIMENSION_LIMIT_COUNT").Take(RowsOfTheDay.Length - 1).Count(static limit => User.dCnt > limit)]);

    /// <summary>The row that he would play now.</summary>
    public static TableDungeonData? PlayedRow => PlayerPrefsManager.IsDimensionUpgrade ? ShownRow : NextRow;

    /// <summary>The row whose finds the door shows.</summary>
    public static TableDungeonData? ShownRow => TableAccess.GetTableDungeonData(PlayerPrefsManager.IsDimensionUpgrade ? WaxedRow : RowsOfTheDay[0]);

    /// <summary>The most cleared levels that the season's end leaves him.</summary>
    public static int LevelAfterSeason => UtilDunmere.DefineInt("Define_RIFT_RESET_LV") is var kept ? kept + (Math.Max(0, Math.Max(User.dLogLv, User.dMaxLv) - kept) / 2) : 0;

    private static User User => UserDataManager.User;

    /// <summary>Level and upgrade of a won run.</summary>
    /// <returns>Whether it has opened the next level.</returns>
    public static bool Win()
    {
        DimensionUpgrades.Earn(User.dLv);
        if (User.dLv != User.dMaxLv) return false;
        User.dMaxLv = ++User.dLv;
        User.dLogLv = Math.Max(User.dLogLv, User.dMaxLv);
        return true;
    }

    /// <summary>A newcomer goes in with the party of the field.</summary>
    public static void LendParty()
    {
        var heroes = UserDataManager.UserHero;
        if (User.dMaxLv > 0 || heroes.dimensionHeroes.Count > 0) return;
        foreach (var hero in heroes.GetCurrentHero()) heroes.dimensionHeroes[hero.HeroKey] = new UserHeroData(hero.HeroKey, hero.Level, 0, hero.Index, false);
    }
}
