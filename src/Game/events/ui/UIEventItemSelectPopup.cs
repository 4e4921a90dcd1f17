/*
 * Lets the player choose a prize to aim at, or shows the balls of a board, depending on IsSelect.
 * On entering, the view fills its list with pooled cells from the gacha table or from the saved
 * board. A click or an arrow key goes to Choose, which stores the key and sends
 * UpdateEventItemSelect; the state hears that and calls ResetCell to redraw the marks. Only
 * OnClickConfirm hands the choice to the caller, through OnComplete.
 */
namespace Tovrin;

/// <summary>What a game of chance aims at when the choice opens; empty for nothing.</summary>
public sealed record EventItemData(string? CurrentItem);

/// <summary>The choice of the prize to aim at, or a look at the ball's board. It keeps nothing, and whoever asked closes it.</summary>
public class UIEventItemSelectPopupParam : UIBasePopupParam<UIEventItemSelectPopupParam>
{
    public EventItemData data { get; set; } = new("");

    /// <summary>Hears the item, whether none is chosen, its picture and its count.</summary>
    public Action<string, bool, string, int>? OnComplete { get; set; }

    /// <summary>Otherwise the board is only shown.</summary>
    public bool IsSelect { get; set; }

    /// <summary>Its buttons: 0 back and choose, 1 choose for the next board, 2 close.</summary>
    public int BtnIndex { get; set; }

    /// <summary>The category of table EventGacha whose rows without a weight are offered.</summary>
    public int eventIndex { get; set; }

    public static UIEventItemSelectPopupParam Create(EventItemData data, Action<string, bool, string, int>? onComplete, bool isSelect = true, int btnIndex = 0, int eventIndex = 0)
    {
        var param = Create();
        (param.data, param.OnComplete, param.IsSelect, param.BtnIndex, param.eventIndex) = (data, onComplete, isSelect, btnIndex, eventIndex);
        return param;
    }

    /// <summary>
    /// Leaves the popup as a choice with button set 0, no listener and nothing chosen, so values of
    /// an earlier use don't linger.
    /// </summary>
    public override void Initialize()
    {
        base.Initialize();
        (data, OnComplete, IsSelect, BtnIndex, eventIndex) = (new(""), null, true, 0, 0);
    }

    public override void Sample(SampleContent content)
    {
        EventSamples.BallBoard();
        // The longest sample is the board that is only looked at, with the close button.
        if (content == SampleContent.Longest) (IsSelect, BtnIndex) = (false, 2);
    }
}

public class UIEventItemSelectPopupModel : UIBasePopupModel<UIEventItemSelectPopupParam>;

[OpenedBy(EventMessageKeys.OpenEventItemSelectPopup)]
public class UIEventItemSelectPopupState : UIBasePopupState<UIEventItemSelectPopupModel, UIEventItemSelectPopupView>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        if (msg.Msg == EventMessageKeys.UpdateEventItemSelect) View?.ResetCell();
    }
}

public class UIEventItemSelectPopupView : UIBasePopupView<UIEventItemSelectPopupModel>
{
    /// <summary>
    /// The list grows with its content up to this height: a wanted height of 450 stays 450, and 900
    /// becomes 600.
    /// </summary>
    private const float TallestList = 600;

    /// <summary>
    /// Spawned from the UI pool by AddCell and given back in OnClear.
    /// </summary>
    private readonly List<UIItemCell> Cells = [];
    private List<SceneObject> btnList = [];
    private List<UIButtonBase> ChooseBtns = [];
    private Label txtTitle = null!;
    private Label txtChosen = null!;
    private SceneObject Root = null!;
    private Layout ListFrame = null!;
    private List<TableEventGachaData> _offers = [];
    private string currentItem = "";

