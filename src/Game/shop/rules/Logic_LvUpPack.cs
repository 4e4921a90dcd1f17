namespace Tovrin;

/// <summary>The packs that wait on the newcomers' shelf until a level is reached.</summary>
public static class Logic_LvUpPack
{
    public static string[] LvPack => [.. TableAccess.RowsOf(TableAccess.GetTableShopDictionary()).Where(static row => row.IsLevelUpPack).Select(static row => row.Key)];

    public static bool HasProduct() => UserDataManager.UserShop.ProductDatas.Values.Any(static offer => offer.TableShopData is { IsLevelUpPack: true } && offer.IsAvailable());
}
