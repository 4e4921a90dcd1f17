/*
 * Maps game enums, NPC names and equipment categories to picture names and loads the pictures
 * through GetSprite(string), which also tries the table of later pictures and gives null for an
 * empty name. Each switch decides what an unlisted value gets: a fallback picture in most of them,
 * null in the two for rune backgrounds. Resources are also looked up the other way:
 * SpriteToResource compares a picture's name with what SpriteNameOf gives, so both directions rest
 * on one list.
 */
namespace Tovrin;

/// <summary>The pictures of common things.</summary>
public partial class ResourceManager
{
    /// <summary>
    /// A type without a picture of its own still asks for ui_109, so null means that the picture
    /// itself wasn't found.
    /// </summary>
    public static Sprite? GetResourceSprite(RESOURCE_TYPE type) => GetSprite(SpriteNameOf(type));

    /// <summary>The resource with this picture; those of runes, events and pieces aren't told apart.</summary>
    public static RESOURCE_TYPE SpriteToResource(string spriteKey) => Enum.GetValues<RESOURCE_TYPE>()
        .Where(static type => type is (>= RESOURCE_TYPE.TREE and <= RESOURCE_TYPE.PUB_MILEAGE) or RESOURCE_TYPE.RUINS or RESOURCE_TYPE.CHARM)
        .FirstOrDefault(type => SpriteNameOf(type) == spriteKey);

    /// <summary>
    /// TREE has no arm and gets ui_109 from the last one. SpriteToResource takes the first type
    /// whose name matches, so if two types in its range share a picture, only the first can be
    /// found by it. Give a new resource in that range a name of its own.
    /// </summary>
    private static string SpriteNameOf(RESOURCE_TYPE type) => type switch
    {
        RESOURCE_TYPE.STONE => "ui_102",
        RESOURCE_TYPE.MEAT => "ui_103",
        RESOURCE_TYPE.GOLD => "ui_104",
        RESOURCE_TYPE.MAP => "ui_042",
        RESOURCE_TYPE.DIA => "ui_035",
        RESOURCE_TYPE.EXP => "ui_099",
        RESOURCE_TYPE.RED_STONE => "ui_143",
        RESOURCE_TYPE.DIMENSIONAL_STONE => "ui_352",
        RESOURCE_TYPE.RED_DIMENSIONAL_STONE => "ui_353",
        RESOURCE_TYPE.INF_NONE => "ui_454",
        RESOURCE_TYPE.INF_POISON => "ui_508",
        RESOURCE_TYPE.INF_FROZEN => "ui_510",
        RESOURCE_TYPE.INF_BURN => "ui_512",
        RESOURCE_TYPE.INF_BLEEDING => "ui_514",
        RESOURCE_TYPE.ARTIFACT_NONE => "ui_459",
        RESOURCE_TYPE.ARTIFACT_POISON => "ui_509",
        RESOURCE_TYPE.ARTIFACT_FROZEN => "ui_511",
        RESOURCE_TYPE.ARTIFACT_BURN => "ui_513",
        RESOURCE_TYPE.ARTIFACT_BLEEDING => "ui_515",
        RESOURCE_TYPE.PUB_MILEAGE => "ui_523",
        RESOURCE_TYPE.RUINS => "ui_620",
        RESOURCE_TYPE.CHARM => "ui_619",
        RESOURCE_TYPE.CHARM_MILEAGE => "ui_639",
        RESOURCE_TYPE.RUNE_RARE => "UI_Rune_Img_09",
        RESOURCE_TYPE.RUNE_UNIQUE => "UI_Rune_Img_10",
        RESOURCE_TYPE.RUNE_STR => "UI_Rune_Img_11",
        RESOURCE_TYPE.RUNE_DEX => "UI_Rune_Img_12",
        RESOURCE_TYPE.RUNE_INT => "UI_Rune_Img_13",
        RESOURCE_TYPE.RAID => "ui_645",
        RESOURCE_TYPE.EV_UP_SPECIAL => "UI_Event_005",
        RESOURCE_TYPE.EV_UP_NORMAL => "UI_Event_004",
        RESOURCE_TYPE.PIECE_NORMAL => "ui_718",
        RESOURCE_TYPE.PIECE_RARE => "ui_719",
        RESOURCE_TYPE.PIECE_UNIQUE => "ui_720",
        RESOURCE_TYPE.PIECE_LEGEND => "ui_721",
        RESOURCE_TYPE.GOLD_BAR => "UI_Fame_18",
        RESOURCE_TYPE.ABYSS_GACHA => "ui_834",
        _ => "ui_109",
    };

    /// <summary>
    /// NORMAL and NONE both end in the last arm and get plate 01; GetItemBGSprite sets NONE apart
    /// before it calls this.
    /// </summary>
    public static Sprite? GetBGSprite(GRADE_TYPE grade) => GetSprite(grade switch
    {
        GRADE_TYPE.RARE => "UI_ItemPanel_02",
        GRADE_TYPE.UNIQUE => "UI_ItemPanel_03",
        GRADE_TYPE.LEGEND => "UI_ItemPanel_04",
        _ => "UI_ItemPanel_01",
    });

    /// <summary>Like <see cref="GetBGSprite"/>, but what has no grade has a plate of its own.</summary>
    public static Sprite? GetItemBGSprite(GRADE_TYPE grade) => grade == GRADE_TYPE.NONE ? GetSprite("UI_ItemPanel_00") : GetBGSprite(grade);

    /// <summary>
    /// NONE isn't set apart here as it is for item plates: it gets UI_Card_1, like NORMAL.
    /// </summary>
    public static Sprite? GetDrawBGSprite(GRADE_TYPE grade) => GetSprite(grade switch
    {
        GRADE_TYPE.RARE => "UI_Card_2",
        GRADE_TYPE.UNIQUE => "UI_Card_3",
        GRADE_TYPE.LEGEND => "UI_Card_4",
        _ => "UI_Card_1",
    });

