/*
 * Measures itself from the number of children and the cell size alone, then places the children
 * row by row; both passes take their columns from ColumnsIn, so the same width breaks the rows
 * alike.
 */
using System.Numerics;

namespace Tovrin.Engine;

/// <summary>Children in cells of one size, row by row.</summary>
public sealed class Grid : Arranger
{
    private Vector2 _cell = new(96), _gap = new(8);
    private int _columns;
    private Side _align;

    public Vector2 Cell { get => _cell; set => Set(ref _cell, value); }

    public Vector2 Gap { get => _gap; set => Set(ref _gap, value); }

    /// <summary>Cells in a row; 0 = as many as fit.</summary>
    public int Columns { get => _columns; set => Set(ref _columns, value); }

    /// <summary>Where rows stand that don't fill the width.</summary>
    public Side Align { get => _align; set => Set(ref _align, value); }

    /// <summary>
    /// The last cell needs no gap after it, so one is added to the width: 304 with the default
    /// cells gives 312 / 104 = 3.
    /// </summary>
    private int ColumnsIn(float width) => _columns > 0 ? _columns
        : float.IsFinite(width) ? Math.Max(1, (int)((width + _gap.X + 0.01f) / (_cell.X + _gap.X))) : int.MaxValue;

    public override Vector2? Measure(Room room)
    {
        var count = Row().Count();
        if (count == 0) return Padding.Size;
        // Capped by the count, unlimited columns can't overflow the sum below; an empty grid has
        // returned already, so this is no zero divisor.
        var columns = Math.Min(ColumnsIn(room.Width - Padding.Size.X), count);
        var rows = (count + columns - 1) / columns;
        return new Vector2((columns * (_cell.X + _gap.X)) - _gap.X, (rows * (_cell.Y + _gap.Y)) - _gap.Y) + Padding.Size;
    }

    protected internal override void Arrange(Vector2 size)
    {
        var width = size.X - Padding.Size.X;
        var columns = ColumnsIn(width);
        var count = Row().Count();
        var index = 0;
        foreach (var child in Row())
        {
            var row = index / columns;
            // With 7 children in 3 columns the last row holds 1, and is aligned by that width.
            var inRow = Math.Min(columns, count - (row * columns));
            var rest = width - ((inRow * (_cell.X + _gap.X)) - _gap.X);
            var left = _align switch { Side.Middle => rest / 2, Side.End => rest, _ => 0 };
            child.Arrange(new Vector2(
                Padding.Left + left + (index % columns * (_cell.X + _gap.X)),
                Padding.Top + (row * (_cell.Y + _gap.Y))), _cell);
            index++;
        }
    }
}
