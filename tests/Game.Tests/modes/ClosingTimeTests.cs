/*
 * Tests the weekly raid, in which two halves of the party fight one boss in turn and then
 * together, and its ranking on the server. Runs add points to Raid.Contribution and to the
 * server's score, which have to agree afterwards. Post writes a score straight to the server, so a
 * test can let the two differ first. A week is settled when the raid popup opens in a later
 * season, and LastSeason marks which week the local points belong to.
 */
using Tovrin.Protocol;
using Tovrin.Server;
using static Tovrin.EventMessageKeys;

namespace Tovrin.Tests.Modes;

public class ClosingTimeTests : ModeTest
{
    private static UserRaid Raid => UserDataManager.UserRaid;

    private static APIManager Api => APIManager.Instance;

    private static int Bells => Bag.GetInventoryItemCount(UserRaid.TicketItem);

    private static int Tokens => User.GetResource(RESOURCE_TYPE.RAID);

    [Fact]
    public void The_machine_player_rings_his_bells()
    {
        StartRanked();
        // Without saved halves the machine player has to fill both himself before he can ring.
        Raid.RaidHeroes.Clear();
        Bag.AddInventoryItem(UserRaid.TicketItem, 0, 2, null);
        User.hPower = 0;
        UserDataManager.UserQuest.OpenGuide();
        DoChore<ClosingTimeChore>();
        // Both halves together are no party.
        var power = UtilDunmere.ToIntRound(UnitManager.Instance.GetPower());
        Assert.True(User.hPower > power);
        // Goals that ask for power may count the party's power, but not the higher value that the
        // halves reach together.
        Assert.All(UserDataManager.UserQuest.GuideQst.FindAll(static goal => goal.TableGuideQuest!.questType == GUIDE_QUEST.POWER), goal => Assert.InRange(goal.value, 1, power));
        Assert.Equal((0, 1, Raid.Contribution), (Bells, Api.RaidRanking.Rank, Api.RaidRanking.Score));
        // Two runs were added up, so the week's sum exceeds the best single run.
        Assert.True(Raid.Contribution > Raid.MaxCon);
    }

    [Fact]
    public void A_click_ends_the_change_of_the_halves()
    {
        StartOutings();
        Wait(OutingExhibits.Enter(FIELD_TYPE.RAID));
        // Keeps the heroes alive, so that the change comes from the clock and not from a defeat.
        UserDataManager.UserHero.InstantInVincibilityOn();
        Until(static () => IsRunning && Party.Control, "the first half fights");
        // The first half fights for a minute, which is why the wait may last 70 seconds.
        Until(static () => !Party.Control, "the second half comes in", 70);
        EndsByClick(static () => Party.Control);
    }

    [Fact]
    public void The_halves_take_a_minute_each_and_the_third_together()
    {
        StartOutings();
        Wait(OutingExhibits.Enter(FIELD_TYPE.RAID));
        UserDataManager.UserHero.InstantInVincibilityOn();
        var seat = Vector2.Zero;
        // Samples one second before and after each change: page 0 until 60 s, page 1 until 120 s,
        // then both.
        foreach (var (seconds, pages) in new (int, int[])[] { (59, [0]), (61, [1]), (119, [1]), (121, [0, 1]) })
        {
            Until(() => Modes.GetPlayTime() >= seconds, $"{seconds} s are played", 70);
            // Sorted on both sides, because the order within the party does not matter.
            Assert.Equal(pages.SelectMany(Raid.HeroesOf).Order(), Party.HeroUnits.Select(hero => hero.Key).Order());
            // Overwritten at each step; what remains is the boss's place at 121 s, which must
            // still be his place at the end.
            seat = Modes.CurrentMapData!.UnitActors.Single().Object.Position;
        }
        UntilOpen(OpenResultPopup, 70);
        Assert.Equal((true, 180), (Popup<UIBaseResultPopupState>()!.Model!.Param.Win, (int)Modes.GetPlayTime()));
        var latch = Modes.CurrentMapData!.UnitActors.Single();
        // The best run counts ten points a level and the tenths of the next one, so a whole
        // division gives the level back: 76 points mean level 7.
        Assert.Equal(Raid.MaxCon / 10, latch.Level);
        // Who presses him for three minutes must not drive him out of everybody's reach, and where he sat down he stays.
        Assert.InRange(Vector2.Distance(latch.Object.Position, Party.Object.Position), 0, 6);
        Assert.Equal(seat, latch.Object.Position);
        Press("Done");
        UntilOpen(OpenRaidPopup);
        // Heroes who sat out a phase must be active again at home, and the invincibility given
        // above must be gone.
        Assert.All(Party.HeroUnits, hero => Assert.True(hero.IsActive && hero.GetStat(UNIT_STAT.INVINCIBILITY) == 0));
        AssertQuiet();
    }

