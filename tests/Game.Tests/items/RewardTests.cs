/*
 * Checks what a reward turns into once it is handed over: a resource, a hero, gear, a privilege or
 * shop purchases. The tests that touch a player call Begin, give rewards through
 * UtilDunmere.GetReward, mostly by way of Give, and then read the user's stores directly. Only the
 * splitting test needs no player. The two tests about saving rehearse the server's answers first,
 * and one of them runs the frames by hand to look between two waits.
 */
namespace Tovrin.Tests;

public class RewardTests : GoodsTest
{
    private const string Stone = "Item002001";

    private static void Give(REWARD_TYPE type, string id, int amount) => UtilDunmere.GetReward(new RewardData(type, id, amount), Vector2.Zero, RSN_KEY.QST);

    [Theory]
    [InlineData(REWARD_TYPE.RESOURCE, "gold")]
    [InlineData(REWARD_TYPE.RESOURCE, "Item002003")]
    [InlineData(REWARD_TYPE.ITEM, "Item002003")]
    public void A_resource_may_be_named_in_three_ways(REWARD_TYPE type, string id)
    {
        Begin();
        Give(type, id, 40);
        Assert.Equal(40, User.GetResource(RESOURCE_TYPE.GOLD));
    }

    /// <summary>Whatever gives it: a quest, a box, a prize track, gear that is taken apart.</summary>
    [Fact]
    public void A_full_store_takes_all_that_was_earned_and_nothing_that_is_gathered()
    {
        Begin();
        var full = User.GetMaxResource(RESOURCE_TYPE.STONE);
        // The first track row that pays this item is enough, as its own rewardCount is the amount
        // expected below; with no such row First would throw.
        var track = TableAccess.RowsOf(TableAccess.GetTableEventGachaDictionary()).First(static row => row.rewardType == Stone);
        var record = new EventData { upgrade = new() };
        (string Name, int Amount, Action Claim)[] claims =
        [
            ("resource", 40, static () => Give(REWARD_TYPE.RESOURCE, "stone", 40)),
            ("item", 40, static () => Give(REWARD_TYPE.ITEM, Stone, 40)),
            ("box", 24, static () => Give(REWARD_TYPE.ITEM, "DropItem91000", 1)),
            ("track", track.rewardCount, () => Assert.True(Done(new TrackReward(record, track, "TAKEN", null).Claim("TEST")))),
            ("gathered", 0, static () => User.AddResource(RESOURCE_TYPE.STONE, 40, RSN_KEY.DROP)),
        ];
        foreach (var (name, amount, claim) in claims)
        {
            // The store is put back to exactly its maximum before each claim, so all that lies
            // above it afterwards came from that claim alone: 40 for the resource, 0 for what is
            // gathered.
            User.GetResourceData(RESOURCE_TYPE.STONE).value = full;
            claim();
            // The name stands on both sides so that a failed comparison tells which claim it was.
            Assert.Equal((name, amount), (name, User.GetResource(RESOURCE_TYPE.STONE) - full));
        }
    }

    [Fact]
    public void A_new_hero_introduces_himself_and_a_second_one_becomes_pieces()
    {
        Begin();
        Give(REWARD_TYPE.HERO, Skep, 1);
        Give(REWARD_TYPE.HERO, Skep, 2);

        // The first gift makes the hero with a count of 1; the second brings two more of him,
        // which become 20, thus 10 for each.
        Assert.Equal(1 + 20, Heroes.FindHero(Skep)!.Count);
        Assert.Single(Heard, EventMessageKeys.OpenNewHeroPopup);
    }

    [Fact]
    public void Privileges_and_vouchers_never_reach_the_bag()
    {
        Rows("Item", [ItemKeys.AbyssPrivilege, "itemType=ETC"], ["Voucher", "itemType=ETC", "category=14", "itemDetailKey=Shop310017"]);
        Begin();
        Give(REWARD_TYPE.ITEM, ItemKeys.AbyssPrivilege, 1);
        Give(REWARD_TYPE.ITEM, "Voucher", 1);

        Assert.Empty(Bag.InventoryItemDatas);
        Assert.True(UserDataManager.UserAbyss.privilege.isActive);
        Assert.Equal(4, UserDataManager.UserShop.PurchaseDatas.Values.Sum());
    }

    /// <summary>
    /// In these cases all pieces but the last are equal, and the last takes the rest, which may be
    /// more than the others: 22 is six times 3 and a 4, while 25 is six times 4 and a 1.
    /// </summary>
    [Theory]
    [InlineData(3, new[] { 3 })]
    [InlineData(10, new[] { 3, 3, 3, 1 })]
    [InlineData(22, new[] { 3, 3, 3, 3, 3, 3, 4 })]
    [InlineData(25, new[] { 4, 4, 4, 4, 4, 4, 1 })]
    public void A_resource_falls_in_at_most_seven_pieces(int amount, int[] pieces) => Assert.Equal(pieces, UtilDunmere.SplitIntoPieces(amount));

    [Fact]
    public void Waits_for_the_server_retry_behind_the_cover_and_the_last_one_lifts_it()
    {
        Begin();
        UserDataAPIManager.Instance.Rehearse(SavePatchResultType.ApiFail);
        var first = UtilDunmere.WaitSaveServerAsync("FIRST", 0);
        // The second wait starts a quarter of a second after the first, so that there is a moment
        // when one is over and the other is not.
        Frame.Run(0.25);
        var second = UtilDunmere.WaitSaveServerAsync("SECOND", 0);
        UIManager.Instance.ShowLoading();
        Frame.Run(1.4);
        Assert.Equal([UtilDunmere.Localize("LocalizeUIToast000013")], Toasts);

        Frame.Run(0.25);
        UserDataAPIManager.Instance.Rehearse();
        Assert.True(Frame.Run(2, () => first.IsCompleted));
        // The first wait is over but the second still runs, so the cover has to stay; lifting it
        // here would uncover a game that is still saving.
        Assert.Equal((false, true), (second.IsCompleted, UIManager.Instance.IsLoading));
        Assert.True(Frame.Run(2, () => second.IsCompleted));
        Assert.False(UIManager.Instance.IsLoading);
    }

    [Fact]
    public void A_wait_ends_when_no_save_can_ever_succeed()
    {
        Begin();
        UserDataAPIManager.Instance.Rehearse(SavePatchResultType.BlockedOthers);

        Give(REWARD_TYPE.ITEM, "DropItem99000", 1);

        Assert.True(Assert.Single(Bag.EquipmentItemDatas).TableItemData.IsArtifactPart);
        Assert.False(UIManager.Instance.IsLoading);
    }
}
