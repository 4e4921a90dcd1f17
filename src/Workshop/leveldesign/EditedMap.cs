/*
 * Builds a map's scene from what MapFiles opens, and turns its editable part back into text for
 * saving. The constructor paints the ground, adds the tile replacer and the camp, then makes the
 * spawners from their records. The replacement dictionary is shared with ChangeTileEditor, so what
 * a sweep notes there shows up in State. State serves both to find unsaved changes and as the text
 * given to MapFiles.Save, which is reached once the altered spawners have passed Check.
 */
using System.Text.Json;
using LevelDesign;

namespace Tovrin.Workshop;

/// <summary>A map in the editor: its ground, its markers, and whether it may be saved.</summary>
public sealed class EditedMap
{
    private readonly MapFiles _files;
    private readonly Dictionary<string, string> _tiles;
    private readonly SceneObject _root = new("Map");

    /// <summary>The spawners as they came. Only the others are checked: a described one may have an empty entry on purpose.</summary>
    private readonly HashSet<string> _untouched;
    /// <summary>
    /// State as it was last opened or saved. It moves on after MapFiles.Save has returned, so a
    /// refused save still counts as an unsaved change.
    /// </summary>
    private string _saved;

    public EditedMap(MapFiles files, string name)
    {
        (_files, Name) = (files, name);
        (var level, _tiles) = files.Open(name);
        // The cells must exist before PaintGround fills them and before the tile replacer is given
        // them.
        Cells = _root.Add<GroundView>().Cells;
        PaintGround(level);
        Tiles = (ChangeTileEditor)_root.Add(new ChangeTileEditor(Cells, _tiles));
        Camp = (LevelDesignBonfire)new SceneObject("Camp", _root).Add(new LevelDesignBonfire(new Vector3Int(level.BonfireTile.x, level.BonfireTile.y, 0)));
        foreach (var cell in level.BonfireIncludeTiles) Camp.AddTile(new Vector3Int(cell.x, cell.y, 0));
        foreach (var record in level.Spawners) NewSpawner().Take(record);
        (_untouched, _saved) = ([.. Spawners.Select(TextOf)], State);
    }

    public string Name { get; }

    public GroundCells Cells { get; }

    public ChangeTileEditor Tiles { get; }

    public LevelDesignBonfire Camp { get; }

    public List<LevelDesignSpawner> Spawners { get; } = [];

    /// <summary>
    /// A sweep notes its replacement in _tiles at its end. Until then State can equal _saved
    /// although cells have already changed, so a running sweep counts as a change by itself.
    /// </summary>
    public bool HasChanges => Tiles.IsRunning || State != _saved;

    /// <summary>
    /// Ground cells are not written, just the replacements made on them. The order of cells counts:
    /// erasing a spawner's first cell of three and painting it again puts it last, and the text
    /// differs.
    /// </summary>
    private string State => JsonSerializer.Serialize(
        new { spawners = Spawners.Select(static spawner => spawner.ToRecord()), camp = Camp.IncludeTiles.Select(static cell => new SerializeVector3Int(cell)), tiles = _tiles }, MapFiles.Json);

    public bool Has(Vector3Int cell) => Cells.Has(GroundLayer.Ground, cell.X, cell.Y);

    /// <summary>Those who cover a cell, the newest first.</summary>
    public List<LevelDesignMarker> At(Vector3Int cell) =>
        [.. Enumerable.Reverse(Spawners).Append<LevelDesignMarker>(Camp).Where(marker => marker.IncludeTiles.Contains(cell) || marker.Anchor == cell)];

    /// <summary>With the numbers of most described ones, and an entry to fill in.</summary>
    public LevelDesignSpawner AddSpawner(Vector3Int cell)
    {
        var spawner = NewSpawner();
        (spawner.MaxCount, spawner.Density) = (4, 1);
        spawner.AddDatas(spawner.SpawnerType, "", 0);
        spawner.AddTile(cell);
        return spawner;
    }

    public void Delete(LevelDesignSpawner spawner)
    {
        Spawners.Remove(spawner);
        spawner.Object.Destroy();
    }

    /// <returns>What was done, in words.</returns>
    /// <exception cref="MapException">It can't be saved as it is; the file stays.</exception>
    public string Save()
    {
        if (Tiles.IsRunning) throw new MapException("Tiles are still being replaced.");
        // Compared by text, not by object: a loaded spawner that is edited and then set back to
        // its first values is skipped again. A save doesn't renew _untouched, so an edited spawner
        // is checked at later saves too.
        foreach (var spawner in Spawners.Where(spawner => !_untouched.Contains(TextOf(spawner)))) Check(spawner);
        var done = _files.Save(Name, State);
        _saved = State;
        return done;
    }

    /// <summary>As the maps' descriptions and rules name a cell.</summary>
    public static string PlaceOf(Vector3Int cell) => $"{cell.X},{-cell.Y}";

    private static void Check(LevelDesignSpawner spawner)
    {
        if (spawner.Anchor is not { } cell) throw new MapException("A spawner has no cell.");
        var who = $"The spawner at {PlaceOf(cell)}";
        if (spawner.spawnerDatas.Count == 0) throw new MapException($"{who} has no entry.");
        foreach (var entry in spawner.spawnerDatas)
        {
            var kind = SpawnKeys.KindOf(entry.key, entry.level);
            if (kind == ACTOR_TYPE.NONE) throw new MapException($"{who}: {SpawnKeys.Refusal(entry.key, entry.level)}");
            // Compares two truths: is the key a resource, and is the spawner one for resources. A
            // unit key in a RESOURCE spawner gives false != true and is refused; in a spawner of
            // another type it gives false != false and passes.
            if (kind == ACTOR_TYPE.RESOURCE != (spawner.SpawnerType == ACTOR_TYPE.RESOURCE)) throw new MapException($"{who} is no {kind} spawner, and can't make {entry.key}.");
        }
    }

    private static string TextOf(LevelDesignSpawner spawner) => JsonSerializer.Serialize(spawner.ToRecord(), MapFiles.Json);

    /// <summary>
    /// Appends to the end of the list, which is why At can reverse it to get the newest first.
    /// </summary>
    private LevelDesignSpawner NewSpawner()
    {
        Spawners.Add(new SceneObject("Spawner", _root).Add<LevelDesignSpawner>());
        return Spawners[^1];
    }

    private void PaintGround(LevelDesignSave level)
    {
        (GroundLayer, List<LevelDesignSaveTile>)[] layers =
        [
            (GroundLayer.Ground, level.mapData), (GroundLayer.Block, level.blockData), (GroundLayer.Road, level.roadData),
            (GroundLayer.Water, level.waterData), (GroundLayer.Deco, level.decoData),
        ];
        foreach (var (layer, tiles) in layers)
            foreach (var tile in tiles) Cells[layer, tile.x, tile.y] = GroundTile.Find(tile.n);
        // Without a table row for this map, roads and water keep the tint they have.
        if (TableAccess.GetTableWorldDictionary()!.Values.FirstOrDefault(world => world.mapName == Name) is not { } row) return;
        if (Color.TryParse(row.roadColor, out var road)) Cells.SetTint(GroundLayer.Road, road);
        if (Color.TryParse(row.waterColor, out var water)) Cells.SetTint(GroundLayer.Water, water);
    }
}
