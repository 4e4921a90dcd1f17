/*
 * Checks what table rows and the code around them do, with a few rows written for each case. A
 * test first puts its rows in place with Rows, which links the tables anew, and only then fetches
 * a row from TableAccess. Where chance matters, Draw fixes each draw at a share of its range, or a
 * seeded Random takes its place. Tables, player, clock and chance are static state, so these tests
 * rely on each case setting what it needs before it asks.
 */
using System.Collections;
using System.Reflection;

namespace Tovrin.Tests;

public sealed class RowTests : RowTest
{
    /// <summary>
    /// xUnit calls this before each case, so levels, heroes and quests of one case do not reach the
    /// next.
    /// </summary>
    public RowTests() => SampleGame.NewPlayer();

    private static User User => UserDataManager.User;

    /// <summary>
    /// The rates 0.2 and 0.3 leave 0.5 for nothing. A draw of 0.2 still belongs to Item1 and 0.5
    /// still to Drop2, which passes on to its own Inner; 0.6 lies beyond both.
    /// </summary>
    [Theory, InlineData(0.2, "Item1"), InlineData(0.5, "Inner"), InlineData(0.6, null)]
    public void What_the_rates_leave_is_the_chance_of_nothing(double draw, string? dropped)
    {
        Rows("Item", ["Item1", "itemType=ETC"], ["Inner", "itemType=ETC"]);
        Rows("DropItem", ["Drop1", "itemKeys=Item1,Drop2", "itemRates=0.2,0.3", "itemCount=1,5"], ["Drop2", "itemKeys=Inner", "itemRates=1", "itemCount=7"]);
        Draw(draw);
        var drop = TableAccess.GetTableDropItemData("Drop1")!.RandomItem();
        Assert.Equal(dropped, drop?.Key);
        // The count is the 7 of the nested table, not the 5 that stands beside Drop2 in the outer
        // one.
        if (dropped == "Inner") Assert.Equal(7, drop!.Count);
    }

    /// <summary>
    /// For a sweep of level 20, a player 5 levels above still gets all 100, at 10 levels above 50,
    /// and at 15 nothing.
    /// </summary>
    [Theory, InlineData(30, 50), InlineData(35, 0), InlineData(25, 100)]
    public void A_sweep_far_below_the_player_teaches_little(int level, float exp)
    {
        Rows("DungeonSweep", ["Sweep", "level=20", "exp=100"]);
        User.Level = level;
        Assert.Equal(exp, TableAccess.GetTableDungeonSweepData("Sweep")!.GetExp(0), 0.01f);
    }

    [Theory, InlineData(9, false), InlineData(10, true)]
    public void A_world_opens_when_the_one_before_it_is_known(int level, bool open)
    {
        // The level that B asks for stands in the row of A, as nextWorldLv. A has no world before
        // it and is open in both cases.
        Rows("World", ["A", "world=1", "available=1", "nextWorld=B", "nextWorldLv=10"], ["B", "world=902", "available=1"]);
        User.InfinityLv[CC_TYPE.NONE] = level;
        Assert.True(TableAccess.GetTableWorldData("A")!.Available);
        Assert.Equal(open, TableAccess.GetTableWorldData("B")!.Available);
    }

    [Fact]
    public void An_event_has_the_elements_of_its_kind_and_of_its_preset()
    {
        Rows("EventPreset", ["Preset1", "uiPopupBtn=button", "eventPass=pass"]);
        Rows("EventInfo", ["Event1", "EventType=Fishing", "eventPreset=Preset1", "limitType=NONE", "startTime=1000", "endTime=2000"]);
        var row = TableAccess.GetTableEventInfoData("Event1")!;
        // This is the whole set of flags as one number, so a change to the elements of Fishing, or
        // to those that the preset's columns bring, changes it.
        Assert.Equal(229398, (int)row.flag);
        // The start belongs to the event and the end does not: 1000 is open, 2000 is closed.
        Assert.Equal([SeasonEventState.Close, SeasonEventState.Open, SeasonEventState.Open, SeasonEventState.Close], new long[] { 999, 1000, 1999, 2000 }.Select(now =>
        {
            // A clock of its own for each time, so that no earlier Adjust plays a part.
            APIManager.ServerClock = new ServerClock();
            APIManager.ServerClock.Adjust(now);
            return row.GetState();
        }));
    }

