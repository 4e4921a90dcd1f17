/*
 * Lists the league's levels with the score and reward of each, together with the reward for the
 * player's own rank. OnEnter fills the rank part from the held ranking and then sizes the list,
 * whose rows each call UIRaidRewardCell.Initialize with their level.
 */
namespace Tovrin;

/// <summary>The league's levels with what each puts into the lottery, and what the player's own place brings.</summary>
public class UIRaidRewardPopupParam : UIBasePopupParam<UIRaidRewardPopupParam>
{
    public override void Sample(SampleContent content) => RankingSamples.Load(content);
}

public class UIRaidRewardPopupModel : UIBasePopupModel<UIRaidRewardPopupParam>;

[OpenedBy(EventMessageKeys.OpenRaidRewardPopup)]
public class UIRaidRewardPopupState : UIBasePopupState<UIRaidRewardPopupModel, UIRaidRewardPopupView>;

public class UIRaidRewardPopupView : UIBasePopupView<UIRaidRewardPopupModel>
{
    private LongList Scroller = null!;
    private RaidRankRewards Rewards = null!;
    private SceneObject UnrankedObj = null!;

    public override void OnEnter(UIRaidRewardPopupModel model)
    {
        base.OnEnter(model);
        var rank = APIManager.Instance.RaidRanking.Rank;
        UnrankedObj.SetActive(rank == Rankings.Unranked);
        // An unranked player has no place to look up, so null is passed on.
        Rewards.Show(rank == Rankings.Unranked ? null : UserDataManager.FindRankReward(TableRankRewardData.Raid, rank));
        Scroller.Show = static (row, level) => row.Get<UIRaidRewardCell>()!.Initialize(level);
        // The rows are counted by RewardDatas, but each cell also reads contribution at the same
        // index, so contribution must be at least as long.
        Scroller.Count = UserRaid.Row.RewardDatas.Count;
    }
}

public sealed class UIRaidRewardCell : Component
{
    private Label RankText = null!;
    private Label ScoreText = null!;
    private SceneObject CompleteObj = null!;
    private UIInventoryCell Cell = null!;

    /// <param name="level">From 0.</param>
    public void Initialize(int level)
    {
        var needed = UserRaid.Row.contribution[level];
        (RankText.Text, ScoreText.Text) = ($"{level + 1}", UtilDunmere.IntToCommaString(needed));
        // Uses the same >= as GetRaidLv, so a total of exactly 300 completes a threshold of 300 in
        // both.
        CompleteObj.SetActive(UserRaid.GetTotalExp() >= needed);
        Cell.Initialize(UserRaid.Row.RewardDatas[level]);
    }
}
