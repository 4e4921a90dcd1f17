/*
 * Looks keys up in the game's tables to tell whether an entry is valid, why not, and which picture
 * shows it. The panel and the check before saving share KindOf, so both judge a key alike.
 */
namespace Tovrin.Workshop;

/// <summary>What the key of a spawner's entry stands for.</summary>
public static class SpawnKeys
{
    private static IEnumerable<TableUnitData> Units => TableAccess.GetTableUnitDictionary()!.Values;

    /// <summary>A resource at a level that its table has, a unit or a monster group; otherwise NONE.</summary>
    public static ACTOR_TYPE KindOf(string key, int level) =>
        Resources(key).Any(row => row.level == level) ? ACTOR_TYPE.RESOURCE
        : TableAccess.GetTableUnitData(key) is not null || TableAccess.GetTableMonsterGroupData(key) is not null ? ACTOR_TYPE.UNIT
        : ACTOR_TYPE.NONE;

    /// <summary>
    /// Words the reason without checking again, so it fits only after KindOf gave NONE.
    /// </summary>
    public static string Refusal(string key, int level) =>
        key.Length == 0 ? "An entry has no key." : $"\"{key}\" is no unit, no monster group and no resource of level {level}.";

    /// <summary>
    /// The level plays no part. For other spawners the key is tried as a unit, then as a monster
    /// group, then as a unit's prefab; null if none has a picture.
    /// </summary>
    public static string? PictureOf(ACTOR_TYPE spawnerType, string key) => spawnerType == ACTOR_TYPE.RESOURCE
        ? Resources(key).FirstOrDefault()?.idleImg
        : (TableAccess.GetTableUnitData(key) ?? FirstMemberOf(key) ?? Units.FirstOrDefault(unit => unit.prefab == key))?.image;

    private static IEnumerable<TableResourceData> Resources(string key) => TableAccess.GetTableResourceDictionary()!.Values.Where(row => row.resourceType.ToString() == key);

    /// <summary>
    /// Takes the group's first member and returns the first unit of the same category.
    /// </summary>
    private static TableUnitData? FirstMemberOf(string key) =>
        TableAccess.GetTableMonsterGroupData(key)?.Members.FirstOrDefault() is { } member ? Units.FirstOrDefault(unit => unit.category == member.category) : null;
}
