/*
 * Moves the game's clock and checks which events open, end, greet the player and pay. Some tests
 * load the sample save and call Events directly; others start the game and wait for it with Until,
 * Play or Wait. Now and User.lastTime are shared by all of this, and the gap between them counts
 * as the player's absence. Guest book tests give the record a fresh attend and shopData so that
 * the day is unsigned, and Saves.Rehearse decides how the following saves turn out.
 */
namespace Tovrin.Tests;

public class EventCalendarTests : EventTest
{
    private const string Late = "EventInfo00002";

    /// <summary>
    /// The moments include a leap day, the last day of a year and a second on either side of a
    /// month's change, where a gap or an overlap between events would show.
    /// </summary>
    [Theory]
    [InlineData("2027-01-13 10:00:00")]
    [InlineData("2028-02-29 10:00:00")]
    [InlineData("2035-12-31 10:00:00")]
    [InlineData("2027-01-31 23:59:59")]
    [InlineData("2027-02-01 00:00:01")]
    public void Whenever_he_comes_there_is_a_guest_book_a_gathering_and_a_pass(string time)
    {
        SampleGame.Load();
        Events.InitData();
        (User.Level, Now) = (30, DateTimeOffset.Parse($"{time}Z", System.Globalization.CultureInfo.InvariantCulture).ToUnixTimeSeconds());
        // No absence is to be seen, so that events for returning players stay out of the count.
        User.lastTime = Now;
        Events.OnStart();
        Events.OnRefresh();
        UserDataManager.UserShop.CheckSeasonPass();

        Assert.Single(Events.eData.Values, static record => record.eventInfo!.EventType == EVENT_TYPE.Attendance);
        Assert.Single(Events.eData.Values, static record => record.eventInfo!.EventType == EVENT_TYPE.Gathering);
        Assert.InRange(new SeasonPass().SecondsLeft, 1, 28 * Day);
        Assert.DoesNotContain(TableAccess.RowsOf(TableAccess.GetTableUnitDictionary()), static unit => Logic_Event.HasExceptHero(unit.Key));
    }

    [Fact]
    public void An_event_that_opens_gets_its_button_and_one_toast_and_its_end_takes_everything_back()
    {
        // Looks from the present Now, so the answer changes as time passes. The row has to be
        // fetched before the start is reached, or the following gathering would be found.
        TableEventInfoData Next() => Calendar.Where(static row => EventSamples.IsGathering(row) && row.startTime > Now).MinBy(static row => row.startTime)!;
        StartSample(() =>
        {
            SampleGame.Load();
            (User.Level, User.lastTime) = (30, Now = Next().startTime - 100);
        });
        Calm();
        var row = Next();
        Events.OnStart();
        Assert.Single(Logic_Event.waitingEventKeys, row.Key);
        Until(() => Now > row.startTime, "it has begun", 120);
        Play(1);
        var record = Events.eData[row.Key];
        Assert.True(ButtonOf(record)!.IsSwitchedOn && Logic_Event.isShowEventStartToast);

        var tool = TableAccess.GetTableEventRewardData(row.GetEventReward()[0])!;
        Logic_Event.AddSeasonEventItem(row.eventAsset, 500, "", 0);
        record.shopData.Purchase(tool.Key, 1, null, row);
        Assert.Equal(1, Bag.GetInventoryItemCount(tool.rewardType));
        // The shop is opened shortly before the end, so that the event runs out under an open
        // popup, which then has to close by itself.
        Now = row.EndTime - 100;
        Calm();
        Open(record);
        Assert.NotNull(Popup<UIPopSeasonEventShopState>());
        Until(() => Now > row.EndTime + 1, "it has ended", 120);
        Assert.Equal((0, 0, false), (Bag.GetInventoryItemCount(tool.rewardType), Bag.GetInventoryItemCount(row.eventAsset), Events.IsAliveEvent(row.Key)));
        Assert.True(Popup<UIPopSeasonEventShopState>() is null && ButtonOf(record) is null);
        Assert.Contains("END_EVENT", Saves.RehearsedTriggers);
    }

