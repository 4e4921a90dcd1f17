namespace Tovrin;

/// <summary>When a skill or a passive comes into force.</summary>
public sealed partial class SkillCondition;
