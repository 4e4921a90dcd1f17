/*
 * Plays the defence evenings from the entrance to the result window: ranking, the limit of guests,
 * the picking of heroes, their symbols, sweeping and saving. Most tests go in through Enter or
 * OutingExhibits.Enter and then steer the run through House, whose AddExp opens a pick once the
 * needed experience is reached. An open pick sets Clock.Scale to 0, so a test that needs time to
 * pass must close it or keep it from opening. Tests of the ranking begin with StartRanked and
 * clear the popups before they go on.
 */
using static Tovrin.EventMessageKeys;

namespace Tovrin.Tests.Modes;

public class FullHouseTests : ModeTest
{
    private const string Wick = UserHero.FirstHero;

    /// <summary>
    /// Holds a system only while a defence run is on, so use it after Enter.
    /// </summary>
    private static DefenceSystem House => DungeonManager.DefenceSystem!;

    /// <summary>
    /// Null while no pick is open; the tests wait for that null to learn that a hero was chosen.
    /// </summary>
    private static UIDefenceHerosSelectPopupView? Pick => Popup<UIDefenceHerosSelectPopupState>()?.View;

    [Fact]
    public void The_machine_player_keeps_the_first_evening_and_is_ranked_in_the_endless_one()
    {
        StartRanked();
        // Takes out 15 rows from index 5 on and leaves the first five in place, which shortens the
        // evening. RemoveRange throws if the stage has fewer than 20 rows.
        FullHouse.Stage!.TableDefenceDatas.RemoveRange(5, 15);
        Play(15);
        UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
        Bag.AddInventoryItem(FullHouse.Ticket, 0, 1, null);
        var tickets = FullHouse.Tickets;
        DoChore<FullHouseChore>();
        // One chore must raise both levels to 1, use up a single ticket and leave the player
        // ranked first.
        Assert.Equal((1, 1, tickets - 1, 1), (User.dfLv, User.dfMaxLv, FullHouse.Tickets, APIManager.Instance.MyDefRanking.Rank));
    }

    [Fact]
    public void The_endless_evening_names_its_time_and_only_a_longer_one_is_a_new_best()
    {
        StartRanked();
        Play(15);
        UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
        // The order matters: 4 seconds sets the best, so the 2 seconds that follow fall short of
        // it and get the plain sentence.
        Assert.Equal("You held out for 00:04: your best this week!", HoldOut(4));
        Assert.Equal("You held out for 00:02.", HoldOut(2));

        // Plays one endless evening, ends it as lost once the timer has reached the given seconds,
        // and returns the sentence of the result window. The text is read before PressBack closes
        // that window, and the way home is finished so that the next call can enter again.
        string HoldOut(float seconds)
        {
            Wait(OutingExhibits.Enter(FIELD_TYPE.DEFENCE, FullHouse.EndlessStage));
            Until(() => Modes.RankTimer >= seconds, "he has held out");
            GameStateManager.Send(END_DUNGEON, false, ParameterValue.LOSE);
            UntilOpen(OpenResultPopup);
            var told = Popup<UIBaseResultPopupState>()!.View!.Object.GetAllBelow<Label>().First(static label => label.Text.StartsWith("You held")).Text;
            PressBack();
            UntilHome();
            Play(5);
            UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
            return told;
        }
    }

    [Fact]
    public void Who_closes_the_window_in_the_endless_evening_is_ranked_by_it()
    {
        StartRanked();
        Play(15);
        UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
        Wait(OutingExhibits.Enter(FIELD_TYPE.DEFENCE, FullHouse.EndlessStage));
        Until(static () => Modes.RankTimer >= 4, "he has held out");
        Quit();
        // The ranking is asked for after Quit, so the four seconds must have been kept by the
        // closing itself.
        Wait(APIManager.Instance.UpdateRanking(true, -1));
        Assert.Equal(4, APIManager.Instance.MyDefRanking.Score);
    }

    [Fact]
    public void Who_closes_the_window_on_his_first_way_there_is_saved()
    {
        StartOutings();
        // Forget leaves the entry running without waiting for it, so that Quit falls in the middle
        // of the way there.
        OutingExhibits.Enter(FIELD_TYPE.DEFENCE).Forget();
        Play(1);
        // An odd value set just before Quit; finding it in the file proves that the save was
        // written after this point.
        User.TwLv = 4321;
        Quit();
        Assert.Equal(4321, InTheFile().user.TwLv);
    }

