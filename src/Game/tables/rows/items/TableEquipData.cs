namespace Tovrin;

/// <summary>A piece of equipment and its options.</summary>
public partial class TableEquipData
{
    public const int FirstEventCategory = 8000;
    public const int FirstPartCategory = 9000;

    public TableUpgradeStatData? MaintOptionData { get; private set; }

    /// <summary>How its main option grows with its level; null when it does not.</summary>
    public TableItemGrowthData? Growth { get; private set; }

    public bool IsArtifactPart => category >= FirstPartCategory;

    /// <summary>For the part of an artifact, that artifact's world.</summary>
    public int World => category / 10;

    /// <summary>Armour and arms that are found in the Underfloor work only there.</summary>
    public bool CanComeFromAbyss => category <= (int)EQUIP_TYPE.SHIELD;

    /// <summary>It works above and below the floor alike.</summary>
    public bool IsJewellery => (EQUIP_TYPE)category is EQUIP_TYPE.RING or EQUIP_TYPE.NECKLACE or EQUIP_TYPE.LEGEND_CHARM;

    public List<TableOptionData?> SubOptions { get; } = [];

    public override void Initialize()
    {
        MaintOptionData = TableAccess.GetTableUpgradeStatData(mOption);
        Growth = TableAccess.GetTableItemGrowthDictionary()?.Find(row =>
            row.category == category && row.addStat == MaintOptionData?.addStat && row.upgradeType == MaintOptionData.upgradeType);
        SubOptions.Clear();
        SubOptions.AddRange(sOption.Select(TableAccess.GetTableOptionData));
    }

    /// <summary>The main option that a piece from the Underfloor begins with.</summary>
    public string? GetRandomMainAbyssStat() => OwnOptions() is { } options ? Draw(options.mainOpts) : null;

    /// <summary>A further main option: one of those of the other pieces that this one does not have yet.</summary>
    public string? GetRandomAddAbyssStat(IReadOnlyCollection<string> addOptions) => Draw([.. FurtherAbyssStats(addOptions)]);

    /// <summary>An option of several pieces stands there as often.</summary>
    public IEnumerable<string> FurtherAbyssStats(IReadOnlyCollection<string> addOptions) => TableAccess.RowsOf(TableAccess.GetTableAbsOptDictionary())
        .Where(options => options.category == category && options.index != index)
        .SelectMany(static options => options.mainOpts)
        .Where(key => !addOptions.Contains(key));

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
