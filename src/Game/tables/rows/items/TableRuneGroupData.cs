/*
 * Resolves a hero's rune keys into rows, then passes the owner and condition events on to the
 * skill runes. Both lists are empty until Initialize has run, and the stat runes take no part in
 * the events.
 */
namespace Tovrin;

/// <summary>The runes of one hero.</summary>
public partial class TableRuneGroupData
{
    public List<TableRuneData> tblStatRunes { get; private set; } = [];

    /// <summary>In the order in which they unlock.</summary>
    public List<TableRuneData> tblSkillRunes { get; private set; } = [];

    public override void Initialize()
    {
        // A key without a row is dropped, so a position here can differ from the one in statKeys.
        tblStatRunes = [.. statKeys.Select(TableAccess.GetTableRuneData).OfType<TableRuneData>()];
        tblSkillRunes = [.. skillKeys.Select(TableAccess.GetTableRuneData).OfType<TableRuneData>()];
    }

    public void SetOwner(UnitActor unit)
    {
        foreach (var rune in tblSkillRunes)
        {
            // A rune on which AddSKillData has set up nothing holds null in both and is passed
            // over.
            rune.tblPassive?.SetOwner(unit);
            rune.actorSkill?.SetOwner(unit);
        }
    }

    public void AddCondition(CONDITION_TYPE conditionType)
    {
        foreach (var rune in tblSkillRunes)
        {
            rune.tblPassive?.SkillCondition?.AddCondition(conditionType);
            rune.actorSkill?.AddSkillCondition(conditionType);
        }
    }

    public void UpdateCondition()
    {
        foreach (var rune in tblSkillRunes)
        {
            rune.tblPassive?.SkillCondition?.UpdateCondition(-1);
            rune.actorSkill?.UpdateSkillCondition();
        }
    }
}
