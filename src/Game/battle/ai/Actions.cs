/*
 * Holds the acting leaves of the behaviour trees that Logic_BTFactory builds; conditions stand
 * before most of them and decide whether they run. An action steers its unit through Stop,
 * MoveTarget or OnAttack, and its result tells the parent whether to go on: true ends a Selector,
 * false ends an AllOf. What must last between runs lies partly on the unit, such as IdleTimer and
 * Target, and partly in fields here, which stay with the tree when it goes through the pool to
 * another unit.
 */
namespace Tovrin;

public sealed class StopAction : Node
{
    public override bool Run()
    {
        Stop();
        return true;
    }
}

public sealed class AttackAction : Node
{
    /// <summary>
    /// False for any other kind of target, on which the Selector in Battle goes on to
    /// MoveTargetAction.
    /// </summary>
    public override bool Run()
    {
        if (Unit.Target is not (UnitActor or BuildingActor)) return false;
        Unit.OnAttack(null, false);
        return true;
    }
}

public sealed class GatheringAction : Node
{
    public override bool Run()
    {
        if (Unit.Target is not ResourceActor) return false;
        Unit.OnAttack(null, false);
        return true;
    }
}

public sealed class MoveTargetAction : Node
{
    /// <summary>
    /// True even without a target, so the branch ends here and the unit doesn't fall through to
    /// idling.
    /// </summary>
    public override bool Run()
    {
        if (Unit.Target.Exists()) MoveTarget(Unit.Target.Object.Position, 1, false);
        else Stop();
        return true;
    }
}

/// <summary>To where it belongs; heroes who lag behind run.</summary>
public class MoveCenterAction(bool force) : Node
{
    private const float MaxSpeed = 2.5f;

    /// <summary>Seconds after which a hero whom the others kept from the fight tries again.</summary>
    private const float Patience = 3;

    /// <summary>
    /// Grows by ThinkSeconds per run at home, and only while the party is large and has a foe;
    /// other runs leave it as it is.
    /// </summary>
    private float _keptFor;

    public override bool Run()
    {
        // Beaten where the party can't strike back, he tries again: it may have been the beasts who were in his way.
        if (Unit is { Team: TEAM.PLAYER, Body: { IsDamaged: true } body })
        {
            body.IsDamaged = false;
            Unit.UnitBody?.NavAgent?.TryAgain();
        }
        if (Unit.IsHome)
        {
            if (UnitManager.Instance.IsLargeParty && HeroManager.Instance.HasFoe && (_keptFor += UnitManager.ThinkSeconds) >= Patience)
            {
                _keptFor = 0;
                Unit.UnitBody?.NavAgent?.TryAgain();
            }
            Stop();
            return true;
        }
        // Heroes outside the camp speed up with distance. At 60.5 the share is 0.5, cubed 0.125,
        // so the rate is 1 + 1.5 × 0.125 = 1.19; from 121 on it is 2.5.
        var rate = 1f;
        if (Unit.Team == TEAM.PLAYER && !HeroManager.Instance.IsCamp)
            rate += (MaxSpeed - 1) * Ease.InCubic.At(Math.Clamp(Unit.GetBasePositionDistance() / 121, 0, 1));
        if (Unit.Team == TEAM.PLAYER && Unit.Body is { Object.IsSwitchedOn: false }) Unit.ShowBody(true);
        MoveTarget(Unit.BasePosition, rate, force);
        return true;
    }
}

/// <summary>
/// Keeps a strayed hero on his way: CheckMapDistance holds as long as the state is RETURN_BASE, so
/// this branch goes on winning until the state is set to IDLE here.
/// </summary>
public sealed class MoveBasePositionAction() : MoveCenterAction(true)
{
    public override bool Run()
    {
        base.Run();
        // Where others stand on the spot, beside them is near enough.
        var near = Unit.UnitBody?.NavAgent is { IsCrowded: true } ? 5 : 1;
        // At distance 4 a hero in a crowd becomes IDLE, as 4 isn't above 5, while one with free
        // ground keeps RETURN_BASE. IsHome ends the way back at any distance.
        Unit.SetState(Unit.GetBasePositionDistance() > near && !Unit.IsHome ? UNIT_STATE.RETURN_BASE : UNIT_STATE.IDLE);
        return true;
    }
}

