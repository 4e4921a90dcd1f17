/*
 * Drives the doors of the outings with UIStateManager messages and button presses, then checks
 * which windows stand open and what the player's data holds. Each test begins with StartOutings
 * and lets the game run through Play, Until or UntilOpen before it asserts, because a message or a
 * press needs game time to take effect. Two tests pass by the doors and sweep a key directly
 * through Logic_Dungeon, comparing the player's counts before and after.
 */
using static Tovrin.EventMessageKeys;

namespace Tovrin.Tests.Modes;

public class DoorTests : ModeTest
{
    [Theory]
    [InlineData(17, OpenDimensionPopup)]
    [InlineData(18, OpenDefencePopup)]
    [InlineData(19, OpenRuinsPopup)]
    [InlineData(23, OpenRaidPopup)]
    public void What_a_run_has_brought_on_offer_opens_at_its_door_once_and_is_withdrawn_in_time(int category, string door)
    {
        StartOutings();
        PlayerPrefsManager.RaidInfo = true;
        var row = TableAccess.GetTableShopDictionary()!.Find(row => row.category == category)!;
        UIStateManager.Send(row.displayEvent, row.displayParam);
        UIStateManager.Send(door);
        UntilOpen(OpenPubSalePopup, 10);
        Assert.True(Shows(UtilDunmere.Localize(row.nameKey)));
        UIStateManager.Send(RemoveAllPopup);

        // The same door is sent a second time: the offer must now stay shut and be reached through
        // its button instead.
        UIStateManager.Send(door);
        Play(2);
        Assert.False(Screen.IsOpen(OpenPubSalePopup));
        Press("Offer");
        UntilOpen(OpenPubSalePopup, 5);
        PressBack();
        // One second in the past makes the offer overdue. Nothing is called to remove it; the two
        // seconds of play must clear both the product's entry and its button.
        UserDataManager.UserShop.GetProductData(category)!.Time = APIManager.GetNowUnixTime() - 1;
        Play(2);
        Assert.Null(UserDataManager.UserShop.GetProductData(category));
        Assert.Null(Eyes.Named("Offer"));
        AssertQuiet();
    }

    [Fact]
    public void The_Attic_leads_to_the_boxes_that_were_found_there()
    {
        StartOutings();
        UIStateManager.Send(OpenRuinsPopup);
        Press("Keepsakes");
        UntilOpen(OpenPubPopup, 5);
        PressBack();
        Play(1);
        Assert.Equal((false, true), (Screen.IsOpen(OpenPubPopup), Screen.IsOpen(OpenRuinsPopup)));
        AssertQuiet();
    }

    [Fact]
    public void A_version_check_that_never_answers_leaves_the_Attic_open_to_a_second_try()
    {
        StartOutings();
        UIStateManager.Send(OpenRuinsPopup);
        Play(1);
        UIStateManager.Send(OpenOkCancelPopup, UIOkCancelPopupParam.Create("", "A newer game is out.", static () => { }, static () => { }, anim: true));
        // Enter is clicked on the view while the question lies over it. No dungeon may start from
        // that, and once the question is closed the same button has to work.
        Popup<UIRuinsPopupState>()!.View!.OnClickEnter();
        Play(1);
        Assert.Null(DungeonManager.CurrentSystem);
        PressBack();
        Press("Enter");
        Until(() => DungeonManager.RuinsSystem is not null, "the climb begins");
    }

    [Fact]
    public void A_key_of_the_Sewing_Box_is_swept_for_thread()
    {
        const string Key = "Item737000";
        StartOutings();
        Own(PRIVILEGE_TYPE.BATTLE);
        User.Level = 60;
        // Two keys are given so that a remaining count of 1 proves that exactly one was spent.
        Bag.AddInventoryItem(Key, 0, 2, null);
        // The resource is taken from the item's own row, so the test follows the table. Enum.Parse
        // throws if that row names no RESOURCE_TYPE.
        var thread = Enum.Parse<RESOURCE_TYPE>(TableAccess.GetTableItemData("Item002029")!.itemDetailKey);
        var had = User.GetResource(thread);
        Wait(Logic_Dungeon.Sweep(Key, static _ => 0));
        UntilOpen(OpenUISweepPopup, 5);
        Assert.Equal((1, true), (Bag.GetInventoryItemCount(Key), User.GetResource(thread) > had));
    }

    [Theory]
    [InlineData("Item000005", 36, true)]
    [InlineData("Item000005", 80, false)]
    [InlineData(ItemKeys.DimensionStone, 80, false)]
    public void A_sweep_always_brings_goods_but_teaches_only_about_its_level(string key, int level, bool teaches)
    {
        StartOutings();
        Own(PRIVILEGE_TYPE.BATTLE);
        User.Level = level;
        Bag.AddInventoryItem(key, 0, 1, null);
        var knew = User.tExp;
        Wait(Logic_Dungeon.Sweep(key, static _ => 0));
        UntilOpen(OpenUISweepPopup, 5);
        // With teaches false this demands a gain below the row's exp, and the next line a gain of
        // nothing. Together they also prove that the row's exp is above zero, since 0 >= 0 would
        // fail here.
        Assert.Equal(teaches, User.tExp - knew >= Logic_Dungeon.GetSweepData(key)!.exp);
        Assert.Equal(teaches, User.tExp > knew);
    }
}
