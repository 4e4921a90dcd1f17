namespace Tovrin;

// How every mode puts monsters on its map.
public partial class DungeonManager
{
    /// <param name="eliteLv">0 for a plain one, 1 to 3 for an elite, 4 for a boss.</param>
    /// <param name="ranSpawn">Somewhere on the spawner's cells, not in their middle.</param>
    /// <returns>Null when no unit has these stats.</returns>
    public static UnitActor? SpawnActor(TableUnitStatData tableUnitStatData, DungeonMapData dungeonMapData, int eliteLv, ActorSpawner spawner, bool ranSpawn)
    {
        if (CurrentSystem is not { } system || tableUnitStatData.FindUnit() is not { } row) return null;
        var place = ranSpawn && spawner.IncludeTiles.Count > 0 ? PlaceIn(spawner.IncludeTiles.Random()) : spawner.Object.Position;
        if (UnitActor.Spawn(row, spawner.Object, place, TEAM.ENEMY, system.Level + UtilDunmere.GetEliteLevel(eliteLv), spawner, system.MonsterTemplate) is not { } monster) return null;
        monster.Shadow?.Tint = ColorSet.ShadowHardColor;
        monster.SetElite((ELITE_TYPE)eliteLv);
        if (row is { IsHero: true, worldBit: > 0 }) monster.SetEnemy();
        if (system.DiffCnt > 0) monster.UnitData.AddStat(UNIT_STAT.HP, monster.UnitData.MaxHP * system.DiffCnt * 0.5f);
        system.Strengthen(ref monster.UnitData, tableUnitStatData);
        monster.SetCoolTime(system.FieldType);
        monster.UnitData.RestoreHp();
        spawner.ActorList.Add(monster);
        dungeonMapData.AddMonster(monster);
        return monster;
    }

    /// <summary>Monsters of one pack help each other: the nearest of those whom the others fight.</summary>
    public static Actor? GetNearTarget(UnitActor unitActor) => unitActor.Spawner?.ActorList
        .Where(other => !other.IsDead()).Select(other => other.Target).Where(target => target?.IsDead() == false)
        .MinBy(target => Vector2.DistanceSquared(target!.Object.Position, unitActor.Object.Position));

    private static Vector2 PlaceIn(Vector3Int cell)
    {
        // A cell is a diamond: steps along its two edges never leave it.
        var (half, along, across) = (Maps.DungeonMap.GetCellSizeIsometricRange() / 2, Chance.Range(-0.5f, 0.5f), Chance.Range(-0.5f, 0.5f));
        return Maps.DungeonMap.GetCellPosition(cell.X, cell.Y) + (half * new Vector2(along + across, along - across));
    }
}
