/*
 * Paints a level's tile lists into the ground layers and derives the walking grid from the same
 * lists. MapSetting gathers two sets of cell keys on the way: covered for raised ground and water,
 * barred for barriers. Both close a cell to walkers in OpenWays, but only covered cells are taken
 * from the spawners. The sets must therefore be complete before the spawners are trimmed and the
 * grid is filled.
 */
namespace Tovrin;

public sealed partial class MapGenerator
{
    private const int BackdropWidth = 15;

    /// <summary>Paints the layers of a level, and works out where one can walk.</summary>
    public async Task MapSetting(LevelDesignSave saveData)
    {
        (MapRow, MapColumn) = (saveData.Map.x, saveData.Map.y);
        (TileRow, TileColumn) = (saveData.Tile.x, saveData.Tile.y);
        var covered = new HashSet<int>(20_000);
        var barred = new HashSet<int>();
        Paint(GroundLayer.Ground, saveData.mapData);
        Paint(GroundLayer.Block, saveData.blockData, covered);
        // The road list may also hold water, told apart by name. Such tiles go to the water layer
        // and close their cells, while true roads stay walkable.
        foreach (var tile in saveData.roadData)
            if (IsWater(tile)) Paint(GroundLayer.Water, tile, covered);
            else Paint(GroundLayer.Road, tile, null);
        Paint(GroundLayer.Water, saveData.waterData, covered);
        foreach (var tile in saveData.decoData)
            if (IsBarrier(tile)) Paint(GroundLayer.Barrier, tile, barred);
            else Paint(GroundLayer.Deco, tile, null);
        if (UserDataManager.User.IsPrologue())
        {
            await Delay.NextFrame();
            PaintBackdrop([saveData.mapData, saveData.blockData, saveData.roadData, saveData.waterData]);
        }
        // This changes the loaded records themselves; PlaceSpawner later takes the mean of the
        // cells that are left.
        foreach (var spawner in saveData.Spawners) spawner.IncludeTiles.RemoveAll(cell => covered.Contains(Key(cell.x, cell.y)));
        await Delay.NextFrame();
        OpenWays(saveData, covered, barred);
    }

    /// <summary>Six hex digits each; without them a layer is as it was drawn.</summary>
    public void SetColours(string? road, string? water, string? fog)
    {
        foreach (var (layer, colour) in new[] { (GroundLayer.Road, road), (GroundLayer.Water, water), (GroundLayer.Fog, fog) })
            Cells.SetTint(layer, string.IsNullOrEmpty(colour) ? Color.White : UtilDunmere.ToHexColor(colour));
    }

    /// <summary>Cells have short coordinates, and sets of plain numbers are quicker.</summary>
    private static int Key(int x, int y) => (x << 16) | (ushort)y;

    /// <summary>
    /// A part of the name is enough, and case matters: "wt_01" is water, "WT_01" is not.
    /// </summary>
    private static bool IsWater(in LevelDesignSaveTile tile) => tile.n.Contains("water", StringComparison.Ordinal) || tile.n.Contains("wt", StringComparison.Ordinal);

    private static bool IsBarrier(in LevelDesignSaveTile tile) => tile.n.Contains("barrier", StringComparison.Ordinal) || tile.n.Contains("br", StringComparison.Ordinal);

    private void Paint(GroundLayer layer, List<LevelDesignSaveTile> tiles, HashSet<int>? covered = null)
    {
        foreach (var tile in tiles) Paint(layer, tile, covered);
    }

    private void Paint(GroundLayer layer, in LevelDesignSaveTile tile, HashSet<int>? covered)
    {
        // The key is noted before the tile is looked up, so a cell whose tile name is unknown is
        // still closed, though nothing is painted. In Key the cast to ushort keeps a negative y
        // out of the upper half, which holds x: (1, -1) becomes 65536 + 65535 = 131071.
        covered?.Add(Key(tile.x, tile.y));
        if (GroundTile.Find(tile.n) is { } look) Cells[layer, tile.x, tile.y] = look;
    }

    /// <summary>The prologue's small map floats in the dark: nothing beyond it is to be seen.</summary>
    private void PaintBackdrop(List<LevelDesignSaveTile>[] layers)
    {
        // The maxima start at 0, so the frame reaches at least to 0 even if all tiles lie below
        // it. A minimum still at int.MaxValue means that there were no tiles.
        var (maxX, minX, maxY, minY) = (0, int.MaxValue, 0, int.MaxValue);
        foreach (var tile in layers.SelectMany(tiles => tiles))
        {
            (maxX, minX) = (Math.Max(maxX, tile.x), Math.Min(minX, tile.x));
            (maxY, minY) = (Math.Max(maxY, tile.y), Math.Min(minY, tile.y));
        }
        if (minX == int.MaxValue || GroundTile.Find("bg_01") is not { } black) return;
        // The upper bound is exclusive: tiles from x = 0 to 9 give a backdrop from -15 to 23.
        // Cells that already have ground keep it.
        for (var x = minX - BackdropWidth; x < maxX + BackdropWidth; x++)
            for (var y = minY - BackdropWidth; y < maxY + BackdropWidth; y++)
                if (!Cells.Has(GroundLayer.Ground, x, y)) Cells[GroundLayer.Ground, x, y] = black;
    }

    /// <summary>One walks where ground lies that nothing blocks.</summary>
    private void OpenWays(LevelDesignSave level, HashSet<int> covered, HashSet<int> barred)
    {
        // The old grid has to leave Ways before _ways is overwritten, or nothing here could remove
        // it any more.
        RemoveWays();
        var (columns, rows) = (level.Map.x * level.Tile.x, level.Map.y * level.Tile.y);
        _ways = new WalkGrid(columns, rows, Object.Position) { IsCovered = Ground.Covers };
        // Ground is taken from the file and not from Cells, so the backdrop's tiles open no ways.
        var ground = level.mapData.Select(static tile => Key(tile.x, tile.y)).ToHashSet();
        for (var x = 0; x < columns; x++)
            for (var y = 0; y > -rows; y--)
                if (Key(x, y) is var key && (!ground.Contains(key) || covered.Contains(key) || barred.Contains(key))) _ways.SetCell(x, y, blocked: true);
        // The grid is registered only once its cells are filled in.
        Ways.Add(_ways);
    }
}
