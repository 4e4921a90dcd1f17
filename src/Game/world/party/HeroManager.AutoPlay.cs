using System.Collections;

namespace Tovrin;

/// <summary>Inside a content mode the party can walk by itself: a scout finds the way to the nearest monster, and the anchor follows him.</summary>
public partial class HeroManager
{
    public const string AUTO_PLAY = "AUTO_PLAY";

    private const int AutoWithSkills = 2;

    /// <summary>Near enough to fight, squared.</summary>
    private const float FightingDistance = 10;

    /// <summary>So many seconds a party that still fights leaves a monster too far before it sets out.</summary>
    private const float Patience = 0.5f;

    /// <summary>How fast the anchor closes up when it isn't steered by hand.</summary>
    private const float WalkRate = 15;

    private Walker? _scout;

    /// <summary>When the target was near enough, or new.</summary>
    private double _nearAt;

    /// <summary>The party is on its way to a monster.</summary>
    public bool AutoMove { get; private set; }

    /// <summary>He stands beside the anchor in the scene, not below it: it is the anchor that follows.</summary>
    private Walker Scout => _scout ??= NewScout();

    private static Walker NewScout() => (Walker)new SceneObject("Scout").Add(new Walker { Radius = 0 });

    public void StartAutoPlay()
    {
        EndAutoPlay();
        SetNavMeshPos();
        StartRoutine(PlayByItself(), AUTO_PLAY);
    }

    public void EndAutoPlay()
    {
        Halt();
        Routine.StopAll(this, AUTO_PLAY);
    }

    /// <summary>The party's average speed.</summary>
    public float GetUnitSpeed() => HeroUnits.Count == 0 ? 0 : HeroUnits.Where(hero => !hero.IsDead()).Sum(hero => hero.GetStat(UNIT_STAT.SPEED)) / HeroUnits.Count;

    public void SetNavMeshPos()
    {
        Scout.Warp(Object.Position);
        Scout.Speed = GetUnitSpeed();
    }

    /// <summary>The monster with the shortest way from the anchor; one that can't be reached is never chosen.</summary>
    public UnitActor? GetNearEnemy()
    {
        var spawners = MapManager.Instance.IsWorld ? MapManager.Instance.ActiveMonsterSpawners : DungeonManager.Instance.CurrentMapData?.Spawners ?? [];
        var (nearest, least) = (default(Actor), float.MaxValue);
        foreach (var actor in spawners.OfType<MonsterSpawner>().SelectMany(spawner => spawner.ActorList))
        {
            var length = actor.IsDead() ? float.MaxValue : CheckNavDistance(actor.Object.Position);
            if (length < least) (nearest, least) = (actor, length);
        }
        return nearest as UnitActor;
    }

    public float CheckNavDistance(Vector2 pos) => UnitBody.CalculatePathDistance(Object.Position, pos) is >= 0 and var length ? length : float.MaxValue;

    private IEnumerator PlayByItself()
    {
        var target = ChooseTarget();
        for (var isSuspended = false; MapManager.Instance.IsDungeon;)
        {
            if (Joystick.isPointDown || UserDataManager.UserHero.AutoPlayType == 0 || !Control || IsMoving)
            {
                isSuspended = true;
                Halt();
            }
            else
            {
                if (isSuspended)
                {
                    Scout.Warp(CameraRig.Position);
                    (target, isSuspended) = (ChooseTarget(), false);
                }
                if (target.Exists() && !target.IsDead()) Hunt(target);
                else (AutoMove, target) = (false, ChooseTarget());
            }
            yield return null;
        }
        Halt();
    }

    private UnitActor? ChooseTarget()
    {
        _nearAt = Clock.Time;
        var target = GetNearEnemy();
        if (target is null || Vector2.DistanceSquared(target.Object.Position, Scout.Object.Position) <= FightingDistance) return target;
        Scout.Speed = GetUnitSpeed();
        Scout.GoTo(target.Object.Position);
        return target;
    }

    private void Hunt(UnitActor target)
    {
        // Behind a pillar it is not near enough: neither side would see the other, and the run would never end.
        var isFar = Vector2.DistanceSquared(target.Object.Position, Object.Position) > FightingDistance || !UtilDunmere.IsSeen(Object.Position, target.Object.Position);
        if (!isFar) _nearAt = Clock.Time;
        // Whoever sets out drops his blow, so for a hair's breadth only the anchor goes on.
        AutoMove = isFar && (AutoMove || !HasFoe || Clock.Time - _nearAt > Patience);
        if (isFar) Scout.GoTo(target.Object.Position);
        else if (UserDataManager.UserHero.AutoPlayType == AutoWithSkills) UseSkills();
        Object.Position = Vector2.Lerp(Object.Position, Scout.Object.Position, Math.Clamp(Clock.Delta * WalkRate * 0.25f, 0, 1));
    }

    private static void UseSkills()
    {
        DungeonManager.Instance.UseRandomSkillItem();
        if (DungeonManager.Instance.HasGlobalCondiSkillSystem) DungeonManager.Instance.OnActiveCondiSkill();
    }

    private void Halt()
    {
        AutoMove = false;
        _scout?.Stop();
    }
}
