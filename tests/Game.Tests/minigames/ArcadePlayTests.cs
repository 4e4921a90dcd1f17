/*
 * Plays fishing, stairs, logs and pinball inside the running game, and checks what a run costs,
 * what it pays, and that the world is as before once it is over. Start brings the event into the
 * world and keeps its record and a snapshot of the world; Enter and Climb go on from there into
 * the lobby or a run. OpenOnline starts against a server instead and takes no snapshot, so
 * AssertWorldIsBack belongs to tests that began with Start. The runs themselves are played by
 * chores, by ArcadeHands or by single keys and clicks, while Refuse decides whether saves succeed.
 */
using System.Numerics;
using Tovrin.Server;

namespace Tovrin.Tests.Minigames;

/// <summary>The games of skill in the running game, by mouse and keys.</summary>
public sealed class ArcadePlayTests : PlayTest
{
    private EventData _record = null!;
    private string _world = "";

    private static InfinityStairsManager Stairs => InfinityStairsManager.Instance;

    private static FishingManager Pond => FishingManager.Instance;

    private static int Ribbons => ArcadeGoods.Count(Logic_Infinity.upgradeItem);

    private static int Shells => ArcadeGoods.Count(Logic_Fishing.upgradeItem);

    /// <summary>All that a game takes from the world, and has to give back.</summary>
    private static string World => string.Join(' ',
        Party.Control, Party.IsEnableEventGame, WorldBehind.IsTopBarShown, UIStateManager.Instance.BackKeyIgnore, UIWorldMainView.Current!.HideObj.IsActive,
        UIWorldMainView.Current.MainCanvasGroup.Tint.A, WorldCamera.Main == CameraManager.Instance.MainCamera, CameraManager.Instance.GetCameraSize(),
        Vector2.Distance(Eyes.Here, Party.GetHeroCenterPos()) < 6, MapManager.Instance.IsActiveBonfire(), OpenPopups.Any(), SoundManager.GetBGMName(),
        Scene.Roots.Count(static root => root.Components.Any(static part => part is StairsField or LogField or FishingManager or PinballManager)), Scene.Find<FishingUIManager>() is null);

    /// <summary>
    /// Sets how saves turn out. Tests rely on the setting to hold through repeated attempts until
    /// the next call changes it.
    /// </summary>
    private static void Refuse(bool refuses) => UserDataAPIManager.Instance.Rehearse(refuses ? SavePatchResultType.ApiFail : SavePatchResultType.Success);

    private void Start(EVENT_TYPE kind)
    {
        var start = ArcadeSamples.StartAtTheFire(kind);
        // The result is read after the wait, when the start has run to its end.
        Wait(start);
        _record = start.Result;
        Play(13);
        UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
        Play(1);
        // The snapshot comes last: popups that the start brings up are part of World, so they have
        // to be removed first.
        _world = World;
    }

    private void Enter(EVENT_TYPE kind, params string[] buttons)
    {
        Start(kind);
        // The button is found by the record it carries, so another event's button can't be taken
        // for it. With no further buttons named, the lobby stays open.
        Click(Eyes.Buttons.First(button => button.Get<UISeasonEventBtn>()?.eventData == _record).Object);
        Play(0.6);
        PressInTurn(buttons);
    }

    /// <summary>With a server that needs its time.</summary>
    private void OpenOnline(EVENT_TYPE kind)
    {
        // Moves the clock to 36000 seconds, ten hours, after the start of the next event of this
        // kind. This must precede the start of the world, which then finds the event running.
        Time.Skip(TimeSpan.FromSeconds(ArcadeSamples.NextOf(kind).startTime + 36000 - SampleGame.Now));
        StartInWorld(static () =>
        {
            SampleGame.Furnish();
            TownExhibits.SilenceLessons();
            (User.Level, PlayerPrefsManager.FishInfo) = (41, true);
        });
        APIManager.Instance.Nickname = "Marrow";
        Wait(APIManager.Instance.PutSummaryAsync());
        Play(15);
        UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
        _record = Logic_Event.GetEventData(kind)!;
        // Opens the lobby through EventGame and not by its button in the world.
        EventGame.Of(_record)!.Open(_record);
        Play(1);
    }

    private void Climb(string ticket = "Play")
    {
        Enter(EVENT_TYPE.Infinity_Stairs, ticket);
        // The ticket is paid and the stairs stand by now, but the time doesn't run before the
        // first step.
        Until(static () => Eyes.Named("ClimbBtn") is not null, "the climb begins");
    }

    /// <summary>
    /// Ends the season and also removes the record from the user's events, so nothing can open this
    /// game again afterwards.
    /// </summary>
    private void EndTheEvent()
    {
        _record.EndSeason();
        UserDataManager.UserEvent.RemoveEventData(_record.eventKey!);
    }

