namespace Tovrin;

/// <summary>The skills of a unit from a level on.</summary>
public partial class TableSkillGroupData
{
    /// <summary>The keys by slot; a rune may replace each.</summary>
    private string[] _keys = ["", "", "", ""];

    public new string defaultSkill => _keys[SkillSlot.Default];

    public new string gatheringSkill => _keys[SkillSlot.Gathering];

    public new string skillA => _keys[SkillSlot.A];

    public new string skillB => _keys[SkillSlot.B];

    public TableSkillData? DefaultSkill { get; private set; }

    public TableSkillData? GatheringSkill { get; private set; }

    public TableSkillData? SkillA { get; private set; }

    public TableSkillData? SkillB { get; private set; }

    public override void Initialize()
    {
        _keys = [base.defaultSkill, base.gatheringSkill, base.skillA, base.skillB];
        DefaultSkill = TableAccess.GetTableSkillData(defaultSkill);
        GatheringSkill = TableAccess.GetTableSkillData(gatheringSkill);
        SkillA = TableAccess.GetTableSkillData(skillA);
        SkillB = TableAccess.GetTableSkillData(skillB);
    }

    public string KeyOf(int slot) => _keys[slot];

    /// <returns>-1 for a skill that is not of this group.</returns>
    public int SlotOf(string? key) => Array.IndexOf(_keys, key);

    public void ChangeSkill(string key) => ChangeSkill(SkillSlot.Default, key);

    public void ChangeSkill(int slot, string key)
    {
        if (slot is >= 0 and < SkillSlot.Count) _keys[slot] = key;
    }
}
