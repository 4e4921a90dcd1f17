namespace Tovrin;

/// <summary>What a hero has learnt for one figure of a skill: an amount, and a part of the raised figure. Others have learnt nothing.</summary>
public readonly record struct SkillPassive(float Add, float Multi)
{
    private const float Least = 0.001f;

    public static SkillPassive Of(UnitActor? unit, int skillKey, SKILL_STAT stat)
    {
        if (unit is not { Team: TEAM.PLAYER } || UserDataManager.UserHero.GetSkillPassiveData(skillKey, stat) is not { } data) return default;
        return new SkillPassive(MathF.Abs(data.addValue) < Least ? 0 : data.addValue, data.multiValue);
    }

    /// <summary>Figures of 0 are off, and stay so.</summary>
    public float Raise(float value) => value <= 0 ? value : (value + Add) * (1 + Multi);

    public int RaiseCount(int count)
    {
        count += UtilDunmere.ToIntRound(Add);
        return count + UtilDunmere.ToIntRound(Multi * count);
    }

    /// <summary>For thresholds, which passives make smaller.</summary>
    public float Lower(float value) => UtilDunmere.ToIntRound((value - Add) - ((value - Add) * Multi));
}
