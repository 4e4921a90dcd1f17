namespace Tovrin;

/// <summary>One floor of an event's tower.</summary>
public partial class TableEventTowerData
{
    public List<TableMonsterGroupData?> TableMonsterGroupDatas { get; } = [];

    public override void Initialize()
    {
        TableMonsterGroupDatas.Clear();
        TableMonsterGroupDatas.AddRange(monsterGroup.Select(TableAccess.GetTableMonsterGroupData));
    }

    /// <summary>One drop of the floor, of its better table on request.</summary>
    public DropItemData? GetDropItem(bool isEnforce) => TableAccess.GetTableDropItemData(isEnforce ? specialDropItem : commonDropItem)?.RandomItem();

    public List<string> GetTblDropItem(bool isEnforce) => isEnforce ? sDisplayItems : displayItems;
}
