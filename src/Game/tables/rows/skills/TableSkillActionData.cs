namespace Tovrin;

/// <summary>One action of a skill: whom it reaches, and what it does to them.</summary>
public partial class TableSkillActionData
{
    public TableRangeDataData? TableRangeData { get; private set; }

    public TableBulletData? TableBulletData { get; private set; }

    public TableEffectData? StartEffect { get; private set; }

    public TableEffectData? HitEffect { get; private set; }

    public SKILL_TARGET_TYPE TargetType { get; private set; }

    /// <summary>The element of the action. In the Underfloor a skill may give its rows another one.</summary>
    public CC_TYPE Attribute { get; set; }

    public override void Initialize()
    {
        TableRangeData = TableAccess.GetTableRangeDataData(skillRangeKey);
        TableBulletData = TableAccess.GetTableBulletData(bulletKey);
        StartEffect = TableAccess.GetTableEffectData(startEffect);
        HitEffect = TableAccess.GetTableEffectData(hitEffect);
        TargetType = (SKILL_TARGET_TYPE)skillTarget;
        Attribute = (CC_TYPE)skillAttribute;
        if (TableBulletData is not null) TableBulletData.TargetType = TargetType;
    }
}
