/*
 * Fills a small grid with pooled reward cells, from either a score step or a drop table, and
 * empties it on closing.
 */
namespace Tovrin;

/// <summary>What a pet may bring, or what a step of the score holds.</summary>
public sealed class UIEventCollectionPopover : UIBasePopover
{
    private const int MostColumns = 3;

    private readonly List<UIInventoryCell> Cells = [];
    private Grid gridLayoutGroup = null!;

    public override void OnEnter(ITableData? tableData)
    {
        var rewards = (tableData as TableCoRewardData)?.rDatas ?? (tableData as TableDropItemData)?.GetAllItemDatas().ConvertAll(static item => new RewardData(item.Key, item.Count));
        // Data of neither kind closes the popover a frame later, outside its own OnEnter.
        if (rewards is null) UtilDunmere.WaitFrame(() => PopoverManager.Instance.Close(this), 1);
        foreach (var reward in rewards ?? [])
        {
            Cells.Add(PoolManager.UIPool.Spawn<UIInventoryCell>(gridLayoutGroup.Object)!);
            Cells[^1].Initialize(reward);
        }
        // Two rewards give 2 columns, five give 3, none still gives 1.
        gridLayoutGroup.Columns = Math.Clamp(Cells.Count, 1, MostColumns);
    }

    public override void OnClose()
    {
        Cells.ForEach(static cell => cell.OnExit());
        Cells.Clear();
    }
}