    [Fact]
    public void Whom_the_others_kept_from_the_fight_tries_again()
    {
        StartOutings();
        (UserRaid.Row.phTime[0], UserRaid.Row.phTime[1]) = (1, 1);
        Wait(OutingExhibits.Enter(FIELD_TYPE.RAID));
        UserDataManager.UserHero.InstantInVincibilityOn();
        Until(static () => DungeonManager.RaidSystem!.LastPhase && Party.Control, "all are in");
        var (late, middle) = (Party.HeroUnits[^1], Party.Object.Position);
        // Puts the last hero 5.5 units from the party's middle, on the side turned away from the
        // boss.
        late.WarpPosition(middle + ((middle - Modes.CurrentMapData!.UnitActors.Single().Object.Position).Direction() * 5.5f));
        // Eight walkers at 45 degree steps, one unit from him, close the ring.
        var ring = Enumerable.Range(0, 8).Select(i => new SceneObject("In the way") { Position = late.Object.Position + Vector2.UnitX.Turned(i * 45) })
            .Select(static place => place.Add(new Walker { Priority = 0 })).ToList();
        late.Target = null;
        // He has four seconds to fail. Only when the ring is gone can he reach the boss, and he
        // must try again without being told.
        Play(4);
        ring.ForEach(static one => one.Object.Destroy());
        Until(() => late.Target is UnitActor, "he fights", 8);
    }

    /// <summary>
    /// The server holds 900 and the run earns 76. In the same week the higher of server and local
    /// counts: 976 with 600, 1076 with 1000. The 5000 of an unsettled week belong to the past and
    /// are left out, so 976 again.
    /// </summary>
    [Theory]
    [InlineData(0, 600, 976)]
    [InlineData(0, 1000, 1076)]
    [InlineData(1, 5000, 976)]
    public void A_run_adds_to_this_weeks_best_also_when_the_ranking_fails_at_the_door(int weeksUnsettled, int local, int after)
    {
        StartRanked();
        Post(900);
        Wait(Api.UpdateRaidRanking());
        (Raid.Contribution, Raid.LastSeason) = (local, APIManager.GetCurrentSeason() - weeksUnsettled);
        // The answer is no ranking, so the run has to build on the score fetched before the door.
        // Next affects one request.
        if (weeksUnsettled == 0) Server.Faults.Next(new Fault { Path = "/api/ranking", Body = "\"no ranking\"" });
        Wait(OutingExhibits.Enter(FIELD_TYPE.RAID));
        var boss = (BossActor)Modes.CurrentMapData!.UnitActors.Single();
        while (boss.Level < 7) boss.UpgradeBoss();
        // Level 7 gives 70 points, and the 65 percent of health already taken give 6 more.
        boss.UnitData.CurrentHP *= 0.35f;
        GameStateManager.Send(END_DUNGEON, false, ParameterValue.LOSE);
        UntilOpen(OpenResultPopup);
        Assert.Equal((76, after, after), (Raid.MaxCon, Raid.Contribution, Api.RaidRanking.Score));
        // The run must not mark the old week as settled, or its reward would be lost.
        Assert.Equal(APIManager.GetCurrentSeason() - weeksUnsettled, Raid.LastSeason);
    }

