namespace Tovrin;

/// <summary>A skill: how it is cast, how long it rests, what it does.</summary>
public partial class TableSkillData
{
    public TableEffectData? castingEffect { get; private set; }

    public TableEffectData? startingEffect { get; private set; }

    /// <summary>The reach, squared.</summary>
    public float Skill_Dist { get; private set; }

    public override void Initialize()
    {
        Skill_Dist = skillDistance * skillDistance;
        castingEffect = TableAccess.GetTableEffectData(castEffect);
        startingEffect = TableAccess.GetTableEffectData(startEffect);
    }
}
