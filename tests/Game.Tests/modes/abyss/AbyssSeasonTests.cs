/*
 * Covers what surrounds the runs: joining and leaving seasons, the pass, the shop, the mimic, the
 * rankings, the treasure box, and the lesson that leads Underfloor. Tests of the calendar start in
 * the world or online and move the clock with Time.Skip or Restart, while the others begin below
 * and work on the save or the popups directly. Refuse switches the answer to a save between
 * failure and success, which shows whether a step changes anything before it is accepted. The last
 * test hands the whole trip to an automatic chore and looks only at what it leaves behind.
 */
namespace Tovrin.Tests.Modes;

public class AbyssSeasonTests : AbyssTest
{
    /// <summary>
    /// The parameters name the tab and the current season's category, so a season must be open. The
    /// second of play lets the popup come up before a button is pressed.
    /// </summary>
    private static void OpenMimic()
    {
        UIStateManager.Send(EventMessageKeys.OpenAbyssMimicPopup, UIAbyssMimicPopupParam.Create((int)Tab, Abyss.Season!.eventCategory));
        Play(1);
    }

    /// <summary>
    /// The season follows from the date alone: 17 * 365 = 6205 days later a newcomer joins number
    /// 79 instead of 5.
    /// </summary>
    [Theory]
    [InlineData(0, 5)]
    [InlineData(17 * 365, 79)]
    public void A_newcomer_joins_the_season_of_his_day(int days, int season)
    {
        // The clock has to move before the game starts, or the player would join today's season
        // first.
        Time.Skip(TimeSpan.FromDays(days));
        StartInWorld();
        Until(Abyss.HasOpenAbyssSeason, "he has joined", 2);
        Assert.Equal(season, Abyss.Season!.eventCategory);
    }

    /// <summary>Beasts and mimic alike.</summary>
    [Fact]
    public void The_first_find_of_the_corrosion_is_no_poorer_than_the_last_of_the_pollution()
    {
        StartBelow();
        // The row's own level plus the highest progress level gives the deepest level that the
        // pollution can reach. Both lower bounds of the corrosion's finds must lie above it,
        // strictly.
        var deepest = TableAccess.GetTableAbyssDungeonInfoData("AbyssDungeonInfo000")!.level + UserAbyss.HighestLevel(ABYSS_TYPE.Pollution);
        Assert.True(UtilDunmere.DefineInt("Define_ABYSS_DROP_ITEM_LEVEL") > deepest);
        Assert.True(TableAccess.GetTableDropItemData("DropItem740103")!.minLv > deepest);
    }

    [Fact]
    public void A_season_whose_row_is_gone_is_ended_and_bars_no_other()
    {
        StartInWorld(() =>
        {
            // The save points to a season that no table row describes, with progress in it. Level
            // 0 at the end shows that the old season was closed, and the cleared end flag that the
            // new one was properly joined.
            Abyss.AbsSeasonKey = "AbyssScheduleGone";
            Abyss.SetAbyssProgressLevel(0, Tab, 5);
            Abyss.OnStart();
        });
        Until(Abyss.HasOpenAbyssSeason, "he has joined", 3);
        Assert.Equal((0, false), (Level, Abyss.AbsSeasonEnd));
    }

    [Fact]
    public void A_reward_of_a_mimic_that_is_gone_does_not_bar_the_themes()
    {
        // The save holds a pending reward of a mimic without a row. "GoDown" normally shows a
        // pending mimic first, so this one has to be passed over for the themes to open.
        StartBelow(() => (Abyss.mimicData.mimicKey, Abyss.mimicData.rIdx) = ("AbyssMimicGone", 1));
        Press("GoDown");
        UntilOpen(EventMessageKeys.OpenAbyssSelectDungeonPopup, 3);
    }

    [Fact]
    public void The_next_stage_begins_with_everybody_up_and_no_portrait_of_the_fallen()
    {
        StartBelow();
        Enter();
        var fallen = UIWorldMainView.Current!.UIDeadHeroController;
        // The heroes are protected after Enter, and the last one could not fall without this.
        UserDataManager.UserHero.InstantInVincibilityOff();
        Party.HeroUnits[^1].Fell();
        Play(0.5);
        // One of five has fallen, so four are counted and one portrait is shown. The next stage
        // must bring back 5 and 0.
        Assert.Equal((1, 4), (fallen.cells.Count, Party.GetHeroCount()));

        Finish(true);
        PressInTurn("GoOn", "Enter");
        UntilRunning();
        Assert.Equal((0, 5), (fallen.cells.Count, Party.GetHeroCount()));
    }

