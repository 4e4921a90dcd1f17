/*
 * Keeps a list of selectors, tells each whether it is the chosen one, and then reports the choice
 * through onSelect.
 */
namespace Tovrin;

public interface IUISelector
{
    void OnSelectChange(bool isSelect);
}

/// <summary>A selector that takes room on the screen.</summary>
public interface IUISelectorRectTransform : IUISelector
{
    Layout rectTransform { get; }

    void OnSelectChange(bool isSelect, bool isAnimation);
}

/// <summary>Selectors of which one is selected.</summary>
public class UISelectorGroup : Component
{
    public Action<IUISelector>? onSelect { get; set; }

    public int Count => selectorList.Count;

    protected List<IUISelector> selectorList { get; } = [];

    protected IUISelector? selector { get; set; }

    public virtual void AddSelector(IUISelector added)
    {
        // A second adding is ignored, so the indexes that OnSelect takes follow the order of first
        // adding.
        if (!selectorList.Contains(added)) selectorList.Add(added);
    }

    public virtual void OnSelect(int index) => OnSelect(selectorList[index]);

    public virtual void OnSelect(IUISelector chosen)
    {
        // This is set before anyone is told, so GetSelector already gives the new choice inside
        // the callbacks. A choice outside the list deselects every listed selector.
        selector = chosen;
        foreach (var each in selectorList) each.OnSelectChange(each == chosen);
        onSelect?.Invoke(chosen);
    }

    public virtual IUISelector? GetSelector() => selector;
}
