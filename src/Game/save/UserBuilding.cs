namespace Tovrin;

/// <summary>What stands in a world, and what was cleared there.</summary>
public partial class UserBuilding
{
    private readonly HashSet<int> _spawners = [];

    public bool CheckSpawnerComplete(int index) => _spawners.Contains(index);

    public void CompleteSpawner(int index, WORLD_TYPE worldType) => _spawners.Add(index);

    public bool CheckObjectComplete(int index) => false;

    public Dictionary<string, UserBuildingData> BuildingDatas { get; set; } = [];

    public UserBuildingData? GetBuildingData(string key) => BuildingDatas.GetValueOrDefault(key);
}