    [Fact]
    public void Wins_climb_the_pass_up_to_the_weeks_limit_and_its_page_pays()
    {
        StartBelow(() => User.spBtn = true);
        // Each win adds one point to the week's count, so this many wins land exactly on its
        // limit.
        for (var wins = 0; wins < AbyssPassData.MaxPassExp; wins++) Abyss.ClearDungeon();
        Assert.Equal((AbyssPassData.MaxPassExp, true), (Abyss.passData.wExp, Abyss.passData.PassLv > 1));
        UIStateManager.Send(EventMessageKeys.UpdateSeasonPassNote);

        DoChore<PassChore>();

        // The rewards are collected and none is left to receive, so the chore took all that the
        // climb had opened.
        Assert.Equal((true, false), (Abyss.passData.FreePassRewards.Count > 1, Abyss.passData.HasReceivableReward()));
    }

    [Fact]
    public void What_was_earned_towards_a_dearer_level_still_climbs()
    {
        StartBelowOnline();
        // A new pass tells the price of the first step. Five points more than that have to become
        // level 2 with the 5 carried over, and the restart is what settles them.
        var price = new AbyssPass().Next!.requireExp;
        Abyss.passData.CurPassExp = price + 5;
        Restart();
        Assert.Equal((2, 5), (Abyss.passData.PassLv, Abyss.passData.CurPassExp));
    }

    [Fact]
    public void The_treasure_box_down_here_spins_and_then_rests()
    {
        StartBelow();
        var box = Maps.BuildingActors.Find(building => building.Key == "WorldBuilding096000")!;
        TreasureVisit.Open(box);
        Press("Spin");
        Press("Keep");
        UntilOpen(EventMessageKeys.OpenCompensationPopup, 10);
        UIStateManager.Send(EventMessageKeys.RemoveAllPopup);

        // The second visit comes right after the first spin, so the roulette must stay closed.
        TreasureVisit.Open(box);
        Play(1);
        Assert.False(Screen.IsOpen(EventMessageKeys.OpenTreasureRoulettePopup));
    }

    [Fact]
    public void Who_comes_back_a_year_later_is_paid_once_for_his_rank_and_joins_anew()
    {
        StartBelowOnline();
        var season = Abyss.Season!;
        // Stages of the corrosion count for the ranking, and this win gives the score of 1 that is
        // paid out later.
        Wait(Logic_Abyss.EnterAbyssDungeon(1, Party.InstantAbyssType = ABYSS_TYPE.Corrosion, TableAccess.GetTableAbyssDungeonInfoData("AbyssDungeonInfo110")!, true));
        UntilRunning();
        Finish(true);
        Assert.Equal(1, APIManager.Instance.MyAbyssRanking.Score);

        List<string> boards = [];
        // The first return, a year later, ends the season and pays. The second, five days on, must
        // find the same single mail and add no other.
        foreach (var days in (int[])[365, 5])
        {
            Restart(TimeSpan.FromDays(days));
            Until(Abyss.HasOpenAbyssSeason, "he has joined again");
            Assert.Equal(season.Key, Assert.Single(Bag.MailDatas, mail => mail.Title.StartsWith("AbyssSchedule", StringComparison.Ordinal)).Title);
            // Asks for the board of the season that was played, not the current one. Equal scores
            // after both returns show that coming back writes nothing more to it.
            var board = APIManager.Instance.ApiClient.GetAbyssRankingsAsync(season.rankingLeague, $"{season.eventCategory}");
            Wait(board);
            boards.Add(string.Join(' ', board.Result!.Entries!.Select(entry => entry.Score)));
        }
        Assert.Equal((boards[0], season.eventCategory + 4, 1), (boards[1], Abyss.Season!.eventCategory, User.CurrentWorld));

        UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
        Bag.MailDatas.Find(mail => mail.Title == season.Key)!.GetReward();
        UntilOpen(EventMessageKeys.OpenAbyssRankPopup);
    }

