using System.Collections;

namespace Tovrin;

public partial class UnitActor
{
    private bool _drop;

    /// <summary>What it carried, a little after it fell. Runs to its end, whatever becomes of the object.</summary>
    private IEnumerator CorDropItem()
    {
        var (place, row) = (Object.Position, _tableUnitStatData);
        yield return Wait.Seconds(0.1);
        if (row?.TableDropItemData?.RandomItem() is { ItemData: not null } drop && (drop.ItemData.itemType != ITEM_TYPE.SKILL || !MapManager.Instance.IsWorld))
        {
            UtilDunmere.GetDropItem(drop, place, null, false);
            yield return Wait.Seconds(0.25);
        }
        if (row is { lootType: LOOT_TYPE.DEAD } && Chance.Unit <= row.lootRate) DropResource(place, row);
    }

    public void DropResource()
    {
        if (_tableUnitStatData is { } row) DropResource(Object.Position, row);
    }

    private void DropResource(Vector2 place, TableUnitStatData row)
    {
        if (row.lootResource == RESOURCE_TYPE.NONE || row.lootAmount <= 0) return;
        var rate = row.lootResource is RESOURCE_TYPE.TREE or RESOURCE_TYPE.STONE or RESOURCE_TYPE.MEAT ? TotalGlobalStat.GetDropResourceRate(row.lootResource) : 1;
        Routine.Start(UtilDunmere.CorDropResource(place, row.lootResource, UtilDunmere.ToIntRound(rate * row.lootAmount), "DROP", false));
    }
}
