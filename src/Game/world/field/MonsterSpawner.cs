using System.Collections;

namespace Tovrin;

/// <summary>Fills its cells with monsters as strong as the party is large, replaces the beaten, and runs their behaviour.</summary>
public sealed class MonsterSpawner : ActorSpawner
{
    private const string WaitSpawn = "WAIT_SPAWN";
    private const int SweepSeconds = 60;
    private int _spawnCount;
    private int _diffCount;
    private int _addLv;
    private long _clearTime;
    private float _detectRange;

    protected override void OnSwitchedOn()
    {
        if (!MapManager.IsValid() || MapManager.Instance.CurrentField != FIELD_TYPE.STORY) SweepCorpses();
    }

    public override bool SpawnActor()
    {
        var entry = SpawnerDatas.Random();
        if (entry is null) return false;
        if (TableAccess.GetTableUnitData(entry.key) is { } unit)
        {
            SpawnUnit(unit, entry.level);
            return true;
        }
        if (TableAccess.GetTableMonsterGroupData(entry.key) is not { } group) return false;
        foreach (var row in group.monsterList.Select(UnitOfStat).OfType<TableUnitData>()) SpawnUnit(row, entry.level);
        return true;
    }

    private static TableUnitData? UnitOfStat(string statKey) => TableAccess.GetTableUnitStatData(statKey) is { } stat
        ? TableAccess.GetTableUnitDictionary()?.Values.FirstOrDefault(unit => unit.category == stat.category)
        : null;

    public UnitActor? SpawnUnit(TableUnitData row, int level)
    {
        if (PoolManager.ActorPool.Spawn<UnitActor>(row.prefab, Object) is not { } unit) return null;
        var elite = EliteOf(row);
        var cell = RandomCell();
        var size = MapManager.GetCellSize();
        unit.Team = TEAM.ENEMY;
        unit.Object.Position = MapManager.Instance.WorldMap.GetCellPosition(cell.X, cell.Y) + new Vector2(Chance.Range(-size.X, size.X), Chance.Range(-size.Y, size.Y)) / 2;
        unit.Spawner = this;
        unit.Initialize(row.Key, level + EliteLevel(elite) + _addLv);
        unit.Body?.Warp(unit.Object.Position);
        unit.SetElite(elite);
        if (row.prefab.Contains("Hero", StringComparison.Ordinal) || row.prefab.Contains("Mercenary", StringComparison.Ordinal)) unit.SetEnemy();
        if (_diffCount > 0)
        {
            unit.UnitData.AddStat(UNIT_STAT.HP, unit.UnitData.MaxHP * _diffCount * 0.5f);
            unit.UnitData.RestoreHp();
        }
        if (_detectRange > 0 && elite != ELITE_TYPE.BOSS) unit.AddUnitData.SetStat(UNIT_STAT.DETECT_UNIT_RANGE, _detectRange);
        ActorList.Add(unit);
        return unit;
    }

    private static ELITE_TYPE EliteOf(TableUnitData row) => TableAccess.GetTableUnitStatData(row.statKey)?.eliteType ?? ELITE_TYPE.NORMAL;

    public static int EliteLevel(ELITE_TYPE type) =>
        type == ELITE_TYPE.NORMAL ? 0 : UtilDunmere.ToIntRound(TableAccess.GetTableDefineData("Define_ELITE_MONSTER_LEVEL")?.value.ElementAtOrDefault((int)type - 1) ?? 0);

    /// <summary>Heroes above the party size that the monsters are made for; each adds half of a monster's hit points.</summary>
    public int GetDiffCount()
    {
        var heroes = UnitManager.Instance.HeroUnits.Count;
        if (heroes > UserDataManager.UserHero?.HeroMax) heroes -= (int)TotalGlobalStat.GetStat(UPGRADE_STAT.HERO_MAX);
        return heroes - BaseCount;
    }

