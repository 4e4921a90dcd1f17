/*
 * Plays dungeon runs from the press of a button to what the save holds afterwards: the price of an
 * entry, wins and losses, drops, skills, automatic re-entry and the end of a season. A test begins
 * with StartBelow, or with StartBelowOnline where, for example, the game is restarted or its file
 * is read; the lambda passed in shapes the save before the popups are settled. Enter then brings
 * up a stage, Finish ends it and waits for the result, and the presses lead on from there. Level
 * reads the saved progress while Run is the stage in play, so the two can differ during a run.
 */
namespace Tovrin.Tests.Modes;

public class AbyssRunTests : AbyssTest
{
    [Fact]
    public void The_entry_takes_a_level_that_only_a_win_gives_back()
    {
        // Entering at 5 lowers the saved level to 4 at once, while the run itself still counts as
        // 5. The win puts the level back to 5 and adds one to the stack.
        StartBelow(() => Abyss.SetAbyssProgressLevel(0, Tab, 5));
        Enter();
        Assert.Equal((4, 5), (Level, Run.DiffLevel));
        Finish(true);
        Assert.Equal((5, 1), (Level, Abyss.GetAbyssDungeonStack(0, Tab)));

        // "Deeper" aims one beyond the 5 just regained, so the run is at 6. Its entry has already
        // left 5 in the save, and the defeat takes nothing more.
        PressInTurn("Deeper", "Enter");
        UntilRunning();
        Assert.Equal(6, Run.DiffLevel);
        Finish(false);
        Assert.Equal(5, Level);

        PressInTurn("Done");
        UntilHome();
        Assert.Equal(Logic_Abyss.World, User.CurrentWorld);
    }

    /// <summary>
    /// Entering at 5 and losing leaves 4 in the save. The labels count one higher than DiffLevel:
    /// "GoOn" shows 5 and starts a run at 4, "Higher" shows 4 and starts 3, "MuchHigher" shows 2
    /// and starts 1.
    /// </summary>
    [Theory]
    [InlineData("GoOn", 5)]
    [InlineData("Higher", 4)]
    [InlineData("MuchHigher", 2)]
    public void After_a_defeat_each_button_leads_to_the_level_that_it_names(string button, int level)
    {
        StartBelow(() => Abyss.SetAbyssProgressLevel(0, Tab, 5));
        Enter();
        Finish(false);
        Until(() => Eyes.Named(button) is not null, "the buttons are shown", 10);
        // The space before the number keeps a label that ends in 15 from passing for 5.
        Assert.EndsWith($" {level}", Eyes.Named(button)!.Object.GetBelow<Label>()!.Text);

        PressInTurn(button, "Enter");
        UntilRunning();
        Assert.Equal(level, Run.DiffLevel + 1);
    }

    [Theory]
    [InlineData("CancelBtn")]
    [InlineData("TidyUp")]
    public void Who_is_asked_about_his_full_bag_and_does_not_say_yes_can_still_go_down(string answer)
    {
        // A capacity far below zero makes the bag count as full whatever the sample party carries,
        // so the first "Enter" brings up the question.
        StartBelow(() => Bag.aInven = -1000);
        UIStateManager.Send(EventMessageKeys.OpenAbyssRandomDungeonPopup, UIAbyssRandomDungeonPopupParam.Create("AbyssDungeon000", false, false, "", null));
        PressInTurn("Enter", answer);
        // "TidyUp" leads away from the entry popup, so one step back is needed before "Enter" can
        // be pressed again.
        if (answer == "TidyUp") PressBack();
        // With room in the bag again the second "Enter" goes straight through; otherwise the same
        // question would come back.
        Bag.aInven = 0;
        Press("Enter");
        UntilRunning();
    }

    [Fact]
    public void Closing_the_game_in_a_run_is_a_loss_and_draws_no_other_ways()
    {
        StartBelowOnline(() => Abyss.SetAbyssProgressLevel(0, Tab, 5));
        // Taken before the entry and reduced to keys, because the restart rebuilds the objects and
        // only values can be compared across it.
        var larder = AbyssWays.OfferOf(TableAccess.GetTableAbyssDungeonData("AbyssDungeon001")!, Tab).ConvertAll(way => (way.Stage.Key, way.Buff?.upgradeStatKey));
        Enter();

        Restart();

        // The level stays at the 4 that the entry left, so closing the game costs as much as a
        // defeat. The offer must also be the same as before, or a restart would be a way to draw
        // again.
        Assert.Equal((4, Logic_Abyss.World), (Level, User.CurrentWorld));
        Assert.Equal(larder, AbyssWays.OfferOf(TableAccess.GetTableAbyssDungeonData("AbyssDungeon001")!, Tab).ConvertAll(way => (way.Stage.Key, way.Buff?.upgradeStatKey)));
    }

