/*
 * Keeps the open state, the slot timers and the alert flags of hero training in step with the
 * player's level, the loaded data and the table of constants. Loading data rebuilds everything
 * through RefreshAllState, while UpdateChangeLevel and UpdateUpgradeStat handle later changes. The
 * scheduler reports each finished piece, which sets an alert, goes on to the screens and starts
 * the next wait. Clear undoes the subscriptions made in the constructor.
 */
namespace Tovrin;

/// <summary>Why the training ground wants a visit.</summary>
[Flags]
public enum AlertType
{
    None = 0,
    HasEmptySlot = 1,
    CanReceive = 2,
    All = HasEmptySlot | CanReceive,
}

/// <summary>Runs hero training: opens it at its level, keeps the slots' timers going and tells the screens when there is something to do.</summary>
public sealed partial class HeroTrainingSystem : Singleton<HeroTrainingSystem>
{
    private static readonly Held<Action?> Initialized = new(static () => null);

    private readonly HeroTrainingScheduler _scheduler;
    private bool _opened;

    public HeroTrainingSystem()
    {
        // The scheduler shares this calculator, so timers started after UpdateDefine use the new
        // constants.
        _scheduler = new HeroTrainingScheduler(Calculator);
        _scheduler.OnSlotUpdated += OnSlotUpdatedByScheduler;
        UserDataManager.Instance.OnLoadedServerData += RefreshAllState;
        // The constants are 0 before this call, and RefreshAllState would find no default slots to
        // create.
        Calculator.UpdateDefine();
        RefreshAllState();
        UtilDunmere.WaitFrame(static () => Initialized.Value?.Invoke(), 1);
    }

    /// <summary>A frame after the system was made, for listeners that were there before it.</summary>
    public static event Action? OnInitializeEnd
    {
        add => Initialized.Value += value;
        remove => Initialized.Value -= value;
    }

    public event Action<AlertType>? OnAlertUpdated;

    public event Action<int>? OnSlotUpdated;

    public HeroTrainingCalculator Calculator { get; } = new();

    public AlertType LastAlertType
    {
        get;
        set
        {
            // Listeners hear of real changes only, so adding a flag that is already set stays
            // silent.
            if (field == value) return;
            field = value;
            OnAlertUpdated?.Invoke(value);
        }
    }

    private static UserHeroTraining Slots => UserDataManager.UserHeroTraining;

    public bool IsEnoughOpenLevel() => UserDataManager.User.Level >= HeroTrainingDefine.GetOpenLevel();

    public List<UserHeroTrainingSlot> GetReceiveEnableSlots() => [.. Slots.GetEnumerable().Where(slot => Calculator.GetReceiveEnableCount(slot) > 0)];

    /// <summary>The player's level has changed; true when that has just opened the training.</summary>
    public bool UpdateChangeLevel()
    {
        if (!IsEnoughOpenLevel())
        {
            LastAlertType = AlertType.None;
            _scheduler.Clear();
            return _opened = false;
        }
        // RefreshAllState sets _opened too, so a player who was already at the level when the data
        // loaded is not reported as having just opened the training.
        if (_opened) return false;
        TryCreateDefaultSlot();
        RestartAllTimers();
        RefreshAlerts();
        return _opened = true;
    }

    /// <summary>To be called after table Define has changed.</summary>
    public void UpdateUpgradeStat()
    {
        var changed = Calculator.UpdateDefine();
        // The flags are gathered in a local, so listeners get at most one event even if both are
        // added. Flags already set are kept.
        var alerts = LastAlertType;
        if (changed.OpenSlotCount && TryCreateDefaultSlot()) alerts |= AlertType.HasEmptySlot;
        if (changed.Term || changed.StackCount)
        {
            RestartAllTimers();
            if (GetReceiveEnableSlots().Count > 0) alerts |= AlertType.CanReceive;
        }
        LastAlertType = alerts;
    }

    public override void Clear()
    {
        base.Clear();
        if (UserDataManager.IsValid()) UserDataManager.Instance.OnLoadedServerData -= RefreshAllState;
        _scheduler.OnSlotUpdated -= OnSlotUpdatedByScheduler;
        _scheduler.Clear();
    }

    public void RefreshAllState()
    {
        _opened = IsEnoughOpenLevel();
        if (!_opened)
        {
            // The timers may be those of another game's slots.
            _scheduler.Clear();
            LastAlertType = AlertType.None;
            return;
        }
        TryCreateDefaultSlot();
        RestartAllTimers();
        LastAlertType = Alerts(GetReceiveEnableSlots().Count > 0);
    }

    private bool TryCreateDefaultSlot()
    {
        // With 2 default slots wanted and 3 present, the difference is -1: none is added, none
        // removed, and the result is false.
        var missing = Calculator.DEFINE_DEFAULT_OPEN_SLOT_COUNT - Slots.GetDefaultSlotCount();
        for (var i = 0; i < missing; i++) Slots.AddSlot(false);
        return missing > 0;
    }

    private void RestartAllTimers()
    {
        // This also ends waits for slots that the loop below does not reach.
        _scheduler.Clear();
        for (var i = 0; i < Slots.OpenSlotCount; i++) RestartTimer(i);
    }

    /// <summary>
    /// The call runs as far as its first await before it returns, so the wait is already entered or
    /// dropped, and RefreshAlerts may count the timers straight after.
    /// </summary>
    private void RestartTimer(int slotIndex) => _scheduler.RestartScheduleAsync(slotIndex).Forget();

    /// <summary>A hero without a timer has a full stack.</summary>
    private void RefreshAlerts() => LastAlertType = Alerts(Slots.GetAllAssignHeroKeys().Count() != _scheduler.GetScheduledCount());

    private static AlertType Alerts(bool canReceive) => (Slots.HasEmptySlot() ? AlertType.HasEmptySlot : AlertType.None) | (canReceive ? AlertType.CanReceive : AlertType.None);

    private void OnSlotUpdatedByScheduler(int slotIndex)
    {
        // A piece has just come in, so the flag needs no recount.
        LastAlertType |= AlertType.CanReceive;
        OnSlotUpdated?.Invoke(slotIndex);
        // The finished wait was for one piece only. If the stack is now full, no time remains and
        // no new wait is entered.
        RestartTimer(slotIndex);
    }
}
