/*
 * Turns what happens to items into log entries and hands each one to LogManager.Send. Found,
 * Stacked and Spent send nothing without a reason, while the methods for story rewards and for
 * changed, dismantled, refined or engraved gear take no reason and send on every call. The private
 * builders Gear, Money and EventTicket fix the fields that entries of one kind share, and the
 * callers add the rest. Nothing is kept between calls; names and grades come from the tables, and
 * only EventTicket looks into the bag.
 */
namespace Tovrin;

/// <summary>What the event log learns about items. Grants and spendings without a reason are not reported.</summary>
internal static class ItemLog
{
    /// <summary>
    /// The type alone is not enough: a piece of gear needs its equipment row and a map its dungeon
    /// row, both looked up by itemDetailKey. When that row is missing, or the item is of another
    /// type, nothing is sent.
    /// </summary>
    public static void Found(TableItemData item, int level, string? rsn)
    {
        if (string.IsNullOrEmpty(rsn)) return;
        if (item.itemType == ITEM_TYPE.ITEM && TableAccess.GetTableEquipData(item.itemDetailKey) is { } equip)
        {
            LogManager.Send(Gear("Log_EQUIP_GET", "GET", item, equip).Add(ParameterKey.RSN, rsn).Add(ParameterKey.DTL, LevelOrNone(level)));
        }
        else if (item.itemType == ITEM_TYPE.MAP && TableAccess.GetTableDungeonData(item.itemDetailKey) is { } dungeon)
        {
            LogManager.Send(LogData.Create("Log_MAP_GET").Add(ParameterKey.RESOURCE_CAT, "GET").Add(ParameterKey.RESOURCE_TYPE, "MAP")
                .Add(ParameterKey.RESOURCE_ID, item.Key).Add(ParameterKey.RESOURCE_GRADE, item.itemGrade.ToString())
                .Add(ParameterKey.RESOURCE_LV, dungeon.level).Add(ParameterKey.RSN, rsn));
        }
    }

    /// <summary>
    /// One grant can send two entries, because the ticket check and the event check are
    /// independent. The balance passed in goes only into the money entry; the event entry reads its
    /// own from the bag, so it includes the new tickets only if they were stacked before this call.
    /// </summary>
    public static void Stacked(TableItemData item, int count, int balance, string? rsn)
    {
        if (string.IsNullOrEmpty(rsn)) return;
        if (TicketName(item.Key) is { } ticket) Money("Log_MONEY_GET", "GET", ticket, rsn, count, balance);
        if (item.itemType != ITEM_TYPE.ETC) return;
        if (rsn == RSN_KEY.EVENT_BOD_QUEST && item.Key == ItemKeys.OrbTicket)
            EventTicket("Log_EVENT_ORB_RESOURCE_GET", rsn, "EVENT_ORB", "15", count, ItemKeys.OrbTicket, "EVENT_ORB_TICKET");
        else if (rsn == RSN_KEY.EVENT_ROULETTE_QUEST)
            EventTicket("Log_EVENT_ROULETTE_RESOURCE_GET", rsn, "EVENT_ROULETTE", "18", count, ItemKeys.RouletteTicket, "EVENT_ROULETTE_NORMAL_TICKET");
    }

    /// <summary>
    /// Only the two reset tickets are reported here, although TicketName knows more keys. Both have
    /// a name there, so the money type is not null.
    /// </summary>
    public static void Spent(string key, int count, int balance, string? rsn)
    {
        if (!string.IsNullOrEmpty(rsn) && key is ItemKeys.PubReset or ItemKeys.DimensionReset) Money("Log_MONEY_SPEND", "SPEND", TicketName(key), rsn, count, balance);
    }

    public static void StoryReward(RewardData reward) => LogManager.Send(LogData.Create("Log_STORY_REWARD")
        .Add(ParameterKey.RESOURCE_CAT, "GET").Add(ParameterKey.TYPE, "REWARD").Add(ParameterKey.RESOURCE_ID, reward.RewardID));

    public static void Changed(EquipmentItemData gear, string category) =>
        LogManager.Send(Gear("Log_EQUIP_CHANGE", category, gear.TableItemData, gear.TableEquipData).Add(ParameterKey.DTL, LevelOrNone(gear.Level)));

    public static void Dismantled(EquipmentItemData gear, string category, Dictionary<string, int> yields) =>
        LogManager.Send(WithYields(Gear("Log_EQUIP_DISASSEMBLE", category, gear.TableItemData, gear.TableEquipData), yields).Add(ParameterKey.DTL, LevelOrNone(gear.Level)));

    /// <summary>
    /// A batch has no single item to describe, so the entry carries the class and the number of
    /// pieces, with the yields of the whole batch summed by grade.
    /// </summary>
    public static void DismantledBatch(TableEquipData kind, int count, Dictionary<string, int> yields) => LogManager.Send(WithYields(
        LogData.Create("Log_EQUIP_BATCH_DISASSEMBLE").Add(ParameterKey.RESOURCE_CAT, "DISASSEMBLE").Add(ParameterKey.RESOURCE_TYPE, "EQUIP")
            .Add(ParameterKey.RESOURCE_CLASS, ClassOf(kind)).Add(ParameterKey.CNT, count), yields));

