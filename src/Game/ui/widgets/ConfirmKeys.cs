namespace Tovrin;

/// <summary>
/// Enter and Space press the button that it lies on, without a cap that says so. Never on one that spends gleams or destroys.
/// On a hint over a cover that a click puts away they press the cover.
/// </summary>
public sealed class ConfirmKeys : Component
{
    /// <summary>The stroke that ended one thing must not answer the next.</summary>
    private const float DeafSeconds = 0.2f;

    private double _shownAt;

    /// <summary>Escape, too, on the way out of a page that the back key leaves open.</summary>
    public List<Key> Keys { get; set; } = [Key.Enter, Key.Space];

    public static bool WereStruck => Keyboard.WasStruck(Key.Enter) || Keyboard.WasStruck(Key.Space);

    protected override void OnSwitchedOn() => _shownAt = Clock.RealTime;

    protected override void OnStep()
    {
        if (!Keys.Exists(Keyboard.WasStruck) || Clock.RealTime - _shownAt < DeafSeconds) return;
        if (Object.GetAbove<Button>() is not { } button) Cover()?.Click();
        else if (KeyCap.IsInReach(button)) button.Click();
    }

    /// <summary>What a click on the hint would meet, unless another popup lies over it.</summary>
    private Button? Cover()
    {
        Layouts.Refresh();
        var button = Object.Layout is { } layout ? Touches.Find(layout.CanvasBox.Middle)?.GetAbove<Button>() : null;
        return button?.Object.GetAbove<UIBasePopupView>() == Object.GetAbove<UIBasePopupView>() ? button : null;
    }
}
