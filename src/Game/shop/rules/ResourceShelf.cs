/*
 * Tells which blocks of the resource page are open and which shop rows each one sells. Both
 * methods switch on the same block name, so a block that is added or moved needs a look at both.
 */
namespace Tovrin;

/// <summary>The blocks of the page that sells currencies, keys and tickets. A block is named by a resource, which is not always what it sells.</summary>
public static class ResourceShelf
{
    public static bool IsOpen(RESOURCE_TYPE block) => block switch
    {
        RESOURCE_TYPE.MAP => Logic_Shop.SellsMaps,
        RESOURCE_TYPE.DIMENSIONAL_STONE => UserDataManager.User.dBtn,
        RESOURCE_TYPE.RED_DIMENSIONAL_STONE => UserDataManager.User.dfBtn,
        RESOURCE_TYPE.BOSSHUNT_TICKET => Logic_Shop.SellsBossHuntTickets,
        RESOURCE_TYPE.AD_TICKET => !UserDataManager.UserShop.AdSkip,
        RESOURCE_TYPE.NONE => Logic_Abyss.IsEnterAbyss(),
        _ => true,
    };

    public static List<TableShopData> RowsOf(RESOURCE_TYPE block)
    {
        // A null pair takes the whole category. Four blocks share Tickets, and each takes two
        // index values: integer division puts 0 and 1 in pair 0, 4 and 5 in pair 2. A block not
        // listed gets all of Tickets.
        var (category, pair) = block switch
        {
            RESOURCE_TYPE.DIA => (ShopCategory.Gleams, (int?)null),
            RESOURCE_TYPE.GOLD => (ShopCategory.Gold, null),
            RESOURCE_TYPE.STONE => (ShopCategory.Stores, null),
            RESOURCE_TYPE.MAP => (ShopCategory.Maps, null),
            RESOURCE_TYPE.DIMENSIONAL_STONE => (ShopCategory.DimensionStones, null),
            RESOURCE_TYPE.AD_TICKET => (ShopCategory.AdTickets, null),
            RESOURCE_TYPE.RED_DIMENSIONAL_STONE => (ShopCategory.Tickets, 0),
            RESOURCE_TYPE.EXP => (ShopCategory.Tickets, 1),
            RESOURCE_TYPE.BOSSHUNT_TICKET => (ShopCategory.Tickets, 2),
            RESOURCE_TYPE.NONE => (ShopCategory.Tickets, 3),
            _ => (ShopCategory.Tickets, null),
        };
        return [.. TableAccess.RowsOf(TableAccess.GetTableShopDictionary()).Where(row => row.category == category && (pair is null || row.index / 2 == pair))];
    }
}
