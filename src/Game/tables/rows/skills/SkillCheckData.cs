namespace Tovrin;

/// <summary>One check of a condition.</summary>
public sealed record SkillCheckData(CONDITION_TYPE ConditionType, COMPARE_TYPE CompareType, float ConditionValue);
