/*
 * Lets the player choose a stage or the endless run, shows the wait and reward of the chosen
 * stage, and starts the game. OnEnterLobby picks the first stage from the record and prepares the
 * draw page; the click handlers then change _nowStage or the switched-on objects and call
 * OnRefresh, which writes the labels anew from them. OnClickStartGame passes the choice on to the
 * game view.
 */
namespace Tovrin;

/// <summary>Before the coat stand: its stages, the run without an end, and the wood box.</summary>
public class UILumberjackPopupParam : ArcadeParam<UILumberjackPopupParam>
{
    protected override EVENT_TYPE Kind => EVENT_TYPE.LumberJack;
}

public class UILumberjackPopupModel : UIBasePopupModel<UILumberjackPopupParam>;

[OpenedBy(EventMessageKeys.OpenLumberjackPopup)]
public class UILumberjackPopupState : ArcadeLobbyState<UILumberjackPopupModel, UILumberjackPopupView>;

public class UILumberjackPopupView : ArcadeLobbyView<UILumberjackPopupModel>
{
    private List<SceneObject> tabs = [];
    private EventDrawPage Gacha = null!;
    private SceneObject normalGameObj = null!;
    private SceneObject infinityGameObj = null!;
    private SceneObject LeftBtn = null!;
    private SceneObject RightBtn = null!;
    private SceneObject LockObj = null!;
    private UIInventoryCell InventoryCelll = null!;
    private Label txtStage = null!;
    private Label txtGoal = null!;
    private Label txtRemintime = null!;
    private Label txtBtnStage = null!;
    private Label txtRes = null!;
    private int _nowStage;

    protected override bool IsBusy => Gacha.IsDrawing;

    /// <summary>
    /// The mode is held in no field: the switched-on object is the state, so OnClickStageType has
    /// to switch the objects before it refreshes.
    /// </summary>
    private bool IsInfinity => infinityGameObj.IsSwitchedOn;

    public override void OnRefresh()
    {
        base.OnRefresh();
        Gacha.OnRefresh();
        txtRes.Text = $"{ArcadeGoods.Count(Row.eventAsset)}";
        var wait = Logic_Lumberjack.SecondsUntil(Record, _nowStage);
        var stage = UtilDunmere.LocalizeFormat("LocalizeArcade_Stage", _nowStage);
        txtStage.Text = $"{stage} <size=65%>{UtilDunmere.LocalizeFormat("LocalizeUIRegion000005", Logic_Lumberjack.MaxStage)}</size>";
        txtGoal.Text = UtilDunmere.LocalizeFormat("LocalizeArcade_LogsGoal", Logic_Lumberjack.GoalOf(_nowStage));
        txtBtnStage.Text = IsInfinity ? UtilDunmere.Localize("LocalizeUIDefence000005") : stage;
        txtRemintime.Text = UtilDunmere.LocalizeFormat("LocalizeSeasonEventToast000009", UtilDunmere.GetTimeDHMSTextLocalizeSplit(wait));
        // The lock follows the wait of the stage on show, so stepping to another stage can bring
        // it up or take it away.
        LockObj.SetActive(wait > 0);
        LeftBtn.SetActive(_nowStage > 1);
        RightBtn.SetActive(_nowStage < Logic_Lumberjack.MaxStage);
        InventoryCelll.Initialize(Logic_Infinity.upgradeItem, Logic_Lumberjack.StageReward);
        // Ticked up to the record's counter: with a counter of 4, stages 1 to 4 have the tick and
        // stage 5 has none.
        InventoryCelll.SetCheck(_nowStage <= Record.Counter(Logic_Lumberjack.Stage));
    }

    /// <param name="index">0 for the game, 1 for the wood box.</param>
    public void OnClickTransition(int index)
    {
        foreach (var (i, tab) in tabs.Index()) tab.SetActive(i == index);
    }

    /// <param name="index">0 for the stages, 1 for the run without an end.</param>
    public void OnClickStageType(int index)
    {
        normalGameObj.SetActive(index == 0);
        infinityGameObj.SetActive(index != 0);
        OnRefresh();
    }

    public void ClickArrow(int by)
    {
        // A step past either end leaves the stage at 1 or at MaxStage, which keeps the number
        // valid for the goal and wait lookups.
        _nowStage = Math.Clamp(_nowStage + by, 1, Logic_Lumberjack.MaxStage);
        OnRefresh();
    }

    public async Task OnClickStartGame()
    {
        if (IsBusy) return;
        // Taken before the await, because the log line runs after it and has to name the run that
        // was started, not what the view shows by then.
        var (record, stage, isInfinity) = (Record, _nowStage, IsInfinity);
        // The endless run is not checked here. For a stage, a refusal that is not null is the
        // toast's text and ends the click before the trip.
        if (!isInfinity && Logic_Lumberjack.Refusal(record, stage) is { } refusal)
        {
            UIManager.ShowToast(refusal);
            return;
        }
        await ArcadeTrip.Enter(EventMessageKeys.OpenLumberjackPopup, new Vector2(LumberjackManager.CameraMagin, LumberjackManager.CameraMagin + 1), CameraManager.DEFAULT_CAMERA,
            () => UIStateManager.Send(EventMessageKeys.OpenLumberjackGameView, UILumberjackGameParam.Create(record.eventKey!, record, Logic_Lumberjack.GoalOf(stage), stage, isInfinity)));
        // Stages count from 1, so -1 cannot be mistaken for one and marks the endless run in the
        // log.
        LogManager.Send(Logic_Lumberjack.Report("Log_EVENT_LUMBERJACK_GAME_TRY", ParameterValue.TRY, isInfinity ? -1 : stage, record));
    }

    protected override void OnEnterLobby()
    {
        // Opens on the stage after the counter: 4 gives stage 5. Once the counter has reached
        // MaxStage, the minimum keeps it on the last stage.
        _nowStage = Math.Min(Record.Counter(Logic_Lumberjack.Stage) + 1, Logic_Lumberjack.MaxStage);
        Gacha.Init(new EventDraw(Record, Gacha.Category, Logic_Lumberjack.TicketKey, 1, null), (lot, draws) => LogManager.Send(
            lot.Report("Log_EVENT_LUMBERJACK_GACHA", ParameterValue.EVENT_LUMBERJACK).Add(ParameterKey.MONEY_BALANCE, Tickets).Add(ParameterKey.DTL, Row.Index)
                .Add(ParameterKey.MONEY_CHANGE, draws)));
    }
}
