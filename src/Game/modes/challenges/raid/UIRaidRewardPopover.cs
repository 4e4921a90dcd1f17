namespace Tovrin;

/// <summary>What is in the chest of a place.</summary>
public sealed class UIRaidRewardPopover : UIBasePopover
{
    private RaidRankRewards Rewards = null!;

    public override void OnEnter(ITableData? tableData) => Rewards.Show(tableData as TableRankRewardData);
}