    /// <summary>Closing the window leaves the run, also while the game stands still behind the question whether to leave. On the way there nothing is lost.</summary>
    [Theory]
    [InlineData(0, false, 0)]
    [InlineData(1, false, 0)]
    [InlineData(1, true, 76)]
    public void Who_closes_the_window_has_rung_for_what_he_has_done_until_then(double secondsOnTheWay, bool fights, int points)
    {
        StartRanked();
        // The new day brings the bells.
        Play(15);
        UIStateManager.Send(RemoveAllPopup);
        Raid.RaidHeroes.Clear();
        UIStateManager.Send(OpenBonfirePopup, UIBonfirePopupParam.Create(FIELD_TYPE.RAID, UNIT_ATTRIBUTE.NONE));
        // As the last run has left it.
        Modes.GetDungeonSystem(FIELD_TYPE.RAID)!.IsEnd = true;
        var bells = Bells;
        // Strongest fills the first half, Start leads on to the second, and Strongest fills that
        // one. The click on Start below then rings.
        foreach (var button in (string[])["Strongest", "Start", "Strongest"])
        {
            Press(button);
            Play(1);
        }
        Hand.Click(Eyes.Named("Start")!.Object);
        // The bell is taken at once, before the run is loaded. Whoever quits on the way must find
        // it back in the file.
        Until(() => Bells < bells, "he rings");
        Play(secondsOnTheWay);
        Assert.False(Modes.isCompleteLoading);
        if (fights)
        {
            Until(static () => IsRunning, "the run has begun");
            var boss = (BossActor)Modes.CurrentMapData!.UnitActors.Single();
            while (boss.Level < 7) boss.UpgradeBoss();
            boss.UnitData.CurrentHP = boss.UnitData.MaxHP * 0.35f;
            // The clock stands still, so saving on the way out must not wait for game time.
            UIStateManager.PauseGame();
            Assert.Equal(0, Clock.Scale);
        }
        Quit();
        Wait(Api.UpdateRaidRanking());
        var left = InTheFile();
        // On the way in, the bell is back and nothing is scored. In the fight, the bell is spent
        // and the 76 points and the tokens are in.
        Assert.Equal(
            (fights ? bells - 1 : bells, points, points, fights),
            (left.userInventory.GetInventoryItemCount(UserRaid.TicketItem), left.userRaid.Contribution, Api.RaidRanking.Score, left.user.GetResource(RESOURCE_TYPE.RAID) > 0));
    }

    [Fact]
    public void A_half_that_is_short_stays_at_home_and_extra_bells_cost_more_until_midnight()
    {
        StartOutings();
        Pin("Define_RAID_TICKET_ADD", 100, 50);
        Play(15);
        // With no bell left, Enter offers to sell one.
        Bag.UseInventoryItem(UserRaid.TicketItem, 0, Bells, null);
        Raid.RemoveHero(0, 1);
        (Raid.AddTicket, PlayerPrefsManager.RaidInfo, var gleams) = (3, true, User.GetResource(RESOURCE_TYPE.DIA));
        UIStateManager.Send(OpenRaidPopup);
        Press("Enter");
        Popup<UIItemPurchasePopupState>()!.View!.OnClickPurchase();
        UntilOpen(OpenBonfirePopup);
        Press("Start");
        Assert.True(Shows($"{UtilDunmere.Localize("LocalizeModes_SeatsFree")} - 2"));
        // Three extra bells were bought before, so this one costs 100 + 3 * 50 = 250. It stays in
        // the bag because the run did not start. After midnight the price is 100 again.
        Assert.Equal((gleams - 250, 1, null), (User.GetResource(RESOURCE_TYPE.DIA), Bells, DungeonManager.CurrentSystem));
        Raid.ChangeDay();
        Assert.Equal(100, Raid.GetAddCost());
    }

