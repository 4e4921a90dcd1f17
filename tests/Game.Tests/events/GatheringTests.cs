/*
 * Checks the gathering event: its daily drop limit, drops that fall inside a candle, the drop
 * chance and the shop that takes the gathered coins. Tests start with StartIn and read the event's
 * row for the coin and its limits. They add coins directly through AddSeasonEventItem or let them
 * fall with OnDrop, then compare the bag, the wallet and the record's counters. Shop purchases go
 * through Buy, which finds its offer with Cell and needs the shop to be open.
 */
namespace Tovrin.Tests;

public class GatheringTests : EventTest
{
    private const string Gleam = "EventReward721003", Wood = "EventReward721010", Axe = "EventReward721001";

    /// <summary>
    /// Makes a draw predictable: a share of 0.099 with a maxValue of 1000 gives 99. Only this
    /// overload is fixed; the other methods of Random stay random.
    /// </summary>
    private sealed class Roll(double share) : Random
    {
        public override long NextInt64(long maxValue) => (long)(share * maxValue);
    }

    [Fact]
    public void The_last_drop_of_a_day_is_cut_to_the_limit_and_saved()
    {
        var record = StartIn(EventSamples.IsGathering);
        var row = record.eventInfo!;
        // Just two coins are left of the day's limit, so the two drops together may add no more
        // than 2, and one save is enough for them.
        record.assetData!.limitCount = row.assetMax - 2;
        for (var i = 0; i < 2; i++) record.assetData.OnDrop(Eyes.Here, DROPTARGET_TYPE.ALL, record);
        Play(5);
        Assert.Equal((2, row.assetMax), (Bag.GetInventoryItemCount(row.eventAsset), record.assetData.limitCount));
        Assert.Single(Saves.RehearsedTriggers, "SEASON_DROP");
    }

    [Fact]
    public void One_that_falls_in_a_candle_is_the_players_at_the_end_and_once()
    {
        var record = StartIn(EventSamples.IsGathering);
        MapManager.Instance.CurrentField = FIELD_TYPE.EVENT_TOWER;
        record.assetData!.OnDrop(Eyes.Here, DROPTARGET_TYPE.ALL, record);
        // The first round takes the drop at once; the second, five seconds later, shows that it is
        // not credited again.
        foreach (var secondsLater in (int[])[0, 5])
        {
            Play(secondsLater);
            DropItem.TakeAll();
            Assert.Equal(record.eventInfo!.assetCount, Bag.GetInventoryItemCount(record.eventInfo.eventAsset));
        }
    }

    /// <summary>
    /// A rate of 0.05 doubled is 0.1, so the two rolls lie just below and just above the border.
    /// </summary>
    [Theory]
    [InlineData(0.099, true)]
    [InlineData(0.101, false)]
    public void A_notice_doubles_the_chance(double roll, bool drops)
    {
        Chance.Source = new Roll(roll);
        Assert.Equal(drops, AssetEventData.Percent(DROPTARGET_TYPE.ALL, AssetEventData.GetDropRate(0.05f, 2)));
    }

    [Fact]
    public void The_shop_asks_for_a_quantity_or_for_a_yes_and_takes_its_price_from_bag_or_wallet()
    {
        var record = StartIn(EventSamples.IsGathering);
        var (coin, gleams) = (record.eventInfo!.eventAsset, Gleams);
        Logic_Event.AddSeasonEventItem(coin, 200, "", 0);
        User.GetResourceData(RESOURCE_TYPE.TREE).value = 250;
        Open(record);

        // 200 coins less 120 leave 80. Another 200 make 280, the axe takes 15 and leaves 265, and
        // the wood takes 200 of the 250 in the wallet without touching the coins.
        Buy(Gleam, "Less", "Less", "Confirm");
        Assert.Equal((80, gleams + 60), (Bag.GetInventoryItemCount(coin), Gleams));
        Logic_Event.AddSeasonEventItem(coin, 200, "", 0);
        Buy(Axe, "OkBtn");
        Assert.Equal((265, 1), (Bag.GetInventoryItemCount(coin), record.shopData.GetPurchaseCount(Axe)));
        Buy(Wood, "Confirm");
        Assert.Equal((265, 50), (Bag.GetInventoryItemCount(coin), User.GetResource(RESOURCE_TYPE.TREE)));
        var locked = Cell("EventReward721013").Object.GetAllBelow<Label>(alsoInactive: false).Select(static label => label.Text);
        Assert.Contains(UtilDunmere.LocalizeFormat("LocalizeUIInteraction000015", 35), locked);
        Cell("EventReward721013").OnClickItem();
        Play(1);
        Assert.IsType<UIPopSeasonEventShopState>(Eyes.Popup);
    }

    [Fact]
    public void The_machine_player_spends_his_lanterns_and_hears_the_notice()
    {
        var record = StartIn(EventSamples.IsGathering);
        Logic_Event.AddSeasonEventItem(record.eventInfo!.eventAsset, 500, "", 0);
        DoChore<GatheringChore>();
        Assert.Equal((6, 11, 2f), (Bag.GetInventoryItemCount(record.eventInfo.eventAsset), record.shopData.GetPurchaseCount(Gleam), record.GetAdAddRate()));
    }

    private static UISeasonEventRewardCell Cell(string key) => Popup<UIPopSeasonEventShopState>()!.View!.Object.GetAllBelow<UISeasonEventRewardCell>().Single(cell => cell.Key == key);

    /// <summary>
    /// Clicks the offer's button if it can be reached on the screen, else calls the cell directly.
    /// The answers are pressed in turn, then back closes what is left above the shop, so that the
    /// next purchase finds it on top.
    /// </summary>
    private void Buy(string key, params string[] answers)
    {
        var button = Cell(key).Object.GetAllBelow<Button>().Single(static button => button.Name == "Buy");
        if (Eyes.CanReach(button)) Click(button.Object);
        else Cell(key).OnClickItem();
        PressInTurn(answers);
        Play(3);
        while (Eyes.Popup is not UIPopSeasonEventShopState) PressBack();
    }
}
