/*
 * Fills a set of map cells with enemies, drives their behaviour trees and, depending on the kind
 * of spawner, replaces the fallen or records the place as cleared. CorSpawner is the way in: it
 * clears, fixes levels and hero surplus, spawns up to MaxCount, then keeps CorMonsterSpawnBT
 * running and, where the spawner fills for ever, CorReplace as well. These routines share
 * ActorList, which holds what has spawned, and _spawnCount, which also counts replacements still
 * promised. Story monsters come through OnStartStorySpawn, which skips the additions that
 * SpawnUnit makes.
 */
using System.Collections;

namespace Tovrin;

/// <summary>Fills its cells with monsters as strong as the party is large, replaces the beaten, and runs their behaviour.</summary>
public sealed class MonsterSpawner : ActorSpawner
{
    private const int SweepSeconds = 60;
    private static readonly Wait Tick = Wait.Seconds(UnitManager.BT_TIME);
    /// <summary>
    /// Replacements still waiting or spawning, kept so that SpawnAllUnit can stop them before it
    /// fills the cells at once.
    /// </summary>
    private readonly List<Routine> _replacements = [];

    /// <summary>Monsters that are there or on their way.</summary>
    private int _spawnCount;
    /// <summary>
    /// Hero surplus at the last count. SpawnUnit acts on it only above zero, so a negative surplus
    /// never weakens a monster.
    /// </summary>
    private int _diffCount;
    private int _addLv;
    /// <summary>
    /// Unix seconds of the last sweep. It starts at zero, so the first call of SweepCorpses goes
    /// through.
    /// </summary>
    private long _clearTime;
    /// <summary>
    /// Zero means no override. SetUnitStat keeps the value here so that monsters spawned later get
    /// it too.
    /// </summary>
    private float _detectRange;

    protected override void OnSwitchedOn()
    {
        if (!MapManager.IsValid() || MapManager.Instance.CurrentField != FIELD_TYPE.STORY) SweepCorpses();
    }

    /// <summary>
    /// The key is looked up as a unit first and as a group second, so a key known to both tables
    /// brings the single unit.
    /// </summary>
    public override bool SpawnActor()
    {
        var entry = SpawnerDatas.Random();
        if (entry is null) return false;
        if (TableAccess.GetTableUnitData(entry.key) is { } unit) return SpawnUnit(unit, entry.level) is not null;
        if (TableAccess.GetTableMonsterGroupData(entry.key) is not { } group) return false;
        // Members of a group can fail one by one, so growth of the list decides: one placed member
        // is enough for success.
        var before = ActorList.Count;
        foreach (var row in UnitsOf(group)) SpawnUnit(row, entry.level);
        return ActorList.Count > before;
    }

    /// <summary>A group names its members by their stat rows, or by their own keys.</summary>
    private static IEnumerable<TableUnitData> UnitsOf(TableMonsterGroupData group) => group.monsterList
        .Select(key => TableAccess.GetTableUnitStatData(key) is { } stat
            ? TableAccess.GetTableUnitDictionary()?.Values.FirstOrDefault(unit => unit.category == stat.category)
            : TableAccess.GetTableUnitData(key))
        .OfType<TableUnitData>();

    public UnitActor? SpawnUnit(TableUnitData row, int level)
    {
        if (Spawn(row, level + _addLv, MapManager.Instance.WorldMap) is not { } unit) return null;
        if (row.prefab.Contains("Hero", StringComparison.Ordinal) || row.prefab.Contains("Mercenary", StringComparison.Ordinal)) unit.SetEnemy();
        if (_diffCount > 0)
        {
            // Half of the maximum for each surplus hero: with MaxHP 1000 and a surplus of 3 this
            // adds 1500. RestoreHp has to follow the addition, or the monster would start without
            // the extra points.
            unit.UnitData.AddStat(UNIT_STAT.HP, unit.UnitData.MaxHP * _diffCount * 0.5f);
            unit.UnitData.RestoreHp();
        }
        // Spawn has already set the elite type, which IsBoss depends on; bosses keep their own
        // range.
        if (_detectRange > 0 && !IsBoss(unit)) unit.AddUnitData.SetStat(UNIT_STAT.DETECT_UNIT_RANGE, _detectRange);
        return unit;
    }

