/*
 * Sells the season's offers on two shelves. OnEnter keeps the season, builds the cells of the
 * chosen shelf and starts a countdown that closes the popup at the end. A tab change builds the
 * cells anew, while a change of items just refreshes those that stand. Cells come from the UI pool
 * and go back there in OnClear.
 */
namespace Tovrin;

/// <summary>The season's shop: one shelf for marbles, and one for gloves that opens with the other themes.</summary>
public class UIAbyssShopPopupParam : UIBasePopupParam<UIAbyssShopPopupParam>
{
    public override void Sample(SampleContent content) => AbyssExhibits.Load(content);
}

public class UIAbyssShopPopupModel : UIBasePopupModel<UIAbyssShopPopupParam>;

[OpenedBy(EventMessageKeys.OpenAbyssShopPopup)]
public class UIAbyssShopPopupState : UIBasePopupState<UIAbyssShopPopupModel, UIAbyssShopPopupView>
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        if (msg.Msg == EventMessageKeys.Update_Item) View?.OnRefresh();
    }
}

public class UIAbyssShopPopupView : UIBasePopupView<UIAbyssShopPopupModel>
{
    public const string NORMAL_ITEM_KEY = "Item009070", SPECIAL_ITEM_KEY = "Item009071";

    private readonly List<UIAbyssScheduleRewardCell> Cells = [];
    private SceneObject Root = null!;
    private Choice Tabs = null!;
    private Label txtLeftTime = null!;
    private Label txtAbyssLeftTime = null!;
    private SceneObject SpecialLockObj = null!;
    private UIResourceElemental resource = null!;
    private TableAbyssScheduleData _season = null!;

    /// <summary>Equal to the column "sort" of its offers.</summary>
    public enum ShopTab
    {
        Normal = 0,
        Special = 1,
    }

    public ShopTab shopTab { get; private set; }

    /// <summary>
    /// Asked afresh at each use, so the shelf can open during a visit, once group 0 no longer
    /// waits.
    /// </summary>
    private bool IsSpecialOpen => _season.GetStateGroup(0) != AbyssEventState.Wait;

    public override void OnEnter(UIAbyssShopPopupModel model)
    {
        base.OnEnter(model);
        // A season that is still waiting sells nothing yet and is treated like none.
        if (UserDataManager.UserAbyss.Season is not { } season || season.GetState() == AbyssEventState.Wait)
        {
            // Not from within the opening itself.
            Object.SetActive(false);
            UtilDunmere.WaitFrame(CloseSelf, 1);
            return;
        }
        // Must precede GenerateCell and the countdown, which both read it.
        _season = season;
        GenerateCell();
        StartRoutine(OfferTime.CountDown(season.endTime, ShowTimes, CloseSelf));
    }

    public override void OnRefresh()
    {
        resource.OnRefreshAbyss(shopTab == ShopTab.Normal ? NORMAL_ITEM_KEY : SPECIAL_ITEM_KEY);
        Cells.ForEach(static cell => cell.OnRefresh());
    }

    public void OnClick_Tab(int index)
    {
        if (index == (int)shopTab) return;
        if (index == (int)ShopTab.Special && !IsSpecialOpen)
        {
            Toast.Refuse("LocalizeAbyssUI000030");
            // The tab has already moved to the refused shelf, so it is put back to the one still
            // shown.
            Tabs.Chosen = (int)shopTab;
            return;
        }
        shopTab = (ShopTab)index;
        GenerateCell();
    }

    public override void OnClear() => PoolManager.UIPool.DespawnEach(Cells);

    /// <summary>
    /// Gives back the old cells first, then takes the offers whose category is the season's and
    /// whose sort is the tab's number. The refresh comes last because cells need their rows before
    /// they can count.
    /// </summary>
    private void GenerateCell()
    {
        OnClear();
        foreach (var offer in TableAccess.RowsOf(TableAccess.GetTableAbyssScheduleRewardDictionary()).Where(row => row.category == _season.eventCategory && row.sort == (int)shopTab))
        {
            Cells.Add(PoolManager.UIPool.Spawn<UIAbyssScheduleRewardCell>(Root)!);
            Cells[^1].InitData(offer);
        }
        OnRefresh();
    }

    private void ShowTimes(long left)
    {
        txtLeftTime.Text = OfferTime.EndsIn(OfferTime.DaysOrSeconds(left));
        // The lock goes by itself when the shelf opens, since this runs with the countdown. Its
        // timer needs at least one start time to count to.
        SpecialLockObj.SetActive(!IsSpecialOpen && _season.startTimeGroup.Count > 0);
        if (SpecialLockObj.IsSwitchedOn) txtAbyssLeftTime.Text = OfferTime.Left(UtilDunmere.GetDHSOrHMStextSplitTwoDays(_season.GetOpenSeasonTime(0)));
    }
}
