namespace Tovrin;

/// <summary>Bonuses from many sources, gathered: their amounts are added first, and the sum of their factors multiplies once.</summary>
public sealed class StatBonus
{
    private readonly Dictionary<UNIT_STAT, (float Amount, float Factor)> _sums = [];

    public void Add(UNIT_STAT stat, float amount, float factor)
    {
        if (stat == UNIT_STAT.NONE) return;
        var sum = _sums.GetValueOrDefault(stat);
        _sums[stat] = (sum.Amount + amount, sum.Factor + factor);
    }

    public void Add(UNIT_STAT stat, LevelStatData? entry)
    {
        if (entry is not null) Add(stat, entry.addValue, entry.multiValue);
    }

    public void Add(IEnumerable<KeyValuePair<UNIT_STAT, LevelStatData>>? entries)
    {
        foreach (var (stat, entry) in entries ?? []) Add(stat, entry);
    }

    /// <param name="keys">Of the table UpgradeStat; unknown ones are left out.</param>
    public void AddRows(IEnumerable<string>? keys)
    {
        foreach (var key in keys ?? [])
        {
            if (TableAccess.GetTableUpgradeStatData(key) is not { } row) continue;
            if (row.upgradeType == ADDITION_TYPE.ADDITION) Add(row.addStat, row.addValue, 0);
            else Add(row.addStat, 0, row.addValue);
        }
    }

    public void ApplyTo(ref UnitData block)
    {
        foreach (var (stat, sum) in _sums)
        {
            // Adding nothing to invincibility would switch it on.
            if (sum.Amount != 0) block.AddStat(stat, sum.Amount);
            block.MultiStat(stat, 1 + sum.Factor);
        }
    }
}
