using System.Collections;

namespace Tovrin;

public abstract class ArcadeLobbyState<TModel, TView> : UIEventPopupState<TModel, TView> where TModel : UIBasePopupModel, new() where TView : ArcadeLobbyView<TModel>
{
    protected override void OnEvent(TView view, EventMessage msg)
    {
        switch (msg.Msg)
        {
            case EventMessageKeys.Update_Item or EventMessageKeys.Update_Resource or EventMessageKeys.UpdateSeasonPassNote:
                view.OnRefresh();
                break;
            case EventMessageKeys.CloseEventShopPopup:
                WorldBehind.IsTopBarShown = false;
                break;
        }
    }
}

/// <summary>What the four games' lobbies share: the event's buttons and clock, the tickets' refill, and the last call.</summary>
public abstract class ArcadeLobbyView<TModel> : UIEventPopupView<TModel> where TModel : UIBasePopupModel
{
    private bool _hasEntered;

    /// <summary>The rules, over the lobby.</summary>
    public SceneObject? InfoPopup { get; set; }

    /// <summary>When the next ticket comes.</summary>
    public Label? txtTicketRemainTime { get; set; }

    protected ArcadeLinks Links { get; set; } = null!;

    /// <summary>Something that is paid for is under way: the lobby stays.</summary>
    protected virtual bool IsBusy => false;

    /// <summary>In the event's last ten minutes.</summary>
    protected virtual bool ClosesAtLastCall => true;

    protected int Tickets => ArcadeGoods.Count(Row.tblPreset.engItem);

    protected string TimeToNextTicket => UtilDunmere.GetTimeHMSTextLocalizeSplit(Record.ticketData?.remainTime ?? 0);

    protected virtual string NextTicketText => UtilDunmere.LocalizeFormat("LocalizeSeasonEventUiInfo11", TimeToNextTicket);

    public override void OnCloseClick()
    {
        if (InfoPopup is { IsActive: true }) OnClickInfoPopup();
        else if (!IsBusy) CloseSelf();
    }

    public void OnClickInfoPopup() => InfoPopup?.SetActive(!InfoPopup.IsSwitchedOn);

    public void OnClickInfo() => Toast.Show("LocalizeSeasonEventUiInfo35");

    public override void OnRefresh()
    {
        Links.OnRefresh();
        txtTicketRemainTime?.Text = Tickets < Row.engMax ? NextTicketText : "";
    }

    public override void OnExit()
    {
        StopRoutines();
        if (_hasEntered)
        {
            LeftTime?.Stop();
            Record.ticketData?.Kill();
            OnExitLobby();
        }
        base.OnExit();
    }

    protected sealed override void OnEnterEvent()
    {
        _hasEntered = true;
        TakeWorld();
        Links.Init(Record);
        OnEnterLobby();
        Record.ticketData?.OnStartEnergy(Row);
        OnRefresh();
        LeftTime?.Ticked = OnSecond;
        StartRoutine(AskName());
    }

    protected abstract void OnEnterLobby();

    protected virtual void OnExitLobby() => ArcadeTrip.GiveWorldBack();

    private static void TakeWorld()
    {
        WorldBehind.IsTopBarShown = false;
        WorldBehind.SetControl(false);
    }

    private void OnSecond()
    {
        if (!HasEvent) return;
        OnRefresh();
        // A popup that has lain over this one may have given the world back.
        if (OpenPopups.Window == State) TakeWorld();
        if (!ClosesAtLastCall || !Record.IsEnterLimitTime() || IsBusy) return;
        OnClickInfo();
        Leave();
    }

    /// <summary>The question must lie above the lobby, which only counts as open once it has entered.</summary>
    private IEnumerator AskName()
    {
        yield return null;
        Links.AskName();
    }
}
