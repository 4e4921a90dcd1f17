/*
 * Seats heroes in the raid's two decks, page 0 and page 1, from one popup. Turn writes the page
 * into the parameter's attribute and runs base.OnEnter again, so both pages go through the same
 * loading. Seat and Unseat change the UserRaid record directly, and OnExit saves it. The start
 * button turns from page 0 to page 1, and only from page 1 does it reach StartMode, which checks
 * seats and tickets.
 */
namespace Tovrin;

/// <summary>The two halves of Closing Time, each on a page; nobody goes with both. The page that shows is the parameter's attribute.</summary>
public sealed class UIBonfirePopupView_Raid : UIBonfirePopupView_Deck
{
    private Choice Pages = null!;
    private Label BtnText = null!;

    protected override UserDataType SavedIn => UserDataType.RAID;

    private static UserRaid Record => UserDataManager.UserRaid;

    private int Page => (int)Deck.Attribute;

    public override void OnEnter(UIBonfirePopupModel model)
    {
        // Trimming comes first, so that heroes in seats beyond the limit are not counted when the
        // opening page is chosen. A full page 0 opens page 1.
        Record.Trim(Owned.GetHeroMaxCount());
        Turn(model, Record.GetHeroCount(0) == Owned.GetHeroMaxCount() ? 1 : 0);
    }

    public override void OnExit()
    {
        base.OnExit();
        UserDataManager.Instance.OnSaveData(SavedIn);
    }

    public void OnClickPage(int page)
    {
        // While the popup is locked, the selector is set back to the page that is still shown.
        if (IsCloseLock) Pages.Chosen = Page;
        else Turn(Model, page);
    }

    public override void OnClickHero(int seat)
    {
        if (!IsCloseLock) base.OnClickHero(seat);
    }

    public override void OnClickHeroCell(string key)
    {
        // A hero key holds a single slot in RaidHeroes, so seating it here would pull it out of
        // its other place.
        if (Deck.IsTakenElsewhere(key)) Toast.Show("LocalizeUIRaid000001");
        else if (!IsCloseLock) base.OnClickHeroCell(key);
    }

    public override void OnCloseClick()
    {
        if (IsCloseLock) return;
        CloseSelf();
        UIStateManager.Send(EventMessageKeys.OpenRaidPopup);
    }

    protected override void OnCompleteStart()
    {
        if (IsCloseLock) return;
        if (Page == 0) Turn(Model, 1);
        else StartMode();
    }

    protected override void Trim(UIBonfirePopupParam param) => Record.Trim(_maxHero);

    protected override void Seat(UserHeroData hero, int seat) => Record.AddHero(hero.HeroKey, seat, Page);

    protected override void Unseat(string key) => Record.RaidHeroes.Remove(key);

    protected override void StartMode()
    {
        // The default is -1 because 0 is a real page. With page 0 full and page 1 short, the
        // result is 1 and the toast ends in "- 2".
        if (Enumerable.Range(0, UserRaid.Pages).FirstOrDefault(page => Record.GetHeroCount(page) < _maxHero, -1) is >= 0 and var incomplete)
            UIManager.ShowToast($"{UtilDunmere.Localize("LocalizeModes_SeatsFree")} - {incomplete + 1}");
        else if (UserDataManager.UserInventory.GetInventoryItemCount(UserRaid.TicketItem) == 0) Toast.Show("LocalizeUIToast000001");
        else EnterFor(UserRaid.TicketItem, UserRaid.Row).Forget();
    }

    private void Turn(UIBonfirePopupModel model, int page)
    {
        model.Param.Attribute = (UNIT_ATTRIBUTE)page;
        base.OnEnter(model);
        (Pages.Chosen, BtnText.Key) = (page, page == 0 ? "LocalizeUIRaid000000" : "LocalizeUIButton000009");
        TitleText.Text = $"{UtilDunmere.Localize("LocalizeUIBonfire000003")} ({page + 1}/{UserRaid.Pages})";
    }
}
