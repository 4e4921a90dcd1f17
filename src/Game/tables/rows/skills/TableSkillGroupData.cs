namespace Tovrin;

/// <summary>The skills of a unit from a level on.</summary>
public partial class TableSkillGroupData
{
    /// <summary>The key of the default skill, which a rune may replace.</summary>
    public new string defaultSkill { get; private set; } = "";

    public TableSkillData? DefaultSkill { get; private set; }

    public TableSkillData? GatheringSkill { get; private set; }

    public TableSkillData? SkillA { get; private set; }

    public TableSkillData? SkillB { get; private set; }

    public override void Initialize()
    {
        defaultSkill = base.defaultSkill;
        DefaultSkill = TableAccess.GetTableSkillData(defaultSkill);
        GatheringSkill = TableAccess.GetTableSkillData(gatheringSkill);
        SkillA = TableAccess.GetTableSkillData(skillA);
        SkillB = TableAccess.GetTableSkillData(skillB);
    }

    public void ChangeSkill(string key) => defaultSkill = key;
}
