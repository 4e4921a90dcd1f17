/*
 * Shows one reward of an event's shop with its price, stock and level lock, and sells it.
 * SetEventData comes first, then Initialize, which reads the table row and ends in OnRefresh. A
 * click checks lock, stock and price in that order, then asks a plain question for the last piece
 * or opens the quantity popup for more. Both ways end in OnPurchase, which looks at the event once
 * more before it buys.
 */
namespace Tovrin;

/// <summary>One thing that an event's shop sells.</summary>
public class UISeasonEventRewardCell : UIBaseCell
{
    private TableEventRewardData tblData = null!;
    /// <summary>
    /// While this is null the cell still draws: nothing counts as bought, the lock goes by the
    /// player's own level, and a click does nothing.
    /// </summary>
    private EventData? eventData;

    protected UIInventoryCell InventoryCell { get; set; } = null!;

    protected Label NameText { get; set; } = null!;

    protected Label DescText { get; set; } = null!;

    protected Label CostText { get; set; } = null!;

    protected Label txtLv { get; set; } = null!;

    protected Picture imgAssetIcon { get; set; } = null!;

    protected SceneObject BottomObj { get; set; } = null!;

    protected SceneObject LimitObj { get; set; } = null!;

    protected SceneObject LockObj { get; set; } = null!;

    public bool HoldsPrice => Logic_Event.GetHeldCount(tblData.costType) >= tblData.costValue;

    private TableItemData? CostItem => TableAccess.GetTableItemData(tblData.costType);

    /// <summary>
    /// What may still be bought: a purchaseCount of 5 with 2 bought gives 3.
    /// </summary>
    private int Left => tblData.purchaseCount - (eventData?.shopData.GetPurchaseCount(Key) ?? 0);

    /// <summary>A tower's shop goes by the floors that are open, a world's by the level there.</summary>
    private bool IsLocked => tblData.unlockLv > (eventData?.HasFlag(EVENT_ELEMENT_FLAG.TOWER) == true ? eventData.worldData?.LvM ?? 0
        : eventData?.HasFlag(EVENT_ELEMENT_FLAG.WORLD_LEVEL) == true ? UserDataManager.GetLevel()
        : UserDataManager.User.Level);

    public void SetEventData(string eKey) => eventData = Logic_Event.GetEventData(eKey);

    public override void Initialize(string key)
    {
        base.Initialize(key);
        // Nearly everything in the cell reads this row, so a missing one stops here with its key
        // rather than later as a null.
        tblData = TableAccess.GetTableEventRewardData(key) ?? throw new InvalidDataException($"Table EventReward has no row {key}");
        var item = TableAccess.GetTableItemData(tblData.rewardType);
        // A map item gives way to its current counterpart, and stays itself if there is none; the
        // picture and the name below follow that choice.
        if (item?.itemType == ITEM_TYPE.MAP_ITEM) item = item.GetCurrentMapItem() ?? item;
        InventoryCell.Initialize(new RewardData(item?.Key ?? "", tblData.rewardCount));
        NameText.Key = item?.name;
        imgAssetIcon.Sprite = ResourceManager.GetSprite(CostItem?.image);
        OnRefresh();
    }

    /// <summary>An event's own currency counts as the season's asset.</summary>
    public bool IsPaidWith(RESOURCE_TYPE type) => tblData.costType == eventData?.eventInfo?.eventAsset
        ? type == RESOURCE_TYPE.SEASON_EVENT_ASSET
        : string.Equals(CostItem?.itemDetailKey, type.ToString(), StringComparison.OrdinalIgnoreCase);

    public virtual void OnRefresh()
    {
        var isLocked = IsLocked;
        DescText.Text = UtilDunmere.LocalizeFormat("LocalizeUIDimensionShop000002", Left);
        CostText.ShowPrice(tblData.costValue, HoldsPrice);
        // unlockLv counts from 0: a value of 4 is shown as 5, while IsLocked compares the raw 4,
        // so a level of 4 opens the cell.
        txtLv.Text = UtilDunmere.LocalizeFormat(eventData?.HasFlag(EVENT_ELEMENT_FLAG.TOWER) == true ? "LocalizeEvents_Floor" : "LocalizeUIInteraction000015", tblData.unlockLv + 1);
        LockObj.SetActive(isLocked);
        // The three objects exclude each other, and the lock goes first: a locked cell with
        // nothing left shows the lock and not the sold-out mark.
        LimitObj.SetActive(!isLocked && Left <= 0);
        BottomObj.SetActive(!isLocked && Left > 0);
    }

    public override void OnClickItem()
    {
        if (eventData is not { } record) return;
        // Both are taken before the question opens. Cells are pooled, so by the time of the answer
        // this one may stand for another reward, and the callbacks must not read Key again.
        var (held, key) = (Logic_Event.GetHeldCount(tblData.costType), Key);
        var question = $"{NameText.Text} ×{tblData.rewardCount}\n{UtilDunmere.Localize("LocalizeUIItemPurchase000002")}";
        if (IsLocked) Toast.Show("LocalizeEvents_Locked", txtLv.Text);
        else if (Left <= 0) Toast.Show("LocalizeUIToast000014");
        else if (held < tblData.costValue) Toast.Show("LocalizeUIToast000000");
        else if (Left < 2) Question.Ask("LocalizeUIItemPurchase000000", question, () => OnPurchase(record, key, 1));
        else
        {
            // Reached with at least two pieces left and enough held for one. With 3 left the popup
            // is handed 1 and 3, along with the unit price and the amount held.
            UIStateManager.Send(EventMessageKeys.OpenQuantityPopup, UIQuantitySelectPopupParam.Create(
                UtilDunmere.Localize("LocalizeUIItemPurchase000000"), question, 1, Left, tblData.costValue, held, tblData.costType, (amount, isConfirmed) =>
                {
                    // The popup is closed on a refusal too; only the purchase depends on
                    // isConfirmed.
                    WorldBehind.CloseIfOpen(EventMessageKeys.OpenQuantityPopup);
                    if (isConfirmed) OnPurchase(record, key, amount);
                }));
        }
    }

    /// <summary>The question may have outlived the shop, and the event.</summary>
    private void OnPurchase(EventData record, string key, int count)
    {
        // If the event is gone, or its key now leads to another record, nothing is bought.
        if (Logic_Event.GetEventData(record.eventKey) != record) return;
        record.shopData.Purchase(key, count, isPaid =>
        {
            if (isPaid) Toast.Cheer("LocalizeUIDimensionShop000004");
        }, record.eventInfo!);
        // The cell may have been switched off while the question was open, and is then not
        // redrawn.
        if (IsActive) OnRefresh();
    }
}
