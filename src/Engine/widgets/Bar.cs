using System.Numerics;

namespace Tovrin.Engine;

/// <summary>A gauge: its back fills the rectangle, the filled part lies a little inside. It glides to a new value.</summary>
public sealed class Bar : Widget
{
    private float _value;
    private float _shown = -1;

    public Sprite? Back { get; set; }

    public Sprite? Front { get; set; }

    public Color Color { get; set; } = Color.White;

    /// <summary>How much of the back is seen around the filled part.</summary>
    public float Edge { get; set; } = 3;

    /// <summary>Seconds from empty to full; 0 = at once.</summary>
    public float Seconds { get; set; }

    /// <summary>From 0 to 1.</summary>
    public float Value
    {
        get => _value;
        set => _value = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
    }

    protected override void OnSwitchedOff() => _shown = -1;

    protected internal override void OnLateStep()
    {
        if (Seconds <= 0 || _shown < 0 || _shown == _value) _shown = _value;
        else _shown += Math.Clamp(_value - _shown, -Clock.RealDelta / Seconds, Clock.RealDelta / Seconds);
    }

    public override void Draw(Painter painter, in WidgetShade shade, in Matrix3x2 place, Box box)
    {
        var tint = Tint * shade.Tint;
        if (Back is not null) painter.Stretch(Back, place, box, tint, shade.Look);
        var part = _shown < 0 ? _value : _shown;
        if (part <= 0) return;
        var inner = new Box(box.X + Edge, box.Y + Edge, box.Width - (2 * Edge), box.Height - (2 * Edge));
        // Below the width of its ends a sliver would lose its shape.
        var least = Front is null ? 0 : MathF.Min(inner.Width, (Front.Left + Front.Right) / Front.PixelsPerUnit);
        inner = inner with { Width = MathF.Max(least, inner.Width * part) };
        if (Front is null) painter.DrawRectangle(place, inner, Color * tint);
        else painter.Stretch(Front, place, inner, Color * tint, shade.Look);
    }
}