/// <summary>Nothing to do: beasts stroll about their patch, heroes stand.</summary>
public sealed class IdleAction : Node
{
    private float _waitTime = Chance.Range(4f, 6f);

    public override bool Run()
    {
        if (IsDisabled)
        {
            Stop();
            return true;
        }
        // The first run at zero sends the unit to its base position, the next ones let it walk,
        // and past 0.3 it stops. MoveTarget zeroes the timer for heroes outside the TOWN state, so
        // after such a move this begins anew.
        if (Unit.Team != TEAM.ENEMY)
        {
            if (Unit.IdleTimer == 0) Unit.Body?.Move(Unit.BasePosition, false);
            else if (Unit.IdleTimer > 0.3f) Stop();
            Unit.IdleTimer += UnitManager.MY_BT_TIME;
            return true;
        }
        Unit.Target = null;
        Unit.CurrentSkill = null;
        Unit.SetState(UNIT_STATE.IDLE);
        // Away from its base position a beast stands until _waitTime is over, then walks there;
        // the timer stays above the limit until it arrives. There it draws a new wait and a new
        // base position, which starts the next stroll.
        if (Unit.GetBasePositionDistance() > 1)
        {
            Unit.IdleTimer += UnitManager.BT_TIME;
            if (Unit.IdleTimer <= _waitTime)
            {
                Stop();
                return true;
            }
            if (Unit.UnitData.EliteType == ELITE_TYPE.BOSS && Unit.GetHPRateNonShield() < 1) Unit.FullHeal();
            MoveTarget(Unit.BasePosition, 1, false);
            return true;
        }
        Stop();
        _waitTime = Chance.Range(4f, 6f);
        Unit.ResetBasePosition(MapManager.Instance.GetCurrentMap());
        Unit.IdleTimer = 0;
        return true;
    }
}

/// <summary>Around the fire: a stroll from chair to chair, and now and then a word.</summary>
public sealed class TownAction : Node
{
    private float _waitTime = Chance.Range(8f, 12f);
    private float _fastTime;
    private Vector2 _basePos;

    public override bool Run()
    {
        // CheckTown lets TELEPORT through as well, so it has to be caught before any move.
        if (Unit.GetCurrentState() == UNIT_STATE.TELEPORT)
        {
            Stop();
            return true;
        }
        if (UnitManager.Instance.LeaderHero is { } leader && leader != Unit && Vector2.DistanceSquared(leader.Object.Position, Unit.Object.Position) <= 1
            && Unit.IsTalkTime()) Unit.SmallTalk();
        if (_fastTime > 0) _fastTime -= UnitManager.MY_BT_TIME;
        Unit.IdleTimer += UnitManager.MY_BT_TIME;
        // Who has just come to town hurries to his first place.
        if (Unit.IdleTimer > 100) _fastTime = 2.5f;
        // A timer above 100 also exceeds every wait, which is 12 at most, so the newcomer chooses
        // a place in this same run. He moves at full speed until _fastTime is used up, then at
        // half.
        if (Unit.IdleTimer > _waitTime)
        {
            _basePos = Choose();
            _waitTime = Chance.Range(8f, 12f);
            Unit.IdleTimer = 0;
        }
        if (IsTaken()) _basePos = UnitManager.Beside(_basePos);
        // The distance is squared: beyond 50 units he is put there instead of walking.
        if (Vector2.DistanceSquared(_basePos, Unit.Object.Position) > 2500) Unit.WarpPosition(_basePos);
        HeroManager.Instance.StayedTown = true;
        MoveTarget(_basePos, _fastTime > 0 ? 1 : 0.5f, false);
        return true;
    }

