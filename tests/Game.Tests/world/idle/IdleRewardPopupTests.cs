/*
 * Plays the idle reward popup in the running game: a start with a prepared player, some time away,
 * then presses on named buttons and a look at the user's gold and gleams. OpenAfter starts the
 * sample and opens the popup directly, while the tests that need a real restart use StartInWorld
 * and Restart. What is paid and what is shown are checked apart, because a roll is saved while the
 * reels still turn and IsCloseLock is set. Calls to Rehearse choose whether the saves succeed, and
 * RehearsedTriggers tells which were made.
 */
namespace Tovrin.Tests.World;

/// <summary>The doorstep in the running game, by mouse.</summary>
public class IdleRewardPopupTests : PlayTest
{
    private const string Ticket = "Item009104";

    /// <summary>
    /// Looked up on each use, since a restart or a reopened popup brings another view; it fails if
    /// the popup is not open.
    /// </summary>
    private static UIIdleRewardPopupView View => Popup<UIIdleRewardPopupState>()!.View!;

    private static int Gold => User.GetResource(RESOURCE_TYPE.GOLD);

    private static int Gleams => User.GetResource(RESOURCE_TYPE.DIA);

    /// <summary>
    /// The gold of the lowest row, which is the rate of a new player and the yardstick for the
    /// payments below.
    /// </summary>
    private static int GoldAnHour => LostTreasureBoxData.RowOf(0)!.rewardAmount[0];

    private static void Settle()
    {
        User.tBtn = true;
        foreach (var lesson in UserDataManager.UserTutorial.TutorialDatas) lesson.complete = true;
    }

    private void Press(string name)
    {
        // Waits for the button first, as it may appear only some frames after the press before it,
        // and plays on afterwards so that the click can take effect.
        Until(() => Eyes.Named(name) is not null, $"\"{name}\" can be pressed", 10);
        Click(Eyes.Named(name)!.Object);
        Play(0.3);
    }

    private void OpenAfter(int seconds, Action? prepare = null)
    {
        StartSample(() =>
        {
            // The new player has to come first: Settle and prepare change the user that is current
            // when they run.
            SampleGame.NewPlayer();
            Settle();
            prepare?.Invoke();
        });
        // Stamped once the sample is running and just before the popup opens, so the time spent on
        // starting does not count as time away.
        Doorstep.Record.lastTime = APIManager.GetNowUnixTime() - seconds;
        Press("IdleReward");
    }

    [Fact]
    public void Who_comes_back_after_two_hours_finds_them_on_the_doorstep_once()
    {
        StartInWorld(Settle);
        Restart(TimeSpan.FromHours(2));
        Until(() => Party.Control && Screen.IsEmptyPopup(), "the player steers");
        Press("IdleReward");
        var (before, waiting) = (Gold, new Doorstep().Hourly[0].Count);
        // The upper limit leaves a tenth of an hour, six minutes, for what passes in the game
        // after the restart.
        Assert.InRange(waiting, 2 * GoldAnHour, 2.1 * GoldAnHour);
        Press("Take");
        Until(() => Gold > before, "the gold has come", 5);
        Play(3);
        // The second press finds hardly any time gathered and must add nothing. The range of one
        // coin either way allows for the moment between reading the amount and taking it.
        Press("Take");
        Play(3);
        Assert.InRange(Gold - before, waiting - 1, waiting + 1);
    }

    [Fact]
    public void Bought_hours_are_saved_before_the_reels_turn_so_that_closing_the_game_changes_nothing()
    {
        StartInWorld(() =>
        {
            Settle();
            User.AddResource(RESOURCE_TYPE.DIA, 100, null);
        });
        Restart(TimeSpan.FromHours(1));
        Until(() => Party.Control && Screen.IsEmptyPopup(), "the player steers");
        Press("IdleReward");
        Press("BuyTime");
        var before = Gold;
        Popup<UIDiaCheckPopupState>()!.View!.OnClickConfirm();
        Until(() => Gold > before, "the roll is paid", 5);
        // The gold is already there while the popup is still locked, so the payment did not wait
        // for the reels.
        Assert.True(View.IsCloseLock);
        var paid = (Gold, Gleams);
        // At least three hours of gold at a weight of 1.5: with 100 an hour that would be 450.
        Assert.True(Gold - before >= 3 * GoldAnHour * 1.5);

        Restart();
        Assert.Equal(paid, (Gold, Gleams));
        // The restarted game finds the hours used up and one purchase left, so neither can be had
        // again by quitting.
        Assert.Equal((false, 1), (new Doorstep().IsSave(), Doorstep.Record.count));
    }

