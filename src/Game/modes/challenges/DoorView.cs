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

    protected sealed override void OnStep()
    {
        if (State is null) return;
        if (Ends.IsOver && !IsCloseLock) OnTimeOver();
        else ShowTimes();
    }
}