    /// <summary>
    /// Stage 0 is entered with a stack of 4 and stage 9 with a stack of 20, which that stage uses
    /// up. The third case quits later than the others, when DungeonManager already reports that it
    /// is entering.
    /// </summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(9, false)]
    [InlineData(9, true)]
    public void Closing_the_game_on_the_way_down_gives_all_back_that_the_entry_has_taken(int stage, bool isBehindTheDoor)
    {
        const string Running = "UpgradeStat740214", Offered = "UpgradeStat740232";
        StartBelowOnline(() =>
        {
            // Level, stack, a running buff and an offered one are all filled, so that whatever the
            // entry takes or clears shows up in the comparison.
            Abyss.SetAbyssProgressLevel(0, Tab, 5);
            Abyss.SetAbyssDungeonStack(0, Tab, stage == 9 ? 20 : 4);
            Abyss.AddAbyssDungeonBuff(0, Tab, Running, 1);
            Abyss.SetAbyssRadomDic(0, Tab, new() { [$"AbyssDungeonInfo00{stage}"] = new() { upgradeStatKey = Offered, showReminTurn = 3 } });
        });
        var before = State(UserDataManager.UserData);
        // The task is deliberately not waited for: the game has to be closed while the entry is
        // still under way.
        var entry = Logic_Abyss.EnterAbyssDungeon(0, Party.InstantAbyssType = Tab, TableAccess.GetTableAbyssDungeonInfoData($"AbyssDungeonInfo00{stage}")!, true);
        Until(() => isBehindTheDoor ? DungeonManager.IsEntering : Level == 4, "he has paid");
        // Guards the test itself. If the entry had changed nothing yet, finding the old state in
        // the file would prove nothing.
        Assert.NotEqual(before, State(UserDataManager.UserData));

        Quit();
        Assert.Equal(before, State(InTheFile()));

        // Comparing the serialised dungeon data covers its levels, stacks, buffs and offers in one
        // go, and a failure shows both texts.
        static string State(UserDatas save) => System.Text.Json.JsonSerializer.Serialize(save.userAbyss.dungeonData);
    }

    [Theory]
    [InlineData(0, 4)]
    [InlineData(9, 0)]
    public void A_killed_game_comes_back_without_what_the_entry_cost_and_with_what_the_win_brought(int stage, int stack)
    {
        StartBelowOnline(() =>
        {
            Abyss.SetAbyssProgressLevel(0, Tab, 5);
            Abyss.SetAbyssDungeonStack(0, Tab, stage == 9 ? 20 : 4);
        });
        Enter(stage);
        // Read from the file, not from memory: the price is already stored when the stage begins.
        // Level 5 has become 4; a stack of 4 is kept at stage 0, and one of 20 falls to 0 at stage
        // 9.
        Assert.Equal((4, stack), (InTheFile().userAbyss.GetAbyssProgressLevel(0, Tab), InTheFile().userAbyss.GetAbyssDungeonStack(0, Tab)));
        // Each drop table is cut down to screws, so the win is sure to bring some and they can be
        // counted after the relaunch.
        foreach (var table in Run.TableDungeonData!.TableDropItemDatas.OfType<TableDropItemData>())
        {
            table.DropItemDatas.Clear();
            table.DropItemDatas.Add(new DropItemData(Screw, 1, 2));
        }

        Finish(true);
        var screws = Held(Screw);
        // Without this check, a win that dropped nothing would pass the comparison below with zero
        // on both sides.
        Assert.NotEqual(0, screws);
        KillAndLaunch();
        Until(() => WorldScene.IsRunning, "the world stands again");
        // Level 5 and the same number of screws mean that the win had reached the file before the
        // game was killed.
        Assert.Equal((5, screws), (Level, Held(Screw)));
    }