    public override void OnEnter(UIEventItemSelectPopupModel model)
    {
        base.OnEnter(model);
        var param = model.Param;
        currentItem = param.data.CurrentItem ?? "";
        // Shows the one button set whose position equals BtnIndex; an index beyond the list would
        // hide them all.
        foreach (var (i, set) in btnList.Index()) set.SetActive(i == param.BtnIndex);
        txtTitle.Key = param.IsSelect ? "LocalizeEvents_ChoosePrize" : "LocalizeSeasonEventUiInfo58";
        txtChosen.Object.SetActive(param.IsSelect);
        if (param.IsSelect) MakeNormalItem();
        else MakeViewItem();
        // The cells were only just added, so the layout has to be worked out before its wanted
        // height is read below.
        Layouts.Refresh();
        ListFrame.Height = Math.Min(TallestList, Root.Layout!.WantedSize.Y);
    }

    public void ResetCell()
    {
        // In a board that is only shown, the check marks stand for opened balls, and this would
        // overwrite them.
        if (!Model.Param.IsSelect) return;
        Cells.ForEach(cell => cell.SetCheck(cell.Key == currentItem));
        ChooseBtns.ForEach(button => button.IsIdle = currentItem.Length == 0);
        // An empty or unknown key finds no item and falls back to the same text that the toast in
        // OnClickConfirm uses.
        txtChosen.Key = TableAccess.GetTableItemData(currentItem)?.name ?? "LocalizeUICommon000077";
    }

    public void OnClickConfirm()
    {
        // The toast doesn't end the method: the caller still hears of an empty choice, with true
        // as the second argument.
        if (currentItem.Length == 0) Toast.Show("LocalizeUICommon000077");
        // The first offer with the chosen key gives the count; without a match it is 0.
        var count = _offers.Find(offer => offer.rewardType == currentItem)?.rewardCount ?? 0;
        Model.Param.OnComplete?.Invoke(currentItem, currentItem.Length == 0, TableAccess.GetTableItemData(currentItem)?.image ?? "", count);
    }

    public override void OnClear() => PoolManager.UIPool.DespawnEach(Cells);

    /// <summary>The arrows go through the prizes, as long as nothing lies over the choice.</summary>
    protected override void OnStep()
    {
        // Both arrows struck in the same step cancel out to 0.
        var way = (Keyboard.WasStruck(Key.Right) ? 1 : 0) - (Keyboard.WasStruck(Key.Left) ? 1 : 0);
        if (way == 0 || !Model.Param.IsSelect || Cells.Count == 0 || !ChooseBtns.Exists(KeyCap.IsInReach)) return;
        var chosen = Cells.FindIndex(cell => cell.Key == currentItem);
        // With nothing chosen, either arrow takes the first cell. Otherwise the choice wraps
        // round: among 5 cells, left from cell 0 gives (0 - 1 + 5) % 5 = 4, and right from cell 4
        // gives 0.
        Choose(Cells[chosen < 0 ? 0 : (chosen + way + Cells.Count) % Cells.Count].Key);
    }

    private void MakeNormalItem()
    {
        _offers = [.. TableAccess.RowsOf(TableAccess.GetTableEventGachaDictionary()).Where(row => row.drawWeight == 0 && row.category == Model.Param.eventIndex)];
        foreach (var offer in _offers) AddCell(offer.rewardType, offer.rewardCount).SetSlotClick(Choose);
        ResetCell();
    }

    /// <summary>Shuffled, so that the list doesn't tell which ball holds what.</summary>
    private void MakeViewItem()
    {
        // Shuffles a copy, because the order of the saved board must stay as it is.
        var balls = UserDataManager.UserEvent.bodData.selectItems.ToList();
        balls.Shuffle();
        // Opened balls come first. The sort is stable, so the shuffled order survives within the
        // opened and the closed ones.
        foreach (var ball in balls.OrderByDescending(static ball => ball.isOpen)) AddCell(ball.key ?? "", ball.rewardCount).SetCheck(ball.isOpen);
    }

    private UIItemCell AddCell(string key, int count)
    {
        var cell = PoolManager.UIPool.Spawn<UIItemCell>(Root)!;
        cell.Init(key, count);
        cell.SetButton(true);
        Cells.Add(cell);
        return cell;
    }

    private void Choose(string key)
    {
        // Choosing the same prize again changes nothing, so a second click doesn't undo the
        // choice.
        if (key == currentItem) return;
        currentItem = key;
        UIStateManager.Send(EventMessageKeys.UpdateEventItemSelect);
    }
}
