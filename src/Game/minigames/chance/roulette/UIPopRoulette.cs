/*
 * Connects the roulette popup to the game: the state turns messages into calls on the view, and
 * the view shows tickets, prices and plates and takes the choice of prize and bet. That choice and
 * the lucky offer lie in the static RouletteTable and so outlast the popup, while isStartGame
 * belongs to the view and holds off changes during a spin. A change of prize or bet ends in
 * SetRouletteData, which fills the wheel and then refreshes the labels and buttons.
 */
namespace Tovrin;

/// <summary>The Lazy Susan: whatever stops in front of the player is his.</summary>
public class UIPopRouletteParam : UIEventPopupParam<UIPopRouletteParam>
{
    public override void Sample(SampleContent content) => eventKey = ChanceSamples.Wheel(content);
}

public class UIPopRouletteModel : UIBasePopupModel<UIPopRouletteParam>;

[OpenedBy(EventMessageKeys.OpenRoulettePopup)]
public class UIPopRouletteState : ChanceGameState<UIPopRouletteModel, UIPopRouletteView>
{
    protected override void OnEvent(UIPopRouletteView view, EventMessage msg)
    {
        base.OnEvent(view, msg);
        switch (msg.Msg)
        {
            case EventMessageKeys.UpdateAccCell:
                view.RouletteAccHandler.UpdateAcc();
                break;
            case EventMessageKeys.GetInventoryEventPassItem when msg.InParams.TryCast<int>(out var count):
                view.AddPassExp(count);
                break;
            case EventMessageKeys.CloseRemoveAdsPopup:
                view.FreeSpin.Redeem();
                break;
            case EventMessageKeys.OnEndEvent:
                // Any event's end closes the wheel.
                UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
                break;
        }
    }
}

public partial class UIPopRouletteView : ChanceGameView<UIPopRouletteModel>
{
    private const float ResetHoldSeconds = 0.5f, BelowWheel = 0.23f;

    private Label txtGoldTicket = null!;
    private Label txtPlainTicket = null!;
    private Label txtRetryPrice = null!;
    private Label GemText = null!;
    private Label txtNeedTicket = null!;
    private Label txtGoldPrice = null!;
    private Label txtPlainPrice = null!;
    private UIButtonBase PlainBtn = null!;
    private Label txtFreeSpins = null!;
    private SceneObject btnUserSelect = null!;
    private SceneObject SelectBtn = null!;
    private SceneObject objFreeBtn = null!;

    public RouletteWheel trRoulette { get; set; } = null!;

    public RouletteWheel trRouletteWeight { get; set; } = null!;

    public UIRouletteAccHandler RouletteAccHandler { get; set; } = null!;

    private static bool HasTarget => RouletteTable.Target is not null;

    public override void OnRefresh()
    {
        base.OnRefresh();
        var (gold, plain, gleams) = (Held(Logic_Roulette.goldTicketKey), Held(Logic_Roulette.normalTicketKey), UserDataManager.User.GetResource(RESOURCE_TYPE.DIA));
        (txtGoldTicket.Text, txtPlainTicket.Text, GemText.Text, txtNeedTicket.Text) = ($"{gold}", $"{plain}", $"{gleams}", $"{RouletteTable.Bet}");
        txtGoldPrice.ShowPrice(RouletteTable.Bet, gold >= RouletteTable.Bet);
        txtPlainPrice.ShowPrice(1, plain > 0);
        txtRetryPrice.ShowPrice(RouletteSpin.RetryPrice, gleams >= RouletteSpin.RetryPrice);
        // It wants to see the gold tickets of the bet.
        PlainBtn.IsIdle = gold < RouletteTable.Bet;
        txtFreeSpins.Text = $"{RouletteSpin.FreeSpinsLeft(Record)}/{RouletteSpin.FreeSpins}";
        // The free spin draws from the main plates, so its button is hidden while the lucky ones
        // lie on the wheel.
        objFreeBtn.SetActive(RouletteSpin.FreeSpinsLeft(Record) > 0 && !_showsLucky);
        btnUserSelect.SetActive(!HasTarget);
        // The prize stays fixed while an offer is open too, because the retry builds its spin from
        // the target of that moment.
        SelectBtn.SetActive(!isStartGame && !RouletteTable.isLucky);
    }

