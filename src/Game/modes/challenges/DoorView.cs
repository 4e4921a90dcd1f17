namespace Tovrin;

public interface IDoorParam
{
    /// <summary>It was opened from the list of outings, and leads back there.</summary>
    bool isTriggerOpen { get; }
}

/// <summary>Of the popup that stands before a mode.</summary>
public abstract class DoorParam<T> : UIBasePopupParam<T>, IDoorParam where T : DoorParam<T>, new()
{
    public bool isTriggerOpen { get; set; }

    public static T Create(bool isTriggerOpen)
    {
        var param = Create();
        param.isTriggerOpen = isTriggerOpen;
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        isTriggerOpen = true;
    }

    public override void Sample(SampleContent content) => ModeExhibits.Sample(content);
}

/// <summary>The popup before a mode. While its close lock is set it is busy; when its day or season is over it closes.</summary>
public abstract class DoorView<TModel> : UIBasePopupView<TModel> where TModel : UIBasePopupModel
{
    protected static User User => UserDataManager.User;

    protected static UserInventory Bag => UserDataManager.UserInventory;

    protected Deadline Ends { get; set; }

    public override void OnEnter(TModel model)
    {
        base.OnEnter(model);
        Ends = Deadline.Day;
        UIStateManager.Send(EventMessageKeys.ShowCanvas);
    }

    public override void OnCloseClick()
    {
        if (IsCloseLock) return;
        var leadsBack = Model.BaseParam is IDoorParam { isTriggerOpen: true };
        CloseSelf();
        if (leadsBack) UIStateManager.Send(EventMessageKeys.OpenChallengePopup);
    }

    /// <summary>Each frame, for its countdowns.</summary>
    protected virtual void ShowTimes() { }

    protected virtual void OnTimeOver() => CloseSelf();

    protected void Open<TParam>(string message, Func<TParam> param)
    {
        if (!IsCloseLock) UIStateManager.Send(message, param());
    }

    /// <summary>Whether a run or a sweep can begin now; if not, the player is told why.</summary>
    protected bool MayGo(int tickets)
    {
        if (IsCloseLock || !APIManager.IsInternetConnected(true)) return false;
        if (tickets == 0) Toast.Show("LocalizeDungeonExplanation000003");
        return tickets > 0;
    }

    protected void WhileBusy(Func<Task> work)
    {
        if (!IsCloseLock && !IsDestroyed) Run().Forget();

        async Task Run()
        {
            IsCloseLock = true;
            try
            {
                await work();
            }
            finally
            {
                IsCloseLock = false;
            }
            if (!IsDestroyed) OnRefresh();
        }
    }

    /// <summary>Shows what a sweep has granted, once the server has it.</summary>
    protected static async Task ShowSweep(string trigger, FIELD_TYPE fieldType, string dungeonKey, List<DropItemData> drops)
    {
        NetworkManager.Instance.CheckBeat(false);
        await UtilDunmere.WaitSaveServerAsync(trigger, 0);
        ShowAsResult(fieldType, dungeonKey, party => drops.ForEach(drop => party.AddDropItem(drop.Key, drop.Count, force: true)));
    }

    /// <summary>A result shows the party's tally, and has read it once it is open.</summary>
    protected static void ShowAsResult(FIELD_TYPE fieldType, string dungeonKey, Action<HeroManager> tally)
    {
        var party = HeroManager.Instance;
        party.ClearDrop();
        tally(party);
        UIStateManager.Send(EventMessageKeys.OpenResultPopup, UIBaseResultPopupParam.Create(fieldType, 0, true, true, dungeonKey));
        party.ClearDrop();
    }

    protected sealed override void OnStep()
    {
        if (State is null) return;
        if (Ends.IsOver && !IsCloseLock) OnTimeOver();
        else ShowTimes();
    }
}
