namespace Tovrin;

/// <summary>A building in a world: what it needs, and what it brings.</summary>
public partial class TableWorldBuildingData
{
    public List<RewardData> RewardDatas { get; } = [];

    public List<BuildingNeedData> NeedDatas { get; } = [];

    public TableTownData? TableTownData { get; private set; }

    /// <summary>The kind of building: the last two digits of the category.</summary>
    public TableBuildingData? TableBuildingData { get; private set; }

    public override void Initialize()
    {
        if (buildRewardType.Count < buildRewardID.Count || buildRewardAmount.Count < buildRewardID.Count)
            throw new InvalidDataException($"WorldBuilding {Key}, buildRewardID: a reward has no type or no amount");
        RewardDatas.Clear();
        for (var i = 0; i < buildRewardID.Count; i++) RewardDatas.Add(new RewardData(buildRewardType[i], buildRewardID[i], buildRewardAmount[i]));
        NeedDatas.Clear();
        NeedDatas.AddRange(needResources.Zip(needAmount, static (need, amount) => new BuildingNeedData(need, amount)));
        TableTownData = TableAccess.GetTableTownData(town);
        TableBuildingData = TableAccess.GetTableBuildingDictionary()?.Find(row => row.category == category % 100);
    }

    /// <summary>Pays its rewards at a place. Not all are gifts: some cast a spell there, and some let beasts out.</summary>
    public void GetReward(Vector2 pos)
    {
        foreach (var reward in RewardDatas.Where(static reward => reward.RewardID.Length > 0))
        {
            if (reward.RewardType == REWARD_TYPE.SKILL)
                HeroManager.Instance.CastAt(pos, reward.RewardAmount >= 1 ? TableAccess.GetTableSkillData(reward.RewardID) : null);
            else if (reward.RewardType == REWARD_TYPE.MONSTER) LetOut(reward, pos);
            else UtilDunmere.GetReward(reward, pos, "BUILD", isAppointedLv: true);
        }
    }

    /// <summary>A spawner on the nine cells around the place, which goes when its beasts are beaten.</summary>
    private static void LetOut(RewardData beasts, Vector2 pos)
    {
        if (TableAccess.GetTableMonsterGroupData(beasts.RewardID) is not { } group) return;
        if (PoolManager.ActorPool.Spawn<MonsterSpawner>(position: pos) is not { } spawner) return;
        var cell = MapManager.Instance.GetCurrentMap().GetCell(pos);
        spawner.IncludeTiles = [.. from x in Enumerable.Range(cell.X - 1, 3) from y in Enumerable.Range(cell.Y - 1, 3) select new Vector3Int(x, y, 0)];
        spawner.SpawnerDatas = [new SpawnerActorData(ACTOR_TYPE.UNIT, group.Key, beasts.RewardAmount)];
        (spawner.SpawnerType, spawner.index, spawner.EventType, spawner.EventKey) = (ACTOR_TYPE.UNIT, -1, default, "");
        (spawner.BaseCount, spawner.MaxCount, spawner.Density, spawner.SpawnTime) = (UserDataManager.UserHero.GetHeroMaxCount(), group.monsterList.Count, 0.5f, 60);
        MapManager.Instance.TempSpawners.Add(spawner);
        spawner.KeepRoutine(spawner.CorSpawner, runsWhileOff: true);
    }
}
