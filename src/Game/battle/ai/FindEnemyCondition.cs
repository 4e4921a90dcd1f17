/*
 * Opens the fighting branches: Run leaves a target and a skill on the unit and says whether there
 * is a fight. It first settles the cases that need no search, then lets FindHero or FindBeast pick
 * the nearest candidate, and at last checks that the target is alive, in range and allowed. Both
 * searches lower best, which begins at the range, so an unchanged best means that nobody was
 * found.
 */
namespace Tovrin;

/// <summary>Looks for somebody to fight, and for the skill to do it with.</summary>
public sealed class FindEnemyCondition : Node
{
    private const int EnemySearchInterval = 7;
    private static readonly Held<int> randomIdx = new(() => 0);
    private readonly List<Collider> _found = [];
    /// <summary>
    /// The shared counter gives each new condition another start, which spreads the costly searches
    /// over different runs.
    /// </summary>
    private int _searchIndex = randomIdx.Value++;

    public override bool Run()
    {
        var range = Unit.GetStat(UNIT_STAT.DETECT_UNIT_RANGE);
        if (range == 0 || IsDisabled) return false;
        if (Unit.Target is { IsActive: false }) Unit.Target = null;
        // A hero in the middle of an action keeps his living target without a search; a resource
        // counts as no fight.
        if (Unit.Team == TEAM.PLAYER && Unit.GetCurrentState() == UNIT_STATE.ACTION && Unit.Target is { } present && !present.IsDead())
            return present is not ResourceActor;
        if (Unit.IsTaunt()) return Unit.SetCurrentSkill();
        var best = range;
        if (Unit.Team != TEAM.PLAYER)
        {
            // With the index at 3, the next three runs keep a living target and the fourth, at 7,
            // searches. A missing or dead target, or the TOWN state, brings the search at once.
            if (++_searchIndex % EnemySearchInterval != 0 && Unit.Target is { } kept && !kept.IsDead() && Unit.GetCurrentState() != UNIT_STATE.TOWN)
                return kept is not ResourceActor;
            FindHero(ref best);
            if (MapManager.Instance.BonfireActor is { Activate: true }) Unit.Target = null;
        }
        else FindBeast(ref best);
        if (Unit.Target is null) return false;
        // An old target that the search didn't confirm goes too. The fallbacks below replace only
        // a target given up here, since without one the run has already ended.
        if (Unit.Target.IsDead() || best >= range) Unit.Target = null;
        if (Unit.Team == TEAM.PLAYER) Unit.Target ??= HeroManager.Instance.GetNearTarget(Unit);
        else if (MapManager.Instance.IsDungeon) Unit.Target ??= DungeonManager.GetNearTarget(Unit);
        if (!Unit.SetCurrentSkill()) return false;
        if (Unit.Team == TEAM.PLAYER && Unit.Target is not null && !HeroManager.Instance.CheckTargetDist(Unit, Unit.Target)) Unit.Target = null;
        return Unit.Target is not null;
    }

    private void FindHero(ref float best)
    {
        var place = Unit.GetActorPosition();
        foreach (var hero in UnitManager.Instance.HeroUnits)
        {
            if (hero.IsDead() || !hero.IsActive || hero.GetCurrentState() == UNIT_STATE.TOWN) continue;
            var distance = Vector2.DistanceSquared(hero.GetActorPosition(), place);
            if (distance >= best) continue;
            // Sight is tested after distance, and not at all in modes that know the party.
            if (DungeonManager.ModeOf(MapManager.Instance.CurrentField) is not { KnowsParty: true } && !UtilDunmere.IsSeen(place, hero.GetActorPosition()))
                continue;
            (Unit.Target, best) = (hero, distance);
        }
    }

    private void FindBeast(ref float best)
    {
        var place = Unit.GetActorPosition();
        _found.Clear();
        // The circle only gathers candidates; the squared distance against best decides.
        Colliders.InCircle(place, Unit.GetData(UNIT_STAT.DETECT_UNIT_RANGE), UnitManager.AllUnitLayer, _found);
        foreach (var collider in _found)
        {
            if (Logic_Reloader.GetActor(collider) is not UnitActor actor || actor.Team == Unit.Team || actor.IsDead()
                || actor.GetCurrentState() == UNIT_STATE.TOWN) continue;
            var distance = Vector2.DistanceSquared(actor.GetActorPosition(), place);
            if (distance >= best || !UtilDunmere.IsSeen(place, actor.GetActorPosition())) continue;
            (Unit.Target, best) = (actor, distance);
        }
    }
}
