/*
 * Connects the rules in LogRun with the field, the labels and the server. Initialize must come
 * first, as it sets the goal and creates the field; until then OnStep does nothing. Blows come in
 * through OnClickSaw and time through OnStep, and whichever ends the run calls OnOver. That offers
 * a revival if one is left, or runs CorEnd, which books the score, pays a cleared stage and shows
 * the result. A goal of 0 marks the endless stand throughout.
 */
using System.Collections;

namespace Tovrin;

/// <summary>Plays a <see cref="LogRun"/> in the game's view, pays a cleared stage once, and shows the result.</summary>
public sealed class LumberjackManager : MonoSingletonWithCreate<LumberjackManager>
{
    public const float CameraMagin = -2000;

    private const float RingHeight = 4.6f;

    private TimeGaugeBar gauge = null!;
    private Label txtScore = null!;
    private Label txtStage = null!;
    private SceneObject prograssFever = null!;
    private Picture imgFever = null!;
    private SceneObject loadingPopup = null!;
    private SceneObject gameOverPopup = null!;
    private SceneObject clearPanel = null!;
    private SceneObject clearLine = null!;
    private SceneObject failPanel = null!;
    private SceneObject restartButton = null!;
    private SceneObject rewardRow = null!;
    private Label txtResultScore = null!;
    private Label txtResultStage = null!;
    private List<Label> txtClearPoint = [];
    private ArcadePause Pause = null!;
    private LogField? _field;
    private EventData _eventData = null!;
    private int _maxScore, _stage, _bestScore;
    private bool _isLeaving;

    /// <summary>A right click on the field works it, too.</summary>
    public PressButton ChopRight { get; set; } = null!;

    public LogRun Run { get; private set; } = null!;

    private bool IsInfinity => _maxScore == 0;

    private LogField Field => _field!;

    /// <param name="maxStage">The stage's goal, in logs.</param>
    public void Initialize(EventData data, int maxStage, int stage, bool isInfinity)
    {
        (_eventData, _maxScore, _stage, _bestScore) = (data, isInfinity ? 0 : maxStage, isInfinity ? -1 : stage, (int)data.ERank.Score);
        _field = Util.LoadInstantiate<LogField>(LogField.PrefabPath, null);
        Field.Object.Position = new Vector2(CameraMagin);
        // Needs the field, which it draws at once, and creates the Run that the pause check below
        // looks at.
        ResetObjects();
        Pause.IsInPlay = () => !Run.IsOver;
    }

    /// <param name="index">The side: 1 left, 2 right.</param>
    public void OnClickSaw(int index)
    {
        if (Run.IsOver || Pause.IsOn) return;
        NetworkManager.Instance.CheckBeat(false);
        if (!APIManager.IsInternetConnected(true)) return;
        // Read before the blow, because Run.Chop removes the lowest log and may raise the combo.
        var (branch, combo) = (Run.Branches[0], Run.Combo);
        Run.Chop(index);
        Field.Chop(Run, branch);
        // Blows during a fever score without raising the combo, so they show no number, and
        // neither does the blow that ends the run.
        if (Run.Combo > combo && !Run.IsOver)
            WorldUINumText.Show<WorldUINumText>(Field.Object.Position + new Vector2(0, 0.7f), UtilDunmere.LocalizeFormat("LocalizeArcade_Combo", Run.Combo), ColorSet.UnitDamage, 1, 3, true);
        UpdateUI();
        if (Run.IsOver) OnOver();
    }

    public void OnClickRestart()
    {
        if (!APIManager.IsInternetConnected(true)) return;
        // A new run is allowed only while the event lasts; after that the button leaves the game
        // instead.
        if (_eventData.IsRunning()) ResetObjects();
        else EndLumberjackGame();
    }

    public void EndLumberjackGame()
    {
        if (_isLeaving) return;
        // Stays set, so that repeated clicks start the way out only once.
        _isLeaving = true;
        gameOverPopup.SetActive(false);
        // The callback holds on to the record alone and doesn't need this manager when it reopens
        // the lobby.
        var record = _eventData;
        ArcadeTrip.Leave(record, EventMessageKeys.CloseLumberjackGameView,
            () => UIStateManager.Send(EventMessageKeys.OpenLumberjackPopup, UILumberjackPopupParam.Create(record.eventKey!, record))).Forget();
    }

    /// <summary>The game is taken away after the last blow, or with the whole window: a best score counts all the same.</summary>
    internal void Book()
    {
        // The best score is raised as it is posted, so a second call for the same run sends
        // nothing: with a best of 120, a score of 150 is posted once, and then 150 is no longer
        // above 150.
        if (_field is not null && IsInfinity && (Run.IsOver || HostApplication.IsLeaving) && Run.Score > _bestScore && _eventData.IsRunning()) _eventData.PostScore(_bestScore = Run.Score);
    }

