namespace Tovrin;

/// <summary>A tab of a hero's page.</summary>
public abstract class UIInfomationBase : Component
{
    [ByCode]
    protected UIHeroInformationPopupView infoView { get; private set; } = null!;

    protected string Key => infoView.Key;

    protected TableUnitData UnitData => infoView.UnitData;

    /// <summary>Null for one who hasn't joined.</summary>
    protected UserHeroData? Hero => UserDataManager.UserHero.FindHero(Key);

    /// <summary>While a tab buys something and shows it, the page can be neither turned nor closed.</summary>
    protected bool IsBusy
    {
        get => infoView.IsCloseLock;
        set => infoView.IsCloseLock = value;
    }

    public virtual void OnEnter(UIHeroInformationPopupView view) => infoView = view;

    public abstract void OnRefresh();

    public abstract void OnClickUpgrade();

    public virtual void OnExit() { }

    /// <summary>Something in the bag has changed.</summary>
    public virtual void OnRefreshAsset() { }

    /// <summary>Turns to one of the things that the tab lists.</summary>
    public virtual void Select(string key) { }

    /// <returns>Whether the purchase stands and the page is still there to show it. Then the tab stays busy until it says otherwise.</returns>
    protected async Task<bool> WhileBusy(Func<Task<bool>> purchase)
    {
        var stands = false;
        IsBusy = true;
        try
        {
            stands = await purchase();
        }
        finally
        {
            IsBusy = stands;
        }
        if (!this.Exists() || !infoView.IsEntered) return false;
        OnRefresh();
        return stands;
    }
}
