namespace Tovrin;

/// <summary>A skill of a unit, built from a row of the Skill table: when it may start, what it does, how long it rests.</summary>
public sealed partial class ActorSkill(UnitActor? unit, TableSkillData? row)
{
    public UnitActor? Unit { get; private set; } = unit;

    public TableSkillData? TableSkillData { get; } = row;

    /// <summary>A cast of this skill counts as an attack.</summary>
    public bool AtkCnt { get; set; }
}
