/*
 * Composes the base block and answers what a stat is worth right now. Compose starts from the
 * table row, adds growth by level and then the player's bonuses; SetLvStat keeps the result, while
 * StatsWith only hands it out. GetStat joins the base block with AddUnitData and applies curse,
 * slow and limits where they belong, so callers get the effective value.
 */
namespace Tovrin;

public partial class UnitActor
{
    /// <summary>The honesty box: it owns up a little with every hit.</summary>
    public const string HonestyBox = "Unit000624";

    /// <summary>Builds the base block anew. Hit points stay as they are, at most the new maximum.</summary>
    public virtual void SetLvStat(bool init)
    {
        // Compose replaces the whole block, so the hit points are saved first. With 80 left and a
        // new maximum of 60 the unit has 60; with init the fresh block's own value counts, under
        // the same limit.
        var current = UnitData.CurrentHP;
        Compose([]);
        if (!init) UnitData.CurrentHP = current;
        UnitData.CurrentHP = MathF.Min(UnitData.CurrentHP, UnitData.MaxHP);
    }

    /// <summary>The base block as it would be if the player had these bonuses, too.</summary>
    public UnitData StatsWith(IEnumerable<string> upgrades)
    {
        // Compose writes to the field itself, so the present block is set aside and comes back in
        // the swap below, after charm and runes have had their turn on the trial one.
        var present = UnitData;
        Compose(upgrades);
        _charm.Restore(this);
        _runes.Restore(this);
        (var next, UnitData) = (UnitData, present);
        return next;
    }

    private void Compose(IEnumerable<string> upgrades)
    {
        TakeStatRow();
        // Set before Level is read for the growth.
        if (Key == HonestyBox) _lv = UserDataManager.User.gLv;
        var (hp, damage) = GrowthAt(Level);
        UnitData.AddStat(UNIT_STAT.HP, hp);
        UnitData.AddStat(UNIT_STAT.DAMAGE, damage);
        AddPlayerUnitStat(upgrades);
    }

    /// <summary>A fresh base block, as the unit's stat row has it.</summary>
    protected TableUnitStatData TakeStatRow()
    {
        _tableUnitStatData = TableAccess.GetTableUnitStatData(TableUnitData.statKey)
            ?? throw new InvalidDataException($"Table UnitStat has no row {TableUnitData.statKey}, which {Key} needs");
        UnitData = new UnitData(_tableUnitStatData);
        return _tableUnitStatData;
    }

    private (float Hp, float Damage) GrowthAt(int level)
    {
        var row = _tableUnitStatData!;
        // Growth per level: 12 at level 10 adds 120. The others get a percentage of the level's
        // base row: 150 percent of 200 adds 300.
        if (Key == HonestyBox || (row.growthType == 0 && Team == TEAM.PLAYER)) return (row.growthHp * level, row.growthDamage * level);
        var basis = BaseStatAt(level);
        if (basis is null) return default;
        var (hp, damage) = row.growthType != 0
            ? (row.growthHp, row.growthDamage) : (UtilDunmere.Define("Define_GROWTH_TO_BASE", 0), UtilDunmere.Define("Define_GROWTH_TO_BASE", 1));
        return (basis.hp * hp * 0.01f, basis.damage * damage * 0.01f);
    }

    /// <summary>The base row of a level; a missing one is stood in for by the table's last.</summary>
    protected static TableBaseStatData? BaseStatAt(int level) =>
        TableAccess.GetTableBaseStatByLevel(level) ?? TableAccess.GetTableBaseStatDictionary()?.Values.LastOrDefault();

    /// <summary>A bonus to the level itself, from a charm or a rune.</summary>
    public void UpdateLevelStat(TableUpgradeStatData row)
    {
        // With the bonus already in the level there is nothing to rebuild.
        if (_addLv == UtilDunmere.ToIntRound(row.addValue)) return;
        ResetPassive();
        SetSkill();
        SetLvStat(false);
    }

    public void ResetStat() => UnitBody?.SetSpeed(GetStat(UNIT_STAT.SPEED));

    public void SetHpRate(float hpRate) => UnitData.CurrentHP = MathF.Min(UnitData.MaxHP, UnitData.MaxHP * hpRate);

    public void UpgradeBoss(float addDamage, float scale)
    {
        UnitBody?.Grow(scale);
        UnitData.SetStat(UNIT_STAT.DAMAGE, 0);
        // Damage starts again from the base row: 50 with a growth of 200 and an addDamage of 1.5
        // gives 150.
        if (BaseStatAt(Level) is { } basis) UnitData.AddStat(UNIT_STAT.DAMAGE, basis.damage * _tableUnitStatData!.growthDamage * 0.01f * addDamage);
    }

    public void SetAbyssHiddenStat(List<string> keys)
    {
        foreach (var row in keys.Select(TableAccess.GetTableUpgradeStatData))
        {
            // Unknown keys and rows without a stat are passed over.
            if (row is null || row.addStat == UNIT_STAT.NONE) continue;
            if (row.upgradeType == ADDITION_TYPE.MULTIPLICATION) UnitData.MultiStat(row.addStat, row.addValue);
            else UnitData.AddStat(row.addStat, row.addValue);
        }
    }

    /// <summary>
    /// Detection ranges come back squared, so compare them with squared distances: 6 and 2 give 64.
    /// Attack speed doesn't fall below 0.1, and COOL_TIME stops at 1.
    /// </summary>
    public float GetStat(UNIT_STAT stat) => stat switch
    {
        UNIT_STAT.HP or UNIT_STAT.DAMAGE => (UnitData[stat] + AddUnitData[stat]) * GetCC(CC_TYPE.CURSE),
        UNIT_STAT.SPEED => IsBondage() ? 0 : (UnitData.Speed + AddUnitData.Speed) * GetSlow(),
        UNIT_STAT.ATTACK_SPEED => MathF.Max((UnitData.AttackSpeed + AddUnitData.AttackSpeed) * GetSlow(), 0.1f),
        UNIT_STAT.DETECT_UNIT_RANGE or UNIT_STAT.DETECT_RESOURCE_RANGE => (UnitData[stat] + AddUnitData[stat]) * (UnitData[stat] + AddUnitData[stat]),
        UNIT_STAT.COOL_TIME => MathF.Min(UnitData.CoolTime + AddUnitData.CoolTime, 1),
        UNIT_STAT.SHIELD or UNIT_STAT.IMMUNE_CRITICAL or UNIT_STAT.EVASION_RATE or UNIT_STAT.ATTACK_RATE or UNIT_STAT.THORN =>
            UnitData.GetStat(stat) + AddUnitData.GetStat(stat),
        _ => TotalStat.GetStat(stat),
    };

    /// <summary>
    /// The plain range, not squared; any other stat gives 0.
    /// </summary>
    public float GetData(UNIT_STAT stat) => stat == UNIT_STAT.DETECT_UNIT_RANGE ? UnitData.DetectUnitRange + AddUnitData.DetectUnitRange : 0;
}
