/*
 * Draws a shop package from its product row and the player's offer, and carries a press through to
 * the purchase. Initialize fills what stays fixed for a product, then OnRefresh redraws button,
 * notices and limit, ending in ShowLimit, which the derived cells replace. At most one countdown
 * should run in a cell, so ClearCell and OnRefresh stop the routines before anything new starts.
 * Purchases and hero choices work on the offer captured at the press, because the cell may be
 * given another one meanwhile. The skin cell goes its own way, without an offer.
 */
namespace Tovrin;

/// <summary>A package on a page of the shop: picture, name, worth, goods, its limit or its time, and the price.</summary>
public class UIPackageCell : UIBaseCell
{
    /// <summary>A worth above this is no multiple: it stands for the end of all advertisements.</summary>
    private const int Priceless = 90;

    /// <summary>This near to an event's end, the player is asked whether he still wants its goods.</summary>
    private const int LastCallSeconds = 1800;

    /// <summary>An end that is more than a year away is nothing to count down to.</summary>
    private const int LongestCountdown = 366 * 86400;

    private List<UIInventoryCell> Cells = [];
    /// <summary>
    /// The parts that may be null are missing from some layouts, hence the null checks wherever
    /// they are used.
    /// </summary>
    private Label? DescText;
    private Label? BeforeCashText;

    /// <summary>Below a price in gleams.</summary>
    private SceneObject? PlateObj;
    private SceneObject? BeforeObj;
    private SceneObject? ADSObj;
    private SceneObject? NoticeObj;
    private SceneObject? ReddotObj;
    private SceneObject? ValueObj;
    private Label? ValueText;
    private TableEventInfoData? _tableEventInfoData;

    public ProductData? ProductData { get; private set; }

    protected Label TitleText { get; private set; } = null!;

    protected Picture TitleImg { get; private set; } = null!;

    protected Label CashText { get; private set; } = null!;

    protected Label CountText { get; private set; } = null!;

    protected Picture BtnImg { get; private set; } = null!;

    private bool notExistHero => ProductData?.LacksHero == true;

    /// <summary>
    /// The event is stored last because the other Initialize clears it through ClearCell.
    /// </summary>
    public void Initialize(string key, TableEventInfoData? eventInfo)
    {
        Initialize(key);
        _tableEventInfoData = eventInfo;
    }

    /// <summary>
    /// Clears first, so that a countdown of the former offer can't write into the new one. An
    /// unknown product leaves the former texts standing.
    /// </summary>
    public override void Initialize(string key)
    {
        ClearCell();
        base.Initialize(key);
        (onClick, ProductData) = (OnClickPurchase, UserDataManager.UserShop.GetProductData(key));
        if (ProductData?.TableShopData is not { } row) return;
        (TitleText.Text, TitleImg.Sprite) = (row.Name, ResourceManager.GetSprite(row.image.Length > 0 ? row.image : row.FirstItem?.image));
        DescText?.Text = row.Description;
        PlateObj?.SetActive(row.priceType == CURRENCY_TYPE.DIA);
        // Only a price in DIA is checked against what the player holds: 300 with 250 in hand
        // passes false, while other currencies pass true.
        CashText.ShowPrice(ShopTexts.Price(row), row.priceType != CURRENCY_TYPE.DIA || row.price <= UserDataManager.User.GetResource(RESOURCE_TYPE.DIA));
        ADSObj?.SetActive(row.priceType == CURRENCY_TYPE.ADS);
        // Pairs a product with the one whose price is struck through beside it; other keys have no
        // such partner.
        SetComparison(key switch
        {
            ShopKeys.NoAdsSale => ShopKeys.NoAds,
            "Shop000010" => "Shop000004",
            "Shop000052" => "Shop110060",
            "Shop000053" => "Shop110061",
            _ => null,
        });
        // 0 or less hides the badge, 1 to 90 is written as a worth, and from 91 on a fixed text
        // takes its place.
        SetValue(row.displayValue <= 0 ? "" : row.displayValue > Priceless ? UtilDunmere.Localize("LocalizeShopCommon000007") : ShopTexts.Worth(row.displayValue));
        ResetHeroSelectCell();
        OnRefresh();
    }

    /// <summary>Before it goes back to its pool.</summary>
    public void ClearCell()
    {
        StopRoutines();
        (ProductData, _tableEventInfoData) = (null, null);
    }

    public void SetValue(string desc)
    {
        ValueObj?.SetActive(desc.Length > 0);
        ValueText?.Text = desc;
    }

    /// <summary>Strikes through the price of another product.</summary>
    public void SetComparison(string? productKey)
    {
        BeforeCashText?.Text = ShopTexts.StorePrice(productKey);
        // A null length compares as false, so the mark hides when there is no label as well as
        // when the text is empty.
        BeforeObj?.SetActive(BeforeCashText?.Text.Length > 0);
    }

