/*
 * Opens and fills the ranking of a season. OpenCurrent passes the lists that APIManager holds and
 * has them refreshed, while OpenPast asks the server first and opens only if the player has a
 * place. The view shows the remaining time and then InitRank builds datas, from which the scroller
 * draws its rows. A season that hasn't begun stops in OnEnter and shows only the empty notice.
 */
using Tovrin.Protocol;

namespace Tovrin;

/// <summary>The ranking of one season of the abyss.</summary>
public class UIAbyssRankPopupParam : UIBasePopupParam<UIAbyssRankPopupParam>
{
    /// <summary>
    /// The last place that counts for OpenPast: rank 10000 opens the list, 0 and 10001 don't.
    /// </summary>
    private const int LastPlace = 10000;

    public TableAbyssScheduleData? TableAbyssScheduleData { get; set; }

    public RankingEntryDeck MyRank { get; set; } = new();

    public RankingWorldView? RankingView { get; set; }

    /// <summary>The server is asked first.</summary>
    public bool UpdateRank { get; set; }

    public Action? OnClose { get; set; }

    public static UIAbyssRankPopupParam Create(TableAbyssScheduleData schedule, RankingEntryDeck myrank, RankingWorldView? rankingView, bool update, Action? onClose)
    {
        var param = Create();
        (param.TableAbyssScheduleData, param.MyRank, param.RankingView, param.UpdateRank, param.OnClose) = (schedule, myrank, rankingView, update, onClose);
        return param;
    }

    public static void OpenCurrent()
    {
        if (UserDataManager.UserAbyss.Season is { } season)
            UIStateManager.Send(EventMessageKeys.OpenAbyssRankPopup, Create(season, APIManager.Instance.MyAbyssRanking, APIManager.Instance.AbyssRankingView, true, null));
    }

    /// <summary>The list of a season that is over, if the player is in it.</summary>
    public static async Task OpenPast(TableAbyssScheduleData season)
    {
        // Stays null if the question brings no answer, and then nothing opens.
        RankingWorldView? view = null;
        await Rankings.Ask(async () => view = await APIManager.Instance.ApiClient.GetAbyssRankingsAsync(season.rankingLeague, $"{season.eventCategory}"));
        if (view?.PlayerRank is { Rank: > 0 and <= LastPlace } mine) UIStateManager.Send(EventMessageKeys.OpenAbyssRankPopup, Create(season, mine, view, false, null));
    }

    public override void Initialize()
    {
        base.Initialize();
        (TableAbyssScheduleData, MyRank, RankingView, UpdateRank, OnClose) = (null, new(), null, false, null);
    }

    public override void Sample(SampleContent content)
    {
        AbyssExhibits.Load(SampleContent.Usual);
        (TableAbyssScheduleData, RankingView) = (UserDataManager.UserAbyss.Season, AbyssExhibits.Ranking(content));
        MyRank = RankingView.PlayerRank ?? new();
    }
}

public class UIAbyssRankPopupModel : UIBasePopupModel<UIAbyssRankPopupParam>;

[OpenedBy(EventMessageKeys.OpenAbyssRankPopup)]
public class UIAbyssRankPopupState : UIBasePopupState<UIAbyssRankPopupModel, UIAbyssRankPopupView>;

public class UIAbyssRankPopupView : UIBasePopupView<UIAbyssRankPopupModel>
{
    /// <summary>
    /// With the three thresholds below, datas holds at most 103 rows.
    /// </summary>
    private const int MostEntries = 100;

    /// <summary>
    /// The scores needed at the edges of the reward groups, looked up by place as text in
    /// RankScores and listed after the players.
    /// </summary>
    private static readonly (string Rank, EAbyssRankGroup Group)[] Thresholds =
        [("101", EAbyssRankGroup.Group100), ("1001", EAbyssRankGroup.Group1001), ("5001", EAbyssRankGroup.Group5001)];

    private LongList Scroller = null!;
    private Label TimeText = null!;
    private SceneObject TimeObj = null!;
    private SceneObject ShowRankObj = null!;
    private SceneObject MidObj = null!;
    private SceneObject LoadObj = null!;
    private UIRankDeckCell MyRankDeckCell = null!;
    /// <summary>
    /// Kept apart from the param, so that OnExit can call it without reading the param again.
    /// </summary>
    private Action? _onClose;

    public List<AbyssRankInfo> datas { get; } = [];

    public override void OnEnter(UIAbyssRankPopupModel model)
    {
        base.OnEnter(model);
        _onClose = model.Param.OnClose;
        // A missing schedule gives null and counts as not begun, which is why the uses of the
        // schedule below can rely on it.
        var hasBegun = model.Param.TableAbyssScheduleData?.GetStateGroup(0) is not (null or AbyssEventState.Wait);
        TimeObj.SetActive(hasBegun);
        LoadObj.SetActive(hasBegun);
        ShowRankObj.SetActive(!hasBegun);
        if (!hasBegun) return;
        TimeText.Text = "--:--";
        StartRoutine(OfferTime.CountDown(
            model.Param.TableAbyssScheduleData!.endTime, left => TimeText.Text = OfferTime.Left(UtilDunmere.GetTimeDHMSTextLocalizeSplit(left)), () => TimeText.Text = "--:--"));
        InitRank(model.Param.MyRank, model.Param.RankingView).Forget();
    }

    public void OnClickRankReward() =>
        UIStateManager.Send(EventMessageKeys.OpenRankRewardPopup, UIRankRewardPopupParam.Create(FIELD_TYPE.ABYSS, Model.Param.TableAbyssScheduleData!.rewardKey));

    /// <summary>
    /// The countdown is stopped first, and the opener is told last, when the base has finished its
    /// own exit.
    /// </summary>
    public override void OnExit()
    {
        StopRoutines();
        base.OnExit();
        _onClose?.Invoke();
    }

    /// <summary>When the server doesn't answer, the last list is shown.</summary>
    private async Task InitRank(RankingEntryDeck mine, RankingWorldView? view)
    {
        // The popup can't be dismissed during the question. It may still vanish in another way, so
        // its existence is checked before anything is drawn.
        IsCloseLock = true;
        // Only after a successful refresh are the passed lists replaced by the ones APIManager now
        // holds.
        if (Model.Param.UpdateRank && await Rankings.Refresh(false)) (mine, view) = (APIManager.Instance.MyAbyssRanking, APIManager.Instance.AbyssRankingView);
        if (!this.Exists()) return;
        IsCloseLock = false;
        datas.AddRange(view?.Entries?.Take(MostEntries).Select(static entry => new AbyssRankInfo(EAbyssRankGroup.None, entry)) ?? []);
        // Must come before the thresholds are added: they would make datas non-empty and hide the
        // notice although no player is listed.
        ShowRankObj.SetActive(datas.Count == 0);
        // A threshold without a score in the view is left out.
        foreach (var (rank, group) in Thresholds)
            if (view?.RankScores?.TryGetValue(rank, out var score) == true) datas.Add(new AbyssRankInfo(group, score));
        LoadObj.SetActive(false);
        MidObj.SetActive(true);
        MyRankDeckCell.InitializeMyDeck(mine);
        Layouts.Refresh();
        // The rows read datas by index, so the list must be complete before Count is set.
        Scroller.Show = (row, index) => row.Get<UIRankDeckCell>()!.InitializeDeck(datas[index]);
        Scroller.Count = datas.Count;
        UIStateManager.Send(EventMessageKeys.Update_Rank);
    }
}