    private void AssertWorldIsBack()
    {
        // Leaves four seconds for fades and the camera's way back before the comparison.
        Play(4);
        Assert.Equal(_world, World);
    }

    /// <summary>
    /// The first press comes while the camera is still on its way to the hint and must bring it
    /// there at once; the second sends it back to the party. Neither may open a popup.
    /// </summary>
    [Fact]
    public void Escape_fetches_the_camera_and_asks_nothing()
    {
        Start(EVENT_TYPE.Fishing);
        var (here, hud) = (Eyes.Here, UIWorldMainView.Current!);
        hud.UIMainQuest.HintMove(here + new Vector2(12, 0), false);
        Play(0.3);
        PressBack();
        Until(() => hud.HintCaption.IsActive, "the camera is there", 5);
        PressBack();
        Until(() => Party.Control && Vector2.Distance(here, Eyes.Here) < 1, "the camera is back", 5);
        Assert.False(OpenPopups.Any());
    }

    /// <summary>
    /// The catch depends on chance, so the experience is checked against a range that starts at 3 *
    /// 3 * 2 = 18. The collection must hold no unseen news when the chore is done.
    /// </summary>
    [Fact]
    public void The_machine_player_fishes()
    {
        Start(EVENT_TYPE.Fishing);
        DoChore<FishingChore>();
        Assert.InRange(_record.passData!.accExp, 3 * 3 * 2, 5000);
        Assert.False(new FishCollection(_record).HasNews);
        AssertWorldIsBack();
    }

    /// <summary>
    /// The stairs have a fixed outcome: 3 * 250 + 350 = 1100.
    /// </summary>
    [Fact]
    public void The_machine_player_climbs()
    {
        Start(EVENT_TYPE.Infinity_Stairs);
        DoChore<StairsChore>();
        Assert.Equal((3 * 250) + 350, _record.passData!.accExp);
        AssertWorldIsBack();
    }

    /// <summary>
    /// Nothing here starts the event by hand, so the chore finds the stairs only if the calendar
    /// has brought them. The neighbours are switched on before the world starts. The first entry
    /// must score at least 151, so one of them stands above the player's 150.
    /// </summary>
    [Fact]
    public void The_calendar_brings_the_stairs_and_the_server_ranks_a_climb_among_the_neighbours()
    {
        HasNeighbours = true;
        StartInWorld(static () =>
        {
            SampleGame.Furnish();
            TownExhibits.SilenceLessons();
            User.Level = 41;
        });
        DoChore<StairsChore>();
        var record = Logic_Event.GetEventData(EVENT_TYPE.Infinity_Stairs)!;
        Assert.Equal((150, 750), (record.ERank.Score, record.passData!.accExp));
        Assert.InRange(record.RankingView.Entries![0].Score, 151, 1000);
    }

    [Theory]
    [InlineData(EVENT_TYPE.Fishing)]
    [InlineData(EVENT_TYPE.LumberJack)]
    [InlineData(EVENT_TYPE.Pinball)]
    public void A_newcomer_plays_against_the_server_and_is_ranked_by_the_games_own_number(EVENT_TYPE kind)
    {
        HasNeighbours = true;
        var week = ArcadeSamples.NextOf(kind);
        Time.Skip(TimeSpan.FromSeconds(week.startTime + 36000 - SampleGame.Now));
        StartInWorld(static () =>
        {
            SampleGame.Furnish();
            TownExhibits.SilenceLessons();
            User.Level = 41;
        });
        if (kind == EVENT_TYPE.Fishing) DoChore<FishingChore>();
        else if (kind == EVENT_TYPE.LumberJack) DoChore<LogsChore>();
        else DoChore<PinballChore>();
        var record = Logic_Event.GetEventData(kind)!;
        // The ranking number differs by game: experience for fishing, a fixed 80 for the logs, and
        // the GachaCount counter for pinball.
        var score = kind switch { EVENT_TYPE.Fishing => record.passData!.accExp, EVENT_TYPE.LumberJack => 80, _ => record.Counter("GachaCount") };
        Assert.True(score > 0);
        Assert.Equal((true, score), (record.IsRanked, (int)record.ERank.Score));
        Assert.Equal(kind == EVENT_TYPE.LumberJack ? 3 : 0, record.Counter("Stage"));
        if (kind != EVENT_TYPE.Fishing) return;
        // Fishing is also checked after a restart: the collection must keep its score, and kinds
        // already seen mustn't turn into news again.
        Restart();
        var collection = new FishCollection(Logic_Event.GetEventData(kind)!);
        Assert.Equal((true, false), (collection.Score > 0, collection.HasNews));
    }

