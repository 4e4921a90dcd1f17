namespace Tovrin;

/// <summary>Who there is, and who of them is where.</summary>
public static class HeroRoster
{
    /// <summary>Every hero that can be won.</summary>
    public static IEnumerable<TableUnitData> All() =>
        TableAccess.RowsOf(TableAccess.GetTableUnitDictionary()).Where(static unit => unit.IsHero && unit.worldBit != 0);

    /// <summary>The hero in the field, alive or fallen.</summary>
    public static UnitActor? ActorOf(string key) => LiveField.Units?.FindHero(key);

    public static IEnumerable<TableUnitData> Listed(ManagementType type)
    {
        var heroes = UserDataManager.UserHero;
        if (type == ManagementType.NONE) return All().Where(unit => heroes.FindHero(unit.Key) is null).OrderByDescending(static unit => unit.gradeType);
        return from hero in heroes.HeroDatas.Values
               where ActorOf(hero.HeroKey) is not null == (type == ManagementType.BATTLE)
               let unit = TableAccess.GetTableUnitData(hero.HeroKey)
               where unit is not null
               orderby hero.CheckLevelup() descending, unit.gradeType descending, hero.HeroLv descending
               select unit;
    }
}
