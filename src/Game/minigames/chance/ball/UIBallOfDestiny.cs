/*
 * Joins the basket's popup to the rules in WoolBoard, and reads what it shows from the save. On
 * entry the view makes a WoolBoard for its record, lets it replace a full board, fills the rule
 * list and lays out the balls. After that, messages and ShowBoard lead to OnRefresh, which brings
 * prices, multiplier and target up to date. Two flags, raised by the coroutines of the opening
 * show and of a single ball, make the view busy and hold back input.
 */
namespace Tovrin;

/// <summary>The Wool Basket: ten balls, and one of them holds the prize that the player has named.</summary>
public class UIBallOfDestinyParam : UIEventPopupParam<UIBallOfDestinyParam>
{
    public override void Sample(SampleContent content) => eventKey = ChanceSamples.Wool(content);
}

public class UIBallOfDestinyModel : UIBasePopupModel<UIBallOfDestinyParam>;

[OpenedBy(EventMessageKeys.OpenBallOfDestinyPopup, blur: true)]
public class UIBallOfDestinyState : ChanceGameState<UIBallOfDestinyModel, UIBallOfDestinyView>
{
    protected override void OnEvent(UIBallOfDestinyView view, EventMessage msg)
    {
        base.OnEvent(view, msg);
        if (msg.Msg == EventMessageKeys.Sequence_Event_Ticket) view.OnRefresh();
        else if (msg.Msg == EventMessageKeys.SHOP_PACKAGE && msg.InParams.TryCast<string>(out var product)) WoolBoard.IapLog(product);
    }
}

public partial class UIBallOfDestinyView : ChanceGameView<UIBallOfDestinyModel>
{
    private readonly List<UIItemCell> _ruleCells = [];
    private SceneObject RuleObject = null!;
    private List<SceneObject> contentList = [];
    private Label txtTotalJewel = null!;
    private Label txtNeedTicket = null!;
    private Label txtCost = null!;
    private Label txtReset = null!;
    private Label txtRate = null!;
    private Sway RateTag = null!;
    private SceneObject btnSelectItem = null!;
    private SceneObject objTarget = null!;
    private SceneObject objWon = null!;
    private Picture imgSelectItem = null!;
    private Label txtRewardCount = null!;
    private Label txtTargetName = null!;
    private WoolBoard _board = null!;

    public List<DestinyBall> balls { get; set; } = [];

    public override bool IsBusy => isStartCorEffect || IsBallStart;

    public override void OnRefresh()
    {
        base.OnRefresh();
        // While a ball unravels, the tag must not tell what is in it.
        if (IsBallStart) return;
        TextRefresh();
        SetSelectItem();
    }

    public void OnClickRule()
    {
        if (!IsBusy) RuleObject.SetActive(!RuleObject.IsSwitchedOn);
    }

    public override void OnCloseClick()
    {
        // Closes one layer at a time: the rules, then the win popup, which goes through
        // OnClickContinueGame so that the game is saved too, then the window. With the rules open
        // during a show nothing happens, since OnClickRule does nothing while busy.
        if (RuleObject.IsSwitchedOn) OnClickRule();
        else if (resultPopup.IsSwitchedOn) OnClickContinueGame();
        else base.OnCloseClick();
    }

    public override void OnClear() => PoolManager.UIPool.DespawnEach(_ruleCells);

    protected override void OnEnterGame()
    {
        _board = new WoolBoard(Record);
        // Has to come before ShowBoard, because it may replace the saved balls. An empty list
        // counts as full here, so a first visit also gets a board.
        _board.CheckFull();
        InitRule();
        ShowBoard();
    }

    private void InitRule()
    {
        foreach (var row in WoolBoard.BODDatas)
        {
            // A row of weight 0 is never drawn by lot and reaches a board only in the target's
            // place, so it is listed apart from the others.
            var cell = PoolManager.UIPool.Spawn<UIItemCell>(contentList[row.drawWeight == 0 ? 0 : 1])!;
            cell.Init(row.rewardType, WoolBoard.IsMultiplier(row.rewardType) ? 0 : row.rewardCount);
            cell.SetCheck(false);
            cell.SetSlotClick(null);
            _ruleCells.Add(cell);
        }
    }

    private void TextRefresh()
    {
        var (ticket, cost) = (WoolBoard.ticket, WoolBoard.gachaCost);
        txtTotalJewel.Text = $"{ticket}";
        txtNeedTicket.Text = UtilDunmere.LocalizeFormat("LocalizeSeasonEventUiInfo19", "");
        txtCost.ShowPrice(cost, ticket >= cost);
        // Once the target is won ResetPrice is 0, so a text stands in place of the number and the
        // price counts as affordable even without tickets.
        txtReset.ShowPrice(WoolBoard.Saved.IsContinue ? UtilDunmere.Localize("LocalizeSeasonEventUiInfo16") : $"{WoolBoard.ResetPrice}", ticket >= WoolBoard.ResetPrice);
        txtRate.Text = $"{UtilDunmere.Localize("LocalizeSeasonEventUiInfo20")} <size=170%>×{WoolBoard.scale}</size>";
        // The multiplier is never below 1: a saved 0 shows as ×1 and lies still, a saved 2 shows
        // as ×2 and pulses.
        RateTag.Pulse = WoolBoard.scale > 1 ? 0.08f : 0;
        RateTag.Get<Picture>()!.Tint = WoolBoard.scale > 1 ? ColorSet.Elite3 : Color.White;
        foreach (var ball in balls) ball.txtPrice?.Text = $"{cost}";
    }

    private void SetSelectItem()
    {
        btnSelectItem.SetActive(!WoolBoard.IsSelect());
        objTarget.SetActive(WoolBoard.IsSelect());
        if (TableAccess.GetTableItemData(WoolBoard.Saved.selectItem) is not { } target) return;
        (imgSelectItem.Sprite, txtTargetName.Key, txtRewardCount.Text) = (ResourceManager.GetSprite(target.image), target.name, $"{WoolBoard.Saved.selectItemCount}");
        objWon.SetActive(WoolBoard.Saved.IsContinue);
    }

    /// <summary>The balls as they are saved; without a target all lie wound up.</summary>
    private void ShowBoard()
    {
        foreach (var (i, ball) in balls.Index())
        {
            ball.Object.SetActive(true);
            // A position past the end of the saved list counts as closed, so the list is indexed
            // only where a ball exists.
            if (WoolBoard.IsSelect() && WoolBoard.Saved.IsOpen(i)) ball.SetReward(WoolBoard.Saved.selectItems[i]);
            else ball.Reset();
        }
        InitLucky();
        OnRefresh();
    }
}