    /// <summary>
    /// Compares three ways to steer the hook over twelve casts each: random drift, the default aim
    /// of ArcadeHands, and a choice by value. Each way must beat the one before by more than a
    /// fifth, so 100 points for the first would ask for more than 120 and then more than 144.
    /// </summary>
    [Fact]
    public void In_the_pond_care_pays_and_choosing_pays_more()
    {
        Start(EVENT_TYPE.Fishing);
        SetLine(100);
        var (drift, swing) = (0f, 0.0);
        var (random, beginner, practised) = (Catch(Drift), Catch(null), Catch(Choose));
        Assert.True(beginner > 1.2 * random && practised > 1.2 * beginner, $"{random} {beginner} {practised}");

        int Catch(Func<FishingManager, float>? aim)
        {
            var points = 0;
            // Seeding anew for each way starts them all from the same row of random numbers, which
            // keeps the comparison fair and repeatable.
            Chance.Source = new Random(5);
            for (var cast = 0; cast < 12; cast++)
            {
                FishingManager.Show().Init(1, _record, 1);
                Wait(ArcadeHands.Fish(Hand, aim: aim));
                points += Pond.Data.catchFish.Sum(static kind => TableAccess.GetTableFishData(kind.Key)!.getPoint * kind.Value.cnt);
                FishingManager.Leave();
            }
            return points;
        }

        float Drift(FishingManager pond)
        {
            // A new offset between -4 and 4 is drawn every 0.7 seconds. Both values live outside
            // the function, so the drift carries on from one cast to the next.
            if (Clock.Time > swing) (drift, swing) = (Chance.Range(-4f, 4f), Clock.Time + 0.7);
            return pond.Object.Position.X + drift;
        }

        // Down he dodges; up he keeps away from small fry while there may be better.
        static float Choose(FishingManager pond)
        {
            var hook = pond.hook.Object.Position;
            // Keeps the free fish from 1 unit behind the hook to 9 ahead of it. What counts as
            // ahead turns round with the direction of the hook, hence the two differences.
            var ahead = pond.Fishes.Where(fish => !fish.hooking && (pond.IsSinking ? hook.Y - fish.Object.Position.Y : fish.Object.Position.Y - hook.Y) is > -1 and < 9).ToList();
            // Tries 19 places from 4.5 units left to 4.5 right of the pond's centre in half steps.
            // A fish counts with its worth times a weight that falls from 1.5 straight above or
            // below to 0 at 1.5 units aside, and each unit of travel costs 0.1. On the way up, an
            // 8-point fish half a unit aside brings 3 * 1 = 3; with the hook 2 units away 2.8
            // remain.
            return Enumerable.Range(-9, 19).Select(x => pond.Object.Position.X + (x / 2f))
                .MaxBy(x => ahead.Sum(fish => Worth(pond, fish) * MathF.Max(0, 1.5f - MathF.Abs(fish.Object.Position.X - x))) - (0.1f * MathF.Abs(x - hook.X)));
        }

        // On the way down any fish repels by 10. On the way up a fish below 5 points repels and
        // one above 5 attracts.
        static float Worth(FishingManager pond, Fish fish) => pond.IsSinking ? -10 : fish.tblFish.getPoint - 5;
    }

    /// <summary>
    /// Writes the same length into every level, so the line is this long whatever level the player
    /// has.
    /// </summary>
    private static void SetLine(int metres)
    {
        var line = TableAccess.GetTableDefineData("Define_FISHINGLINE_STAT")!.value;
        for (var level = 0; level < line.Count; level++) line[level] = metres;
    }

    /// <summary>
    /// Four fish are booked, but two cards are expected: CoFish100 gets none, and the second
    /// CoFish109 adds no card of its own. The order also differs from the catch, with CoFish109
    /// before CoFish102.
    /// </summary>
    [Fact]
    public void New_kinds_are_shown_one_by_one_the_higher_grade_first()
    {
        Start(EVENT_TYPE.Fishing);
        FishingManager.Show().Init(1, _record, 1);
        foreach (var fish in (string[])["CoFish102", "CoFish100", "CoFish109", "CoFish109"]) Pond.Data.AddCatchCnt(fish);
        // The cast's routines are stopped first, so that it can't run on beside the finish that is
        // called by hand.
        Pond.StopRoutines();
        Pond.OnFinishFishing();
        foreach (var fish in (string[])["CoFish109", "CoFish102"])
        {
            Until(static () => Popup<UIFishDiscoverPopupState>() is not null, "a new kind is shown");
            Assert.Equal(fish, Popup<UIFishDiscoverPopupState>()!.Model!.Param.key);
            PressInTurn("Nice");
        }
        Assert.NotNull(Popup<UIPopFishingResultState>());
    }

