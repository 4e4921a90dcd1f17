/*
 * Runs the fishing lobby: its tabs, tackle upgrades, draws and collection, and the payment that
 * starts a run. OnEnterLobby sets up the collection and the draw page, which OnRefresh then
 * redraws along with the tickets. A start goes from OnBtnEnter, by way of the rate panel if
 * several runs are affordable, to OnEnterEvent, which pays, closes the lobby and opens the pond.
 * _isPaying keeps upgrades and starts from overlapping, and _isStarting tells the exit that a run
 * follows.
 */
namespace Tovrin;

/// <summary>The bank of the pond: runs and tackle, the tackle box, and the collection.</summary>
public class UIPopEnterFishingParam : ArcadeParam<UIPopEnterFishingParam>
{
    protected override EVENT_TYPE Kind => EVENT_TYPE.Fishing;
}

public class UIPopEnterFishingModel : UIBasePopupModel<UIPopEnterFishingParam>;

[OpenedBy(EventMessageKeys.OpenEnterFishingPopup)]
public class UIPopEnterFishingState : ArcadeLobbyState<UIPopEnterFishingModel, UIPopEnterFishingView>;

public class UIPopEnterFishingView : ArcadeLobbyView<UIPopEnterFishingModel>
{
    private List<SceneObject> views = [];
    private List<UIFishingUpgradeHolder> upgradeHolder = [];
    private UIFishCouponRate couponRate = null!;
    private EventDrawPage Gacha = null!;
    private UIFishCollectionView Collection = null!;
    private SceneObject CollectionNote = null!;
    private Label txtGoldTicket = null!;
    private Label txtNormalTicket = null!;
    private Label txtRes = null!;
    private bool _isPaying, _isStarting;

    /// <summary>
    /// A draw in progress counts as busy too, so no run can be started from OnBtnEnter meanwhile.
    /// </summary>
    protected override bool IsBusy => _isPaying || Gacha.IsDrawing;

    protected override bool ClosesAtLastCall => false;

    public override void OnRefresh()
    {
        base.OnRefresh();
        upgradeHolder.ForEach(holder => holder.OnRefresh(Record));
        Gacha.OnRefresh();
        Collection.OnRefresh();
        CollectionNote.SetActive(Collection.HasNews);
        var golden = ArcadeGoods.Count(Logic_Fishing.goldEnterCostItem);
        txtGoldTicket.ShowPrice(golden, golden >= Row.engCost);
        txtNormalTicket.Text = $"{Tickets} / {Row.engMax}";
        txtRes.Text = $"{ArcadeGoods.Count(Row.eventAsset)}";
    }

    /// <summary>
    /// The first click closes only the rate panel if that is open; the next one reaches the lobby.
    /// </summary>
    public override void OnCloseClick()
    {
        if (couponRate.IsActive) couponRate.OnExit();
        else base.OnCloseClick();
    }

    public void OnBtnTabTransition(int idx)
    {
        foreach (var (i, view) in views.Index()) view.SetActive(i == idx);
    }

    /// <summary>Whoever could pay more than once is asked how often.</summary>
    public void OnBtnEnter(bool isGolden)
    {
        if (IsBusy) return;
        // Whole runs only: 7 tickets at 2 each make 3. A cost below 1 is taken as 1 to avoid
        // dividing by zero. With no run affordable the call still goes on with a rate of 1, and
        // OnEnterEvent checks the price.
        var runs = ArcadeGoods.Count(Logic_Fishing.TicketOf(isGolden)) / Math.Max(1, Row.engCost);
        if (runs > 1) couponRate.OnEnter(isGolden, runs, rate => OnEnterEvent(isGolden, rate).Forget());
        else OnEnterEvent(isGolden, 1).Forget();
    }

    public async Task OnUpgradeStat(FISHING_STAT stat)
    {
        if (_isPaying) return;
        _isPaying = true;
        await Logic_Fishing.Upgrade(Record, stat);
        _isPaying = false;
        // The view may be gone, or its event over, by the time the upgrade returns, and then there
        // is nothing to redraw.
        if (!IsDestroyed && HasEvent) OnRefresh();
    }

    protected override void OnEnterLobby()
    {
        Links.ScoreText = () => $"{UtilDunmere.Localize("LocalizeFishingUI000009")} {Record.passData?.accExp ?? 0}";
        Collection.OnEnter(Record);
        var draw = new EventDraw(Record, Gacha.Category, Logic_Fishing.upgradeItem, (int)UtilDunmere.Define("Define_FISHING_GACHA_COST"), RSN_KEY.FISHING_GACHA);
        Gacha.Init(draw, (lot, draws) => LogManager.Send(
            lot.Report("Log_EVENT_FISHING_GACHA", ParameterValue.EVENT_FISHING).Add(ParameterKey.MONEY_BALANCE, draw.GetCost(draws)).Add(ParameterKey.DTL, Row.Index)));
        // The introduction opens only while FishInfo is unset, and setting it right after keeps it
        // shut on later visits.
        InfoPopup?.SetActive(!PlayerPrefsManager.FishInfo);
        PlayerPrefsManager.FishInfo = true;
    }

    /// <summary>Every way out but that of a starting run leads back to the world.</summary>
    protected override void OnExitLobby()
    {
        if (!_isStarting) FishingManager.Leave();
    }

    private async Task OnEnterEvent(bool isGolden, int rate)
    {
        // Checked again here because the rate panel calls in later, when another payment may have
        // begun.
        if (_isPaying) return;
        if (Record.IsEnterLimitTime())
        {
            Toast.Show("LocalizeSeasonEventToast000002");
            return;
        }
        var (ticket, price) = (Logic_Fishing.TicketOf(isGolden), Row.engCost * rate);
        if (!ArcadeGoods.Has(ticket, price)) return;
        _isPaying = true;
        // This has to be set before CloseSelf, since OnExitLobby reads it and would otherwise
        // leave the fishing world just as the run begins. A failed payment leaves it false and the
        // lobby open.
        _isStarting = await ArcadeGoods.PayTickets(Logic_Fishing.Trigger, ticket, price, null);
        _isPaying = false;
        if (!_isStarting) return;
        // From now on the next ticket grows, also while he fishes.
        Record.ticketData?.OnStartEnergy(Row);
        CloseSelf();
        FishingManager.Show().Init(isGolden ? 2 : 1, Record, rate);
    }
}
