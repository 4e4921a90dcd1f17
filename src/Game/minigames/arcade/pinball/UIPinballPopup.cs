/*
 * Builds the pinball table for the popup and shows the bet, tickets and score around it.
 * OnEnterLobby loads the table, initialises it and ties its three events to the handlers that play
 * a ball; OnExitLobby destroys it. While _ball is set the popup is busy, which holds back a change
 * of bet and locks the links. OnRefresh redraws from the record and the held bet.
 */
namespace Tovrin;

/// <summary>Bagatelle: the table with its tap, bet and track.</summary>
public class UIPinballPopupParam : ArcadeParam<UIPinballPopupParam>
{
    protected override EVENT_TYPE Kind => EVENT_TYPE.Pinball;
}

public class UIPinballPopupModel : UIBasePopupModel<UIPinballPopupParam>;

[OpenedBy(EventMessageKeys.OpenPinballPopup)]
public class UIPinballPopupState : ArcadeLobbyState<UIPinballPopupModel, UIPinballPopupView>
{
    protected override void OnEvent(UIPinballPopupView view, EventMessage msg)
    {
        // A pass item message whose parameters hold no int goes on to the base handler, like other
        // messages.
        if (msg.Msg == EventMessageKeys.UpdateAccCell) view.AccHandler.UpdateAcc();
        else if (msg.Msg == EventMessageKeys.GetInventoryEventPassItem && msg.InParams.TryCast<int>(out var count)) view.AddPassExp(count);
        else base.OnEvent(view, msg);
    }
}

public partial class UIPinballPopupView : ArcadeLobbyView<UIPinballPopupModel>
{
    /// <summary>The bet outlives the popup, but is not saved.</summary>
    private static readonly Held<int> _weightIndex = new(static () => 0);

    private WorldView Table = null!;
    private Sway BetPulse = null!;
    private Label txtWeight = null!;
    private Label txtNeedTicket = null!;
    private Label txtTicket = null!;
    private Label txtScore = null!;
    private List<Label> txtWeights = [];
    private List<Label> txtBounceWeights = [];
    private PinballManager? _table;

    public UIRouletteAccHandler AccHandler { get; set; } = null!;

    protected override bool IsBusy => _ball is not null;

    /// <summary>Beside the tickets there is room for the time alone.</summary>
    protected override string NextTicketText => TimeToNextTicket;

    public static List<int> Bets => UtilDunmere.DefineInts("Define_PINBALL_WEIGHT_VALUE");

    /// <summary>
    /// An index beyond the end of the list, as after the list has become shorter, falls back to the
    /// first bet.
    /// </summary>
    public static int Bet => Bets[_weightIndex.Value < Bets.Count ? _weightIndex.Value : 0];

    private PinballManager Ground => _table!;

    public override void OnRefresh()
    {
        base.OnRefresh();
        (txtWeight.Text, txtTicket.Text) = ($"×{Bet}", $"{Tickets}");
        txtNeedTicket.ShowPrice(Bet, Tickets >= Bet);
        txtBounceWeights.ForEach(static label => label.Text = $"{Bet}");
        BetPulse.SwitchedOn = !IsBusy;
        AccHandler.gachaCount = Record.Counter(EventCounters.GachaCount);
        AccHandler.OnRefresh();
    }

    public void OnClickWeight()
    {
        if (IsBusy) return;
        // Counts on from the bet in use, not from the held index, and wraps: with the bets 1, 5
        // and 10, a click on 10 leads back to 1.
        _weightIndex.Value = (Bets.IndexOf(Bet) + 1) % Bets.Count;
        OnRefresh();
    }

    public void AddPassExp(int count)
    {
        // The record is changed first, so that both the save and the refresh see the new sum.
        Record.AddPassExp(count);
        UserDataManager.Instance.OnSaveData(UserDataType.EVENT);
        OnRefresh();
    }

    protected override void OnEnterLobby()
    {
        _table = Util.LoadInstantiate<PinballManager>(PinballManager.PrefabPath, null);
        // Has to come before the labels below, because it sets the weights that they print.
        Ground.Init();
        Ground.OnGetScoreHandler += GetScore;
        Ground.OnGetBonusHandler += GetBonus;
        Ground.OnGetGoalHandler += Goal;
        Table.Camera = Ground.Camera;
        // Zip stops at the shorter list, so a label or pocket without a partner is left alone.
        foreach (var (label, goal) in txtWeights.Zip(Ground.goals)) (label.Text, label.Object.LocalPosition) = ($"×{goal.Weight}", OnTable(goal.Object.Position - Vector2.UnitY * 0.45f));
        // OnTable flips Y and scales by the picture's height: at 1000 pixels and a half height of
        // 10, one unit is 50 pixels, and 0.4 up becomes -20.
        foreach (var (label, bumper) in txtBounceWeights.Zip(Ground.Bumpers)) label.Object.LocalPosition = OnTable(bumper.Object.Position + (Vector2.UnitY * 0.4f));
        Links.IsLocked = () => IsBusy;
        Links.ScoreText = () => UtilDunmere.LocalizeFormat("LocalizeArcade_Score", Record.Counter(EventCounters.GachaCount));
        AccHandler.Init(Record, Record.Counter(UIRouletteAccHandler.Phase));
    }

    protected override void OnExitLobby()
    {
        // When the popup goes while a ball is in play, the routine that would end the show has
        // been stopped, so it is ended here.
        _show?.Dispose();
        // The table was made in OnEnterLobby and belongs to this view; its event subscriptions go
        // with it.
        Ground.Object.DestroyNow();
        base.OnExitLobby();
    }

    /// <summary>A place of the world, counted in pixels from the middle of the table's picture.</summary>
    private Vector2 OnTable(Vector2 place) =>
        (place - Ground.Camera.Object.Position) * new Vector2(1, -1) * (Table.Layout.WantedSize.Y / (2 * Ground.Camera.HalfHeight));
}