    [Fact]
    public void A_full_mat_can_be_spun_for_twice_a_day()
    {
        // Thirty hours are more than the mat holds, so the first roll is measured against maxTime
        // and not against the time away.
        OpenAfter(30 * Doorstep.Hour, static () => User.AddResource(RESOURCE_TYPE.DIA, 100, null));
        var (gleams, gold) = (Gleams, Gold);
        foreach (var left in new[] { 1, 0 })
        {
            Press("BuyTime");
            Popup<UIDiaCheckPopupState>()!.View!.OnClickConfirm();
            // Both conditions are needed: the count falls when the roll is booked, but the next
            // purchase should be pressed only after the lock is gone.
            Until(() => Doorstep.Record.count == left && !View.IsCloseLock, "the reels have stopped", 20);
            // Only the first roll finds a full mat. With a cap of 12 hours it pays at least 18
            // times the hourly gold.
            if (left == 1) Assert.True(Gold - gold >= Doorstep.maxTime / Doorstep.Hour * GoldAnHour * 1.5);
        }
        Press("BuyTime");
        Assert.Null(Popup<UIDiaCheckPopupState>());
    }

    [Fact]
    public void A_click_ends_the_reels()
    {
        OpenAfter(3601, static () => User.AddResource(RESOURCE_TYPE.DIA, 100, null));
        // Called on the view directly, which skips the question about paying with gleams.
        View.OnClickReroll(isDia: true);
        EndsByClick(static () => !View.IsCloseLock);
    }

    [Fact]
    public void Hours_whose_save_was_refused_cannot_be_taken_for_nothing()
    {
        OpenAfter(0, () => User.AddResource(RESOURCE_TYPE.DIA, 100, null));
        var before = (Gold, Gleams);
        UserDataAPIManager.Instance.Rehearse(SavePatchResultType.ApiFail);
        View.OnClickReroll(isDia: true);
        // Saves succeed again before Take is pressed. Otherwise an unchanged purse would only show
        // that Take was refused too, not that the bought hours are gone.
        UserDataAPIManager.Instance.Rehearse();
        Press("Take");
        Assert.Equal(before, (Gold, Gleams));
        // The refused roll must not leave the popup locked either.
        PressBack();
        Assert.True(Screen.IsEmptyPopup());
    }

    [Fact]
    public void An_announcement_heard_with_a_ticket_in_the_bag_rolls_once_and_the_reels_show_what_was_paid()
    {
        OpenAfter(3601, () => UserDataManager.UserInventory.AddInventoryItem(Ticket, 0, 1, null, show: false));
        // This list keeps growing as saves are made, so the checks below read it again instead of
        // fetching it anew.
        var saves = UserDataAPIManager.Instance.RehearsedTriggers;
        // The message alone, before anybody has pressed Advert, must not start a roll.
        UIStateManager.Send(EventMessageKeys.CloseRemoveAdsPopup);
        Assert.DoesNotContain("IDLE_REWARD", saves);

        Press("Advert");
        var before = Gold;
        HearAnnouncement();
        Until(() => saves.Contains("IDLE_REWARD"), "the roll is saved", 3);
        var paid = Gold - before;
        // The same message and a press of back while the reels turn are two chances to roll a
        // second time; the single save at the end shows that neither did.
        UIStateManager.Send(EventMessageKeys.CloseRemoveAdsPopup);
        PressBack();
        Until(() => !View.IsCloseLock, "the reels stand", 5);
        var shown = new IdleRewardRoll([.. View.Object.GetAllBelow<IdleRewardReel>().Select(reel => reel.Symbol)]).CheckRollingResult();
        // Dividing by the weight the reels show gives back one hour's gold. With 100 an hour and a
        // weight of 1.5, a payment from 150 to 165 fits.
        Assert.InRange(paid / shown, GoldAnHour, GoldAnHour * 1.1);
        Assert.Single(saves, "IDLE_REWARD");
    }

    [Fact]
    public void Each_floor_pays_its_gift_once()
    {
        OpenAfter(0, () => User.TwLv = 2);
        var before = Gleams;
        var cell = View.Object.GetAllBelow<UIInventoryCell>().Last();
        // Three clicks for two floors: the first two rows' gifts are paid once each and the third
        // click adds nothing.
        for (var i = 0; i < 3; i++) Click(cell.Object);
        Play(3);
        Assert.Equal((LostTreasureBoxData.RowOf(1)!.lvUpAmount + LostTreasureBoxData.RowOf(2)!.lvUpAmount, 2), (Gleams - before, Doorstep.Record.getLevel));
    }

    [Fact]
    public void The_fight_on_the_road_goes_round_and_round()
    {
        OpenAfter(0);
        var hero = View.Object.GetBelow<IdleRewardHero>()!;
        for (var fight = 0; fight < 2; fight++)
        {
            Until(() => hero.totalAttackCount == hero.maxAttackCount, "the monster leaves", 8);
            // The count has to stay full for a while after the last blow and only then fall to 0
            // for the next monster. The second round shows that the cycle starts again by itself.
            Play(2);
            Assert.Equal(hero.maxAttackCount, hero.totalAttackCount);
            Until(() => hero.totalAttackCount == 0, "the next one waits", 3);
        }
    }
}
