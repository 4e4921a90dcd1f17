/*
 * Sums the account's lasting bonuses into tables that the getters hand out. ResetPassiveStat is
 * the full rebuild: it empties the tables, walks learnt skills, fame, equipped gear and runes, and
 * passes their stat rows to AddPassive, which drops rows for other fields and sorts the rest into
 * hero stats, gear stats, skill bonuses or solo stats. Adding is cumulative, so ClearPassive has
 * to run before the same sources are added again. The dimension and the Underfloor have tables of
 * their own, filled without AddPassive.
 */
namespace Tovrin;

/// <summary>
/// The sums of all lasting bonuses of the account. Heroes do not collect them one by one: units, skills and bullets read them here.
/// They hold for the field on which they were last rebuilt.
/// </summary>
public partial class UserHero
{
    private readonly AttributeSums _passives = new();
    private readonly AttributeSums _itemPassives = new();
    private readonly Dictionary<int, SoloLevelStatData> _soloItemStatDatas = [];
    private readonly Dictionary<UNIT_STAT, LevelStatData> _dimensionPassives = [];
    private readonly Dictionary<UNIT_STAT, LevelStatData> _abyssPassives = [];

    /// <summary>
    /// Looks in one set only, and gives null where no bonus has raised the stat. The full bonus of
    /// a STR hero takes two reads, with STR and with NONE, because AddPassive puts each bonus into
    /// a single set.
    /// </summary>
    public LevelStatData? GetPassiveData(UNIT_STAT stat, UNIT_ATTRIBUTE attribute) => _passives[attribute].GetValueOrDefault(stat);

    /// <param name="attribute"><c>NONE</c> gives what all heroes get.</param>
    public Dictionary<UNIT_STAT, LevelStatData> GetPassiveDataDictionary(UNIT_ATTRIBUTE attribute) => _passives[attribute];

    public LevelStatData? GetItemPassiveData(UNIT_STAT stat, UNIT_ATTRIBUTE attribute) => _itemPassives[attribute].GetValueOrDefault(stat);

    public Dictionary<UNIT_STAT, LevelStatData> GetItemPassiveDataDictionary(UNIT_ATTRIBUTE attribute) => _itemPassives[attribute];

    public SoloLevelStatData? GetSoloLevelStatData(int category) => _soloItemStatDatas.GetValueOrDefault(category);

    /// <summary>
    /// Leaves the sums of the dimension and the Underfloor standing, as each has a reset of its
    /// own.
    /// </summary>
    public void ClearPassive()
    {
        _passives.Clear();
        _itemPassives.Clear();
        _soloItemStatDatas.Clear();
        _skillPassives.Clear();
        _skillActorDatas.Clear();
        _autoSkillActorDatas.Clear();
    }

    /// <summary>Adds up everything anew: what heroes have learnt, fame, gear, runes and the picks of the dimension.</summary>
    public void ResetPassiveStat()
    {
        ClearPassive();
        TotalGlobalStat.UpdateStat();
        foreach (var hero in HeroDatas.Values) AddLearntPassives(hero);
        AddFamePassive();
        foreach (var gear in UserDataManager.UserInventory.GetEquipItemData(UtilDunmere.GetFieldType()))
            if (!UserDataManager.IsUnaffectedItem(gear, FIELD_TYPE.NONE)) AddGearPassives(gear);
        foreach (var hero in HeroDatas.Keys) AddRunePassives(hero);
        ResetDimensionPassiveStat();
    }

    public void AddFamePassive()
    {
        // Fame rows that carry an upgrade, skill bonuses included, are passed over.
        foreach (var stat in ReachedFameStats())
            if (stat.addUpgrade == UPGRADE_STAT.NONE) AddPassive(stat, false);
    }

