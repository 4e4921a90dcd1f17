namespace Tovrin;

/// <summary>Whom the heroes may fight without leaving the party, and the unseen caster in their middle.</summary>
public partial class HeroManager
{
    private SceneObject GlobalObj = null!;

    /// <summary>Casts the skills that belong to nobody in particular, with the party's average stats.</summary>
    [ByCode]
    public UnitActor GlobalUnit { get; private set; } = null!;

    public ActorSkill? GlobalSkill { get; set; }

    /// <summary>A hero has a foe.</summary>
    public bool HasFoe => HeroUnits.Exists(static hero => !hero.IsDead() && hero.Target is UnitActor foe && !foe.IsDead());

    private sealed class UnseenBody : ActorBody;

    private void MakeGlobalUnit()
    {
        var body = GlobalObj.Add<UnseenBody>();
        GlobalUnit = GlobalObj.Add<UnitActor>();
        (body.Actor, body.Center, body.Team) = (GlobalUnit, GlobalObj.Find("Center"), TEAM.PLAYER);
        (GlobalUnit.Body, GlobalUnit.Team, GlobalUnit.UnitData) = (body, TEAM.PLAYER, new UnitData { Damage = 1 });
    }

    public void UpdateGlobalUnitStat()
    {
        if (HeroUnits.Count == 0) return;
        GlobalObj.Position = GetHeroCenterPos();
        GlobalUnit.Target = GetTarget(GlobalObj.Position, UtilDunmere.Pow(UtilDunmere.Define("Define_GLOBAL_UNIT_DETECT_RANGE")));
        var sum = default(UnitData);
        foreach (var hero in HeroUnits) sum += hero.UnitData;
        GlobalUnit.UnitData = sum / HeroUnits.Count;
    }

    /// <summary>The unseen caster goes to a place and casts there.</summary>
    /// <param name="skill">Null for the skill that he has already.</param>
    public void CastAt(Vector2 pos, TableSkillData? skill)
    {
        UpdateGlobalUnitStat();
        GlobalObj.Position = pos;
        if (skill is not null) GlobalSkill = new ActorSkill(GlobalUnit, skill);
        GlobalSkill?.StartAlone(() => GlobalSkill = null);
    }

    /// <summary>Of those whom the others fight, the nearest to the anchor, if this hero can get there.</summary>
    public Actor? GetNearTarget(UnitActor unitActor)
    {
        var reach = UtilDunmere.Pow(unitActor.GetRoamDist() + (unitActor.CurrentSkill?.GetSkillDist() ?? 0));
        var (nearest, least) = (default(Actor), float.MaxValue);
        foreach (var hero in HeroUnits)
        {
            if (hero.Target.OrNull() is not UnitActor target || target.IsDead()) continue;
            var distance = Vector2.DistanceSquared(target.Object.Position, Object.Position);
            if (distance < least && distance <= reach) (nearest, least) = (target, distance);
        }
        return nearest;
    }

    /// <summary>Whether a hero may keep his target. In a crowd those who fight hand to hand get more room.</summary>
    public bool CheckTargetDist(UnitActor unitActor, Actor? targetActor)
    {
        if (!targetActor.Exists()) return false;
        var reach = unitActor.CurrentSkill?.GetSkillDist() ?? 0;
        if (unitActor.CurrentSkill is { TableSkillData.index: not 1 } && HeroUnits.Count > UnitManager.MIN_SKILL_DIST_COUNT)
            reach = MathF.Max(reach, UnitManager.MIN_SKILL_DIST);
        return Vector2.DistanceSquared(targetActor.Object.Position, Object.Position) <= UtilDunmere.Pow(reach + unitActor.GetRoamDist());
    }

    /// <summary>The nearest living monster in sight.</summary>
    /// <param name="maxDist">A squared distance.</param>
    public static Actor? GetTarget(Vector2 pos, float maxDist)
    {
        var maps = MapManager.Instance;
        Actor? nearest = null;
        foreach (var spawner in maps.ActiveMonsterSpawners) Search(spawner);
        foreach (var spawner in maps.TempSpawners) Search(spawner);
        return nearest;

        void Search(ActorSpawner spawner)
        {
            foreach (var actor in spawner.ActorList)
            {
                var distance = Vector2.DistanceSquared(actor.Object.Position, pos);
                if (distance >= maxDist || actor.IsDead() || !maps.GetCurrentMap().IsInSight(pos, actor.Object.Position, float.MaxValue)) continue;
                (nearest, maxDist) = (actor, distance);
            }
        }
    }

    /// <summary>Casts a skill that is nobody's own, in the middle of the view.</summary>
    public void CastGlobalSkill(TableSkillData? skill)
    {
        GlobalUnit.Object.Position = WorldCamera.Main?.Object.Position ?? Object.Position;
        GlobalSkill = new ActorSkill(GlobalUnit, skill);
        GlobalSkill.StartAlone(() => GlobalSkill = null);
    }
}
