/*
 * Draws the cells of a map through a painter whose space is the world. GroundPages has Paint fill
 * one page of flat ground at a time, while FlyingSheet asks PieceAt for single pieces of fog and
 * draws them itself. Variety comes from noise over a cell's coordinates and not from a running
 * random state, so a cell cut by the seam of two pages looks the same on both. The cells are read
 * afresh on each call; what the brush keeps is sprites, some loaded with it and the rest by name
 * at first use.
 */
using System.Numerics;

namespace Tovrin.Engine;

/// <summary>Paints cells. The painter's space is the world, counted from the map's origin.</summary>
internal sealed class GroundBrush(GroundCells cells)
{
    /// <summary>
    /// In world units. It is both half the width of a pool of light and how far beyond a part Paint
    /// looks for flames, so a flame outside a page still lights its edge.
    /// </summary>
    private const float LightReach = 3;
    private static readonly GroundLayer[] StandingLayers = [GroundLayer.Block, GroundLayer.Deco, GroundLayer.Barrier];
    private static readonly SpriteLook Glowing = new() { Glows = true };
    private readonly Sprite? _glow = Assets.Load<Sprite>("glow");
    private readonly Sprite? _field = Assets.Load<Sprite>("grass");
    private readonly Sprite? _edge = Assets.Load<Sprite>("grass-edge");
    private readonly Sprite? _blades = Assets.Load<Sprite>("grass-blades");
    private readonly Sprite? _shadow = Assets.Load<Sprite>("shadow");
    private readonly Dictionary<string, Sprite?[]> _terrains = new(StringComparer.Ordinal);
    private readonly Dictionary<string, Sprite[]> _details = new(StringComparer.Ordinal);

    /// <summary>All that lies flat, in a part of the world: fields first, so that roads and shores cover their seams.</summary>
    public void Paint(Painter painter, Box part)
    {
        // Each pass runs over the whole part before the next begins. In one shared loop, the field
        // of a nearer cell would cover the road of a cell farther back.
        foreach (var (x, y) in new CellRange(part, 1)) PaintField(painter, x, y);
        foreach (var (x, y) in new CellRange(part, 2)) PaintLedges(painter, x, y);
        foreach (var (x, y) in new CellRange(part, 1)) PaintTerrain(painter, GroundLayer.Road, x, y);
        foreach (var (x, y) in new CellRange(part, 1)) PaintTerrain(painter, GroundLayer.Water, x, y);
        foreach (var (x, y) in new CellRange(part, 1))
        {
            PaintDetail(painter, GroundLayer.Road, x, y, .45f);
            PaintDetail(painter, GroundLayer.Water, x, y, .5f);
        }
        foreach (var (x, y) in new CellRange(part, 1.5f))
            if (cells[GroundLayer.Deco, x, y] is { IsFlat: true, Sprites.Count: > 0 } tile)
                painter.Draw(Chosen(tile, x, y), Place(tile, x, y, 0), Color.White);
        foreach (var (x, y) in new CellRange(part, 2))
        {
            // What stands on raised ground gets no shadow here, as this pass paints at lift 0.
            if (RaiseAt(x, y) > 0) continue;
            foreach (var layer in StandingLayers)
                if (cells[layer, x, y] is { IsFlat: false, Sprites.Count: > 0 } tile) PaintShadow(painter, tile, x, y, 0);
        }
        foreach (var (x, y) in new CellRange(part, LightReach))
            if (cells[GroundLayer.Deco, x, y]?.Light is { } light) PaintLight(painter, GroundCells.PlaceOf(x, y), light);
    }

    private void PaintLedges(Painter painter, int x, int y)
    {
        // Walls are drawn from the upper cell, which must have ground that is no depth itself. The
        // cells at x - 1 and y - 1 lie before it, to the lower left and lower right.
        if (cells[GroundLayer.Ground, x, y] is not { Ledge: null }) return;
        Paint(x - 1, y, "-l");
        Paint(x, y - 1, "-r");

        void Paint(int belowX, int belowY, string side)
        {
            if (cells[GroundLayer.Ground, belowX, belowY]?.Ledge is { } ledge && RaiseAt(belowX, belowY) <= 0 && Assets.Load<Sprite>(ledge + side) is { } wall)
                painter.Draw(wall, Matrix3x2.CreateTranslation(GroundCells.PlaceOf(x, y)), Color.White);
        }
    }

