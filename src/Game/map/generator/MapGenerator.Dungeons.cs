/*
 * Builds the maps of a content mode one at a time. The first overload stores the mode's row and
 * starts map 0; later maps use the overload with an index and still read that row for their
 * backdrop. Each build clears the old map, lays the tiles, measures the floor, paints the
 * backdrop, places the objects and then moves the party to the entry. The steps are awaited in
 * turn because the later ones read the cells and positions that the earlier ones set.
 */
namespace Tovrin;

// The maps of the content modes: the same files, without chunks and without a camp.
public sealed partial class MapGenerator
{
    /// <summary>
    /// Cells to each side of the entry tile: with the entry at x 10 the backdrop runs from -40 to
    /// 59.
    /// </summary>
    private const int BackdropReach = 50;

    private ITableData? _tableData;

    /// <summary>
    /// Rows of other kinds give null, and CorDungeonBg then paints nothing.
    /// </summary>
    private string? BackdropTile => _tableData switch
    {
        TableDungeonData row => row.bgTile,
        TableTowerData row => row.bgTile,
        TableDefenceGroupData row => row.bgTile,
        TableStoryDungeonData row => row.bgTile,
        TableEventTowerData row => row.bgTile,
        TableAbyssDungeonInfoData row => row.TableDungeonData?.bgTile,
        _ => null,
    };

    /// <summary>The first map of a mode, whose row this is.</summary>
    public Task CreateDungeon(ITableData? tableData, FIELD_TYPE fieldType)
    {
        _tableData = tableData;
        NearMaps.Clear();
        return CreateDungeon(fieldType, 0);
    }

    /// <summary>Builds one of the running mode's maps, and brings the party to its entry.</summary>
    public async Task CreateDungeon(FIELD_TYPE fieldType, int index)
    {
        // The party can't be steered while its ground is replaced; this method does not itself
        // hand control back.
        HeroManager.Instance.Control = false;
        MapClear();
        // The party is spawned with map 0 only; on later maps the same heroes are just moved to
        // the new entry.
        if (index == 0)
        {
            SpawnParty(fieldType);
            foreach (var popup in DungeonManager.Entrances) UIStateManager.Send(EventMessageKeys.RemoveTypePopup, popup.State);
        }
        await Delay.NextFrame();
        var level = DungeonManager.GetLevelData(index);
        await MapSetting(level);
        // Needs the tiles of MapSetting, since FloorOf asks the grid which cells are blocked.
        Room = FloorOf(level);
        await CorDungeonBg(level, BackdropTile);
        await DungeonObjectSetting(level);
        // In these modes the level's bonfire tile marks where the party enters.
        var entry = GetCellOrigin(level.BonfireTile.x, level.BonfireTile.y);
        level.BonfirePos = new Vector3(entry, 0);
        await UnitManager.Instance.CorTeleporTargetPos(entry, null, false, null, 0.05f, 0.05f);
        await Delay.Seconds(0.05);
        CreateComplete();
    }

    /// <summary>Covers what lies around the rooms.</summary>
    public Task CorDungeonBg(LevelDesignSave saveData, string? bgTile)
    {
        if (!string.IsNullOrEmpty(bgTile) && GroundTile.Find(bgTile) is { } backdrop)
            for (var x = saveData.BonfireTile.x - BackdropReach; x < saveData.BonfireTile.x + BackdropReach; x++)
                for (var y = saveData.BonfireTile.y - BackdropReach; y < saveData.BonfireTile.y + BackdropReach; y++)
                    if (!Cells.Has(GroundLayer.Ground, x, y) && !Cells.Has(GroundLayer.Block, x, y) && !Cells.Has(GroundLayer.Water, x, y))
                        Cells[GroundLayer.Ground, x, y] = backdrop;
        return Delay.NextFrame();
    }

    public async Task DungeonObjectSetting(LevelDesignSave levelData)
    {
        MapManager.Instance.ActiveMonsterSpawners.Clear();
        // Without current map data nothing is placed, though the list of active monster spawners
        // is already emptied.
        if (DungeonManager.Instance.CurrentMapData is not { } map) return;
        map.Spawners.AddRange(levelData.Spawners.Select(record => PlaceSpawner(record, Object)).OfType<ActorSpawner>());
        foreach (var site in levelData.Buildings.Select(record => PlaceSite(record, Object)).OfType<BaseBuildingActor>())
        {
            site.baseActive = true;
            // Sites marked as built get their building at once; the others are kept in the map's
            // list.
            if (site.TableWorldBuildingData.isBuild) site.CreateBuilding(true);
            else map.BaseBuildingActors.Add(site);
        }
        await Delay.NextFrame();
        map.FootSwitches.AddRange(levelData.FootSwitch.Select(record => PlaceSwitch(record, "Prefab/Actor/StoryFootSwitch", Object)).OfType<FootSwitch>());
        await Delay.NextFrame();
    }

    /// <summary>Without the dark and the walls around it, which have ground below them too.</summary>
    private Box? FloorOf(LevelDesignSave level)
    {
        var places = level.mapData.FindAll(tile => !Cells.Has(GroundLayer.Block, tile.x, tile.y)).ConvertAll(tile => GetCellPosition(tile.x, tile.y));
        // Min and Max throw on an empty list, so a level without open tiles has no Room.
        if (places.Count == 0) return null;
        // The margin is 1 at each side and 0.5 above and below. Places from x 2 to 6 and y -3 to 1
        // give left 1, low -3.5, width 6 and height 5.
        var (left, low) = (places.Min(static place => place.X) - 1, places.Min(static place => place.Y) - 0.5f);
        return new Box(left, low, places.Max(static place => place.X) + 1 - left, places.Max(static place => place.Y) + 0.5f - low);
    }

    /// <summary>
    /// The row is of one kind, so casts that don't match give null and their arguments fall back to
    /// NONE or an empty key.
    /// </summary>
    private void SpawnParty(FIELD_TYPE fieldType) => UnitManager.Instance.SpawnHero(
        fieldType,
        (_tableData as TableTowerData)?.Attribute ?? UNIT_ATTRIBUTE.NONE,
        (_tableData as TableStoryDungeonData)?.Key ?? "",
        (_tableData as TableBossHuntDungeonData)?.BOSSHUNT_ATTRIBUTE ?? BOSSHUNT_ATTRIBUTE.NONE);
}