    /// <summary>
    /// The window closes at one of three moments: before any card is shown, while the card of the
    /// new kind is open, or with the result on screen. The shells must rise by the points of one
    /// CoFish109 each time.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData(typeof(UIFishDiscoverPopupState))]
    [InlineData(typeof(UIPopFishingResultState))]
    public void A_catch_is_paid_once_wherever_its_show_is_cut_off(Type? popup)
    {
        Start(EVENT_TYPE.Fishing);
        var shells = Shells;
        FishingManager.Show().Init(1, _record, 1);
        Pond.Data.AddCatchCnt("CoFish109");
        Pond.StopRoutines();
        Pond.OnFinishFishing();
        Play(0.5);
        if (popup is not null) Until(static () => Popup<UIFishDiscoverPopupState>() is not null, "a new kind is shown");
        if (popup == typeof(UIPopFishingResultState)) PressInTurn("Nice");
        Assert.Equal(popup, Screen.CurPopup?.GetType());
        Quit();
        Assert.Equal(shells + TableAccess.GetTableFishData("CoFish109")!.getPoint, Shells);
    }

    /// <summary>
    /// The counter stands at 420 before the ball is booked, so 421 to 620 means that it brought
    /// between 1 and 200. Twenty more seconds after quitting mustn't book it again, and the goods
    /// must match the counter.
    /// </summary>
    [Fact]
    public void A_paid_ball_is_booked_once_when_the_window_is_closed()
    {
        Enter(EVENT_TYPE.Pinball);
        Refuse(false);
        Wait(ArcadeHands.Pull(Hand, 0.5));
        Quit();
        var points = _record.Counter("GachaCount");
        Assert.InRange(points, 421, 620);
        Play(20);
        Assert.Equal((points, points), (_record.Counter("GachaCount"), ArcadeGoods.Count(Logic_Pinball.UpgradeItem)));
    }

    /// <summary>
    /// The right click is a wrong step at the very start, so the climb pays its basic 100. It must
    /// do so whether the window closes half a second after the fall or while another try is on
    /// offer.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_climb_is_paid_once_when_the_window_is_closed_after_the_fall(bool isOfferedAnotherTry)
    {
        Climb();
        Refuse(false);
        var ribbons = Ribbons;
        Hand.RightClick(new Vector2(360, 500));
        Play(0.5);
        if (isOfferedAnotherTry) Until(static () => Popup<UIResurrectionInfinityPopupState>() is not null, "he is offered another try");
        Quit();
        Assert.Equal(100, Ribbons - ribbons);
    }

    /// <summary>
    /// With 0 seconds the save that takes the ticket is still under way; after 2.4 it is done, but
    /// the run hasn't begun. The fare is held in both cases, so quitting must return tickets and
    /// coins to their old counts.
    /// </summary>
    [Theory]
    [InlineData(EVENT_TYPE.Infinity_Stairs, "Play", 0)]
    [InlineData(EVENT_TYPE.Infinity_Stairs, "Play", 2.4)]
    [InlineData(EVENT_TYPE.Fishing, "Cast", 0)]
    [InlineData(EVENT_TYPE.Fishing, "Cast", 2.4)]
    public void Who_closes_the_window_while_he_pays_or_on_the_way_keeps_his_ticket(EVENT_TYPE kind, string button, double secondsOnTheWay)
    {
        OpenOnline(kind);
        if (kind == EVENT_TYPE.Fishing) PressInTurn("Play");
        var (tickets, coins) = (Tickets(), Coins());
        Hand.Click(Eyes.Named(button)!.Object);
        Until(() => Tickets() < tickets, "he pays");
        Play(secondsOnTheWay);
        Assert.Equal((secondsOnTheWay == 0, true), (UserDataAPIManager.Instance.IsBusy, RunFare.IsHeld));
        Quit();
        Assert.Equal((tickets, coins), (Tickets(), Coins()));

        int Tickets() => ArcadeGoods.Count(_record.eventInfo!.tblPreset.engItem);

        int Coins() => ArcadeGoods.Count(_record.eventInfo!.eventAsset);
    }

