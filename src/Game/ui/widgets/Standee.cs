namespace Tovrin;

/// <summary>
/// A large drawing of somebody, standing on the lower edge of its box. All have the same scale, so the small stay small;
/// only who would not fit is shrunk.
/// </summary>
public sealed class Standee : Picture
{
    private const float BreathsPerSecond = 0.45f, Breath = 0.012f;

    public Standee() => CatchesTouches = false;

    public bool Breathes { get; set; } = true;

    public override void Draw(Painter painter, in WidgetShade shade, in Matrix3x2 place, Box box)
    {
        if (Sprite is not { } sprite) return;
        var scale = MathF.Min(Zoom / sprite.PixelsPerUnit, MathF.Min(box.Width / sprite.Width, box.Height / -sprite.OffsetY));
        var width = sprite.Width * scale;
        var left = MathF.Max(box.X, MathF.Min(box.Middle.X + (sprite.OffsetX * scale), box.Right - width));

        // The width sets the phase: neighbours don't breathe in step.
        var tall = scale * (Breathes ? 1 + (Breath * MathF.Sin(((float)Clock.RealTime * MathF.Tau * BreathsPerSecond) + sprite.Width)) : 1);
        painter.Stretch(sprite, place, new Box(left, box.Bottom + (sprite.OffsetY * tall), width, sprite.Height * tall), Tint * shade.Tint, Look ?? shade.Look);
    }
}
