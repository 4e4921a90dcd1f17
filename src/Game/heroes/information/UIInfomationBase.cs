namespace Tovrin;

/// <summary>A tab of a hero's page.</summary>
public abstract class UIInfomationBase : Component
{
    [ByCode]
    protected UIHeroInformationPopupView infoView { get; private set; } = null!;

    protected string Key => infoView.Key;

    protected TableUnitData UnitData => infoView.UnitData;

    public virtual void OnEnter(UIHeroInformationPopupView view) => infoView = view;

    public abstract void OnRefresh();

    public abstract void OnClickUpgrade();

    public abstract void OnExit();

    /// <summary>Something in the bag has changed.</summary>
    public virtual void OnRefreshAsset() { }

    /// <summary>Turns to one of the things that the tab lists.</summary>
    public virtual void Select(string key) { }
}