    private void PaintLight(Painter painter, Vector2 place, Color light)
    {
        if (_glow is null) return;
        var scale = 2 * LightReach / _glow.Size.X;
        painter.Draw(_glow, new Matrix3x2(scale, 0, 0, scale * .6f, place.X, place.Y), light.Faded(.45f), Glowing);
    }

    /// <summary>A little to the right: the light comes from the top left.</summary>
    public void PaintShadow(Painter painter, GroundTile tile, int x, int y, float lift)
    {
        // Callers make sure that the tile has sprites, since Chosen cannot pick from none.
        if (_shadow is null || tile.Shadow <= 0) return;
        var sprite = Chosen(tile, x, y);
        // The same Place as for the picture, so the shadow strays with it. Only the position is
        // used, not the size or the mirroring.
        var place = Place(tile, x, y, lift);
        // The cap comes before the factor: a sprite 4 wide with Shadow 1.1 gets 2.6 * 1.1 = 2.86.
        var width = MathF.Min(sprite.Size.X, 2.6f) * tile.Shadow;
        var scale = width / _shadow.Size.X;
        painter.Draw(_shadow, new Matrix3x2(scale, 0, 0, scale * .9f, place.M31 + (width * .06f), place.M32), Color.White);
    }

    private void PaintField(Painter painter, int x, int y)
    {
        if (_field is null || cells[GroundLayer.Ground, x, y] is not { } tile) return;
        var place = GroundCells.PlaceOf(x, y);
        // A tile with Low is painted as a field even if it has sprites too; only fields are
        // shaded.
        if (tile.Low is not null) PaintField(painter, tile, x, y, place, ShadeAt(x, y));
        else if (tile.Sprites.Count > 0) painter.Draw(Chosen(tile, x, y), Matrix3x2.CreateTranslation(place), Color.White);
    }

    /// <summary>
    /// x and y only feed the noise and the chessboard; where the field lands is up to place alone.
    /// </summary>
    public void PaintField(Painter painter, GroundTile tile, int x, int y, Vector2 place, float shade)
    {
        if (_field is null || tile.Low is not { } low) return;
        var to = Matrix3x2.CreateTranslation(place);
        var high = tile.High ?? low;
        // Broad patches weigh .7 and finer ones .3. Together that is 1, so the mix stays between
        // the two colours as long as the noise stays within 0 and 1.
        var color = Color.Mix(low, high, (SmoothNoise.At(x * .33f, y * .33f) * .7f) + (SmoothNoise.At((x * 1.1f) + 9, y * 1.1f) * .3f));
        color = ((x + y) & 1) == 0 ? Color.Mix(color, Color.Rgb(0xFFFFA0), .05f) : Color.Mix(color, Color.Rgb(0x2F7A3A), .05f);
        painter.Draw(_field, to, Color.Mix(color, Color.Rgb(0x2C6A4A), shade));
        if (_edge is not null) painter.Draw(_edge, to, Color.White.Faded(.13f));
        if (_blades is null || SmoothNoise.Cell(x * 3, y * 7) >= tile.Blades) return;
        var blades = SmoothNoise.Cell(x, y * 5) > .5f ? Color.Mix(low, Color.Rgb(0x2F7A3A), .45f) : Color.Mix(high, Color.White, .35f);
        painter.Draw(_blades, to, blades.Faded(.55f));
    }

    /// <summary>Ground before a wall lies in its shade.</summary>
    private float ShadeAt(int x, int y) => RaiseAt(x + 1, y) > 0 || RaiseAt(x, y + 1) > 0 ? .28f : 0;

    /// <summary>
    /// 0 also where there is no block, so callers need not tell the two apart.
    /// </summary>
    public float RaiseAt(int x, int y) => cells[GroundLayer.Block, x, y]?.Raise ?? 0;

    /// <summary>
    /// The piece between four cells. These are its corners, and decide together which sprite it is: so shores run around
    /// the cells that are water, and bends come by themselves.
    /// </summary>
    public Sprite? PieceAt(GroundLayer layer, int x, int y)
    {
        // The piece is centred on (x + .5, y + .5), so a changed cell alters four pieces: its own
        // and those at x - 1, y - 1 and both.
        var top = cells[layer, x + 1, y + 1];
        var right = cells[layer, x + 1, y];
        var bottom = cells[layer, x, y];
        var left = cells[layer, x, y + 1];
        // Where different terrains meet, the first cell found in this order names the sprites,
        // though cells of any terrain count as corners.
        var tile = bottom ?? right ?? left ?? top;
        if (tile?.Terrain is null) return null;
        // With only bottom and right filled this is 4 + 2 = 6, hence "water-6"; all four give 15.
        // It cannot be 0, as one cell was found above.
        var corners = (top is null ? 0 : 1) | (right is null ? 0 : 2) | (bottom is null ? 0 : 4) | (left is null ? 0 : 8);
        return TerrainOf(tile.Terrain)[corners];
    }

