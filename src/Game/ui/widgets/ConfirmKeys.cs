namespace Tovrin;

/// <summary>Enter and Space press the button that it lies on, without a cap that says so; on a hint to click anywhere, what lies under that. Never one that spends gleams or destroys.</summary>
public sealed class ConfirmKeys : Component
{
    /// <summary>The stroke that ended one thing must not answer the next.</summary>
    private const float DeafSeconds = 0.2f;

    private double _shownAt;

    public static bool WereStruck => Keyboard.WasStruck(Key.Enter) || Keyboard.WasStruck(Key.Space);

    protected override void OnSwitchedOn() => _shownAt = Clock.RealTime;

    protected override void OnStep()
    {
        if (!WereStruck || Clock.RealTime - _shownAt < DeafSeconds) return;
        if (Object.GetAbove<Button>() is not { } button) Touches.Find(Object.Layout!.CanvasBox.Middle)?.GetAbove<Button>()?.Click();
        else if (KeyCap.IsInReach(button)) button.Click();
    }
}
