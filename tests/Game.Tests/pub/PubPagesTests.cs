/*
 * Covers the pages that open from or beside the pub: the wish, the hero choice, the mileage shop
 * called the tab, standing, chances and new guests. Most tests start a sample game, open a page by
 * message, press buttons by name and then compare the user's data. The hero choice answers through
 * a callback, so those tests keep the answer in a local variable.
 */
namespace Tovrin.Tests;

/// <summary>What opens over the pub.</summary>
public class PubPagesTests : HeroScreenTest
{
    private const string Hush = "Unit000014", LegendCards = "Shop080000";

    private static UserShop Shop => UserDataManager.UserShop;

    /// <summary>
    /// The preparation runs after the talent samples are loaded and before the pub opens, so it can
    /// replace what they set and the page is built from it.
    /// </summary>
    private static UIPubPopupView OpenPub(Action? prepare = null)
    {
        StartSample(() =>
        {
            TalentSamples.Load();
            prepare?.Invoke();
        });
        KeepThePeace();
        return Open<UIPubPopupView>(EventMessageKeys.OpenPubPopup);
    }

    /// <summary>
    /// Reads the topmost popup at the moment of the call. Cells taken before another popup opens
    /// belong to the old one.
    /// </summary>
    private static List<T> OnTop<T>() where T : Component => [.. Eyes.Popup!.OwnerView!.Object.GetAllBelow<T>(alsoInactive: false)];

    /// <summary>
    /// Confirms only if a question has opened, so it can also be used on a product that can no
    /// longer be bought.
    /// </summary>
    private void Buy(string product)
    {
        Click(OnTop<UIDimensionShopCell>().Find(cell => cell.Key == product)!.Object.GetAllBelow<Button>(alsoInactive: false).Last().Object);
        Popup<UIOkCancelPopupState>()?.View!.OnClickConfirm();
        Play(0.3);
    }

    [Fact]
    public void AWishIsMadeFromTheGuestBook()
    {
        OpenPub(static () => User.Level = 20);

        Click(Marked("FOCUS_PUB_WISH"));
        Play(0.3);
        var cells = OnTop<UIHeroRecCell>();
        Assert.Equal(["Unit000570", "Unit000572", "Unit000571"], cells.Take(3).Select(cell => cell.Key));
        Assert.All(cells, cell => Assert.Equal(GRADE_TYPE.LEGEND, cell.tableUnitData!.gradeType));
        Click(cells.Find(cell => cell.Key == Hush)!.Object);
        PressInTurn("Confirm");

        Assert.Equal(Hush, Shop.ConfirmHero);
        Assert.IsType<UIPubPopupState>(Eyes.Popup);
    }

    /// <summary>
    /// Picking the hero who was already chosen reports no change for a contract but does for a
    /// keepsake.
    /// </summary>
    [Theory]
    [InlineData(UIHeroSelectPopupType.CONTRACT, false)]
    [InlineData(UIHeroSelectPopupType.ANCIENT, true)]
    public void ConfirmingTheSameHeroIsAChangeOnlyForAKeepsake(UIHeroSelectPopupType purpose, bool isChange)
    {
        Start();
        (string, bool)? answer = null;
        var question = new HeroSelectData(Wick, GRADE_TYPE.NONE, purpose, UNIT_ATTRIBUTE.NONE);
        UIStateManager.Send(EventMessageKeys.OpenHeroSelectPopup, UIHeroSelectPopupParam.Create(question, (key, changed) => answer = (key, changed)));

        PressInTurn("Confirm");

        Assert.Equal((Wick, isChange), answer);
    }

    /// <summary>
    /// With no hero chosen the callback still comes, with an empty key and no change. The grade
    /// decides which of the two reasons is shown as a toast.
    /// </summary>
    [Theory]
    [InlineData(GRADE_TYPE.NONE, "LocalizeUIToast000026")]
    [InlineData(GRADE_TYPE.LEGEND, "LocalizeTalent_NoHeroes")]
    public void WithoutAHeroTheAnswerIsNobodyAndSaysWhy(GRADE_TYPE grade, string reason)
    {
        Start();
        (string, bool)? answer = null;
        var question = new HeroSelectData(null, grade, UIHeroSelectPopupType.CONTRACT, UNIT_ATTRIBUTE.NONE);
        UIStateManager.Send(EventMessageKeys.OpenHeroSelectPopup, UIHeroSelectPopupParam.Create(question, (key, changed) => answer = (key, changed)));

        PressInTurn("Confirm");

        Assert.Equal(("", false), answer);
        Assert.Contains(Logged, line => line.EndsWith($"Toast: {UtilDunmere.Localize(reason)}", StringComparison.Ordinal));
    }