    public void PaintTerrain(Painter painter, GroundLayer layer, int x, int y)
    {
        if (PieceAt(layer, x, y) is { } sprite) painter.Draw(sprite, Matrix3x2.CreateTranslation(GroundCells.PlaceOf(x + .5f, y + .5f)), cells.TintOf(layer));
    }

    /// <summary>Pebbles on roads, light on water, folds in the fog's sheets: here and there, away from the edges.</summary>
    public void PaintDetail(Painter painter, GroundLayer layer, int x, int y, float part, int margin = 0)
    {
        if (cells[layer, x, y]?.Terrain is not { } terrain || SmoothNoise.Cell((x * 3) + 5, (y * 7) + 1) >= part) return;
        // The detail lies between cells x and x + 1, hence the + 1: margin 0 asks for 2 by 2
        // filled cells, margin 1 for 4 by 4, from -1 to 2.
        for (var i = -margin; i <= margin + 1; i++)
            for (var j = -margin; j <= margin + 1; j++)
                if (!cells.Has(layer, x + i, y + j)) return;
        var details = DetailsOf(terrain);
        if (details.Length == 0) return;
        var place = GroundCells.PlaceOf(x + .5f, y + .5f);
        painter.Draw(details[(int)(SmoothNoise.Cell(x + 3, y * 5) * details.Length) % details.Length], Matrix3x2.CreateTranslation(place), cells.TintOf(layer));
    }

    /// <summary>
    /// Numbers start at 1 and must have no gap: with 1, 2 and 4 present, only two are found. An
    /// empty result is kept as well.
    /// </summary>
    private Sprite[] DetailsOf(string name)
    {
        if (_details.TryGetValue(name, out var sprites)) return sprites;
        var found = new List<Sprite>();
        while (Assets.Has<Sprite>($"{name}-detail-{found.Count + 1}")) found.Add(Assets.Load<Sprite>($"{name}-detail-{found.Count + 1}")!);
        return _details[name] = [.. found];
    }

    /// <summary>
    /// Indexed by the corners from PieceAt; entry 0 stays null.
    /// </summary>
    private Sprite?[] TerrainOf(string name)
    {
        if (_terrains.TryGetValue(name, out var sprites)) return sprites;
        sprites = new Sprite?[16];
        for (var i = 1; i < 16; i++) sprites[i] = Assets.Load<Sprite>($"{name}-{i}");
        return _terrains[name] = sprites;
    }

    public static Sprite Chosen(GroundTile tile, int x, int y)
    {
        if (tile.Patch > 1)
        {
            // Rounds down, not towards zero: with Patch 4, cells -4 to -1 give -1 and 0 to 3 give
            // 0. Integer division would put -3 to 3 into one patch of seven.
            x = (int)MathF.Floor((float)x / tile.Patch);
            y = (int)MathF.Floor((float)y / tile.Patch);
        }
        // Three sprites and a noise of .5 give index 1. The upper bound matters should the noise
        // reach 1; an empty list is not allowed.
        return tile.Sprites[Math.Min((int)(SmoothNoise.Cell(x * 5, y * 11) * tile.Sprites.Count), tile.Sprites.Count - 1)];
    }

    /// <summary>Things that stray also differ a little in size, and half of them look the other way.</summary>
    public static Matrix3x2 Place(GroundTile tile, int x, int y, float lift)
    {
        var place = GroundCells.PlaceOf(x, y);
        var scale = 1f;
        var turned = false;
        if (tile.Stray > 0)
        {
            // For noise from 0 to 1 this is up to Stray sideways and half of that up or down, in
            // keeping with cells twice as wide as high.
            place += new Vector2(SmoothNoise.Cell(x, y + 77) - .5f, (SmoothNoise.Cell(x + 31, y) - .5f) / 2) * tile.Stray * 2;
            scale = .88f + (SmoothNoise.Cell(x + 7, y + 3) * .24f);
            turned = SmoothNoise.Cell(x + 13, y + 19) > .5f;
        }
        return new Matrix3x2(turned ? -scale : scale, 0, 0, scale, place.X, place.Y + lift);
    }
}
