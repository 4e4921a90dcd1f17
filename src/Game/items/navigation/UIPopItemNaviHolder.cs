namespace Tovrin;

public enum NAVIGATION_TYPE
{
    CONTENTS,
    USE_ITEM,
    BUY_ITEM,
    PACKAGE,
}

/// <summary>One way to an item. It has a cell for each kind of way, and shows one of them.</summary>
public sealed class UIPopItemNaviHolder : Component
{
    /// <summary>By <see cref="NAVIGATION_TYPE"/>.</summary>
    private List<ItemNaviCell> Cells = [];

    public void OnEnterContents(TableItemNaviContentsData place) => Show<ItemNaviContents>(NAVIGATION_TYPE.CONTENTS).OnEnter(place);

    public void OnEnterUseItem(string itemKey, int needAmount, string heroKey) => Show<ItemNaviUseItem>(NAVIGATION_TYPE.USE_ITEM).OnEnter(itemKey, needAmount, heroKey);

    public void OnEnterBuyItem(TableItemNavigationData row, int needAmount) => Show<ItemNaviBuyItem>(NAVIGATION_TYPE.BUY_ITEM).OnEnter(ItemPacks.For(row, needAmount));

    public void OnEnterPackage(ProductData offer) => Show<ItemNaviPackage>(NAVIGATION_TYPE.PACKAGE).OnEnter(offer);

    private T Show<T>(NAVIGATION_TYPE type) where T : ItemNaviCell
    {
        foreach (var (i, cell) in Cells.Index()) cell.Object.SetActive(i == (int)type);
        return (T)Cells[(int)type];
    }
}