    [Fact]
    public void A_poor_pool_of_options_gives_what_it_has()
    {
        Rows("AbsSt", ["A1", "category=1", "weight=5"], ["A2", "category=1", "weight=5"], ["B1", "category=2", "weight=5"], ["C1", "category=3", "weight=0"]);
        // Four options are asked for, but the pool has only two categories with any weight. Opt
        // and Boots belong together by the same category and index.
        Rows("AbsOpt", ["Opt", "category=4", "index=1", "min=4", "max=4", "subOpts=A1,A2,B1,C1"]);
        Rows("Equip", ["Boots", "category=4", "index=1"]);
        var options = TableAccess.GetTableEquipData("Boots")!.GetRandomSubAbyssStat()!;
        // One option comes from each category, and C1 with weight 0 never does. Sorting makes the
        // check independent of the order drawn, and looking at categories leaves open whether A1
        // or A2 came.
        Assert.Equal([1, 2], options.Select(static key => TableAccess.GetTableAbsStData(key)!.category).Order());
    }

    [Fact]
    public void Quests_behind_the_current_one_are_done_and_a_loop_is_told_once()
    {
        Rows("Quest", ["Quest000000", "questType=MONSTER", "nextKey=Quest000001"], ["Quest000001", "questType=MONSTER", "nextKey=Quest000002"], ["Quest000002", "questType=ETC"]);
        UserDataManager.UserQuest.CurrentMain = new QuestData("Quest000001", 0, false);
        // Only what lies before the current quest in the nextKey chain is done: neither the
        // current one, nor the one after it, nor a key that is not in the table.
        Assert.Equal([true, false, false, false], new[] { "Quest000000", "Quest000001", "Quest000002", "GuideQst001000" }.Select(QuestEx.IsClearedQuest));
        Assert.True(QuestEx.IsProcessCondiQuest("Quest000001"));
        UserDataManager.UserQuest.CurrentMain = new QuestData("Quest000002", 0, false);
        // The last quest, of type ETC and without a nextKey, counts as done as soon as it is the
        // current one.
        Assert.True(QuestEx.IsClearedQuest("Quest000002"));

        // A quest that names itself as the next would keep a plain walk along the chain going for
        // ever.
        Rows("Quest", ["Quest000000", "questType=MONSTER", "nextKey=Quest000000"]);
        QuestEx.SortingQuest();
        Assert.False(QuestEx.IsClearedQuest("Quest000001"));
        // Linking, sorting and asking may together leave only one line in the log.
        Assert.Single(Logged, static line => line.Contains("break off"));
    }

    [Fact]
    public void A_boss_hunt_above_the_last_list_drops_by_that_one()
    {
        // The rates are pairs of lowest and highest, one for each displayed item: 5-10, 0-1 and
        // 2-2.
        Rows("BossHuntDungeon", ["Hunt", "category=1", "displayItems=Item002000,Item002001,Item002002", "dropItem15Rate=5,10,0,1,2,2"]);
        User.SetBossHuntLv(BOSSHUNT_ATTRIBUTE.TOXIC, 15);
        var drops = new List<DropItemData>();
        TableAccess.GetTableBossHuntDungeonData("Hunt")!.CreateRandomDrop(drops);
        // The upper end is left out of the draw, so 5-10 gives at most 9 and 0-1 gives 0. Equal
        // ends give that number, here 2. The text for the player, checked last, shows the pairs as
        // written.
        Assert.InRange(drops[0].Count, 5, 9);
        Assert.Equal([0, 2], drops.Skip(1).Select(static drop => drop.Count));
        Assert.Equal(["5-10", "0-1", "2-2"], UtilDunmere.GetMinMaxBossHuntReward(TableAccess.GetTableBossHuntDungeonData("Hunt")!));
    }

    [Fact]
    public void Of_many_drops_the_rates_leave_half_empty()
    {
        Rows("DropItem", ["Drop", "itemKeys=Item002000,Item002001", "itemRates=0.2,0.3", "itemCount=1,1"]);
        // A fixed seed repeats the same draws on each run. About 5,000 of 10,000 should be empty,
        // and the margin of 200 is four times the standard deviation of 50.
        Chance.Source = new Random(1);
        var table = TableAccess.GetTableDropItemData("Drop")!;
        Assert.InRange(Enumerable.Range(0, 10_000).Count(_ => table.RandomItem() is null), 4800, 5200);
    }

