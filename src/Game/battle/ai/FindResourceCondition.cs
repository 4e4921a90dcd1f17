/*
 * Opens the gathering branch: Run puts the nearest visible living resource on the unit as its
 * target, picks the gathering skill and says whether a target remains. A unit in action, dead or
 * disabled is turned away with its target untouched.
 */
namespace Tovrin;

/// <summary>Looks for something to gather when there is nobody to fight.</summary>
public sealed class FindResourceCondition : Node
{
    public override bool Run()
    {
        if (Unit.GetCurrentState() is UNIT_STATE.ACTION or UNIT_STATE.DEAD || IsDisabled) return false;
        var range = Unit.GetStat(UNIT_STAT.DETECT_RESOURCE_RANGE);
        var (best, place) = (range, Unit.GetActorPosition());
        foreach (var spawner in MapManager.Instance.ActiveResourceSpawners)
        {
            foreach (var actor in spawner.ActorList)
            {
                if (!actor.IsActive || actor.IsDead()) continue;
                var distance = Vector2.DistanceSquared(actor.Object.Position, place);
                if (distance >= best || !UtilDunmere.IsSeen(place, actor.Object.Position, shortBy: 1)) continue;
                (Unit.Target, best) = (actor, distance);
            }
        }
        // Nothing was nearer than the range, so a target left over from the search for enemies is
        // cleared and not gathered.
        if (best >= range) Unit.Target = null;
        if (Unit.Target is null) return false;
        Unit.SetGatheringSkill();
        if (Unit.Team == TEAM.PLAYER && !HeroManager.Instance.CheckTargetDist(Unit, Unit.Target)) Unit.Target = null;
        return Unit.Target is not null;
    }
}
