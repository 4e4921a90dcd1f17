namespace Tovrin;

public static partial class UtilDunmere
{
    public static bool IsWorld(FIELD_TYPE fieldType) => (fieldType & FIELD_TYPE.WORLD) != 0;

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
    public static int GetEliteLevel(int eliteLv) => eliteLv == 0 ? 0 : DefineInt("Define_ELITE_MONSTER_LEVEL", eliteLv - 1);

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

    /// <summary>The kind of field whose stats and gear count now.</summary>
    public static FIELD_TYPE GetFieldType()
    {
        var field = MapManager.IsValid() ? MapManager.Instance.CurrentField : FIELD_TYPE.WORLD;
        return field switch
        {
            _ when field.HasFlag(FIELD_TYPE.DPS) => UserDataManager.GetCurWorldType() == WORLD_TYPE.ABYSS ? FIELD_TYPE.ABYSS : FIELD_TYPE.MAIN,
            _ when field.HasFlag(FIELD_TYPE.ABYSS) => FIELD_TYPE.ABYSS,
            _ when field.HasFlag(FIELD_TYPE.EVENT) => FIELD_TYPE.EVENT,
            _ => FIELD_TYPE.MAIN,
        };
    }

    public static bool IsAbyssBoss(UnitActor actor) => MapManager.Instance.CurrentField == FIELD_TYPE.ABYSS && actor.UnitData.EliteType == ELITE_TYPE.BOSS;

    /// <summary>The place of a cell in the world.</summary>
    public static Vector2 GetCellPos(Vector3Int cell) => MapManager.Instance.WorldMap.GetCellPosition(cell.X, cell.Y);

    /// <summary>What a treasure box is called in quests; the fourth kind by the grade of its map piece.</summary>
    public static string GetTrsDetail(TableTreasureBoxData tableTreasureBoxData) => tableTreasureBoxData.category switch
    {
        0 => "TRS_TREE",
        1 => "TRS_STONE",
        2 => "TRS_MEAT",
        3 => "TRS_GOLD",
        4 => TableAccess.GetTableItemData(tableTreasureBoxData.adReward?.RewardID)?.itemGrade switch
        {
            GRADE_TYPE.UNIQUE => "TRS_MAP3",
            GRADE_TYPE.LEGEND => "TRS_MAP4",
            _ => "",
        },
        _ => "",
    };
}
