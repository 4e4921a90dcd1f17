/*
 * Puts together the lists for the bag: gear on one side, stacks of items on the other. Stacks
 * takes the stored items of a tab and, except for Equipment and Consume, adds the currencies from
 * Wallet as if they were items, so that a screen can treat both alike.
 */
using static Tovrin.RESOURCE_TYPE;

namespace Tovrin;

/// <summary>What the bag's screens list.</summary>
public static class BagContents
{
    /// <summary>The parts of the wallet that have no counter on the HUD.</summary>
    private static readonly RESOURCE_TYPE[] Currencies =
    [
        RED_STONE, DIMENSIONAL_STONE, RED_DIMENSIONAL_STONE, RUINS, CHARM, INF_NONE, INF_POISON, INF_BLEEDING, INF_BURN, INF_FROZEN,
        ARTIFACT_NONE, ARTIFACT_POISON, ARTIFACT_BLEEDING, ARTIFACT_BURN, ARTIFACT_FROZEN, RUNE_RARE, RUNE_UNIQUE, RUNE_STR, RUNE_DEX, RUNE_INT,
        PIECE_NORMAL, PIECE_RARE, PIECE_UNIQUE, PIECE_LEGEND, RAID, GOLD_BAR, BOSSHUNT_TICKET, ABYSS_GACHA,
    ];

    /// <summary>
    /// The monthly ticket goes before the red dot of the items; without either the bag opens on
    /// all.
    /// </summary>
    public static INVEN_TAB TabWithNews() =>
        Logic_InventoryCheck.HasMonthlyTicket ? INVEN_TAB.Currency : Logic_InventoryCheck.IsRedDotByInvenItem() ? INVEN_TAB.Consume : INVEN_TAB.All;

    /// <summary>The gear that counts where the player is.</summary>
    public static List<EquipmentItemData> Gear() =>
        UserDataManager.UserInventory.EquipmentItemDatas.FindAll(static piece => !UserDataManager.IsUnaffectedItem(piece, FIELD_TYPE.NONE));

    public static List<EquipmentItemData> SortedGear()
    {
        var gear = Gear();
        // Sorts in place. Gear returns a new list, so the order in the inventory itself does not
        // change.
        Logic_InventoryCheck.SortInventoryEquipDatas(gear, UtilDunmere.GetFieldType());
        return gear;
    }

    /// <summary>A glance is enough for all but legends: those the player unwraps himself.</summary>
    public static void Reveal(IEnumerable<EquipmentItemData> gear)
    {
        // Works on the pieces themselves, so a piece revealed here is revealed in the inventory
        // too.
        foreach (var piece in gear.Where(static piece => piece.TableItemData.itemGrade < GRADE_TYPE.LEGEND)) piece.IsHide = false;
    }

    public static List<InventoryItemData> Stacks(INVEN_TAB tab)
    {
        var stacks = Logic_InventoryCheck.SortGetDrawInventoryItemDatas(tab, UserDataManager.UserInventory.InventoryItemDatas).ToList();
        // Equipment keeps the order it got from the sorting above.
        if (tab == INVEN_TAB.Equipment) return stacks;
        if (tab != INVEN_TAB.Consume) stacks.AddRange(Wallet());
        // Tuples compare from left to right and true ranks above false, so the coupon comes first,
        // then the higher category, then the higher index. Each stack needs its table row here;
        // Wallet drops its rows without one.
        return [.. stacks.OrderByDescending(static stack => (stack.key == ItemKeys.Coupon, stack.TableItemData!.category, stack.TableItemData.index))];
    }

    private static List<InventoryItemData> Wallet()
    {
        var rows = new List<InventoryItemData>(Currencies.Length);
        // The call puts its row into the list it is given; what does not belong in the bag is
        // filtered out afterwards.
        foreach (var type in Currencies) Logic_InventoryCheck.CreateFakeResourceItem(rows, type);
        return rows.FindAll(static row => row.TableItemData is { itemType: ITEM_TYPE.RESOURCE } item && Logic_InventoryCheck.IsShowBagCheck(item));
    }
}
