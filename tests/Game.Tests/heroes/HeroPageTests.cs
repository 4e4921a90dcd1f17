/*
 * Plays a hero's page and the roster through the running game: each test sets up a player, opens
 * the screens by message or click, acts, and compares what is shown with the data behind it. Rows
 * gives the expected prices, straight from the growth table, while OpenPage sets the means and
 * walks from the roster to the page. Start prepares a new player; tests that need other content
 * call StartSample and must then call KeepThePeace themselves. Time moves on only through Play and
 * the waiting helpers, so a value is read after enough of it has been played.
 */
using static Tovrin.Logic_Filter;

namespace Tovrin.Tests;

public class HeroPageTests : HeroScreenTest
{
    /// <summary>
    /// Looked up at each use, so it is the hero of the player whom the test has just started.
    /// </summary>
    private static UserHeroData Hero => Heroes.FindHero(Wick)!;

    /// <summary>
    /// Row n is the price of going from level n - 1 to n, so the sum over Rows(n) is the price from
    /// level 0. Rows(0) is empty and sums to 0.
    /// </summary>
    private static List<TableGrowthData> Rows(int levels) => [.. Enumerable.Range(1, levels).Select(level => TableAccess.GetTableGrowthData(Hero.TableUnitData!, level)!)];

    /// <summary>
    /// Cards and gold are set before the roster opens, so that the page is built with them. The
    /// roster stays open beneath, and IsMaxLevelUp is chosen last because the tab exists only then.
    /// </summary>
    private UIInformationHero OpenPage(int pieces, int gold, bool allTheWay)
    {
        Hero.Count = pieces;
        Hold(RESOURCE_TYPE.GOLD, gold);
        Open<UIHeroManagementPopupView>(EventMessageKeys.OpenHeroManagementPopup);
        Click(Marked("FOCUS_HERO_CELL", Wick));
        Play(0.3);
        var tab = (UIInformationHero)Popup<UIHeroInformationPopupState>()!.View!.GetCurInfoBase();
        tab.IsMaxLevelUp = allTheWay;
        return tab;
    }

    /// <summary>
    /// A run stops at whichever runs out first: cards for 3 and gold for 5 give 3 levels, cards for
    /// 10 and gold for 4 give 4. Without allTheWay one level is bought even when five could be
    /// paid.
    /// </summary>
    [Theory]
    [InlineData(false, 5, 5, 1)]
    [InlineData(true, 3, 5, 3)]
    [InlineData(true, 10, 4, 4)]
    [InlineData(true, 0, 4, 0)]
    [InlineData(false, 4, 0, 0)]
    public void ALevelUpBuysWhatCanBePaid(bool allTheWay, int cardsFor, int goldFor, int levels)
    {
        Start();
        // Exact sums, so that the shorter of the two is used up to the last coin or card.
        var (pieces, gold) = (Rows(cardsFor).Sum(row => row.partCount), Rows(goldFor).Sum(row => row.resourceAmount));
        OpenPage(pieces, gold, allTheWay);
        // What is asked when nothing can be paid is the next level's price.
        var price = UtilDunmere.IntToCommaString(Rows(Math.Max(levels, 1)).Sum(row => row.resourceAmount));
        // Only the start is compared, since the label may go on after the price.
        Assert.Contains(Marked("FOCUS_HERO_LEVELUP").GetAllBelow<Label>(), label => label.Text.StartsWith(price, StringComparison.Ordinal));

        Click(Marked("FOCUS_HERO_LEVELUP"));

        Assert.Equal(levels, Hero.HeroLv);
        Assert.Equal(pieces - Rows(levels).Sum(row => row.partCount), Hero.Count);
        // With gold for 4 and cards for 10 this leaves 0 gold, which is the "0 / price" that the
        // window must show below.
        Assert.Equal(gold - Rows(levels).Sum(row => row.resourceAmount), User.GetResource(RESOURCE_TYPE.GOLD));
        // What the window then offers is for the next level alone, whose price is all that is missing.
        if (levels > 0 && cardsFor > goldFor)
            Assert.Contains(Popup<UIPopItemNavigationState>()!.View!.Object.GetAllBelow<Label>(), label => label.Text == $"0 / {Rows(levels + 1)[^1].resourceAmount}");
    }

