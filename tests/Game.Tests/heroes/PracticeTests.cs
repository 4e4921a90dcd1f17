/*
 * Plays the practice popup by button name and checks each outcome against the saved training
 * slots, the hero's card count and the DIA balance. OpenYard loads the sample player, optionally
 * some levels short, and sends the message that opens the popup. ChooseFirst then picks the first
 * cell of the hero list and returns its key, which the tests compare with slot 0.
 */
namespace Tovrin.Tests;

public class PracticeTests : PlayTest
{
    private static UserHeroTraining Slots => UserDataManager.UserHeroTraining;

    private static int Gleams => User.GetResource(RESOURCE_TYPE.DIA);

    [Fact]
    public void By_mouse_a_hero_is_sent_to_practise_earns_cards_and_is_relieved()
    {
        OpenYard();
        PressInTurn("Practice", "Choose");
        var first = ChooseFirst();
        Assert.Equal(first, Slots[0].HeroKey);

        var cards = UserDataManager.UserHero.FindHero(first)!.Count;
        // Moves the server clock on by two practice terms and a minute, so two whole terms have
        // passed and collecting must add exactly two cards.
        APIManager.ServerClock!.Adjust(APIManager.GetNowUnixTime() + (2 * HeroTrainingDefine.GetHeroTrainingTerm()) + 60);
        PressInTurn("Collect");
        Assert.Equal(cards + 2, UserDataManager.UserHero.FindHero(first)!.Count);

        PressInTurn("Change");
        var second = ChooseFirst();
        Assert.NotEqual(first, second);
        Assert.Equal(second, Slots[0].HeroKey);
    }

    [Fact]
    public void Places_are_bought_one_by_one_and_only_then_a_larger_case()
    {
        OpenYard();
        User.GetResourceData(RESOURCE_TYPE.DIA).value = 4000;
        PressInTurn("Practice", "BuySlot", "BuySlot");
        // The upgrade button must stay hidden while a place can still be bought, so it is looked
        // for after two purchases and pressed only after the third.
        Assert.Null(Eyes.Named("MoreRoom"));
        PressInTurn("BuySlot", "MoreRoom");
        Popup<UIItemPurchasePopupState>()!.View!.OnClickPurchase();
        Play(1);

        Assert.Null(Eyes.Named("BuySlot"));
        // Of 4000, three places and one upgrade leave 300, so together they cost 3700.
        Assert.Equal((4, 1, 300), (Slots.OpenSlotCount, Slots[0].UpgradeCount, Gleams));
    }

    [Fact]
    public void A_refused_save_changes_nothing_and_locks_nothing()
    {
        OpenYard();
        var gleams = Gleams;
        UserDataAPIManager.Instance.Rehearse(SavePatchResultType.ApiFail);
        PressInTurn("Practice", "BuySlot", "Choose");
        ChooseFirst();
        Assert.Equal((1, "", gleams), (Slots.OpenSlotCount, Slots[0].HeroKey, Gleams));

        // Two steps back must close everything down to the yard itself, which a lock left behind
        // by the refused save would prevent.
        PressBack();
        PressBack();
        Assert.Null(Popup<UITrainingPopupState>());
    }

    [Fact]
    public void Below_its_level_the_yard_has_no_tabs()
    {
        OpenYard(levelsShort: 1);
        Play(1);
        Assert.Null(Eyes.Named("Practice"));
    }

    private static void OpenYard(int levelsShort = 0)
    {
        StartSample(() =>
        {
            PracticeExhibits.Player();
            User.Level -= levelsShort;
        });
        UIStateManager.Send(EventMessageKeys.OpenTrainingPopup);
    }

    private string ChooseFirst()
    {
        Play(0.5);
        var cell = Popup<UITrainingHeroSelectPopupState>()!.View!.Object.GetBelow<UIHeroManagementCell>()!;
        var key = cell.Key;
        Click(cell.Object);
        Play(1);
        return key;
    }
}
