namespace Tovrin;

/// <summary>A button that can also be held. A press that was held is no click.</summary>
public sealed class HoldButton : Button
{
    private bool _isDown;
    private bool _wasHeld;
    private float _seconds;

    /// <summary>Without it, a press of any length is a click.</summary>
    public Action? Held { get; set; }

    public float HoldSeconds { get; set; } = 0.4f;

    public override void OnPress(Touch touch)
    {
        base.OnPress(touch);
        (_isDown, _wasHeld, _seconds) = (true, false, 0);
    }

    public override void OnRelease(Touch touch)
    {
        base.OnRelease(touch);
        _isDown = false;
    }

    public override void OnClick(Touch touch)
    {
        if (!_wasHeld) base.OnClick(touch);
    }

    public override bool ClickAtOnce() => Held is null && base.ClickAtOnce();

    protected override void OnStep()
    {
        base.OnStep();
        if (!_isDown || _wasHeld || Held is null || (_seconds += Clock.RealDelta) < HoldSeconds) return;
        _wasHeld = true;
        Held();
    }

    protected override void OnSwitchedOff()
    {
        base.OnSwitchedOff();
        _isDown = false;
    }
}