    [Fact]
    public void ALongRunIsSavedOnTheWayAndPaysEveryLevelInItsOwnCoin()
    {
        const int plenty = 50_000_000;
        Start();
        Heroes.LimitLv = 60;
        // Levels 7, 14 and so on up to 56 now cost DIA, eight of the sixty, so one run has to draw
        // on two purses.
        Rows(60).Where(row => row.level % 7 == 0).ToList().ForEach(row => Alter(row, nameof(row.requiredResource), RESOURCE_TYPE.DIA));
        Hold(RESOURCE_TYPE.DIA, plenty);
        var tab = OpenPage(5000, plenty, allTheWay: true);

        // Two calls with no time played between them. The sums below hold only if the second one
        // pays for nothing twice.
        tab.OnClickUpgrade();
        tab.OnClickUpgrade();
        Play(3);

        Assert.Equal(60, Hero.HeroLv);
        // Exactly one save bears this name; saves with other names may stand beside it.
        Assert.Single(Saves, "AUTO_LEVEL_UP");
        Assert.Equal(5000 - Rows(60).Sum(row => row.partCount), Hero.Count);
        // Both purses began with the same amount, so each must lack just the sum of the rows in
        // its own coin.
        foreach (var coin in Rows(60).GroupBy(row => row.requiredResource)) Assert.Equal(plenty - coin.Sum(row => row.resourceAmount), User.GetResource(coin.Key));
    }

    /// <summary>At the 30th level he learns what raises the health of all.</summary>
    [Theory]
    [InlineData(9)]
    [InlineData(28)]
    public void TheNextLevelBringsWhatThePagePromises(int level)
    {
        // Start would bring a new player, so the sample is loaded here and KeepThePeace follows by
        // hand.
        StartSample(() =>
        {
            SampleGame.Load();
            SkipIntroductions();
            (Heroes.LimitLv, Hero.HeroLv) = (60, level);
            // Fame that has waited would come with the level.
            Heroes.AutoLvUp(false);
        });
        KeepThePeace();
        var tab = OpenPage(pieces: 9999, gold: 9_999_999, allTheWay: false);
        // Taken before the upgrade, because the same labels show the new values and the next gains
        // afterwards.
        var promised = (Number(tab, "DamageText") + Number(tab, "DamageGainText"), Number(tab, "HPText") + Number(tab, "HPGainText"));

        tab.OnClickUpgrade();
        Play(1.5);

        // HeroLv counts from 0 and the page shows one more, so the case of 28 ends at 29, shown as
        // level 30.
        Assert.Equal(level + 1, Hero.HeroLv);
        Assert.Equal(promised, (Number(tab, "DamageText"), Number(tab, "HPText")));
    }

