namespace Tovrin.Engine;

/// <summary>A control for games of skill: it acts in the very step of the press, in silence, and tells when it is let go.</summary>
public sealed class PressButton : Button
{
    private bool _isRightDown;

    public Action? Pressed { get; set; }

    /// <summary>Follows every press, wherever the pointer is by then.</summary>
    public Action? Released { get; set; }

    /// <summary>Another control, which the right mouse button works while the pointer is over this one.</summary>
    public PressButton? RightButton { get; set; }

    /// <summary>A press that comes while it is down, from a second key or the mouse, lets go first.</summary>
    public void Press()
    {
        Release();
        if (!IsEnabled) return;
        base.OnPress(default);
        Pressed?.Invoke();
    }

    public void Release()
    {
        if (!IsPressed) return;
        base.OnRelease(default);
        Released?.Invoke();
    }

    public override void OnPress(Touch touch) => Press();

    public override void OnRelease(Touch touch) => Release();

    /// <summary>The press has done it all.</summary>
    public override void OnClick(Touch touch) => Release();

    public override bool ClickAtOnce() => false;

    public override void Click()
    {
        Press();
        Release();
    }

    protected internal override void OnStep()
    {
        base.OnStep();
        if (RightButton is not { IsActive: true } other) return;
        if (Pointer.RightWentDown && Touches.Hovered == this)
        {
            _isRightDown = true;
            other.Press();
        }
        else if (_isRightDown && !Pointer.IsRightDown)
        {
            _isRightDown = false;
            other.Release();
        }
    }
}
