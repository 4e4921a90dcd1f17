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
        RewardDatas.Clear();
        for (var i = 0; i < buildRewardID.Count; i++) RewardDatas.Add(new RewardData(buildRewardType[i], buildRewardID[i], buildRewardAmount[i]));
        NeedDatas.Clear();
        NeedDatas.AddRange(needResources.Zip(needAmount, static (need, amount) => new BuildingNeedData(need, amount)));
        TableTownData = TableAccess.GetTableTownData(town);
        TableBuildingData = TableAccess.GetTableBuildingDictionary()?.Find(row => row.category == category % 100);
    }

    /// <summary>Drops its rewards at a place.</summary>
    public void GetReward(Vector2 pos)
    {
        foreach (var reward in RewardDatas) UtilDunmere.GetReward(reward, pos, "BUILDING");
    }
}
