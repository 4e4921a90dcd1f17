namespace Tovrin;

/// <summary>A dungeon: its places, its drops, and who may come along.</summary>
public partial class TableDungeonData
{
    public TableSupportHeroData? TableSupportHeroData { get; private set; }

    public List<TablePlaceGroupData?> TablePlaceGroupDatas { get; } = [];

    public List<TableDropItemData?> TableDropItemDatas { get; } = [];

    /// <summary>The places of the next run, once they are drawn.</summary>
    public TablePlaceGroupData? TablePlaceGroupData { get; private set; }

    public override void Initialize()
    {
        TableSupportHeroData = TableAccess.GetTableSupportHeroData(supportHero);
        TablePlaceGroupDatas.Clear();
        TablePlaceGroupDatas.AddRange(placeGroup.Select(TableAccess.GetTablePlaceGroupData));
        TableDropItemDatas.Clear();
        TableDropItemDatas.AddRange(dropItems.Select(TableAccess.GetTableDropItemData));
    }

    public void ShuffleTablePlaceGroupData() => TablePlaceGroupData = TablePlaceGroupDatas.Random();
}
