namespace Tovrin;

/// <summary>A lobby's page for its prize draw: the track, the box, what can be won, and how many to draw.</summary>
public sealed class EventDrawPage : Component
{
    private UIEventGachaAccHandler accHandler = null!;
    private UILumberjackGacha animCallback = null!;
    private List<UIInventoryCell> Prizes = [];
    private GroupTint Controls = null!;
    private Label txtCost = null!;
    private Label txtRes = null!;
    private EventDraw _draw = null!;
    private Action<GachaData, int> _report = null!;
    private int purchaseCnt = 1;

    /// <summary>From the press until the prizes have been looked at.</summary>
    public bool IsDrawing { get; private set; }

    /// <summary>The draws that each of the two choices stands for.</summary>
    public List<int> Counts { get; set; } = [1, 10];

    public int Category => accHandler.category;

    /// <param name="report">Hears every lot that is won, with the number of draws of its purchase.</param>
    public void Init(EventDraw draw, Action<GachaData, int> report)
    {
        (_draw, _report) = (draw, report);
        Prizes.Show(draw.Lots.Select(AsReward));
        accHandler.Init(draw.Record);
        OnRefresh();
    }

    public void OnRefresh()
    {
        var (held, cost) = (ArcadeGoods.Count(_draw.Currency), _draw.GetCost(purchaseCnt));
        txtRes.Text = $"{held}";
        txtCost.ShowPrice(cost, held >= cost);
        accHandler.gachaCount = _draw.Record.Counter(EventCounters.GachaCount);
        accHandler.OnRefresh();
    }

    public void OnClickRate(int choice)
    {
        purchaseCnt = Counts[choice];
        OnRefresh();
    }

    public void OnClickRateInfo() => UIStateManager.Send(EventMessageKeys.OpenRatePopup, UIRatePopupParam.Create(RATE_TYPE.EVENT_LUMBERJACK).SetRewardCategory(Category));

    public async Task OnClickGacha()
    {
        if (IsDrawing || !ArcadeGoods.Has(_draw.Currency, _draw.GetCost(purchaseCnt)) || _draw.Lots.Count == 0 || !APIManager.IsInternetConnected(true)) return;
        SetDrawing(true);
        var won = await _draw.Buy(purchaseCnt);
        if (won is not null) won.ForEach(lot => _report(lot, won.Count));
        if (IsDestroyed) return;
        OnRefresh();
        if (won is null) SetDrawing(false);
        else animCallback.StartGacah(() => UIStateManager.Send(EventMessageKeys.OpenCompensationPopup, UICompensationPopupParam.Create(won.Select(AsReward), () => SetDrawing(false))));
    }

    private static RewardData AsReward(GachaData lot) => new(lot.Key, lot.ItemCount);

    private void SetDrawing(bool isDrawing)
    {
        IsDrawing = isDrawing;
        if (IsDestroyed) return;
        Controls.TakesTouches = !isDrawing;
        Tween.StopAll(Controls);
        Tween.Fade(Controls, isDrawing ? 0.25f : 1, 0.25f);
    }
}
