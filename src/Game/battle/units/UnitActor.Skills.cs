namespace Tovrin;

public partial class UnitActor
{
    protected ActorSkill? _artifactSkill;
    private SpecialItemEffectActor? _artifactEffect;

    public IReadOnlyList<ActorSkill> Skills => _skills;

    public void ResetSkill(bool update)
    {
        _tableUnitSkillData = TableAccess.GetTableUnitSkillData(TableUnitData.skillKey);
        ClearPassive();
        _artifactSkill = null;
        ResetPassive();
        SetSkill();
        if (update) SetLvStat(false);
        CheckPassive();
    }

    /// <summary>The level that its skills follow.</summary>
    private int SkillLevel => Level;

    private IEnumerable<TableUnitSkillData> ReachedRows =>
        TableAccess.GetTableUnitSkillDictionary()?.Values.Where(row => row.category == TableUnitData.category && row.level <= SkillLevel) ?? [];

    /// <summary>Special skills first, then the default attack; a hero's gathering skill last.</summary>
    public virtual void SetSkill()
    {
        foreach (var row in ReachedRows)
            if (_tableUnitSkillData is null || row.level > _tableUnitSkillData.level) _tableUnitSkillData = row;
        _tableSkillGroupData = _tableUnitSkillData?.TableSkillGroupData;
        _skills.Clear();
        if (_tableSkillGroupData is { } group)
        {
            var animations = new string[] { "", "", "", "" };
            (string Key, int Slot)[] order = group.isFirstB
                ? [(group.skillB, 3), (group.skillA, 2), (group.defaultSkill, 0), (group.gatheringSkill, 1)]
                : [(group.skillA, 2), (group.skillB, 3), (group.defaultSkill, 0), (group.gatheringSkill, 1)];
            foreach (var (key, slot) in order)
            {
                if (string.IsNullOrEmpty(key) || TableAccess.GetTableSkillData(key) is not { } row) continue;
                _skills.Add(new ActorSkill(this, row));
                animations[slot] = row.animationKey;
            }
            UnitBody?.SetAnimation(group, animations);
        }
        EndArtifact();
    }

    private void EndArtifact()
    {
        _artifactEffect?.OnExit();
        _artifactEffect = null;
    }

    /// <summary>Skills that answer to lost hit points, after every hit.</summary>
    public void AddSkillHpCheck()
    {
        foreach (var skill in _skills.ToArray())
        {
            if (!skill.IsSelfDeadCondition()) continue;
            skill.UpdateSkillCondition();
            if (!skill.CheckSkill()) continue;
            skill.StartSkill(0, () => StartLinked(skill), 0);
            return;
        }
        if (_artifactSkill is { } artifact && artifact.IsHpCondition())
        {
            artifact.UpdateSkillCondition();
            if (artifact.CheckSkill()) artifact.StartSkill(0, null, 0);
        }
    }

    private void StartLinked(ActorSkill ended)
    {
        if (LinkOf(ended) is not { } link || TableAccess.GetTableSkillData(link.nextSkill) is not { } row) return;
        CurrentSkill = new ActorSkill(this, row);
        UnitBody?.ChangeAnimation(row.animationKey);
        UnitBody?.SetIdle();
        CurrentSkill.StartSkill(0, null, 0);
    }

    protected static TableLinkSkillData? LinkOf(ActorSkill? skill) =>
        skill?.TableSkillData is { } row ? TableAccess.GetTableLinkSkillDictionary()?.Values.FirstOrDefault(link => link.prevSkill == row.Key) : null;

    /// <summary>Starts the ready skills that equipment adds, on a counted attack.</summary>
    public void AddSkillAction(ADD_SKILL_TYPE addSkillType)
    {
        if ((addSkillType & ADD_SKILL_TYPE.ARTIFACT) != 0 && _artifactSkill is { } artifact && artifact.CheckSkill()) artifact.StartSkill(0, null, 0);
    }

    /// <summary>Tells all skills that something happened to the unit.</summary>
    public void AddCondition(CONDITION_TYPE type)
    {
        foreach (var skill in _skills.ToArray()) skill.AddSkillCondition(type);
        _artifactSkill?.AddSkillCondition(type);
    }
}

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