    [Fact]
    public void The_first_score_of_a_season_counts_though_the_last_one_was_higher_and_the_weekly_boards_stay()
    {
        StartBelowOnline();
        var api = APIManager.Instance;
        (Party.InstantAbyssCategory, Party.InstantAbyssType) = (1, ABYSS_TYPE.Corrosion);
        // The view held in memory belongs to another board and has a score of 99. The new score of
        // 1 may only be measured against its own season's board, or it would be dropped as the
        // lower one.
        api.AbyssRankingView = new() { Board = "DEEP/0", PlayerRank = new() { Rank = 1, Score = 99 } };
        Wait(Modes.UpdateAbyssRanking());
        Assert.Equal(1, api.MyAbyssRanking.Score);
        Assert.Equal(APIManager.BoardOf(APIManager.LEAGUE_ID, APIManager.GetCurrentSeason()), api.RankingView!.Board);
    }

    [Fact]
    public void The_mimic_asks_more_each_time_and_a_refused_blow_changes_nothing()
    {
        StartBelow(() => User.GetResourceData(RESOURCE_TYPE.GOLD).value = 20_000);
        // Three known prices make the sum checkable; a blow beyond the end of the list costs the
        // last price again.
        Alter(TableAccess.GetTableDefineData("Define_ABYSS_MIMIC_ATTACK_COST")!, "value", new List<float> { 1000, 2000, 4000 });
        var mimic = new MimicEncounter(TableAccess.GetTableAbyssMimicData(Abyss.mimicData.GetRandAbyssMimicCategory((int)Tab, Abyss.Season!.eventCategory))!);

        Refuse(true);
        Wait(mimic.AttackAsync());
        // A refused save leaves the gold, the reward and the mimic's key as they were, so the blow
        // can simply be tried again.
        Assert.Equal((20_000, false, ""), (Gold, Abyss.mimicData.HasReward(), Abyss.mimicData.mimicKey));

        Refuse(false);
        // Four blows cost 1000 + 2000 + 4000 + 4000 = 11000, which leaves 9000 of the 20000.
        for (var i = 0; i < 4; i++) Wait(mimic.AttackAsync());
        Assert.Equal(9000, Gold);

        Refuse(true);
        OpenMimic();
        // Taking the reward follows the same rule: while the save is refused it stays pending, and
        // only the accepted answer clears it and closes the popup.
        Press("Answer");
        Assert.True(Abyss.mimicData.HasReward());
        Refuse(false);
        Press("Answer");
        Assert.False(Abyss.mimicData.HasReward() || Screen.IsOpen(EventMessageKeys.OpenAbyssMimicPopup));
    }

    [Fact]
    public void After_a_restart_the_mimics_offer_can_only_be_taken()
    {
        StartBelowOnline(() => User.GetResourceData(RESOURCE_TYPE.GOLD).value = 20_000);
        (APIManager.Instance.Nickname, PlayerPrefsManager.AbyssInfo) = ("Latecomer", true);
        OpenMimic();
        Press("Attack");
        Play(3);

        Restart();
        Settle();
        APIManager.Instance.Nickname = "Latecomer";
        // The pending offer comes before the choice of themes. There is no "Attack" any more, so a
        // restart can't be used to strike for something better, and only the answer opens the way.
        Press("GoDown");
        UntilOpen(EventMessageKeys.OpenAbyssMimicPopup);
        Assert.Null(Eyes.Named("Attack"));
        Press("Answer");
        UntilOpen(EventMessageKeys.OpenAbyssSelectDungeonPopup);

        Assert.False(Abyss.mimicData.HasReward());
    }

