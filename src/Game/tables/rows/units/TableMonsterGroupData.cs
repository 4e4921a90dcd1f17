namespace Tovrin;

/// <summary>Monsters that come together.</summary>
public partial class TableMonsterGroupData
{
    /// <summary>A group names its members by their stat rows, or by their own keys.</summary>
    public IEnumerable<TableUnitStatData> Members =>
        monsterList.Select(static key => TableAccess.GetTableUnitStatData(key) ?? TableAccess.GetTableUnitData(key)?.TableUnitStatData).OfType<TableUnitStatData>();
}
