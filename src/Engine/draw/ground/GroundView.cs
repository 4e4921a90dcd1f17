/*
 * Draws a map in two passes over one set of cells. The public Draw puts down the flat ground,
 * through kept pages on a ScreenPainter and straight through the brush on another painter. Gather
 * lists the cells on which something stands, each with the height of its foot for sorting, and the
 * crowd's Draw paints one such entry from its two numbers. Brush and pages are made when first
 * needed and belong to the current cells: new cells discard both, while a change within the cells
 * only makes pages forget pictures.
 */
using System.Numerics;

namespace Tovrin.Engine;

/// <summary>
/// Shows a map's cells: its object is the map's origin. Flat ground is kept as pictures; what stands on it (trees, rocks, raised
/// ground) is sorted among the heroes; fog covers what stands in it, and lies behind whoever stands before it. Only what can be seen costs anything.
/// </summary>
public sealed class GroundView : WorldDrawable, IWorldCrowd
{
    /// <summary>
    /// Takes the place of a cell's x in the list entry that stands for the whole fog, so no cell
    /// may have this x.
    /// </summary>
    private const int WholeFog = int.MinValue;
    /// <summary>
    /// How far below the view Gather still looks for things that reach up into it. Something much
    /// taller would vanish while its top should still show.
    /// </summary>
    private const float Tallest = 7;
    private GroundCells _cells = new();
    private GroundBrush? _brush;
    private GroundPages? _pages;

    public GroundView()
    {
        DrawLayer = DrawLayer.Ground;
        _cells.Changed += OnChanged;
    }

    public GroundCells Cells
    {
        get => _cells;
        set
        {
            // The old cells are let go first, or their changes would still make this view forget
            // pictures. The brush was built on them and the pages on that brush, so both must go.
            _cells.Changed -= OnChanged;
            _cells = value;
            _cells.Changed += OnChanged;
            _brush = null;
            DropPages();
        }
    }

    public override float Reach => float.PositiveInfinity;

    /// <summary>There was fog in the part that was last drawn.</summary>
    internal bool ShowsFog { get; private set; }

    public bool Covers(Vector2 place)
    {
        var (x, y) = GroundCells.CellAt(place - Object.Position);
        return _cells.Has(GroundLayer.Fog, x, y);
    }

    private GroundBrush Brush => _brush ??= new GroundBrush(_cells);

    protected override void OnSwitchedOn()
    {
        base.OnSwitchedOn();
        WorldDrawables.Add((IWorldCrowd)this);
    }

    protected override void OnSwitchedOff()
    {
        base.OnSwitchedOff();
        WorldDrawables.Remove((IWorldCrowd)this);
    }

    protected override void OnDestroyed() => DropPages();

    public override void Draw(Painter painter)
    {
        var visible = Near(WorldDrawables.Visible);
        if (!_cells.MayReach(visible)) return;
        painter.PushWorld(Matrix3x2.CreateTranslation(Object.Position));
        if (painter is ScreenPainter screen) (_pages ??= new GroundPages(screen, Brush)).Draw(visible);
        else Brush.Paint(painter, visible);
        painter.PopWorld();
    }

    void IWorldCrowd.Gather(Box visible, CrowdList list)
    {
        var origin = Object.Position;
        var near = Near(visible);
        // Only the lower edge moves: Y 10 with height 20 becomes Y 3 with height 27, and the upper
        // edge stays at 30.
        near = near with { Y = near.Y - Tallest, Height = near.Height + Tallest };
        ShowsFog = false;
        if (!_cells.MayReach(near)) return;
        foreach (var (x, y) in new CellRange(near, 1))
        {
            var layer = DrawLayer.Objects;
            if (_cells.Has(GroundLayer.Fog, x, y))
            {
                (ShowsFog, layer) = (true, DrawLayer.Covered);
                // ShowsFog is already set here, because a cell whose things are skipped still
                // needs its fog drawn.
                if (IsHidden(x, y)) continue;
            }
            // Each step in x or y lifts the foot by half a unit: cell (3, 5) stands 4 above the
            // origin, level with (4, 4).
            var foot = origin.Y + ((x + y) / 2f);
            // A cell enters the list once, however much stands on it, since DrawStanding paints
            // its block, deco and barrier together.
            if (_cells[GroundLayer.Block, x, y] is { } block && (block.Raise > 0 || block.Sprites.Count > 0)) list.Add(layer, foot, x, y);
            else if (Standing(GroundLayer.Barrier, x, y) is not null || Standing(GroundLayer.Deco, x, y) is not null) list.Add(layer, foot, x, y);
        }
        if (ShowsFog) list.Add(DrawLayer.Sheets, 0, WholeFog, 0);
    }

    void IWorldCrowd.Draw(Painter painter, int a, int b)
    {
        painter.PushWorld(Matrix3x2.CreateTranslation(Object.Position));
        if (a == WholeFog) DrawFog(painter);
        else DrawStanding(painter, a, b);
        painter.PopWorld();
    }