    /// <summary>A run that is closed is over, and pays once what it has earned until then, also when the server takes nothing at that moment.</summary>
    [Theory]
    [InlineData(EVENT_TYPE.Fishing, 1)]
    [InlineData(EVENT_TYPE.Infinity_Stairs, 1)]
    [InlineData(EVENT_TYPE.LumberJack, 0)]
    [InlineData(EVENT_TYPE.Pinball, 1)]
    public void Who_closes_the_window_in_the_middle_of_a_game_keeps_what_it_has_earned(EVENT_TYPE kind, int price)
    {
        OpenOnline(kind);
        var (coins, tickets, _, _) = Held();
        PressInTurn(kind switch { EVENT_TYPE.Fishing => ["Play", "Cast"], EVENT_TYPE.Infinity_Stairs => ["Play"], EVENT_TYPE.LumberJack => ["Endless", "Play"], _ => [] });
        // The fade covers the change from lobby to game, so play starts once it is gone.
        Until(static () => !OpenPopups.Any(EventMessageKeys.OpenFadeSoftPopup), "the game begins");
        Wait(kind switch
        {
            EVENT_TYPE.Fishing => ArcadeHands.Fish(Hand, static () => Pond.Data.curCatchCnt >= 2),
            EVENT_TYPE.Infinity_Stairs => ArcadeHands.Climb(Hand, 7),
            EVENT_TYPE.LumberJack => ArcadeHands.Chop(Hand, 7),
            _ => ArcadeHands.Pull(Hand, 0.5),
        });
        // Seven steps earn 100 + 7 = 107 on the stairs. The endless logs cost and earn 0, and the
        // unfinished ball brings back 1 for its ticket, which is why price serves for both.
        var earned = kind switch
        {
            EVENT_TYPE.Fishing => Pond.Data.catchFish.Sum(static fish => TableAccess.GetTableFishData(fish.Key)!.getPoint * fish.Value.cnt),
            EVENT_TYPE.Infinity_Stairs => 107,
            _ => price,
        };

        // The failures are set up before quitting, so that what the run has earned can't reach the
        // server at that moment and has to survive until the next launch.
        Server.Faults.Next(new Fault { Path = "/api/player", Status = 500, Times = 999 });
        HostApplication.Quit();
        // Nor does he earn by playing on.
        Hand.RightClick(new Vector2(360, 500));
        Until(static () => HostApplication.IsQuitting, "the game has ended");
        Server.Faults.Clear();
        KillAndLaunch();
        Until(static () => WorldScene.IsRunning, "the world stands again");
        Play(5);
        // The record is fetched anew, since the old one belongs to the game that was closed.
        // Pinball adds no experience; the score is what was earned for fishing and pinball, and
        // the 7 steps or chops for the other two.
        _record = Logic_Event.GetEventData(kind)!;
        Assert.Equal((coins + earned, tickets - price, kind == EVENT_TYPE.Pinball ? 0 : earned, kind is EVENT_TYPE.Fishing or EVENT_TYPE.Pinball ? earned : 7), Held());

        (int Coins, int Tickets, int Exp, int Score) Held() =>
            (ArcadeGoods.Count(_record.eventInfo!.eventAsset), ArcadeGoods.Count(_record.eventInfo.tblPreset.engItem), _record.passData?.accExp ?? 0, (int)_record.ERank.Score);
    }

    /// <summary>
    /// The popup is opened by message with no climb running. The callback must be answered once
    /// with true, the price must leave the purse, and the count of revives by announcement must
    /// stay as it was.
    /// </summary>
    [Fact]
    public void Away_from_the_stairs_a_revive_can_be_bought_and_counts_as_no_announcement()
    {
        Start(EVENT_TYPE.Infinity_Stairs);
        var (gleams, heard) = (User.GetResource(RESOURCE_TYPE.DIA), UserDataManager.UserHero.AdRsrtCnt);
        List<bool> answers = [];
        UIStateManager.Send(EventMessageKeys.OpenResurrectionInfinityPopup, UIResurrectionInfinityPopupParam.Create(FIELD_TYPE.NORMAL, 9, 3, answers.Add));
        PressInTurn("BuyRevive");
        Assert.Equal([true], answers);
        Assert.Equal((gleams - UtilDunmere.DefineInt("Define_RESURRECTION_DIA"), heard), (User.GetResource(RESOURCE_TYPE.DIA), UserDataManager.UserHero.AdRsrtCnt));
    }

    /// <summary>
    /// Three clicks follow each other without a pause, so the run is asked for before the prizes
    /// have been shown. The prizes must come first; closing them leads back to the same lobby, and
    /// the next press on the button opens another window.
    /// </summary>
    [Theory]
    [InlineData(EVENT_TYPE.Fishing, "PondTab", "PlayGold")]
    [InlineData(EVENT_TYPE.LumberJack, "StandTab", "Play")]
    public void Who_leaves_the_prize_box_at_once_sees_his_prizes_before_he_plays(EVENT_TYPE kind, string tab, string play)
    {
        Enter(kind, "BoxTab");
        var lobby = OpenPopups.Window;
        foreach (var button in (string[])["Draw", tab, play]) Click(Eyes.Named(button)!.Object);
        Until(static () => OpenPopups.Any(EventMessageKeys.OpenCompensationPopup), "the prizes are shown", 2);
        Play(1);
        PressBack();
        Assert.Equal(lobby, OpenPopups.Window);
        PressInTurn(play);
        Play(3);
        Assert.NotEqual(lobby, OpenPopups.Window);
    }

    [Fact]
    public void The_table_that_plays_by_itself_stops_with_the_tickets()
    {
        Enter(EVENT_TYPE.Pinball);
        Refuse(false);
        // Leaves exactly two tickets. The table must then log two balls and stop at 0, although
        // the 60 seconds would allow it to try again.
        UserDataManager.UserInventory.UseInventoryItem(Logic_Pinball.TicketKey, 0, ArcadeGoods.Count(Logic_Pinball.TicketKey) - 2, null);
        var view = Popup<UIPinballPopupState>()!.View!;
        view.isTestMode = true;
        view.AutoTest();
        Play(60);
        Assert.Equal((2, 0), (Logged.Count(static line => line.Contains("PinBall:")), ArcadeGoods.Count(Logic_Pinball.TicketKey)));
    }

