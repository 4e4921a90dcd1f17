/*
 * Builds the managers, both map holders and the camera by hand, loads one map, ties its spawners
 * to chunks, and then adds the heroes. The order counts: UnitManager and HeroManager are added
 * before their Instance is used, and the spawners are listed before the chunks get their data.
 */
namespace Tovrin;

/// <summary>The first world with a party that walks along its road: shows maps and figures without a saved game.</summary>
public static class MeadowScene
{
    public static async Task Build(string map, Vector2 start, params string[] heroes)
    {
        var manager = new SceneObject("MapManager").Add<MapManager>();
        manager.WorldMap = new SceneObject("WorldMap").Add<MapGenerator>();
        manager.DungeonMap = new SceneObject("DungeonMap") { LocalPosition = new Vector2(1000, 0) }.Add<MapGenerator>();
        var party = new SceneObject("HeroManager") { LocalPosition = start }.Add<HeroManager>();
        new SceneObject("UnitManager").Add<UnitManager>();
        var camera = new SceneObject("Camera") { LocalPosition = start }.Add<WorldCamera>();
        camera.Target = party.Object;
        camera.Object.Add<CameraManager>();
        // Stays set across the awaited load, until the chunks have their data.
        manager.Loading = true;
        await manager.WorldMap.CreateWorld(map, null);
        manager.WorldMap.InitMapDatas();
        foreach (var spawner in manager.Object.GetAllBelow<ActorSpawner>())
            if (manager.WorldMap.GetMapData(spawner.Object.Position) is { } chunk)
            {
                chunk.Spawners.Add(spawner);
                // A cell without a chunk counts as -1, and each id is kept once: cells in chunks
                // 4, 4 and none give 4 and -1.
                spawner.Maps.AddRange(spawner.IncludeTiles.Select(cell => manager.WorldMap.GetMapData(new Vector2Int(cell.X, cell.Y))?.Id ?? -1).Distinct());
            }
        foreach (var chunk in manager.WorldMap.GetMapDatas().SelectMany(row => row)) chunk.SetMapData(0);
        manager.Loading = false;
        UnitManager.Instance.Initialize();
        foreach (var hero in heroes) UnitManager.Instance.CreateHero(hero, "", 10, true, 0, false);
        HeroManager.Instance.Control = true;
        manager.SetCurrentMapActive(start);
    }
}
