/*
 * Hands over a product that is paid for. Deliver runs its effects, tells the screen and calls
 * Grant, all as one step, and then saves. Grant gives the goods, counts the purchase, notes store
 * payments and sends the events that refresh other screens. It needs the table row to be there.
 */
namespace Tovrin;

/// <summary>What happens once a product is paid for.</summary>
public partial class ProductData
{
    private const int HeroChoiceCategory = 6;
    private const int CharmBoxCategory = 10;
    private const float BenefitToastSeconds = 1;

    private static UserShop Shop => UserDataManager.UserShop;

    /// <summary>Starts what the product starts, tells the screen, and hands over the goods.</summary>
    public void Deliver(Action<bool>? onSuccess = null)
    {
        // A save that an effect asks for must not hold half a purchase.
        UserDataManager.Instance.AsOneStep(() =>
        {
            try
            {
                ProductEffects.Run(this);
                // The screen hears of the success before the goods are in the inventory, so it
                // can't read the new amounts here.
                onSuccess?.Invoke(true);
            }
            finally
            {
                // Being in the finally block, the goods are granted even when an effect or the
                // screen's callback throws.
                Grant(TableShopData!);
            }
        });
        UserDataManager.Instance.OnSaveData(UserDataType.ALL);
    }

    public void GetReward()
    {
        var row = TableShopData!;
        for (var i = 0; i < row.rewardKeyList.Count; i++)
        {
            // A reward whose item is not in the table is passed over, and the rest still come.
            if (TableAccess.GetTableItemData(row.rewardKeyList[i]) is not { } item) continue;
            // An item of this category is never given itself: the cards of the hero in DK take its
            // place, in the amount rolled for this entry.
            if (item.category == HeroChoiceCategory)
            {
                if (ChosenHeroItem() is not { } chosen)
                {
                    Toast.Show("LocalizeUIToast000026");
                    return;
                }
                GetReward(chosen.Key, row.RollAmount(i));
            }
            // The cards of a hero's step are that hero's, and come with the step.
            else if (!(row.IsHeroStep && item.itemType == ITEM_TYPE.HERO)) GetReward(item.Key, row.RollAmount(i));
        }
    }

    public void GetReward(string id, int amount) => UserDataManager.UserInventory.AddInventoryItem(id, 0, amount, ReasonToGain(id), sequence: true);

    public void AddAccAmount(bool doubleReward)
    {
        // Only products sold for real money that contain Gleams add to the total.
        if (TableShopData is not { priceType: CURRENCY_TYPE.CASH } row || !row.rewardKeyList.Contains(ItemKeys.Gleams)) return;
        // The sum comes from the row's rewards. For 100 Gleams, a doubled purchase adds 200.
        Shop.accAmount += row.Rewards.Where(static reward => reward.RewardID == ItemKeys.Gleams).Sum(static reward => reward.RewardAmount) * (doubleReward ? 2 : 1);
        // Without a benefit product there is no goal to report, so the total grows with no toast.
        if (Shop.GetBenefitProduct()?.TableShopData?.Price is not { } price) return;
        var isEnough = Shop.IsEnoughBefefitReward(price);
        UtilDunmere.WaitSecond(() =>
        {
            if (isEnough) Toast.Cheer("LocalizeShopCommon000037");
            else Toast.Cheer("LocalizeShopCommon000036", price - Shop.accAmount);
        }, BenefitToastSeconds);
    }

    public void AddMilestonePackage(string key)
    {
        // Buying a bundle counts as buying each package in it.
        foreach (var package in Logic_MilestoneFund.PackagesOfBundle(key)) Shop.AddPurchase(package, 1);
    }

    public void SendADSkipLog(string key)
    {
        // NoAdsSale sends both logs, NoAds only the second.
        if (key == ShopKeys.NoAdsSale) LogManager.Send(LogData.Create("Log_ET_REMOVE_ADS_3"));
        if (key is ShopKeys.NoAdsSale or ShopKeys.NoAds) LogManager.Send(LogData.Create("Log_ET_REMOVE_ADS"));
    }

    private void Grant(TableShopData row)
    {
        // Read once before anything is counted, so the goods, the Gleams total and the event below
        // agree.
        var doubleReward = IsDoubled;
        // A doubled purchase runs the whole reward list twice, so RollAmount is asked anew each
        // time.
        if (doubleReward) GetReward();
        GetReward();
        AddAccAmount(doubleReward);
        CountPurchase();
        // A sale's own screen may be gone when the order arrives.
        if (row.IsSale || (row.IsPackage() && Count >= row.purchaseCount)) Shop.RemoveProductData(this, purchase: true);
        if (row.priceType == CURRENCY_TYPE.CASH) NoteStorePurchase(row);
        AddMilestonePackage(Key);

        UIStateManager.Send(EventMessageKeys.Purchase_Package, Key);
        UIStateManager.Send(EventMessageKeys.SHOP_PACKAGE, Key);
        if (doubleReward) UIStateManager.Send(EventMessageKeys.SHOP_AD);
        UIStateManager.Send(EventMessageKeys.SHOP_PURCHASE);
        SendADSkipLog(Key);
        LiveField.Map?.ResetWorldUIBuildingInfo();
        UIStateManager.Send(EventMessageKeys.UpdateAllHero);
    }

    private void NoteStorePurchase(TableShopData row)
    {
        Shop.AddPurchase(Key, 1);
        Shop.dailyBenefit.Purchase();
        // A product without a store id still counts as a purchase and towards the daily gift, but
        // is not logged.
        if (row.StoreId.Length == 0) return;
        LogManager.Send(LogData.Create("Log_IAP_SUCCESS_KEY")
            .Add(ParameterKey.IAP_CAT, ParameterValue.SUCCESS_KEY).Add(ParameterKey.IAP_SKU, row.StoreId).Add(ParameterKey.DTL, Key));
    }

    /// <summary>
    /// Null when DK is empty or names no known unit; GetReward then shows a toast and stops.
    /// </summary>
    private TableItemData? ChosenHeroItem() => string.IsNullOrEmpty(DK) || TableAccess.GetTableUnitData(DK) is null ? null : Logic_Shop.CardsOf(DK);

    /// <summary>
    /// Only gold and items of the charm box category are logged by how they were paid for. Gold
    /// bought with DIA gives SHOP_DIA, while another item from the same product gives SHOP.
    /// </summary>
    private string ReasonToGain(string id) => id != ItemKeys.Gold && TableAccess.GetTableItemData(id)?.category != CharmBoxCategory
        ? RSN_KEY.SHOP
        : TableShopData?.priceType switch
        {
            CURRENCY_TYPE.FREE => RSN_KEY.SHOP_FREE,
            CURRENCY_TYPE.ADS => RSN_KEY.SHOP_ADS,
            CURRENCY_TYPE.DIA => RSN_KEY.SHOP_DIA,
            CURRENCY_TYPE.CASH => RSN_KEY.SHOP_PACKAGE,
            CURRENCY_TYPE.PUB_MILEAGE => RSN_KEY.SHOP_MILEAGE,
            CURRENCY_TYPE.CHARM_MILEAGE => RSN_KEY.SHOP_CHARM_MILEAGE,
            _ => RSN_KEY.SHOP,
        };
}
