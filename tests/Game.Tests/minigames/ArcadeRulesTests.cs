/*
 * Checks the rules of the arcade games against the game's own logic classes: log chopping,
 * fishing, ticket refill, prize draws and stair rewards. Tests that spend or earn goods get an
 * event record from Join, choose with Refuse whether saving succeeds, and drive the asynchronous
 * call to its result through Ended. They then compare counters, pass experience and held items.
 * The log tests need no record and play a LogRun directly, with ChopSafely as the player who never
 * gets hit.
 */
using Tovrin.Tests.Ui;

namespace Tovrin.Tests.Minigames;

public sealed class ArcadeRulesTests : ShellTest
{
    /// <summary>
    /// A fixed seed makes draws taken from Chance repeat from run to run, which matters where a
    /// test needs a certain outcome to turn up.
    /// </summary>
    public ArcadeRulesTests() => Chance.Source = new Random(3);

    private static void Refuse(bool refuses) => UserDataAPIManager.Instance.Rehearse(refuses ? SavePatchResultType.ApiFail : SavePatchResultType.Success);

    private static T Ended<T>(Task<T> task)
    {
        // The task needs frames to advance, so they are run here first; reading Result on an
        // unfinished task would block the very thread that runs them.
        Assert.True(Frame.Run(5, () => task.IsCompleted));
        return task.Result;
    }

    private static EventData Join(EVENT_TYPE kind, string? item = null, int count = 0)
    {
        var record = ArcadeSamples.Join(kind, SampleContent.Empty);
        if (item is not null) UserDataManager.UserInventory.AddInventoryItem(item, 0, count, null);
        return record;
    }

    /// <summary>
    /// The larger of the two lowest entries names the side to avoid, and two empty entries give a
    /// chop to the left. This holds only while neighbouring entries never name both sides, which
    /// the endless run below asserts.
    /// </summary>
    private static void ChopSafely(LogRun run) => run.Chop(Math.Max(run.Branches[0], run.Branches[1]) == LogRun.Left ? LogRun.Right : LogRun.Left);

    [Fact]
    public void Out_of_a_full_store_the_first_ticket_grows_from_the_spending_on()
    {
        var record = Join(EVENT_TYPE.Pinball);
        var (row, store) = (record.eventInfo!, record.ticketData!);
        UserDataManager.UserInventory.AddInventoryItem(Logic_Pinball.TicketKey, 0, row.engMax, null);
        store.OnStartEnergy(row);
        // Nine hours with a full store must add nothing and must not be credited later. After all
        // tickets are spent, the second OnStartEnergy starts the count: a minute before
        // engLeftTime there are still 0, and two minutes later there is 1.
        Wait(9 * 3600, 50);
        UserDataManager.UserInventory.UseInventoryItem(Logic_Pinball.TicketKey, 0, row.engMax, null);
        store.OnStartEnergy(row);
        Wait(row.engLeftTime - 60, 0);
        Wait(120, 1);

        void Wait(int seconds, int tickets)
        {
            APIManager.ServerClock!.Adjust(APIManager.GetNowUnixTime() + seconds);
            Frame.Run(2);
            Assert.Equal(tickets, ArcadeGoods.Count(Logic_Pinball.TicketKey));
        }
    }

    [Fact]
    public void There_is_always_a_side_without_a_coat_and_the_stand_shrinks_to_its_goal()
    {
        var endless = new LogRun(0);
        for (var i = 0; i < 10_000; i++)
        {
            // A sum of 3 would mean one branch on each side in adjacent rows, leaving no safe
            // chop.
            Assert.NotEqual(3, endless.Branches[^1] + endless.Branches[^2]);
            ChopSafely(endless);
            // A 0.61 pause after every fifth of the first hundred chops keeps ten quick ones from
            // gathering; the later chops follow with no time between. The score must still rise by
            // one per chop.
            endless.Tick(i % 5 == 0 && i < 100 ? 0.61f : 0);
        }
        Assert.Equal(10_000, endless.Score);

        var stage = new LogRun(90);
        while (stage.Score < 71) ChopSafely(stage);
        // At 71 of 90 chops 19 remain, so 19 logs stand and index 19, the first one past the goal,
        // must be empty.
        Assert.Equal((19, 0), (stage.Standing, stage.Branches[19]));
    }

    [Fact]
    public void A_last_chop_under_a_coat_only_clears_the_stage()
    {
        for (var seen = 0; seen < 5;)
        {
            var run = new LogRun(21);
            while (run.Score < 20)
            {
                ChopSafely(run);
                // Breaking the combo at 3 keeps a fever from starting, since in a fever the final
                // hit would be harmless and prove nothing.
                if (run.Combo == 3) run.Tick(0.61f);
            }
            // Runs whose last log has no branch don't count, so the loop goes on until five have
            // really ended under one.
            if (run.Branches[0] == 0) continue;
            seen++;
            run.Chop(run.Branches[0]);
            Assert.Equal((true, false), (run.IsCleared, run.IsDead));
        }
    }

