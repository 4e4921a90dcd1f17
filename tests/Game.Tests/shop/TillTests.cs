/*
 * Pays for goods at the till while requests fail, popups vanish or the game is killed, and checks
 * that the goods come once or not at all. A test usually starts with StartOnline, lays faults into
 * Server.Faults, buys through the shop or Order, and answers the till with Pay or PressInTurn. It
 * then waits for IsIdle and compares the running game with the copy from OnServer. Times turns
 * each kind of goods into a number of deliveries, so one test can cover several products.
 */
using Tovrin.Protocol;
using Tovrin.Server;

namespace Tovrin.Tests.Shop;

/// <summary>Whatever is paid at the till arrives exactly once.</summary>
public class TillTests : ShopTest
{
    private const string Skin = "UnitSkin005001";

    /// <summary>
    /// An order stays in OpenOrders until it is closed at the store, so the purchase flag alone
    /// would not show that it is settled.
    /// </summary>
    private static bool IsIdle => !IAPManager.Instance.IsPurchasing && Services.Store.OpenOrders.Count == 0;

    [Fact]
    public void By_mouse_the_first_heap_pays_double_and_the_server_holds_the_same_game()
    {
        StartOnline();
        var before = Gleams;
        PressInTurn("Shop", "Goods");
        // Totals, not single gains: the first heap brings twice 310, which is 620, and the second
        // adds a plain 310, which makes 930.
        foreach (var gained in (int[])[620, 930])
        {
            ClickBuy(Heap);
            Pay();
            Assert.Equal((gained, gained), (Gleams - before, Shop.accAmount));
            var stored = OnServer();
            Assert.Equal((Gleams, gained), (stored.user.GetResource(RESOURCE_TYPE.DIA), stored.userShop.accAmount));
            Assert.Equal(Shop.GrantedOrders, stored.userShop.GrantedOrders);
        }
        Assert.True(IsIdle);
        PressBack();
        Assert.NotNull(Popup<UILoginPopupState>());
    }

    [Theory]
    [InlineData("cancel")]
    [InlineData("back")]
    [InlineData("removed")]
    [InlineData("no receipt")]
    [InlineData("refused")]
    public void A_purchase_that_comes_to_nothing_says_so_once_and_leaves_nothing_locked(string how)
    {
        StartOnline();
        var (before, answers) = (Gleams, new List<bool>());
        if (how == "no receipt") Server.Faults.Next(new Fault { Path = "/api/iap/till", Status = 500, Times = 9 });
        if (how == "refused") Server.Faults.Next(new Fault { Path = "/api/iap/google/check", Code = ErrorCode.IAP_VERIFY_ERROR });
        Shop.GetProductData(Heap)!.Purchase(answers.Add);
        Until(() => Eyes.Named("Pay") is not null, "the till asks");
        Play(1);
        if (how == "back") PressBack();
        else if (how == "removed") UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
        else PressInTurn(how == "cancel" ? "Cancel" : "Pay");
        Until(() => answers.Count > 0, "the screen hears of it");
        // Time for a second answer, which would make the list longer than the single false
        // expected below.
        Play(2);

        Assert.Equal([false], answers);
        Assert.Equal((before, true, false, false), (Gleams, IsIdle, UIManager.Instance.IsLoading, UIStateManager.Instance.BackKeyIgnore));
        // The number is only a mark to look for in the saved text. Finding it shows that saving
        // still works after the failed purchase.
        Shop.BoxTime = 424242;
        UserDataManager.Instance.OnSaveData(UserDataType.SHOP);
        Until(() => UserDataManager.Instance.LastSaved.Contains("424242"), "the file is written again", 3);
    }

    [Fact]
    public void What_costs_more_than_the_purse_holds_cannot_be_paid()
    {
        StartOnline();
        Shop.GetProductData("Shop010004")!.Purchase(null);
        Pay();
        Settle();
        Wait(Purse.LookAsync());
        Assert.Equal(50, Purse.Buttons);
        Shop.GetProductData("Shop010005")!.Purchase(null);
        PressInTurn("Pay");
        Assert.NotNull(Eyes.Named("Pay"));
        PressInTurn("Cancel");
        Until(() => IsIdle, "the purchase is over");
        Wait(Purse.LookAsync());
        Assert.Equal(50, Purse.Buttons);
    }