    /// <summary>
    /// The logs are not left to chance: the chore must end at stage 3 with 300 experience and a
    /// count of 46.
    /// </summary>
    [Fact]
    public void The_machine_player_chops()
    {
        Start(EVENT_TYPE.LumberJack);
        DoChore<LogsChore>();
        Assert.Equal((3, 300, 46), (_record.Counter("Stage"), _record.passData!.accExp, _record.Counter("GachaCount")));
        AssertWorldIsBack();
    }

    [Fact]
    public void The_machine_player_plays_bagatelle()
    {
        Start(EVENT_TYPE.Pinball);
        DoChore<PinballChore>();
        Assert.InRange(_record.Counter("GachaCount"), 420 + 50, 20_000);
        Assert.InRange(_record.Counter("AccReward"), 3, 20);
        Assert.InRange(_record.passData!.accExp, 20, 120);
        AssertWorldIsBack();
    }

    /// <summary>
    /// The end of an event with another key may neither close this lobby nor touch its goods. Then
    /// three ways out are tried, and the lobby is opened again before the second and the third.
    /// </summary>
    [Theory]
    [InlineData(EVENT_TYPE.Fishing)]
    [InlineData(EVENT_TYPE.Infinity_Stairs)]
    [InlineData(EVENT_TYPE.LumberJack)]
    [InlineData(EVENT_TYPE.Pinball)]
    public void A_lobby_outlives_other_events_and_every_way_out_gives_the_world_back(EVENT_TYPE kind)
    {
        Enter(kind);
        var goods = ArcadeGoods.Count(_record.eventInfo!.eventAsset);
        UIStateManager.Send(EventMessageKeys.OnEndEvent, "EventInfo11000");
        Assert.Equal((true, goods), (OpenPopups.Any(), ArcadeGoods.Count(_record.eventInfo.eventAsset)));
        // EndTheEvent has to be the last way out, because it removes the record that reopening the
        // lobby needs.
        foreach (var leave in (Action[])[PressBack, static () => UIStateManager.Send(EventMessageKeys.RemoveAllPopup), EndTheEvent])
        {
            if (!OpenPopups.Any()) EventGame.Of(_record)!.Open(_record);
            Play(0.5);
            leave();
            AssertWorldIsBack();
        }
        // Counts can't offset each other here: with the event over, both its coins and its tickets
        // must be gone.
        Assert.Equal(0, ArcadeGoods.Count(_record.eventInfo.eventAsset) + ArcadeGoods.Count(_record.eventInfo.tblPreset.engItem));
    }

    /// <summary>
    /// Five seconds into the run either the event ends or the popups are swept away. Both must
    /// close the game and restore the world without giving experience for the unfinished run.
    /// </summary>
    [Theory]
    [InlineData(EVENT_TYPE.Fishing, "PlayGold", true)]
    [InlineData(EVENT_TYPE.Infinity_Stairs, "Play", true)]
    [InlineData(EVENT_TYPE.Infinity_Stairs, "Play", false)]
    [InlineData(EVENT_TYPE.LumberJack, "Play", false)]
    public void A_run_that_is_cut_short_pays_nothing_and_leads_back_to_the_world(EVENT_TYPE kind, string button, bool endsEvent)
    {
        Enter(kind, button);
        Play(5);
        if (endsEvent) EndTheEvent();
        else UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
        AssertWorldIsBack();
        Assert.Equal(0, _record.passData!.accExp);
    }

    [Fact]
    public void The_third_bump_is_the_first_catch_and_a_full_hook_pays_once_also_by_the_back_key()
    {
        Start(EVENT_TYPE.Fishing);
        // Replaces the tables, so that hook, line length and first spawn don't depend on the
        // player's levels.
        foreach (var (row, value) in new[] { ("FISHINGHOOK_STAT", 1), ("FISHINGLINE_STAT", 300), ("FISHING_FIRST_SPAWN", 0) })
        {
            TableAccess.GetTableDefineData("Define_" + row)!.value.Clear();
            TableAccess.GetTableDefineData("Define_" + row)!.value.Add(value);
        }
        var shells = Shells;
        FishingManager.Show().Init(1, _record, 1);
        // Each pair holds the wait before a bump and the shield count after it. The second bump
        // comes 0.2 seconds after the first and costs nothing, so the count goes 1, 1, 0, -1; at
        // -1 the fish is caught and the hook turns round.
        foreach (var (wait, left) in new[] { (6.0, 1), (0.2, 1), (0.5, 0), (0.6, -1) })
        {
            Play(wait);
            Assert.Equal(FISHING_STATE.FALLING, Pond.state);
            Pond.SupplementFish();
            var fish = Pond.Fishes[^1];
            // Sets the fish just below the hook and rolls again while it is of the swinging kind,
            // which might not stay in the hook's way.
            do fish.Init(Pond.hook.Object.Position - new Vector2(0, 0.6f));
            while (fish.tblFish.moveType == FISH_MOVE_TYPE.SWING);
            Play(0.05);
            Assert.Equal(left, Pond.Data.curShieldCnt);
        }
        Assert.Equal((1, FISHING_STATE.RANDING), (Pond.Data.curCatchCnt, Pond.state));
        var points = TableAccess.GetTableFishData(Pond.Data.catchFish[0].Key)!.getPoint;
        Until(static () => OpenPopups.Any(), "the catch is shown");
        // Presses back until no popup is open, three times at most. However many are skipped this
        // way, the shells may rise by the points of the one fish just once.
        for (var i = 0; i < 3 && OpenPopups.Any(); i++) PressBack();
        AssertWorldIsBack();
        Assert.Equal(shells + points, Shells);
    }