    /// <summary>
    /// Shows the goods anew, then reworks the cell whose reward is the hero choice. Cells and
    /// rewards are matched by position, so the cells must stand in the order of the rewards.
    /// </summary>
    public void ResetHeroSelectCell()
    {
        if (ProductData?.TableShopData?.Rewards is not { } rewards) return;
        Cells.Show(rewards);
        if (ProductData.HeroChoice is not { } choice) return;
        foreach (var (cell, reward) in Cells.Zip(rewards).Where(shown => shown.Second.RewardID == choice.Key))
        {
            if (!notExistHero) cell.InitializeHero(ProductData.DK!);
            // Until a hero is chosen the count is -1 and the note is on; afterwards the reward's
            // amount is shown.
            cell.SetCount(notExistHero ? -1 : reward.RewardAmount);
            cell.SetNote(notExistHero);
            cell.onClick = () => OnClickHeroSelect(choice);
        }
    }

    /// <summary>
    /// Stops the running countdown first, since ShowLimit may start another and both would write to
    /// CountText. ShowLimit comes last so that a derived cell can overrule the button set here.
    /// </summary>
    public void OnRefresh()
    {
        StopRoutines();
        if (ProductData is not { TableShopData: { } row } offer) return;
        ReddotObj?.SetActive(offer.IsGift);
        BtnImg.Sprite = ResourceManager.GetSprite(!offer.IsAvailable() ? "button-grey" : row.priceType == CURRENCY_TYPE.ADS ? "button-blue" : "button-yellow");
        NoticeObj?.SetActive(row.priceType == CURRENCY_TYPE.ADS && offer.IsAvailable());
        ShowLimit(offer, row);
    }

    /// <summary>
    /// An offer that isn't available ignores the press. Advertisements come next, then a missing
    /// hero, and only then the question about an event's end. That is asked at 1799 seconds left
    /// but not at 1800; without an event the comparison is false and the purchase goes straight on.
    /// </summary>
    public void OnClickPurchase()
    {
        if (ProductData is not { TableShopData: { } row } offer || !offer.IsAvailable()) return;
        if (row.priceType == CURRENCY_TYPE.ADS) offer.ShowAdsReward(() => OnBought(offer));
        else if (notExistHero)
        {
            Toast.Show("LocalizeUIToast000026");
            OnClickHeroSelect(offer.HeroChoice!);
        }
        else if (_tableEventInfoData?.GetLeftSeasonTime() < LastCallSeconds)
            Question.Ask("LocalizeUICommon000044", UtilDunmere.Localize("LocalizeItemuDesc000103"), () => Purchase(offer));
        else Purchase(offer);
    }

    /// <summary>
    /// The chosen hero is written to the offer, not to the cell, and the refresh of the shop makes
    /// it visible.
    /// </summary>
    public void OnClickHeroSelect(TableItemData itemData)
    {
        if (ProductData is not { } offer) return;
        var question = new HeroSelectData(offer.DK, itemData.itemGrade, UIHeroSelectPopupType.NONE, UNIT_ATTRIBUTE.NONE);
        UIStateManager.Send(EventMessageKeys.OpenHeroSelectPopup, UIHeroSelectPopupParam.Create(question, (hero, _) =>
        {
            offer.DK = hero;
            UIStateManager.Send(EventMessageKeys.RemoveTypePopup, typeof(UIHeroSelectPopupState));
            UIStateManager.Send(EventMessageKeys.OnRefreshShop);
        }));
    }

    /// <summary>The cell may show another offer by the time that the answer comes.</summary>
    protected virtual void Purchase(ProductData offer) => offer.Purchase(isBought =>
    {
        if (isBought) OnBought(offer);
    });

    /// <summary>
    /// The first case that fits decides the text, so the order matters: an offer that ends, a wait
    /// between purchases, no limit, a single purchase, and last the number left. With purchaseCount
    /// 5 and 2 bought, that last one gives 3 of 5.
    /// </summary>
    protected virtual void ShowLimit(ProductData offer, TableShopData row)
    {
        // An offer that ends is retired when its time is up, whereas the wait between purchases in
        // the next case merely redraws the cell.
        if (offer.Time > 0 && OfferTime.Until(offer.Time) < LongestCountdown && (row.LimitedShop || row.category is ShopCategory.Level or ShopCategory.Hero || row.purchaseTimeMinite > 0))
            CountDown(offer, () => UserDataManager.UserShop.Retire(offer));
        else if (row.purchaseCooltimeMinute > 0 && OfferTime.Until(offer.Time) >= 0) CountDown(offer, OnRefresh);
        else if (row.purchaseCount == 0 && !row.IsPackage()) CountText.Text = UtilDunmere.Localize("LocalizeShopCommon000018");
        else if (row is { purchaseResetType: PURCHASE_RESET_TYPE.ETERNAL, purchaseCount: <= 1 }) CountText.Text = UtilDunmere.Localize("LocalizeShopCommon000002");
        else
        {
            var text = row.purchaseResetType == PURCHASE_RESET_TYPE.WEEKLY ? "LocalizeShopCommon000009" : "LocalizeShopCommon000004";
            CountText.Text = UtilDunmere.LocalizeFormat(text, row.purchaseCount - offer.Count, row.purchaseCount);
        }
    }

