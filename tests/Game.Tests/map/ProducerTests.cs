/*
 * Follows a building that makes wood over time, from the first batch to its upgrade. Production is
 * kept in two places: CurrentAmount in BuildingData is the stock, and createTime in the saved data
 * tells since when time counts. CheckTime turns time away into stock, ActionBuilding moves stock
 * to the wallet, and Levelup carries the begun batch over. The tests push createTime back instead
 * of waiting, and StartSawhorse sets round numbers to reckon with.
 */
namespace Tovrin.Tests.Map;

public class ProducerTests : TownTest
{
    private static long Now => APIManager.GetNowUnixTime();

    /// <summary>
    /// Looked up at each use, so after a Rebuild it gives the new actor and not the one that was
    /// replaced.
    /// </summary>
    private static ResourceBuildingActor Producer => (ResourceBuildingActor)Building(Sawhorse)!;

    [Fact]
    public void Time_away_rounds_half_a_batch_to_even_and_time_at_home_fills_it_up()
    {
        var stock = StartSawhorse();
        // Batches are time over 60, rounded half to even, times 5: 30 gives 0.5 and so 0, 90 gives
        // 1.5 and so 2, 150 gives 2.5 and so 2, 210 gives 3.5 and so 4. Time before zero makes
        // nothing, and a whole day stops at the four full batches that fit into 23.
        foreach (var (away, made) in new[] { (30, 0), (90, 10), (150, 10), (210, 20), (-500, 0), (86_400, 20) })
        {
            Built.GetBuildingData(Sawhorse)!.createTime = Now - away;
            Producer.CheckTime();
            Assert.Equal((away, made), (away, stock.CurrentAmount));
        }
        // At home one more batch would make 25, and the stock is cut at 23.
        Play(61);
        Assert.Equal(23, stock.CurrentAmount);
    }

    [Fact]
    public void What_the_wallet_cannot_take_stays_and_counts_as_made()
    {
        var stock = StartSawhorse();
        stock.CurrentAmount = 7;
        // Room for 4 of the 7, so 3 stay behind. They count as 3/5 of a batch of 60 seconds, which
        // sets createTime back by 36. The second call finds the wallet full and must change
        // nothing.
        SetWood(User.GetMaxResource(RESOURCE_TYPE.TREE) - 4);
        Producer.ActionBuilding();
        Producer.ActionBuilding();
        Assert.Equal((3, Now - 36), (stock.CurrentAmount, Built.GetBuildingData(Sawhorse)!.createTime));
    }

    [Fact]
    public void It_asks_to_be_raised_as_soon_as_that_can_be_paid_also_with_a_full_wallet()
    {
        StartSawhorse();
        // The wood is at its limit, so nothing can be collected and the note can only speak for
        // the upgrade.
        SetWood(User.GetMaxResource(RESOURCE_TYPE.TREE));
        var step = Producer.tableBuildingUpgradeData!;
        foreach (var (missing, asks) in new[] { (1, false), (0, true) })
        {
            User.GetResourceData(step.upgradeResource).value = step.upgradeCost - missing;
            Producer.CheckNote();
            Assert.Equal((missing, asks), (missing, Producer.NoteObj!.IsSwitchedOn));
        }
    }

    [Fact]
    public void A_begun_batch_goes_on_after_collecting_and_after_a_start()
    {
        var stock = StartSawhorse();
        // Of 80 seconds, 60 make one batch and 20 belong to the next. Collecting takes the 5
        // pieces and leaves those 20, and with 41 more the next batch is done.
        Built.GetBuildingData(Sawhorse)!.createTime = Now - 80;
        Producer.CheckTime();
        Producer.ActionBuilding();
        Assert.Equal(Now - 20, Built.GetBuildingData(Sawhorse)!.createTime);
        Producer.CheckTime();
        Play(41);
        Assert.Equal(5, stock.CurrentAmount);
    }

    [Theory]
    [InlineData(80, 80)]
    [InlineData(86_400, 240)]
    public void A_new_level_keeps_the_begun_batch_but_time_over_a_full_stock_fills_no_new_room(int away, int counted)
    {
        StartSawhorse();
        Built.GetBuildingData(Sawhorse)!.createTime = Now - away;
        Producer.CheckTime();
        Producer.Levelup(Producer.tableBuildingUpgradeData!, init: false);
        Assert.Equal(Now - counted, Built.GetBuildingData(Sawhorse)!.createTime);
    }

    [Fact]
    public void A_party_that_comes_by_collects_until_the_building_goes()
    {
        var (stock, producer) = (StartSawhorse(), Producer);
        stock.CurrentAmount = 12;
        RunningGame.MoveTo(producer.Object.Position);
        Until(() => Wood == 12, "the wood is collected", 5);
        stock.CurrentAmount = 12;
        // The party still stands beside it, but a released building must no longer collect.
        producer.Release();
        Play(11);
        Assert.Equal(12, stock.CurrentAmount);
    }

    [Fact]
    public void A_level_that_was_bought_is_there_again_after_a_rebuild()
    {
        StartWith(BuildingKeys.FirstLamp, Sawhorse);
        User.Level = 2;
        User.AddResource(RESOURCE_TYPE.GOLD, 100_000, "", false, true, false);
        // Two upgrades reach level 2, the player's own level; the third click is refused and
        // leaves the popup open.
        for (var tries = 0; tries < 3; tries++)
        {
            Party.OnBuildingUI(Producer);
            Play(0.5);
            Popup<UIGatheringPopupState>()!.View!.OnClickUpgrade();
            Play(4);
        }
        // The third would have overtaken the player.
        Assert.NotNull(Popup<UIGatheringPopupState>());
        Assert.True(Party.Control);
        var bought = (2, Producer.BuildingData.CreateAmount, Producer.BuildingData.CreateMax);
        // The limit must differ from the table's first value, or the comparison after the rebuild
        // would prove nothing.
        Assert.True(bought.CreateMax > Producer.TableWorldBuildingData.createMax);
        Rebuild();
        Assert.Equal(bought, (Producer.Level, Producer.BuildingData.CreateAmount, Producer.BuildingData.CreateMax));
    }

    /// <summary>
    /// The limit 23 is not a multiple of 5, which keeps "four full batches" (20) and "full to the
    /// brim" (23) apart.
    /// </summary>
    private static BuildingData StartSawhorse()
    {
        StartWith(BuildingKeys.FirstLamp, Sawhorse);
        var stock = Producer.BuildingData;
        (stock.CreateTimer, stock.CreateAmount, stock.CreateMax, stock.Timer) = (60, 5, 23, 0);
        return stock;
    }
}
