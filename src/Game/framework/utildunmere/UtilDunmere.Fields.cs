namespace Tovrin;

public static partial class UtilDunmere
{
    public static bool IsWorld(FIELD_TYPE fieldType) => fieldType.HasFlag(FIELD_TYPE.WORLD);

    public static bool IsDungeon(FIELD_TYPE fieldType) => !IsWorld(fieldType);

    /// <summary>The resources that an advertisement can multiply.</summary>
    public static bool IsAdBonus(RESOURCE_TYPE resourceType) =>
        resourceType is >= RESOURCE_TYPE.TREE and <= RESOURCE_TYPE.GOLD or RESOURCE_TYPE.DIMENSIONAL_STONE;

    /// <summary>The hundreds of a world's number.</summary>
    public static WORLD_TYPE GetWorldType(int world) => (WORLD_TYPE)(world / 100);

    public static CC_TYPE GetCCByWorld(int world) => world switch
    {
        901 => CC_TYPE.POISON,
        902 => CC_TYPE.FROZEN,
        903 => CC_TYPE.BURN,
        904 => CC_TYPE.BLEEDING,
        _ => CC_TYPE.NONE,
    };

    public static int GetWorldByCC(CC_TYPE ccType) => ccType switch
    {
        CC_TYPE.POISON => 901,
        CC_TYPE.FROZEN => 902,
        CC_TYPE.BURN => 903,
        CC_TYPE.BLEEDING => 904,
        _ => 900,
    };

    public static bool IsBossHuntBoss(string Key) =>
        Key is "Unit000830" or "Unit000831" or "Unit000832" or "Unit000833" or "Unit000834" or "Unit000998";

    /// <summary>The extra levels of an elite monster of this rank.</summary>
    public static int GetEliteLevel(int eliteLv) =>
        eliteLv == 0 ? 0 : ToIntRound(TableAccess.GetTableDefineData("Define_ELITE_MONSTER_LEVEL")?.value.ElementAtOrDefault(eliteLv - 1) ?? 0);

    /// <summary>The three items that raise a potential of this kind.</summary>
    public static string[]? GetUpgradePotentialItems(CC_TYPE type)
    {
        int? first = type switch
        {
            CC_TYPE.BLEEDING => 48,
            CC_TYPE.POISON => 51,
            CC_TYPE.BURN => 54,
            CC_TYPE.FROSTBITE => 57,
            CC_TYPE.NONE => 60,
            _ => null,
        };
        return first is { } number ? [$"Item0090{number}", $"Item0090{number + 1}", $"Item0090{number + 2}"] : null;
    }
}