    [Fact]
    public void WhoCarriesAnotherArtifactPutsItDownOnlyAfterAYes()
    {
        StartSample(TalentSamples.Load);
        var (bag, chosen) = (UserDataManager.UserInventory, "");
        bag.AddArtifact(CC_TYPE.NONE, "Artifacts000", FIELD_TYPE.MAIN);
        // Crock carries the artifact, while the question is asked on behalf of Wick.
        bag.CurPresetData.EquipArtifactHero("Artifacts000", Crock);
        var question = new HeroSelectData(Wick, GRADE_TYPE.NONE, UIHeroSelectPopupType.ARTIFACT, UNIT_ATTRIBUTE.STR);
        UIStateManager.Send(EventMessageKeys.OpenHeroSelectPopup, UIHeroSelectPopupParam.Create(question, (key, _) => chosen = key));
        Play(0.5);
        Click(OnTop<UIHeroRecCell>().Find(cell => cell.Key == Crock)!.Object);

        PressInTurn("Confirm");
        // The first confirmation only raises a question: no answer has been given, and Crock still
        // holds the artifact.
        Assert.Equal(("", Crock), (chosen, bag.GetArtifactEquipHero("Artifacts000")));
        Popup<UIOkCancelPopupState>()!.View!.OnClickConfirm();
        Play(0.5);
        Assert.Equal((Crock, ""), (chosen, bag.GetArtifactEquipHero("Artifacts000")));
    }

    [Fact]
    public void MileageFliesToTheTab()
    {
        var pub = OpenPub(static () => Shop.PubHeroDatas = [new(Wick, 8, false, 12), new("Unit000006", 5, false, 12), new("Unit000017", 5, false, 12)]);

        Click(Marked("FOCUS_PUB_PICK"));
        // Waits for the flight to begin first; otherwise a count of 0 from before the start would
        // pass as landed.
        Until(() => UIManager.Instance.SequenceCount > 0, "the mileage flies");
        Until(() => UIManager.Instance.SequenceCount == 0 && !pub.IsCloseLock, "it has landed");

        // 1260 is held at the start, and 12 comes with the picked guest.
        Assert.Equal(1260 + 12, User.GetResource(RESOURCE_TYPE.PUB_MILEAGE));
    }

    [Fact]
    public void TheTabSellsUpToItsLimitAndNeverOnCredit()
    {
        OpenPub(static () =>
        {
            Hold(RESOURCE_TYPE.PUB_MILEAGE, 740);
            // Leaves only the offers that reset monthly, which ChangeMonth below is to renew.
            Shop.ProductDatas = Shop.ProductDatas.Where(offer => offer.Value.TableShopData!.purchaseResetType == PURCHASE_RESET_TYPE.MONTHLY).ToDictionary();
        });
        PressInTurn("TheTab");

        for (var i = 0; i < 3; i++) Buy(LegendCards);
        // 740 - 260 = 480 was spent on 8 cards. Eight cannot come from three equal purchases, so
        // not all three presses bought something.
        Assert.Equal((8, 260), (User.GetResource(RESOURCE_TYPE.PIECE_LEGEND), User.GetResource(RESOURCE_TYPE.PUB_MILEAGE)));
        for (var i = 0; i < 3; i++) Buy("Shop080001");
        // Another 240 goes, and the balance stops at 20 instead of falling below zero.
        Assert.Equal((12, 20), (User.GetResource(RESOURCE_TYPE.PIECE_UNIQUE), User.GetResource(RESOURCE_TYPE.PUB_MILEAGE)));

        Shop.ChangeMonth();
        Assert.True(Shop.GetProductData(LegendCards)!.IsAvailable());
    }

