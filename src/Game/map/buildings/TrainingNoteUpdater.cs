/*
 * Gathers reasons as bits in _activeFlag and turns them into a single visible mark. Alerts of
 * HeroTrainingSystem set the slot and part bits, while UpdateNote sets those for upgrades and the
 * event picture. Both end in Refresh, which adds the fame bit, masks what does not apply and shows
 * the first reason in priority order that has a mark.
 */
namespace Tovrin;

/// <summary>Shows the most pressing reason to go training, over the yard and on the HUD's button. A mark that the prefab lacks is never shown.</summary>
public sealed class TrainingNoteUpdater : Component
{
    [Flags]
    public enum ActiveFlag
    {
        None = 0,
        Default = 1,
        Special = 2,
        CanReceivePart = 4,
        HasEmptySlot = 8,
        Event_Special = 16,
        FameUpgrade = 32,
        ETC = 64,
    }

    private ActiveFlag _activeFlag;

    public SceneObject NoteRoot { get; set; } = null!;

    public SceneObject? DefaultNote { get; set; }

    public SceneObject? SpecialNote { get; set; }

    public SceneObject? TrainingReceiveEnableNote { get; set; }

    public SceneObject? TrainingEmptySlotNote { get; set; }

    public SceneObject? EventSpecialNote { get; set; }

    public SceneObject? FameNote { get; set; }

    public Picture? EtcNoteImg { get; set; }

    /// <summary>The reasons that this one shows.</summary>
    public ActiveFlag UseSettingFlag { get; set; } = (ActiveFlag)~0;

    private static bool IsEventWorld => UserDataManager.GetCurWorldType() == WORLD_TYPE.EVENT;

    protected override void OnCreated()
    {
        NoteRoot.SetActive(false);
        // The system may not be ready yet; Listen then waits for its initialization to end.
        if (HeroTrainingSystem.IsValid()) Listen();
        else HeroTrainingSystem.OnInitializeEnd += Listen;
    }

    protected override void OnDestroyed()
    {
        // Both subscriptions are dropped, whichever was made; removing a handler that was not
        // added does nothing.
        HeroTrainingSystem.OnInitializeEnd -= Listen;
        if (HeroTrainingSystem.IsValid()) HeroTrainingSystem.Instance.OnAlertUpdated -= HandleOnUpdateAlertType;
    }

    public void HandleOnUpdateAlertType(AlertType type)
    {
        UpdateActiveFlag(ActiveFlag.HasEmptySlot, type.HasFlag(AlertType.HasEmptySlot));
        UpdateActiveFlag(ActiveFlag.CanReceivePart, type.HasFlag(AlertType.CanReceive));
        Refresh();
    }

    /// <param name="upgradeType">What the player can pay for now.</param>
    public void UpdateNote(UPGRADE_TYPE upgradeType)
    {
        var special = upgradeType == UPGRADE_TYPE.TRAINING_SPECIAL;
        UpdateActiveFlag(ActiveFlag.Default, upgradeType == UPGRADE_TYPE.TRAINING_DEFAULT);
        UpdateActiveFlag(ActiveFlag.Special, special && !IsEventWorld);
        // One special upgrade sets one of two bits, by world, and clears the other, so changing
        // worlds leaves no stale mark after the next call.
        UpdateActiveFlag(ActiveFlag.Event_Special, special && IsEventWorld);
        if (EtcNoteImg is not null)
        {
            var picture = PlayerPrefsManager.EventNote;
            if (picture.Length > 0) EtcNoteImg.Sprite = ResourceManager.GetSprite(picture);
            UpdateActiveFlag(ActiveFlag.ETC, picture.Length > 0);
        }
        Refresh();
    }

    /// <summary>
    /// Changes the bit only; the marks follow at the next Refresh. Clearing HasEmptySlot (8) from 9
    /// leaves Default (1).
    /// </summary>
    public void UpdateActiveFlag(ActiveFlag flag, bool on) => _activeFlag = on ? _activeFlag | flag : _activeFlag & ~flag;

    private void Listen()
    {
        HeroTrainingSystem.Instance.OnAlertUpdated += HandleOnUpdateAlertType;
        // An alert raised before the subscription would be missed, so the last one is replayed.
        HandleOnUpdateAlertType(HeroTrainingSystem.Instance.LastAlertType);
    }

    private void Refresh()
    {
        UpdateActiveFlag(ActiveFlag.FameUpgrade, !IsEventWorld && UserDataManager.UserHero.HasFameNote());
        // Masks a copy, so slot and part bits survive a stay in the event world. With 9 stored, an
        // event world leaves 1, and Default shows instead of HasEmptySlot.
        var raised = _activeFlag & UseSettingFlag & ~(IsEventWorld ? ActiveFlag.HasEmptySlot | ActiveFlag.CanReceivePart : ActiveFlag.None);
        (ActiveFlag Flag, SceneObject? Mark)[] byPriority =
        [
            (ActiveFlag.HasEmptySlot, TrainingEmptySlotNote), (ActiveFlag.Special, SpecialNote), (ActiveFlag.Event_Special, EventSpecialNote),
            (ActiveFlag.CanReceivePart, TrainingReceiveEnableNote), (ActiveFlag.FameUpgrade, FameNote), (ActiveFlag.ETC, EtcNoteImg?.Object),
            (ActiveFlag.Default, DefaultNote),
        ];
        // A raised reason without a mark is passed over for the next one; if none is left, the
        // default tuple gives null and the root is hidden.
        var shown = byPriority.FirstOrDefault(note => note.Mark is not null && raised.HasFlag(note.Flag)).Mark;
        // Compares marks and not flags, so an object serving two reasons is not switched off by
        // the later entry.
        foreach (var (_, mark) in byPriority) mark?.SetActive(mark == shown);
        NoteRoot.SetActive(shown is not null);
    }
}