    /// <param name="silence">Questions after the payment that get no answer either.</param>
    [Theory]
    [InlineData(0, true)]
    [InlineData(3, false)]
    public void A_payment_whose_answer_is_lost_is_paid_once_and_arrives_in_the_same_run(int silence, bool isHeard)
    {
        StartOnline();
        var answers = new List<bool>();
        Wait(Purse.LookAsync());
        var buttons = Purse.Buttons;
        // The server does the work and only the answer is cut, so the payment counts although the
        // game does not learn of it.
        Server.Faults.Next(new Fault { Path = "/api/iap/till", Method = "POST", Cut = true, AfterWork = true });
        if (silence > 0) Server.Faults.Next(new Fault { Path = "/api/iap/till", Method = "GET", Cut = true, Times = silence });
        Shop.GetProductData(Heap)!.Purchase(answers.Add);
        PressInTurn("Pay");
        Until(() => answers.Count > 0, "the screen hears of it");
        // With silence 0 the first question after the payment is answered and the screen hears
        // true. With 3 the questions go unanswered, the screen hears false and the quiet message
        // is logged, yet the goods still come below.
        Assert.Equal([isHeard], answers);
        Assert.Equal(!isHeard, Logged.Any(static line => line.Contains(UtilDunmere.Localize("LocalizeShop_TillQuiet"))));
        Until(() => Shop.accAmount > 0 && IsIdle, "the order has arrived");
        Play(10);
        Wait(Purse.LookAsync());
        // One heap costs 5, so a second payment would leave 10 less, and a second delivery would
        // raise 620 to 930.
        Assert.Equal((620, 620, buttons - 5), (Shop.accAmount, OnServer().userShop.accAmount, Purse.Buttons));
        Assert.DoesNotContain(Logged, static line => line.Contains(UtilDunmere.Localize("LocalizeUIToast000016")));
    }

    [Theory]
    [InlineData("com.android.vending", MARKET_TYPE.GOOGLE_PLAY)]
    [InlineData("Apple Store", MARKET_TYPE.APPLE)]
    [InlineData("com.kt.olleh.istore", MARKET_TYPE.ONE_STORE)]
    [InlineData("", MARKET_TYPE.ETC)]
    [InlineData("com.android.vending", MARKET_TYPE.GOOGLE_PLAY, "<html>Welcome to the station. Please sign in.</html>")]
    public void Each_market_completes_a_purchase(string installer, MARKET_TYPE market, string? checkAnswer = null)
    {
        // The store has to be in place before the start, for its installer name decides the market
        // that is checked at the end.
        Services.Store = new Till(installer);
        StartOnline();
        // Status 200 with a web page in place of the expected answer, as a network with a sign-in
        // page gives. The purchase must still go through.
        if (checkAnswer is not null) Server.Faults.Next(new Fault { Path = "/api/iap/google/check", Status = 200, Body = checkAnswer });
        Shop.GetProductData(Heap)!.Purchase(null);
        Pay();
        Assert.Equal((market, 620, true), (IAPManager.Instance.InstallMarketType, OnServer().userShop.accAmount, IsIdle));
    }

