/*
 * Shows one slot, or the offer of the next, in a cell that is initialized anew whenever its page
 * refreshes. Initialize takes the slot and the page's callbacks, subscribes to the system and
 * draws the first view. From then on HandleSlotUpdate redraws when the system names this slot,
 * until the cell is switched off. RefreshView derives State from the slot, and both the look of
 * the cell and the page's answer to a tap depend on it.
 */
namespace Tovrin;

/// <summary>One place of practice, or the offer of the next. It follows its slot by itself for as long as it is shown.</summary>
public sealed class UIHeroTrainingSlotCell : Component
{
    public enum ViewState
    {
        Purchase,
        EmptyTraining,
        Training,

        /// <summary>The stack is full.</summary>
        EndTraining,
    }

    private SceneObject _goPurchaseRoot = null!;
    private SceneObject _goTrainingRoot = null!;
    private SceneObject _goUpgradeRoot = null!;
    private SceneObject _emptyRedDot = null!;
    private SceneObject _receiveEnableDot = null!;
    private SceneObject _changeObj = null!;
    private SceneObject _shinyEffect = null!;
    private UIRemainTimeText _remainTimeText = null!;
    private Label _countText = null!;
    private Label _nameText = null!;
    private Label _purchasePriceText = null!;
    private UIHeroCell _heroCell = null!;
    private HeroTrainingAnimator _animator = null!;

    private UserHeroTrainingSlot? _slotData;
    /// <summary>
    /// The hero drawn last. RefreshView compares it with the slot's hero to tell a change of hero
    /// from a mere change of count.
    /// </summary>
    private string _lastHeroKey = "";
    private Action<UIHeroTrainingSlotCell>? _onClickCell;
    private Action<UIHeroTrainingSlotCell>? _onClickUpgrade;
    private Action<UIHeroTrainingSlotCell>? _onClickReceiveDot;

    public ViewState State { get; private set; }

    /// <summary>For the offer: the index that the new slot will get.</summary>
    public int SlotIndex { get; private set; }

    private static HeroTrainingSystem Training => HeroTrainingSystem.Instance;

    /// <param name="slotData">Null for the offer.</param>
    public void Initialize(
        int index, UserHeroTrainingSlot? slotData,
        Action<UIHeroTrainingSlotCell> onClickCell, Action<UIHeroTrainingSlotCell> onClickUpgrade, Action<UIHeroTrainingSlotCell> onClickReceiveDot)
    {
        (SlotIndex, _slotData, _lastHeroKey) = (index, slotData, slotData?.HeroKey ?? "");
        (_onClickCell, _onClickUpgrade, _onClickReceiveDot) = (onClickCell, onClickUpgrade, onClickReceiveDot);
        // A cell is initialized many times while it stays shown. Without this removal each round
        // would add one more handler, and one update would redraw the cell several times.
        Training.OnSlotUpdated -= HandleSlotUpdate;
        Training.OnSlotUpdated += HandleSlotUpdate;
        _goPurchaseRoot.SetActive(slotData is null);
        _goTrainingRoot.SetActive(slotData is not null);
        if (slotData is null) ShowOffer();
        else RefreshView(slotData, before: null);
    }

    public void OnClickCell() => _onClickCell?.Invoke(this);

    public void OnClickUpgrade() => _onClickUpgrade?.Invoke(this);

    public void OnClickReceiveDot() => _onClickReceiveDot?.Invoke(this);

    public void OnClickRemainTime()
    {
        var popover = PopoverManager.Instance.OpenPopover<UIDefaultPopover>(null);
        popover.SetText(UtilDunmere.Localize("LocalizeUITraining000004"));
        popover.PointAt(_remainTimeText.Object);
    }

    public Task PlaySlotOpenAnimationAsync() => _animator.PlayOpenTrainingAsync();

    protected override void OnSwitchedOff()
    {
        // Training reads the singleton's Instance, so the system is asked for only while it is
        // valid.
        if (HeroTrainingSystem.IsValid()) Training.OnSlotUpdated -= HandleSlotUpdate;
    }

    private void HandleSlotUpdate(int index)
    {
        // An offer has no slot data, and null equals no index, so it ignores every update. Passing
        // the present State lets RefreshView see whether it changes.
        if (_slotData?.Index == index) RefreshView(_slotData, State);
    }

    private void ShowOffer()
    {
        State = ViewState.Purchase;
        // With all slots open there is no price, and the label is left as it is.
        if (Training.GetNextSlotPurchaseInfo() is not var (type, amount)) return;
        _purchasePriceText.ShowPrice(amount, UserDataManager.User.CheckResource(type, amount));
    }

    private void RefreshView(UserHeroTrainingSlot slot, ViewState? before)
    {
        var (ready, limit) = (Training.Calculator.GetReceiveEnableCount(slot), Training.Calculator.GetReceiveStackMaxCount(slot));
        // The empty slot is tested first, so the count matters only where a hero stands. With a
        // limit of 3, 2 ready pieces give Training and 3 give EndTraining.
        State = slot.IsNotAssignedHero() ? ViewState.EmptyTraining : ready == limit ? ViewState.EndTraining : ViewState.Training;
        _countText.Text = UtilDunmere.LocalizeFormat("LocalizeUICommon000075", ready, limit);
        _receiveEnableDot.SetActive(ready > 0);
        _emptyRedDot.SetActive(State == ViewState.EmptyTraining);
        _changeObj.SetActive(State == ViewState.Training && ready == 0);
        _shinyEffect.SetActive(State == ViewState.Training);
        // The upgrade button shows only while the system has a price for it, that is, with all
        // slots open and this one below its maximum.
        _goUpgradeRoot.SetActive(Training.GetSlotUpgradePriceInfo(SlotIndex) is not null);
        ShowTime(slot);
        ShowHero(slot);

        // Init comes first, because the animations below take their clips from it.
        _animator.Init(slot.HeroKey);
        // A changed hero pops up. With the same hero, the animation restarts only if the state
        // changed, so going from 1 to 2 pieces of 3 does not interrupt the practice. On the first
        // view the keys are equal and before is null, so the scene starts without the pop.
        if (_lastHeroKey != slot.HeroKey) _animator.PlayStartTraining();
        else if (before != State) _animator.Play(State);
        _lastHeroKey = slot.HeroKey;
    }

    private void ShowTime(UserHeroTrainingSlot slot)
    {
        // A running term fills the bar from start to end. Without one, a full stack shows a full
        // bar with its text, and an empty slot shows the whole term with an empty bar.
        if (Training.Calculator.GetRemainTimeInfo(slot) is var (start, end)) _remainTimeText.InitializeWithFill(start, end, null);
        else if (State == ViewState.EndTraining) _remainTimeText.Stop(UtilDunmere.Localize("LocalizeUITraining000005"), 1);
        else _remainTimeText.Stop(Training.Calculator.DEFINE_TRAINING_TERM, 0);
    }

    private void ShowHero(UserHeroTrainingSlot slot)
    {
        var unit = TableAccess.GetTableUnitData(slot.HeroKey);
        // An empty slot finds no unit, so it gets the substitute text and its portrait is hidden.
        _nameText.Text = UtilDunmere.Localize(unit?.name ?? "LocalizePracticeFree");
        _heroCell.Object.SetActive(unit is not null);
        if (unit is null) return;
        _heroCell.Initialize(unit.Key);
        // A tap on the portrait acts like one on the dot: it collects, but does not lead to the
        // choice of a hero.
        _heroCell.onClick = OnClickReceiveDot;
    }
}