    [Fact]
    public void Ten_quick_chops_start_a_fever_in_which_nothing_hits()
    {
        var run = new LogRun(0);
        for (var i = 0; i < 19; i++)
        {
            ChopSafely(run);
            // The 0.6 pause after the ninth chop resets the count, so the fever comes with the
            // tenth chop after it, at i = 18, and not earlier.
            run.Tick(i == 8 ? 0.6f : 0.1f);
            Assert.Equal(i == 18, run.IsFever);
        }
        for (var i = 0; i < 50; i++) run.Chop(LogRun.Left);
        Assert.False(run.IsDead);
        for (var i = 0; i < 43; i++)
        {
            // Refilling the gauge before each tick keeps it from running out during the 4.3
            // seconds, so only the fever ends. The lowest log must then be bare, or the player
            // would be hit at once.
            run.Gauge.Add();
            run.Tick(0.1f);
        }
        Assert.Equal((false, 0), (run.IsFever, run.Branches[0]));
    }

    /// <summary>
    /// A tenth of a second takes 0.03 at score 0 and 0.27 at 3000; 9000 takes no more, so the speed
    /// has levelled off by 3000.
    /// </summary>
    [Theory]
    [InlineData(0, 0.03f)]
    [InlineData(3000, 0.27f)]
    [InlineData(9000, 0.27f)]
    public void The_time_of_the_logs_runs_faster_with_the_score(int score, float inATenth)
    {
        var gauge = new LogRun(0).Gauge;
        gauge.IsRunning = true;
        gauge.Drain(0.1f, score);
        Assert.Equal(1 - inATenth, gauge.Fill, 3);
    }

    [Fact]
    public void Stages_open_three_a_day_and_in_turn_and_a_refused_one_pays_nothing()
    {
        var record = Join(EVENT_TYPE.LumberJack);
        Refuse(true);
        Assert.False(Ended(Logic_Lumberjack.PayStage(record)));
        Refuse(false);
        Assert.True(Ended(Logic_Lumberjack.PayStage(record)));
        // These totals are those of a single payment, so anything the refused attempt had left
        // behind would show here.
        Assert.Equal((1, 300, 3, 300), (record.Counter("Stage"), record.passData!.accExp, record.passData.PassLv, ArcadeGoods.Count(Logic_Infinity.upgradeItem)));
        Assert.Equal([false, true, false, false], Enumerable.Range(1, 4).Select(stage => Logic_Lumberjack.Refusal(record, stage) is null));
        // Stage 3 has no time left to wait, so its refusal above comes from stage 2 being
        // unfinished. Stages 4 and 7 lie one day apart, which is three stages a day.
        Assert.Equal((0, 86400), (Logic_Lumberjack.SecondsUntil(record, 3), Logic_Lumberjack.SecondsUntil(record, 7) - Logic_Lumberjack.SecondsUntil(record, 4)));
    }

    [Fact]
    public void Ten_draws_cost_ten_tickets_and_refused_ones_nothing()
    {
        var record = Join(EVENT_TYPE.LumberJack, Logic_Lumberjack.TicketKey, 11);
        var draw = new EventDraw(record, 2, Logic_Lumberjack.TicketKey, 1, null);
        // Joins the held counts of all lots into one string, so a change in any of them shows in a
        // single comparison.
        string Goods() => string.Join(' ', draw.Lots.Select(static lot => Logic_Event.GetHeldCount(lot.Key)));
        var before = Goods();
        Refuse(true);
        Assert.Null(Ended(draw.Buy(10)));
        Assert.Equal((before, 11, 0), (Goods(), ArcadeGoods.Count(draw.Currency), record.Counter("GachaCount")));
        Refuse(false);
        Assert.Equal(10, Ended(draw.Buy(10))!.Count);
        Assert.Equal((1, 10), (ArcadeGoods.Count(draw.Currency), record.Counter("GachaCount")));
        Assert.NotEqual(before, Goods());
    }