    [Fact]
    public void After_forty_days_the_old_gathering_is_over_and_the_latecomer_has_his_first_gift()
    {
        StartInWorld(static () =>
        {
            User.Level = 30;
            Events.AddEvent();
        });
        Until(static () => Events.eData.Values.Any(static record => EventSamples.IsGathering(record.eventInfo!)), "he gathers");
        var old = EventSamples.Join(EventSamples.IsGathering).eventInfo!;
        // Leftover event items make it visible that the end takes them, even though it comes while
        // the game is closed.
        Logic_Event.AddSeasonEventItem(old.eventAsset, 50, "", 0);

        Restart(TimeSpan.FromDays(40));
        var player = MachinePlayer.TakeOver("the gift", static () => Events.GetEventData(Late)?.attend?.count == 1, 120, followsQuests: false);
        Until(() => player.IsDone, "he has signed", 120);
        Assert.Equal((false, 0), (Events.IsAliveEvent(old.Key), Bag.GetInventoryItemCount(old.eventAsset)));
        Assert.Single(Events.eData.Values, static record => record.eventInfo!.EventType == EVENT_TYPE.Gathering);
        Assert.Equal(1, TimesToasted("LocalizeSeasonEventToast000001"));
    }

    [Fact]
    public void Who_comes_back_a_second_time_is_welcomed_again()
    {
        SampleGame.Load();
        var row = Calendar.First(static row => row.limitType == EVENT_LIMITS_TYPE.LIMIT_RETUNRS && row.IsWaitingAnew());
        Events.InitData();
        for (var visit = 1; visit <= 2; visit++)
        {
            User.lastTime = Now;
            // Stays away longer than the limit asks and beyond the days of the previous welcome,
            // so that this one has ended and a new one can begin.
            Now += (row.limitValue + row.endDay + 2) * Day;
            UserDataManager.UserData.OnStart();
            Events.OnRefresh();
            Assert.Equal(Now, Events.eData[row.Key].startTime);
            // Leaves signatures behind, so that the count of 0 after the last return can only come
            // from a reset.
            Events.eData[row.Key].attend!.count = 3;
        }
        User.lastTime = Now;
        Now += (row.limitValue + row.endDay + 2) * Day;
        UserDataManager.UserData.OnStart();
        Events.OnRefresh();
        Assert.Equal(0, Events.eData[row.Key].attend!.count);
    }

    [Fact]
    public void Only_the_end_of_an_event_with_a_world_takes_what_is_worn_there()
    {
        SampleGame.Load();
        var (garden, gathering) = (EventSamples.Join(EventSamples.IsGarden), EventSamples.Join(EventSamples.IsGathering));
        User.GetResourceData(RESOURCE_TYPE.EV_UP_NORMAL).value = 9;
        // The gathering has to end first: the garden's end empties the resource, after which
        // nothing could show that the gathering left it alone.
        gathering.EndSeason();
        Assert.Equal(9, User.GetResource(RESOURCE_TYPE.EV_UP_NORMAL));
        garden.EndSeason();
        Assert.Equal(0, User.GetResource(RESOURCE_TYPE.EV_UP_NORMAL));
    }

    [Fact]
    public void A_guest_book_is_signed_once_a_day_and_not_at_all_when_the_save_is_refused()
    {
        var record = StartIn(static row => row.Key == "EventInfo00001");
        // Takes off the seconds since the last UTC midnight and adds a day: with days of 86400
        // seconds, 100000 becomes 172800.
        var (book, midnight) = (record.attend = new(), Now - (Now % Day) + Day);
        record.shopData.buyRewardCount.Clear();
        void Sign()
        {
            // Two checks run at the same time, and together they may sign and pay just once.
            var signing = Task.WhenAll(record.OnCheckAttendance(), record.OnCheckAttendance());
            Wait(signing);
            Play(2);
            // A refused save may bring no popup, so there is not always one to close.
            if (Popup<UIEventAttendancePopupState>() is not null) PressInTurn("Thanks");
        }

        // The refused and the accepted signing both fit into this last minute of the day; the one
        // after midnight then counts as the next day.
        Now = midnight - 60;
        var gleams = Gleams;
        Saves.Rehearse(SavePatchResultType.ApiFail);
        Sign();
        Assert.Equal((0, 0, gleams, 0), (book.count, book.stamp, Gleams, record.shopData.buyRewardCount.Values.Sum()));
        Saves.Rehearse();
        Sign();
        Assert.Equal((1, gleams + 50), (book.count, Gleams));
        Now = midnight + 60;
        Sign();
        Assert.Equal(2, book.count);
    }

