namespace Tovrin;

/// <summary>A page of the shop. It is refreshed also while another page is shown, and may be entered more than once in a visit.</summary>
public abstract class UIShopSubFrameBase : Component
{
    /// <summary>The category of table Shop that a page of packages lists.</summary>
    protected int category { get; private set; }

    /// <summary>Only in an event's shop.</summary>
    protected TableEventInfoData? _tableEventInfoData { get; private set; }

    protected static UserShop userShop => UserDataManager.UserShop;

    public void Enter(int shopCategory, TableEventInfoData? info)
    {
        (category, _tableEventInfoData) = (shopCategory, info);
        OnEnter();
    }

    public abstract void OnRefresh();

    public virtual void OnExit() => StopRoutines();

    /// <summary>A page without one has no tab.</summary>
    public virtual bool HasProduct() => true;

    public virtual bool CheckNote() => false;

    protected virtual void OnEnter() => StopRoutines();

    /// <summary>In the place of the one before.</summary>
    protected void Tick(Action eachSecond)
    {
        StopRoutines();
        StartRoutine(OfferTime.EverySecond(eachSecond), runsWhileOff: true);
    }
}
