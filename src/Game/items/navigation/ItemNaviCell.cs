namespace Tovrin;

/// <summary>A line with one button that leads to an item.</summary>
public abstract class ItemNaviCell : Component
{
    /// <summary>What the button does; set on entry.</summary>
    protected Action? Take { get; set; }

    public void OnClick() => Take?.Invoke();
}
