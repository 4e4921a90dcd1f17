/*
 * Keeps a lobby's row of event buttons up to date and guards what they open. Init must run first,
 * because it stores the record that OnRefresh, AskName and the buttons read. The lobby then calls
 * OnRefresh again and again, and each click passes through Go, which decides at that moment
 * whether anything opens.
 */
namespace Tovrin;

/// <summary>The row of an event's buttons in a lobby, with the player's place in its ranking.</summary>
public sealed class ArcadeLinks : Component
{
    private UIUserInfo userInfo = null!;
    private Label txtPlace = null!;
    private Label txtMaxScore = null!;
    private SceneObject PassReddot = null!;
    private SceneObject ReddotShop = null!;
    private SceneObject? QuestRedDot = null;
    private EventData _record = null!;

    /// <summary>While it holds, the buttons do nothing.</summary>
    public Func<bool> IsLocked { get; set; } = static () => false;

    /// <summary>What the game is ranked by.</summary>
    public Func<string> ScoreText { get; set; } = static () => "";

    public void Init(EventData record)
    {
        _record = record;
        if (APIManager.Instance.IsSignedIn && APIManager.IsInternetConnected(false)) record.UpdateRanking();
        // Replaces whatever was set before, so a lobby with a score text of its own must assign it
        // after Init. The score is read at each call, not captured here.
        ScoreText = () => UtilDunmere.LocalizeFormat("LocalizeArcade_Best", record.ERank.Score);
        userInfo.OnEnter(record.ERank, null, setNickName: false);
    }

    public void AskName() => userInfo.OnEnter(_record.ERank, null, setNickName: true);

    public void OnRefresh()
    {
        txtMaxScore.Text = ScoreText();
        txtPlace.Text = _record.IsRanked ? $"#{_record.ERank.Rank}" : "";
        // Without pass data the comparison with true fails, and the dot stays off.
        PassReddot.SetActive(_record.passData?.CanReceivePassReward() == true);
        QuestRedDot?.SetActive(UserDataManager.UserQuest.HasBoardNote(PURCHASE_RESET_TYPE.EVENT_QUEST, _record.GetLogEventIndex()));
        // One gift in the event's shop category is enough; a row without product data doesn't
        // count.
        ReddotShop.SetActive(TableAccess.RowsOf(TableAccess.GetTableShopDictionary()).Any(row =>
            row.category == _record.eventInfo?.shopCategory && UserDataManager.UserShop.GetProductData(row.Key) is { IsGift: true }));
    }

    public void OnBtnQuest() => Go(() => UIStateManager.Send(EventMessageKeys.OpenInstantEventQuestPopup, UIInstantquestEventPopupParam.Create(_record)));

    public void OnBtnOpenCollaboMission() =>
        Go(() => UIStateManager.Send(EventMessageKeys.OpenUIInfinitystairsQuestPopupView, UIInfinitystairsQuestPopupParam.Create(_record.eventKey!, _record)));

    public void OnBtnOpenEventPass() => Go(() => Logic_Event.OnClickEventPass(_record.eventKey!));

    public void OnBtnOpenEventShop() => Go(() => Logic_Event.OnClickEventShop(_record.eventInfo!));

    public void OnBtnOpenRewardShop() => Go(() => Logic_Event.OnClickRewardShop(_record.eventKey!));

    public void OnBtnOpenRank() => Go(() =>
    {
        NetworkManager.Instance.CheckBeat(false);
        if (_record.IsRanked) Logic_Event.OnClickRank(_record);
        else Toast.Show("LocalizeArcade_Unranked");
    });

    /// <summary>
    /// The lock is asked first and the connection last, so a locked row or an ended event stops the
    /// click before the connection is checked.
    /// </summary>
    private void Go(Action open)
    {
        if (!IsLocked() && _record.IsRunning() && APIManager.IsInternetConnected(true)) open();
    }
}
