/*
 * Shows a rank and the rewards that belong to it, both handed over through Create. On entering,
 * the view fills the text and the cells, then locks closing and the OK button for a moment. A
 * timer lifts both locks together.
 */
namespace Tovrin;

/// <summary>What the player's place in a season has brought. It grants nothing.</summary>
public class UISeasonRewardPopupParam : UIBasePopupParam<UISeasonRewardPopupParam>
{
    public TableRankRewardData Reward { get; private set; } = null!;

    public int Rank { get; private set; }

    public static UISeasonRewardPopupParam Create(TableRankRewardData reward, int rank)
    {
        var param = Create();
        (param.Reward, param.Rank) = (reward, rank);
        return param;
    }

    public override void Sample(SampleContent content)
    {
        // The sample game must be loaded first, since the reward is looked up in the user data by
        // rank.
        SampleGame.Load();
        Rank = content == SampleContent.Usual ? 2 : 57;
        Reward = UserDataManager.FindRankReward(0, Rank)!;
    }
}

public class UISeasonRewardPopupModel : UIBasePopupModel<UISeasonRewardPopupParam>;

[OpenedBy(EventMessageKeys.OpenSeasonRewardPopup)]
public class UISeasonRewardPopupState : UIBasePopupState<UISeasonRewardPopupModel, UISeasonRewardPopupView>;

public class UISeasonRewardPopupView : UIBasePopupView<UISeasonRewardPopupModel>
{
    /// <summary>
    /// How long the popup stays locked, so that a tap meant for the screen before doesn't dismiss
    /// it unread.
    /// </summary>
    private const float LockSeconds = 1.5f;

    private List<UIInventoryCell> Cells = [];
    private Label RankText = null!;
    private Button OkBtn = null!;

    public override void OnEnter(UISeasonRewardPopupModel model)
    {
        base.OnEnter(model);
        RankText.Text = UtilDunmere.LocalizeFormat("LocalizeUISeasonReward000001", model.Param.Rank);
        Cells.Show(model.Param.Reward.RewardDatas);
        (IsCloseLock, OkBtn.IsEnabled) = (true, false);
        // Runs in real time, so a paused or slowed game doesn't prolong the lock.
        Tween.Wait(LockSeconds, () => (IsCloseLock, OkBtn.IsEnabled) = (false, true), this).InRealTime();
    }

    public override void OnCloseClick()
    {
        if (!IsCloseLock) CloseSelf();
    }
}
