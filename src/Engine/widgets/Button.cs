using System.Numerics;

namespace Tovrin.Engine;

/// <summary>Can be clicked, and shows it: lighter under the pointer, smaller and darker while pressed, grey when it is off.</summary>
public class Button : Component, ITouchable, IShader
{
    private static readonly Held<Action<Button>?> Sound = new(() => null);

    private float _press;
    private bool _isPressed;
    private bool _isOver;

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

    /// <summary>How small it gets when pressed.</summary>
    public float PressScale { get; set; } = 0.95f;

    public bool CanBePressed => IsEnabled;

    public virtual void OnPress(Touch touch) => _isPressed = IsEnabled;

    public virtual void OnRelease(Touch touch) => _isPressed = false;

    public virtual void OnClick(Touch touch) => Click();

    /// <summary>As if the player had clicked.</summary>
    public virtual void Click()
    {
        Heard?.Invoke(this);
        if (IsEnabled) Clicked?.Invoke();
    }

    public virtual void OnHover(bool isOver) => _isOver = isOver;

    protected internal override void OnStep()
    {
        var to = _isPressed ? 1f : 0f;
        if (_press != to) _press = to > _press ? MathF.Min(1, _press + 0.34f) : MathF.Max(0, _press - 0.17f);
    }

    protected override void OnSwitchedOff()
    {
        (_press, _isPressed, _isOver) = (0, false, false);
    }

    private static readonly SpriteLook Grey = new() { Grey = 1 };

    WidgetShade IShader.Shade(in WidgetShade above, in Matrix3x2 place)
    {
        if (!IsEnabled && GreysOut) return above with { Look = Grey, Tint = above.Tint * new Color(0.92f, 0.9f, 0.88f) };
        if (_press <= 0) return _isOver && IsEnabled ? above with { Look = Lit } : above;
        var scale = 1 - ((1 - PressScale) * _press);
        var dark = 1 - (0.12f * _press);
        var move = Matrix3x2.CreateScale(scale, place.Translation);
        return new WidgetShade(above.Tint * new Color(dark, dark, dark), above.Look, above.IsMoved ? move * above.Place : move, true);
    }

    private static readonly SpriteLook Lit = new() { Flash = 0.08f };
}
