/*
 * Gathers the stage's waves and drop tables from other tables when Initialize runs.
 */
namespace Tovrin;

/// <summary>One stage of the defence, with its waves in order.</summary>
public partial class TableDefenceGroupData
{
    public List<TableDefenceData> TableDefenceDatas { get; private set; } = [];

    public List<TableDropItemData?> TableDropItemDatas { get; } = [];

    public TableDropItemData? TableDropItemData { get; private set; }

    public override void Initialize()
    {
        // Waves belong to the stage by equal category, and sorting by wave makes the order of the
        // table's rows irrelevant.
        TableDefenceDatas = [.. TableAccess.RowsOf(TableAccess.GetTableDefenceDictionary()).Where(row => row.category == category).OrderBy(static row => row.wave)];
        TableDropItemDatas.Clear();
        // Nulls stay in, so positions match rewardKeys.
        TableDropItemDatas.AddRange(rewardKeys.Select(TableAccess.GetTableDropItemData));
        TableDropItemData = TableAccess.GetTableDropItemData(dropItem);
    }
}