    [Theory]
    [InlineData(Heap, "paid")]
    [InlineData(Heap, "saved before")]
    [InlineData(Heap, "granted")]
    [InlineData(Heap, "receipt saved")]
    [InlineData(Skin, "paid")]
    [InlineData(Skin, "saved before")]
    [InlineData(Skin, "granted")]
    [InlineData(Skin, "receipt saved")]
    [InlineData(Logic_NewbieShop.DelayPackageKey, "paid")]
    [InlineData(Logic_NewbieShop.DelayPackageKey, "granted")]
    [InlineData(Logic_NewbieShop.DelayPackageKey, "saved before")]
    [InlineData(Logic_NewbieShop.DelayPackageKey, "receipt saved")]
    [InlineData(ShopKeys.AdsPrivilege, "paid")]
    [InlineData(ShopKeys.AdsPrivilege, "saved before")]
    [InlineData(ShopKeys.AdsPrivilege, "granted")]
    [InlineData(ShopKeys.AdsPrivilege, "receipt saved")]
    public void Killed_on_the_way_the_goods_are_there_once_after_the_next_start(string product, string moment)
    {
        StartOnline();
        // Each moment cuts a different step. In "paid" the check is stopped before its work; in
        // "saved before" the server stores the player but the answer is lost; in "granted" the
        // PATCH of the receipt is cut before its work, in "receipt saved" after it.
        Server.Faults.Next(moment switch
        {
            "paid" => new Fault { Path = "/api/iap/google/check", Cut = true, Times = 99 },
            "saved before" => new Fault { Path = "/api/player", Method = "PATCH", Cut = true, AfterWork = true, Times = 99 },
            _ => new Fault { Path = "/api/iap/google", Method = "PATCH", Cut = true, AfterWork = moment == "receipt saved", Times = 99 },
        });
        // Nor can the game ask what has arrived.
        if (moment is "paid" or "receipt saved" or "saved before") Server.Faults.Next(new Fault { Path = "/api/player", Method = moment == "paid" ? null : "GET", Cut = true, Times = 99 });
        Order(product);
        PressInTurn("Pay");
        Play(2);
        Assert.Single(Services.Store.OpenOrders);
        // The running game has the goods only when the cut came at the receipt. In "saved before"
        // the server already has them while the game does not, so the next start must not grant
        // them again.
        Assert.Equal(moment is "granted" or "receipt saved" ? 1 : 0, Times(product, UserDataManager.UserData));

        Server.Faults.Clear();
        KillAndLaunch();
        Until(() => WorldScene.IsRunning && APIManager.Instance.IsSignedIn && IsIdle, "the order is closed");
        Assert.Equal((1, 1), (Times(product, UserDataManager.UserData), Times(product, OnServer())));
        Restart();
        Play(5);
        Assert.Equal(1, Times(product, UserDataManager.UserData));
    }

    [Fact]
    public void While_the_server_is_gone_nothing_is_granted_and_the_player_is_asked_to_try_again()
    {
        StartOnline();
        Order(Heap);
        Until(() => Eyes.Named("Pay") is not null, "the till asks");
        // Only /api/player is cut, and only once the till is open, so the payment goes through
        // while the player's data can't be read or saved.
        Server.Faults.Next(new Fault { Path = "/api/player", Cut = true, Times = 999 });
        PressInTurn("Pay");
        Until(() => Popup<UIOkCancelPopupState>()?.Model?.Param.DescStr == UtilDunmere.Localize("LocalizeUICommon000072"), "the player is told", 200);
        Assert.Equal(0, Shop.accAmount);

        Server.Faults.Clear();
        PressInTurn("OkBtn");
        Until(() => IsIdle, "the order is closed");
        Assert.Equal(620, OnServer().userShop.accAmount);
    }

    [Fact]
    public void A_receipt_that_is_refused_after_the_grant_does_not_lock_the_game()
    {
        StartOnline();
        // The refusal hits the PATCH that follows the grant, so the goods are already there. The
        // order must be closed all the same, and the restart must leave 620 as it is.
        Server.Faults.Next(new Fault { Path = "/api/iap/google", Method = "PATCH", Code = ErrorCode.IAP_VERIFY_ERROR, Times = 999 });
        Order(Heap);
        Pay();
        Restart();
        Play(5);
        Assert.Equal((620, true), (Shop.accAmount, IsIdle));
    }