    /// <summary>
    /// Three idle seconds leave the gauge full. The held key then counts as one step, and the time
    /// it starts runs out between 5.4 and 5.7 seconds later.
    /// </summary>
    [Fact]
    public void The_time_on_the_stairs_waits_for_the_first_step_and_a_held_key_takes_one()
    {
        Climb();
        Play(3);
        Assert.Equal(1, Stairs.Gauge.Fill);
        Hand.Hold(Key.Space);
        Play(5.4);
        Assert.Equal((1, false), (Stairs.score, Stairs.isGameOver));
        Play(0.3);
        Assert.True(Stairs.isGameOver);
    }

    /// <summary>
    /// The board is covered either because the window loses its focus or by Escape. A minute away
    /// and a key pressed meanwhile must change neither the score nor, within 0.1, the gauge.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_looks_away_finds_the_board_covered_and_then_the_time_runs_on(bool byOtherWindow)
    {
        Climb();
        PressInTurn("ClimbBtn");
        var fill = Stairs.Gauge.Fill;
        if (byOtherWindow) Attention.HasFocus = false;
        else Hand.Tap(Key.Escape);
        Play(60);
        Attention.HasFocus = true;
        // The click that fetches the window is meant for nothing in it.
        if (byOtherWindow) Hand.Click(Eyes.Named("GoOn")!.Object);
        Hand.Tap(Key.Right);
        Play(0.5);
        Assert.Equal((1, false, false), (Stairs.score, Stairs.isGameOver, Eyes.Named("GoOn") is null));
        Assert.Equal(fill, Stairs.Gauge.Fill, 0.1);
        // After this press the time must run on by itself, which shows as the end of the climb
        // without a further step.
        PressInTurn("GoOn");
        Assert.Null(Eyes.Named("GoOn"));
        Until(static () => Stairs.isGameOver, "the time is up without another step", 10);
    }

    /// <summary>
    /// The clock jumps 30 seconds without frames in between. The stairs must count that gap as time
    /// spent, so the climb is over a moment later.
    /// </summary>
    [Fact]
    public void Time_that_the_window_swallows_is_paid()
    {
        Climb();
        PressInTurn("ClimbBtn");
        Clock.Miss(30);
        Play(0.1);
        Assert.True(Stairs.isGameOver);
    }

    [Fact]
    public void The_pond_waits_for_a_glance_at_another_program_and_for_a_question_and_a_click_ends_cast_and_haul()
    {
        Start(EVENT_TYPE.Fishing);
        SetLine(30);
        FishingManager.Show().Init(1, _record, 1);
        EndsByClick(static () => Pond.state == FISHING_STATE.FALLING);
        var place = Pond.trHolder.Position;
        Attention.HasFocus = false;
        Play(60);
        Attention.HasFocus = true;
        // The focus is back for this second minute, yet the hook must stay where it is: returning
        // to the window doesn't resume the cast, the back key does.
        Play(60);
        Assert.Equal((FISHING_STATE.FALLING, place), (Pond.state, Pond.trHolder.Position));
        PressBack();
        Play(0.3);
        Assert.NotEqual(place, Pond.trHolder.Position);
        // Pressed in the running cast, the same key halts it again, and it does so without opening
        // a popup.
        PressBack();
        place = Pond.trHolder.Position;
        Play(10);
        Assert.Equal((place, false), (Pond.trHolder.Position, OpenPopups.Any()));
        PressBack();
        Until(static () => Pond.state == FISHING_STATE.FINISH, "the hook is up again");
        EndsByClick(OpenPopups.Any);
    }

    /// <summary>
    /// The ball counts as booked when the counter leaves its starting value of 420, so the click
    /// must bring that moment forward.
    /// </summary>
    [Fact]
    public void A_click_ends_the_way_of_a_ball()
    {
        Enter(EVENT_TYPE.Pinball);
        Refuse(false);
        Wait(ArcadeHands.Pull(Hand, 0.5));
        EndsByClick(() => _record.Counter("GachaCount") > 420, 1);
    }

