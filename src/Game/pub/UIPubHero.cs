/*
 * Keeps the stage of the heroes' tab in step with the line-up held by PubCounter. ResetHero seats
 * the guests, then either has OnRefresh write numbers, buttons and price, or calls for new guests
 * when the line-up is spent. The lock belongs to the popup and is shared by the picks, the curtain
 * and the price count, so whoever releases it has to check that no show is on. OnTransition starts
 * the tab afresh and OnExit stops its routines.
 */
namespace Tovrin;

/// <summary>The heroes' tab of the pub: three cards on a stage, and what it costs to turn one.</summary>
public sealed partial class UIPubHero : UIPubBase
{
    private List<UIPubCardCell> Cells = [];
    private Picture PickImg = null!;
    private Label PickText = null!;
    private Picture CostImg = null!;
    private Label CostText = null!;
    private Label FullCostText = null!;
    private SceneObject SaleObj = null!;
    private SceneObject ResetBtn = null!;
    private SceneObject DiscardBtn = null!;
    private Picture ResetCostImg = null!;
    private Label ResetCostText = null!;
    private Bar BonusFill = null!;
    private Label BonusText = null!;
    private List<Label> BonusStepText = [];
    private List<Layout> BonusStepMark = [];
    private Picture BonusHeroImg = null!;
    private Choice RateFrame = null!;
    private SceneObject MileShopBtn = null!;
    private SceneObject WishDot = null!;
    private Label ContributionText = null!;
    private Toggle PushToggle = null!;
    private Label GoldText = null!;
    private Label DiaText = null!;
    private SceneObject NewHeroParticle = null!;
    private Tween? _particleWait;
    private Tween? _priceCount;
    /// <summary>
    /// The price on screen, updated at each step, from which the next count starts.
    /// </summary>
    private int _shownPrice;
    /// <summary>
    /// Set by the pick that reaches the line-up for a review, cleared when the tab opens, and used
    /// up in OnExit.
    /// </summary>
    private bool _asksForReview;

    private bool IsLocked
    {
        get => popupView.IsCloseLock;
        set => popupView.IsCloseLock = value;
    }

    public override void OnEnter(UIPubPopupView view)
    {
        base.OnEnter(view);
        // The rate multiplies pieces and price and is shown as index + 1, so 0 must not get
        // through.
        userShop.DrawRate = Math.Max(1, userShop.DrawRate);
        productData = userShop.GetProductData(SaleCategory);
        var marks = PubCounter.BonusMarks;
        for (var i = 0; i < marks.Length; i++)
        {
            BonusStepText[i].Text = $"{marks[i]}";
            // Places each mark by its share of the last one, measured from the middle: with a last
            // mark of 100, 50 sits at 0 and 100 at 0.5, the right end. Both lists need an entry
            // for each mark.
            BonusStepMark[i].CenterX = new Length(0, ((float)marks[i] / marks[^1]) - 0.5f);
        }
    }

    public override void OnTransition(bool isActive)
    {
        base.OnTransition(isActive);
        if (!isActive)
        {
            // Its end would unlock the pub in the middle of another tab's show.
            _priceCount?.Stop();
            return;
        }
        _asksForReview = false;
        PushToggle.IsOn = UserDataManager.UserOption.IsPush(LocalNotificationType.PUB);
        ShowTimeLeft();
        // Seats the guests before the timer starts. If the line-up is spent, this already calls
        // for new ones, and the timer started next idles until they have come.
        ResetHero();
        if (!Lessons.IsPlaying() && Lessons.IsComplete(TUTORIAL_CONDITION.PUB_POPUP)) StartTimer();
    }

    public override void OnRefresh()
    {
        var (cards, rate) = (PubCounter.Cards, userShop.DrawRate);
        // Worked out for the whole line-up at once; the entries follow the order of the cards.
        var chances = PubDraw.Rounded(PubDraw.GetRandomRate(cards), userShop.PubCount);
        for (var i = 0; i < cards.Count; i++)
        {
            // At rate 2, a card of 10 pieces with a bonus of 3 shows 20 and (+6).
            Cells[i].SetData(cards[i].Count * rate, rate, chances[i], cards[i].BonusPieces * rate);
            Cells[i].SetMile(PubCounter.IsRegular && !cards[i].Purchase, cards[i].Mile, PubCounter.Mileage(cards[i]), PubCounter.MileageFactor);
        }

        RateFrame.Object.SetActive(PubCounter.IsRegular);
        RateFrame.Chosen = rate - 1;
        PushToggle.Object.SetActive(PubCounter.IsRegular && Services.Notifications.IsAvailable);
        MileShopBtn.SetActive(PubCounter.IsRegular);
        ContributionText.Text = $"{Logic_Contribution.GetContributionLevel()}";

        var isFirst = PubCounter.Bought == 0;
        PickText.Key = isFirst ? "LocalizeUIPub000003" : "LocalizeUIPub000006";
        PickImg.Sprite = ResourceManager.GetSprite(isFirst ? "button-green" : "button-yellow");
        CostImg.Sprite = ResourceManager.GetResourceSprite(PubCounter.Currency);
        // Before the first pick the line-up can be exchanged; after it, the rest can only be
        // discarded.
        ResetBtn.SetActive(isFirst);
        DiscardBtn.SetActive(!isFirst);
        CountPrice();
        ResetBonus();
        ShowSale();
    }