    /// <summary>A legend at 0.1 with the factor 2 comes up to 0.4 in the table itself, and up to 0.2 in a nested one.</summary>
    [Theory]
    [InlineData("Own", 0.39, "Legend"), InlineData("Own", 0.41, "Plain"), InlineData("Own", 1, "Plain")]
    [InlineData("Outer", 0.19, "Legend"), InlineData("Outer", 0.21, "Plain")]
    public void A_raised_chance_of_a_legend_lasts_for_one_draw(string table, double draw, string dropped)
    {
        Rows("Item", ["Legend", "itemType=ITEM", "itemGrade=LEGEND"], ["Plain", "itemType=ITEM", "itemGrade=NORMAL"]);
        // Doubled, 0.1 becomes 0.2, which is 0.4 of the new sum 0.2 + 0.3. Reached through Outer,
        // the 0.2 stands as it is. Even a draw of 1 on Own gives Plain and not nothing.
        Rows("DropItem", ["Own", "itemKeys=Legend,Plain", "itemRates=0.1,0.3", "itemCount=1,1"], ["Outer", "itemKeys=Own", "itemRates=1", "itemCount=1"]);
        Draw(draw);
        Assert.Equal(dropped, TableAccess.GetTableDropItemData(table)!.RandomItem(GRADE_TYPE.NONE, 2)!.Key);
        // The entries stay in the table after the draw, so a raised IncRate left behind would
        // favour the legend in later draws. Own is checked for Outer too, as the draw passes
        // through it.
        Assert.All(TableAccess.GetTableDropItemData("Own")!.DropItemDatas, static entry => Assert.Equal(entry.Rate, entry.IncRate));
    }

    [Fact]
    public void The_highest_draw_takes_the_last_weight_whatever_rounding_leaves()
    {
        Draw(1);
        // Adding up 0.1f rounds differently for each length, hence the fifty lengths. The answer
        // must be the last index with a weight, count - 1, and never the 0 behind it.
        Assert.All(Enumerable.Range(1, 50), count => Assert.Equal(count - 1, UtilDunmere.RandomIndex([.. Enumerable.Repeat(0.1f, count), 0f])));
    }

    [Fact]
    public void Where_nothing_can_be_drawn_nothing_comes()
    {
        // No item answers to the detail key 77, so this drop has nothing to choose from.
        Rows("Item", ["Any", "itemType=ITEM_CAT", "itemDetailKey=77"]);
        Rows("DropItem", ["Drop", "itemKeys=Any", "itemRates=1", "itemCount=1"]);
        // Beast is the only unit and has the grade that Guest asks for, yet it is no candidate,
        // and the answer is an empty key and not null.
        Rows("Unit", ["Beast", "category=200", "gradeType=LEGEND", "worldBit=2"]);
        Rows("SupportHero", ["Guest", "heroList=LEGEND"]);
        Rows("Fish", ["Whale", "fishGrade=5"]);
        Rows("FishGroup", ["Deep", "fishList=Whale", "fishRateList=1"]);
        Assert.Null(TableAccess.GetTableDropItemData("Drop")!.RandomItem());
        Assert.Equal("", TableAccess.GetTableSupportHeroData("Guest")!.GetConfirmHero(0));
        // Whale is the only fish: it comes with false, but with true nothing is left and the key
        // is null.
        Assert.Equal(("Whale", null), (TableAccess.GetTableFishGroupData("Deep")!.GetRandomKey(false), TableAccess.GetTableFishGroupData("Deep")!.GetRandomKey(true)));
    }

    [Theory, InlineData("Shop"), InlineData("Tower"), InlineData("EventReward"), InlineData("AbyssScheduleReward")]
    public void What_was_bought_or_won_is_not_cut_off_at_the_wallets_limit(string sheet)
    {
        const int Wood = 900_000;
        // With a highest amount of 0, the lowest is what gets paid.
        Rows("Shop", ["Row", "rewardKeyList=Item002000", $"amountMinList={Wood}", "amountMaxList=0"]);
        Rows("Tower", ["Row", "rewardItems=Item002000", $"rewardAmounts={Wood}"]);
        // Here and in the next sheet half the amount is written, because the grant below is given
        // a factor of 2: 450,000 twice is 900,000.
        Rows("EventReward", ["Row", "rewardType=Item002000", $"rewardCount={Wood / 2}"]);
        Rows("AbyssScheduleReward", ["Row", "rewardType=Item002000", $"rewardCount={Wood / 2}"]);
        var before = User.GetResource(RESOURCE_TYPE.TREE);
        Action grant = sheet switch
        {
            "Shop" => TableAccess.GetTableShopData("Row")!.GetReward,
            "Tower" => TableAccess.GetTableTowerData("Row")!.GetReward,
            "EventReward" => () => TableAccess.GetTableEventRewardData("Row")!.GetReward("", false, false, 2),
            _ => () => TableAccess.GetTableAbyssScheduleRewardData("Row")!.GetReward("", 2, false, false),
        };
        grant();
        // The full amount has to arrive on top of what the new player already had.
        Assert.Equal(before + Wood, User.GetResource(RESOURCE_TYPE.TREE));
    }