    [Fact]
    public void Two_guest_books_are_shown_one_after_the_other()
    {
        StartIn(static row => row.Key == "EventInfo00001");
        var books = Events.eData.Values.Where(static record => record.attend is not null).ToList();
        foreach (var record in books) (record.attend, record.shopData) = (new(), new());
        var signing = Events.OnCheckAttandance();
        var shown = books.ConvertAll(_ =>
        {
            Play(2);
            var key = Popup<UIEventAttendancePopupState>()!.Model!.Param.eventKey;
            PressInTurn("Thanks");
            return key;
        });
        Wait(signing);
        // The lower bound demands at least two books. The upper one fails if a book was shown
        // twice, since two showings of one key give a distinct count of 1.
        Assert.InRange(books.Count, 2, shown.Distinct().Count());
    }

    [Fact]
    public void A_guest_book_opens_when_the_new_hero_has_been_greeted()
    {
        var record = StartIn(static row => row.Key == "EventInfo00001");
        (record.attend, record.shopData) = (new(), new());
        UIStateManager.Send(EventMessageKeys.OpenNewHeroPopup, UINewHeroPopupParam.Create("Unit000002"));
        var signing = record.OnCheckAttendance();
        Play(5);
        Assert.Null(Popup<UIEventAttendancePopupState>());
        // Closing the greeting is what lets the waiting signature go on, so the task is awaited
        // only after this.
        PressBack();
        Wait(signing);
        Assert.NotNull(Popup<UIEventAttendancePopupState>());
    }

    [Fact]
    public void A_guest_book_waits_for_the_end_of_a_run_that_began_meanwhile()
    {
        var record = StartIn(static row => row.Key == "EventInfo00001");
        (record.attend, record.shopData) = (new(), new());
        // The open bag holds the guest book back, so the signing is still pending when the run
        // starts.
        PressInTurn("Bag");
        var signing = record.OnCheckAttendance();
        Play(1);
        UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
        // Not awaited here; the loop below polls until loading is complete and the party can be
        // controlled.
        DungeonManager.Instance.ReadyDungeonSystem(FIELD_TYPE.NORMAL, TableAccess.GetTableDungeonData("Dungeon000100")!, true, -1).Forget();
        Until(static () => DungeonManager.Instance.isCompleteLoading && Party.Control, "the run has begun");
        Play(5);
        Assert.Null(Popup<UIEventAttendancePopupState>());

        DungeonManager.Instance.EndDungeonSystem(false, ParameterValue.EXIT).Forget();
        Until(() =>
        {
            // The condition also acts: the result of the run would keep the book waiting, so it is
            // closed whenever it is open.
            if (OpenPopups.Any(EventMessageKeys.OpenResultPopup)) PressBack();
            return Popup<UIEventAttendancePopupState>() is not null;
        }, "it opens at home");
        Assert.Null(DungeonManager.CurrentSystem);
        Wait(signing);
    }

    [Fact]
    public void The_machine_player_goes_to_the_fire_to_sign()
    {
        var record = StartIn(static row => row.Key == "EventInfo00001");
        // Puts the player 14 units away, so that the chore has to bring him back before he can
        // sign.
        RunningGame.MoveTo(Eyes.Here + new Vector2(14, 0));
        (record.attend, record.shopData) = (new(), new());
        DoChore<GuestBookChore>();
        Assert.Equal(1, record.attend.count);
    }

    [Theory]
    [InlineData(2, 1250, 2, 50, 550)]
    [InlineData(4, 1250, 1, 0, 0)]
    [InlineData(2, -900, 0, 0, 600)]
    public void Energy_comes_back_while_the_game_is_closed(int held, long ago, int points, long counted, int left)
    {
        SampleGame.Load();
        // The limit is 5 and a point takes 600 seconds. With 2 held, 1250 seconds give 2 points,
        // 50 seconds carried over and 550 to wait. With 4 held there is room for 1, and nothing is
        // carried or awaited. A last time that lies in the future gives no points and starts a
        // full 600 from now.
        Assert.Equal(new EnergyRefill(points, Now - counted, left), EnergyRefill.Of(5, 600, held, Now - ago));
    }
}
