/*
 * Covers the ranked mode from entry to season's end: wins and their scores, daily finds, rerolls,
 * sweeps, the weekly prize and the shop. Tests that compare ranks begin with StartRanked, where
 * the boards are empty and a single score is enough for the first place; the others use
 * StartOutings or load the sample alone. Win plays a whole run and comes back home, so a test can
 * set a level before it and check what changed after it. Table numbers are pinned where a test
 * works out exact results.
 */
using Tovrin.Server;
using static Tovrin.EventMessageKeys;

namespace Tovrin.Tests.Modes;

public class KeyholeTests : ModeTest
{
    private static int Glass => User.GetResource(RESOURCE_TYPE.DIMENSIONAL_STONE);

    private static int RedGlass => User.GetResource(RESOURCE_TYPE.RED_DIMENSIONAL_STONE);

    private static int Wax => Bag.GetInventoryItemCount(ItemKeys.DimensionStone);

    [Fact]
    public void The_machine_player_spends_his_wax_and_links_his_account_on_the_way()
    {
        StartRanked();
        User.dLv = User.dMaxLv = Keyholes.FirstRankedLevel;
        Bag.AddInventoryItem(ItemKeys.DimensionStone, 0, 1, null);
        // The last check wants a level above the starting one, which only wins can bring, so the
        // heroes are made strong.
        foreach (var hero in UserDataManager.UserHero.HeroDatas.Values) hero.HeroLv = 99;
        DoChore<KeyholeChore>();
        Assert.Equal((0, true, 1), (Wax, User.ggLogin || User.apLogin, APIManager.Instance.MyRanking.Rank));
        Assert.True(User.dMaxLv > Keyholes.FirstRankedLevel);
    }

    [Fact]
    public void A_first_clear_is_ranked_by_its_own_level_and_brings_one_upgrade()
    {
        StartRanked();
        User.dLv = User.dMaxLv = 3;
        DimensionUpgrades.Earn(2);
        Win();
        Assert.Equal((4, 4, 4), (User.dLv, User.dMaxLv, DimensionUpgrades.Earned.Count));
        // The run was played at level 3, and its score must say so although dLv has already moved
        // on to 4.
        Assert.Equal((1, DungeonManager.ScoreOf(3, Modes.RankTimer)), (APIManager.Instance.MyRanking.Rank, APIManager.Instance.MyRanking.Score));
        // Level 3 gives 30,000, and 250.5 seconds add 748, what is left of 999. Read back, 748
        // stands for 251 seconds, shown as 04:11, and level 3 is shown as stage 4.
        Assert.Equal((30748, ("Stage 4", "04:11")), (DungeonManager.ScoreOf(3, 250.5f), Rankings.Columns(30748, FIELD_TYPE.DIMENSION, "")));
        // Copied into a list of its own, so that the later comparison would notice an upgrade
        // added by the second win.
        var earned = DimensionUpgrades.Earned.ToList();
        User.dLv = 0;
        Win();
        Assert.Equal((0, 4), (User.dLv, User.dMaxLv));
        Assert.Equal(earned, DimensionUpgrades.Earned);
    }

    [Fact]
    public void The_finds_thin_out_with_the_entries_of_a_day()
    {
        SampleGame.Load();
        // Up to 2 entries the key ends in 40, at 3 and 4 in 41, and from 5 on in 42.
        Pin("Define_DIMENSION_LIMIT_COUNT", 2, 4);
        Assert.Equal("40 40 40 41 41 42 42", string.Join(' ', Enumerable.Range(0, 7).Select(entries =>
        {
            User.dCnt = entries;
            return Keyholes.NextRow!.Key[^2..];
        })));
    }

    [Fact]
    public void Each_reroll_costs_more_and_none_can_be_escaped()
    {
        StartOutings();
        Pin("Define_DIMENSION_ROLL_COST", 100);
        // The popup is created with 2, so the first reroll costs 100 × 1.1 × 1.1 = 121. Each
        // further one multiplies by 1.5: 181.5 and 272.25 are charged as 182 and 273.
        Pin("Define_DIMENSION_ROLL_COST_LEVEL", 1.1f);
        Pin("Define_DIMENSION_ROLL_COST_ADD", 1.5f);
        UIStateManager.Send(OpenDimensionResultPopup, UIDimensionResultPopupParam.Create(2));
        foreach (var cost in (int[])[121, 182, 273])
        {
            var had = Glass;
            Press("Reroll");
            // The first press pays and starts the reel, the second only stops it. The price is
            // measured across both, so a second charge would show.
            Press("Reroll");
            Until(() => Popup<UIDimensionResultPopupState>() is { View.IsCloseLock: false }, "the second press has stopped the reel", 1);
            Assert.Equal(cost, had - Glass);
        }
    }