    protected override void OnStep()
    {
        if (_field is null) return;
        // Once a run is over, time stops for it, so OnOver isn't called again each frame while a
        // popup waits.
        if (!Run.IsOver && !Pause.IsOn)
        {
            Run.Tick(Clock.Delta + Clock.Missed);
            if (Run.IsOver) OnOver();
        }
        Field.Show(Run);
        gauge.Show(Run.Gauge);
        prograssFever.SetActive(Run.Combo > 0 && !Run.IsOver);
        prograssFever.Position = UIManager.ToCanvas(Field.Player.Position + new Vector2(0, RingHeight));
        (imgFever.Part, imgFever.Tint) = (Run.Ring, Run.IsFever ? ColorSet.HP_RED : ColorSet.ActiveLine);
    }

    protected override void OnDestroyed()
    {
        // The field was created without a parent, so it doesn't go along with this object and has
        // to be destroyed by hand.
        _field.OrNull()?.Object.Destroy();
        base.OnDestroyed();
    }

    private void ResetObjects()
    {
        Run = new LogRun(_maxScore);
        gameOverPopup.SetActive(false);
        Field.Show(Run);
        UpdateUI();
    }

    private void UpdateUI()
    {
        txtScore.Text = txtResultScore.Text = Logic_Lumberjack.ScoreText(Run.Score, _maxScore);
        txtStage.Text = txtResultStage.Text = IsInfinity ? UtilDunmere.LocalizeFormat("LocalizeArcade_Best", _bestScore) : UtilDunmere.LocalizeFormat("LocalizeArcade_Stage", _stage);
    }

    /// <summary>
    /// A cleared run goes straight to the end. Revive uses up CanRevive, so a second death does
    /// too.
    /// </summary>
    private void OnOver() => StartRoutine(Run.IsDead && Run.CanRevive ? ShowResurrection() : CorEnd());

    private IEnumerator ShowResurrection()
    {
        // Long enough to see what hit him, and for a hand in full swing to stop.
        yield return Wait.Seconds(0.5);
        UIStateManager.Send(EventMessageKeys.OpenResurrectionLumberjackPopup,
            UIResurrectionLumberjackPopupParam.Create(IsInfinity ? _bestScore : _maxScore, Run.Score, IsInfinity, revives =>
            {
                // Reviving makes IsOver false, and OnStep and the blows carry on with the same Run
                // and score.
                if (revives) Run.Revive();
                else if (IsActive) StartRoutine(CorEnd());
            }));
    }

    private IEnumerator CorEnd()
    {
        // The endless stand waits for a connection before its score is booked; a stage gets its
        // waiting in the loop below.
        if (IsInfinity && !APIManager.IsInternetConnected(true)) yield return CorWait();
        Book();
        var isPaid = false;
        // Tries again after each failed save until the stage is paid or the event has ended. In
        // the latter case isPaid stays false and the result shows no reward. The endless stand
        // skips this, as it is never cleared.
        while (Run.IsCleared && !isPaid && _eventData.IsRunning())
        {
            var save = Logic_Lumberjack.PayStage(_eventData);
            yield return save;
            if (!(isPaid = save.Result)) yield return CorWait();
        }
        ShowResult(isPaid);
        // The values are put together before the pause below, so the report describes the run as
        // it ended. DTL2 is true if the revival was used.
        var report = Logic_Lumberjack.Report("Log_EVENT_LUMBERJACK_GAME_END", ParameterValue.END, _stage, _eventData).Add(ParameterKey.CNT, Run.Score)
            .Add(ParameterKey.RSN, Run.IsCleared ? ParameterValue.WIN : ParameterValue.FAIL).Add(ParameterKey.DTL2, $"{!Run.CanRevive}");
        if (Run.IsCleared) yield return Wait.Seconds(1.5);
        LogManager.Send(report);
    }

    private void ShowResult(bool isPaid)
    {
        UpdateUI();
        clearPanel.SetActive(Run.IsCleared || IsInfinity);
        clearLine.SetActive(Run.IsCleared);
        // Takes the opposite of the panel switched just above, so that line has to run first. Only
        // a failed stage gets this panel; the endless stand shows the other one even after a
        // death.
        failPanel.SetActive(!clearPanel.IsSwitchedOn);
        restartButton.SetActive(!Run.IsCleared);
        rewardRow.SetActive(isPaid);
        txtClearPoint.ForEach(static label => label.Text = $"{Logic_Lumberjack.StageReward}");
        gameOverPopup.SetActive(true);
    }

    /// <summary>
    /// Covers the game for at least two seconds: it checks the connection once a second, then gives
    /// it one more second after it is back before the caller tries again.
    /// </summary>
    private IEnumerator CorWait()
    {
        loadingPopup.SetActive(true);
        do yield return Wait.Seconds(1);
        while (!APIManager.IsInternetConnected(true));
        NetworkManager.Instance.CheckBeat(false);
        yield return Wait.Seconds(1);
        loadingPopup.SetActive(false);
    }
}