    /// <summary>
    /// The step shared by world and story spawning. It adds to ActorList but leaves _spawnCount
    /// alone, so a caller that runs beside CorReplace must settle the count itself.
    /// </summary>
    private UnitActor? Spawn(TableUnitData row, int level, MapGenerator map)
    {
        var elite = EliteOf(row);
        if (UnitActor.Spawn(row, Object, RandomPlace(map), TEAM.ENEMY, level + UtilDunmere.GetEliteLevel((int)elite), this) is not { } unit) return null;
        unit.SetElite(elite);
        ActorList.Add(unit);
        return unit;
    }

    /// <summary>The story calls its own monsters, on the content map.</summary>
    /// <param name="isInfi">They see the party wherever it is.</param>
    /// <param name="subKey">With "DARK" in it they are shadows of themselves.</param>
    public void OnStartStorySpawn(string spawnerKey, bool isInfi, string? subKey)
    {
        // A substring test: each spawner whose EventKey contains the given key answers, not just
        // an exact match.
        if (!EventKey.Contains(spawnerKey, StringComparison.Ordinal)) return;
        Enlist();
        foreach (var entry in SpawnerDatas)
        {
            // Only group entries take part here; an entry that names a single unit is passed over.
            if (TableAccess.GetTableMonsterGroupData(entry.key) is not { } group) continue;
            foreach (var row in UnitsOf(group))
            {
                // Calls Spawn and not SpawnUnit, so _addLv, the hit points for surplus heroes and
                // _detectRange don't apply to story monsters.
                if (Spawn(row, entry.level, MapManager.Instance.DungeonMap) is not { } unit) continue;
                if (isInfi) unit.UnitData.AddStat(UNIT_STAT.DETECT_UNIT_RANGE, 999);
                if (subKey?.Contains("DARK", StringComparison.Ordinal) == true) unit.UnitBody?.SetDark();
                DungeonManager.Instance.CurrentMapData?.AddMonster(unit);
            }
        }
    }

    private static bool IsBoss(UnitActor unit) => unit.UnitData.EliteType == ELITE_TYPE.BOSS;

    private static ELITE_TYPE EliteOf(TableUnitData row) => TableAccess.GetTableUnitStatData(row.statKey)?.eliteType ?? ELITE_TYPE.NORMAL;

    /// <summary>Heroes above the party size that the monsters are made for; each adds half of a monster's hit points.</summary>
    public int GetDiffCount()
    {
        var heroes = UnitManager.Instance.HeroUnits.Count;
        // Heroes that the HERO_MAX upgrade allows are not held against the player. With 12 heroes,
        // a HeroMax of 10, an upgrade of 2 and a BaseCount of 8, the result is 12 - 2 - 8 = 2.
        if (heroes > UserDataManager.UserHero.HeroMax) heroes -= (int)TotalGlobalStat.GetStat(UPGRADE_STAT.HERO_MAX);
        return heroes - BaseCount;
    }

    public override IEnumerator CorSpawner()
    {
        WorldType = UserDataManager.GetCurWorldType();
        Clear(true);
        if (SpawnerDatas is [{ key: "" }] || IsCleared) yield break;
        // Levels and surplus must stand before the loop below, because SpawnUnit reads both for
        // each monster.
        SetLevels();
        _diffCount = GetDiffCount();
        SetActive(IsNear);
        // MaxCount is checked before each entry, not each monster, so a group can overshoot: with
        // a MaxCount of 5 and groups of 3 the loop ends at 6.
        while (ActorList.Count < MaxCount)
        {
            yield return WaitForMap();
            if (!SpawnActor())
            {
                Log.Error($"The spawner at {IncludeTiles.FirstOrDefault()} knows no unit of {string.Join(", ", SpawnerDatas.Select(entry => entry.key))}");
                // Leaves only the loop: monsters that did spawn still get their behaviour below.
                break;
            }
            if (ActorList.Count % 3 == 0) yield return null;
        }
        // What never had a monster cannot be cleared.
        if (ActorList.Count == 0) yield break;
        // Started only with monsters in the list. On an empty one, a spawner that doesn't fill for
        // ever would go straight to EndSpent.
        Keep(CorMonsterSpawnBT);
        if (FillsOnce && WorldType == WORLD_TYPE.INFINITY) FindBoss();
        if (FillsForEver && WorldType != WORLD_TYPE.EVENT) Keep(CorReplace);
    }