    private void DrawStanding(Painter painter, int x, int y)
    {
        // The block's lift and haze pass on to the deco and the barrier, which so stand on top of
        // it. Without a block they stay at 0 and white.
        var (lift, haze) = (0f, Color.White);
        if (_cells[GroundLayer.Block, x, y] is { } block)
        {
            (lift, haze) = (block.Raise, block.Haze);
            if (lift > 0) DrawRaised(painter, block, x, y);
            if (block.Sprites.Count > 0) DrawSprite(painter, block, x, y, lift, haze);
        }
        if (Standing(GroundLayer.Deco, x, y) is { } deco) DrawSprite(painter, deco, x, y, lift, haze);
        if (Standing(GroundLayer.Barrier, x, y) is { } barrier) DrawSprite(painter, barrier, x, y, lift, haze);
    }

    private void DrawSprite(Painter painter, GroundTile tile, int x, int y, float lift, Color haze)
    {
        if (lift > 0) Brush.PaintShadow(painter, tile, x, y, lift); // on low ground it is part of the ground's picture
        var (sprite, place) = (GroundBrush.Chosen(tile, x, y), GroundBrush.Place(tile, x, y, lift));
        // The place counts from the map's origin, to which the painter has been moved; KeptInSight
        // is asked with the world position, so the origin is added.
        painter.Draw(sprite, place, haze.Faded(KeptInSight.OpacityOf(Object.Position + place.Translation, sprite.Size, lift)));
    }

    private void DrawRaised(Painter painter, GroundTile block, int x, int y)
    {
        var place = GroundCells.PlaceOf(x, y) + new Vector2(0, block.Raise);
        // A block without Low wears the ground tile of its own cell on top. If that cell has no
        // ground, the top is left out and the edges are still drawn.
        var top = block.Low is null ? _cells[GroundLayer.Ground, x, y] : block;
        if (top is not null) Brush.PaintField(painter, top, x, y, place, 0);
        // An edge is drawn just where the neighbour is lower: a raise of 2 beside 1 gets one, 2
        // beside 2 does not, so equal blocks join into one plateau.
        var to = Matrix3x2.CreateTranslation(place);
        // The far edges show no wall: without a line, the top would melt into the ground behind it.
        if (Brush.RaiseAt(x, y + 1) < block.Raise && Assets.Load<Sprite>("rim-l") is { } leftRim) painter.Draw(leftRim, to, Color.White);
        if (Brush.RaiseAt(x + 1, y) < block.Raise && Assets.Load<Sprite>("rim-r") is { } rightRim) painter.Draw(rightRim, to, Color.White);
        if (Brush.RaiseAt(x - 1, y) < block.Raise && Assets.Load<Sprite>(block.LeftWall) is { } left) painter.Draw(left, to, Color.White);
        if (Brush.RaiseAt(x, y - 1) < block.Raise && Assets.Load<Sprite>(block.RightWall) is { } right) painter.Draw(right, to, Color.White);
    }

    private void DrawFog(Painter painter)
    {
        var near = Near(WorldDrawables.Visible);
        foreach (var (x, y) in new CellRange(near, 1)) Brush.PaintTerrain(painter, GroundLayer.Fog, x, y);
        // Runs after the whole terrain loop, so that no neighbour's terrain is painted over a
        // detail that reaches beyond its cell.
        foreach (var (x, y) in new CellRange(near, 3)) Brush.PaintDetail(painter, GroundLayer.Fog, x, y, .14f, 1);
    }

    private GroundTile? Standing(GroundLayer layer, int x, int y) =>
        _cells[layer, x, y] is { IsFlat: false, Sprites.Count: > 0 } tile ? tile : null;

    /// <summary>Deep in the fog nothing looks out.</summary>
    private bool IsHidden(int x, int y)
    {
        // A step of (1, 1) goes straight up the picture, so these are the four cells behind. One
        // clear cell among them, or at x + 1 or y + 1, keeps the thing in the list.
        for (var i = 1; i <= 4; i++)
            if (!_cells.Has(GroundLayer.Fog, x + i, y + i)) return false;
        return _cells.Has(GroundLayer.Fog, x + 1, y) && _cells.Has(GroundLayer.Fog, x, y + 1);
    }

    private Box Near(Box visible)
    {
        var origin = Object.Position;
        return visible with { X = visible.X - origin.X, Y = visible.Y - origin.Y };
    }

    private void OnChanged(GroundLayer layer, (int X, int Y)? cell)
    {
        // DrawFog paints the fog afresh each time, so no page holds it. Other layers forget the
        // picture at the changed cell, or all pictures when no cell is named.
        if (layer == GroundLayer.Fog || _pages is null) return;
        if (cell is var (x, y)) _pages.Forget(GroundCells.PlaceOf(x, y));
        else _pages.Forget();
    }

    private void DropPages()
    {
        _pages?.Dispose();
        _pages = null;
    }
}
