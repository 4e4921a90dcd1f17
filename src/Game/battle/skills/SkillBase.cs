namespace Tovrin;

/// <summary>What an action does to its targets: damage, healing, movement, crowd control.</summary>
public abstract partial class SkillBase;

/// <summary>The numbers of one firing.</summary>
public readonly record struct SkillActionValue(float Value, float Duration, float Interver);
