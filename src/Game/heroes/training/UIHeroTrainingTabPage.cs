/*
 * Fills the page with slot cells and turns taps on them into actions of the training system.
 * OnEnter decides whether the tab is active, and RefreshPage does nothing while it is not. The
 * three click handlers start asynchronous actions, each of which reports through OnClickProgress
 * that it is busy. Cells redraw themselves after most actions; only a purchase, which changes how
 * many are needed, refreshes the whole page.
 */
namespace Tovrin;

/// <summary>The Yard's second page: places where single heroes practise and earn their own calling cards.</summary>
public sealed class UIHeroTrainingTabPage : Component
{
    /// <summary>
    /// Cells come from the pool, are reused at every refresh and go back in OnExit.
    /// </summary>
    private readonly List<UIHeroTrainingSlotCell> _cells = [];

    private SceneObject CellRoot = null!;
    private Label DiaText = null!;

    /// <summary>True while an action runs: the popup must take no other.</summary>
    public event Action<bool>? OnClickProgress;

    public bool IsActivatedTab { get; private set; }

    /// <summary>The mark on its tab.</summary>
    public SceneObject? TabRedDot { get; set; }

    private static HeroTrainingSystem Training => HeroTrainingSystem.Instance;

    private static UserHeroTraining Slots => UserDataManager.UserHeroTraining;

    public void OnEnter()
    {
        IsActivatedTab = Training.IsEnoughOpenLevel();
        // Below the level nothing is subscribed. OnExit may still run, since removing an absent
        // handler does nothing.
        if (!IsActivatedTab) return;
        // The level may have been reached a moment ago, with the top bar still counting up to it.
        Training.UpdateChangeLevel();
        Training.OnAlertUpdated += HandleOnAlertUpdated;
        // The event tells of changes only, so the present state is shown by hand once.
        HandleOnAlertUpdated(Training.LastAlertType);
    }

    public void OnExit()
    {
        Training.OnAlertUpdated -= HandleOnAlertUpdated;
        PoolManager.UIPool.DespawnEach(_cells);
        IsActivatedTab = false;
    }

    public void OnSelectChangeTab(bool selected)
    {
        Object.SetActive(selected && IsActivatedTab);
        // The page is drawn only when it really came on, which needs both the selection and an
        // active tab.
        if (Object.IsSwitchedOn) RefreshPage();
    }

    public void UpdateResource() => DiaText.Text = $"{UserDataManager.User.GetResource(RESOURCE_TYPE.DIA)}";

    /// <summary>A cell for each open slot, and one that sells the next.</summary>
    private void RefreshPage()
    {
        if (!IsActivatedTab) return;
        // With 3 of 5 slots open, 4 cells are needed, and the one at index 3 gets null and makes
        // the offer. With 5 open there is no offer, and 5 cells are enough.
        var count = Slots.OpenSlotCount + (Training.IsAllOpened() ? 0 : 1);
        while (_cells.Count < count && PoolManager.UIPool.Spawn<UIHeroTrainingSlotCell>(CellRoot) is { } added) _cells.Add(added);
        foreach (var (i, cell) in _cells.Index())
            cell.Initialize(i, i < Slots.OpenSlotCount ? Slots[i] : null, HandleOnClickTrainingSlot, HandleOnClickSlotUpgrade, HandleOnClickReceiveDot);
        UpdateResource();
    }

    private void HandleOnAlertUpdated(AlertType type) => TabRedDot?.SetActive(type != AlertType.None);

    private void HandleOnClickTrainingSlot(UIHeroTrainingSlotCell cell)
    {
        switch (cell.State)
        {
            case UIHeroTrainingSlotCell.ViewState.Purchase:
                PurchaseSlotAsync(cell).Forget();
                break;
            case UIHeroTrainingSlotCell.ViewState.EmptyTraining:
                OpenTrainingHeroSelectPopup(cell.SlotIndex);
                break;
            default:
                // The state is read at the tap. A slot in Training leads on to the choice of
                // another hero after collecting, while a full one is only emptied.
                ReceiveHeroPartAsync(cell.SlotIndex, cell.State == UIHeroTrainingSlotCell.ViewState.Training).Forget();
                break;
        }
    }

    private void HandleOnClickReceiveDot(UIHeroTrainingSlotCell cell) => ReceiveHeroPartAsync(cell.SlotIndex, false).Forget();

    private void HandleOnClickSlotUpgrade(UIHeroTrainingSlotCell cell)
    {
        var index = cell.SlotIndex;
        // This price is for the popup. The system asks for it again when it saves, so the one
        // charged is the one valid then.
        if (Training.GetSlotUpgradePriceInfo(index) is not { } price) return;
        var limit = Training.Calculator.GetReceiveStackMaxCount(Slots[index]);
        UIStateManager.Send(EventMessageKeys.OpenItemPurchasePopup, UIItemPurchasePopupParam.Create(
            "", 0, price.Amount, Answer, immediatelyUse: false,
            UtilDunmere.Localize("LocalizeUITraining000006"), UtilDunmere.LocalizeFormat("LocalizeUITraining000007", limit, limit + 1)));

        void Answer(bool isWanted)
        {
            if (isWanted) UpgradeSlotAsync(index).Forget();
        }
    }

    private async Task PurchaseSlotAsync(UIHeroTrainingSlotCell cell)
    {
        // The scope lasts until the method ends, so the page stays busy through the opening
        // animation, and is also released on the early return.
        using var busy = new BoolActionScope(OnClickProgress, true);
        if (!await Training.PurchaseSlotAsync()) return;
        // The refresh must come before the animation: it turns the tapped offer into a slot and
        // adds a cell for the next offer, if there is one.
        RefreshPage();
        // The player may have left the page during the save, and the cell may then be back in the
        // pool.
        if (IsActivatedTab) await cell.PlaySlotOpenAnimationAsync();
    }

    private async Task UpgradeSlotAsync(int slotIndex)
    {
        using var busy = new BoolActionScope(OnClickProgress, true);
        // No refresh is needed here, because the system's slot event makes the cell redraw itself.
        await Training.UpgradeSlotAsync(slotIndex);
    }

    /// <summary>Collects from all slots, whichever was touched.</summary>
    private async Task ReceiveHeroPartAsync(int slotIndex, bool openHeroSelectPopup)
    {
        using var busy = new BoolActionScope(OnClickProgress, true);
        // Null becomes an empty list, so the choice of a hero still opens when there was nothing
        // to collect, and no toast is shown.
        var received = await Training.ConsumeReceiveEnableCountAsync() ?? [];
        if (openHeroSelectPopup && IsActivatedTab) OpenTrainingHeroSelectPopup(slotIndex);
        foreach (var (index, count) in received) PopoverManager.ShowInstantToastText(INSTANT_TOAST.HERO, Slots[index].HeroKey, count);
    }

    private static void OpenTrainingHeroSelectPopup(int slotIndex)
    {
        // With no free hero the popup would have nobody to offer, so a toast says so instead.
        if (UITrainingHeroSelectPopupView.FreeHeroes().Count == 0) Toast.Show("LocalizeUITraining000009");
        else UIStateManager.Send(EventMessageKeys.OpenTrainingHeroSelectPopup, UITrainingHeroSelectPopupParam.Create(slotIndex));
    }
}
