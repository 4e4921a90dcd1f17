/*
 * Fills one offer from its table row and sells it. InitData must come first, since the counts, the
 * price and the tap all read the row it stores. A tap checks stock and funds, then asks for an
 * amount in the quantity popup, and a yes there leads to Buy.
 */
namespace Tovrin;

/// <summary>One offer of the season's shop.</summary>
public sealed class UIAbyssScheduleRewardCell : UISeasonEventRewardCell
{
    private TableAbyssScheduleRewardData tblrData = null!;

    public bool IsAffordable => Held >= tblrData.costValue;

    private static AbyssShopData shopData => UserDataManager.UserAbyss.shopData;

    /// <summary>
    /// A limit of 5 with 2 bought leaves 3. At 0 the cell turns to its sold-out look and a tap is
    /// refused.
    /// </summary>
    private int Left => tblrData.purchaseCount - shopData.GetPurchaseCount(tblrData.Key);

    private int Held => Logic_ItemNavigation.GetItemCount(tblrData.costType);

    public void InitData(TableAbyssScheduleRewardData row)
    {
        (tblrData, Key) = (row, row.Key);
        var item = TableAccess.GetTableItemData(row.rewardType);
        // A map item is swapped for its current one; where there is none, the row's own item is
        // shown.
        if (item?.itemType == ITEM_TYPE.MAP_ITEM) item = item.GetCurrentMapItem() ?? item;
        InventoryCell.Initialize(new RewardData(item?.Key ?? "", row.rewardCount));
        (NameText.Key, imgAssetIcon.Sprite) = (item?.name, ResourceManager.GetSprite(TableAccess.GetTableItemData(row.costType)?.image));
        LockObj.SetActive(false);
    }

    public override void OnRefresh()
    {
        DescText.Text = UtilDunmere.LocalizeFormat("LocalizeUIDimensionShop000002", Left);
        CostText.ShowPrice(tblrData.costValue, IsAffordable);
        LimitObj.SetActive(Left <= 0);
        BottomObj.SetActive(Left > 0);
    }

    public override void OnClickItem()
    {
        // Kept for the callback, so that the purchase is of the offer asked about even if the cell
        // has since been given another.
        var row = tblrData;
        if (Left <= 0) Toast.Show("LocalizeUIToast000014");
        else if (!UserDataManager.UserInventory.IsEnoughInventoryItem(row.costType, row.costValue)) Toast.Show("LocalizeUIToast000001");
        else
        {
            var question = $"{NameText.Text} ×{row.rewardCount}\n{UtilDunmere.Localize("LocalizeUIItemPurchase000002")}";
            UIStateManager.Send(EventMessageKeys.OpenQuantityPopup, UIQuantitySelectPopupParam.Create(
                UtilDunmere.Localize("LocalizeUIItemPurchase000000"), question, 1, Left, row.costValue, Held, row.costType, (amount, isConfirmed) =>
                {
                    WorldBehind.CloseIfOpen(EventMessageKeys.OpenQuantityPopup);
                    if (isConfirmed) Buy(row, amount);
                }));
        }
    }

    private void Buy(TableAbyssScheduleRewardData row, int amount)
    {
        shopData.Purchase(row.Key, amount, static isPaid =>
        {
            if (isPaid) Toast.Cheer("LocalizeUIDimensionShop000004");
        }, row);
        // The cell may no longer be in use once the question is answered; then there is nothing to
        // redraw.
        if (IsActive) OnRefresh();
    }
}
