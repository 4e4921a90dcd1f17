/*
 * Checks how a level file becomes a map and how a dungeon is laid out beside the world. Both tests
 * write the same JSON to the content folder before StartWith, because the start reads it, and then
 * look at what MapManager holds. The first reads cells, spawners, buildings and chunks; the second
 * enters a dungeon and returns.
 */
namespace Tovrin.Tests.Map;

public class LevelFileTests : TownTest
{
    /// <summary>
    /// Three ground cells in a row at y -1: a road piece lies on x 1, a bridge on x 2 and nothing
    /// on x 3, so one cell stays free.
    /// </summary>
    private const string Level = """
        {
          "Map": {"x": 4, "y": 3}, "Tile": {"x": 10, "y": 10},
          "mapData": [{"n": "ground_mat", "x": 1, "y": -1}, {"n": "ground_mat", "x": 2, "y": -1}, {"n": "ground_mat", "x": 3, "y": -1}],
          "roadData": [{"n": "x_wt1", "x": 1, "y": -1}],
          "decoData": [{"n": "bridge", "x": 2, "y": -1}],
          "Spawners": [{"index": -3, "IncludeTiles": [{"x": 1, "y": -1}, {"x": 3, "y": -1}]}],
          "Buildings": [{"key": "WorldBuilding001000", "IncludeTiles": [{"x": 3, "y": -1}]}, {"key": "Nothing"}]
        }
        """;

    [Fact]
    public void Names_decide_what_blocks_and_chunks_wake_around_the_leader()
    {
        WriteContent("Data/World/World1.json", Level);
        StartWith();
        var map = Maps.WorldMap;

        Assert.Equal([false, false, true], new[] { 1, 2, 3 }.Select(x => map.GetCellPosition(x, -1)).Select(place => Ways.GridAt(place)!.IsFree(place)));
        var spawner = Assert.Single(Maps.ActorSpawners);
        // The index -3 comes out as 0, and of the two listed tiles only x 3 is left, since x 1 is
        // blocked.
        Assert.Equal((0, 3), (spawner.index, Assert.Single(spawner.IncludeTiles).X));
        Assert.Empty(Assert.Single(Maps.BaseBuildingActors).IncludeTiles);

        // Chunks are 10 by 10 cells and the id is column times 1000 plus row: x 25 gives column 2
        // and y -17 gives row 1, so 2001.
        Assert.Equal(2001, map.GetMapData(new Vector2Int(25, -17))!.Id);
        map.SetCurrentMapActive(map.GetCellPosition(3, -1));
        // The leader's cell lies in chunk 0, at the corner of the map, so just the neighbours to
        // one side and below wake with it.
        Assert.Equal([0, 1, 1000, 1001], map.NearMaps);
    }

    [Fact]
    public void A_mode_is_played_beside_the_world_and_the_party_comes_back()
    {
        foreach (var room in (string[])["Shelf", "Drawer", "Back"])
            WriteContent($"Data/Dungeon/Broom{room}.json", Level.Replace("\"Map\"", "\"BonfireTile\": {\"x\": 3, \"y\": -1}, \"Map\""));
        StartWith();
        var (modes, left) = (DungeonManager.Instance, Party.Object.Position);

        Wait(modes.ReadyDungeonSystem(FIELD_TYPE.NORMAL, TableAccess.GetTableDungeonData("Dungeon000100"), true, -1));
        Assert.InRange(Party.Object.Position.X, 1000, 1010);
        Assert.Equal(MapManager.DungeonOrigin, Assert.Single(modes.CurrentMapData!.BaseBuildingActors).Object.Position);
        // The world stays loaded during the dungeon, but its spawners sleep until ChangeState
        // brings the world back.
        Assert.DoesNotContain(Maps.ActorSpawners, spawner => spawner.Object.IsActive);

        Wait(Maps.ChangeState(MapManager.GetCurWorldFieldType()));
        Assert.Equal(left, Party.Object.Position);
        Assert.Contains(Maps.ActorSpawners, spawner => spawner.Object.IsActive);
    }
}
