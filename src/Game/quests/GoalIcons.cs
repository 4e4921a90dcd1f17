/*
 * Picks the name of a picture for a quest's kind, once for the board quests and once for the guide
 * quests. The guide's version hands goals that the boards also have to the boards' version, so
 * that a change of picture there shows in both. Some guide goals take their picture from the table
 * row of the thing they ask for, and those can come out as null.
 */
namespace Tovrin;

/// <summary>The pictures by which the boards and the guide show what a quest asks for.</summary>
internal static class GoalIcons
{
    /// <summary>
    /// A kind without a case gets the megaphone, so the result is never null. Guide quests lean on
    /// several of these cases: DEFENCE, for one, asks for CAMP_TIME and gets the fire.
    /// </summary>
    public static string Of(INSTANT_QUEST type) => type switch
    {
        INSTANT_QUEST.MONSTER => "i-crossed-swords",
        INSTANT_QUEST.BOSS => "i-ogre",
        INSTANT_QUEST.ELITE_KILL => "token-brass",
        INSTANT_QUEST.RESOURCE => "i-wood",
        INSTANT_QUEST.CAMP => "i-camping",
        INSTANT_QUEST.CAMP_TIME => "i-fire",
        INSTANT_QUEST.TREASURE => "chest-blue",
        INSTANT_QUEST.HERO_LV => "up-arrow",
        INSTANT_QUEST.TRAINING_LV => "i-boxing-glove",
        INSTANT_QUEST.PUB => "i-beer-mug",
        INSTANT_QUEST.PUB_RESET => "i-bell",
        INSTANT_QUEST.DUNGEON => "i-door",
        INSTANT_QUEST.TOWER => "i-candle",
        INSTANT_QUEST.DIMENSION => "keyhole-glass",
        INSTANT_QUEST.LOGIN => "i-waving-hand",
        INSTANT_QUEST.FAME_DAILY => "i-sports-medal",
        _ => "i-megaphone",
    };

    /// <summary>
    /// Null means that a table row or its picture is missing, and the star at the end does not step
    /// in for it. INFINITY_LV shows the first display item of the world named by the row's number,
    /// and gives null when there is no such world or its list is empty.
    /// </summary>
    public static string? Of(TableGuideQstData row) => row.questType switch
    {
        GUIDE_QUEST.MONSTER => TableAccess.GetTableUnitData(row.questKey)?.icon,
        GUIDE_QUEST.BUILD => TableAccess.GetTableWorldBuildingData(row.questKey)?.TableBuildingData?.icon,
        GUIDE_QUEST.USER_LV => "experience",
        GUIDE_QUEST.POWER => "i-flexed-biceps",
        GUIDE_QUEST.HERO_MAX => "i-chair",
        GUIDE_QUEST.REMOVE_FOG => "lamp",
        GUIDE_QUEST.EQUIP or GUIDE_QUEST.EQUIP_LV or GUIDE_QUEST.DISMENTLE => "i-coat",
        GUIDE_QUEST.HERO_LV => Of(INSTANT_QUEST.HERO_LV),
        GUIDE_QUEST.PUB => Of(INSTANT_QUEST.PUB),
        GUIDE_QUEST.TRAINING_LV or GUIDE_QUEST.HERO_TRAINING => Of(INSTANT_QUEST.TRAINING_LV),
        GUIDE_QUEST.DUNGEON or GUIDE_QUEST.DUNGEON_MAP => Of(INSTANT_QUEST.DUNGEON),
        GUIDE_QUEST.TOWER => Of(INSTANT_QUEST.TOWER),
        GUIDE_QUEST.FAME => Of(INSTANT_QUEST.FAME_DAILY),
        GUIDE_QUEST.BOSS => Of(INSTANT_QUEST.BOSS),
        GUIDE_QUEST.DIMENSION => Of(INSTANT_QUEST.DIMENSION),
        GUIDE_QUEST.RAID or GUIDE_QUEST.RAID_LV => "mark-boss",
        GUIDE_QUEST.DEFENCE => Of(INSTANT_QUEST.CAMP_TIME),
        GUIDE_QUEST.CHARM => "keepsake",
        GUIDE_QUEST.RUNE_LV => "rune-star",
        GUIDE_QUEST.POTENTIAL => "patch-plain",
        GUIDE_QUEST.INFINITY_LV => MapManager.FindWorld(row.KeyNumber)?.displayItems is [var jam, ..] ? TableAccess.GetTableItemData(jam)?.image : null,
        _ => "i-glowing-star",
    };
}
