/*
 * Keeps one colour for each cell and paints the cells as flat diamonds, shifted by the object's
 * position. SetTile changes only the dictionary, which Draw reads afresh, so a change shows at the
 * next drawing.
 */
namespace Tovrin.Workshop;

/// <summary>A layer of tinted cells over the ground, counted from its object.</summary>
public sealed class TileMarks : WorldDrawable
{
    private static readonly Box Face = new(-0.46f, -0.46f, 0.92f, 0.92f);

    private readonly Dictionary<Vector3Int, Color> _cells = [];

    public TileMarks() => DrawLayer = DrawLayer.Effects;

    public IReadOnlyCollection<Vector3Int> Painted => _cells.Keys;

    public override float Reach => float.PositiveInfinity;

    /// <summary>Null clears the cell.</summary>
    public void SetTile(Vector3Int cell, Color? tile)
    {
        if (tile is { } color) _cells[cell] = color;
        else _cells.Remove(cell);
    }

    public override void Draw(Painter painter)
    {
        foreach (var (cell, color) in _cells)
        {
            var place = Object.Position + GroundCells.PlaceOf(cell.X, cell.Y);
            // The matrix sends (x, y) to (x - y, (x + y) / 2), so the square Face becomes a
            // diamond 1.84 wide and 0.92 high.
            painter.DrawRectangle(new Matrix3x2(1, 0.5f, -1, 0.5f, place.X, place.Y), Face, color * Tint);
        }
    }
}
