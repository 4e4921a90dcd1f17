using System.Numerics;

namespace Tovrin.Engine;

/// <summary>Can be clicked, and shows it: lighter and a little larger under the pointer, smaller and darker while pressed, grey when it is off.</summary>
public class Button : Component, ITouchable, IShader
{
    private static readonly Held<Action<Button>?> Sound = new(() => null);

    private const float HoverGrowth = 0.04f, HoverSeconds = 0.08f, WidestToGrow = 420;

    private float _press;
    private float _spring;
    private float _rest = 1;
    private bool _isPressed;
    private bool _isOver;
    private float _hover;

    /// <summary>Plays the sound of every click. <see cref="IsEnabled"/> tells which.</summary>
    public static Action<Button>? Heard
    {
        get => Sound.Value;
        set => Sound.Value = value;
    }

    /// <summary>What a click does.</summary>
    public Action? Clicked { get; set; }

    public bool IsEnabled { get; set; } = true;

    /// <summary>Drawn grey while it is not enabled.</summary>
    public bool GreysOut { get; set; } = true;

    /// <summary>Its plate is grey although it can be pressed: the press will say what is missing.</summary>
    protected virtual bool IsShort => false;

    /// <summary>How small it gets when pressed.</summary>
    public float PressScale { get; set; } = ButtonFeel.Current.PressScale;

    /// <summary>From the press until it is let go or a drag takes the touch away.</summary>
    public bool IsPressed => _isPressed;

    public bool CanBePressed => IsEnabled;

    /// <summary>When it appeared, in real time.</summary>
    internal double ShownAt { get; private set; }

    public virtual void OnPress(Touch touch) => _isPressed = IsEnabled;

    public virtual void OnRelease(Touch touch) => _isPressed = false;

    public virtual void OnClick(Touch touch) => Click();

    /// <summary>As if the player had clicked.</summary>
    public virtual void Click()
    {
        Heard?.Invoke(this);
        if (IsEnabled) Clicked?.Invoke();
    }

    /// <summary>A press does its work without waiting for its end.</summary>
    /// <returns>False for a button whose presses last.</returns>
    public virtual bool ClickAtOnce()
    {
        _isPressed = false;
        Click();
        return true;
    }

    public virtual void OnHover(bool isOver) => _isOver = isOver;

    /// <summary>Goes down while it is pressed; let go, it swings beyond its size and back.</summary>
    protected internal override void OnStep()
    {
        _hover = Math.Clamp(_hover + ((_isOver && IsEnabled ? 1 : -1) * Clock.StepSeconds / HoverSeconds), 0, 1);
        if (!_isPressed && _press <= 0) return;
        var feel = ButtonFeel.Current;
        if (!_isPressed) _rest = feel.RestScale;
        if (_isPressed) (_press, _spring) = (MathF.Min(1, _press + (Clock.StepSeconds / feel.PressSeconds)), 0);
        else if ((_spring += Clock.StepSeconds / feel.SpringSeconds) >= 1) (_press, _spring) = (0, 0);
    }

    /// <summary>How large it is drawn now.</summary>
    public float Scale => (_rest - ((_rest - PressScale) * Depth)) * Swell;

    /// <summary>What is pale already can't get lighter, so it grows. Rows and covers would push against their neighbours.</summary>
    private float Swell => _hover > 0 && Object.Layout?.Size.X <= WidestToGrow ? 1 + (HoverGrowth * _hover) : 1;

    /// <summary>How far it is pressed now; below 0 while it swings beyond its size.</summary>
    private float Depth => _press <= 0 ? 0 : ButtonFeel.Current.PressCurve(_press) * (1 - ButtonFeel.Current.SpringCurve(_spring));

    protected override void OnSwitchedOn() => ShownAt = Clock.RealTime;

    protected override void OnSwitchedOff()
    {
        (_press, _spring, _rest, _isPressed, _isOver) = (0, 0, 1, false, false);
        _hover = 0;
    }

    private static readonly SpriteLook Grey = new() { Grey = 1 };

    WidgetShade IShader.Shade(in WidgetShade above, in Matrix3x2 place)
    {
        if (!IsEnabled && GreysOut) return above with { Look = Grey, HasGreyPlates = true };
        var isGrey = above.HasGreyPlates || IsShort;
        if (_press <= 0 && _rest == 1 && Swell == 1) return above with { Look = _isOver && IsEnabled ? Lit : above.Look, HasGreyPlates = isGrey };
        var dark = 1 - (0.12f * MathF.Max(0, Depth));
        var move = Matrix3x2.CreateScale(Scale, place.Translation);
        return new WidgetShade(above.Tint * new Color(dark, dark, dark), _isOver && _press <= 0 ? Lit : above.Look, above.IsMoved ? move * above.Place : move, true) { HasGreyPlates = isGrey };
    }

    private static readonly SpriteLook Lit = new() { Flash = 0.08f };
}
