/*
 * Sorts actors into target flags from a unit's point of view, and searches for the nearest visible
 * opponent around a point. The search filters colliders down to living actors of other teams and
 * asks IsSeen about sight. Both IsSeen and CanWalkStraight answer true where the starting point
 * has no grid.
 */
namespace Tovrin;

public static partial class UtilDunmere
{
    /// <summary>
    /// Reused between searches to spare a new list each time; its content only has meaning within
    /// one call of FindTargetActorByNear.
    /// </summary>
    private static readonly Held<List<Collider>> Near = new(() => []);

    /// <summary>What an actor is in a unit's eyes, with the conditions that it suffers.</summary>
    public static SKILL_TARGET_TYPE GetTargetType(UnitActor unit, Actor targetActor)
    {
        var target = targetActor as UnitActor;
        // The global unit gets no flag at all, not even for its team or death. IsValid comes first
        // so that Instance is only touched when there is a manager.
        if (HeroManager.IsValid() && target is not null && target == HeroManager.Instance.GlobalUnit) return SKILL_TARGET_TYPE.NONE;
        var kinds = SKILL_TARGET_TYPE.NONE;
        if (targetActor.ActorType == ACTOR_TYPE.BUILDING) kinds |= SKILL_TARGET_TYPE.BUILDING;
        if (targetActor.ActorType == ACTOR_TYPE.RESOURCE) kinds |= SKILL_TARGET_TYPE.RESOURCE;
        // Units of another team are enemies everywhere, buildings only in the DEFENCE field.
        if (targetActor.Team != unit.Team && (target is not null || (targetActor.ActorType == ACTOR_TYPE.BUILDING && MapManager.Instance.CurrentField == FIELD_TYPE.DEFENCE))) kinds |= SKILL_TARGET_TYPE.ENEMY;
        if (targetActor.IsDead()) kinds |= SKILL_TARGET_TYPE.DEAD;
        // The remaining flags need a unit's data, so buildings and the like end here.
        if (target is null) return kinds;
        if (target == unit) kinds |= SKILL_TARGET_TYPE.MINE;
        else if (target.Team == unit.Team) kinds |= SKILL_TARGET_TYPE.TEAM;
        kinds |= target.TableUnitData.attribute switch
        {
            UNIT_ATTRIBUTE.STR => SKILL_TARGET_TYPE.STR,
            UNIT_ATTRIBUTE.DEX => SKILL_TARGET_TYPE.DEX,
            UNIT_ATTRIBUTE.INT => SKILL_TARGET_TYPE.INT,
            _ => SKILL_TARGET_TYPE.NONE,
        };
        // Doubling walks through the single bits from BLEEDING to BONDAGE. Each is cast straight
        // to SKILL_TARGET_TYPE, so both enums must keep the same values for these conditions.
        // CURSE counts the other way round: 0.8 sets its flag and 1 does not, while the others
        // need more than 0.001.
        for (var kind = (int)CC_TYPE.BLEEDING; kind <= (int)CC_TYPE.BONDAGE; kind <<= 1)
            if ((CC_TYPE)kind == CC_TYPE.CURSE ? target.GetCC(CC_TYPE.CURSE) < 0.999f : target.GetCC((CC_TYPE)kind) > 0.001f) kinds |= (SKILL_TARGET_TYPE)kind;
        return kinds;
    }

    /// <summary>The nearest living actor of another team that can be seen from a place.</summary>
    public static Actor? FindTargetActorByNear(Vector2 origin, float radius, int layerMask, TEAM team, Actor? exceptActor)
    {
        var found = Near.Value;
        found.Clear();
        Colliders.InCircle(origin, radius, layerMask, found);
        Actor? best = null;
        var nearest = float.MaxValue;
        foreach (var collider in found)
        {
            if (Logic_Reloader.GetActor(collider) is not { } actor || actor.Team == team || actor == exceptActor || actor.IsDead()) continue;
            // Squared distances sort like real ones and need no root.
            var distance = Vector2.DistanceSquared(actor.Object.Position, origin);
            // The cheap comparison comes first, so sight is only checked for an actor that would
            // become the nearest. At equal distance the one found earlier stays.
            if (distance >= nearest || !IsSeen(origin, actor.Object.Position)) continue;
            (best, nearest) = (actor, distance);
        }
        return best;
    }

    /// <summary>Whether no raised ground stands between two places. Fences and water stop only the feet.</summary>
    /// <param name="shortBy">So much of the line's far end is not looked at.</param>
    public static bool IsSeen(Vector2 from, Vector2 to, float shortBy = 0) =>
        Ways.GridAt(from) is null || MapManager.Instance.GetCurrentMap().IsInSight(from, to, Vector2.Distance(from, to) - shortBy);

    public static bool CanWalkStraight(Vector2 from, Vector2 to) => Ways.GridAt(from)?.IsStraight(from, to) ?? true;
}
