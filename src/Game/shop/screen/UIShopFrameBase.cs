/*
 * Keeps the pages of one top tab and shows the one at curIdx. OnEnter hands category and event to
 * the pages, refreshes them, then selects the first that has a product; later clicks go through
 * OnClickTransBtn to OnMoveTab. Pages and bar buttons are matched by place, so the lists given to
 * the bar hold one entry for each page.
 */
namespace Tovrin;

/// <summary>What one top tab shows: pages, and a bar to choose among those that have something.</summary>
public sealed class UIShopFrameBase : Component
{
    private List<UIShopSubFrameBase> subTabs = [];

    /// <summary>One for each page; a frame with a single page has no bar.</summary>
    private UIShopSubFrameBtnHandler? frameBtnHolder;

    private int curIdx;

    public UIShopSubFrameBase? Page => subTabs.ElementAtOrDefault(curIdx);

    public void OnEnter(int category, TableEventInfoData? info)
    {
        foreach (var page in subTabs) page.Enter(category, info);
        OnRefresh();
        // FindIndex gives -1 when no page has a product, and Max turns that into the first page.
        // The pages were refreshed just above, hence refresh: false.
        OnMoveTab(Math.Max(subTabs.FindIndex(static page => page.HasProduct()), 0), refresh: false);
    }

    public void OnRefresh()
    {
        foreach (var page in subTabs) page.OnRefresh();
        frameBtnHolder?.OnRefresh(subTabs.ConvertAll(static page => page.HasProduct()));
    }

    public void OnExit() => subTabs.ForEach(static page => page.OnExit());

    public bool HasProduct() => subTabs.Exists(static page => page.HasProduct());

    public bool HasCurFrameHasProduct() => Page?.HasProduct() ?? true;

    public bool CheckNote()
    {
        var notes = subTabs.ConvertAll(static page => page.CheckNote());
        frameBtnHolder?.CheckNote(notes);
        return notes.Contains(true);
    }

    public void OnClickTransBtn(int index)
    {
        if (index != curIdx) OnMoveTab(index, refresh: true);
    }

    public void OnMoveTab(int index, bool refresh)
    {
        // Set first, because Page below is looked up by it.
        curIdx = index;
        frameBtnHolder?.OnTabTransition(index);
        foreach (var page in subTabs) page.Object.SetActive(page == Page);
        if (refresh) Page?.OnRefresh();
    }

    public void MoveScroll(RESOURCE_TYPE resourceType) => (Page as UIShopResourceSubFrame)?.MoveScroll(resourceType);
}
