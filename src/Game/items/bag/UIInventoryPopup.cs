/*
 * Shows the bag as one scrolling grid in which stacks come first and gear follows. OnEnter picks
 * the tab, tells the scroller how to fill a cell and calls OnRefresh, which redraws everything and
 * starts the coupon watch. ResetCell rebuilds the two lists for the current tab, and Fill later
 * reads them by index, so both must be set before the scroller gets its count. Events reach the
 * view through the state: some cause a full refresh, while Update_Item renews only the gear
 * counter.
 */
using System.Collections;

namespace Tovrin;

/// <summary>The bag: stacks, currencies and gear, in four tabs.</summary>
public class UIInventoryPopupParam : UIBasePopupParam<UIInventoryPopupParam>
{
    public override void Sample(SampleContent content) => BagSamples.Load(content);
}

public class UIInventoryPopupModel : UIBasePopupModel<UIInventoryPopupParam>;

[OpenedBy(EventMessageKeys.OpenInventoryPopup, blur: true)]
public class UIInventoryPopupState : UIBasePopupState<UIInventoryPopupModel, UIInventoryPopupView>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        if (msg.Msg is EventMessageKeys.OnRefresh_Inventory or EventMessageKeys.Update_Equip) View?.OnRefresh();
        else if (msg.Msg == EventMessageKeys.Update_Item) View?.OnRefreshItemCount();
    }
}

public class UIInventoryPopupView : UIBasePopupView<UIInventoryPopupModel>
{
    /// <summary>
    /// Rows drawn at the least, so that a nearly empty bag still shows a grid of empty cells.
    /// </summary>
    private const int FewestRows = 12;
    /// <summary>
    /// The player level from which crafting is open: locked at 18, open at 19.
    /// </summary>
    public const int CraftLevel = 19;

    private Choice TabObj = null!;
    private LongList Scroller = null!;
    private SceneObject ScrollObj = null!;
    private SceneObject EmptyObj = null!;
    private SceneObject objShowCountParent = null!;
    private SceneObject objItemCountNoti = null!;
    private SceneObject objBtnDismentle = null!;
    private SceneObject objBtnCraft = null!;
    private SceneObject CraftLockObj = null!;
    private SceneObject objRedDOTConsumeTab = null!;
    private SceneObject objRedDOTCurrneyTab = null!;
    private Bar FillBar = null!;
    private Label txtItemCount = null!;
    /// <summary>
    /// Together with _gear this forms one sequence: with 3 stacks, cell 3 shows the first piece of
    /// gear.
    /// </summary>
    private List<InventoryItemData> _stacks = [];
    private List<EquipmentItemData> _gear = [];

    public INVEN_TAB CurrentType { get; private set; }

    private static UserInventory Bag => UserDataManager.UserInventory;

    public override void OnEnter(UIInventoryPopupModel model)
    {
        WorldBehind.ReleaseJoystick();
        base.OnEnter(model);
        // The event world has no tabs, so everything is shown under All there.
        var hasTabs = UserDataManager.GetCurWorldType() != WORLD_TYPE.EVENT;
        TabObj.Object.SetActive(hasTabs);
        CurrentType = hasTabs ? BagContents.TabWithNews() : INVEN_TAB.All;
        TabObj.Chosen = (int)CurrentType;
        // Must be set before OnRefresh, which gives the scroller its count and so needs the cells
        // to be fillable.
        Scroller.Show = (cell, index) => Fill(cell.Get<UIInventoryCell>()!, index);
        OnRefresh();
    }

    public override void OnRefresh()
    {
        BagContents.Reveal(BagContents.Gear());
        CraftLockObj.SetActive(UserDataManager.User.Level < CraftLevel);
        OnRefreshItemCount();
        RefreshNotes();
        ResetCell();
        // Every refresh starts a new watch, so the old one is stopped first; otherwise several
        // would count down to the same coupon.
        StopRoutines();
        StartRoutine(WatchCoupon());
    }

    /// <summary>
    /// A count at or above the limit fills the bar and turns it red. The division runs only below
    /// the limit, which is then above 0, so it cannot divide by zero: 45 of 60 gives 0.75.
    /// </summary>
    public void OnRefreshItemCount()
    {
        var (count, limit) = (Logic_InventoryCheck.GetCurItemCount(LiveField.Kind), Logic_InventoryCheck.GetLimitItemCount(LiveField.Kind));
        var isFull = count >= limit;
        objItemCountNoti.SetActive(isFull);
        txtItemCount.Text = $"{count} / {limit}";
        (FillBar.Value, FillBar.Color) = isFull ? (1, ColorSet.HP_RED) : ((float)count / limit, ColorSet.ActiveLine);
    }

    public void OnClickType(int tab)
    {
        // Tapping the open tab changes nothing and keeps the scroll position; a real change stops
        // the scrolling and goes back to the top.
        if ((INVEN_TAB)tab == CurrentType) return;
        CurrentType = (INVEN_TAB)tab;
        ResetCell();
        Scroller.View.Stop();
        Scroller.View.Offset = Vector2.Zero;
    }

    public void OnClickCraft()
    {
        // The lock picture is the test itself. OnRefresh switches it by level, so it must run
        // before this answer can be trusted.
        if (!CraftLockObj.IsSwitchedOn) UIStateManager.Send(EventMessageKeys.OpenCraftPopup, UICraftPopupParam.Create(true));
    }

