/*
 * Treasure rewards change nothing here, and CurrentMapData is always null, so callers must cope
 * without a dungeon map.
 */
namespace Tovrin;

public partial class MapManager { public void GetTreasureBoxReward(TableTreasureBoxData box, Vector2 pos, bool ad) { } }
public partial class DungeonManager { public DungeonMapData? CurrentMapData => null; }
public class DungeonMapData { public List<ActorSpawner> Spawners { get; } = []; }