    /// <summary>
    /// IsNon is tested first and outweighs the grade: LEGEND gives ui_611, but ui_608 when IsNon is
    /// true. NORMAL and RARE share a picture.
    /// </summary>
    public static Sprite? GetHeroInfoAncientSprite(GRADE_TYPE grade, bool IsNon) => GetSprite(grade switch
    {
        _ when IsNon => "ui_608",
        GRADE_TYPE.NORMAL or GRADE_TYPE.RARE => "ui_609",
        GRADE_TYPE.UNIQUE => "ui_610",
        GRADE_TYPE.LEGEND => "ui_611",
        _ => "ui_608",
    });

    /// <summary>
    /// NONE has no level background: the null name passes through GetSprite and comes back as a
    /// null sprite, so callers must be ready for it.
    /// </summary>
    public static Sprite? GetRuneAttributeLevelBG(UNIT_ATTRIBUTE attribute) => GetSprite(attribute switch
    {
        UNIT_ATTRIBUTE.STR => "UI_Rune_Img_06",
        UNIT_ATTRIBUTE.DEX => "UI_Rune_Img_07",
        UNIT_ATTRIBUTE.INT => "UI_Rune_Img_08",
        _ => null,
    });

    /// <summary>
    /// Unlike the level background, a slot without an attribute has a picture here; only values
    /// beyond these four give null.
    /// </summary>
    public static Sprite? GetRuneAttributeRuneSlotBG(UNIT_ATTRIBUTE attribute) => GetSprite(attribute switch
    {
        UNIT_ATTRIBUTE.NONE => "UI_Rune_Img_02",
        UNIT_ATTRIBUTE.STR => "UI_Rune_Img_03",
        UNIT_ATTRIBUTE.DEX => "UI_Rune_Img_04",
        UNIT_ATTRIBUTE.INT => "UI_Rune_Img_05",
        _ => null,
    });

    /// <summary>
    /// The last arm serves STR, and NONE as well, so this never asks for a null name as the rune
    /// backgrounds can.
    /// </summary>
    public static Sprite? GetAttributeIcon(UNIT_ATTRIBUTE attribute) => GetSprite(attribute switch
    {
        UNIT_ATTRIBUTE.INT => "ui_274",
        UNIT_ATTRIBUTE.DEX => "ui_272",
        _ => "ui_273",
    });

    /// <summary>
    /// The name must match the constant exactly, case included; any other text, even an empty one,
    /// gets ui_179.
    /// </summary>
    public static Sprite? GetNPCIcon(string npc) => GetSprite(npc switch
    {
        ConstValue.NPC_2 => "ui_178",
        ConstValue.NPC_3 => "ui_180",
        _ => "ui_179",
    });

    /// <summary>The outline of an empty place for a piece of equipment.</summary>
    public static Sprite? GetItemDefaultSprite(int category) => GetSprite((category is >= TableEquipData.FirstEventCategory and < TableEquipData.FirstPartCategory ? category % 10 : category) switch
    {
        0 => "ui_191",
        1 => "ui_194",
        2 => "ui_195",
        3 => "ui_193",
        4 => "ui_190",
        5 => "ui_192",
        6 => "ui_410",
        7 => "ui_683",
        99 => "ui_409",
        >= TableEquipData.FirstPartCategory => $"service-hall-{category % 10}",
        _ => "ui_458",
    });

    /// <summary>
    /// The switch yields a string, so the inner call goes to the overload that loads by name and
    /// not back into this one. Stats without an arm share ui_155.
    /// </summary>
    public static Sprite? GetSprite(UNIT_STAT stat) => GetSprite(stat switch
    {
        UNIT_STAT.HP => "ui_105",
        UNIT_STAT.TREE_DAMAGE => "ui_156",
        UNIT_STAT.STONE_DAMAGE => "UI_157",
        _ => "ui_155",
    });

    /// <summary>
    /// Tree and stone counts use the same pictures as tree and stone damage in the UNIT_STAT
    /// overload, so a changed picture has to be changed in both.
    /// </summary>
    public static Sprite? GetSprite(UPGRADE_STAT stat) => GetSprite(stat switch
    {
        UPGRADE_STAT.TREE_COUNT => "ui_156",
        UPGRADE_STAT.STONE_COUNT => "UI_157",
        UPGRADE_STAT.CAMP => "ui_030",
        UPGRADE_STAT.RETURN => "ui_052",
        _ => "ui_155",
    });

    /// <summary>
    /// A cleared dungeon looks the same as an open one here, so the difference must be shown by
    /// other means. A type without an arm appears as Map_Target.
    /// </summary>
    public static Sprite? GetSprite(MAP_ICON_TYPE icon) => GetSprite(icon switch
    {
        MAP_ICON_TYPE.HERO => "Map_User",
        MAP_ICON_TYPE.B_PORTAL_ON => "Map_Portal_Active",
        MAP_ICON_TYPE.B_PORTAL_OFF => "Map_Portal_Inactive",
        MAP_ICON_TYPE.I_PORTAL => "ui_158",
        MAP_ICON_TYPE.FOG => "Map_FogCrystal",
        MAP_ICON_TYPE.BOSS => "Map_Boss_big",
        MAP_ICON_TYPE.M_BOSS => "Map_Boss_small",
        MAP_ICON_TYPE.DGN or MAP_ICON_TYPE.DGN_CLEAR => "Map_Dungeon_normal",
        MAP_ICON_TYPE.DGN_GOLD or MAP_ICON_TYPE.DGN_GOLD_CLEAR => "Map_Dungeon_gold",
        _ => "Map_Target",
    });
}
