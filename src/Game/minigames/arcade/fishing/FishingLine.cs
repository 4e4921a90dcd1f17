/*
 * Draws a curve from the hook up to the rod's tip as short straight rectangles. OnLateStep lets
 * _trailing follow the hook's X with a delay, and Draw uses it to pull the curve aside.
 */
namespace Tovrin;

/// <summary>The line from the rod's tip to the hook. It bends behind a hook that moves aside.</summary>
public sealed class FishingLine : WorldDrawable
{
    private const int Pieces = 24;
    private const float Thickness = 0.07f, Longest = 26, Lag = 3;

    private SceneObject Tip = null!;
    private float _trailing;

    public override float Reach => Longest;

    /// <summary>
    /// Closes 6% of the gap in a step of 0.02 seconds; a gap above 26 units is closed at once.
    /// </summary>
    protected override void OnLateStep() => _trailing += (Object.Position.X - _trailing) * (MathF.Abs(Object.Position.X - _trailing) > Longest ? 1 : Lag * Clock.Delta);

    public override void Draw(Painter painter)
    {
        var (hook, tip) = (Object.Position, Tip.Position);
        var top = tip with { Y = MathF.Min(tip.Y, hook.Y + Longest) };
        var bend = new Vector2(_trailing, float.Lerp(hook.Y, top.Y, 0.2f));
        var from = hook;
        for (var i = 1f; i <= Pieces; i++)
        {
            // Blending two blends gives a quadratic curve that starts at hook, leans towards bend
            // and ends at top.
            var to = Vector2.Lerp(Vector2.Lerp(hook, bend, i / Pieces), Vector2.Lerp(bend, top, i / Pieces), i / Pieces);
            var place = Matrix3x2.CreateRotation(float.DegreesToRadians((to - from).Degrees())) * Matrix3x2.CreateTranslation(from);
            painter.DrawRectangle(place, new Box(0, -Thickness / 2, Vector2.Distance(from, to), Thickness), Tint);
            from = to;
        }
    }
}
