namespace Tovrin;

public partial class UnitActor
{
    /// <summary>Squared.</summary>
    private const float LeaderReach = 2;

    /// <summary>In a nook the last of ten finds no place within the leash. So far for each hero he still belongs to them.</summary>
    private const float NookRoom = 0.9f;

    /// <summary>Where it belongs: a hero to the party, a beast to its patch.</summary>
    public Vector2 BasePosition
    {
        get => Team == TEAM.PLAYER && HeroManager.IsValid() ? HeroManager.Instance.Object.Position : _basePosition;
        set => _basePosition = value;
    }

    public float GetBasePositionDistance() => Vector2.DistanceSquared(Object.Position, BasePosition);

    /// <summary>Whoever can't get nearer because the others stand there is home, however large the party.</summary>
    public bool IsHome => UnitBody?.NavAgent?.IsKeptFrom(BasePosition) == true
        && GetBasePositionDistance() <= (HasToArrive ? LeaderReach : MathF.Max(GetRoamDistSqr(), UtilDunmere.Pow(NookRoom * HeroManager.Instance.GetHeroCount())));

    /// <summary>A party that is led home has its fire lit by the leader, so there he comes nearer than the others. Elsewhere he would only run on the spot behind them, if there are any.</summary>
    private bool HasToArrive => this == UnitManager.Instance.LeaderHero
        && (HeroManager.Instance.GetHeroCount() == 1 || MapManager.Instance.IsCampToLight(BasePosition));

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
