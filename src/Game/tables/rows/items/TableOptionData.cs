namespace Tovrin;

/// <summary>A pool of options of one kind: the list positions are grades.</summary>
public partial class TableOptionData
{
    public List<TableUpgradeStatData?> UpgradeStatDatas { get; } = [];

    public override void Initialize()
    {
        UpgradeStatDatas.Clear();
        UpgradeStatDatas.AddRange(Options.Select(TableAccess.GetTableUpgradeStatData));
    }
}
