namespace Tovrin;

/// <summary>A skill: how it is cast, how long it rests, what it does.</summary>
public partial class TableSkillData
{
    public TableEffectData? castingEffect { get; private set; }

    public TableEffectData? startingEffect { get; private set; }

    /// <summary>The reach, squared.</summary>
    public float Skill_Dist { get; private set; }

    /// <summary>Its text takes the rate of its first action, in percent.</summary>
    public string Description() => UtilDunmere.Format(
        UtilDunmere.Localize(this), UtilDunmere.ToIntRound((TableAccess.GetTableSkillActionData(skillActions.FirstOrDefault())?.skillRateValue ?? 0) * 100));

    public override void Initialize()
    {
        Skill_Dist = skillDistance * skillDistance;
        castingEffect = TableAccess.GetTableEffectData(castEffect);
        startingEffect = TableAccess.GetTableEffectData(startEffect);
    }
}
