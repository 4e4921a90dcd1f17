/*
 * Resolves a level's drop keys into rows, clearing the list first so that initializing again adds
 * no duplicates.
 */
namespace Tovrin;

/// <summary>One level of an event's world.</summary>
public partial class TableEventWorldData
{
    public List<TableDropItemData?> TableDropItemDatas { get; } = [];

    public override void Initialize()
    {
        TableDropItemDatas.Clear();
        TableDropItemDatas.AddRange(dropItems.Select(TableAccess.GetTableDropItemData));
    }
}
