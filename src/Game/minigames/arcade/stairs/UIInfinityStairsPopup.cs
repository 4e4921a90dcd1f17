/*
 * The lobby of the stairs: it shows tickets and coins, and starts a run. OnClickStartGame settles
 * the type, pays the ticket, reports the try and travels to the game view, in that order, so no
 * trip begins unpaid. _openedAt and isClickGame keep out presses that come too early or twice.
 */
namespace Tovrin;

/// <summary>The foot of the Back Stairs.</summary>
public class UIInfinityStairsPopupParam : ArcadeParam<UIInfinityStairsPopupParam>
{
    protected override EVENT_TYPE Kind => EVENT_TYPE.Infinity_Stairs;
}

public class UIInfinityStairsPopupModel : UIBasePopupModel<UIInfinityStairsPopupParam>;

[OpenedBy(EventMessageKeys.OpenInfinityStairsPopup)]
public class UIInfinityStairsPopupState : ArcadeLobbyState<UIInfinityStairsPopupModel, UIInfinityStairsPopupView>
{
    protected override void OnEvent(UIInfinityStairsPopupView view, EventMessage msg)
    {
        // This message makes the lobby leave and is not passed on to the base.
        if (msg.Msg == EventMessageKeys.OpenPackagePopup) view.Leave();
        else base.OnEvent(view, msg);
    }
}

public class UIInfinityStairsPopupView : ArcadeLobbyView<UIInfinityStairsPopupModel>
{
    private const float StartDelay = 0.5f, Zoom = CameraManager.DEFAULT_CAMERA + 2;

    private Label txtNormalTicket = null!;
    private Label txtGoldTicket = null!;
    private Label txtRes = null!;
    private double _openedAt;
    private bool isClickGame;

    /// <summary>
    /// Busy from the click on, through the payment and the trip.
    /// </summary>
    protected override bool IsBusy => isClickGame;

    protected override string NextTicketText =>
        UtilDunmere.LocalizeFormat("LocalizeArcade_NewTickets", UtilDunmere.GetTimeHMSTextLocalize(UtilDunmere.GetLeftTimeDayChange()));

    public override void OnRefresh()
    {
        base.OnRefresh();
        // Shows for example 3 / 5, or the word for free at 0, which agrees with OnClickStartGame
        // turning a normal run without tickets into a free one.
        txtNormalTicket.Text = Tickets > 0 ? $"{Tickets} / {Row.engMax}" : UtilDunmere.Localize("LocalizeArcade_Free");
        var golden = ArcadeGoods.Count(Logic_Infinity.goldEnterCostItem);
        txtGoldTicket.ShowPrice(golden, golden > 0);
        txtRes.Text = $"{ArcadeGoods.Count(Row.eventAsset)}";
    }

    /// <summary>Without a plain ticket the run is for fun.</summary>
    public async Task OnClickStartGame(StairsType type)
    {
        // Presses in the first half second after entering are ignored, as are those made while a
        // run is starting.
        if (Clock.RealTime - _openedAt < StartDelay || isClickGame || !APIManager.IsInternetConnected(true)) return;
        // Gold without its ticket is refused, whereas a normal run falls back to a free one below.
        if (type == StairsType.GOLD && !ArcadeGoods.Has(Logic_Infinity.goldEnterCostItem, 1)) return;
        if (type == StairsType.NORMAL && Tickets == 0)
        {
            type = StairsType.FREE;
            Toast.Show("LocalizeSeasonEventToast000006");
        }
        // Taken once, so that the report and the game view get the same record after the awaits.
        var record = Record;
        isClickGame = true;
        // The flag is set before the await to stop a second click, then takes the result. A failed
        // payment frees the button, a successful one leaves it locked for the trip.
        if (!(isClickGame = await Logic_Infinity.PayTicket(type))) return;
        LogManager.Send(Logic_Infinity.Report("Log_EVENT_INFINITYSTAIRS_TRY", ParameterValue.TRY, type).Add(ParameterKey.DTL, record.GetLogEventIndex()));
        await ArcadeTrip.Enter(EventMessageKeys.OpenInfinityStairsPopup, new Vector2(InfinityStairsManager.CameraMagin), Zoom,
            () => UIStateManager.Send(EventMessageKeys.OpenInfinityStairsGameView, UIInfinityStairsGameParam.Create(record.eventKey!, record, (int)type)));
    }

    protected override void OnEnterLobby()
    {
        _openedAt = Clock.RealTime;
        // Runs on every entry; Welcome itself sees to it that the tickets are given only once.
        Logic_Infinity.Welcome(Record);
    }
}