    [Fact]
    public void A_week_alone_is_paid_once_and_not_lost_to_a_failed_request()
    {
        StartRanked();
        Post(2000);
        // A week later the posted 2000 points belong to a finished season that waits for its
        // settlement.
        Restart(TimeSpan.FromDays(7));
        Play(15);
        UIStateManager.Send(RemoveAllPopup);
        UserRaid.Row.contribution.Clear();
        UserRaid.Row.contribution.AddRange([500, 2000, 6000]);
        var (tokens, gold, season) = (Tokens, Gold, Raid.LastSeason);

        // One broken answer in the middle of the settlement. Nothing may be paid and the season
        // must stay open, so that the next visit can try again.
        Server.Faults.Next(new Fault { Path = $"/api/rankingV2/L_RAID_0/{season}/Lottery", Body = "7" });
        UIStateManager.Send(OpenRaidPopup);
        Play(3);
        // The first one ends the page that explains the evening.
        PressBack();
        PressBack();
        Assert.Equal((tokens, season, false, false), (Tokens, Raid.LastSeason, Api.AsynServer, Screen.IsOpen(OpenRaidPopup)));

        UIStateManager.Send(RemoveAllPopup);
        UIStateManager.Send(OpenRaidPopup);
        // The second visit goes through, and its windows come in this order, each after the one
        // before is closed.
        foreach (var popup in (string[])[OpenRaidResultPopup, OpenDimensionRankPopup, OpenCompensationPopup])
        {
            UntilOpen(popup, 5);
            PressBack();
        }
        // Settling again must pay nothing more; the sums below hold one payment.
        Wait(RaidSettlement.Run());
        var first = UserDataManager.FindRankReward(TableRankRewardData.Raid, 1)!.RewardDatas[0].RewardAmount;
        Assert.Equal((tokens + (2 * first), gold + UserRaid.Row.rewardValues[0], 0, 0), (Tokens, Gold, Raid.RaidTier, Raid.Contribution));
    }

    /// <summary>
    /// A fifth of ten players is two: rank 2 rises and 3 stays, rank 8 stays and 9 falls. A fifth
    /// of four is less than one, so even the first stays. Rank 999 lies outside the ten entries and
    /// changes nothing.
    /// </summary>
    [Theory]
    [InlineData(10, 0, 2, 1)]
    [InlineData(10, 0, 3, 0)]
    [InlineData(10, 1, 8, 1)]
    [InlineData(10, 1, 9, 0)]
    [InlineData(4, 0, 1, 0)]
    [InlineData(10, 1, 999, 1)]
    public void A_fifth_of_a_league_changes_its_tier(int players, int tier, int rank, int after)
    {
        SampleGame.Load();
        Pin("Define_RAID_TIER_RATE", 0.2f);
        // The entries are blank because their number is what sets the size of the league; the
        // player's rank is given apart from them.
        Api.RaidRankingView = new RankingView { PlayerRank = new PlayerRankingScore { Rank = rank }, Entries = [.. Enumerable.Repeat(new RankingEntry(), players)] };
        Raid.RaidTier = tier;
        UserDataManager.Instance.EndSeason(FIELD_TYPE.RAID);
        Assert.Equal(after, Raid.RaidTier);
    }

    [Fact]
    public void The_neighbours_reach_level_five_and_a_diligent_player_adds_two()
    {
        StartInWorld(HeroSamples.SkipLessons);
        var asked = Api.ApiClient.GetRankingsBase64Async(APIManager.V2, "L_RAID_0", $"{APIManager.GetCurrentSeason() - 1}", 0, true);
        Wait(asked);
        var week = asked.Result!;
        Assert.Equal(5, UserRaid.GetRaidLv(week));
        // Added to the fetched list alone, not to the server. One player with 21 * 220 = 4620
        // points lifts the level from 5 to 7.
        week.Entries!.Add(new RankingEntry { Score = 21 * 220 });
        Assert.Equal(7, UserRaid.GetRaidLv(week));
    }

    private static void Post(int score) => Wait(Api.ApiClient.PutRankingScoreAsync(APIManager.V2, "L_RAID_0", $"{APIManager.GetCurrentSeason()}", score));
}