    [Fact]
    public void The_shop_counts_by_season_and_its_second_shelf_opens_late()
    {
        StartBelow(() => Bag.Stack(Marble, 0, 500));
        var offer = TableAccess.RowsOf(TableAccess.GetTableAbyssScheduleRewardDictionary()).First(row => row.category == Abyss.Season!.eventCategory);
        Alter(offer, "costValue", 50);
        Alter(offer, "purchaseCount", 3);
        // Moves an opening date an hour ahead, so that one shelf is still closed during the test.
        Abyss.Season!.offsetStartDateList[0] = APIManager.GetNowUnixTime() + 3600;

        // "Less" lowers the amount from the three allowed to two. At 50 each that takes 100 of the
        // 500 marbles and brings two of the goods.
        PressInTurn("UnderfloorShop", "Gloves", "Buy", "Less", "Confirm");
        Assert.Equal((400, 2, 2), (Held(Marble), Abyss.shopData.GetPurchaseCount(offer.Key), User.GetResource(RESOURCE_TYPE.ABYSS_GACHA)));

        // Two of three are bought, so two more would exceed the limit: the purchase is refused as
        // a whole and costs nothing.
        Abyss.shopData.Purchase(offer.Key, 2, null, offer);
        Assert.Equal(400, Held(Marble));
        // The rows of the following season must not have counted the purchase.
        var next = TableAccess.RowsOf(TableAccess.GetTableAbyssScheduleRewardDictionary()).Where(row => row.category == offer.category + 1);
        Assert.Equal(0, next.Sum(row => Abyss.shopData.GetPurchaseCount(row.Key)));
    }

    [Fact]
    public void The_lesson_leads_to_the_loose_board_on_the_map()
    {
        StartSample(() =>
        {
            AbyssExhibits.Load(SampleContent.Empty);
            User.tBtn = User.atBtn = User.dBtn = User.gBtn = User.dfBtn = User.rdBtn = User.rnBtn = User.bhBtn = true; // no outing is announced meanwhile
            UserDataManager.UserBuilding.AddBuilding(BuildingKeys.SpoonLamp, 0);
            // Only this lesson is open again, so the check below has a single one to start.
            UserDataManager.UserTutorial.TutorialDatas.Single(lesson => lesson.key == "TutorialGroup0015").complete = false;
        });
        Play(15);
        UserDataManager.UserTutorial.CheckTutorial(TUTORIAL_CONDITION.ABYSS);

        Until(() =>
        {
            // Clicks the lesson onward, one click at a time: a new one is made only while a popup
            // is open and the hand has finished the last.
            if (Eyes.Popup is not null && Hand.IsIdle) Hand.Click(new Vector2(8, 1000));
            return Logic_Abyss.IsEnterAbyssFull();
        }, "the lesson is over");
        Play(1);

        Click(UIFocusKey.Find("FOCUS_ABYSS")!.Object);
        Until(() => LiveField.IsAbyss, "the party is Underfloor");
    }

    [Fact]
    public void The_machine_player_makes_the_whole_trip()
    {
        StartSample(() =>
        {
            AbyssExhibits.LoadBelow(SampleContent.Empty);
            UserDataManager.UserBuilding.AddBuilding(BuildingKeys.SpoonLamp, 0);
            Bag.Stack(Marble, 0, 230);
            Bag.Stack(Screw, 0, 120);
            User.bBtn = true;
            (User.CurrentWorld, User.GetResourceData(RESOURCE_TYPE.ABYSS_GACHA).value, Abyss.mimicData.appearCount) = (1, 10, 1);
            foreach (var hero in UserDataManager.UserHero.HeroDatas.Values) hero.HeroLv = 60;
        });
        // Remembered because the trip passes through the other world, and the player's own bonfire
        // must be the same afterwards.
        var camp = UserDataManager.UserMainWorldBuilding.BonfireKey;

        DoChore<UnderfloorChore>();

        Assert.Equal((1, camp), (User.CurrentWorld, UserDataManager.UserMainWorldBuilding.BonfireKey));
        Assert.Equal((true, true, true, true), (Abyss.AbsPlayCount > 1, Abyss.shopData.buyRewardCount.Count > 0, Abyss.pubData.count > 10, Abyss.pubData.rewardList.Count > 0));
        Assert.Contains(Bag.EquipmentItemDatas, piece => piece.IsPollution && piece.IsEquip(FIELD_TYPE.ABYSS));
        // The trip must also have gone on to the second category and raised at least one recipe to
        // its limit.
        Assert.Equal((1, true), (Abyss.dungeonData.abCategory, Recipes.OnOffer((int)UICraftPopupView.INVEN_TAB.Abyss, null).Exists(Recipes.IsAtLimit)));
    }
}
