namespace Tovrin;

/// <summary>Buildings wake up when the camera comes near, and can be touched while no monster is about.</summary>
public partial class CameraManager : ITouchListener
{
    private readonly List<BuildingActor> _nearBuildings = [];
    private float _resourceDistSquared;

    public MonsterCheckActor MonsterCheckActor { get; set; } = null!;

    /// <summary>In the order in which they came near.</summary>
    public IReadOnlyList<BuildingActor> NearBuildings => _nearBuildings;

    public void Initialize()
    {
        MonsterCheckActor.onChanged = OnChangeMonsterCheck;
        var trigger = Get<CircleCollider>()!;
        (trigger.Radius, trigger.Watches) = (UtilDunmere.Define("Define_INTERACTION_DIST"), PhysicsLayer.Mask("Building"));
        _resourceDistSquared = UtilDunmere.Pow(UtilDunmere.Define("Define_INTERACTION_DIST_RES"));
    }

    /// <summary>The square of the distance at which producers hand over what they have made.</summary>
    public float GetResourceDist() => _resourceDistSquared;

    public void OnTouchEntered(Collider own, Collider other)
    {
        if (other.Object.GetAbove<BuildingActor>() is not { } building || !CanWake(building)) return;
        _nearBuildings.Add(building);
        if (building.BuildingType == BUILDING_TYPE.OBJECT && !building.CheckObject()) return;
        building.SetActive(true);
        building.SetInteract(MonsterCheckActor.IsEmptyMonster());
    }

    public void OnTouchLeft(Collider own, Collider other)
    {
        if (other.Object.GetAbove<BuildingActor>() is { } building) ExitBuilding(building);
    }

    public void ExitBuilding(BuildingActor building)
    {
        if (_nearBuildings.Remove(building)) building.SetActive(false);
    }

    /// <summary>Draws the labels of the near buildings anew.</summary>
    public void ResetUI()
    {
        foreach (var building in _nearBuildings.ToArray()) building.BuildingUI?.ResetDatas();
    }

    /// <summary>Wakes the near buildings again, once what has just changed has settled.</summary>
    public void ResetActive() => UtilDunmere.WaitFrame(() =>
    {
        foreach (var building in _nearBuildings.ToArray())
            if (building.CheckObject()) building.SetActive(true);
    }, 2);

    public void OnChangeMonsterCheck(int count)
    {
        var isCalm = count == 0 || MapManager.Instance is { IsDungeon: true, CurrentField: not FIELD_TYPE.STORY };
        foreach (var building in _nearBuildings.ToArray()) building.SetInteract(isCalm);
    }

    private static bool CanWake(BuildingActor building) => building.BuildingType switch
    {
        BUILDING_TYPE.BONFIRE or BUILDING_TYPE.NPC or BUILDING_TYPE.NONE => false,
        BUILDING_TYPE.DUNGEON => !UserDataManager.UserBuilding.CheckInstantDungeonComplete(building.TableWorldBuildingData.index),
        BUILDING_TYPE.OBJECT => !UserDataManager.UserBuilding.CheckObjectComplete(building.TableWorldBuildingData.index),
        BUILDING_TYPE.STATUE => !MapManager.Instance.IsDungeon,
        _ => true,
    };
}
