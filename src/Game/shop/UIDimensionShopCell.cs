/*
 * Draws one offer and sells it. Initialize loads the row and Refresh derives everything shown from
 * it, from the purchase count and from the player's resources. A click relies on what Refresh last
 * drew, then checks the resource, asks the player and purchases. Announce then logs, and tells the
 * screens to update.
 */
namespace Tovrin;

/// <summary>One product that is sold for something won in play.</summary>
public sealed class UIDimensionShopCell : UIBaseCell
{
    private UIInventoryCell InventoryCell = null!;
    private Label NameText = null!;
    private Label DescText = null!;
    private Label CostText = null!;
    private Picture CostImg = null!;
    private Picture BottomObj = null!;
    private SceneObject LockObj = null!;
    private SceneObject LimitObj = null!;
    private TableShopData? _row;
    private bool _isLocked;

    /// <summary>
    /// Looked up at each use, so the count is the current one; it is null when the shop has no data
    /// for the key.
    /// </summary>
    private ProductData? Offer => UserDataManager.UserShop.GetProductData(Key);

    public override void Initialize(string key)
    {
        base.Initialize(key);
        (_row, _isLocked) = (TableAccess.GetTableShopData(key), false);
        Refresh();
    }

    /// <summary>
    /// The lock holds through later refreshes until Initialize clears it.
    /// </summary>
    public void SetLock()
    {
        _isLocked = true;
        Refresh();
    }

    public void Refresh()
    {
        // A row without a first reward and amount leaves the cell as it was drawn before.
        if (_row is not { rewardKeyList: [var item, ..], amountMinList: [var amount, ..] } row) return;
        InventoryCell.Initialize(new RewardData(item, UtilDunmere.ToIntRound(amount)));
        NameText.Text = UtilDunmere.Localize(TableAccess.GetTableItemData(item)?.name ?? row.nameKey);

        // A product without data counts as never bought.
        var left = row.purchaseCount - (Offer?.Count ?? 0);
        // The index counts from zero: a row with index 4 needs a dMaxLv of at least 4, and the
        // text names level 5.
        var isTooHigh = row.priceType == CURRENCY_TYPE.RED_DMS && UserDataManager.User.dMaxLv < row.index;
        var isLocked = _isLocked || isTooHigh;
        // A purchaseCount of zero means no limit, so a negative rest is not sold out there. A lock
        // goes before sold out, which leaves just one of the lock, the limit and the price button
        // showing.
        var isSoldOut = !isLocked && row.purchaseCount > 0 && left <= 0;
        DescText.Text = isTooHigh ? UtilDunmere.LocalizeFormat("LocalizeUIDimensionShop000003", row.index + 1)
            : row.purchaseCount > 0 ? UtilDunmere.LocalizeFormat("LocalizeUIDimensionShop000002", left) : UtilDunmere.Localize("LocalizeShopCommon000018");
        LockObj.SetActive(isLocked);
        LimitObj.SetActive(isSoldOut);
        BottomObj.Object.SetActive(!isLocked && !isSoldOut);

        var (currency, price) = (ProductData.CurrencyOf(row.priceType), UtilDunmere.ToIntRound(row.price));
        // Too few resources only turn the button grey; it still takes the click, and CheckResource
        // answers it.
        var canPay = UserDataManager.User.GetResource(currency) >= price;
        CostImg.Sprite = TableAccess.GetResourceItemSprite(currency);
        CostText.ShowPrice(price, canPay);
        BottomObj.Sprite = ResourceManager.GetSprite(canPay ? "button-yellow" : "button-grey");
    }

    public override void OnClickItem()
    {
        if (_row is not { } row || Offer is not { } offer) return;
        // The price button is switched off when the cell is locked or sold out, so its state
        // stands for both.
        if (!BottomObj.Object.IsSwitchedOn) Toast.Show("LocalizeUIToast000014");
        else if (UserDataManager.User.CheckResource(ProductData.CurrencyOf(row.priceType), UtilDunmere.ToIntRound(row.price), openPopup: true))
        {
            var question = $"{NameText.Text} ×{UtilDunmere.ToIntRound(row.amountMinList[0])}\n{UtilDunmere.Localize("LocalizeUIItemPurchase000002")}";
            Question.Ask("LocalizeUIItemPurchase000000", question, () => offer.Purchase(isBought => Announce(row, isBought)));
        }
    }

    /// <summary>
    /// The row is handed in, so the message fits the product bought even if the cell has been given
    /// another key meanwhile.
    /// </summary>
    private static void Announce(TableShopData row, bool isBought)
    {
        if (!isBought) return;
        // Only the rift and raid currencies get a mode, and without one no purchase log is sent.
        var (mode, message) = row.priceType switch
        {
            CURRENCY_TYPE.RED_DMS => ("RIFT", EventMessageKeys.UpdateDimensionResource),
            CURRENCY_TYPE.RAID => ("RAID", EventMessageKeys.UpdateRaidCoin),
            _ => (null, EventMessageKeys.UpdateMileage),
        };
        if (mode is not null)
            LogManager.Send(LogData.Create($"Log_{mode}_SHOP").Add(ParameterKey.RESOURCE_CAT, "GET").Add(ParameterKey.RESOURCE_TYPE, mode)
                .Add(ParameterKey.RESOURCE_ID, row.Key).Add(ParameterKey.RSN, APIManager.GetCurrentSeason()));
        // The goods and the count follow this call.
        UtilDunmere.WaitFrame(() => UIStateManager.Send(message), 1);
        Toast.Cheer("LocalizeUIDimensionShop000004");
    }
}
