namespace Tovrin;

/// <summary>What lies in a box of a collection's track.</summary>
public class UIFishCollectionPopover : UIBasePopover
{
    private List<UIInventoryCell> Cells = [];

    public override void OnEnter(ITableData? tableData)
    {
        if (tableData is TableCoRewardData milestone) Cells.Show(milestone.rDatas);
        // It only counts as open once it has entered.
        else UtilDunmere.WaitFrame(() => PopoverManager.Instance.Close(this), 1);
    }
}
