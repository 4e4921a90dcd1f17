/*
 * Gives the town its map manager, building actors, their UI and the popup parameters. Most map and
 * building calls do nothing or return a fixed answer such as null, zero or a finished task. Real
 * state lies in the building dictionary, the two portal arrays and each building's data and state,
 * which outside code reads but only the building's own class hierarchy replaces.
 */
namespace Tovrin;

public partial class MapManager
{
    public Dictionary<string, BaseBuildingActor> BaseBuildingActorDic { get; } = [];
    /// <summary>
    /// Two slots, so only 0 and 1 are valid indexes; an entry is null while its slot holds no
    /// portal.
    /// </summary>
    public BuildingActor?[] InstantPortal { get; } = new BuildingActor?[2];
    public BuildingActor?[] RedPortal { get; } = new BuildingActor?[2];
    public NPCActor? PrincessObj { get; private set; }
    public bool mapChange { get; private set; }
    public float minDist { get; private set; }
    /// <summary>
    /// Falls back to BGM_0002 when there is no world row or its bgm is null; an empty bgm is passed
    /// on as it is.
    /// </summary>
    public string BGM => TableWorldData?.bgm ?? "BGM_0002";
    /// <summary>
    /// Two flags combined, so test for one with a mask: comparing the result with WORLD alone gives
    /// false.
    /// </summary>
    public static FIELD_TYPE GetCurWorldFieldType() => FIELD_TYPE.WORLD | FIELD_TYPE.MAIN;
    public string GetDefaultBonfire(WORLD_TYPE worldType) => BuildingKeys.FirstFire;
    /// <summary>
    /// The task is already finished, so an awaiting caller goes on without yielding.
    /// </summary>
    public Task Initialize(Action? onComplete = null) => Task.CompletedTask;
    public void MapClear() { }
    public void ChangeMap(int world, int lv = 0, bool init = false) { }
    public Task EventChangeMap(int world, int lv, bool isSingleWorld) => Task.CompletedTask;
    public void ReLoadMap() { }
    public void ClearInfinity() { }
    public Task ChangeState(FIELD_TYPE fieldType) => Task.CompletedTask;
    public UnitActor? FindNearUnit(string key) => null;
    /// <summary>
    /// The default is (0, 0), which a caller can't tell from a real position at the origin.
    /// </summary>
    public Vector2 FindNearResource(RESOURCE_TYPE resourceType) => default;
    public Vector2 FindBuilding(BUILDING_TYPE buildingType) => default;
    public bool IsFogTile(Vector2 worldPosition, int range) => false;
    public int GetAllItem() => 0;
    public void ClearAllItem() { }
    public void RemoveInstantPortal() { }
    public void RemoveRedPortal() { }
    public BuildingActor? PlaceInstantPortal(int slot, Vector2 position) => null;
    public BuildingActor? PlaceRedPortal(int slot, Vector2 position) => null;
    public void CreatePrincess(Vector2 pos) { }
    public void ClearPrincess() { }
    /// <summary>
    /// Comparing with true turns a missing bonfire, which yields null, into false.
    /// </summary>
    public bool IsActiveBonfire() => BonfireActor?.Activate == true;
    public void ClearBonfire() { }
    public void CheckSpawnerComplte(string buildKey) { }
    public void ResetDungeonAnim(int index) { }
    public void ResetWorldUIBuildingInfo() { }
}

public partial class BuildingActor
{
    public BuildingData BuildingData { get; protected set; } = new();
    public BUILDING_STATE BuildingState { get; protected set; } = BUILDING_STATE.NONE;
    /// <summary>
    /// Null both when there is no UI and when the UI is of another type, so callers need a null
    /// check.
    /// </summary>
    public BuildingUI? BuildingUI => UI as BuildingUI;
    public SceneObject? NoteObj { get; set; }
    public bool Init { get; protected set; }
    public virtual void StartEvent() { }
    public virtual void ResetData(UserBuildingData? record) { }
    public virtual void ActionBuilding() { }
    /// <summary>
    /// Only stores the value; an override that skips the base call leaves GetState with the old
    /// state.
    /// </summary>
    public virtual void SetState(BUILDING_STATE buildingState) => BuildingState = buildingState;
    public BUILDING_STATE GetState() => BuildingState;
    public void SetInteract(bool value) { }
    public virtual void SetActive(bool value) { }
    public bool CheckObject() => true;
    /// <summary>
    /// Hands the actor to the pool but leaves BaseBuildingActorDic and the portal arrays alone, so
    /// entries there still point to it.
    /// </summary>
    public void Release() => PoolManager.ActorPool.Despawn(this);
}

public partial class BaseBuildingActor
{
    public List<BuildingNeedData> CurrentDatas { get; set; } = [];
    public void ResetUI() { }
    public void SetData(List<BuildingNeedData>? needDatas) { }
    public void AddResource() { }
    public void AddShopPackageItem() { }
    public bool IsFull() => true;
    public void CreateBuilding(bool init) { }
}

public partial class BonfireActor
{
    public bool IsBonfireSequenceAttandanceComplete { get; private set; }
}

public class ResourceBuildingActor : BuildingActor
{
    public void CheckTime() { }
}

public class BuildingUI : ActorUI
{
    public void ResetDatas() { }
    public void ResetName() { }
    public void OnEnableWorldUI(bool value) { }
}

public class NPCActor : Component
{
    public Animator Animator { get; set; } = null!;
    public void SetIdle() { }
    public void SetActive() { }
}

public sealed class MonsterCheckActor : Component
{
    public Action<int>? onChanged { get; set; }
    public void OnDeadMonster(Collider? collider) { }
    public bool IsEmptyMonster() => true;
}

public class UIGatheringPopupParam : UIBasePopupParam<UIGatheringPopupParam>
{
    /// <summary>
    /// The call without arguments binds to the inherited Create, not to this overload, so it
    /// doesn't recurse; the two arguments aren't kept.
    /// </summary>
    public static UIGatheringPopupParam Create(RESOURCE_TYPE resourceType, ResourceBuildingActor resourceBuildingActor) => Create();
}

public class UILevelupPopupParam : UIBasePopupParam<UILevelupPopupParam>;