    [Fact]
    public void A_wrong_step_is_taken_back_once_and_a_run_that_ends_offline_is_paid_once()
    {
        Climb();
        // ToArray copies the places, so that the stairs after the revive can be compared with
        // those before the fall.
        var (before, ribbons) = (Stairs.Stairs.Places.ToArray(), Ribbons);
        Hand.RightClick(new Vector2(360, 500));
        PressInTurn("Revive");
        HearAnnouncement();
        Play(2);
        Assert.All(before.Zip(Stairs.Stairs.Places), static stair => Assert.True(Vector2.Distance(stair.First, stair.Second) < 0.01f));

        Wait(ArcadeHands.Climb(Hand, 7));
        Device.SetReachability(() => false);
        // Picks the key that doesn't fit the next stair, so that the climb ends on purpose after
        // seven steps.
        Hand.Tap(Stairs.Stairs.IsChangeDir[7] ? Key.Space : Key.Enter);
        Play(4);
        Assert.Null(Popup<UIResurrectionInfinityPopupState>());
        Device.SetReachability(() => true);
        // The connection is back but saving still fails for four seconds, so the payment has to be
        // tried again. The 107 ribbons are 100 and one for each of the seven steps, and the last
        // five seconds show that they aren't paid twice.
        Refuse(true);
        Play(4);
        Refuse(false);
        Until(static () => Eyes.Named("Exit") is not null, "the run is paid");
        Play(5);
        Assert.Equal((107, 107), (Ribbons - ribbons, _record.passData!.accExp));
    }

    [Fact]
    public void A_refused_ticket_starts_no_run_and_the_dumb_waiter_stops_at_half_the_best()
    {
        Enter(EVENT_TYPE.Infinity_Stairs);
        Refuse(true);
        PressInTurn("PlayGold");
        Play(4);
        Assert.Equal((true, 1), (Popup<UIInfinityStairsPopupState>() is not null, ArcadeGoods.Count(Logic_Infinity.goldEnterCostItem)));
        Refuse(false);
        // Half of 1001 is 500.5, and the expected score of 500 shows that the half is rounded
        // down.
        _record.RankingView.PlayerRank!.Score = 1001;
        PressInTurn("PlayGold");
        // IsValid is asked first, because the manager may not exist yet while the run is being set
        // up.
        Until(static () => InfinityStairsManager.IsValid() && Stairs.IsClimbing, "he is let out");
        Assert.Equal(500, Stairs.score);
    }

    [Fact]
    public void A_refused_stage_is_saved_again_until_its_result_shows()
    {
        Enter(EVENT_TYPE.LumberJack, "Play");
        Until(static () => Eyes.Named("ChopLeft") is not null, "the run begins");
        Refuse(true);
        // The limit is so high that the stage itself ends the chopping. While its save is refused
        // there is no way out on screen; once saves succeed, Exit appears with nothing done by the
        // player.
        Wait(ArcadeHands.Chop(Hand, int.MaxValue));
        Play(5);
        Assert.Null(Eyes.Named("Exit"));
        Refuse(false);
        PressInTurn("Exit");
        Assert.Equal((3, 300), (_record.Counter("Stage"), _record.passData!.accExp));
    }

    [Fact]
    public void The_shop_of_a_game_does_not_sell_the_gold_pass_past_the_silver_one()
    {
        Enter(EVENT_TYPE.LumberJack, "EventShop", "Once");
        Play(1);
        // Buttons outside a package cell give null, which OfType drops, and Distinct merges
        // several buttons of one cell. What remains must be the one pack that may be bought now.
        Assert.Equal(["Shop780302"], Eyes.Buttons.Select(static button => button.Object.GetAbove<UIPackageCell>()?.Key).OfType<string>().Distinct());
    }

    [Fact]
    public void A_paid_ball_is_booked_before_the_last_call_closes_the_table()
    {
        Enter(EVENT_TYPE.Pinball);
        Refuse(false);
        Wait(ArcadeHands.Pull(Hand, 0.5));
        Refuse(true);
        // Sets the server's clock to 590 seconds before the end of the event, while the ball's
        // save is still refused. The table must stay open with the counter at 420 even when back
        // is pressed, and may close only after the ball has been booked.
        APIManager.ServerClock!.Adjust(_record.eventInfo!.endTime - 590);
        Play(40);
        PressBack();
        Assert.Equal((true, 420), (Popup<UIPinballPopupState>() is not null, _record.Counter("GachaCount")));
        Refuse(false);
        Until(static () => Popup<UIPinballPopupState>() is null, "the table closes");
        Assert.InRange(_record.Counter("GachaCount"), 421, 620);
        Assert.Equal(_record.Counter("GachaCount"), ArcadeGoods.Count(Logic_Pinball.UpgradeItem));
    }
}
