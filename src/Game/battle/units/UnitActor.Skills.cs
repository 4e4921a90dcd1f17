/*
 * Builds what a unit can do from its level, and for a hero from his equipment. ResetSkill is the
 * full rebuild: it drops charm and runes, loads them again, sums the passives and calls
 * LearnSkills, which picks the skill row, lets runes alter its group and fills _skills through
 * BuildSkills. Stats depend on the passives and are composed after that, if asked for. Artifact,
 * charm and rune skills stay outside _skills, so conditions, hits and counted attacks are passed
 * on to them separately.
 */
namespace Tovrin;

/// <summary>The skills of a unit follow its level; a hero adds those of his artifact, charm and runes.</summary>
public partial class UnitActor
{
    private ActorSkill? _artifactSkill;
    private SpecialItemEffectActor? _artifactEffect;
    private TableCharmData? _tableCharmData;
    private TableRuneGroupData? _tableRuneGroup;
    private readonly AddedSkills _charm = new();
    private readonly AddedSkills _runes = new();

    public IReadOnlyList<ActorSkill> Skills => _skills;

    private static bool IsInEventWorld => UserDataManager.GetCurWorldType() == WORLD_TYPE.EVENT;

    private static bool IsInAbyss => (MapManager.Instance.CurrentField & FIELD_TYPE.ABYSS) != 0;

    /// <summary>The player's record of this hero.</summary>
    private UserHeroData? Record => Team == TEAM.PLAYER ? UserDataManager.UserHero.FindHero(Key) : null;

    /// <summary>Heroes of the abyss are as strong as the player, but learn only by their own level.</summary>
    private int SkillLevel => TableUnitData.IsAbyssHero && Record is { } record ? record.HeroLv : Level;

    /// <param name="update">The stat block is built anew, too.</param>
    public void ResetSkill(bool update)
    {
        // Back to the starting row, because LearnSkills only climbs from the row it finds.
        _tableUnitSkillData = TableAccess.GetTableUnitSkillData(TableUnitData.skillKey);
        // Comes before charm and runes are forgotten, as it works through what they hold.
        ClearPassive();
        ForgetCharmAndRunes();
        // LearnSkills returns early for units outside the player's team and in event worlds
        // without touching the artifact skill, so an old one has to go here. In the abyss it may
        // be taken up again.
        if (Team != TEAM.PLAYER || IsInEventWorld || IsInAbyss) _artifactSkill = null;
        if (Team == TEAM.PLAYER)
        {
            AddCharmSkill();
            AddRuneSkill();
        }
        // Needs the charm and rune tables from above, and SetLvStat needs its sums.
        ResetPassive();
        SetSkill();
        if (update) SetLvStat(false);
        CheckPassive();
    }

    private void ForgetCharmAndRunes()
    {
        (_tableCharmData, _tableRuneGroup) = (null, null);
        _charm.Clear();
        _runes.Clear();
    }

    public void AddCharmSkill()
    {
        _tableCharmData = TableAccess.GetTableCharmData(UserDataManager.UserCharm.GetEquipItemKey(Key));
        _tableCharmData?.SetOwner(this);
        _charm.Take(_tableCharmData?.ActorSkills, _tableCharmData?.PassiveDatas);
    }

    /// <summary>
    /// Only finds the group; its skills are filled in by LearnRunes.
    /// </summary>
    public void AddRuneSkill() => _tableRuneGroup = Logic_Rune.HasGroupRune(Key) ? TableAccess.GetTableRuneGroupData(Logic_Rune.GetRuneGroupKey(Key)) : null;

    public void SetSkill() => LearnSkills(SkillLevel, CC_TYPE.NONE, withArtifact: true);

    public void SetAbyssSkill(int lv)
    {
        // Rows follow SkillLevel, so an abyss hero with a record still learns by HeroLv.
        _lv = lv;
        SetSkill();
    }

    /// <summary>The default attack of an abyss monster carries the element of its dungeon.</summary>
    public void SetAbyssSkillAttribute(CC_TYPE cType) => LearnSkills(Level, cType, withArtifact: !IsInAbyss);

    private IEnumerable<TableUnitSkillData> RowsUpTo(int level) =>
        TableAccess.GetTableUnitSkillDictionary()?.Values.Where(row => row.category == TableUnitData.category && row.level <= level) ?? [];

    private void LearnSkills(int level, CC_TYPE element, bool withArtifact)
    {
        // Takes the highest row within reach: of levels 1, 10, 20 and 30, a unit of level 25 gets
        // 20. A row already held stays unless a higher one turns up.
        foreach (var row in RowsUpTo(level))
            if (_tableUnitSkillData is null || row.level > _tableUnitSkillData.level) _tableUnitSkillData = row;
        _tableSkillGroupData = _tableUnitSkillData?.TableSkillGroupData;
        // Runes swap skill keys in the group, so they come before BuildSkills reads it.
        LearnRunes();
        BuildSkills(element);
        // Ends the old glow before TakeArtifact may start another.
        EndArtifactGlow();
        if (Team != TEAM.PLAYER || IsInEventWorld || !withArtifact) return;
        if (Record is { } record) _addLv = record.DisplayLv - record.Level;
        if (!IsInAbyss || Logic_Abyss.IsActiveArtifact()) TakeArtifact();
    }

    private void LearnRunes()
    {
        if (_tableRuneGroup is not { } group) return;
        foreach (var rune in group.tblSkillRunes)
        {
            (rune.tblPassive, rune.actorSkill) = (null, null);
            // A locked rune stays in the list with both parts empty.
            if (!Logic_Rune.IsUnlockSkillRune(rune.Key, Key)) continue;
            rune.AddSKillData(rune.runeType, true);
            // The last digit of the index names the slot: 12 changes slot 2.
            if (rune is { runeType: RUNE_TYPE.CHANGE_SKILL, tblSkill: { } skill }) ChangeSkillGroupElement(skill.index % 10, skill.Key);
        }
        group.SetOwner(this);
        _runes.Take(group.tblSkillRunes.Select(rune => rune.actorSkill), group.tblSkillRunes.Select(rune => rune.tblPassive));
    }

