namespace Tovrin;

/// <summary>Bonuses that hold while a condition does.</summary>
public partial class TablePassiveData
{
    /// <summary>Null for bonuses that always hold.</summary>
    [field: NonSerialized]
    public SkillCondition? SkillCondition { get; private set; }

    /// <summary>Its owner has the bonuses at the moment.</summary>
    [field: NonSerialized]
    public bool IsApply { get; set; }

    public override void Initialize()
    {
        IsApply = false;
        SkillCondition = condition.Length == 0 ? null : new SkillCondition(condition, null, 0);
    }

    /// <summary>For a charm or a rune, which measures the condition by itself.</summary>
    public TablePassiveData OwnCopy()
    {
        var copy = Util.DeepClone(this)!;
        copy.Initialize();
        return copy;
    }

    public bool CheckCondition()
    {
        SkillCondition?.UpdateCondition(-1);
        return SkillCondition?.CheckCondition() ?? true;
    }

    public void SetOwner(UnitActor unit)
    {
        IsApply = false;
        SkillCondition?.SetOwner(unit);
    }
}