    public void OnClickOpenDismentle() => UIStateManager.Send(EventMessageKeys.OpenDismentlePopup);

    public override void OnExit()
    {
        base.OnExit();
        PopoverManager.Instance.Close();
        LiveField.Map?.ResetWorldUIBuildingInfo();
    }

    private void RefreshNotes()
    {
        objRedDOTConsumeTab.SetActive(Logic_InventoryCheck.IsRedDotByInvenItem());
        objRedDOTCurrneyTab.SetActive(Logic_InventoryCheck.HasMonthlyTicket);
    }

    /// <summary>
    /// Fills the lists for the current tab: gear appears only under Equipment and All. The
    /// dismantle button needs the gear tab and at least one piece outside the presets.
    /// </summary>
    private void ResetCell()
    {
        var isGearTab = CurrentType == INVEN_TAB.Equipment;
        _stacks = BagContents.Stacks(CurrentType);
        _gear = isGearTab || CurrentType == INVEN_TAB.All ? BagContents.SortedGear() : [];

        objShowCountParent.SetActive(isGearTab);
        objBtnDismentle.SetActive(isGearTab && _gear.Exists(static piece => !piece.IsEquipPreset));
        objBtnCraft.SetActive(!isGearTab);

        var count = _stacks.Count + _gear.Count;
        ScrollObj.SetActive(count > 0);
        EmptyObj.SetActive(count == 0);
        // Counts whole rows and adds one, so the last row always has a free cell. With 5 columns,
        // 59 entries give 12 rows and 60 cells, while 60 entries give 13 rows and 65 cells.
        Scroller.Count = Math.Max(FewestRows, (count / Scroller.Columns) + 1) * Scroller.Columns;
    }

    private void Fill(UIInventoryCell cell, int index)
    {
        // Clears what the cell showed before, since the three branches below do not set the same
        // things. An index past both lists gives an empty cell.
        cell.Reset();
        if (index < _stacks.Count) ShowStack(cell, _stacks[index]);
        else if (_gear.ElementAtOrDefault(index - _stacks.Count) is { } piece) ShowGear(cell, piece);
        else cell.Initialize("");
    }

    private void ShowStack(UIInventoryCell cell, InventoryItemData stack)
    {
        cell.Initialize(stack.key);
        cell.SetInvenConsumeNote();
        // The item type is tested before the coupon key, and the first match wins. Stacks that
        // match no case get no click action.
        cell.onClick = stack switch
        {
            { TableItemData.itemType: ITEM_TYPE.ITEM_SEL } => () => UIStateManager.Send(EventMessageKeys.OpenItemSelectPopup, UIItemSelectPopupParam.Create(stack.key)),
            { TableItemData.itemType: ITEM_TYPE.ITEM_RAN or ITEM_TYPE.ITEM_EX } =>
                () => UIStateManager.Send(EventMessageKeys.OpenItemRandomPopup, UIItemRandomPopupParam.Create(stack.key)),
            { key: ItemKeys.Coupon } => () => LookAtCoupon(cell),
            _ => null,
        };
    }

    private static void ShowGear(UIInventoryCell cell, EquipmentItemData piece)
    {
        cell.Initialize(piece.Key);
        cell.InitializeEquipItemData(piece);
        cell.SetMinMaxCount(piece.RefinementText());
    }

    /// <summary>The coupon makes the better monthly pass cheaper.</summary>
    private void LookAtCoupon(UIInventoryCell cell)
    {
        // Cleared before the redraws, because RefreshNotes reads this flag; the event lets
        // listeners outside the popup update too.
        Logic_InventoryCheck.HasMonthlyTicket = false;
        cell.SetInvenConsumeNote();
        RefreshNotes();
        UIStateManager.Send(EventMessageKeys.Update_Bag_Note);
        var text = UtilDunmere.LocalizeFormat("LocalizeUICommon000094", ShopTexts.StorePrice(ShopKeys.PremiumMonthly), ShopTexts.StorePrice(ShopKeys.MonthlyCoupon));
        Question.Ask("LocalizeUIItemPurchase000000", text, Buy);

        // Does nothing when the shop has no such product, and plays the sound only after a
        // successful purchase.
        static void Buy() => UserDataManager.UserShop.GetProductData(ShopKeys.MonthlyCoupon)?.Purchase(static isBought =>
        {
            if (isBought) SoundManager.OnPlay("SOUND_ETC_0008");
        });
    }

    /// <summary>
    /// Checks once a second whether the coupon has run out. Despite its name, couponLeftTime is
    /// compared with the current Unix time, so it is an end time and not a duration. A coupon
    /// already past it is removed without waiting.
    /// </summary>
    private IEnumerator WatchCoupon()
    {
        if (Bag.GetItem(ItemKeys.Coupon) is null) yield break;
        while (Bag.couponLeftTime > APIManager.GetNowUnixTime()) yield return Wait.Seconds(1);
        Bag.RemoveInventoryItem(ItemKeys.Coupon, true);
        Logic_InventoryCheck.HasMonthlyTicket = false;
        UIStateManager.Send(EventMessageKeys.Update_Bag_Note);
        // Redraws the notes and cells directly. OnRefresh would stop this very routine and start
        // another.
        RefreshNotes();
        ResetCell();
    }
}
