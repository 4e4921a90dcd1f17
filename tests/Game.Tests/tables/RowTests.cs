namespace Tovrin.Tests;

public sealed class RowTests : RowTest
{
    public RowTests() => SampleGame.NewPlayer();

    private static User User => UserDataManager.User;

    [Theory, InlineData(0.19, "Item1"), InlineData(0.4, "Inner"), InlineData(0.6, null)]
    public void What_the_rates_leave_is_the_chance_of_nothing(double draw, string? dropped)
    {
        Rows("Item", ["Item1", "itemType=ETC"], ["Inner", "itemType=ETC"]);
        Rows("DropItem", ["Drop1", "itemKeys=Item1,Drop2", "itemRates=0.2,0.3", "itemCount=1,5"], ["Drop2", "itemKeys=Inner", "itemRates=1", "itemCount=7"]);
        Draw(draw);
        var drop = TableAccess.GetTableDropItemData("Drop1")!.RandomItem();
        Assert.Equal(dropped, drop?.Key);
        if (dropped == "Inner") Assert.Equal(7, drop!.Count);
    }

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
        Assert.Equal(229398, (int)row.flag);
        Assert.Equal([SeasonEventState.Close, SeasonEventState.Open, SeasonEventState.Open, SeasonEventState.Close], new long[] { 999, 1000, 1999, 2000 }.Select(now =>
        {
            APIManager.ServerClock = new ServerClock();
            APIManager.ServerClock.Adjust(now);
            return row.GetState();
        }));
    }

    [Fact]
    public void A_poor_pool_of_options_gives_what_it_has()
    {
        Rows("AbsSt", ["A1", "category=1", "weight=5"], ["A2", "category=1", "weight=5"], ["B1", "category=2", "weight=5"], ["C1", "category=3", "weight=0"]);
        Rows("AbsOpt", ["Opt", "category=4", "index=1", "min=4", "max=4", "subOpts=A1,A2,B1,C1"]);
        Rows("Equip", ["Boots", "category=4", "index=1"]);
        var options = TableAccess.GetTableEquipData("Boots")!.GetRandomSubAbyssStat()!;
        Assert.Equal([1, 2], options.Select(static key => TableAccess.GetTableAbsStData(key)!.category).Order());
    }

    [Fact]
    public void Quests_behind_the_current_one_are_done_and_a_loop_is_told_once()
    {
        Rows("Quest", ["Quest000000", "questType=MONSTER", "nextKey=Quest000001"], ["Quest000001", "questType=MONSTER", "nextKey=Quest000002"], ["Quest000002", "questType=ETC"]);
        UserDataManager.UserQuest.CurrentMain = new QuestData("Quest000001", 0, false);
        Assert.Equal([true, false, false, false], new[] { "Quest000000", "Quest000001", "Quest000002", "GuideQst001000" }.Select(QuestEx.IsClearedQuest));
        Assert.True(QuestEx.IsProcessCondiQuest("Quest000001"));
        UserDataManager.UserQuest.CurrentMain = new QuestData("Quest000002", 0, false);
        Assert.True(QuestEx.IsClearedQuest("Quest000002"));

        Rows("Quest", ["Quest000000", "questType=MONSTER", "nextKey=Quest000000"]);
        QuestEx.SortingQuest();
        Assert.False(QuestEx.IsClearedQuest("Quest000001"));
        Assert.Single(Logged, static line => line.Contains("break off"));
    }

    [Fact]
    public void A_boss_hunt_above_the_last_list_drops_by_that_one()
    {
        Rows("BossHuntDungeon", ["Hunt", "category=1", "displayItems=Item002000,Item002001,Item002002", "dropItem15Rate=5,10,0,1,2,2"]);
        User.SetBossHuntLv(BOSSHUNT_ATTRIBUTE.TOXIC, 15);
        var drops = new List<DropItemData>();
        TableAccess.GetTableBossHuntDungeonData("Hunt")!.CreateRandomDrop(drops);
        Assert.InRange(drops[0].Count, 5, 9);
        Assert.Equal([0, 2], drops.Skip(1).Select(static drop => drop.Count));
    }

    [Fact]
    public void A_second_initialisation_doubles_nothing()
    {
        var rows = TableAccess.GetTableUnitDictionary()!.Values.Select(static unit => TableAccess.GetTableUnitStatData(unit.statKey)!);
        Assert.All(rows, static row => Assert.NotNull(row.TableUnitData));
        var bullet = TableAccess.GetTableBulletDictionary()!.Values.First(static row => row.paramTypes.Count > 0);
        bullet.Initialize();
        Assert.Equal(bullet.paramTypes.Count, bullet.Parameters.Count);
    }
}
