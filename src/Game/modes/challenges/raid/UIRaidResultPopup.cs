/*
 * Shows who drew the reward of each league level in a finished week, and starts the popups that
 * follow. Create puts the settlement into the parameter, and OnEnter keeps it and gives each cell
 * the winner at its own index. OnExit opens the ranking, whose callback then opens the popup with
 * the player's rewards.
 */
using Tovrin.Protocol;

namespace Tovrin;

/// <summary>The lottery of a finished week. The week's ranking follows it, and then what the player was given.</summary>
public class UIRaidResultPopupParam : UIBasePopupParam<UIRaidResultPopupParam>
{
    public RaidSettlement? Week { get; private set; }

    public static UIRaidResultPopupParam Create(RaidSettlement week)
    {
        var param = Create();
        param.Week = week;
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        // A parameter that is initialized again must not carry an earlier settlement.
        Week = null;
    }

    public override void Sample(SampleContent content)
    {
        RankingSamples.Load(content);
        var ranking = APIManager.Instance.RaidRankingView!;
        // Takes at most six entries and turns them round, so with six the sixth entry is the
        // winner of the first level and the first entry that of the sixth.
        Week = new RaidSettlement(ranking, [.. ranking.Entries!.Take(6).Reverse()]);
    }
}

public class UIRaidResultPopupModel : UIBasePopupModel<UIRaidResultPopupParam>;

[OpenedBy(EventMessageKeys.OpenRaidResultPopup)]
public class UIRaidResultPopupState : UIBasePopupState<UIRaidResultPopupModel, UIRaidResultPopupView>;

public class UIRaidResultPopupView : UIBasePopupView<UIRaidResultPopupModel>
{
    private List<UIRaidResultCell> Cells = [];
    private RaidSettlement? _week;

    public override void OnEnter(UIRaidResultPopupModel model)
    {
        base.OnEnter(model);
        _week = model.Param.Week;
        // A cell past the last winner gets null and shows its level as not drawn.
        foreach (var (index, cell) in Cells.Index()) cell.Initialize(_week?.Winners.ElementAtOrDefault(index), index);
    }

    public override void OnExit()
    {
        base.OnExit();
        // Without a settlement, closing opens nothing further.
        if (_week is not { } week) return;
        UIStateManager.Send(EventMessageKeys.OpenDimensionRankPopup, UIDimensionRankPopupParam.Create(FIELD_TYPE.RAID, Rankings.OwnRow(week.Ranking), week.Ranking,
            () => UIStateManager.Send(EventMessageKeys.OpenCompensationPopup, UICompensationPopupParam.Create(week.Rewards))));
    }
}

/// <summary>One level of the league, and who has drawn its reward.</summary>
public sealed class UIRaidResultCell : Component
{
    private Picture CardImg = null!;
    private Label NameText = null!;
    private Label RankText = null!;
    private UIInventoryCell Cell = null!;

    /// <param name="rankingEntry">None for a level that the league has not reached.</param>
    public void Initialize(RankingEntry? rankingEntry, int index)
    {
        // Cells beyond the last level are switched off, and the return below keeps
        // RewardDatas[index] within range. With 5 levels, index 5 is the first to be hidden.
        Object.SetActive(index < UserRaid.Row.RewardDatas.Count);
        if (!Object.IsSwitchedOn) return;
        // The player's own win is recognised by name, as a winner's entry is compared with the
        // held nickname.
        CardImg.Sprite = ResourceManager.GetSprite(rankingEntry is null ? "card-done" : rankingEntry.UserName == APIManager.Instance.Nickname ? "card-hot" : "card");
        (NameText.Text, RankText.Text) = (rankingEntry?.UserName ?? "-", $"{index + 1}");
        Cell.Initialize(UserRaid.Row.RewardDatas[index]);
        Cell.SetDisable(rankingEntry is null);
    }
}