    /// <summary>
    /// Reads the end time once at the start; if the offer's Time changes later, OnRefresh must
    /// start the countdown anew. Without a writer of its own, it uses the split text for days to
    /// seconds.
    /// </summary>
    protected void CountDown(ProductData offer, Action onEnd, Func<double, string>? write = null) => StartRoutine(
        OfferTime.CountDown(offer.Time, left => CountText.Text = OfferTime.Left((write ?? UtilDunmere.GetTimeDHMSTextLocalizeSplit)(left)), onEnd), runsWhileOff: true);

    private static void OnBought(ProductData offer)
    {
        // Only products with a wait between purchases get here; 5 minutes are passed on as 300
        // seconds.
        if (offer.TableShopData?.purchaseCooltimeMinute is > 0 and var minutes) APIManager.Instance.WaitPackageTime(minutes * 60).Forget();
    }
}

/// <summary>The end of all advertisements, for a while at a lower price.</summary>
public sealed class UIPackageADCell : UIPackageCell
{
    private SceneObject remainTime = null!;

    /// <summary>
    /// The sale counts down whatever its row says and is retired at the end; other keys follow the
    /// common rules.
    /// </summary>
    protected override void ShowLimit(ProductData offer, TableShopData row)
    {
        remainTime.SetActive(offer.Key == ShopKeys.NoAdsSale);
        if (offer.Key == ShopKeys.NoAdsSale) CountDown(offer, () => UserDataManager.UserShop.Retire(offer), UtilDunmere.GetTimeHMMText);
        else base.ShowLimit(offer, row);
    }
}

/// <summary>A package that waits for a level.</summary>
public sealed class UIPackageLvCell : UIPackageCell
{
    private SceneObject LockObj = null!;

    private static bool IsReached(TableShopData row) => UserDataManager.User.Level >= row.Level;

    /// <summary>
    /// Runs at the end of OnRefresh, so its grey button and its worth replace those set earlier. It
    /// never calls the base, so such a package shows no countdown.
    /// </summary>
    protected override void ShowLimit(ProductData offer, TableShopData row)
    {
        CountText.Text = UtilDunmere.Localize("LocalizeShopCommon000002");
        SetValue(ShopTexts.Share(row.displayValue));
        LockObj.SetActive(!IsReached(row));
        if (!IsReached(row)) BtnImg.Sprite = ResourceManager.GetSprite("button-grey");
        CashText.Text = offer.IsAvailable() ? ShopTexts.Price(row) : UtilDunmere.Localize("LocalizeUIDimensionShop000004");
    }

    protected override void Purchase(ProductData offer)
    {
        // Levels are stored one lower than shown: a row with Level 9 asks for level 10.
        if (IsReached(offer.TableShopData!)) base.Purchase(offer);
        else Toast.Show("LocalizeGuideQuestUI000007", offer.TableShopData!.Level + 1);
    }
}

/// <summary>A skin; its key is that of table UnitSkin.</summary>
public sealed class UIPackageSkinCell : UIPackageCell
{
    private TableUnitSkinData? tableUnitSkinData;

    /// <summary>
    /// Doesn't call the base, so ProductData stays null and the inherited OnRefresh returns early.
    /// Unless both skin and hero are found, texts and pictures stay as they were.
    /// </summary>
    public override void Initialize(string key)
    {
        (Key, onClick, tableUnitSkinData) = (key, OnPurchaseSkin, TableAccess.GetTableUnitSkinData(key));
        if (tableUnitSkinData is not { } skin || TableAccess.GetCategoryUnit(skin.category) is not { } hero) return;
        (TitleText.Text, CountText.Text) = (UtilDunmere.Localize(skin.name), UtilDunmere.Localize(hero.name));
        (TitleImg.Sprite, CashText.Text) = (ResourceManager.GetSprite($"{hero.prefab}_Img_{skin.skin}"), IAPManager.PriceOf(skin.iapKey));
    }

    public void OnPurchaseSkin()
    {
        // Ownership is checked at the press; an owned skin and an unknown one get the same
        // message.
        if (tableUnitSkinData is { } skin && !UserDataManager.UserSkin.HasSkin(Key)) SkinSale.Purchase(skin, RSN_KEY.SHOP_SKIN);
        else Toast.Show("LocalizeUIToast000014");
    }

    public void OnClickInfo() => UIInventoryCell.InfoPopup(Key).Forget();
}
