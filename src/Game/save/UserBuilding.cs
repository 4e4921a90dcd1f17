using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>What stands in a world, what its sites still need, and what was cleared there.</summary>
public partial class UserBuilding : UserDataBase
{
    /// <summary>Scenery that every map brings along: never recorded.</summary>
    private static readonly string[] Unrecorded = ["WorldBuilding094000", "WorldBuilding095000", "WorldBuilding095001", "WorldBuilding095002"];

    /// <summary>The camp that the party returns to.</summary>
    public string? BonfireKey { get; set; }

    public Dictionary<string, UserBuildingData> BuildingDatas { get; set; } = [];

    public Dictionary<string, UserBaseBuildingData> BaseBuildingDatas { get; set; } = [];

    public List<int> ComplteSpawner { get; set; } = [];

    public List<int> ComplteInstantDungeon { get; set; } = [];

    [JsonPropertyName("CO")]
    public List<int> ComplteObject { get; set; } = [];

    /// <summary>Where the way back from the camp leads; zero without one.</summary>
    public SerializeVector3 PortalPos { get; set; }

    public List<SerializeVector3> RedPos { get; set; } = [];

    public override void InitData() => Reset("");

    public override void ClearPrologue() => Reset(BuildingKeys.FirstFire);

    private void Reset(string camp)
    {
        BonfireKey = camp;
        BuildingDatas.Clear();
        BaseBuildingDatas.Clear();
        ComplteSpawner.Clear();
        ComplteInstantDungeon.Clear();
        ComplteObject.Clear();
        PortalPos = default;
        RedPos.Clear();
    }

    /// <summary>Records a building once. In the main world a storehouse also makes room in the wallet.</summary>
    public void AddBuilding(string key, int level)
    {
        if ((MapManager.IsValid() && MapManager.Instance.IsDungeon) || Unrecorded.Contains(key) || IsBuild(key)) return;
        BuildingDatas[key] = new UserBuildingData(level, APIManager.GetNowUnixTime());
        if (UserDataManager.GetCurWorldType() != WORLD_TYPE.MAIN) return;
        if (TableAccess.GetTableWorldBuildingData(key) is not { } row || row.addStorageAmount.Count < row.addStorageType.Count)
        {
            Log.Error($"Table WorldBuilding has no row {key}, or too few addStorageAmount in it: the building makes no room");
            return;
        }
        foreach (var (type, amount) in row.addStorageType.Zip(row.addStorageAmount)) UserDataManager.User.AddMaxResource(type, amount);
    }

    public void RemoveBuilding(string key) => BuildingDatas.Remove(key);

    public bool IsBuild(string key) => BuildingDatas.ContainsKey(key);

    public void UpdateBuilding(string key, int level, long createTime)
    {
        if (GetBuildingData(key) is { } record) (record.level, record.createTime) = (level, createTime);
    }

    public void ClearBuildingDatas() => BuildingDatas.Clear();

    public Dictionary<string, UserBuildingData> GetBuildingDatas() => BuildingDatas;

    public UserBuildingData? GetBuildingData(string key) => BuildingDatas.GetValueOrDefault(key);

    /// <summary>Takes down anew what the open sites of the map still need.</summary>
    public void ResetBaseData()
    {
        BaseBuildingDatas.Clear();
        foreach (var site in OpenSites()) BaseBuildingDatas[site.Key] = new UserBaseBuildingData(site.CurrentDatas);
    }

    public void ResetBaseData(string key)
    {
        foreach (var site in OpenSites().Where(site => site.Key == key)) BaseBuildingDatas[key] = new UserBaseBuildingData(site.CurrentDatas);
    }

    private static IEnumerable<BaseBuildingActor> OpenSites() => !MapManager.IsValid() ? [] : MapManager.Instance.BaseBuildingActors
        .Where(site => site.baseActive && site.TableWorldBuildingData.category is not (BuildingCategory.RoomStatue or BuildingCategory.Notice));

    public UserBaseBuildingData? GetBaseBuildingData(string key) => BaseBuildingDatas.GetValueOrDefault(key);

    /// <summary>The needs of the site that is paid again and again.</summary>
    public UserBaseBuildingData? GetChangeBuilding() => BaseBuildingDatas
        .FirstOrDefault(entry => TableAccess.GetTableWorldBuildingData(entry.Key)?.category == BuildingCategory.Repeatable).Value;

    /// <summary>A spawner that empties while the party is already in another kind of world is not recorded.</summary>
    public void CompleteSpawner(int index, WORLD_TYPE worldType)
    {
        if (worldType != UserDataManager.GetCurWorldType() || ComplteSpawner.Contains(index)) return;
        ComplteSpawner.Add(index);
        if (worldType == WORLD_TYPE.INFINITY) GameStateManager.Send(EventMessageKeys.COMPLTE_SPAWNER);
        Save();
    }

    public int GetCompleteSpawnerCount() => ComplteSpawner.Count;

    public bool CheckSpawnerComplete(int index) => index >= 1 && ComplteSpawner.Contains(index);

    public bool IsAnyDungeonCleared() => ComplteInstantDungeon.Count > 0;

    public void CompleteInstantDungeon(int index)
    {
        if (ComplteInstantDungeon.Contains(index)) return;
        ComplteInstantDungeon.Add(index);
        Logic_LTVRace.AddDungeonScore(index);
        Save();
    }

    public bool CheckInstantDungeonComplete(int index) => index >= 0 && ComplteInstantDungeon.Contains(index);

    public void CompleteObject(int index)
    {
        if (ComplteObject.Contains(index)) return;
        ComplteObject.Add(index);
        Save();
    }

    public bool CheckObjectComplete(int index) => index >= 0 && ComplteObject.Contains(index);

    /// <summary>Writes the buildings to the save file at once.</summary>
    public static void Save() => UserDataManager.Instance.OnSaveData(UserDataType.BUILD);
}
