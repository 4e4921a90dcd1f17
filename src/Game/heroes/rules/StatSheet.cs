namespace Tovrin;

/// <summary>
/// The stats of a hero who stands on no field, added up source by source. Amounts count at once; factors are summed and count at the end,
/// so that two of 10 and 20 percent make 30.
/// </summary>
/// <param name="powerOnly">Takes only the bonuses to health and damage that are meant for this hero's attribute.</param>
internal sealed class StatSheet(TableUnitData hero, bool powerOnly)
{
    private const SKILL_TARGET_TYPE Attributes = SKILL_TARGET_TYPE.STR | SKILL_TARGET_TYPE.DEX | SKILL_TARGET_TYPE.INT;

    private readonly Dictionary<UNIT_STAT, float> _factors = [];
    private UnitData _stats;

    private TableCharmData? Charm => TableAccess.GetTableCharmData(UserDataManager.UserCharm.GetEquipItemKey(hero.Key));

    /// <summary>The level's own stats, the world's, the potential and the skills learnt.</summary>
    public void AddGrowth(int level, int skillLv)
    {
        var row = TableAccess.GetTableUnitStatDictionary()?.Find(row => row.category == hero.category && row.level == level) ?? hero.TableUnitStatData
            ?? throw new InvalidDataException($"Table UnitStat has no row {hero.statKey}, which {hero.Key} needs");
        _stats = new UnitData(row);
        _stats.CurrentHP = _stats.AddStat(UNIT_STAT.HP, row.growthHp * level);
        _stats.AddStat(UNIT_STAT.DAMAGE, row.growthDamage * level);
        UtilDunmere.AddMainWorldStat(ref _stats, _factors);
        UtilDunmere.AddEventWorldStat(ref _stats, _factors);

        foreach (var bonus in TableAccess.GetUpgradeStats(Logic_Potential.GetAddUpgradeCurStatKeys(hero.Key))) Apply(bonus);
        foreach (var skill in TableAccess.GetTableUnitSkillDataByCategory(hero.category))
            if (skill.level <= (skillLv < 0 ? level : skillLv)) ApplyOwn(skill.TableUpgradeStatData);
    }

    public void AddArtifact(ArtifactData artifact, List<EquipmentItemData> parts)
    {
        if (artifact.TableArtifactsData is not { } row) return;
        _stats.AddStat(row.stat, row.value + (row.addValue * artifact.Level));
        foreach (var bonus in parts.SelectMany(static part => part.GetOptionStats().Prepend(part.TableEquipData.MaintOptionData))) ApplyOwn(bonus);
    }

    public void AddCharmAndRunes()
    {
        if (Charm is { TableUpgradeStatData: { } bonus } charm) _stats.AddStat(bonus.addStat, charm.GetUpgradeStatValue(UserDataManager.UserCharm.GetData(charm.Key)?.Lv ?? 1));
        foreach (var rune in Logic_Rune.GetAvailableGroup(hero.Key)?.tblStatRunes ?? [])
            if (rune.tblStat is { } stat && Logic_Rune.GetRuneLevel(hero.Key, rune.Key) is > 0 and var level) Add(stat.addStat, stat.upgradeType, rune.GetStat(level));
    }

    /// <summary>What holds for everybody, then what holds for the hero's attribute.</summary>
    public void AddSums(Func<UNIT_ATTRIBUTE, Dictionary<UNIT_STAT, LevelStatData>> sumsOf)
    {
        UtilDunmere.AddSums(ref _stats, _factors, sumsOf(UNIT_ATTRIBUTE.NONE));
        if (hero.attribute != UNIT_ATTRIBUTE.NONE) UtilDunmere.AddSums(ref _stats, _factors, sumsOf(hero.attribute));
    }

    /// <summary>The bonuses of the worn charm whose conditions hold now.</summary>
    public IEnumerable<TableUpgradeStatData> CharmPassives() => (Charm?.PassiveDatas ?? [])
        .Where(static passive => passive.CheckCondition()).SelectMany(static passive => TableAccess.GetUpgradeStats(passive.stats));

    /// <summary>A bonus for everybody, or for all of one attribute.</summary>
    /// <param name="times">-1 takes it away.</param>
    public void AddShared(TableUpgradeStatData bonus, int times)
    {
        if (bonus.UpgradeTarget != SKILL_TARGET_TYPE.MINE && IsMeantFor(bonus)) Add(bonus.addStat, bonus.upgradeType, bonus.addValue * times);
    }

    public void AddGear(EquipmentItemData gear, FIELD_TYPE fieldType)
    {
        if (gear is { TotalLv: > 0, TableEquipData.Growth: { } growth })
            Add(growth.addStat, growth.upgradeType, growth.upgradeType == ADDITION_TYPE.MULTIPLICATION ? growth.addValue : growth.addValue * gear.TotalLv);
        Apply(gear.TableEquipData.MaintOptionData);
        foreach (var option in gear.GetOptionStats()) Apply(option);

        if (TableAccess.GetTableAbsStData(gear.AbsMain) is { } main && !LiveField.IsWithin(main.UpgradeField)) return;
        foreach (var key in gear.AddMains.Prepend(gear.AbsMain)) ApplyAbyssOption(key, LiveField.Kind);
        foreach (var key in gear.AbsSub ?? []) ApplyAbyssOption(key, fieldType);
    }

    public void Add(UNIT_STAT stat, ADDITION_TYPE type, float value) => UtilDunmere.AddBonus(ref _stats, _factors, stat, type, value);

    /// <summary>A factor that is not summed with the others.</summary>
    public void Multiply(UNIT_STAT stat, float more) => _stats.MultiStat(stat, 1 + more);

    /// <summary>Lets the factors count that were summed so far.</summary>
    public UnitData Total()
    {
        foreach (var (stat, more) in _factors) Multiply(stat, more);
        _factors.Clear();
        return _stats;
    }

    private void ApplyAbyssOption(string? key, FIELD_TYPE field)
    {
        if (TableAccess.GetTableAbsStData(key) is { statType: RUNE_TYPE.STAT } option && option.UpgradeField.HasFlag(field))
            Apply(TableAccess.GetTableUpgradeStatData(option.upgradeKey));
    }

    private void ApplyOwn(TableUpgradeStatData? bonus)
    {
        if (bonus?.UpgradeTarget == SKILL_TARGET_TYPE.MINE) Apply(bonus);
    }

    private void Apply(TableUpgradeStatData? bonus)
    {
        if (bonus is not null && (!powerOnly || CountsForPower(bonus))) Add(bonus.addStat, bonus.upgradeType, bonus.addValue);
    }

    private bool CountsForPower(TableUpgradeStatData bonus) =>
        bonus is { addUpgrade: not UPGRADE_STAT.SKILL, addStat: UNIT_STAT.HP or UNIT_STAT.DAMAGE } && IsMeantFor(bonus);

    private bool IsMeantFor(TableUpgradeStatData bonus)
    {
        var own = hero.attribute == UNIT_ATTRIBUTE.NONE ? 0 : (SKILL_TARGET_TYPE)((int)SKILL_TARGET_TYPE.STR << (int)hero.attribute);
        return (bonus.UpgradeTarget & Attributes & ~own) == 0;
    }
}
