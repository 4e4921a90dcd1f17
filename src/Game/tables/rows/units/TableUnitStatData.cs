namespace Tovrin;

/// <summary>The stats of a unit, and what it leaves behind.</summary>
public partial class TableUnitStatData
{
    public TableUnitData? TableUnitData { get; private set; }

    public TableDropItemData? TableDropItemData { get; private set; }

    public override void Initialize()
    {
        TableUnitData = TableAccess.GetCategoryUnit(category);
        TableDropItemData = TableAccess.GetTableDropItemData(dropItem);
    }

    /// <summary>Who has these stats: the last unit of their category.</summary>
    public TableUnitData? FindUnit() => TableAccess.RowsOf(TableAccess.GetTableUnitDictionary()).LastOrDefault(unit => unit.category == category);
}