    [Fact]
    public void A_week_later_the_place_is_paid_once_and_a_failed_request_changes_nothing()
    {
        StartRanked();
        Win();
        (User.dLv, User.dMaxLv, User.dLogLv) = (30, 30, 40);
        User.AddResource(RESOURCE_TYPE.DIMENSIONAL_STONE, 500, null);
        Restart(TimeSpan.FromDays(7));
        Play(15);
        UIStateManager.Send(RemoveAllPopup);
        Pin("Define_RIFT_RESET_LV", 20);
        var (glass, red) = (Glass, RedGlass);

        // The answer is a plain string where a ranking is expected. The popup must stay shut, and
        // neither currency may change.
        Server.Faults.Next(new Fault { Path = "/api/ranking", Body = "\"no ranking\"" });
        UIStateManager.Send(OpenDimensionPopup);
        Play(3);
        PressBack();
        Assert.Equal((glass, red, false, false), (Glass, RedGlass, Screen.IsOpen(OpenDimensionPopup), APIManager.Instance.AsynServer));

        Press("Keyholes");
        UntilOpen(OpenDimensionRankPopup);
        Assert.True(Shows("How the week ended"));
        UIStateManager.Send(RemoveAllPopup);
        // Opened a second time after the week's result was shown: the prize may be counted once
        // only in the sum below.
        UIStateManager.Send(OpenDimensionPopup);
        Play(3);
        var prize = UserDataManager.FindRankReward(TableRankRewardData.Dimension, 1)!.RewardDatas[1].RewardAmount;
        Assert.Equal((30, 30, 0, red + prize), (User.dLv, User.dMaxLv, Glass, RedGlass));
    }

    [Fact]
    public void A_sweep_at_the_first_level_gives_gear_of_level_one_at_least()
    {
        StartOutings();
        Own(PRIVILEGE_TYPE.BATTLE);
        User.dLv = 0;
        var (gear, wax) = (Bag.EquipmentItemDatas.ToList(), Wax);
        Press("Challenge");
        Press("Keyholes");
        Press("Sweep");
        UntilOpen(OpenUISweepPopup);
        Assert.Equal(wax - 1, Wax);
        Assert.Contains(Bag.EquipmentItemDatas, piece => !gear.Contains(piece));
        // Asked twenty times, so that an answer below one has many chances to show itself.
        Assert.All(Enumerable.Range(0, 20), _ => Assert.Equal(1, UtilDunmere.LevelAround(0)));
    }

    [Theory]
    [InlineData(CURRENCY_TYPE.RED_DMS)]
    [InlineData(CURRENCY_TYPE.RAID)]
    public void Who_cannot_pay_at_the_counter_is_shown_where_more_comes_from(CURRENCY_TYPE currency)
    {
        StartOutings();
        // Spends exactly the whole balance, which leaves nothing to pay with whatever the sample
        // held.
        User.UseResource(ProductData.CurrencyOf(currency), User.GetResource(ProductData.CurrencyOf(currency)), null);
        UIStateManager.Send(OpenDimensionShopPopup, UIDimensionShopPopupParam.Create(currency));
        Popup<UIDimensionShopPopupState>()!.View!.Object.GetAllBelow<UIDimensionShopCell>()[0].OnClickItem();
        Assert.True(Screen.IsOpen(OpenItemNaviPopup));
    }

    [Fact]
    public void The_counter_opens_a_row_by_level_and_refills_it_with_the_season()
    {
        StartOutings();
        User.dMaxLv = 4;
        User.AddResource(RESOURCE_TYPE.RED_DIMENSIONAL_STONE, 1000, null);
        UIStateManager.Send(OpenDimensionShopPopup, UIDimensionShopPopupParam.Create(CURRENCY_TYPE.RED_DMS));
        var row = Popup<UIDimensionShopPopupState>()!.Model!.Param.Rows.First(row => row.index == 5);
        var cell = Popup<UIDimensionShopPopupState>()!.View!.Object.GetAllBelow<UIDimensionShopCell>().Single(cell => cell.Key == row.Key);
        Assert.True(Shows("From stage 6"));
        Assert.False(Buy());
        User.dMaxLv = 5;
        // Tries once more than the row allows, so the count also proves that the last attempt is
        // refused.
        Assert.Equal(row.purchaseCount, Enumerable.Range(0, row.purchaseCount + 1).Count(_ => Buy()));
        UserDataManager.Instance.EndSeason(FIELD_TYPE.DIMENSION);
        Assert.True(Buy());

        // Success is judged by the red glass alone. The cell is refreshed first, because the test
        // changes the level behind its back, and the confirmation is optional, because a refused
        // row need not ask for one.
        bool Buy()
        {
            var had = RedGlass;
            cell.Refresh();
            cell.OnClickItem();
            Play(0.5);
            Popup<UIOkCancelPopupState>()?.View!.OnClickConfirm();
            Play(0.5);
            return RedGlass < had;
        }
    }

    private void Win()
    {
        Wait(OutingExhibits.Enter(FIELD_TYPE.DIMENSION));
        // EndDist is itself a room, hence the inclusive bound. Each room must be running before
        // its monsters are beaten, or the blow would fall in the room before.
        for (var room = 0; room <= DungeonManager.EndDist; room++)
        {
            Until(() => IsRunning && Modes.CurrentMapData!.Index == room, $"room {room} is played");
            Play(1);
            ModeExhibits.BeatAll();
        }
        UntilOpen(OpenResultPopup);
        Press("Done");
        Press("Keep");
        UntilOpen(OpenDimensionPopup);
        UntilHome();
    }
}
