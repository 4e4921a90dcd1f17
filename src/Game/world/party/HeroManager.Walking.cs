using System.Collections;

namespace Tovrin;

/// <summary>The party walks to a building whose label was tapped.</summary>
public partial class HeroManager
{
    /// <summary>So near to a building that can't be entered, the party stands before it.</summary>
    private const float AtTheDoor = 3;

    private Routine? _walk;
    private Walker? _guide;

    /// <summary>Where the walk leads, and what was tapped meanwhile.</summary>
    private BuildingActor? _goal;
    private BuildingActor? _next;

    /// <summary>On its way to a building, or still paying into a site.</summary>
    public bool IsMoving => _walk?.IsRunning == true;

    public void Move(BuildingActor building)
    {
        if (IsMoving) _next = building == _goal ? null : building;
        else if (building.BuildingType == BUILDING_TYPE.OBJECT) OnBuildingUI(building);
        else _walk = StartRoutine(CorWalk(building));
    }

    /// <summary>Does what a building is there for.</summary>
    public void OnBuildingUI(BuildingActor building)
    {
        if (building.BuildingType == BUILDING_TYPE.BASE) StartRoutine(SiteVisit.Pay(building as BaseBuildingActor));
        else BuildingVisit.Enter(building);
    }

    /// <summary>To one building after the other, as they are tapped.</summary>
    private IEnumerator CorWalk(BuildingActor first)
    {
        _next = first;
        while ((_goal = _next) is { IsActive: true } building)
        {
            _next = null;
            yield return CorMove(building);
        }
        (_goal, _next) = (null, null);
    }

    /// <summary>Straight to what is in sight; round a corner a guide goes ahead.</summary>
    private IEnumerator CorMove(BuildingActor building)
    {
        var (goal, life) = (building.Object.Position, building.LifeCount);
        var guide = MapManager.Instance.GetCurrentMap().IsInSight(Object.Position, goal, Vector2.Distance(Object.Position, goal) - 0.5f) ? null : _guide ??= NewScout();
        if (guide is not null)
        {
            guide.Warp(Object.Position);
            guide.Speed = GetUnitSpeed();
            guide.GoTo(goal);
        }
        float left;
        do
        {
            if (Joystick.isPointDown || _next is not null) yield break;
            left = Vector2.DistanceSquared(Object.Position, goal);
            if (guide is { IsWalking: false } && Vector2.DistanceSquared(Object.Position, guide.Object.Position) < 0.1f)
            {
                if (left <= AtTheDoor * AtTheDoor) break;
                Toast.Show("LocalizeFieldNoWay");
                yield break;
            }
            Object.Position = Vector2.Lerp(Object.Position, guide?.Object.Position ?? goal, Clock.PhysicsSeconds * WalkRate * 0.5f);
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
