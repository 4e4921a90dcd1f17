/*
 * Decides which stacks a tab lists, sorts stacks and gear, and maps wallet resources to the items
 * that represent them. SortGetDrawInventoryItemDatas only filters, so its result keeps the order
 * it was given, and the two sort methods reorder the caller's list in place. Both sorts build a
 * tuple per entry and compare the tuples backwards, so the larger value comes first and a later
 * field counts only when all earlier ones are equal.
 */
namespace Tovrin;

/// <summary>What the bag's tabs show, and in which order.</summary>
public static partial class Logic_InventoryCheck
{
    /// <summary>
    /// The gear category whose main options count in the sort; see EngravingRank.
    /// </summary>
    private const int SymbolCategory = 199;

    /// <summary>
    /// Left out of the All tab only. Another tab still lists them when their type and show rule
    /// allow it.
    /// </summary>
    private static readonly string[] NeverInAllTab = [ItemKeys.NoAds, "Item009025", "Item009026", "Item009027"];

    /// <summary>Some items show only from a level or a quest on. The level is the player's own: an event's world begins at the first again.</summary>
    public static bool IsShowBagCheck(TableItemData row) => row.bBagShow && row.bagShowType switch
    {
        BAG_SHOW_TYPE.SHOW_QUEST => QuestEx.IsClearInventoryQuest(row.bagShowValue),
        BAG_SHOW_TYPE.SHOW_LEVEL => UserDataManager.User.Level >= DBHelper.GetInt(row.bagShowValue, 0),
        _ => true,
    };

    /// <summary>There is enough of some item to exchange it.</summary>
    public static bool IsRedDotByInvenItem() => TableAccess.RowsOf(TableAccess.GetTableItemDictionary()).Any(static item =>
        item.itemType == ITEM_TYPE.ITEM_EX && UserDataManager.UserInventory.GetInventoryItemCount(item.Key) >= TableAccess.GetTableEX_ItemData(item.itemDetailKey)?.rCnt);

    /// <summary>
    /// The pair of tab and item type picks the rule, and a pair without one is hidden, as is a
    /// stack whose key has no item row. Resources in the Currency tab are the one case without a
    /// count test, so an empty wallet entry stays visible there but not under All. The Equipment
    /// tab looks at bBagShow alone and ignores quest and level conditions. The filter is lazy and
    /// runs when the result is enumerated.
    /// </summary>
    public static IEnumerable<InventoryItemData> SortGetDrawInventoryItemDatas(INVEN_TAB tab, IEnumerable<InventoryItemData> stacks) =>
        stacks.Where(stack => stack.TableItemData is { } row && (tab, row.itemType) switch
        {
            (INVEN_TAB.All, not ITEM_TYPE.SKILL) => stack.count > 0 && !NeverInAllTab.Contains(stack.key) && IsShowBagCheck(row),
            (INVEN_TAB.Equipment, ITEM_TYPE.ITEM) => stack.count > 0 && row.bBagShow,
            (INVEN_TAB.Currency, ITEM_TYPE.RESOURCE) => IsShowBagCheck(row),
            (INVEN_TAB.Currency, ITEM_TYPE.MAP or ITEM_TYPE.ETC) or (INVEN_TAB.Consume, ITEM_TYPE.ITEM_SEL or ITEM_TYPE.ITEM_RAN or ITEM_TYPE.ITEM_EX) =>
                stack.count > 0 && IsShowBagCheck(row),
            _ => false,
        });

    /// <summary>What is worn comes first, then what is new, then the best of each kind.</summary>
    public static void SortInventoryEquipDatas(List<EquipmentItemData> list, FIELD_TYPE fieldType)
    {
        // Swapping a and b gives descending order, where true comes before false. The category is
        // negated to turn it round again: at equal grade, category 101 gives -101 and comes before
        // 106 with -106. Engravings count before Power, and pieces equal in all fields may land in
        // any order, because List.Sort is not stable.
        list.Sort((a, b) => Rank(b).CompareTo(Rank(a)));

        (bool, bool, GRADE_TYPE, int, (int, GRADE_TYPE, GRADE_TYPE), int) Rank(EquipmentItemData gear) =>
            (gear.IsEquip(fieldType), gear.IsHide, gear.TableItemData.itemGrade, -gear.TableItemData.category, EngravingRank(gear), gear.Power);
    }

