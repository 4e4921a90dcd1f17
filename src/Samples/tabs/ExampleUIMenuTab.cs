/*
 * Gives a menu tab its selected or unselected look when a selector group tells it to. The call
 * with one argument leads to the one with two and animates. A click changes no look by itself: it
 * sends the tab's index as an event, and whoever handles that makes the selection.
 */
namespace Tovrin;

public abstract class UIBaseMenuTab : Component, IUISelectorRectTransform
{
    [ByCode]
    public Layout rectTransform { get; set; } = null!;

    public virtual void OnSelectChange(bool isSelect) => OnSelectChange(isSelect, true);

    public virtual void OnSelectChange(bool isSelect, bool isAnimation) { }

    /// <summary>
    /// A layout that was set before creation is kept.
    /// </summary>
    protected override void OnCreated() => rectTransform ??= Object.Layout!;
}

/// <summary>Selected, its icon makes room for its name.</summary>
public class ExampleUIMenuTab : UIBaseMenuTab
{
    private const float Lift = 20, Seconds = 0.15f;

    private SceneObject rectIcon = null!;
    private Label textName = null!;

    public override void OnSelectChange(bool isSelect, bool isAnimation)
    {
        base.OnSelectChange(isSelect, isAnimation);
        // Selected, the icon sits at Y -20 and the name has full size; otherwise the icon is at 0
        // and the name shrinks to nothing.
        var (place, scale) = (rectIcon.LocalPosition with { Y = isSelect ? -Lift : 0 }, isSelect ? Vector2.One : Vector2.Zero);
        // A tween still running from the last change would go on moving the icon against the new
        // place.
        Tween.StopAll(rectIcon);
        Tween.StopAll(textName.Object);
        if (isAnimation)
        {
            Tween.Move(rectIcon, place, Seconds);
            Tween.Scale(textName.Object, scale, Seconds);
        }
        else (rectIcon.LocalPosition, textName.Object.LocalScale) = (place, scale);
    }

    public void OnClick(int index) => UIStateManager.Send(ExampleEventName.OnMenuTab, index);
}
