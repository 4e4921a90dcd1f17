/*
 * Checks the rules of the hero collection and what hangs on it: pieces, levels, passives, fame,
 * contracts, tower decks, seasons, skins and titles. A test first replaces the table rows it
 * depends on, then calls Begin, gives itself heroes with Own and acts on the user data directly.
 * Time moves with Pass, and bonuses are read back from the passive data or from TotalGlobalStat,
 * so a change must reach those totals to count.
 */
namespace Tovrin.Tests;

public class HeroCollectionTests : GoodsTest
{
    [Theory]
    [InlineData(Wick, true)]
    [InlineData(Crock, false)]
    public void Taking_pieces_back_takes_the_hero_only_if_they_brought_him(string hero, bool stays)
    {
        Begin();
        Heroes.AddHero(hero, RSN_KEY.PUB, 0, 3, -1);
        Heroes.RemoveHeroCount(hero, 3);
        // Both heroes lose the three pieces they were given. Wick remains with none and keeps his
        // index; Crock, whom the pieces brought, is gone, and the null-conditional reads give
        // nulls.
        Assert.Equal(stays ? (0, 0) : (null, null), (Heroes.FindHero(hero)?.Count, Heroes.FindHero(hero)?.Index));
    }

    [Fact]
    public void What_a_new_hero_adds_for_good_goes_with_him_when_the_save_is_refused()
    {
        Rows("UpgradeStat", Bonus("Chair", "addUpgrade=HERO_MAX", "addValue=1"));
        Rows("UnitSkill", ["S", "category=2", "level=0", "passive=Chair"]);
        Begin();
        var size = Heroes.HeroMax;

        // Adding Crock raises the party size through his passive, so undoing it has to take back
        // the bonus as well as the hero.
        Refused(() => Heroes.AddHero(Crock, RSN_KEY.PUB, 0, 3, -1), () => Heroes.RemoveHeroCount(Crock, 3));
        Assert.Equal((size, null), (Heroes.HeroMax, Heroes.FindHero(Crock)));

        Heroes.AddHero(Crock, RSN_KEY.PUB, 0, 3, -1);
        // Computing the passives anew must not add the bonus a second time: the size is one more,
        // not two.
        Heroes.ResetPassiveStat();
        Assert.Equal(size + 1, Heroes.HeroMax);
    }

    /// <summary>
    /// A stored size is brought into the range from 4 to 10 on loading.
    /// </summary>
    [Theory]
    [InlineData(12, 10)]
    [InlineData(1, 4)]
    public void Loading_repairs_the_size_of_the_party(int saved, int loaded)
    {
        Begin();
        Heroes.HeroMax = saved;
        Heroes.OnStart();
        Assert.Equal(loaded, Heroes.HeroMax);
    }

    [Fact]
    public void A_level_takes_its_pieces_and_its_gold_and_ends_at_the_cap()
    {
        Begin();
        var hero = Own(Wick, 8);
        var cost = hero.TableGrowthData!;
        User.AddResource(RESOURCE_TYPE.GOLD, cost.resourceAmount, null);
        // One piece short of the price, with the gold already there, so the refusal can only come
        // from the pieces.
        hero.AddHeroPart(cost.partCount - 1);
        Assert.False(hero.CheckLevelup());
        hero.AddHeroPart(1);
        Assert.True(hero.CheckLevelup());
        // The hero now stands at the limit itself, and being able to pay no longer helps.
        Heroes.LimitLv = 8;
        Assert.False(hero.CheckLevelup());
    }

    /// <summary>
    /// Only passives whose level is passed count: 20 to 35 passes 21 and 30 and gives 1 + 2 = 3, 28
    /// to 29 passes neither, and 29 to 30 gives 2. The offer goes out on reaching 29, so the last
    /// case does not send it.
    /// </summary>
    [Theory]
    [InlineData(20, 35, true, 3)]
    [InlineData(28, 29, true, 0)]
    [InlineData(29, 30, false, 2)]
    public void Several_levels_at_once_bring_all_their_passives_and_the_offer_at_thirty(int from, int to, bool offer, float armour)
    {
        Rows("UpgradeStat", Bonus("One", "addStat=ARMOR", "addValue=1"), Bonus("Two", "addStat=ARMOR", "addValue=2"));
        Rows("UnitSkill", ["A", "category=1", "level=21", "passive=One"], ["B", "category=1", "level=30", "passive=Two"]);
        Begin();
        var hero = Own(Wick, from);
        // Computes the stats before the level-up, so that there is a power to compare with.
        hero.UpdateStat();
        var power = hero.Power;

        Assert.True(Heroes.HeroLevelUp(Wick, 0, false, to - from, false));

        Assert.Equal(offer, Heard.Contains(EventMessageKeys.SHOP_HERO_30));
        Assert.Equal(armour, Heroes.GetPassiveData(UNIT_STAT.ARMOR, UNIT_ATTRIBUTE.NONE)?.addValue ?? 0);
        Assert.True(hero.Power > power);
    }

