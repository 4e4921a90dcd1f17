/*
 * Shows one ranking as a scrolling list, with the player's own row apart from it. The opener hands
 * over the rows in the param, and the view lists exactly those; it asks the server only for a
 * refresh that other screens hear of through Update_Rank. A close callback in the param marks a
 * finished season: it changes the title, hides the reward button and the countdown, and runs on
 * exit. While the countdown is on, each step checks the time left and closes the popup at zero.
 * The state also closes it when the event with the same key ends.
 */
using Tovrin.Protocol;

namespace Tovrin;

/// <summary>The list of a weekly or an event's ranking, with the player's own row above it.</summary>
public class UIDimensionRankPopupParam : UIBasePopupParam<UIDimensionRankPopupParam>
{
    public FIELD_TYPE FieldType { get; private set; }

    public RankingEntry MyRank { get; private set; } = new();

    public RankingView? RankingView { get; private set; }

    /// <summary>Set where the list is that of a finished season.</summary>
    public Action? OnClose { get; private set; }

    /// <summary>
    /// Empty where the ranking belongs to no event; Rankings.Columns then lays out the rows of an
    /// otherwise unhandled field as those of the Hero Tower.
    /// </summary>
    public string eventKey { get; private set; } = "";

    public static UIDimensionRankPopupParam Create(FIELD_TYPE fieldType, RankingEntry myrank, RankingView? rankingView, Action? onClose, string eventKey = "")
    {
        var param = Create();
        (param.FieldType, param.MyRank, param.RankingView, param.OnClose, param.eventKey) = (fieldType, myrank, rankingView, onClose, eventKey);
        return param;
    }

    public override void Initialize()
    {
        // OwnRow(null) still reads the signed-in player's name, but with rank 999 and score 0, so
        // a param that nobody fills shows an unranked player and no list.
        base.Initialize();
        (FieldType, MyRank, RankingView, OnClose, eventKey) = (FIELD_TYPE.DIMENSION, Rankings.OwnRow(null), null, null, "");
    }

    public override void Sample(SampleContent content)
    {
        RankingSamples.Load(content);
        (MyRank, RankingView) = (APIManager.Instance.MyRanking, APIManager.Instance.RankingView);
    }
}

public class UIDimensionRankPopupModel : UIBasePopupModel<UIDimensionRankPopupParam>;

[OpenedBy(EventMessageKeys.OpenDimensionRankPopup)]
public class UIDimensionRankPopupState : UIBasePopupState<UIDimensionRankPopupModel, UIDimensionRankPopupView>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        // The key must match, so the end of one event leaves the list of another open.
        if (msg.Msg == EventMessageKeys.OnEndEvent && msg.InParams.TryCast<string>(out var key) && key == Model?.Param.eventKey)
            UIStateManager.Send(EventMessageKeys.RemoveTypePopup, typeof(UIDimensionRankPopupState));
    }
}

public class UIDimensionRankPopupView : UIBasePopupView<UIDimensionRankPopupModel>
{
    private LongList Scroller = null!;
    private UIRankCell MyRankCell = null!;
    private Label TitleText = null!;
    private Label TimeText = null!;
    private SceneObject TimeObj = null!;
    private SceneObject MidObj = null!;
    private SceneObject LoadObj = null!;
    private SceneObject EmptyObj = null!;
    private SceneObject RewardObj = null!;
    private Action? _onClose;
    private Deadline _season;

    public override void OnEnter(UIDimensionRankPopupModel model)
    {
        base.OnEnter(model);
        (_onClose, _season) = (model.Param.OnClose, Deadline.Season);
        // A list with the field EVENT gets neither countdown nor reward button, even while it
        // runs. Another field with an event key does get the countdown, which is why OnStep still
        // asks for the key.
        var isRunning = _onClose is null && model.Param.FieldType != FIELD_TYPE.EVENT;
        TitleText.Key = _onClose is null ? "LocalizeModes_Ranking" : "LocalizeModes_LastWeek";
        RewardObj.SetActive(isRunning);
        TimeObj.SetActive(isRunning);
        InitRank(model.Param).Forget();
    }

    public override void OnExit()
    {
        base.OnExit();
        // Runs only after the base has finished its own exit.
        _onClose?.Invoke();
    }

    public void OnClickRankReward() => UIStateManager.Send(EventMessageKeys.OpenRankRewardPopup, UIRankRewardPopupParam.Create(Model.Param.FieldType, Model.Param.eventKey));

    protected override void OnStep()
    {
        // With the countdown switched off nothing is timed, so a finished season's list stays open
        // until it is closed.
        if (State is null || !TimeObj.IsSwitchedOn) return;
        var isEvent = Model.Param.eventKey.Length > 0;
        // An event that can no longer be found counts as 0 seconds left, which closes the popup.
        var left = isEvent ? UserDataManager.UserEvent.GetEventData(Model.Param.eventKey)?.eventInfo?.GetLeftSeasonTime() ?? 0 : _season.Left;
        if (left <= 0) CloseSelf();
        else TimeText.Text = isEvent ? UtilDunmere.LocalizeFormat("LocalizeUICommon000027", UtilDunmere.GetDHSOrHMStextSplitTwoDays(left)) : _season.LongText();
    }

    /// <summary>It lists the view that it was given; the refresh is for the screens behind it.</summary>
    private async Task InitRank(UIDimensionRankPopupParam param)
    {
        // Taken before the wait, so the rows stay those the popup was opened with, whatever
        // becomes of the param meanwhile. A missing view gives an empty list.
        var (mine, entries, field, eventKey) = (param.MyRank, param.RankingView?.Entries ?? [], param.FieldType, param.eventKey);
        IsCloseLock = true;
        // The result is ignored on purpose: after a failed request, or without an account, the
        // given rows are shown all the same.
        await Rankings.Refresh(force: false);
        // The popup may be gone after the wait, and its objects must not be touched then.
        if (IsDestroyed) return;
        IsCloseLock = false;
        LoadObj.SetActive(false);
        MidObj.SetActive(true);
        EmptyObj.SetActive(entries.Count == 0);
        MyRankCell.Initialize(mine, field, eventKey);
        // Set before the count, so that the list knows how to fill a row as soon as it has any.
        Scroller.Show = (row, index) => row.Get<UIRankCell>()!.Initialize(entries[index], field, eventKey);
        Scroller.Count = entries.Count;
        UIStateManager.Send(EventMessageKeys.Update_Rank);
    }
}