    [Fact]
    public void An_order_that_no_screen_waits_for_arrives_once_however_often_it_is_reported()
    {
        var store = new StoreWithMemory(new Till());
        Services.Store = store;
        StartOnline();
        // Bought at the store itself and not through the shop's Purchase, so no callback waits for
        // the result.
        store.Buy(IAPManager.Instance.Module.GetProducts(TableAccess.GetTableShopData(Heap)!.StoreId)!);
        PressInTurn("Pay");
        Until(() => Shop.accAmount > 0 && IsIdle, "the order is closed");
        // The order that was just closed goes back into the book, so that the next start meets it
        // again. LastOrder is set by then, since IsIdle needs the order closed. A second grant
        // would make 930.
        OrderBook.Add(APIManager.Instance.UserID!, store.LastOrder!);
        Restart();
        Until(() => APIManager.Instance.IsSignedIn && IsIdle, "it is closed again");
        Assert.Equal((620, 620), (Shop.accAmount, OnServer().userShop.accAmount));
    }

    [Fact]
    public void A_hero_of_the_player_s_choice_is_never_paid_for_unchosen_and_outlasts_the_turn_of_the_month()
    {
        const string Invitation = "Shop710151";
        StartOnline(() => Shop.AddProductData(Invitation, save: false));
        var (offer, answers) = (Shop.GetProductData(Invitation)!, new List<bool>());
        offer.Purchase(answers.Add);
        Until(() => answers.Count > 0, "it is refused", 5);

        var hero = offer.DK = TableAccess.GetTableUnitDictionary()!.Find(unit => unit.gradeType == GRADE_TYPE.UNIQUE && Logic_Shop.CardsOf(unit.Key) is not null)!.Key;
        offer.Purchase(answers.Add);
        Until(() => Eyes.Named("Pay") is not null, "the till asks");
        // The month changes between the question and the payment, so the delivery has to work from
        // the choice made before.
        Shop.ChangeMonth();
        Pay();
        Assert.Equal([false, true], answers);
        Assert.NotNull(OnServer().userHero.FindHero(hero));
    }

    [Fact]
    public void A_last_step_that_is_paid_after_its_offer_has_ended_brings_the_bonus()
    {
        StartOnline(() => Shop.AddHeroStepUpData("SUG0100"));
        var steps = Shop.FindHeroStepUpData("SUG0100")!.StepUpData;
        steps.Step = steps.ProductDatas.Count - 1;
        steps.Current!.Purchase(null);
        Until(() => Eyes.Named("Pay") is not null, "the till asks");
        // The offer ends while the till is open. The test goes on with steps, taken earlier, and
        // does not ask the shop for the offer again.
        Shop.EndHeroStepUp(steps.Key);
        Pay();
        Play(3);
        Assert.Equal(1, Held(steps.TableSugData!.image));
    }

    [Fact]
    public void The_machine_player_goes_to_the_till_and_pays_nothing()
    {
        StartOnline(() => Shop.StartDelayPackage(TableAccess.GetTableDPGData(Logic_NewbieShop.DelayPackageKey)!));
        DoChore<WindowShoppingChore>();
        Assert.Equal((false, true), (Logic_NewbieShop.DelayPackage!.Purchase, IsIdle));
    }

    [Fact]
    public void The_screen_hears_of_a_purchase_before_its_goods_and_messages_come()
    {
        Start();
        var (offer, heard) = (Shop.GetProductData("Shop020000")!, UIStateManager.Instance.AddSubStateImmediately<Listener>()!.Heard);
        Device.SetReachability(() => false);
        // Without a network the answer is false. The count is recorded with the answer: 0 after
        // True shows that the callback runs before the goods are counted.
        offer.Purchase(isBought => heard.Add($"{isBought} {offer.Count}"));
        Settle();
        Device.SetReachability(() => true);
        offer.Purchase(isBought => heard.Add($"{isBought} {offer.Count}"));
        Play(1);
        string[] order = ["False 0", "True 0", "Purchase_Package", "SHOP_PACKAGE", "SHOP_PURCHASE", "UpdateAll"];
        Assert.Equal(order, heard.Where(order.Contains));
    }

    [Theory]
    [InlineData("Shop730202")]
    [InlineData("Shop210002")]
    [InlineData(WaxOffer.Product)]
    public void A_sale_that_is_paid_when_its_screen_is_gone_is_over(string sale)
    {
        Start();
        Deliver(sale);
        Assert.Null(Shop.GetProductData(sale));
    }