    /// <param name="first">The bonus was just earned: what it changes for good happens now, and never in a rebuild.</param>
    /// <param name="item">The gear that it comes from.</param>
    /// <param name="main">It is that gear's main option, which grows with its level.</param>
    public void AddPassive(TableUpgradeStatData? stat, bool first, EquipmentItemData? item = null, bool main = false)
    {
        if (stat is null || !LiveField.IsWithin(stat.UpgradeField)) return;
        if (stat.addUpgrade == UPGRADE_STAT.SKILL)
        {
            // Only a main option brings the gear's growth along. This branch and the next return
            // before AddForGood and the message, so first changes nothing in them.
            AddSkillBonus(stat, item, main ? item?.MainGrowth ?? 0 : 0);
            return;
        }
        if (stat.UpgradeTarget == SKILL_TARGET_TYPE.MINE)
        {
            if (stat.targetSkill < 1) return;
            // The first row for a targetSkill creates the entry with its addStat; later rows only
            // raise StatDic in that same entry. Gear rows land here too, without growth.
            _soloItemStatDatas.TryAdd(stat.targetSkill, new SoloLevelStatData(stat.addStat));
            _soloItemStatDatas[stat.targetSkill].StatDic.Raise(stat);
            return;
        }

        // Must stay ahead of the check for NONE: a row can change the account without raising a
        // hero stat.
        if (first) AddForGood(stat);
        if (stat.addStat == UNIT_STAT.NONE) return;
        var sums = (item is null ? _passives : _itemPassives)[AttributeOf(stat.UpgradeTarget)];
        // Growth comes on top of the option's own value and may raise another stat: an addValue of
        // 2 at TotalLv 10 raises growth.addStat by 20, and the option itself is added after that.
        if (main && item is { TotalLv: > 0, TableEquipData.Growth: { } growth }) sums.Entry(growth.addStat).Raise(growth.upgradeType, growth.addValue * item.TotalLv);
        sums.Raise(stat);
        if (first) GameStateManager.Send(EventMessageKeys.Reset_Hero_Stat);
    }

    public Dictionary<UNIT_STAT, LevelStatData> GetDimensionPassiveStat() => _dimensionPassives;

    public void ResetDimensionPassiveStat()
    {
        _dimensionPassives.Clear();
        // Unlike AddPassive, this looks at neither the field nor the target of a row.
        foreach (var stat in TableAccess.GetUpgradeStats(dimensionUpgrades)) _dimensionPassives.Raise(stat);
    }

    /// <summary>Adds up the buffs of the run that is about to begin in the Underfloor.</summary>
    public void AddAbyssPassiveStat(int category, ABYSS_TYPE type)
    {
        // The effects are written straight into the dictionary of UserAbyss, where
        // IsAbyssPassiveStat and GetAbyssPassiveStat look them up.
        var effects = UserDataManager.UserAbyss.passiveStyle;
        _abyssPassives.Clear();
        effects.Clear();
        foreach (var stat in TableAccess.GetUpgradeStats(UserDataManager.UserAbyss.GetAbyssCurrentBuffs(category, type)?.Keys))
        {
            // These are mere marks and stay at 1 however often they occur, while the two upgrades
            // below add up: values of 1 and 2 give 3.
            if (stat.addUpgrade is >= UPGRADE_STAT.GUARANTEED_0 and <= UPGRADE_STAT.GUARANTEED_5)
                effects.TryAdd(stat.addUpgrade, 1);
            else if (stat.addUpgrade is UPGRADE_STAT.INCREASED_EQUIP_LEGEND or UPGRADE_STAT.DIFFICULTY_UP)
                effects[stat.addUpgrade] = effects.GetValueOrDefault(stat.addUpgrade) + stat.addValue;
            else
                _abyssPassives.Raise(stat);
        }
    }

    public bool IsAbyssPassiveStat(UPGRADE_STAT stat) => UserDataManager.UserAbyss.passiveStyle.ContainsKey(stat);

    public float GetAbyssPassiveStat(UPGRADE_STAT stat) => UserDataManager.UserAbyss.passiveStyle.GetValueOrDefault(stat);

    public Dictionary<UNIT_STAT, LevelStatData> GetAbyssPassiveStat() => _abyssPassives;

    /// <summary>
    /// Empties the stat sums only; the effects in passiveStyle stay.
    /// </summary>
    public void ResetAbyssPassiveStat() => _abyssPassives.Clear();

    private void AddLearntPassives(UserHeroData hero)
    {
        if (hero.TableUnitData is not { } row) return;
        // Charm levels count: a hero of Level 8 whose charm lends 3 has the passives of skills up
        // to level 11.
        var level = hero.DisplayLv;
        foreach (var skill in TableAccess.GetTableUnitSkillDataByCategory(row.category))
            if (skill.level <= level) AddPassive(skill.TableUpgradeStatData, false);
    }