    [Fact]
    public void The_stack_decides_what_is_offered_and_the_true_boss_uses_it_up()
    {
        StartBelow();
        var hall = TableAccess.GetTableAbyssDungeonData("AbyssDungeon000")!;
        var group = TableAccess.GetTableAbyssDungeonGroupData(hall.DungeonGroup(Tab))!;
        // Pairs a stack with the special stage it adds to the offer. At 0 there is none, 5 brings
        // the boss and 20 the one behind tBossKey; 4, 9 and 19 bring the stage of low difficulty.
        foreach (var (stack, stage) in ((int, string?)[])[(0, null), (4, group.difficult_low), (5, group.bossKey), (9, group.difficult_low), (19, group.difficult_low), (20, group.tBossKey)])
        {
            // An offer once drawn is kept, so the last one has to be given up before a new stack
            // can show in the next.
            AbyssWays.GiveUp(0);
            Abyss.SetAbyssDungeonStack(0, Tab, stack);
            var ways = AbyssWays.OfferOf(hall, Tab).ConvertAll(way => way.Stage.Key);
            // Two ways are offered at each of these stacks. Taking away the group's ordinary
            // stages leaves the special one, or null if there is none; SingleOrDefault throws
            // should two be left.
            Assert.Equal((2, stage), (ways.Count, ways.Except(group.group_list).SingleOrDefault()));
        }

        // The loop's last round left the stack at 20. Entering stage 9 uses it up, and the defeat
        // does not bring it back.
        Enter(9);
        Finish(false);
        Assert.Equal(0, Abyss.GetAbyssDungeonStack(0, Tab));
    }

    [Fact]
    public void A_steep_way_raises_the_monsters_and_the_win_and_lasts_its_turns()
    {
        const string TwoDeeper = "UpgradeStat740232";
        StartBelow(() => Abyss.SetAbyssProgressLevel(0, Tab, 5));
        // Fixes the base level, so that the sum is known: 30 from the row, 5 from the progress and
        // 2 from the buff make a run of level 37.
        Alter(TableAccess.GetTableAbyssDungeonInfoData("AbyssDungeonInfo000")!, "level", 30);
        Abyss.SetAbyssRadomDic(0, Tab, new() { ["AbyssDungeonInfo000"] = new() { upgradeStatKey = TwoDeeper, showReminTurn = 3 } });

        Enter();
        Assert.Equal(37, Run.Level);
        Finish(true);

        // The win gives back the 5 and adds the buff's 2, hence 7. One of the buff's three turns
        // is spent, so 2 remain.
        Assert.Equal((7, 2), (Level, Abyss.GetAbyssCurrentBuffs(0, Tab)![TwoDeeper]));
    }

