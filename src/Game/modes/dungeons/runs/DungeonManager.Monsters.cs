namespace Tovrin;

// How every mode puts monsters on its map.
public partial class DungeonManager
{
    /// <summary>In a tower they see the party from the far end of the floor.</summary>
    private const float TowerSight = 20;

    /// <param name="eliteLv">0 for a plain one, 1 to 3 for an elite, 4 for a boss.</param>
    /// <param name="ranSpawn">Somewhere on the spawner's cells, not in their middle.</param>
    /// <returns>Null when no unit has these stats.</returns>
    public static UnitActor? SpawnActor(TableUnitStatData tableUnitStatData, DungeonMapData dungeonMapData, int eliteLv, ActorSpawner spawner, bool ranSpawn)
    {
        if (CurrentSystem is not { } system || tableUnitStatData.FindUnit() is not { } row) return null;
        var place = ranSpawn && spawner.IncludeTiles.Count > 0 ? PlaceIn(spawner.IncludeTiles.Random()) : spawner.Object.Position;
        var template = system.FieldType == FIELD_TYPE.RAID ? nameof(BossActor) : null;
        if (UnitActor.Spawn(row, spawner.Object, place, TEAM.ENEMY, system.Level + UtilDunmere.GetEliteLevel(eliteLv), spawner, template) is not { } monster) return null;
        monster.Shadow?.Tint = ColorSet.ShadowHardColor;
        monster.SetElite((ELITE_TYPE)eliteLv);
        if (row.worldBit > 0) monster.SetEnemy();
        Strengthen(ref monster.UnitData, system, tableUnitStatData);
        monster.SetCoolTime(system.FieldType);
        monster.UnitData.RestoreHp();
        spawner.ActorList.Add(monster);
        dungeonMapData.UnitActors.Add(monster);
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

    private static void Strengthen(ref UnitData stats, DungeonSystem system, TableUnitStatData row)
    {
        if (system.DiffCnt > 0) stats.AddStat(UNIT_STAT.HP, stats.MaxHP * system.DiffCnt * 0.5f);
        switch (system.FieldType)
        {
            case FIELD_TYPE.DIMENSION or FIELD_TYPE.DEFENCE:
                stats.AddStat(UNIT_STAT.DETECT_UNIT_RANGE, UtilDunmere.Define("Define_DIMENSION_DETECT_STAT"));
                stats.MultiStat(UNIT_STAT.HP, system.HpRate);
                stats.MultiStat(UNIT_STAT.DAMAGE, system.DmgRate);
                break;
            case FIELD_TYPE.TOWER or FIELD_TYPE.EVENT_TOWER or FIELD_TYPE.DPS:
                stats.AddStat(UNIT_STAT.DETECT_UNIT_RANGE, TowerSight);
                break;
            case FIELD_TYPE.ABYSS:
                stats.SetStat(UNIT_STAT.HP, system.HpRate * row.growthHp * 0.01f);
                stats.SetStat(UNIT_STAT.DAMAGE, system.DmgRate * row.growthDamage * 0.01f);
                break;
        }
    }
}