    [Fact]
    public void A_hero_ticket_brings_a_stranger_first_and_never_the_hero_of_an_event()
    {
        // Friend stands first in the table, so a draw of 0 would bring it if owned and unowned
        // heroes were in one pool.
        Rows("Unit", Hero("Friend", 11), Hero("Stranger", 12));
        Rows("Item", ["Ticket", "itemType=HERO_ITEM", "itemGrade=RARE"]);
        Rows("EventPreset", ["Preset"]);
        Rows("EventInfo", ["Fair", "eventPreset=Preset", "hero=Stranger"]);
        UserDataManager.UserHero.HeroDatas["Friend"] = new UserHeroData("Friend", 0, 1, -1, false);
        var ticket = TableAccess.GetTableItemData("Ticket")!;
        Draw(0);
        Assert.Equal("Stranger", ticket.GetHeroItem()!.RewardID);
        // Once the player has the event Fair, its hero Stranger is out of the choice, and the
        // ticket falls back on Friend, who is already owned.
        UserDataManager.UserEvent.eData["Fair"] = new EventData { eventKey = "Fair" };
        Assert.Equal("Friend", ticket.GetHeroItem()!.RewardID);

        static string[] Hero(string key, int number) => [key, $"category={number}", "gradeType=RARE", "worldBit=2"];
    }

    [Fact]
    public void What_the_main_quests_have_opened_stays_open_in_the_rooms()
    {
        // Quest000004 comes just before this one and must count as done although the player is in
        // world 901. This test puts no rows of its own in place.
        UserDataManager.UserQuest.CurrentMain = new QuestData("Quest000005", 0, false);
        User.CurrentWorld = 901;
        Assert.True(QuestEx.IsClearedQuest("Quest000004"));
    }

    [Fact]
    public void Two_charms_with_one_passive_measure_its_condition_each_by_itself()
    {
        Rows("SkillCondition", ["Hurt", "conditionTypes=HP_RATE", "conditionCompares=LOWER", "conditionValues=0.5"]);
        Rows("Passive", ["Grit", "condition=Hurt", "stats=More"]);
        Rows("Charm", ["One", "skillKeys=Grit"], ["Two", "skillKeys=Grit"]);
        var passive = TableAccess.GetTablePassiveData("Grit")!;
        // Assert.Single also returns the element it has checked, so this gathers the passive of
        // each charm and, last, the one in the table itself.
        var copies = TableAccess.GetTableCharmDictionary()!.Values.Select(static charm => Assert.Single(charm.PassiveDatas)).Append(passive).ToList();
        Assert.All(copies, copy => Assert.Equal(passive.stats, copy.stats));
        // Two charms and the table make three conditions. OfType drops nulls, so a copy without a
        // condition fails here as well as a shared one.
        Assert.Equal(3, copies.Select(static copy => copy.SkillCondition).OfType<SkillCondition>().Distinct().Count());
    }

    [Fact]
    public void A_second_initialisation_doubles_no_list()
    {
        // Sheets whose modes are still to come.
        Rows("Fish", ["Sprat", "fishGrade=1"]);
        Rows("FishGroup", ["Shallows", "fishList=Sprat", "fishRateList=1"]);
        Rows("PassItem", ["Level", "freeReward=Item002000", "premiumReward=Item002001"]);
        Rows("SDP", ["Day", "freeReward=Item002000", "freeAmount=1", "premiumReward=Item002001", "premiumAmount=1"]);
        var before = Lengths();
        // Rows has already linked these tables, so this is a repeat. A list that is added to
        // without being emptied first would now be longer.
        TableAccess.LinkAnew();
        Assert.Equal(before, Lengths());

        // Writes one line for each collection that a row's own class declares, over all tables. A
        // null collection gives an empty count, so null and empty stay distinct.
        static List<string> Lengths() =>
        [
            .. from table in ContentTests.AllTables()
               from object row in table.Values
               from property in row.GetType().GetProperties(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly)
               where property.PropertyType.IsAssignableTo(typeof(ICollection))
               select $"{((ITableData)row).Key}.{property.Name}: {((ICollection?)property.GetValue(row))?.Count}",
        ];
    }
}
