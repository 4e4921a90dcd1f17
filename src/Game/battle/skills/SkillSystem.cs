namespace Tovrin;

/// <summary>What happens when a unit has had enough of one kind of crowd control.</summary>
public sealed class SkillSystem : MonoSingletonWithCreateDontDestory<SkillSystem>
{
    public Dictionary<CC_TYPE, CCSkillData> Skills { get; } = [];

    public void Initialize()
    {
        Skills.Clear();
        foreach (var kind in Enum.GetValues<CC_TYPE>())
            if (kind != CC_TYPE.NONE) Skills[kind] = new CCSkillData(kind);
    }

    /// <summary>Fires the kind's last skill at the target, in the caster's name.</summary>
    public bool StartMaxSkill(UnitActor unitActor, UnitActor target, CC_TYPE ccType)
    {
        if (Skills.GetValueOrDefault(ccType)?.Skill is not { } skill) return false;
        skill.SetOwner(unitActor);
        skill.SkillAction(target.GetCenterPosition(), 0, null, Vector2.Zero);
        return true;
    }
}

/// <summary>The row of a kind of crowd control, and its last skill.</summary>
public sealed class CCSkillData
{
    public CCSkillData(CC_TYPE ccType)
    {
        TableCcData = TableAccess.GetTableCCDictionary()?.Values.FirstOrDefault(row => row.type == ccType);
        if (TableCcData is { skill.Length: > 0 } row) Skill = new ActorSkill(null, TableAccess.GetTableSkillData(row.skill));
    }

    public TableCCData? TableCcData { get; }

    public ActorSkill? Skill { get; }

    public bool IsMax(int count) => TableCcData is { maxCount: >= 0 and var most } && count >= most;
}