    [Fact]
    public void What_was_bought_for_good_elsewhere_is_restored_once()
    {
        Services.Store = new StoreWithMemory(new Till("Apple Store"));
        Start();
        var module = (Inapp_PlatformIAP)IAPManager.Instance.Module;
        Wait(module.InitializeRestore());
        Wait(module.InitializeRestore());
        Assert.Equal((IAPInitRestoreState.Complete, 1), (module.stateInitRestore, Held(ItemKeys.NoAds)));
    }

    [Fact]
    public void The_machine_player_pays_at_the_till()
    {
        StartOnline();
        DoChore<TillChore>();
        Assert.Equal(120, OnServer().userShop.accAmount);
    }

    /// <summary>
    /// Each kind of goods has its own way to the till. Instalments are started first, so that
    /// FindDelayPackage has a package to find.
    /// </summary>
    private static void Order(string product)
    {
        if (product == Skin) SkinSale.Purchase(TableAccess.GetTableUnitSkinData(Skin)!, RSN_KEY.SHOP_SKIN);
        else if (TableAccess.GetTableDPGData(product) is { } instalments)
        {
            Shop.StartDelayPackage(instalments);
            Shop.FindDelayPackage(product)!.PurchasePackage(null);
        }
        else Shop.GetProductData(product)!.Purchase(null);
    }

    /// <summary>
    /// How often the goods have arrived, measured by what one purchase brings. For gleams 620 gives
    /// 1 and 930 gives 1.5, rounded up to 2, so a second heap at the plain rate is noticed. Ads
    /// count in spans of 30 days: rounding hides the little time already used up, and a negative
    /// rest counts as 0. A skin is only there or not, so it gives at most 1.
    /// </summary>
    private static int Times(string product, UserDatas game) => product switch
    {
        Skin => game.userSkin.HasSkin(Skin) ? 1 : 0,
        Logic_NewbieShop.DelayPackageKey => game.userShop.DelayPackageDatas.Count(static package => package.Purchase),
        ShopKeys.AdsPrivilege => (int)Math.Round(Math.Max(game.userShop.PrivilegeDiffTime(PRIVILEGE_TYPE.ADS), 0) / (30 * 86400.0)),
        _ => (int)Math.Ceiling(game.userShop.accAmount / 620.0),
    };

    private sealed class StoreWithMemory(IStoreService till) : IStoreService
    {
        public event Action<StoreOrder>? Paid { add => till.Paid += value; remove => till.Paid -= value; }

        public event Action<StoreFailure>? Failed { add => till.Failed += value; remove => till.Failed -= value; }

        public event Action? Disconnected { add => till.Disconnected += value; remove => till.Disconnected -= value; }

        public string InstallerName => till.InstallerName;

        public IReadOnlyList<StoreOrder> OpenOrders => till.OpenOrders;

        public Task ConnectAsync() => till.ConnectAsync();

        public Task<IReadOnlyList<StoreProduct>> FetchProductsAsync(IReadOnlyList<(string Id, ProductType Type)> products) => till.FetchProductsAsync(products);

        public string PriceText(StoreProduct product) => till.PriceText(product);

        public void Buy(StoreProduct product) => till.Buy(product);

        public StoreOrder? LastOrder { get; private set; }

        public void Close(string orderId)
        {
            // Looked up before closing, while the order is still open; First throws for an id that
            // is not among the open orders.
            LastOrder = till.OpenOrders.First(order => order.Id == orderId);
            till.Close(orderId);
        }

        /// <summary>
        /// Reports NoAds as owned at each call, whatever the till holds, which lets the restore be
        /// tried twice.
        /// </summary>
        public Task<IReadOnlyList<string>> RestoreAsync() => Task.FromResult<IReadOnlyList<string>>([TableAccess.GetTableShopData(ShopKeys.NoAds)!.StoreId]);
    }

    private sealed class Listener : BaseUISubState
    {
        /// <summary>
        /// The test writes its callbacks into this same list, so answers and messages stand in the
        /// order in which they came.
        /// </summary>
        public List<string> Heard { get; } = [];

        public override void OnEvent(EventMessage msg) => Heard.Add(msg.Msg);
    }
}
