namespace Tovrin;

public partial class UnitActor
{
    /// <summary>Where it belongs: a hero to the party, a beast to its patch.</summary>
    public Vector2 BasePosition
    {
        get => Team == TEAM.PLAYER && HeroManager.IsValid() ? HeroManager.Instance.Object.Position : _basePosition;
        set => _basePosition = value;
    }

    public float GetBasePositionDistance() => Vector2.DistanceSquared(Object.Position, BasePosition);

    /// <summary>Squared, like all distances of the fight. Giants are met at their sides, not between their feet.</summary>
    public float GetTargetPositionDistance()
    {
        if (!Target.Exists()) return 0;
        var (squared, girth) = (Vector2.DistanceSquared(Object.Position, Target.Object.Position), (Body?.Girth ?? 0) + (Target.Body?.Girth ?? 0));
        return girth <= 0 ? squared : UtilDunmere.Pow(MathF.Max(MathF.Sqrt(squared) - girth, 0));
    }

    public float GetRoamDist()
    {
        var units = UnitManager.Instance;
        if (HeroManager.Instance.IsCamp) return Team == TEAM.PLAYER ? units.HeroReturnDist_Camp : units.MonsterRoamDist_Camp;
        return Team == TEAM.PLAYER ? units.HeroReturnDist_Normal : units.MonsterRoamDist_Normal;
    }

    public float GetRoamDistSqr()
    {
        var distance = GetRoamDist() + (CurrentSkill is { TableSkillData.index: not 1 } skill && skill.GetSkillDist() < UnitManager.MIN_SKILL_DIST ? 4 : 1);
        return distance * distance;
    }

    public bool CheckTargetDist()
    {
        if (!Target.Exists()) return false;
        var reach = CurrentSkill?.GetSkillDist() ?? 0;
        if (Team != TEAM.PLAYER) reach += TotalStat.DetectUnitRange;
        else
        {
            if (reach < UnitManager.MIN_SKILL_DIST && CurrentSkill is { TableSkillData.index: not 1 }
                && HeroManager.Instance.GetHeroCount() > UnitManager.MIN_SKILL_DIST_COUNT) reach = UnitManager.MIN_SKILL_DIST;
            reach += GetRoamDist();
        }
        return reach * reach >= GetTargetPositionDistance();
    }

    public void InitRandomDir()
    {
        if (Target.Exists()) RandomMoveDir = Object.Position - Target.Object.Position;
    }
}
