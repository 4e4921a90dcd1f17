namespace Tovrin;

/// <summary>The bar of a frame's pages. With fewer than two to choose from it hides.</summary>
public sealed class UIShopSubFrameBtnHandler : Component
{
    private List<UIShopTab> buttons = [];

    public void OnRefresh(List<bool> hasProduct)
    {
        foreach (var (button, isShown) in buttons.Zip(hasProduct)) button.Object.SetActive(isShown);
        Object.SetActive(hasProduct.Count(static isShown => isShown) > 1);
    }

    public void CheckNote(List<bool> notes)
    {
        foreach (var (button, note) in buttons.Zip(notes)) button.SetNote(note);
    }

    public void OnTabTransition(int curIdx)
    {
        foreach (var (i, button) in buttons.Index()) button.ActiveTab(i == curIdx);
    }
}