    private void AddGearPassives(EquipmentItemData gear)
    {
        AddPassive(gear.TableEquipData.MaintOptionData, false, gear, true);
        foreach (var option in gear.GetOptionStats()) AddPassive(option, false, gear);

        if (!string.IsNullOrEmpty(gear.AbsMain))
        {
            var main = TableAccess.GetTableAbsStData(gear.AbsMain);
            if (main is null) gear.AbsMain = null;
            // Leaving here skips the additional and sub options as well, so they don't count on a
            // field where the main option doesn't. Gear with an empty AbsMain still gets them.
            if (main is null || !LiveField.IsWithin(main.UpgradeField)) return;
            AddAbyssOption(main, gear);
        }
        // Prunes the gear's own list. AbsSub is not pruned, hence the null check in the loop.
        gear.AddMains.RemoveAll(static key => TableAccess.GetTableAbsStData(key) is null);
        foreach (var option in gear.AddMains.Concat(gear.AbsSub ?? []).Select(TableAccess.GetTableAbsStData))
            if (option is not null && LiveField.IsWithin(option.UpgradeField)) AddAbyssOption(option, gear);
    }

    private void AddAbyssOption(TableAbsStData option, EquipmentItemData gear)
    {
        // The statType decides what upgradeKey names: a skill for ADD_SKILL, an upgrade row for
        // STAT. Other types add nothing.
        if (option.statType == RUNE_TYPE.ADD_SKILL) AddSkillActor(option.skillTarget, option.upgradeKey);
        else if (option.statType == RUNE_TYPE.STAT) AddPassive(TableAccess.GetTableUpgradeStatData(option.upgradeKey), false, gear);
    }

    private void AddRunePassives(string hero)
    {
        foreach (var rune in Logic_Rune.GetAvailableGroup(hero)?.tblSkillRunes ?? [])
            if (rune.runeType == RUNE_TYPE.UPGRADE_SKILL && Logic_Rune.IsUnlockSkillRune(rune.Key, hero)) AddPassive(rune.tblStat, false);
    }

    /// <summary>Party slots, the experience bonus and the way home are written into the save.</summary>
    private static void AddForGood(TableUpgradeStatData stat)
    {
        UserDataManager.User.UpgradeGlobalStat(stat);
        if (stat.addUpgrade == UPGRADE_STAT.HERO_MAX) UserDataManager.UserQuest.AddGuideQst(GUIDE_QUEST.HERO_MAX, 1);
    }

    /// <summary>
    /// The first match wins, so a target with both STR and DEX counts for STR alone; one with none
    /// of the three goes to everybody.
    /// </summary>
    private static UNIT_ATTRIBUTE AttributeOf(SKILL_TARGET_TYPE target) =>
        target.HasFlag(SKILL_TARGET_TYPE.STR) ? UNIT_ATTRIBUTE.STR
        : target.HasFlag(SKILL_TARGET_TYPE.DEX) ? UNIT_ATTRIBUTE.DEX
        : target.HasFlag(SKILL_TARGET_TYPE.INT) ? UNIT_ATTRIBUTE.INT
        : UNIT_ATTRIBUTE.NONE;

    /// <summary>One set of sums for each attribute, and one for everybody.</summary>
    private sealed class AttributeSums
    {
        private readonly Dictionary<UNIT_STAT, LevelStatData>[] _sums = [[], [], [], []];

        /// <summary>
        /// The enum value serves as the index, so STR to INT must stay within 0 to 2 to keep clear
        /// of the last dictionary, which is everybody's.
        /// </summary>
        public Dictionary<UNIT_STAT, LevelStatData> this[UNIT_ATTRIBUTE attribute] =>
            attribute is >= UNIT_ATTRIBUTE.STR and <= UNIT_ATTRIBUTE.INT ? _sums[(int)attribute] : _sums[^1];

        /// <summary>
        /// The dictionaries themselves are kept, so a reference handed out earlier shows the
        /// rebuilt sums.
        /// </summary>
        public void Clear() => Array.ForEach(_sums, static sums => sums.Clear());
    }
}
