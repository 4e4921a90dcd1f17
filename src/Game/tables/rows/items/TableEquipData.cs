namespace Tovrin;

/// <summary>A piece of equipment and its options.</summary>
public partial class TableEquipData
{
    public TableUpgradeStatData? MaintOptionData { get; private set; }

    public List<TableOptionData?> SubOptions { get; } = [];

    public override void Initialize()
    {
        MaintOptionData = TableAccess.GetTableUpgradeStatData(mOption);
        SubOptions.Clear();
        SubOptions.AddRange(sOption.Select(TableAccess.GetTableOptionData));
    }

    /// <summary>The main option that a piece from the Underfloor begins with.</summary>
    public string? GetRandomMainAbyssStat() => OwnOptions() is { } options ? Draw(options.mainOpts) : null;

    /// <summary>A further main option: one of those of the other pieces that this one does not have yet.</summary>
    public string? GetRandomAddAbyssStat(IReadOnlyCollection<string> addOptions) =>
        Draw([.. TableAccess.RowsOf(TableAccess.GetTableAbsOptDictionary())
            .Where(options => options.category == category && options.index != index)
            .SelectMany(static options => options.mainOpts)
            .Where(key => !addOptions.Contains(key))]);

    /// <summary>The smaller options, each of another kind; fewer when the pool is too poor.</summary>
    public List<string>? GetRandomSubAbyssStat()
    {
        if (OwnOptions() is not { } options) return null;
        var pool = options.subOpts.ToList();
        var chosen = new List<string>();
        for (var left = Chance.Range(options.min, options.max + 1); left > 0 && Draw(pool) is { } key; left--)
        {
            chosen.Add(key);
            var kind = TableAccess.GetTableAbsStData(key)!.category;
            pool.RemoveAll(other => TableAccess.GetTableAbsStData(other)?.category == kind);
        }
        return chosen;
    }

    private TableAbsOptData? OwnOptions() => TableAccess.GetTableAbsOptDictionary()?.Find(options => options.category == category && options.index == index);

    private static string? Draw(IReadOnlyList<string> keys)
    {
        var drawn = UtilDunmere.RandomIndex(keys.Select(static key => TableAccess.GetTableAbsStData(key)?.weight ?? 0).ToList());
        return drawn < 0 ? null : keys[drawn];
    }
}