    /// <summary>He fights at the player's level, with whatever cards: those bring skills, and only the pub's page "Underfloor" has them.</summary>
    [Fact]
    public void ARankOfAHeroFromTheUnderfloorPromisesNoStrength()
    {
        const string Farthing = "Unit000580", Hairpin = "Unit000581";
        StartSample(() =>
        {
            AbyssExhibits.Load(SampleContent.Usual);
            SkipIntroductions();
            // Level 0 with a single card, which is shown as rank 1.
            Heroes.SetHero(Farthing, 0, 1);
            // Fame that has waited would come with the rank.
            Heroes.AutoLvUp(false);
        });
        KeepThePeace();
        var tab = OpenTab(Farthing);
        var power = Number(tab, "PowerText");
        // The page must agree with the hero's own power first, or an unchanged number later would
        // prove little.
        Assert.Equal((UtilDunmere.ToIntRound(Heroes.FindHero(Farthing)!.Power), "Rank 1"), (power, Part<Label>(tab, "RankText").Text));

        tab.OnClickUpgrade();
        Play(4);
        var celebration = Popup<UIAdvancementupPopupState>()!.View!;
        Assert.Equal("Rank 2", Part<Label>(celebration, "NextLvText").Text);
        // The first line of the celebration repeats the old power with a gain of 0, since the rank
        // adds none.
        Assert.Equal([power, 0], [Number(Part<List<AdvancementLine>>(celebration, "Lines")[0], "ValueText"), Number(Part<List<AdvancementLine>>(celebration, "Lines")[0], "GainText")]);
        UIStateManager.Send(EventMessageKeys.RemoveTypePopup, typeof(UIAdvancementupPopupState));
        Play(0.5);

        // Neither can rise now: Farthing began with one card and has just gone up, and Hairpin was
        // given none. Both are led to the pub's page instead.
        foreach (var hero in (string[])[Farthing, Hairpin])
        {
            OpenTab(hero).OnClickUpgrade();
            Play(1.5);
            Assert.Equal(PubState.ABYSS, Popup<UIPubPopupState>()!.View!.curState);
            UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
            Play(1);
        }

        // All popups are closed first, so the tab returned belongs to the hero asked for and not
        // to a page left open.
        static UIInformationHero OpenTab(string hero)
        {
            UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
            Play(0.5);
            UIHeroInformationPopupParam.Open(hero, ManagementParent.Management);
            Play(0.5);
            return (UIInformationHero)Popup<UIHeroInformationPopupState>()!.View!.GetCurInfoBase();
        }
    }

