/*
 * Sets the shop's state back and moves it along with the calendar. InitData leaves the shelves
 * empty, while ClearPrologue fills them and opens the pub's sale; both end in StartAfresh. OnStart
 * fills in missing values and offers what is due. The turns of day, week and month, and the end of
 * a raid or dimension season, each pass their own period to ResetProducts.
 */
namespace Tovrin;

/// <summary>A new player, each start, and the turns of the calendar.</summary>
public partial class UserShop
{
    private const int UsualPubProductLv = 2;
    internal const string AccountReminder = "ACCOUNT_CHECK";

    public override void InitData()
    {
        PubHeroDatas.Clear();
        ProductDatas.Clear();
        PubCount = 0;
        ConfirmIndex = -1;
        PubSale = false;
        lostBox = new();
        sdpData.Clear();
        StartAfresh();
    }

    public override void ClearPrologue()
    {
        ConfirmIndex = -1;
        PubCount = 0;
        ResetPubHero(0);
        ProductDatas.Clear();
        InitShopProduct();
        // Offers nothing while User.IsPrologue() still holds, so the prologue must count as over
        // before this call.
        InitLimitedShop();
        PubProductLv = UsualPubProductLv;
        PubSale = true;
        ResetTime = APIManager.GetNowUnixTime();
        lostBox.Clear();
        sdpData.SetNewbiePack();
        StartAfresh();
    }

    public override void OnStart()
    {
        if (PubProductLv == 0) PubProductLv = UsualPubProductLv;
        // When CheckSeasonPass answers true it has already held back the next season's hero
        // itself, so the call is needed here only after false.
        if (!CheckSeasonPass()) HoldBackNextSeasonHero();
        InitShopProduct();
        InitLimitedShop();
        OfferVeteranPackage();
        // A Mile of 0 counts as not set and is filled in from the unit's grade; a card without
        // TableUnitData keeps its 0.
        foreach (var card in PubHeroDatas.Where(static card => card.Mile == 0))
            if (card.TableUnitData is { } unit) card.Mile = GetMile(unit.gradeType);
        sdpData.OnStart();
    }

    public override void ChangeDay()
    {
        lostBox.ClearSpecialList();
        OnDayChangeMonthlyFee();
        dailyBenefit.ChangeDay();
        rPubCount = 0;
        EmptyBox = false;
        PubSale = true;
        TreasureBoxDailyMaxCount = 0;
        ResetProducts(PURCHASE_RESET_TYPE.DAILY);
        OnChangeDayPrivilege();
        CheckSeasonPass();
        if (Preferences.Number(AccountReminder) == 1 && Preferences.Number(UserDataManager.ACCOUNT) == 0) Preferences.Set(AccountReminder, 0);
        // Sent last, when products, passes and privileges have already turned to the new day.
        UIStateManager.Send(EventMessageKeys.OnRefreshShop);
        UIStateManager.Send(EventMessageKeys.NEWBIE_SHOP_NOTE_UPDATE, false);
    }

    public override void ChangeWeek()
    {
        ResetProducts(PURCHASE_RESET_TYPE.WEEKLY);
        OnChangeWeek();
    }

    public override void ChangeMonth()
    {
        ResetProducts(PURCHASE_RESET_TYPE.MONTHLY);
        // A running pass keeps its growth data over the turn of the month.
        if (CurrentPassData is null) gPassData.Clear();
    }

    public override void EndSeason(FIELD_TYPE fieldType)
    {
        if (fieldType == FIELD_TYPE.RAID) ResetProducts(PURCHASE_RESET_TYPE.RAID);
        else if (fieldType == FIELD_TYPE.DIMENSION) ResetProducts(PURCHASE_RESET_TYPE.SEASON_DIMENSION);
    }

    /// <summary>What a new player and one who has just left the prologue have in common.</summary>
    private void StartAfresh()
    {
        BonusStep = BonusCount = rPubCount = 0;
        DrawRate = 1;
        NewHero = true;
        RevealTime = 0;
        watchAD = false;
        accAmount = 0;
        EmptyBox = false;
        TreasureBoxCount.Clear();
        TreasureBoxDailyMaxCount = 0;
        // ResetPass, unlike InitPass, doesn't have the inventory update its passives.
        ResetPass("");
        KeptPasses.Clear();
        gPassData.Clear();
        dailyBenefit = new();
        privilege.Clear();
    }
}