    /// <summary>
    /// Three fish are worth 24 shells before the ratio: 24 × 2 = 48, one coupon makes it 72 and two
    /// 96, while 24 × 8 × 2 = 384. Asking for 4 coupons with 3 held adds nothing and spends none.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 2, 48)]
    [InlineData(1, 1, 2, 72)]
    [InlineData(1, 2, 2, 96)]
    [InlineData(3, 2, 8, 384)]
    [InlineData(1, 4, 2, 48)]
    public void A_gold_catch_counts_double_and_each_coupon_adds_half_once(int tickets, int coupons, int ratio, int shells)
    {
        var record = Join(EVENT_TYPE.Fishing, Logic_Fishing.fishingCouponItem, 3);
        var run = new FishingData(record, 2, tickets);
        for (var i = 0; i < 3; i++) run.AddCatchCnt("CoFish109");
        Assert.Equal(ratio, UtilDunmere.ToIntRound(run.Multiplier));
        var haul = new FishingCatch(record, run.catchFish, ratio);
        // An empty catch must not use up coupons, and the second Take of the same haul must
        // neither pay nor spend again.
        new FishingCatch(record, [], ratio).Take(coupons);
        haul.Take(coupons);
        haul.Take(coupons);
        Assert.Equal((shells, shells, coupons > 3 ? 3 : 3 - coupons), (ArcadeGoods.Count(Logic_Fishing.upgradeItem), record.passData!.accExp, ArcadeGoods.Count(Logic_Fishing.fishingCouponItem)));
    }

    [Fact]
    public void The_sinker_waits_for_the_line_and_a_refused_upgrade_costs_nothing()
    {
        var record = Join(EVENT_TYPE.Fishing, Logic_Fishing.upgradeItem, 5000);
        foreach (var (line, sinker, named) in new[] { (8, 7, "10"), (5, 4, "8") })
        {
            record.SetCounter("LOD", line);
            record.SetCounter("WIGHT", sinker);
            Assert.False(Ended(Logic_Fishing.Upgrade(record, FISHING_STAT.WIGHT)));
            Assert.Contains(named, Toasts.Last());
        }
        Refuse(true);
        Assert.False(Ended(Logic_Fishing.Upgrade(record, FISHING_STAT.LOD)));
        Assert.Equal((5, 5000), (record.Counter("LOD"), ArcadeGoods.Count(Logic_Fishing.upgradeItem)));
        Refuse(false);
        // The line has to go first: its rise from 5 is what lets through the sinker upgrade
        // refused above at level 4.
        Assert.True(Ended(Logic_Fishing.Upgrade(record, FISHING_STAT.LOD)) && Ended(Logic_Fishing.Upgrade(record, FISHING_STAT.WIGHT)));
    }

    [Fact]
    public void A_run_meets_one_legend_at_most()
    {
        var stock = new FishStock(2);
        // Single demands exactly one match, so the 2000 draws must bring a legend as well as never
        // a second.
        Assert.Single(Enumerable.Range(0, 2000), _ => stock.Draw(-560).fishGrade >= FishStock.LegendGrade);
    }

    [Fact]
    public void Each_kind_counts_once_in_the_collection_and_gives_its_gift_once()
    {
        var record = Join(EVENT_TYPE.Fishing);
        var run = new FishingData(record, 1, 1);
        foreach (var key in (string[])["CoFish100", "CoFish109", "CoFish109"]) run.AddCatchCnt(key);
        // Order is compared too: CoFish109 comes first although CoFish100 was caught before it,
        // and its two catches make one entry.
        Assert.Equal(["CoFish109", "CoFish100"], run.catchFish.Where(static kind => kind.Value.isNew).Select(static kind => kind.Key));
        new FishingCatch(record, run.catchFish, 1).Take();
        var (collection, fish, gleams) = (new FishCollection(record), TableAccess.GetTableFishData("CoFish109")!, User.GetResource(RESOURCE_TYPE.DIA));
        Assert.Equal(4, collection.Score);
        // A refused save leaves the gift claimable, the next claim succeeds, and a third fails
        // because it has been taken. The balance therefore grows by one gift.
        foreach (var (refuses, stands) in new[] { (true, false), (false, true), (false, false) })
        {
            Refuse(refuses);
            Assert.Equal(stands, Ended(collection.Claim(fish, default)));
        }
        Assert.Equal(gleams + fish.firstRewardCount, User.GetResource(RESOURCE_TYPE.DIA));
    }

    /// <summary>
    /// NORMAL pays 100 more than the score, GOLD pays 500 at both 400 and 1000, and FREE pays
    /// nothing.
    /// </summary>
    [Theory]
    [InlineData(StairsType.NORMAL, 0, 100)]
    [InlineData(StairsType.NORMAL, 250, 350)]
    [InlineData(StairsType.GOLD, 400, 500)]
    [InlineData(StairsType.GOLD, 1000, 500)]
    [InlineData(StairsType.FREE, 250, 0)]
    public void A_climb_pays_by_its_score(StairsType type, int score, int reward) => Assert.Equal(reward, Logic_Infinity.RewardOf(type, score));
}