    /// <summary>
    /// Himself first: a hero still on his way doesn't give up the place, even if another stands
    /// there.
    /// </summary>
    private bool IsTaken()
    {
        if (!IsAtPlace(Unit)) return false;
        foreach (var hero in UnitManager.Instance.HeroUnits)
            if (hero != Unit && IsAtPlace(hero)) return true;
        return false;
    }

    private bool IsAtPlace(UnitActor unit) => Vector2.DistanceSquared(_basePos, unit.Object.Position) <= 1;

    /// <summary>
    /// Stays put without a bonfire that has tiles, takes a random tile when the town has no name or
    /// no buildings, and otherwise stands beside a random building of the same town.
    /// </summary>
    private Vector2 Choose()
    {
        if (MapManager.Instance.BonfireActor is not { IncludeTiles: { Count: > 0 } tiles } camp) return Unit.Object.Position;
        var town = camp.TableWorldBuildingData?.town;
        var places = string.IsNullOrEmpty(town)
            ? [] : MapManager.Instance.BuildingActors.Where(building => building.TableWorldBuildingData?.town == town).ToArray();
        if (places.Length == 0)
        {
            var cell = tiles.Random();
            return MapManager.Instance.WorldMap.GetCellPosition(cell.x, cell.y);
        }
        // The size lies in the range and the sign is drawn, so Side(3.1, 4) gives 3.1 to 4 or -4
        // to -3.1 and keeps him off the middle.
        float Side(float low, float high) => Chance.Range(low, high) * (Chance.Unit > 0.5f ? 1 : -1);
        var place = places.Random()!;
        // Statues are wide, and round the fire the leader wants to be seen.
        var isWide = place.BuildingType == BUILDING_TYPE.STATUE || place is BonfireActor;
        return place.Object.Position + (isWide ? new Vector2(Side(3.1f, 4), Side(2.5f, 3.25f)) : new Vector2(Side(1.25f, 3), Side(0.65f, 2)));
    }
}

/// <summary>The Moneysock only runs.</summary>
public sealed class MoveRunTargetAction : Node
{
    /// <summary>
    /// True means it stands and false means it runs. In RunBattle, standing lets
    /// WaitAttackedCondition look for a hit and, after one, clear the timer so that the second copy
    /// of this action can set it running again in the same run.
    /// </summary>
    public override bool Run()
    {
        var isNear = Unit.GetTargetPositionDistance() <= Unit.UnitData.DetectUnitRange;
        if (Unit.WaitRunTimer >= 1 || (!isNear && !Unit.IsRun))
        {
            Unit.IsRun = false;
            Stop();
            Unit.SetState(UNIT_STATE.IDLE);
            return true;
        }
        if (isNear && !Unit.IsFirstWait)
        {
            Unit.InitRandomDir();
            Unit.IsFirstWait = true;
        }
        Unit.WaitRunTimer += UnitManager.MY_BT_TIME;
        Unit.IsRun = true;
        // Hits taken on the run are dropped, so that only one taken while standing starts the next
        // flight.
        if (Unit.Body is not null) Unit.Body.IsDamaged = false;
        var way = Unit.RandomMoveDir.Direction();
        // Probes two units ahead though it moves by one. The rebound is stored, so later runs keep
        // to the new way.
        if (!UtilDunmere.CanWalkStraight(Unit.Object.Position, Unit.Object.Position + (way * 2)))
            Unit.RandomMoveDir = way = Rebound(way);
        MoveTarget(Unit.Object.Position + way, 1, false);
        return false;
    }

    /// <summary>Off the wall: sideways where that is free, else back.</summary>
    private Vector2 Rebound(Vector2 way)
    {
        // From (0.6, 0.8) it tries (-0.6, 0.8), then (0.6, -0.8), and turns to (-0.6, -0.8)
        // unprobed if both are blocked.
        foreach (var other in (ReadOnlySpan<Vector2>)[new(-way.X, way.Y), new(way.X, -way.Y)])
            if (UtilDunmere.CanWalkStraight(Unit.Object.Position, Unit.Object.Position + (other * 2))) return other;
        return -way;
    }
}