    /// <summary>
    /// Passes aLevel, so the level field holds the refinement level here; other gear entries leave
    /// it out and get limitLv from the equipment row.
    /// </summary>
    public static void Refined(EquipmentItemData gear) => LogManager.Send(Gear("Log_EQUIP_LEVELUP", "LEVELUP", gear.TableItemData, gear.TableEquipData, gear.aLevel));

    /// <summary>
    /// The index counts from 0 and the log from 1, so the first engraving is reported as 1.
    /// </summary>
    public static void Engraved(EquipmentItemData gear, int index, string option) => LogManager.Send(LogData.Create("Log_SYMBOL_ENGRAVE")
        .Add(ParameterKey.RESOURCE_CAT, "EXPAND").Add(ParameterKey.RESOURCE_TYPE, "SYMBOL").Add(ParameterKey.RESOURCE_ID, gear.Key)
        .Add(ParameterKey.RESOURCE_CLASS, index + 1).Add(ParameterKey.DTL, option));

    private static LogData Gear(string name, string category, TableItemData item, TableEquipData equip, int? level = null) => LogData.Create(name)
        .Add(ParameterKey.RESOURCE_CAT, category).Add(ParameterKey.RESOURCE_TYPE, "EQUIP").Add(ParameterKey.RESOURCE_CLASS, ClassOf(equip))
        .Add(ParameterKey.RESOURCE_ID, equip.Key).Add(ParameterKey.RESOURCE_GRADE, item.itemGrade.ToString()).Add(ParameterKey.RESOURCE_LV, level ?? equip.limitLv);

    /// <summary>
    /// Adds up the yields by the grade of their item and reports only RARE and LEGEND. With 3 and 2
    /// of two RARE items and 4 of a UNIQUE one, the entry says 5 rare and 0 legend. A key without
    /// an item row matches neither grade and is left out.
    /// </summary>
    private static LogData WithYields(LogData log, Dictionary<string, int> yields)
    {
        return log.Add(ParameterKey.EQUIP_PIECE_RARE, Total(GRADE_TYPE.RARE)).Add(ParameterKey.EQUIP_PIECE_LEGEND, Total(GRADE_TYPE.LEGEND));

        int Total(GRADE_TYPE grade) => yields.Where(yield => TableAccess.GetTableItemData(yield.Key)?.itemGrade == grade).Sum(static yield => yield.Value);
    }

    /// <summary>
    /// An artifact part is named after the artifact row of its world plus its category, such as
    /// key_3 for category 3. Other gear, and a part whose world has no row, gets the EQUIP_TYPE
    /// name of its category.
    /// </summary>
    private static string ClassOf(TableEquipData equip) =>
        equip.IsArtifactPart && TableAccess.GetTableArtifactsDictionary()?.Find(row => row.world == equip.World) is { } artifact
            ? $"{artifact.Key}_{equip.category}"
            : ((EQUIP_TYPE)equip.category).ToString();

    /// <summary>
    /// Level 0 and below are written as -1, so the field is filled even for an item without a
    /// level.
    /// </summary>
    private static int LevelOrNone(int level) => level > 0 ? level : -1;

    /// <summary>
    /// The log's own names for tickets. Null means that the item is not logged as money, which
    /// Stacked uses as its test, so adding a key here also starts reports of its grants.
    /// </summary>
    private static string? TicketName(string key) => key switch
    {
        ItemKeys.PubReset => "RESET_PUB",
        ItemKeys.DimensionReset => "RESET_RIFT",
        ItemKeys.DimensionStone => "RIFT_RUNE",
        ItemKeys.DefenceTicket => "DF_TICKET",
        _ => null,
    };

    private static void Money(string name, string category, string? type, string rsn, int change, int balance) => LogManager.Send(LogData.Create(name)
        .Add(ParameterKey.MONEY_CAT, category).Add(ParameterKey.MONEY_TYPE, type).Add(ParameterKey.RSN, rsn)
        .Add(ParameterKey.MONEY_CHANGE, change).Add(ParameterKey.MONEY_BALANCE, balance));

    private static void EventTicket(string name, string rsn, string type, string id, int change, string ticket, string detail) => LogManager.Send(LogData.Create(name)
        .Add(ParameterKey.ACHIVE_CAT, "GET").Add(ParameterKey.RSN, rsn).Add(ParameterKey.RESOURCE_TYPE, type).Add(ParameterKey.RESOURCE_ID, id)
        .Add(ParameterKey.MONEY_CHANGE, change).Add(ParameterKey.MONEY_BALANCE, UserDataManager.UserInventory.GetInventoryItemCount(ticket)).Add(ParameterKey.DTL, detail));
}
