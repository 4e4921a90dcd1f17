/*
 * Settles a finished run: EndGame starts CorEnd, which shows the result, posts a new best and
 * tries the reward until it is saved. After that the player may pay for another run or leave.
 * isWait locks the result buttons while something is pending, and isExit shuts the run for good.
 * _isOwed and _payment are shared with Book, which settles what is left when the game is taken
 * away early, so that a save already under way is awaited before another is sent.
 */
using System.Collections;

namespace Tovrin;

// The end of a run: it is paid once, however often the save has to be tried. Then another, or the way back.
public sealed partial class InfinityStairsManager
{
    private const float ReadingSeconds = 1.5f;

    private SceneObject GameOverPopup = null!;
    private SceneObject LoadingPopup = null!;
    private SceneObject NormalObj = null!;
    private SceneObject GoldObj = null!;
    private SceneObject FreeObj = null!;
    private Label txtNormal = null!;
    private Label txtGold = null!;
    private Label txtGetCoin = null!;
    private Label txtPassExp = null!;
    private Label txtTopScore = null!;
    private Label txtNowScore = null!;
    private bool isWait, isExit;

    /// <summary>From his fall until he is paid.</summary>
    private bool _isOwed;

    /// <summary>
    /// The reward save CorEnd tried last, null from the fall until the first try. Book looks here
    /// before it pays.
    /// </summary>
    private Task<bool>? _payment;

    public void EndGame()
    {
        // Does nothing unless a fall is still unpaid, so a run that Book has already settled is
        // not settled again.
        if (IsActive && !isExit && _isOwed) StartRoutine(CorEnd());
    }

    /// <summary>The game is taken away after his fall: he is paid all the same. Who closes the window falls where he stands.</summary>
    internal async Task Book()
    {
        // Leaving the program in mid-run counts as a fall. Without it _isOwed would still be false
        // and the score would go unpaid.
        if (HostApplication.IsLeaving && !isGameOver) Fall();
        if (!_isOwed) return;
        // Cleared before the first await, so a second call returns above. CorEnd is stopped next,
        // or its loop could send a payment of its own.
        _isOwed = false;
        StopRoutines();
        if (score > BestScore) _eventData.PostScore(score);
        var reward = Logic_Infinity.RewardOf(_stairsType, score);
        // Null means no try since the fall, and a false result means the last try failed. Only in
        // these two cases is the reward sent from here.
        if (reward > 0 && (_payment is null || !await _payment)) await Logic_Infinity.PayReward(_eventData, reward, isLast: true);
    }

    public async Task OnClickRestartGame()
    {
        if (isWait || isExit || !APIManager.IsInternetConnected(true)) return;
        if (_stairsType != StairsType.FREE && !ArcadeGoods.Has(Logic_Infinity.TicketOf(_stairsType), 1)) return;
        // Locked before the await, so a second click can't pay a second ticket.
        SetWait(true);
        var isPaid = await Logic_Infinity.PayTicket(_stairsType);
        // The event may have ended while the ticket was being paid, and then no new run may start.
        if (!IsActive || isExit) return;
        SetWait(false);
        if (isPaid) CorRestartGame();
    }

    public void OnClickExit()
    {
        if (!isWait) EndEvent();
    }

    /// <summary>Leaves, wherever the run stands.</summary>
    public void EndEvent()
    {
        // The first call sets isExit and later ones return here, so the trip back starts only
        // once.
        if (isExit) return;
        (isExit, isGameOver, Gauge.IsRunning) = (true, true, false);
        StopRoutines();
        WorldBehind.CloseIfOpen(EventMessageKeys.OpenResurrectionInfinityPopup);
        GameOverPopup.SetActive(false);
        LoadingPopup.SetActive(false);
        var record = _eventData;
        ArcadeTrip.Leave(record, EventMessageKeys.CloseInfinityStairsGameView,
            () => UIStateManager.Send(EventMessageKeys.OpenInfinityStairsPopup, UIInfinityStairsPopupParam.Create(record.eventKey!, record))).Forget();
    }

    private IEnumerator CorEnd()
    {
        SetWait(true);
        GameOverPopup.SetActive(true);
        // Must be read before BestScore is raised on the next line, after which the comparison
        // could no longer be true.
        var isBest = score > BestScore;
        BestScore = Math.Max(score, BestScore);
        RefreshUI();
        if (!APIManager.IsInternetConnected(true)) yield return StartWaitConnnect();
        if (isBest) _eventData.PostScore(score);
        var reward = Logic_Infinity.RewardOf(_stairsType, score);
        // A free run has a reward of 0 and skips the loop. A paid run stays in it until a save
        // succeeds, waiting for the connection after each failure.
        while (reward > 0)
        {
            // The task is stored before the wait, so that Book can find it if the game closes
            // meanwhile.
            yield return _payment = Logic_Infinity.PayReward(_eventData, reward);
            if (_payment.Result) break;
            Log.Info("Infinity-Stairs Save fail  -  Connect check!!");
            yield return StartWaitConnnect();
        }
        // Reached only when the reward is saved or there was none. From here on Book has nothing
        // to do.
        _isOwed = false;
        if (isBest || reward > 0)
            using (Shows.Begin()) yield return Wait.Seconds(ReadingSeconds);
        SetWait(false);
        if (reward > 0) Log.Info("Infinity-Stairs Save!! ");
        LogManager.Send(Logic_Infinity.Report("Log_EVENT_INFINITYSTAIRS_END", ParameterValue.END, _stairsType)
            .Add(ParameterKey.ACHIVE_LV, score).Add(ParameterKey.DTL, ParameterValue.EVENT_INFINITYSTAIRS));
    }

    /// <summary>
    /// Looks once a second until there is a connection, then gives it one second more before the
    /// caller goes on.
    /// </summary>
    private IEnumerator StartWaitConnnect()
    {
        LoadingPopup.SetActive(true);
        while (!APIManager.IsInternetConnected(false)) yield return Wait.Seconds(1);
        yield return Wait.Seconds(1);
        LoadingPopup.SetActive(false);
    }

    private void SetWait(bool waits)
    {
        isWait = waits;
        foreach (var button in GameOverPopup.GetAllBelow<Button>()) button.IsEnabled = !waits;
    }

    /// <summary>
    /// Also runs at the start of a run, so a paid run with score 0 already shows its 100 coins.
    /// </summary>
    private void RefreshUI()
    {
        var (normal, gold) = (ArcadeGoods.Count(Logic_Infinity.normalEnterCostItem), ArcadeGoods.Count(Logic_Infinity.goldEnterCostItem));
        txtScore.Text = txtNowScore.Text = $"{score}";
        txtBest.Text = txtTopScore.Text = UtilDunmere.LocalizeFormat("LocalizeArcade_Best", BestScore);
        txtGetCoin.Text = txtPassExp.Text = $"{Logic_Infinity.RewardOf(_stairsType, score)}";
        (txtNormal.Text, txtGold.Text) = ($"{normal}", $"{gold}");
        // At most one of the three objects is shown, the one for this run's type. For the paid
        // types it also needs a ticket left for another run.
        NormalObj.SetActive(_stairsType == StairsType.NORMAL && normal > 0);
        GoldObj.SetActive(_stairsType == StairsType.GOLD && gold > 0);
        FreeObj.SetActive(_stairsType == StairsType.FREE);
    }
}