    [Fact]
    public void One_guest_too_many_closes_the_house_and_costs_nothing()
    {
        Enter();
        var (map, tickets) = (Modes.CurrentMapData!, FullHouse.Tickets);
        Until(() => House.Guests > 0, "the first wave is in");
        ModeExhibits.BeatAll();
        while (House.Guests < FullHouse.Stage!.limitMon) Admit();
        // Exactly limitMon guests are still allowed. The next one, limitMon + 1, ends the run.
        Play(0.1);
        Assert.False(DungeonManager.IsEnd);
        Admit();
        Play(0.1);
        Assert.True(DungeonManager.IsEnd);
        // Experience that arrives after the end must open no pick; the assertions below therefore
        // want Pick to be null and the clock at full speed.
        House.AddExp(1000);
        UntilOpen(OpenResultPopup);
        Assert.Equal((false, null, 1f), (Popup<UIBaseResultPopupState>()!.Model!.Param.Win, Pick, Clock.Scale));
        Assert.Equal((tickets, 3), (FullHouse.Tickets, User.dfMaxLv));

        // The guests get INVINCIBILITY so that the count does not fall again while the house is
        // being filled.
        void Admit() => DungeonManager.SpawnActor(TableAccess.GetTableUnitStatData("UnitStat201000")!, map, 0, map.Spawners[0], true)!.UnitData.AddStat(UNIT_STAT.INVINCIBILITY, 1);
    }

    [Fact]
    public void Guests_who_come_back_from_the_pool_are_listed_once_and_what_lasts_six_seconds_does_so()
    {
        Enter();
        // Puts the next pick out of reach. The guests beaten below bring experience, and an open
        // pick would stop the clock that this test measures by.
        foreach (var row in TableAccess.GetTableDefence_LevelDictionary()!.Values) Alter(row, "needExp", 1_000_000);
        var map = Modes.CurrentMapData!;
        // Four rounds of five guests are beaten, with two seconds after each, so that the last
        // five can be actors that have been used before.
        for (var round = 0; round < 4; round++)
        {
            for (var i = 0; i < 5; i++) Admit();
            Play(0.2);
            ModeExhibits.BeatAll();
            Play(2);
        }
        // ToList admits the five at once; left as a lazy query, each pass over it would admit five
        // more.
        var guests = Enumerable.Range(0, 5).Select(_ => Admit()).ToList();
        guests.ForEach(static guest => guest.UnitData.AddStat(UNIT_STAT.INVINCIBILITY, 1));
        Play(0.2);
        Assert.Distinct(map.UnitActors);
        Assert.Superset(guests.ToHashSet(), map.UnitActors.ToHashSet());

        guests[0].Buff(UNIT_STAT.ARMOR, 1, 6, TEAM.ENEMY);
        var start = Clock.Time;
        Until(() => guests[0].BuffDatas.Count == 0, "it has run out", 10);
        // Measured in game time; the margin around six seconds leaves room for the length of the
        // steps.
        Assert.InRange(Clock.Time - start, 5.8, 6.3);

        UnitActor Admit() => DungeonManager.SpawnActor(TableAccess.GetTableUnitStatData("UnitStat201000")!, map, 0, map.Spawners[0], true)!;
    }

    [Fact]
    public void With_a_full_bag_a_win_still_pays_all_but_gear_and_the_question_leads_to_tidying_up()
    {
        StartSample();
        // Fills the bag to the limit for this field, so that the check on the next line raises the
        // question with its TidyUp button.
        Bag.AddInventoryItem("Item001000", 0, Logic_InventoryCheck.GetLimitItemCount(FIELD_TYPE.DEFENCE), null, show: false);
        Logic_InventoryCheck.CheckItemCount(FIELD_TYPE.DEFENCE, null);
        PressInTurn("TidyUp");
        Assert.NotNull(Popup<UIDismentlePopupState>());
        Logic_InventoryCheck.SetAgreed(true);
        var (won, gear) = (new List<DropItemData>(), Bag.EquipmentItemDatas.Count);
        // Twenty wins give gear many chances to slip in. Gold among the prizes shows that they
        // still pay, while the equipment count must not move.
        for (var i = 0; i < 20; i++) won.AddRange(FullHouse.Win());
        Assert.Contains(won, static prize => prize.Key == ItemKeys.Gold);
        Assert.Equal(gear, Bag.EquipmentItemDatas.Count);
    }

    [Fact]
    public void A_pick_stops_the_time_and_full_auto_takes_the_strongest()
    {
        Enter();
        // Exactly the needed experience is enough to open a pick.
        House.AddExp(House.NeededExp!.Value);
        var strongest = Pick!.Cells.MaxBy(cell => cell.Power)!.Key;
        var count = Party.GetHeroCount(strongest);
        // Steps go on although the clock stands still. After 240 of them the pick must still be
        // open, and then close without a press.
        Steps(240);
        Assert.Equal((0f, true), (Clock.Scale, Pick is not null));
        Until(() => Pick is null, "he is picked", 1);
        // The next pick opens before he has arrived, and must not take his place.
        UserDataManager.UserHero.AutoPlayType = 1;
        House.AddExp(House.NeededExp!.Value);
        Press("Pick2");
        Play(1);
        // The party filled its seats at the start, and the two picks add one hero each.
        Assert.Equal((FullHouse.Seats + 2, 1f), (Party.GetHeroCount(), Clock.Scale));
        Assert.True(Party.GetHeroCount(strongest) > count);
    }