    /// <summary>
    /// The step may be negative. The Bet setter keeps the sum within 1 and 10, so 8 plus 5 gives
    /// 10, and 1 minus 1 stays 1.
    /// </summary>
    public void AddGachaTicket(int step)
    {
        if (isStartGame) return;
        RouletteTable.Bet += step;
        SetRouletteData();
    }

    public void OnClickUserSelect()
    {
        if (!IsFreeAndOnline()) return;
        UIStateManager.Send(EventMessageKeys.OpenEventItemSelectPopup,
            UIEventItemSelectPopupParam.Create(new EventItemData(RouletteTable.userselectKey), (item, _, _, _) => OnChosen(item), eventIndex: RouletteTable.Category));
    }

    /// <summary>Takes the chosen prize off its plate.</summary>
    public void OnClickRest()
    {
        if (isStartGame || !RequireTarget()) return;
        UIFadePopup.Spawn().Initialize(null, () =>
        {
            // The fade calls back later than the click, and by then a spin may have begun or the
            // view may be gone, so both are checked again.
            if (IsDestroyed || isStartGame) return;
            RouletteTable.userselectKey = "";
            foreach (var wheel in new[] { trRoulette, trRouletteWeight })
            {
                // Angle 0 brings the first plate, the place of the chosen prize, back to the
                // spoon.
                wheel.SetAngle(0);
                wheel.HideFocus();
            }
            SetRouletteData();
        }, null, null, ResetHoldSeconds);
    }

    public void OnBtnRate()
    {
        if (!RequireTarget() || !IsFreeAndOnline()) return;
        UIStateManager.Send(EventMessageKeys.OpenRatePopup,
            UIRatePopupParam.Create(RATE_TYPE.EVENT_ROULETTE, RouletteTable.userselectKey).SetRewardCategory(RouletteTable.Category));
    }

    public override void OnCloseClick()
    {
        if (IsFreeAndOnline()) base.OnCloseClick();
    }

    protected override void OnEnterGame()
    {
        // Multipliers depend on neither prize nor bet, so they are laid once here, whereas the
        // prize wheel is filled again at each change.
        trRouletteWeight.Show(RouletteTable.Multipliers);
        RouletteAccHandler.gachaCount = Record.Counter(EventCounters.GachaCount);
        RouletteAccHandler.Init(Record, Record.Counter(UIRouletteAccHandler.Phase));
        // An offer left open when the popup was last closed comes back here, with the lucky plates
        // and its two buttons.
        SetLucyBtn();
    }

    /// <summary>
    /// More than a test: a failure also shows the toast. Use HasTarget where the answer should stay
    /// silent.
    /// </summary>
    private static bool RequireTarget()
    {
        // Below the wheel: the prizes must be seen.
        if (!HasTarget) Toast.ShowAt(BelowWheel, "LocalizeChance_PrizeFirst");
        return HasTarget;
    }

    private void OnChosen(string item)
    {
        // An empty answer counts as keeping the present prize, and is dropped if there is none.
        if (item.Length == 0 && !HasTarget) return;
        // The target must be stored before SetRouletteData runs, as the first plate is filled from
        // it.
        RouletteTable.Choose(item.Length > 0 ? item : RouletteTable.userselectKey, Record);
        UIStateManager.Send(EventMessageKeys.RemoveTypePopup, typeof(UIEventItemSelectPopupState));
        SetRouletteData();
        trRoulette.slots[0].Jump();
    }

    /// <summary>
    /// Goes by _showsLucky and not by RouletteTable.isLucky: during the first lucky spin the lucky
    /// plates are already laid, while the offer opens only after the save.
    /// </summary>
    private void SetRouletteData()
    {
        trRoulette.Show(RouletteTable.Prizes(_showsLucky));
        OnRefresh();
    }

    /// <summary>
    /// Called when the prize wheel has stopped. The counter rose with the save, before the turn, so
    /// an earlier call would show the progress ahead of the prize.
    /// </summary>
    private void CheckReward()
    {
        RouletteAccHandler.gachaCount = Record.Counter(EventCounters.GachaCount);
        RouletteAccHandler.OnRefresh();
    }
}