    [Fact]
    public void The_total_level_is_capped_for_each_hero_and_leaves_out_those_of_events()
    {
        Rows("Unit", [Wick, "statKey=UnitStat001000"], [Crock, "statKey=UnitStat001000"], [Skep, "statKey=UnitStat001000", "worldBit=2048"]);
        Define("Define_FAME_UNIT_MAXLEVEL", 80);
        Begin();
        foreach (var hero in (string[])[Wick, Crock, Skep]) Own(hero, 99);
        // Each hero counts for at most 80 of his 99 levels. Skep's row carries the world bit 2048
        // and he is left out, which leaves 80 + 80.
        Assert.Equal(160, Heroes.GetTotalHeroLv());
    }

    [Fact]
    public void Fame_begins_with_the_first_visit_and_rises_by_itself_up_to_a_grade_that_is_claimed_by_hand()
    {
        Begin();
        Own(Wick, 99);
        Own(Crock, 25);
        // Until the first visit, passed as true, fame does not rise, whatever levels the heroes
        // have.
        Assert.False(Heroes.AutoLvUp(false));

        Assert.True(Heroes.AutoLvUp(true));
        Assert.Equal((5, true, 0f), (Heroes.fameGrade, Heroes.HasFameNote(), TotalGlobalStat.GetStat(UPGRADE_STAT.EXP_BONUS)));
        Assert.Equal(0.1f, Heroes.GetPassiveData(UNIT_STAT.DAMAGE, UNIT_ATTRIBUTE.NONE)!.multiValue, 4);
        Assert.Equal(0.12f, Heroes.GetTotalUpgradeStat(true)["HP"], 4);

        // Fame stops at grade 5 with a note showing. The experience bonus of the sixth grade
        // arrives only when that grade is claimed, and the note goes with it.
        Heroes.OnUpgrade(Heroes.GetNextUpgradeKey(), 1);
        Heroes.AutoLvUp(false);
        Assert.Equal((6, false, 0.05f), (Heroes.fameGrade, Heroes.HasFameNote(), TotalGlobalStat.GetStat(UPGRADE_STAT.EXP_BONUS)));
    }

    [Fact]
    public void A_contract_lends_the_players_level_while_the_pass_lasts_and_changes_once_a_day()
    {
        Begin();
        var (hero, shop) = (Own(Crock, 3), UserDataManager.UserShop);
        (User.Level, shop.CurrentPassActive) = (20, true);
        Heroes.ContractHero(CONTRACT_TYPE.PASS, Skep, true);
        Heroes.ContractHero(CONTRACT_TYPE.PASS, Wick, false);

        // One second short of a full day the change is refused with a toast and Crock keeps his
        // own level 3; the next second lets it through.
        Pass(86399);
        Heroes.ContractHero(CONTRACT_TYPE.PASS, Crock, false);
        Assert.Equal((3, 1), (hero.Level, Toasts.Count()));
        Pass(1);
        Heroes.ContractHero(CONTRACT_TYPE.PASS, Crock, false);
        Assert.Equal(20, hero.Level);

        // The player's level is lent, not written into the hero, so it vanishes with the pass and
        // his own 3 shows again.
        shop.CurrentPassActive = false;
        Assert.Equal(3, hero.Level);
    }

    [Fact]
    public void A_deck_is_trimmed_takes_new_levels_and_loses_heroes_who_are_gone()
    {
        Begin();
        Own(Wick, 7);
        foreach (var (place, hero) in ((string[])[Wick, Crock, Skep]).Index()) Heroes.AddTowerHero(UNIT_ATTRIBUTE.DEX, hero, 0, place);

        Heroes.RemoveTowerHeroes(UNIT_ATTRIBUTE.DEX, 2);
        Assert.Equal([Wick, Crock], Heroes.dTowerHeroes.Keys);
        // Two things happen here: Crock is not owned and drops out, and Wick's entry takes his
        // present level of 7.
        Heroes.UpdateTowerHero(UNIT_ATTRIBUTE.DEX);
        Assert.Equal(7, Assert.Single(Heroes.dTowerHeroes).Value.HeroLv);
    }