    public static void SortUserInventoryItemDatas(List<InventoryItemData> list)
    {
        // Higher categories come first here, unlike in the gear sort, then higher grades, then the
        // stack begun last. A stack without an item row has null fields, which compare lowest, so
        // it goes to the end. Stacks that are only shown have UID 0 and follow dated ones of the
        // same category and grade.
        list.Sort(static (a, b) => Rank(b).CompareTo(Rank(a)));

        static (int?, GRADE_TYPE?, long) Rank(InventoryItemData stack) => (stack.TableItemData?.category, stack.TableItemData?.itemGrade, stack.UID);
    }

    /// <summary>Adds a stack that only shows what the wallet holds.</summary>
    public static void CreateFakeResourceItem(List<InventoryItemData> list, RESOURCE_TYPE type) =>
        list.Add(new InventoryItemData(GetItemKey(type), 0, UserDataManager.User.GetResource(type)));

    /// <summary>The item that stands for a resource in the bag; empty when there is none.</summary>
    public static string GetItemKey(RESOURCE_TYPE type) => type switch
    {
        RESOURCE_TYPE.TREE => "Item002000",
        RESOURCE_TYPE.STONE => "Item002001",
        RESOURCE_TYPE.MEAT => "Item002002",
        RESOURCE_TYPE.GOLD => ItemKeys.Gold,
        RESOURCE_TYPE.MAP => "Item002004",
        RESOURCE_TYPE.DIA => ItemKeys.Gleams,
        RESOURCE_TYPE.RED_STONE => ItemKeys.RedStone,
        RESOURCE_TYPE.DIMENSIONAL_STONE => ItemKeys.DimensionalStone,
        RESOURCE_TYPE.RED_DIMENSIONAL_STONE => "Item002008",
        RESOURCE_TYPE.SEASON_EVENT_ASSET => "Item002012",
        RESOURCE_TYPE.INF_NONE => "Item002014",
        RESOURCE_TYPE.INF_POISON => "Item002015",
        RESOURCE_TYPE.INF_FROZEN => "Item002017",
        RESOURCE_TYPE.INF_BURN => "Item002018",
        RESOURCE_TYPE.INF_BLEEDING => "Item002016",
        RESOURCE_TYPE.ARTIFACT_NONE => "Item002019",
        RESOURCE_TYPE.ARTIFACT_POISON => "Item002020",
        RESOURCE_TYPE.ARTIFACT_FROZEN => "Item002022",
        RESOURCE_TYPE.ARTIFACT_BURN => "Item002023",
        RESOURCE_TYPE.ARTIFACT_BLEEDING => "Item002021",
        RESOURCE_TYPE.PUB_MILEAGE => "Item002024",
        RESOURCE_TYPE.CHARM_MILEAGE => "Item002028",
        RESOURCE_TYPE.EV_UP_SPECIAL => "Item002048",
        RESOURCE_TYPE.EV_UP_NORMAL => "Item002049",
        RESOURCE_TYPE.RUINS => "Item002026",
        RESOURCE_TYPE.CHARM => "Item002027",
        RESOURCE_TYPE.RUNE_RARE => "Item002029",
        RESOURCE_TYPE.RUNE_UNIQUE => "Item002030",
        RESOURCE_TYPE.RUNE_STR => "Item002031",
        RESOURCE_TYPE.RUNE_DEX => "Item002032",
        RESOURCE_TYPE.RUNE_INT => "Item002033",
        RESOURCE_TYPE.RAID => "Item002034",
        RESOURCE_TYPE.PIECE_NORMAL => "Item002039",
        RESOURCE_TYPE.PIECE_RARE => "Item002040",
        RESOURCE_TYPE.PIECE_UNIQUE => "Item002041",
        RESOURCE_TYPE.PIECE_LEGEND => "Item002042",
        RESOURCE_TYPE.GOLD_BAR => "Item002037",
        RESOURCE_TYPE.BOSSHUNT_TICKET => "Item002043",
        RESOURCE_TYPE.ABYSS_GACHA => ItemKeys.AbyssRecruitment,
        _ => "",
    };

    /// <summary>
    /// Gear outside the symbol category gets (0, NONE, NONE), so this step is a tie among such
    /// pieces and Power decides. A symbol with two engravings beats one with a single engraving at
    /// the same grade and category, even if its Power is lower.
    /// </summary>
    private static (int Count, GRADE_TYPE First, GRADE_TYPE Second) EngravingRank(EquipmentItemData gear)
    {
        var count = gear.TableItemData.category == SymbolCategory ? gear.GetMainOptionsCount() : 0;
        // Grades are read only when both engravings exist. With one, its grade is ignored, and two
        // such symbols are compared by Power.
        return count == 2 ? (count, gear.GetMainOptionsGrade(0), gear.GetMainOptionsGrade(1)) : (count, GRADE_TYPE.NONE, GRADE_TYPE.NONE);
    }
}
