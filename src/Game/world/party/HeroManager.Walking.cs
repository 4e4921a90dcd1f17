using System.Collections;

namespace Tovrin;

/// <summary>The party walks to a building whose label was tapped.</summary>
public partial class HeroManager
{
    private Routine? _walk;

    /// <summary>On its way to a building, or still paying into a site.</summary>
    public bool IsMoving => _walk?.IsRunning == true;

    public void Move(BuildingActor building)
    {
        if (IsMoving) return;
        if (building.BuildingType == BUILDING_TYPE.OBJECT) OnBuildingUI(building);
        else _walk = StartRoutine(CorMove(building));
    }

    /// <summary>Does what a building is there for.</summary>
    public void OnBuildingUI(BuildingActor building)
    {
        if (building.BuildingType == BUILDING_TYPE.BASE) StartRoutine(SiteVisit.Pay(building as BaseBuildingActor));
        else BuildingVisit.Enter(building);
    }

    private IEnumerator CorMove(BuildingActor building)
    {
        var (goal, life) = (building.Object.Position, building.LifeCount);
        if (!MapManager.Instance.GetCurrentMap().IsInSight(Object.Position, goal, Vector2.Distance(Object.Position, goal) - 0.5f)) yield break;
        float left;
        do
        {
            if (Joystick.isPointDown) yield break;
            left = Vector2.DistanceSquared(Object.Position, goal);
            Object.Position = Vector2.Lerp(Object.Position, goal, Clock.PhysicsSeconds * WalkRate * 0.5f);
            yield return null;
            if (!building.IsActive || building.LifeCount != life) yield break;
            // The player has turned to something else on the way; the door would open on top of it.
            if (building.BuildingType != BUILDING_TYPE.BASE && (OpenPopups.Window is not null || DungeonManager.IsEntering)) yield break;
        }
        while (left > 1);

        if (building.BuildingType == BUILDING_TYPE.BASE) yield return SiteVisit.Pay(building as BaseBuildingActor);
        else OnBuildingUI(building);
        yield return Wait.Seconds(0.1);
    }
}