    public override IEnumerator CorSpawner()
    {
        WorldType = UserDataManager.GetCurWorldType();
        Clear(true);
        if (SpawnerDatas is [{ key: "" }] || IsCleared) yield break;
        SetLevels();
        _diffCount = GetDiffCount();
        SetActive(IsNear);
        while (ActorList.Count < MaxCount)
        {
            if (MapManager.Instance.Loading)
            {
                yield return Wait.While(() => MapManager.Instance.Loading);
                yield return Wait.Until(() => Object.IsActive);
            }
            if (!SpawnActor())
            {
                Log.Error($"The spawner at {IncludeTiles.FirstOrDefault()} knows no unit {SpawnerDatas.FirstOrDefault()?.key}");
                yield break;
            }
            if (ActorList.Count % 3 == 0) yield return null;
        }
        StartRoutine(CorMonsterSpawnBT(), runsWhileOff: true);
        if (index >= 1 || WorldType == WORLD_TYPE.EVENT)
        {
            if (WorldType == WORLD_TYPE.INFINITY) FindBoss();
            yield break;
        }
        if (index == -1) yield break;
        _spawnCount = MaxCount;
        while (true)
        {
            yield return Wait.Seconds(5);
            yield return Wait.Until(() => Object.IsActive);
            _spawnCount -= Prune();
            if (_spawnCount < MaxCount) StartRoutine(CorWaitSpawn(MaxCount - _spawnCount), WaitSpawn, runsWhileOff: true);
        }
    }

    private void SetLevels()
    {
        _addLv = WorldType switch
        {
            WORLD_TYPE.INFINITY => UtilDunmere.ToIntRound(TableAccess.GetTableDefineData("Define_INFINITY_ADD_LEVEL")?.value.GetFirst() ?? 0) * (UserDataManager.User?.CurInfLv ?? 0),
            WORLD_TYPE.MAIN or WORLD_TYPE.ABYSS or WORLD_TYPE.EVENT => 0,
            _ => _addLv,
        };
        if (WorldType == WORLD_TYPE.EVENT && MapManager.Instance.TableEventWorldData is { } world)
            foreach (var entry in SpawnerDatas) entry.level = world.level;
    }

    private void FindBoss()
    {
        var boss = MapManager.Instance.TableWorldData?.boss;
        foreach (var actor in ActorList)
            if (actor.Key == boss) MapManager.Instance.BossMonster = actor as UnitActor;
        if (MapManager.Instance.BossMonster.Exists()) MapManager.Instance.UpdateBossMonsterStat();
    }

    private int Prune() => ActorList.RemoveAll(actor => !actor.Exists() || actor.IsDead());

    private IEnumerator CorWaitSpawn(int count)
    {
        _spawnCount += count;
        yield return Wait.Seconds(SpawnTime);
        yield return Wait.Until(() => Object.IsActive);
        _diffCount = GetDiffCount();
        for (var i = 0; i < count; i++)
        {
            SpawnActor();
            yield return Wait.Seconds(0.5);
            yield return Wait.Until(() => Object.IsActive);
        }
    }

    /// <summary>Each pass runs every monster's behaviour tree once, five monsters a frame. While nobody looks, they rest.</summary>
    private IEnumerator CorMonsterSpawnBT()
    {
        while (true)
        {
            if (index != 0 && ActorList.Count == 0)
            {
                EndSpent();
                yield break;
            }
            if (!Object.IsActive || !HeroManager.Instance.Control)
            {
                RestAll();
                while (!Object.IsActive || !HeroManager.Instance.Control) yield return null;
            }
            // Spent ones are noticed by their empty list; a filling spawner counts its dead itself.
            if (index != 0 || WorldType == WORLD_TYPE.EVENT) Prune();
            for (var i = 0; i < ActorList.Count; i++)
            {
                if (i > 0 && i % 5 == 0) yield return null;
                if (i < ActorList.Count && HeroManager.Instance.Control && ActorList[i] is { IsActive: true } actor) Tick(actor, UnitManager.BT_TIME);
            }
            yield return Wait.Seconds(UnitManager.BT_TIME);
        }
    }

    /// <summary>Buffs run out by the length of the tick, then the tree decides.</summary>
    public static void Tick(Actor actor, float seconds)
    {
        for (var i = actor.BuffDatas.Count - 1; i >= 0; i--)
        {
            if (i >= actor.BuffDatas.Count || actor.BuffDatas[i] is not { BuffTime: <= 0 } over) continue;
            actor.BuffDatas.RemoveAt(i);
            actor.ResetBuff(false, over);
        }
        foreach (var buff in actor.BuffDatas) buff.BuffTime -= seconds;
        actor.BT?.Run();
    }