    private IEnumerator CorReplace()
    {
        // Starts from what really stands there. After an overshoot, nothing is replaced until the
        // count falls below MaxCount.
        _spawnCount = ActorList.Count;
        while (true)
        {
            yield return Wait.Seconds(5);
            yield return Wait.Until(() => Object.IsActive);
            Prune();
            _replacements.RemoveAll(routine => !routine.IsRunning);
            // With a MaxCount of 10 and 8 counted, one routine for 2 starts and raises the count
            // to 10 at once, so the next pass doesn't order the same two again.
            if (_spawnCount < MaxCount) _replacements.Add(Keep(CorWaitSpawn(MaxCount - _spawnCount)));
        }
    }

    public override void Forget(Actor actor)
    {
        // The count falls only if the actor was still listed, so one that Prune has already taken
        // out isn't subtracted twice.
        if (ActorList.Remove(actor)) _spawnCount--;
    }

    /// <returns>How many had fallen.</returns>
    public int ForgetDead() => ActorList.RemoveAll(static actor => actor.IsDead());

    private void SetLevels()
    {
        // In the infinity world the rounded table value is multiplied by the user's level there: 2
        // at level 3 gives 6. World types not named here keep the value they had.
        _addLv = WorldType switch
        {
            WORLD_TYPE.INFINITY =>
                UtilDunmere.ToIntRound(TableAccess.GetTableDefineData("Define_INFINITY_ADD_LEVEL")?.value.GetFirst() ?? 0) * UserDataManager.User.CurInfLv,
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

    private void Prune() => _spawnCount -= ActorList.RemoveAll(actor => !actor.Exists() || actor.IsDead());

    private IEnumerator CorWaitSpawn(int count)
    {
        // Reserved before the wait, since CorReplace looks again every five seconds while
        // SpawnTime may be longer.
        _spawnCount += count;
        yield return Wait.Seconds(SpawnTime);
        yield return Wait.Until(() => Object.IsActive);
        // The party may have changed during the wait, so the surplus is counted anew.
        _diffCount = GetDiffCount();
        for (var i = 0; i < count; i++)
        {
            // A group brings more than the one that was counted.
            var before = ActorList.Count;
            if (before < MaxCount) SpawnActor();
            // One place was reserved for each turn, so the count is corrected by what came: a
            // single monster gives 0, a group of three +2, and a failure or a full list -1, which
            // returns the place. No yield may come between reading before and this line, or other
            // changes to the list would be counted in.
            _spawnCount += ActorList.Count - before - 1;
            yield return Wait.Seconds(0.5);
            yield return Wait.Until(() => Object.IsActive);
        }
    }

    /// <summary>Each pass runs every monster's behaviour tree once, five monsters a frame. While nobody looks, they rest.</summary>
    private IEnumerator CorMonsterSpawnBT()
    {
        while (true)
        {
            if (!FillsForEver && ActorList.Count == 0)
            {
                // One that goes back to the pool lets its last corpses fade first.
                while (IsPassing && Object.IsActive && Object.Children.Count > 0) yield return null;
                EndSpent();
                yield break;
            }
            if (!Object.IsActive || !HeroManager.Instance.IsAtWork)
            {
                // Done once on entering the rest; the loop below then only waits.
                RestAll();
                while (!Object.IsActive || !HeroManager.Instance.IsAtWork) yield return null;
            }
            // Spent ones are noticed by their empty list; a filling spawner counts its dead itself.
            if (!FillsForEver || WorldType == WORLD_TYPE.EVENT) Prune();
            // Walks by index because Think and the yields let the list change meanwhile, which
            // would break a foreach. That is also why the bound is tested again after the yield.
            for (var i = 0; i < ActorList.Count; i++)
            {
                if (i > 0 && i % 5 == 0) yield return null;
                if (i < ActorList.Count && HeroManager.Instance.IsAtWork && ActorList[i] is { IsActive: true } actor) actor.Think();
            }
            yield return Tick;
        }
    }

    private void RestAll()
    {
        // Works on a copy, so the list may change while units are released or break off.
        foreach (var unit in ActorList.OfType<UnitActor>().ToArray())
        {
            if (unit.IsDead()) unit.Release();
            else unit.BreakOff();
        }
    }

    private void EndSpent()
    {
        if (FillsOnce)
        {
            // The toast reads the first entry, hence the test for an empty list.
            if (WorldType == WORLD_TYPE.INFINITY && SpawnerDatas.Count > 0 && MapManager.Instance.IsWorld) TellInfinityProgress();
            SaveCleared();
        }
        // Only a passing spawner is dismantled. It leaves both of the map's lists before it goes
        // back to the pool, so neither still holds it when the pool hands it out again.
        if (!IsPassing) return;
        Clear(false);
        MapManager.Instance.ActiveMonsterSpawners.Remove(this);
        MapManager.Instance.TempSpawners.Remove(this);
        PoolManager.ActorPool.Despawn(this);
    }

    private void TellInfinityProgress()
    {
        var boss = MapManager.Instance.TableWorldData?.boss ?? "";
        var bossName = TableAccess.GetTableUnitData(boss) is { } row ? UtilDunmere.Localize(row.name) : "";
        // The first entry decides: the boss's own key brings one toast and another unit's key the
        // other. A group's key brings none.
        if (SpawnerDatas[0].key == boss) UIManager.ShowToast(UtilDunmere.LocalizeFormat("LocalizeUIRegion000004", bossName), isGood: true);
        // Whoever guards him, plain beasts too. A beaten master can't grow weaker.
        else if (TableAccess.GetTableUnitData(SpawnerDatas[0].key) is { } unit && MapManager.Instance.BossMonster?.IsDead() != true)
            UIManager.ShowToast(UtilDunmere.LocalizeFormat("LocalizeUIRegion000003", UtilDunmere.Localize(unit.name), bossName), isGood: true);
    }

    /// <summary>Fallen monsters that no list holds any more.</summary>
    private void SweepCorpses()
    {
        var now = APIManager.GetNowUnixTime();
        // At most one sweep in a little over a minute: after one at second 1000, a call at 1060 is
        // skipped and one at 1061 runs.
        if (now - _clearTime <= SweepSeconds) return;
        _clearTime = now;
        foreach (var unit in Children().OfType<UnitActor>())
            if (unit.IsDead() && !ActorList.Contains(unit)) unit.Release();
    }

    private void Enlist()
    {
        // Listed once at most, so the single Remove in EndSpent is enough.
        if (!MapManager.Instance.ActiveMonsterSpawners.Contains(this)) MapManager.Instance.ActiveMonsterSpawners.Add(this);
    }

    public override void SetActive(bool active)
    {
        if (active)
        {
            Object.SetActive(true);
            Enlist();
            return;
        }
        // Switching off happens in this order: corpses go, bosses heal, and everyone returns to
        // their base position before the object is turned off, so the party finds them there when
        // it comes back.
        SweepCorpses();
        foreach (var unit in ActorList.OfType<UnitActor>())
        {
            if (IsBoss(unit)) unit.FullHeal();
            unit.Body?.Warp(unit.BasePosition);
        }
        Object.SetActive(false);
    }

    public override void SpawnAllUnit()
    {
        // Waiting replacements are stopped first, as they would spawn on top of the full refill.
        // Setting the count to MaxCount then keeps CorReplace from ordering more while CorAllSpawn
        // works.
        _replacements.ForEach(routine => routine.Stop());
        Prune();
        _spawnCount = MaxCount;
        Keep(CorAllSpawn());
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
        foreach (var unit in ActorList.OfType<UnitActor>().Where(IsBoss))
        {
            unit.SetState(UNIT_STATE.IDLE);
            unit.FullHeal();
        }
    }

    public void SetUnitStat(UNIT_STAT stat, float value)
    {
        // Only the detection range is remembered for later spawns; other stats reach just the
        // monsters listed now.
        if (stat == UNIT_STAT.DETECT_UNIT_RANGE) _detectRange = value;
        foreach (var unit in ActorList.OfType<UnitActor>().Where(unit => !IsBoss(unit))) unit.AddUnitData.SetStat(stat, value);
    }

    public void OnKill()
    {
        foreach (var unit in ActorList.OfType<UnitActor>().ToArray())
        {
            // The dead stay in ActorList here; Prune or ForgetDead takes them out later. The check
            // of the dead count comes once, after all have been reported.
            unit.SetState(UNIT_STATE.DEAD);
            if (DungeonManager.CurrentSystem is not null) DungeonManager.Instance.CurrentMapData?.AddDeadMonster(unit);
        }
        DungeonManager.AddCheckDeadCount();
    }
}
