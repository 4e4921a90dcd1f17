/*
 * Finds whom a skill action reaches and leaves them in TargetActors. CheckTargetActor empties the
 * list, then takes a given target or works out a start point with GetOrigin for SetTarget.
 * SetTarget gathers colliders, drops the dead, those outside the cone and those CheckTarget
 * refuses, and lets SortTargets order the rest and cut them to the allowed count. A Fallen range
 * skips all that and takes dead heroes instead.
 */
using System.Runtime.InteropServices;

namespace Tovrin;

public sealed partial class SkillAction
{
    private const int Fallen = 999;
    private static readonly Held<List<Collider>> Found = new(() => []);

    /// <summary>The layers in which anything can be hit.</summary>
    public static int TARGET_LAYERMASK => PhysicsLayer.Mask("Unit", "MoveUnit", "MoveMonster", "Resource", "Building");

    /// <summary>
    /// The flags are tried in a fixed order and a later match overwrites an earlier one, so BACK
    /// wins over FRONT. When OTHER is set but there is no target, the point ahead of the owner
    /// serves.
    /// </summary>
    public Vector2 GetOrigin()
    {
        if (_unit is null || SkillActionData?.TableRangeData is not { } range) return Origin;
        var from = (range.startPos & TARGET_TYPE.OTHER) != 0 ? _unit.Target.OrNull() : _unit;
        if (from is null) return Origin = _unit.Object.Position + _unit.GetCenterForward();
        var (center, forward) = (from.GetCenterPosition(), from.GetCenterForward());
        var origin = Vector2.Zero;
        if ((range.startPos & TARGET_TYPE.CENTER) != 0) origin = center;
        if ((range.startPos & (TARGET_TYPE.FRONT | TARGET_TYPE.RANDOM)) != 0) origin = center + forward;
        if ((range.startPos & TARGET_TYPE.BACK) != 0) origin = center - forward;
        // A box keeps its length in rangeAngle: with a forward of length 1, a length of 4 moves
        // the centre 2 ahead and the near edge stays at the start point.
        if (range.pivotType == PIVOT_TYPE.PIVOT) origin += forward * (range.rangeType == RANGE_TYPE.BOX ? range.rangeAngle * 0.5f : range.rangeRadius);
        return Origin = origin;
    }

    public void CheckTargetActor(Actor? targetActor)
    {
        TargetActors.Clear();
        if (SkillActionData?.TableRangeData?.startPos != TARGET_TYPE.TARGET) SetTarget(GetOrigin());
        else if ((targetActor ?? _unit?.Target).OrNull() is { } target) TargetActors.Add(target);
    }

    /// <summary>Looks for targets around a point.</summary>
    public void SetTarget(Vector2 origin)
    {
        // Nothing is cleared here: the caller must empty TargetActors first, or old targets mix
        // with new ones.
        if (_unit is null || SkillActionData is not { TableRangeData: { } range } row) return;
        var count = SkillPassive.Of(_unit, SkillKey, SKILL_STAT.TARGET_CNT).RaiseCount(row.skillTargetCount);
        if (range.category == Fallen)
        {
            for (var i = 0; i < count && _unit.Team == TEAM.PLAYER && HeroManager.Instance.GetDeadHero() is { } hero; i++)
                if (!TargetActors.Contains(hero)) TargetActors.Add(hero);
            return;
        }
        var radius = SkillPassive.Of(_unit, SkillKey, SKILL_STAT.R_RADIUS).Raise(range.rangeRadius);
        RadiusRate = range.rangeRadius > 0 ? radius / range.rangeRadius : 1;
        var found = Found.Value;
        found.Clear();
        if (range.rangeType == RANGE_TYPE.BOX) Colliders.InBox(origin, new Vector2(range.rangeAngle, radius), FacingAngle, TARGET_LAYERMASK, found);
        else Colliders.InCircle(origin, radius, TARGET_LAYERMASK, found);
        var forward = _unit.GetCenterForward();
        // A cone of 90 degrees gives cos 45, about 0.71, as the bound; full circles and boxes get
        // float.MinValue, which rejects nobody.
        var opening = range.rangeType == RANGE_TYPE.CIRCLE && range.rangeAngle < 360 ? MathF.Cos(float.DegreesToRadians(range.rangeAngle / 2)) : float.MinValue;
        foreach (var collider in found)
        {
            if (Logic_Reloader.GetActor(collider) is not { } actor || actor.IsDead()) continue;
            // The cone opens from the owner's own position, not from origin.
            if (opening >= Vector2.Dot((actor.GetActorPosition() - _unit.Object.Position).Direction(), forward)) continue;
            if (CheckTarget(actor)) TargetActors.Add(actor);
        }
        SortTargets(row.skillTargetSort, row.skillTargetSortCompare, count);
    }

    /// <summary>
    /// With TargetType 5 and kinds 1, AND fails because 1 &amp; 5 is not 5, while any other select
    /// type passes on the one shared bit.
    /// </summary>
    public bool CheckTarget(Actor actor)
    {
        if (_unit is null || SkillActionData is not { } row) return false;
        var kinds = UtilDunmere.GetTargetType(_unit, actor);
        return row.selectType == SELECT_TYPE.AND ? (kinds & row.TargetType) == row.TargetType : (kinds & row.TargetType) != 0;
    }

    public void SortTargets(TARGET_SORT_TYPE sortType, COMPARE_TYPE compareType, int count)
    {
        if (sortType == TARGET_SORT_TYPE.RANDOM) TargetActors.Shuffle();
        else if (TargetActors.Count > 1)
        {
            var ranks = TargetActors.Count <= 256 ? stackalloc float[TargetActors.Count] : new float[TargetActors.Count];
            // The sort runs upwards, so comparisons other than LOWER flip the sign: health 30 and
            // 80 become -30 and -80, and 80 comes first.
            for (var i = 0; i < ranks.Length; i++) ranks[i] = Rank(TargetActors[i], sortType) * (compareType == COMPARE_TYPE.LOWER ? 1 : -1);
            ranks.Sort(CollectionsMarshal.AsSpan(TargetActors));
        }
        if (TargetActors.Count > count) TargetActors.RemoveRange(Math.Max(count, 0), TargetActors.Count - Math.Max(count, 0));
    }

    private float Rank(Actor actor, TARGET_SORT_TYPE sortType) => sortType switch
    {
        TARGET_SORT_TYPE.HP => actor.GetHP(),
        TARGET_SORT_TYPE.HP_RATE => actor.GetHPRateNonShield(),
        TARGET_SORT_TYPE.DMG => actor.GetDmg(),
        _ => Vector2.DistanceSquared(actor.GetCenterPosition(), _unit!.GetCenterPosition()),
    };
}
