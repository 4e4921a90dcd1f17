namespace Tovrin;

/// <summary>What lies in a chest of a board's track.</summary>
public class UIQuestRewardPopover : UIBasePopover
{
    private List<UIInventoryCell> Cells = [];

    /// <summary>Whether the step's experience for the pass is shown after its rewards.</summary>
    public bool IsLastShow { get; private set; } = true;

    public override void OnEnter(ITableData? tableData) => OnEnter(tableData, true);

    public override void OnEnter(ITableData? tableData, bool isLastShow)
    {
        IsLastShow = isLastShow;
        if (tableData is not TableInstantQuest_RewardData step)
        {
            // It only counts as open once it has entered.
            UtilDunmere.WaitFrame(() => PopoverManager.Instance.Close(this), 1);
            return;
        }
        Cells.Show(RewardData.FromLists(step.rewardKeyList, step.amountList));
        if (!IsLastShow || step.passExp <= 0 || Cells.ElementAtOrDefault(step.RewardDatas.Count) is not { } next) return;
        next.Object.SetActive(true);
        next.SetIcon("ui_376");
        next.SetCount(step.passExp);
    }
}
