/*
 * Raises a hero's skill while enough copies of him stand in the party, by changing the user's
 * passive skill data directly. The constructor copies that data, Join and Leave add and remove
 * rows as the number of copies passes a tier, and Restore puts the copied data back. An instance
 * must therefore be made before the run changes anything, and Restore called at its end.
 */
namespace Tovrin;

/// <summary>Several of one hero in the party make his skill better, in two tiers. It lasts for one run.</summary>
public sealed class DefenceSymbols
{
    public const int LowTier = 2, HighTier = 4;

    private const int Category = 213;

    /// <summary>
    /// Copied entry by entry, so that changes to the live data during the run do not reach it.
    /// </summary>
    private readonly Dictionary<int, LevelStatData> _world = Heroes.GetSkillPassiveDataDictionary().ToDictionary(static entry => entry.Key, static entry => Copy(entry.Value));
    private readonly Dictionary<int, TableUpgradeStatData> _applied = [];

    private static UserHero Heroes => UserDataManager.UserHero;

    /// <summary>So many of the hero bring this tier.</summary>
    public static int CountFor(int tier) => UtilDunmere.DefineInt("Define_DEFENCE_SYMBOL_CNT", tier == HighTier ? 1 : 0);

    /// <summary>
    /// The row's level is made of the hero's category and the tier: category 7 with tier 4 looks
    /// for level 74. An unknown hero gives null, which Apply and Remove pass over.
    /// </summary>
    public static TableUpgradeStatData? RowOf(string heroKey, int tier) => TableAccess.GetTableUnitData(heroKey) is { } hero
        ? TableAccess.GetTableUpgradeStatDictionary()?.Find(row => row.category == Category && row.level == (hero.category * 10) + tier)
        : null;

    /// <summary>What is in force: the run's own, and those of the worn crest that nothing has replaced.</summary>
    public IEnumerable<TableUpgradeStatData> Shown()
    {
        var crest = UserDataManager.UserInventory.GetEquipSpecialItem(UtilDunmere.GetFieldType());
        var worn = crest?.TableItemData is { itemGrade: GRADE_TYPE.UNIQUE or GRADE_TYPE.LEGEND }
            ? TableAccess.GetUpgradeStats([crest.TableEquipData?.mOption ?? "", .. crest.MainOptions ?? []])
            : [];
        var live = Heroes.GetSkillPassiveDataDictionary();
        return _applied.Values.Concat(worn.Where(row => !_applied.ContainsKey(KeyOf(row)) && live.GetValueOrDefault(KeyOf(row)) is { addValue: not 0 } or { multiValue: not 0 }));
    }

    /// <param name="count">How many of the hero stand now.</param>
    public void Join(string heroKey, int count)
    {
        // The count must match exactly, so a tier is applied by the one hero who completes it and
        // not again by later ones.
        foreach (var tier in (int[])[LowTier, HighTier])
            if (count == CountFor(tier)) Apply(RowOf(heroKey, tier));
    }

    /// <inheritdoc cref="Join"/>
    public void Leave(string heroKey, int count)
    {
        // The count is taken after the hero has gone, so one is added to see whether a tier was
        // complete until now.
        if (count + 1 == CountFor(LowTier)) Remove(RowOf(heroKey, LowTier));
        if (count + 1 != CountFor(HighTier)) return;
        Remove(RowOf(heroKey, HighTier));
        if (RowOf(heroKey, LowTier) is not { } low) return;
        // With the high tier gone, the low one has to be in force again. If the player already had
        // as much before the run, say 30 against the row's 20, his own value returns instead.
        if (_world.TryGetValue(KeyOf(low), out var kept) && (low.upgradeType == ADDITION_TYPE.MULTIPLICATION ? kept.multiValue : kept.addValue) >= low.addValue)
            Heroes.AddSkillPassive(KeyOf(low), Copy(kept));
        else Apply(low);
    }

    /// <summary>Everything is as before the run.</summary>
    public void Restore()
    {
        // Cleared first, so that entries which only the run brought in disappear too.
        Heroes.ClearSkillPassiveDataDictionary();
        foreach (var (key, kept) in _world) Heroes.AddSkillPassive(key, kept);
    }

    /// <summary>
    /// Skill 12 with addSkill 3 gives 1203. Rows with the same key share one place in _applied,
    /// where the later replaces the earlier.
    /// </summary>
    private static int KeyOf(TableUpgradeStatData row) => (row.targetSkill * 100) + (int)row.addSkill;

    private static LevelStatData Copy(LevelStatData data) => new() { addValue = data.addValue, multiValue = data.multiValue };

    private void Apply(TableUpgradeStatData? row)
    {
        // Only a row that was really taken up is recorded, since Shown lists these as in force.
        if (row is not null && Heroes.AddSkillPassive(row)) _applied[KeyOf(row)] = row;
    }

    private void Remove(TableUpgradeStatData? row)
    {
        if (row is null) return;
        Heroes.RemoveSkillPassive(row);
        _applied.Remove(KeyOf(row));
    }
}
