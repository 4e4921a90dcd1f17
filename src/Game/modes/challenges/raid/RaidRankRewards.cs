namespace Tovrin;

/// <summary>What a place brings at the league's present level; what needs a higher one has a lock.</summary>
public sealed class RaidRankRewards : Component
{
    private List<UIInventoryCell> Cells = [];
    private List<SceneObject> LockRects = [];

    public void Show(TableRankRewardData? row)
    {
        var rewards = row?.AtRaidLevel(UserRaid.GetRaidLv()).ToList() ?? [];
        Cells.Show(rewards.Select(static one => one.Reward));
        foreach (var (mark, (_, isLocked)) in LockRects.Zip(rewards)) mark.SetActive(isLocked);
    }
}
