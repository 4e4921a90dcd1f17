/*
 * Checks when loot and rewards reach the player: on pickup, at once, or in the tally of a run.
 * Each test reads the stock first, triggers the drop and compares the gain, then plays on where a
 * late animation could grant it a second time. The last test follows a rewarded hero into the
 * party.
 */
namespace Tovrin.Tests;

/// <summary>Rewards and loot in the running game.</summary>
public class DropTests : PlayTest
{
    private const string Odds = "Item004010";

    /// <summary>
    /// Runs before each test case. Removing the sample's own stock of this item lets the counts
    /// below start at zero.
    /// </summary>
    public DropTests()
    {
        StartSample();
        UserDataManager.UserInventory.RemoveInventoryItem(Odds, false);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Loot_is_granted_when_picked_up_or_tallied_once_where_only_a_won_run_pays(bool inGoldDungeon)
    {
        if (inGoldDungeon)
        {
            MapManager.Instance.CurrentField = FIELD_TYPE.GOLD;
            DungeonManager.CurrentSystem = new SceneObject("Run").Add<GoldSystem>();
            DungeonManager.CurrentSystem.InitDungeon(FIELD_TYPE.GOLD);
        }
        var stones = User.GetResource(RESOURCE_TYPE.RED_STONE);

        Routine.Start(UtilDunmere.CorDropResource(Party.GroupPoint, RESOURCE_TYPE.RED_STONE, 22, RSN_KEY.DROP, false));
        UtilDunmere.GetDropItem(new DropItemData(Odds, 1, 2), Party.GroupPoint, null, false);
        // Starting the drop must grant nothing yet, because the loot still has to be picked up.
        Assert.Equal(stones, User.GetResource(RESOURCE_TYPE.RED_STONE));
        Play(1);
        // Loops over a copy, since picking something up may change the collection.
        foreach (var pickup in DropItem.All.ToArray()) pickup.GetDungeonItem();
        Play(4);

        Assert.Equal(inGoldDungeon ? (0, 0) : (22, 2), (User.GetResource(RESOURCE_TYPE.RED_STONE) - stones, UserDataManager.UserInventory.GetInventoryItemCount(Odds)));
        // In the gold dungeon the 22 stones and 2 items go to the party's tally and the player's
        // stock stays unchanged. In the field it is the other way round.
        Assert.Equal(inGoldDungeon ? (22, 2) : (0, 0), (Party.GetDropResource(RESOURCE_TYPE.RED_STONE), Party.DropItems.GetValueOrDefault(Odds)));
    }

    [Fact]
    public void Loot_that_still_falls_is_the_players_before_a_lesson_or_the_end_and_once()
    {
        var stones = User.GetResource(RESOURCE_TYPE.RED_STONE);
        Spill.Start(UtilDunmere.CorDropResource(Party.GroupPoint, RESOURCE_TYPE.RED_STONE, 22, RSN_KEY.DROP, false));
        DropItem.TakeAll();
        Assert.Equal(stones + 22, User.GetResource(RESOURCE_TYPE.RED_STONE));
        // The fall is played to its end, so that a late landing cannot pay the same stones twice.
        Play(4);
        Assert.Equal(stones + 22, User.GetResource(RESOURCE_TYPE.RED_STONE));
    }

    [Theory]
    [InlineData(Odds, 2)]
    [InlineData(ItemKeys.RedStone, 22)]
    public void What_a_price_has_bought_is_the_players_before_it_flies_and_once(string item, int count)
    {
        var table = TableAccess.RowsOf(TableAccess.GetTableDropItemDictionary()).First();
        // Leaves a single entry with a fixed item and count in the drop table, so the reward is
        // known in advance.
        table.DropItemDatas.Clear();
        table.DropItemDatas.Add(new DropItemData(item, 1, count));
        var held = Logic_ItemNavigation.GetItemCount(item);
        UtilDunmere.GetReward(new RewardData(table.Key, 1), Party.GroupPoint, RSN_KEY.BUILD);
        Assert.Equal(held + count, Logic_ItemNavigation.GetItemCount(item));
        Play(4);
        Assert.Equal(held + count, Logic_ItemNavigation.GetItemCount(item));
    }

    [Theory]
    [InlineData(6, 1, 5)]
    [InlineData(5, 1, -1)]
    [InlineData(6, 800, -1)]
    public void A_new_hero_joins_the_party_where_there_is_room_and_is_never_lost(int partySize, int world, int slot)
    {
        (UserDataManager.UserHero.HeroMax, User.CurrentWorld) = (partySize, world);

        // With six places the hero takes index 5, the last one. With five places, or in world 800,
        // the index is -1: the hero is owned but does not stand in the field.
        UtilDunmere.RewardHero("Unit000007", 1, RSN_KEY.QST, true);

        Assert.Equal(slot, UserDataManager.UserHero.FindHero("Unit000007")!.Index);
        Assert.Equal(slot >= 0, UnitManager.Instance.FindHero("Unit000007") is not null);
    }
}