    public override void OnRefreshResource()
    {
        GoldText.Text = UtilDunmere.IntToCommaString(UserDataManager.User.GetResource(RESOURCE_TYPE.GOLD));
        DiaText.Text = UtilDunmere.IntToCommaString(UserDataManager.User.GetResource(RESOURCE_TYPE.DIA));
    }

    public override void ResetBonus()
    {
        var (progress, total) = (PubCounter.BonusProgress, PubCounter.BonusMarks[^1]);
        (BonusFill.Value, BonusText.Text) = (Math.Min((float)progress / total, 1), $"{progress} / {total}");
        BonusHeroImg.Sprite = TableAccess.GetTableUnitData(userShop.ConfirmHero ?? "") is { } wish ? HeroLooks.Portrait(wish) : ResourceManager.GetSprite("call-legend");
        WishDot.SetActive(string.IsNullOrEmpty(userShop.ConfirmHero));

        var tickets = PubCounter.Tickets;
        // Follows the order in OnClickReset, where a ticket is used before gold.
        ResetCostImg.Sprite = tickets > 0
            ? ResourceManager.GetSprite(TableAccess.GetTableItemData(PubCounter.ResetTicket)?.image)
            : ResourceManager.GetResourceSprite(RESOURCE_TYPE.GOLD);
        ResetCostText.Text = tickets > 0 ? $"{tickets}/1" : UtilDunmere.IntToCommaString(PubCounter.ResetPrice);
    }

    /// <summary>The stage glitters while a stranger is among the guests. Once lit it stays for a second, since each card reports for itself.</summary>
    public void ActiveNewParticle(bool active)
    {
        // A card that reports false right after a stranger's true would otherwise put the glitter
        // out.
        if (_particleWait is { IsRunning: true }) return;
        NewHeroParticle.SetActive(active);
        if (active) _particleWait = Tween.Wait(1, null, this);
    }

    public void OnClickRate(int index)
    {
        // The control may already show the pressed choice, so it is put back to the rate in force.
        if (IsLocked) RateFrame.Chosen = userShop.DrawRate - 1;
        if (IsLocked || index + 1 == userShop.DrawRate) return;
        userShop.DrawRate = index + 1;
        // Released by CountPrice, which OnRefresh starts, once the new price has been counted out.
        IsLocked = true;
        OnRefresh();
    }

    public void OnClickPush(bool on)
    {
        // Writing the saved value into the toggle, as OnTransition does, thus brings no toast and
        // no change.
        if (on == UserDataManager.UserOption.IsPush(LocalNotificationType.PUB)) return;
        UserDataManager.UserOption.SetPush(LocalNotificationType.PUB, on);
        if (on) LocalNotificationManager.Instance.PubNotification();
        else LocalNotificationManager.Instance.CancelNotification(LocalNotificationType.PUB);
        Toast.Cheer(on ? "LocalizePushDesc000002" : "LocalizePushDesc000003");
    }

    public override void OnExit()
    {
        StopRoutines();
        // StopRoutines may have cut the curtain off before it could set the clock back.
        if (Clock.Scale > 1) Clock.Scale = 1;
        // With a review due, the rest by the fire waits for that popup's callback; otherwise it
        // comes at once.
        if (_asksForReview && !Lessons.IsPlaying() && UIReviewPopupView.IsDue)
        {
            UIStateManager.Send(EventMessageKeys.OpenReviewPopup, UIReviewPopupParam.Create(static () =>
            {
                WorldBehind.RestByTheFire();
                UIStateManager.Send(EventMessageKeys.CheckLockBtn, 0.5f);
            }));
        }
        else WorldBehind.RestByTheFire();
        WorldBehind.RevealButtons();
    }

    /// <summary>Lays out the line-up, and calls for the next one when it has nothing more to offer.</summary>
    /// <returns>Whether it did call.</returns>
    private bool ResetHero()
    {
        var cards = PubCounter.Cards;
        for (var i = 0; i < Cells.Count; i++)
        {
            // Seats beyond the number of guests are switched off, so a short line-up leaves no old
            // card behind.
            Cells[i].Object.SetActive(i < cards.Count);
            if (i < cards.Count) Cells[i].Initialize(cards[i]);
        }
        if (PubCounter.Spent is not { } reason)
        {
            OnRefresh();
            return false;
        }
        // No refresh here: the curtain calls this method again once the new guests are there.
        ResetPubHero(reason).Forget();
        return true;
    }

    /// <summary>The popup is locked until the price stands still. A count that takes the place of another opens it as well.</summary>
    private void CountPrice()
    {
        var (isOnSale, price) = (PubCounter.IsOnSale, PubCounter.Price);
        SaleObj.SetActive(isOnSale);
        FullCostText.Text = UtilDunmere.IntToCommaString(PubCounter.FullPrice);
        CostText.Color = Color.Yellow;
        _priceCount?.Stop();
        // Counts in real time, so neither the hurried curtain nor another clock scale changes how
        // long the lock lasts.
        _priceCount = Tween.Value(_shownPrice, price, 0.5f, Show, popupView).InRealTime().OnEnd(() =>
        {
            CostText.ShowPrice(price, UserDataManager.User.GetResource(PubCounter.Currency) >= price);
            // During a pick or a change of guests the lock belongs to that show, which releases it
            // itself.
            if (IsShowing) return;
            IsLocked = false;
            UIStateManager.Send(EventMessageKeys.WAIT_CURTAIN);
        });

        void Show(float value) => CostText.Text = UtilDunmere.IntToCommaString(_shownPrice = UtilDunmere.ToIntRound(value));
    }
}
