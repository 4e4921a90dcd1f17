using System.Numerics;

namespace Tovrin.Engine;

/// <summary>
/// Fog that has left a map, for the moment in which it is seen to go: it is drawn off like a cloth from a table, with waves running
/// through it. Its object stands at the map's origin, and ends with it.
/// </summary>
public sealed class FlyingSheet : WorldDrawable
{
    /// <summary>Until nothing is left of it.</summary>
    public const float Seconds = 1.5f;

    /// <summary>How far it is drawn, in world units: out of any view.</summary>
    private const float Way = 22;

    private readonly GroundCells _cells = new();
    private GroundBrush _brush = null!;
    private Vector2 _away;
    private float _part;

    public override float Reach => float.PositiveInfinity;

    /// <summary>Takes a copy of the fog on these cells; the caller clears them.</summary>
    /// <param name="away">Where it is drawn to, of length 1.</param>
    public static void Lift(GroundView map, IEnumerable<(int X, int Y)> cells, Vector2 away)
    {
        var sheet = new SceneObject(nameof(FlyingSheet), map.Object).Add<FlyingSheet>();
        (sheet.DrawLayer, sheet.Depth, sheet._away, sheet._brush) = (DrawLayer.Fog, 1000, away, new GroundBrush(sheet._cells));
        foreach (var (x, y) in cells) sheet._cells[GroundLayer.Fog, x, y] = map.Cells[GroundLayer.Fog, x, y];
        sheet.Tint = map.Cells.TintOf(GroundLayer.Fog);
    }

    public override void Draw(Painter painter)
    {
        // A short tug the other way, then off.
        var drawn = Object.Position + (_away * Way * _part * _part * ((1.25f * _part) - 0.25f)) + new Vector2(0, 1.2f * MathF.Min(_part * 5, 1));
        var visible = WorldDrawables.Visible;
        var opacity = MathF.Min((1 - _part) * 3.5f, 1);
        foreach (var (x, y) in new CellRange(visible with { X = visible.X - drawn.X, Y = visible.Y - drawn.Y }, 2))
        {
            if (_brush.PieceAt(GroundLayer.Fog, x, y) is not { } piece) continue;
            // Each piece is bent as the cloth is at its place, so that it still meets its neighbours.
            var place = GroundCells.PlaceOf(x + .5f, y + .5f);
            var (height, slope) = WaveAt(place);
            var bent = new Matrix3x2(1.06f, slope.X, 0, 1.12f + slope.Y, place.X + drawn.X, place.Y + drawn.Y + height);
            var light = 1 - MathF.Max(slope.Y * 0.16f, 0);
            painter.Draw(piece, bent, Tint * new Color(light, light, light, opacity));
        }
    }

    protected internal override void OnStep()
    {
        _part = MathF.Min(_part + (Clock.Delta / Seconds), 1);
        if (_part >= 1) Object.Destroy();
    }

    private (float Height, Vector2 Slope) WaveAt(Vector2 place)
    {
        var across = new Vector2(0.35f, 0.75f);
        var (phase, strength) = (Vector2.Dot(place, across) - (_part * 16), 0.55f * MathF.Min(_part * 4, 1));
        return (strength * MathF.Sin(phase), across * strength * MathF.Cos(phase));
    }
}
