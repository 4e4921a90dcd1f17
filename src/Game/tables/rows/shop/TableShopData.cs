namespace Tovrin;

/// <summary>A product: what it costs, how often, what it gives.</summary>
public partial class TableShopData
{
    /// <summary>The product belongs to the limited shop.</summary>
    public bool LimitedShop { get; private set; }

    /// <summary>Without a name of its own it is called after its first goods.</summary>
    public string Name => nameKey.Length > 0 ? Worded(nameKey) : UtilDunmere.Localize(FirstItem?.name ?? "");

    public string Description => descKey.Length > 0 ? Worded(descKey) : "";

    public TableItemData? FirstItem => TableAccess.GetTableItemData(rewardKeyList.FirstOrDefault());

    /// <summary>The stored level that a level's package asks for.</summary>
    public int Level => int.TryParse(displayParam, out var level) ? level : 0;

    public int Price => UtilDunmere.ToIntRound(price);

    /// <summary>The store's name for it; empty for what the store doesn't sell.</summary>
    public string StoreId => IAPManager.StoreIdOf(inappKey);

    /// <summary>Empty while the store has no price for it.</summary>
    public string StorePrice => IAPManager.Instance.GetProductsLocalizedPriceName(StoreId);

    /// <summary>What the store has no price for is not shown.</summary>
    public bool IsPriced => inappKey.Length == 0 || StorePrice.Length > 0;

    /// <summary>The goods as they are shown: each with its least amount.</summary>
    public List<RewardData> Rewards => [.. RewardData.FromLists(rewardKeyList, amountMinList).Where(static reward => TableAccess.GetTableItemData(reward.RewardID) is not null)];

    /// <summary>It waits on the newcomers' shelf, and stays there when it is bought.</summary>
    public bool IsLevelUpPack => category == ShopCategory.Level && index > 49;

    public bool IsHeroStep => category == ShopCategory.Steps && index > 700;

    public override void Initialize() => LimitedShop = TableAccess.IsTableLimitedShopProductKey(Key);

    public int RollAmount(int reward) =>
        UtilDunmere.ToIntRound(amountMaxList[reward] == 0 ? amountMinList[reward] : Chance.Range(amountMinList[reward], amountMaxList[reward]));

    public void GetReward()
    {
        for (var i = 0; i < rewardKeyList.Count; i++) GetReward(rewardKeyList[i], RollAmount(i));
    }

    public void GetReward(string id, int amount) => UserDataManager.UserInventory.AddInventoryItem(id, 0, amount, ReasonFor(id), sequence: true);

    public bool IsPackage() => purchaseResetType == PURCHASE_RESET_TYPE.ETERNAL && (category is 0 or 11 or 12 || (category == 10 && index <= 49));

    /// <summary>Held out for a short while where it is of use: at an outing's door, in the pub, at an engraving.</summary>
    public bool IsSale => category is 17 or 18 or 19 or 21 or 22 or 23 or 25;

    /// <summary>The texts of a hero's package name the hero, those of a level's package the level.</summary>
    private string Worded(string text) => category switch
    {
        ShopCategory.Hero => UtilDunmere.LocalizeFormat(text, UtilDunmere.Localize(TableAccess.GetTableUnitData(FirstItem?.itemDetailKey)?.name ?? "")),
        ShopCategory.Level => UtilDunmere.LocalizeFormat(text, Level + 1),
        _ => UtilDunmere.Localize(text),
    };

    private string ReasonFor(string id) => id != ItemKeys.Gold ? "SHOP" : priceType switch
    {
        CURRENCY_TYPE.FREE => "SHOP_FREE",
        CURRENCY_TYPE.ADS => "SHOP_ADS",
        CURRENCY_TYPE.DIA => "SHOP_DIA",
        CURRENCY_TYPE.CASH => "SHOP_PACKAGE",
        _ => "SHOP",
    };
}