    /// <summary>Writes into the table's own row: that is why every hero has a skill group for himself.</summary>
    public void ChangeSkillGroupElement(int idx, string skillKey) => _tableSkillGroupData?.ChangeSkill(idx, skillKey);

    /// <summary>Special skills first, then the default attack; a hero's gathering skill last.</summary>
    protected void BuildSkills(CC_TYPE element = CC_TYPE.NONE)
    {
        // Walks through _skills, so it must come before they are cleared.
        ClearRange();
        _skills.Clear();
        if (_tableSkillGroupData is not { } group) return;
        // Indexed by slot, not by order of use; a slot without a skill keeps its empty name.
        string[] animations = ["", "", "", ""];
        int[] order = group.isFirstB
            ? [SkillSlot.B, SkillSlot.A, SkillSlot.Default, SkillSlot.Gathering] : [SkillSlot.A, SkillSlot.B, SkillSlot.Default, SkillSlot.Gathering];
        foreach (var slot in order)
        {
            // A missing row is skipped, so a place in _skills doesn't tell the slot.
            if (TableAccess.GetTableSkillData(group.KeyOf(slot)) is not { } row) continue;
            var skill = new ActorSkill(this, row);
            if (slot == SkillSlot.Default && element != CC_TYPE.NONE) skill.UpdateAbyssSkillAttribute(element);
            _skills.Add(skill);
            animations[slot] = row.animationKey;
        }
        UnitBody?.SetAnimation(group, animations);
    }

    /// <summary>The hero's artifact, once it is unlocked.</summary>
    private ArtifactData? Artifact => UserDataManager.UserInventory.GetArtifactByHero(Key, FIELD_TYPE.NONE) is { IsLock: false } artifact ? artifact : null;

    private void TakeArtifact()
    {
        _artifactSkill = null;
        // A locked or missing artifact leaves the hero with neither its skill nor its glow.
        if (Artifact?.TableArtifactsData is not { } row) return;
        _artifactSkill = new ActorSkill(this, TableAccess.GetTableSkillData(row.skillKey));
        _artifactEffect = StartGlow(row.effect);
    }

    private void EndArtifactGlow()
    {
        _artifactEffect?.OnExit();
        _artifactEffect = null;
    }

    /// <summary>Skills that answer to lost hit points, after every hit.</summary>
    public void AddSkillHpCheck()
    {
        for (var i = 0; i < _skills.Count; i++)
        {
            var skill = _skills[i];
            if (!skill.IsSelfDeadCondition() || !skill.IsReadyNow()) continue;
            StartLastWill(skill);
            // One such skill is enough for a hit: the equipment then doesn't answer it.
            return;
        }
        _artifactSkill?.AnswerHit();
        _charm.AnswerHit();
        _runes.AnswerHit();
    }

    private void StartLastWill(ActorSkill skill) => skill.StartAlone(() =>
    {
        // Without a link the chain ends here. The following skill is made fresh and isn't put into
        // _skills.
        if (LinkOf(skill) is not { } next) return;
        CurrentSkill = new ActorSkill(this, next);
        UnitBody?.ChangeAnimation(next.animationKey);
        UnitBody?.SetIdle();
        CurrentSkill.StartAlone();
    });

    /// <summary>The skill that follows another in a chain.</summary>
    private static TableSkillData? LinkOf(ActorSkill skill)
    {
        if (TableAccess.GetTableLinkSkillDictionary() is not { Count: > 0 } links) return null;
        // The first link that matches wins.
        foreach (var link in links.Values)
            if (link.prevSkill == skill.TableSkillData?.Key) return TableAccess.GetTableSkillData(link.nextSkill);
        return null;
    }

    /// <summary>Starts the ready skills that equipment adds, on a counted attack.</summary>
    public void AddSkillAction(ADD_SKILL_TYPE addSkillType)
    {
        // The type is a set of flags: ARTIFACT and RUNE together start both, and the charm stays
        // quiet.
        if ((addSkillType & ADD_SKILL_TYPE.ARTIFACT) != 0) _artifactSkill?.StartIfReady();
        if ((addSkillType & ADD_SKILL_TYPE.CHARM) != 0) _charm.StartReady();
        if ((addSkillType & ADD_SKILL_TYPE.RUNE) != 0) _runes.StartReady();
    }

    /// <summary>What the player's items hang on one of the hero's own skills.</summary>
    private IReadOnlyList<ActorSkill> ItemSkillsOf(ActorSkill skill) =>
        Team == TEAM.PLAYER && MapManager.Instance.CurrentField != FIELD_TYPE.DEFENCE && UserDataManager.UserHero.GetAddSkill(this, skill.SkillKey) is { } added
            ? added
            : Array.Empty<ActorSkill>();

    /// <summary>Tells all skills that something happened to the unit.</summary>
    public void AddCondition(CONDITION_TYPE type)
    {
        foreach (var skill in _skills) skill.AddSkillCondition(type);
        _artifactSkill?.AddSkillCondition(type);
        _tableCharmData?.AddCondition(type);
        _tableRuneGroup?.AddCondition(type);
        if (Team != TEAM.PLAYER) return;
        // On the defence field ItemSkillsOf gives an empty list, so nothing is told here.
        foreach (var skill in _skills)
            foreach (var added in ItemSkillsOf(skill)) added.AddSkillCondition(type);
    }
}