    private void RestAll()
    {
        for (var i = ActorList.Count - 1; i >= 0; i--)
        {
            if (!ActorList[i].Exists()) continue;
            if (ActorList[i].IsDead()) Bury(ActorList[i]);
            else (ActorList[i] as UnitActor)?.SetState(UNIT_STATE.IDLE);
        }
        foreach (var actor in ActorList) actor.Body?.Move(Vector2.Zero, false);
    }

    private void EndSpent()
    {
        if (index >= 1)
        {
            if (WorldType == WORLD_TYPE.INFINITY && SpawnerDatas.Count > 0 && MapManager.Instance.IsWorld) TellInfinityProgress();
            SaveCleared();
        }
        Clear(false);
        if (index != -1) return;
        MapManager.Instance.TempSpawners.Remove(this);
        PoolManager.ActorPool.Despawn(this);
    }

    private void TellInfinityProgress()
    {
        var boss = MapManager.Instance.TableWorldData?.boss ?? "";
        var bossName = TableAccess.GetTableUnitData(boss) is { } row ? UtilDunmere.Localize(row.name) : "";
        if (SpawnerDatas[0].key == boss) UIManager.ShowToast(UtilDunmere.LocalizeFormat("LocalizeUIRegion000004", bossName));
        else if (TableAccess.GetTableUnitData(SpawnerDatas[0].key) is { } unit && EliteOf(unit) == ELITE_TYPE.BOSS)
            UIManager.ShowToast(UtilDunmere.LocalizeFormat("LocalizeUIRegion000003", UtilDunmere.Localize(unit.name), bossName));
    }

    private static void Bury(Actor actor)
    {
        actor.UI?.ClearUI();
        actor.DisableEffect();
        PoolManager.ActorPool.Despawn(actor);
    }

    /// <summary>Fallen monsters that no list holds any more.</summary>
    private void SweepCorpses()
    {
        var now = APIManager.GetNowUnixTime();
        if (now - _clearTime <= SweepSeconds) return;
        _clearTime = now;
        foreach (var actor in Object.Children.Select(child => child.Get<Actor>()).OfType<Actor>().ToArray())
            if (actor.IsDead() && !ActorList.Contains(actor)) Bury(actor);
    }

    public override void SetActive(bool active)
    {
        if (active)
        {
            Object.SetActive(true);
            if (!MapManager.Instance.ActiveMonsterSpawners.Contains(this)) MapManager.Instance.ActiveMonsterSpawners.Add(this);
            return;
        }
        SweepCorpses();
        foreach (var unit in ActorList.OfType<UnitActor>())
        {
            if (unit.UnitData.EliteType == ELITE_TYPE.BOSS) unit.FullHeal();
            unit.Body?.Warp(unit.BasePosition);
        }
        Object.SetActive(false);
    }

    public override void SpawnAllUnit()
    {
        Routine.StopAll(this, WaitSpawn);
        StartRoutine(CorAllSpawn(), runsWhileOff: true);
    }

    private IEnumerator CorAllSpawn()
    {
        _diffCount = UnitManager.Instance.HeroUnits.Count - BaseCount;
        while (ActorList.Count < MaxCount)
        {
            yield return Wait.Until(() => !MapManager.Instance.Loading && Object.IsActive);
            if (!SpawnActor()) yield break;
            if (ActorList.Count % 10 == 0) yield return null;
        }
    }

    public void BossHeal()
    {
        foreach (var unit in ActorList.OfType<UnitActor>().Where(unit => unit.UnitData.EliteType == ELITE_TYPE.BOSS))
        {
            unit.SetState(UNIT_STATE.IDLE);
            unit.FullHeal();
        }
    }

    public void SetUnitStat(UNIT_STAT stat, float value)
    {
        if (stat == UNIT_STAT.DETECT_UNIT_RANGE) _detectRange = value;
        foreach (var unit in ActorList.OfType<UnitActor>().Where(unit => unit.UnitData.EliteType != ELITE_TYPE.BOSS)) unit.AddUnitData.SetStat(stat, value);
    }

    public void OnKill()
    {
        foreach (var unit in ActorList.OfType<UnitActor>().ToArray()) unit.SetState(UNIT_STATE.DEAD);
    }
}