    [Fact]
    public void A_refused_entry_between_two_stages_leads_back_to_the_world()
    {
        StartBelow(() => Abyss.SetAbyssProgressLevel(0, Tab, 5));
        Enter();
        Finish(true);
        // Set only after the win has been saved, so the refusal hits the next entry alone. Nothing
        // is paid then, and the level stays at the 5 that the win restored.
        Refuse(true);

        PressInTurn("GoOn", "Enter");
        UntilHome();

        Assert.Equal((5, Logic_Abyss.World, true), (Level, User.CurrentWorld, LiveField.IsAbyss));
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 2)]
    public void Monsters_drop_goods_and_their_leader_gear(bool hasPrivilege, int factor)
    {
        // The bag starts without gear, so the single piece found at the end must come from this
        // run.
        StartBelow(() => Bag.EquipmentItemDatas.Clear());
        if (hasPrivilege) Abyss.privilege.OnActive();
        Enter();
        // The first drop table holds the goods and the second the gear. Both are narrowed below,
        // which makes the outcome countable.
        var (goods, spoils) = (Run.TableDungeonData!.TableDropItemDatas[0]!.DropItemDatas, Run.TableDungeonData.TableDropItemDatas[1]!.DropItemDatas);
        var monsters = Modes.CurrentMapData!.UnitActors.Count;
        (goods[0], spoils[0]) = (new DropItemData(Screw, 1, 2), new DropItemData(spoils[0].Key, 1, 1));
        spoils.RemoveRange(1, spoils.Count - 1);

        Finish(true);

        // One monster, the leader, leaves gear instead of goods, and each of the others leaves two
        // screws. With ten monsters that would be 18, or 36 with the privilege. The gear is not
        // doubled: it is a single piece in both cases.
        Assert.Equal((monsters - 1) * 2 * factor, Held(Screw));
        Assert.True(Assert.Single(Bag.EquipmentItemDatas).IsPollution);
    }

    [Fact]
    public void An_heirloom_from_down_here_casts_by_itself()
    {
        StartBelow();
        Assert.Contains(Maps.BuildingActors, building => building.Key == "WorldBuilding096000");
        var poker = new EquipmentItemData("Item001430", 1, isPollution: true).Init();
        poker.AbsMain = "AbsSt740000";
        Bag.EquipmentItemDatas.Add(poker);
        // Puts the piece on in the Underfloor set. The passive stats are then reset before the
        // entry, and the run has to show exactly one automatic skill.
        poker.SetIndex(5, FIELD_TYPE.ABYSS);
        UserDataManager.UserHero.ResetPassiveStat();
        Enter();
        var skill = Assert.Single(UserDataManager.UserHero.GetAutoSkillDatas().Values);

        // The cast can only be recognised by the cooldown jumping up, so the skill must first be
        // ready or less than a second away from it.
        Until(() => !skill.IsCoolTime() || skill.CoolTime < 1, "it is ready", 20);
        Until(() => skill.CoolTime > 2, "it was cast", 20);

        // The heroes rest until it is ready again: its own blow wins the level, which fills the party's skills anew.
        UnitManager.Instance.OnStopCoBT();
        Until(() => !skill.IsCoolTime(), "it is ready again", 60);
        foreach (var monster in Modes.CurrentMapData!.UnitActors)
        {
            // Undoes the protection under which the stage began and leaves one hit point, so the
            // first blow kills.
            monster.UnitData.AddStat(UNIT_STAT.INVINCIBILITY, -1);
            monster.UnitData.CurrentHP = 1;
        }
        var level = User.Level;
        // Leaves the user one point short of the next level, so the experience from a single kill
        // is enough.
        User.AddExp(TableAccess.GetTableUserLevelData(0, level + 1)!.needExp - User.Exp - 1);
        UnitManager.Instance.OnStartCoBT();
        Until(() => User.Level > level, "a level is won", 5);
        // Gaining a level replaces the skill objects. There must still be exactly one, but a new
        // one, not the one held since the start of the run.
        Assert.NotSame(skill, Assert.Single(UserDataManager.UserHero.GetAutoSkillDatas().Values));
    }

    [Fact]
    public void The_seasons_skill_fills_fires_and_lets_the_pet_grow()
    {
        StartBelow();
        var row = TableAccess.GetTableGCondiSkillData("GCondiSkill003")!;
        Alter(Abyss.Season!, "gCondiKey", row.Key);
        // A low ceiling lets a few deaths fill the skill: a boss gives 6 of the 10 points.
        Alter(row, "maxPt", 10);
        Enter();
        // Stops the units' own behaviour, so that points come from the deaths and conditions that
        // the test sets off itself.
        Routine.StopAll(UnitManager.Instance, UnitManager.CO_UNIT_BT);
        Until(() => Run.pet!.IsAttacking, "the pet fights", 20);
        var (skill, size, monsters) = (Run.globalCondiSKill!, Run.pet!.UnitBody!.Scale, Modes.CurrentMapData!.UnitActors.ToLookup(monster => monster.UnitData.EliteType));

        Beat(monsters[ELITE_TYPE.BOSS].Single());
        Play(0.2);
        // Pressed too early on purpose: with 6 of 10 points nothing fires, and both points and
        // level stay as they are.
        Press("SeasonSkill");
        Assert.Equal((6, 0), (skill.curPt, skill.lv));
        // Two ordinary monsters make up the missing four points. The next press raises the skill
        // to level 1, and the pet's body grows with it.
        foreach (var monster in monsters[ELITE_TYPE.NORMAL].Take(2)) Beat(monster);
        Press("SeasonSkill");
        Play(1);
        Assert.Equal(1, skill.lv);
        Assert.True(Run.pet.UnitBody.Scale > size);

        var points = skill.curPt;
        for (var i = 0; i < 3; i++) DungeonManager.AddCondiValue(CC_TYPE.FROZEN, ELITE_TYPE.NORMAL);
        Assert.True(skill.curPt > points);

        // Two boss deaths are enough to fill the skill again. After the press the third adds
        // nothing, so level 2 is left with 0 points.
        for (var i = 0; i < 2; i++) DungeonManager.AddCondiValue(CONDITION_TYPE.DEAD_COUNT, ELITE_TYPE.BOSS);
        Press("SeasonSkill");
        DungeonManager.AddCondiValue(CONDITION_TYPE.DEAD_COUNT, ELITE_TYPE.BOSS);
        Assert.Equal((0, 2), (skill.curPt, skill.lv));
    }

    [Fact]
    public void With_the_privilege_one_stage_leads_past_the_mimic_into_the_next_until_a_touch()
    {
        // With a count of 1 the mimic turns up after the first win; the usual setup uses 9 to keep
        // it away.
        StartBelow(() => Abyss.mimicData.appearCount = 1);
        Abyss.privilege.OnActive();
        PlayerPrefsManager.AbyssAutoEnter = UIAbyssAutoEnterFrame.Deeper;
        Enter();
        Finish(true);
        // No button is pressed from here until the next run begins: mimic and entry popup have to
        // open and pass by themselves.
        UntilOpen(EventMessageKeys.OpenAbyssMimicPopup, 6);
        UntilOpen(EventMessageKeys.OpenAbyssRandomDungeonPopup, 6);
        UntilRunning();
        Assert.Equal(1, Run.DiffLevel);

        Finish(true);
        Press("StopAuto");
        // Longer than the six seconds in which the automatic chain has to open its next popup, so
        // a result that is still open shows that it has really stopped.
        Play(10);
        Assert.Equal((true, UIAbyssAutoEnterFrame.Off), (Screen.IsOpen(EventMessageKeys.OpenAbyssResultPopup), PlayerPrefsManager.AbyssAutoEnter));
        // The switch returns to the last choice, "Deeper", not merely to some active state, and
        // the run after 1 is therefore 2.
        Press("AutoEnter");
        UntilRunning();
        Assert.Equal((2, UIAbyssAutoEnterFrame.Deeper), (Run.DiffLevel, PlayerPrefsManager.AbyssAutoEnter));
    }

    [Fact]
    public void The_privilege_bought_at_the_switch_starts_at_once_and_stops_for_a_declined_full_bag()
    {
        StartBelowOnline();
        APIManager.Instance.Nickname = "Latecomer";
        Enter();
        Finish(true);
        foreach (var button in (string[])["AutoEnter", "Buy", "Pay"]) Press(button);
        Until(() => PrivilegeManager.Instance.AbyssReenter, "the countdown runs", 20);
        Assert.Equal((true, 2), (Abyss.privilege.HasPrivilege(), Abyss.AbyssDropBonus));

        // The bag fills up while the countdown is already running, so the automatic entry itself
        // meets the question.
        Bag.aInven = -1000;
        UntilOpen(EventMessageKeys.OpenOkCancelPopup, 10);
        Press("CancelBtn");
        Bag.aInven = 0;
        Press("GoOn");
        Play(10);
        // After the refusal "GoOn" opens the entry popup, and it is still open ten seconds later:
        // nothing enters by itself any more.
        Assert.True(Screen.IsOpen(EventMessageKeys.OpenAbyssRandomDungeonPopup));
    }

    [Fact]
    public void Without_the_privilege_the_switch_offers_it_and_the_pause_button_leads_out()
    {
        StartBelow();
        Enter();
        Finish(true);
        Press("AutoEnter");
        UntilOpen(EventMessageKeys.OpenAbyssPrivilege);
        PressBack();
        PressInTurn("GoOn", "Enter");
        UntilRunning();

        PressInTurn("Pause", "OkBtn");
        // The end of the run can show in two ways, by the system being gone or by the result's
        // button, and either will do.
        Until(() => DungeonManager.CurrentSystem is null || Eyes.Named("Done") is not null, "the run is over");
        // The 1 comes from the first win; the run that was left adds nothing to it.
        Assert.Equal(1, Abyss.GetAbyssDungeonStack(0, Tab));
    }

    [Fact]
    public void A_season_that_ends_in_a_run_shows_no_result_and_leads_upstairs()
    {
        StartBelowOnline(() =>
        {
            Abyss.SetAbyssProgressLevel(0, Tab, 5);
            Abyss.pubData.correctCnt = 12;
            Bag.Stack(Marble, 0, 85);
        });
        Enter();

        // The season's end is moved to two seconds from now, so it falls inside the run that has
        // just begun.
        Alter(Abyss.Season!, "endTime", APIManager.GetNowUnixTime() + 2);
        UntilOpen(EventMessageKeys.OpenOkCancelPopup);
        Assert.False(Screen.IsOpen(EventMessageKeys.OpenAbyssResultPopup));
        Press("OkBtn");
        Until(() => User.CurrentWorld == 1 && !LiveField.IsAbyss && Party.Control, "the party is upstairs");

        // What belongs to the season is gone, the level of 5 and the 85 marbles alike, while the
        // count of 12 in pubData outlives it.
        Assert.Equal((0, 0, 12), (Level, Held(Marble), Abyss.pubData.correctCnt));
    }
}