    [Theory]
    [InlineData(7, "H10")]
    [InlineData(30, "H7")]
    public void The_heroes_of_the_dimension_take_turns_by_season(int season, string chosen)
    {
        // The rows are entered from last to first, so the result must not lean on ascending table
        // order. Both cases agree with (season + 3) mod 13: 10 for season 7, and 33 mod 13 = 7 for
        // season 30.
        Rows("Unit", [.. Enumerable.Range(0, 13).Reverse().Select(i => (string[])[$"H{i}", $"category={i}", "worldBit=1", "gradeType=NORMAL"])]);
        var heroes = new UserHero();
        heroes.ChooseSeasonHeroes(season);
        Assert.Equal(["Unit000034", "Unit000017", chosen], heroes.seasonHero);
    }

    /// <summary>
    /// With a highest level of 12, nine picks are filled up to twelve and fifteen are cut to
    /// twelve. The filled ones add no damage: 9 × 0.02 = 0.18, against 0.24 for twelve real picks.
    /// </summary>
    [Theory]
    [InlineData(9)]
    [InlineData(15)]
    public void The_end_of_a_dimension_season_leaves_one_pick_for_each_level(int picks)
    {
        Begin();
        (User.dMaxLv, Heroes.dimensionUpgrades) = (12, [.. Enumerable.Repeat("UpgradeStat400001", picks)]);
        Heroes.EndSeason(FIELD_TYPE.DIMENSION);
        Assert.Equal(12, Heroes.dimensionUpgrades.Count);
        Assert.Equal(0.02f * Math.Min(picks, 12), Heroes.GetDimensionPassiveStat()[UNIT_STAT.DAMAGE].multiValue, 4);
    }

    [Fact]
    public void A_skin_must_be_owned_and_is_free_again_when_taken_off()
    {
        Begin();
        var (skins, hero) = (UserDataManager.UserSkin, Own(Wick));
        Assert.False(skins.EquipSkin(hero, "Sunday"));
        // The elements are evaluated from left to right, so the second addition meets a skin that
        // is already owned and reports false before it is put on.
        Assert.Equal([true, false, true], [skins.AddSkin("Sunday", null), skins.AddSkin("Sunday", null), skins.EquipSkin(hero, "Sunday")]);
        Assert.False(skins.IsAvailableSkin("Sunday"));
        Assert.True(skins.EquipSkin(hero, ""));
        Assert.True(skins.IsAvailableSkin("Sunday"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_title_gives_its_bonus_until_its_time_is_up(bool whileAway)
    {
        Begin();
        var titles = User.portrait;
        titles.AddPortrait("No such title", false);
        titles.AddPortrait("Portrait00001", false);
        Pass(3600);
        // Getting the same title again an hour later makes no second entry but starts its 168
        // hours afresh. The unknown title is ignored, and the count of 2 includes the one held
        // from the start.
        titles.AddPortrait("Portrait00001", false);
        titles.EquipTitle(1);
        TotalGlobalStat.UpdateStat();
        Assert.Equal((2, 168 * 3600L, 0.05f), (titles.portraitList.Count, titles.GetEquipData()!.GetLeftTime(), TotalGlobalStat.GetStat(UPGRADE_STAT.EXP_BONUS)));

        Pass((168 * 3600) + 1);
        // The end must be noticed both ways: at the next start, or by the running game within
        // little more than a second.
        if (whileAway) titles.OnStart();
        else Frame.Run(1.1);

        Assert.Equal((0, -1, 0f), (titles.idx, titles.skinIdx, TotalGlobalStat.GetStat(UPGRADE_STAT.EXP_BONUS)));
    }

    [Fact]
    public void A_title_that_the_fame_office_still_owes_comes_at_the_next_start()
    {
        Begin();
        // The reward is marked as received while its title is missing, so OnStart has to add title
        // 31 beside the first one.
        User.contributionData.receivedLvupReward.Add("Contribution000007");
        User.portrait.OnStart();
        Assert.Equal([0, 31], User.portrait.portraitList.Select(title => title.portraitIdx));
    }
}
