namespace Tovrin;

/// <summary>Lists the ways to an item: buying it, a package, what the player holds already, and the places that give it.</summary>
public sealed class UIPopItemNaviHandler : Component
{
    private readonly List<UIPopItemNaviHolder> _rows = [];

    public void OnEnter(TableItemNavigationData row, int needAmount, string heroKey)
    {
        OnExit();
        if (row.priceAmount >= 1) Add().OnEnterBuyItem(row, needAmount);
        if (UserDataManager.UserShop.GetProductData(row.shopKey) is { } offer && offer.IsAvailable()) Add().OnEnterPackage(offer);
        // Nobody from the Underfloor can be written on a blank card.
        if (TableAccess.GetTableUnitData(heroKey)?.IsAbyssHero != true)
            foreach (var key in row.itemUse.Where(static key => Logic_ItemNavigation.GetItemCount(key) >= 1)) Add().OnEnterUseItem(key, needAmount, heroKey);
        foreach (var place in row.contents.Select(TableAccess.GetTableItemNaviContentsData).OfType<TableItemNaviContentsData>()) Add().OnEnterContents(place);
    }

    public void OnExit() => PoolManager.UIPool.DespawnEach(_rows);

    private UIPopItemNaviHolder Add()
    {
        _rows.Add(PoolManager.UIPool.Spawn<UIPopItemNaviHolder>(Object)!);
        return _rows[^1];
    }
}