    [Fact]
    public void Who_is_picked_comes_as_strong_as_his_card_says()
    {
        const string Farthing = "Unit000580";
        Enter();
        UserDataManager.UserHero.SetHero(Farthing, 0, 0);
        House.AddExp(House.NeededExp!.Value);
        // Puts the hero into the second cell whatever was drawn, so that the test knows whom it
        // picks.
        Pick!.Cells[1].OnEnter(Farthing);
        // Read before the press, because Pick becomes null once the choice is made.
        var promised = Pick.Cells[1].Power;
        Press("Pick1");
        Until(() => Party.GetHeroActor(Farthing) is not null, "he has come", 5);
        Assert.Equal(promised, UtilDunmere.GetUnitPower(Party.GetHeroActor(Farthing)!.UnitData), 1.0);
    }

    [Theory]
    [InlineData("CancelBtn")]
    [InlineData("OkBtn")]
    [InlineData("Escape")]
    public void A_pick_that_opens_behind_a_question_waits_for_its_answer(string answer)
    {
        Enter();
        (UserDataManager.UserHero.AutoTime, UserDataManager.UserHero.AutoPlayType) = (0, 0);
        // Without a ticket, and with AutoTime at 0, pressing Auto brings up the question that this
        // test needs.
        Bag.RemoveInventoryItem(ItemKeys.AdTicket, false);
        Press("Auto");
        var question = Popup<UIOkCancelPopupState>()!.View!;
        House.AddExp(House.NeededExp!.Value);
        Play(1);
        // The pick is already there and has stopped the clock, yet the question must survive it
        // and still take an answer.
        Assert.Equal((0f, true, false), (Clock.Scale, Pick is not null, question.IsDestroyed));
        if (answer == "Escape") PressBack();
        else Press(answer);
        if (answer == "OkBtn") HearAnnouncement();
        Assert.True(question.IsDestroyed);
        Press("Pick1");
        Until(() => Pick is null && Clock.Scale == 1, "the evening goes on", 2);
        // Of the three answers, only OkBtn turns auto on, and that after the announcement has been
        // heard.
        Assert.Equal(answer == "OkBtn", UserDataManager.UserHero.IsAuto);
    }

    [Fact]
    public void Two_and_four_of_a_hero_bring_his_symbol_for_the_run()
    {
        Enter();
        var (low, high) = (DefenceSymbols.RowOf(Wick, 2)!, DefenceSymbols.RowOf(Wick, 4)!);
        var before = Bonus();
        // The party begins with one Wick, so the three additions make 2, 3 and 4 of him: the low
        // symbol holds at 2 and 3, and the high one replaces it at 4.
        Assert.Equal([low.addValue, low.addValue, high.addValue], Enumerable.Range(0, 3).Select(_ =>
        {
            Party.InstantAddHero(Wick, 10, FIELD_TYPE.DEFENCE);
            // Must follow the addition, since the bonus is read right after it.
            House.CheckPassive(Wick, true);
            return Bonus();
        }).ToList());
        Play(1);
        Party.GetHeroActor(Wick)!.Fell();
        Play(0.2);
        // One of four has fallen. Three remain, so the symbol goes back to the low one, and the
        // end of the run takes that away too.
        Assert.Equal([low], House.Symbols!.Shown());
        Assert.Equal(low.addValue, Bonus());
        GameStateManager.Send(END_DUNGEON, false, ParameterValue.LOSE);
        Assert.Equal(before, Bonus());

        // Reads the skill named by the low row for both symbols, which relies on the high row
        // raising the same one.
        float Bonus() => UserDataManager.UserHero.GetSkillPassiveData(low.targetSkill, low.addSkill).multiValue;
    }

    [Fact]
    public void Only_an_evening_that_was_won_is_swept_and_two_heroes_keep_no_door()
    {
        StartOutings();
        var (tickets, gold) = (FullHouse.Tickets, Gold);
        User.dfLv = User.dfMaxLv;
        Press("Challenge");
        Press("FullHouse");
        Popup<UIDefencePopupState>()!.View!.OnClickSweep();
        // The window stands at the highest level reached; the test goes one lower to an evening
        // that was won and can be swept.
        Press("Lower");
        Press("Sweep");
        UntilOpen(OpenResultPopup);
        Assert.Equal((tickets - 1, true), (FullHouse.Tickets, Gold > gold));
        // The result shows one cell for each reward key of the stage.
        Assert.Equal(FullHouse.Stage!.rewardKeys.Count, Popup<UIBaseResultPopupState>()!.View!.Cells.Count);
        PressBack();
        var heroes = UserDataManager.UserHero;
        // Leaves two of the heroes chosen for defence, too few for Start to begin a run.
        heroes.HeroDatas = heroes.HeroDatas.Where(hero => heroes.defenceHeroes.ContainsKey(hero.Key)).Take(2).ToDictionary();
        Press("Enter");
        UntilOpen(OpenBonfirePopup);
        Press("Start");
        Assert.Null(DungeonManager.CurrentSystem);
        // A draw of three must still be full although two heroes are owned.
        Assert.Equal(3, FullHouse.DrawHeroes(3).Count);
    }

    /// <summary>
    /// Waits until the entry is complete, so that House and the current map can be used as soon as
    /// it returns.
    /// </summary>
    private static void Enter()
    {
        StartOutings();
        Wait(OutingExhibits.Enter(FIELD_TYPE.DEFENCE));
    }
}
