namespace Tovrin;

/// <summary>Where a skill beyond a hero's own comes from.</summary>
[Flags]
public enum ADD_SKILL_TYPE
{
    NONE = 0,
    ARTIFACT = 1,
    CHARM = 2,
    RUNE = 4,
    ITEM = 8,
    ALL = ARTIFACT | CHARM | RUNE | ITEM,
}

/// <summary>What a charm or a set of runes gives to one hero: skills that fire beside his own, and bonuses that hang on conditions.</summary>
public sealed class AddedSkills
{
    private readonly List<ActorSkill> _skills = [];
    private readonly List<TablePassiveData> _passives = [];

    public void Take(IEnumerable<ActorSkill?>? skills, IEnumerable<TablePassiveData?>? passives)
    {
        Clear();
        _skills.AddRange(skills?.OfType<ActorSkill>() ?? []);
        _passives.AddRange(passives?.OfType<TablePassiveData>() ?? []);
    }

    public void Clear()
    {
        _skills.Clear();
        _passives.Clear();
    }

    // By index: a skill's hit may come back to its owner and have the lists built anew.
    public void StartReady()
    {
        for (var i = 0; i < _skills.Count; i++) _skills[i].StartIfReady();
    }

    public void AnswerHit()
    {
        for (var i = 0; i < _skills.Count; i++) _skills[i].AnswerHit();
    }

    /// <summary>The passives build on each other: the first whose condition fails ends the walk.</summary>
    public void CheckPassives(UnitActor owner)
    {
        for (var i = 0; i < _passives.Count; i++)
        {
            var passive = _passives[i];
            var holds = passive.CheckCondition();
            Switch(owner, passive, holds);
            if (!holds) return;
        }
    }

    public void ClearPassives(UnitActor owner)
    {
        for (var i = 0; i < _passives.Count; i++) Switch(owner, _passives[i], false);
    }

    /// <summary>Puts the bonuses that hold now into a stat block that was made anew.</summary>
    public void Restore(UnitActor owner)
    {
        foreach (var passive in _passives)
            if (passive.IsApply) Count(owner, passive, true);
    }

    private static void Switch(UnitActor owner, TablePassiveData passive, bool on)
    {
        if (passive.IsApply == on) return;
        passive.IsApply = on;
        foreach (var row in TableAccess.GetUpgradeStats(passive.stats))
            if (row is { addStat: UNIT_STAT.NONE, addUpgrade: UPGRADE_STAT.LEVEL }) owner.UpdateLevelStat(row);
        Count(owner, passive, on);
    }

    private static void Count(UnitActor owner, TablePassiveData passive, bool on)
    {
        foreach (var row in TableAccess.GetUpgradeStats(passive.stats))
        {
            if (row.addStat == UNIT_STAT.NONE) continue;
            if (row.upgradeType == ADDITION_TYPE.MULTIPLICATION) owner.UnitData.MultiStat(row.addStat, on ? 1 + row.addValue : 1 / (1 + row.addValue));
            else owner.UnitData.AddStat(row.addStat, on ? row.addValue : -row.addValue);
        }
    }
}
