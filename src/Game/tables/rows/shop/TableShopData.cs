namespace Tovrin;

/// <summary>A product: what it costs, how often, what it gives.</summary>
public partial class TableShopData
{
    private const string Gold = "Item002003";

    /// <summary>The product belongs to the limited shop.</summary>
    public bool LimitedShop { get; private set; }

    public override void Initialize() => LimitedShop = TableAccess.IsTableLimitedShopProductKey(Key);

    public void GetReward()
    {
        for (var i = 0; i < rewardKeyList.Count; i++)
        {
            var amount = amountMaxList[i] == 0 ? amountMinList[i] : Chance.Range(amountMinList[i], amountMaxList[i]);
            GetReward(rewardKeyList[i], UtilDunmere.ToIntRound(amount));
        }
    }

    public void GetReward(string id, int amount) => UserDataManager.UserInventory.AddInventoryItem(id, 0, amount, ReasonFor(id), sequence: true, force: true);

    public bool IsPackage() => purchaseResetType == PURCHASE_RESET_TYPE.ETERNAL && (category is 0 or 11 or 12 || (category == 10 && index <= 49));

    private string ReasonFor(string id) => id != Gold ? "SHOP" : priceType switch
    {
        CURRENCY_TYPE.FREE => "SHOP_FREE",
        CURRENCY_TYPE.ADS => "SHOP_ADS",
        CURRENCY_TYPE.DIA => "SHOP_DIA",
        CURRENCY_TYPE.CASH => "SHOP_PACKAGE",
        _ => "SHOP",
    };
}
