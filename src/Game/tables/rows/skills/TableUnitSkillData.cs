namespace Tovrin;

/// <summary>What a unit can do from a level on.</summary>
public partial class TableUnitSkillData
{
    public TableSkillGroupData? TableSkillGroupData { get; private set; }

    public TableUpgradeStatData? TableUpgradeStatData { get; private set; }

    public override void Initialize()
    {
        TableSkillGroupData = TableAccess.GetTableSkillGroupData(skillGroup);
        TableUpgradeStatData = TableAccess.GetTableUpgradeStatData(passive);
    }
}
