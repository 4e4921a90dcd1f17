namespace Tovrin;

/// <summary>When a skill or a passive comes into force: several checks, of which one or all must hold.</summary>
public partial class TableSkillConditionData
{
    public List<SkillCheckData> SkillCheckDatas { get; } = [];

    public override void Initialize()
    {
        SkillCheckDatas.Clear();
        var count = Math.Min(conditionTypes.Count, Math.Min(conditionCompares.Count, conditionValues.Count));
        for (var i = 0; i < count; i++)
        {
            // Distances are measured squared.
            var value = conditionTypes[i] == CONDITION_TYPE.DIST ? conditionValues[i] * conditionValues[i] : conditionValues[i];
            SkillCheckDatas.Add(new SkillCheckData(conditionTypes[i], conditionCompares[i], value));
        }
    }
}
