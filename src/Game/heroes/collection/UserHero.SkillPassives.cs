namespace Tovrin;

/// <summary>Bonuses to skills, and the skills that gear adds.</summary>
public partial class UserHero
{
    private readonly Dictionary<int, LevelStatData> _skillPassives = [];
    private readonly Dictionary<int, List<ActorSkill>> _skillActorDatas = [];
    private readonly Dictionary<string, ActorSkill> _autoSkillActorDatas = [];

    public LevelStatData GetSkillPassiveData(int skillKey, SKILL_STAT skillStat) => _skillPassives.Entry(SkillPassiveKey(skillKey, skillStat));

    /// <summary>By skill number × 100 + <see cref="SKILL_STAT"/>.</summary>
    public Dictionary<int, LevelStatData> GetSkillPassiveDataDictionary() => _skillPassives;

    public void ClearSkillPassiveDataDictionary() => _skillPassives.Clear();

    public void AddSkillPassive(int key, LevelStatData data) => _skillPassives[key] = data;

    /// <summary>The symbols of the defence: of each kind only the highest counts. True when this one is the highest now.</summary>
    public bool AddSkillPassive(TableUpgradeStatData stat)
    {
        if (stat.addUpgrade != UPGRADE_STAT.SKILL) return false;
        var sum = GetSkillPassiveData(stat.targetSkill, stat.addSkill);
        if (stat.addValue <= ValueOf(sum, stat.upgradeType)) return false;
        if (stat.upgradeType == ADDITION_TYPE.MULTIPLICATION) sum.multiValue = stat.addValue;
        else sum.addValue = stat.addValue;
        return true;
    }

    /// <summary>Takes a symbol of the defence away, if it is the one that counts.</summary>
    public void RemoveSkillPassive(TableUpgradeStatData stat)
    {
        var key = SkillPassiveKey(stat.targetSkill, stat.addSkill);
        if (stat.addUpgrade == UPGRADE_STAT.SKILL && _skillPassives.TryGetValue(key, out var sum) && ValueOf(sum, stat.upgradeType) == stat.addValue)
            _skillPassives.Remove(key);
    }

    public void AddStoryPassive(TableUpgradeStatData? stat, int category)
    {
        if (stat is not null) GetSkillPassiveData(category, stat.addSkill).Raise(stat);
    }

    /// <param name="targetSkill">The skill that the new one follows; 0 lets it run by itself, for the whole party.</param>
    public void AddSkillActor(int targetSkill, string skillKey)
    {
        if (TableAccess.GetTableSkillData(skillKey) is not { } row) return;
        if (targetSkill != 0) _skillActorDatas.Entry(targetSkill).Add(new ActorSkill(null, row));
        else if (!_autoSkillActorDatas.ContainsKey(skillKey)) _autoSkillActorDatas[skillKey] = new ActorSkill(LiveField.Party?.GlobalUnit, row);
    }

    /// <summary>The skills that follow a skill, handed to the unit that casts it.</summary>
    public List<ActorSkill>? GetAddSkill(UnitActor unit, int targetSkill)
    {
        if (!_skillActorDatas.TryGetValue(targetSkill, out var skills)) return null;
        foreach (var skill in skills) skill.SetOwner(unit);
        return skills;
    }

    public Dictionary<string, ActorSkill> GetAutoSkillDatas() => _autoSkillActorDatas;

    private void AddSkillBonus(TableUpgradeStatData stat, EquipmentItemData? item, float growth)
    {
        // Each further factor works on what the earlier ones have left, so that a cooldown never falls to nothing.
        var sum = GetSkillPassiveData(stat.targetSkill, stat.addSkill);
        if (stat.upgradeType == ADDITION_TYPE.MULTIPLICATION && sum.multiValue > 0) sum.multiValue = 1 - ((1 - stat.addValue - growth) * (1 - sum.multiValue));
        else sum.Raise(stat.upgradeType, stat.addValue + growth);

        foreach (var engraved in TableAccess.GetUpgradeStats(item?.MainOptions))
            if (engraved.addUpgrade == UPGRADE_STAT.SKILL) GetSkillPassiveData(engraved.targetSkill, engraved.addSkill).Raise(engraved);
    }

    private static int SkillPassiveKey(int skill, SKILL_STAT stat) => (skill * 100) + (int)stat;

    private static float ValueOf(LevelStatData sum, ADDITION_TYPE type) => type == ADDITION_TYPE.MULTIPLICATION ? sum.multiValue : sum.addValue;
}