    [Fact]
    public void ClothesFromTheTabAreWornInTheField()
    {
        OpenPub();
        PressInTurn("TheTab");
        Buy("Shop080100");
        // One press leaves the tab and the next leaves the pub.
        PressBack();
        PressBack();

        UIStateManager.Send(EventMessageKeys.OpenHeroInfoPopup, UIHeroInformationPopupParam.Create(Wick, ManagementParent.Management, UIHeroInfoState.SKIN));
        Play(0.5);
        Click(OnTop<UISkinCell>()[1].Object);
        PressInTurn("PutOn");
        PressBack();

        // The skin must be both in the hero's data and on the body standing in the field.
        Assert.Equal(("UnitSkin001001", "Rain"), (Heroes.FindHero(Wick)!.Skin, UnitManager.Instance.FindHero(Wick)!.UnitBody!.SkinKey));
        // The closed popup must not leave its preview figure on the stage.
        Assert.Empty(PreviewStage.Instance.SinglePreview.previewActors);
        Assert.DoesNotContain(Logged, line => line.StartsWith("Error"));
    }

    [Fact]
    public void ShelvesWithATimeOfTheirOwnComeFirstWhileTheyAreOpen()
    {
        SampleGame.Load();
        var now = APIManager.GetNowUnixTime();
        // The three shelves open later, are open now, and are already over.
        foreach (var (index, start, end) in ((int, long, long)[])[(6, now + 100, now + 200), (7, now - 100, now + 300), (8, now - 200, now - 100)])
        {
            Alter(TableAccess.GetTableShopData($"Shop08000{index}")!, "purchaseResetType", PURCHASE_RESET_TYPE.ETERNAL);
            var terms = TableAccess.GetTableLimitedShopData($"LimitedShop08000{index}")!;
            Alter(terms, "startTime", start);
            Alter(terms, "endTime", end);
        }
        Shop.ProductDatas.Clear();
        // Builds the limited offers again from the rows changed above; the old ones were cleared
        // first.
        Shop.InitLimitedShop();

        // Shelf 7 is open and comes before the permanent cards, shelf 6 goes last with its opening
        // time, and shelf 8 does not appear.
        Assert.Equal(
            [("Shop080100", 0), ("Shop080007", 0), (LegendCards, 0), ("Shop080009", 0), ("Shop080006", now + 100)],
            MileShelf.Of(MILE_SHOP_TYPE.PUB).Select(shelf => (shelf.Products[0].Key, shelf.OpensAt)));
    }

    [Fact]
    public void ChancesAndStandingOpenFromTheStage()
    {
        OpenPub();
        // Too early: the press opens nothing, and the pub stays on top.
        PressInTurn("Standing");
        Assert.IsType<UIPubPopupState>(Eyes.Popup);
        // Moves the main quest to the one after the required quest, which unlocks the standing
        // page.
        UserDataManager.UserQuest.CurrentMain!.key = TableAccess.GetTableQuestData(UtilDunmere.DefineText("Define_FAME_BUILDING_QUEST_CONDI"))!.nextKey;

        PressInTurn("Chances");
        Assert.Contains(OnTop<UIHeroCell>(), cell => cell.Key == Hush);
        PressBack();
        PressInTurn("Standing");
        Assert.Equal([2, 3, 4, 7, 8, 9, 10, 11, 12], UIPopPubContributionView.Privileges.Select(privilege => privilege.Level));
        PressInTurn("Raise");
        Assert.True(Screen.IsOpen(EventMessageKeys.OpenBuyContributionPopup));
    }

    /// <summary>
    /// New guests cost 50 gleams: 80 leaves 30, and 49 is too little, so nothing is paid and no
    /// answer comes. A ticket is used first and leaves the gleams alone.
    /// </summary>
    [Theory]
    [InlineData(1, 80, CURRENCY_TYPE.FREE, 80)]
    [InlineData(0, 80, CURRENCY_TYPE.DIA, 30)]
    [InlineData(0, 49, null, 49)]
    public void NewGuestsArePaidWithATicketBeforeGleams(int tickets, int gleams, CURRENCY_TYPE? paid, int gleamsLeft)
    {
        Start();
        Hold(RESOURCE_TYPE.DIA, gleams);
        if (tickets > 0) UserDataManager.UserInventory.AddInventoryItem(PubCounter.ResetTicket, 0, tickets, null, show: false);
        CURRENCY_TYPE? heard = null;
        UIStateManager.Send(EventMessageKeys.OpenPubResetPopup, UIPubResetPopupParam.Create((_, currency) => heard = currency));

        PressInTurn("Pay");

        Assert.Equal((paid, gleamsLeft, 0), (heard, User.GetResource(RESOURCE_TYPE.DIA), PubCounter.Tickets));
    }
}