    [Theory, InlineData(true), InlineData(false)]
    public void His_strength_runs_up_from_what_it_was(bool allTheWay)
    {
        Start();
        var tab = OpenPage(pieces: 9999, gold: 9_999_999, allTheWay);
        var shown = new List<int>();
        // Added after the page has settled and before the click, so the list begins with the old
        // strength and gets one entry a frame.
        Frame.AddLate(() => shown.Add(Number(tab, "PowerText")));
        Click(Marked("FOCUS_HERO_LEVELUP"));
        Play(2);
        // More than five different values mean that the number runs; a plain jump would give two.
        Assert.True(shown.Distinct().Count() > 5);
        // Equal to its own sorted copy, so the number does not fall at any frame, not even between
        // the levels of a long run.
        Assert.Equal(shown.Order(), shown);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void BlankCardsFillOnlyWhatIsMissing(bool hasLeftThePage)
    {
        Start();
        // The next level asks for 10 cards here. With 3 in hand 7 blank ones are used, which
        // leaves 20 - 7 = 13.
        Hero.HeroLv = 26;
        Hold(RESOURCE_TYPE.PIECE_NORMAL, 20);
        OpenPage(pieces: 3, gold: 0, allTheWay: false).OnClickConvertAllPiece();

        // As the words in its skills do, which lead to other heroes.
        if (hasLeftThePage) UIStateManager.Send(EventMessageKeys.RemoveTypePopup, typeof(UIHeroInformationPopupState));
        // The question must still know its hero when the page that asked it is gone.
        Popup<UIOkCancelPopupState>()!.View!.OnClickConfirm();

        Assert.Equal((10, 13), (Hero.Count, User.GetResource(RESOURCE_TYPE.PIECE_NORMAL)));
        Assert.Null(Popup<UIOkCancelPopupState>());
    }

    [Fact]
    public void TheRosterPutsWhoCanRiseFirstAndFiltersAllThreeLists()
    {
        Start(() =>
        {
            Heroes.SetHero("Unit000571", 3, 0);
            Heroes.SetHero(Crock, 0, 5);
            Hold(RESOURCE_TYPE.GOLD, 1000);
        });
        var roster = Open<UIHeroManagementPopupView>(EventMessageKeys.OpenHeroManagementPopup).Object;
        // Reads the active cells anew at each call, in the order in which they stand, so it
        // follows each change of a filter.
        List<string> Shown() => roster.GetAllBelow<UIHeroManagementCell>(alsoInactive: false).ConvertAll(cell => cell.Key);
        Assert.Equal([Wick, Crock, "Unit000571"], Shown().Take(3));
        // The first three show only the order; this shows that the roster holds as many cells as
        // there are heroes.
        Assert.Equal(HeroRoster.All().Count(), Shown().Count);

        var lists = roster.GetAllBelow<DropDown>();
        // A choice's place in the list is the number of its filter, and 0 lets everybody through.
        lists[0].Chosen = (int)HeroFilterType.LEGEND;
        Assert.Equal(HeroRoster.All().Where(unit => unit.gradeType == GRADE_TYPE.LEGEND).Select(unit => unit.Key).Order(), Shown().Order());
        lists[0].Chosen = 0;

        // The choices of one list find everybody between them. Nobody is limited or special at present.
        foreach (var list in lists.Take(2))
        {
            var found = new List<string>();
            // Starts at 1, because choice 0 would find everybody at once and hide a gap in the
            // others.
            for (var choice = 1; choice < list.Options.Count; choice++)
            {
                list.Chosen = choice;
                // A choice without heroes is allowed for LIMIT and SPECIAL in the first list, and
                // must be empty there; any other has to find somebody.
                Assert.Equal(list == lists[0] && (HeroFilterType)choice is HeroFilterType.LIMIT or HeroFilterType.SPECIAL, Shown().Count == 0);
                found.AddRange(Shown());
            }
            // Back to everybody before the next list is tried, or the two filters would work
            // together.
            list.Chosen = 0;
            // Distinct, because one hero may answer to several choices of a list.
            Assert.Equal(HeroRoster.All().Select(unit => unit.Key).Order(), found.Distinct().Order());
        }
    }

    [Fact]
    public void WhoJoinsWhileTheRosterIsOpenStandsAmongTheOwnHeroes()
    {
        Start();
        var roster = Open<UIHeroManagementPopupView>(EventMessageKeys.OpenHeroManagementPopup);
        Assert.True(IsGrey());
        // The roster is neither closed nor opened again, so the reward itself has to move the cell
        // out of NoneList.
        UtilDunmere.RewardHeroPart(Crock, 3, "", true, true);
        Assert.False(IsGrey());

        bool IsGrey() => Part<UIHeroManagementList>(roster.Current, "NoneList").GetCells().Any(static cell => cell.Key == Crock);
    }

    [Theory]
    [InlineData(Wick, false)]
    [InlineData("Unit000580", true)]
    public void WhoseLevelIsLentShowsTheOneAtWhichHeFights(string hero, bool hasRank)
    {
        Start(() =>
        {
            (User.Level, UserDataManager.UserShop.CurrentPassActive) = (20, true);
            // Own level 2 is shown as "Lv. 3" or "Rank 3", and the lent level 20 as "Lv. 21".
            Heroes.SetHero(hero, 2, 99);
            Heroes.ContractHero(CONTRACT_TYPE.PASS, Wick, clearTime: true);
        });
        UIHeroInformationPopupParam.Open(hero, ManagementParent.Management);
        Play(0.5);
        var tab = Popup<UIHeroInformationPopupState>()!.View!.GetCurInfoBase();
        Assert.Equal("Lv. 21", Part<Label>(tab, "LevelText").Text);
        // The rank's text is filled in for both heroes; only the switch of RankObj decides whether
        // it is seen.
        Assert.Equal((hasRank, "Rank 3"), (Part<SceneObject>(tab, "RankObj").IsSwitchedOn, Part<Label>(tab, "RankText").Text));
        if (hasRank) return;
        // The button turns the page from the lent level to Wick's own.
        Click(Eyes.Named("Contract")!.Object);
        Assert.Equal("Lv. 3", Part<Label>(tab, "LevelText").Text);
    }

    [Theory]
    [InlineData(true, "LocalizeUIToast000005")]
    [InlineData(false, "LocalizeAbyssUI000030")]
    public void AnUnderfloorHeroAsksForCardsWhenThereAreAny(bool inSeason, string answer)
    {
        const string hero = "Unit000580";
        Start(static () => Heroes.SetHero(hero, 0, 0));
        var season = UserDataManager.UserAbyss.Season!;
        // Five seconds past the end of the season, when the answer to the same click is another
        // one.
        if (!inSeason) APIManager.ServerClock!.Adjust(season.endTime + 5);
        UIStateManager.Send(EventMessageKeys.OpenHeroInfoPopup, UIHeroInformationPopupParam.Create(hero, ManagementParent.Management, UIHeroInfoState.HERO));
        Play(0.5);
        // Drops what was said while the page opened, so the list below holds only answers to the
        // click.
        Logged.Clear();
        Popup<UIHeroInformationPopupState>()!.View!.GetCurInfoBase().OnClickUpgrade();
        Play(3);
        Assert.Equal([UtilDunmere.Localize(answer)], Logged.Where(static line => line.Contains("Toast: ")).Select(static line => line.Split("Toast: ")[1]));
    }

    [Fact]
    public void TheArrowOnHeroesFollowsGoldAndLevels()
    {
        Start();
        var prices = Rows(2).ConvertAll(static row => row.resourceAmount);
        // Cards for two levels but one gold too few: after the first level a single coin decides
        // whether the arrow shows.
        OpenPage(Rows(2).Sum(static row => row.partCount), prices.Sum() - 1, allTheWay: false);

        Click(Marked("FOCUS_HERO_LEVELUP"));
        Assert.Equal((1, false), (Hero.HeroLv, HasArrow()));
        User.AddResource(RESOURCE_TYPE.GOLD, 1, "");
        Assert.True(HasArrow());
        // The save is made to fail, so the coin spent inside it comes back, and the arrow has to
        // come back with it.
        UserDataAPIManager.Instance.Rehearse(SavePatchResultType.ApiFail);
        Wait(ServerSave.Run("TEST", null, static () =>
        {
            User.UseResource(RESOURCE_TYPE.GOLD, 1, "");
            Assert.False(HasArrow());
        }));
        Assert.True(HasArrow());

        static bool HasArrow() => Part<SceneObject>(UIWorldMainView.Current!.UIBottomTab, "ManageNote").IsSwitchedOn;
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ANewcomerOverAPageBringsTheBarBackOnlyInThePub(bool isInPub)
    {
        Start();
        UIHeroInformationPopupParam.Open(Wick, ManagementParent.Management);
        // The pub, when opened, lies between the hero's page and the newcomer, and is what remains
        // on top after the closing.
        if (isInPub) Open<UIPubPopupView>(EventMessageKeys.OpenPubPopup);
        UIStateManager.Send(EventMessageKeys.OpenNewHeroPopup, UINewHeroPopupParam.Create(Crock));
        Assert.False(WorldBehind.IsTopBarShown);

        WorldBehind.CloseIfOpen(EventMessageKeys.OpenNewHeroPopup);
        Assert.Equal(isInPub, WorldBehind.IsTopBarShown);
    }

    [Fact]
    public void ANewcomerCanBeHurriedButNotSentAwayBeforeTheEntranceAndStoutBringsThePub()
    {
        Start();
        UIStateManager.Send(EventMessageKeys.OpenNewHeroPopup, UINewHeroPopupParam.Create("Unit000503"));
        var view = Popup<UINewHeroPopupState>()!.View!;
        Assert.False(WorldBehind.IsTopBarShown);

        // Comes while the entrance still locks the window, so the newcomer has to stay.
        view.OnCloseClick();
        Assert.NotNull(Popup<UINewHeroPopupState>());
        Until(() => !view.IsCloseLock, "the entrance is over", 0.3);
        Play(0.3);
        // After the lock is lifted a key is enough to close the window.
        Hand.Tap(Key.Space);
        Play(0.1);

        Assert.Null(Popup<UINewHeroPopupState>());
        Until(() => User.pBtn, "the pub is open", 20);
    }
}
