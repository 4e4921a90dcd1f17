/*
 * Checks what enters and leaves the player's bag: grants, spending, daily changes, limits, loading
 * and saving. Each test starts a game with Begin or the sample, changes goods through Bag or
 * Logic_Inventory and compares counts or whole snapshots. Refused runs its action under a save
 * that is turned down, so what follows it must equal what stood before.
 */
namespace Tovrin.Tests;

public class BagTests : GoodsTest
{
    /// <summary>
    /// A snapshot as text, which later changes to the same objects can't touch. What isn't in this
    /// array goes unnoticed when a grant is taken back.
    /// </summary>
    private static string Goods() => JsonConvertHelper.SerializeObject(new object[]
    {
        Bag, Heroes.HeroDatas, Heroes.HeroMax, User.portrait, UserDataManager.UserCharm, UserDataManager.UserSkin, User.GetResource(RESOURCE_TYPE.GOLD),
    });

    [Fact]
    public void A_new_player_has_the_coupon_and_one_luck_mail_and_gets_the_next_tomorrow()
    {
        Begin();
        Assert.Equal((ItemKeys.Coupon, 1), Assert.Single(Bag.InventoryItemDatas.Select(stack => (stack.key, stack.count))));
        Assert.Empty(Bag.EquipmentItemDatas);
        // The mail expires at the next full day: with Now at 100000 the division gives 1, and (1 +
        // 1) * 86400 is 172800. Assert.Single also proves that there is just one mail.
        Assert.Equal((Now / 86400 + 1) * 86400, Assert.Single(Bag.MailDatas).ExpireTime);

        Bag.ChangeDay();
        Assert.Single(Bag.MailDatas);
        Pass(86400);
        Bag.ChangeDay();
        Assert.Equal(2, Bag.MailDatas.Count);
        // Changing the day adds the new mail but leaves the expired one, hence the 2 above;
        // OnStart is what clears it away.
        Bag.OnStart();
        Assert.Single(Bag.MailDatas);
    }

    [Fact]
    public void A_currency_shows_from_its_level_on_whatever_the_player_has_of_it()
    {
        Begin();
        var cards = TableAccess.GetTableItemData(ItemKeys.AbyssRecruitment)!;
        (User.Level, User.GetResourceData(cards.ResourceType).value) = (45, 7);
        // Level 45 hides the currency although he has 7 of it, and level 46 shows it although he
        // has none, so the amount plays no part.
        Assert.False(Logic_InventoryCheck.IsShowBagCheck(cards));
        (User.Level, User.GetResourceData(cards.ResourceType).value) = (46, 0);
        Assert.True(Logic_InventoryCheck.IsShowBagCheck(cards));
    }

    [Fact]
    public void A_refused_save_takes_back_every_kind_of_grant()
    {
        Begin();
        Bag.AddInventoryItem(Odds, 0, 3, null);
        var before = Goods();

        Refused(() =>
        {
            foreach (var key in (string[])[Odds, "Item004011", "Item001432", "Item003001", "Item003002", "Item002003", "Item013030", "Item010000", ItemKeys.BagExpansion])
                Bag.AddInventoryItem(key, 0, 2, RSN_KEY.SHOP);
            UserDataManager.UserSkin.AddSkin("Skin", null);
            // Proves that the grants had arrived before the refusal, as the comparison below would
            // also hold if nothing had been given. The 5 is the 3 from before plus 2.
            Assert.Equal((5, 2, 2, 2), (Bag.GetInventoryItemCount(Odds), Bag.EquipmentItemDatas.Count, Heroes.HeroDatas.Count, Bag.nInven));
        });

        Assert.Equal(before, Goods());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_refused_save_returns_the_last_ticket_and_dismantled_gear_once(bool undoReturnsItToo)
    {
        Begin();
        Bag.AddInventoryItem(ItemKeys.PubReset, 0, 1, null);
        var (first, second) = (Gear(MatHelmet), Gear("Item001100"));

        Refused(
            () =>
            {
                Assert.True(Bag.UseInventoryItem(ItemKeys.PubReset, 0, 1, RSN_KEY.PUB));
                Assert.Null(Bag.GetItem(ItemKeys.PubReset));
                Bag.DecompositionItem(first, true);
                Assert.True(Bag.GetInventoryItemCount(Odds) > 0);
            },
            undoReturnsItToo ? () => Logic_Inventory.RollbackUserItem(ItemKeys.PubReset, -1) : null);

        // With undoReturnsItToo the caller's own undo gives the ticket back as well, and the count
        // must still be 1, not 2.
        Assert.Equal(1, Bag.GetInventoryItemCount(ItemKeys.PubReset));
        // The order counts too: the dismantled first piece must return to its place before the
        // second.
        Assert.Equal([first, second], Bag.EquipmentItemDatas);
        Assert.Null(Bag.GetItem(Odds));
    }

    [Fact]
    public void Stacks_are_told_apart_by_level_and_spent_whole_or_not_at_all()
    {
        Begin();
        Bag.AddInventoryItem(Odds, 0, 3, null);
        Bag.AddInventoryItem(Odds, 3, 10, null);

        // There are 13 in all, but only 3 at level 0, so a request for 5 at that level fails. The
        // next call can still spend all 3, which shows that the failed one took nothing.
        Assert.False(Bag.UseInventoryItem(Odds, 0, 5, null));
        Assert.Contains(EventMessageKeys.OpenItemNaviPopup, Heard);
        Assert.True(Bag.UseInventoryItem(Odds, 0, 3, null));
        Assert.Equal((0, 10), (Bag.GetItem(Odds)!.count, Bag.GetInventoryItemCount(Odds, 3)));

        Bag.RemoveInventoryItem(Odds, false);
        Assert.DoesNotContain(Bag.InventoryItemDatas, stack => stack.key == Odds);
    }

    [Theory]
    [InlineData(2, 6, 6)]
    [InlineData(6, 6, 10)]
    [InlineData(8, 8, 0)]
    public void Pieces_that_a_hero_of_the_abyss_cannot_use_become_recruitment_tickets(int held, int pieces, int tickets)
    {
        Rows("Unit", [Wick, "category=1", "statKey=UnitStat001000", "worldBit=4096"]);
        Rows("Growth", ["G1", "category=1", "level=1", "partCount=2"], ["G2", "category=1", "level=2", "partCount=4"]);
        Begin();
        // The two growth rows need 2 + 4 = 6 pieces. A hero with 2 gets 10 more, keeps 6 and turns
        // the other 6 into tickets; one with 6 already turns all 10 into tickets.
        var hero = Own(Wick, 0, held);

        Bag.AddInventoryItem("Item003001", 0, 10, RSN_KEY.SHOP);

        Assert.Equal((pieces, tickets), (hero.Count, User.GetResource(RESOURCE_TYPE.ABYSS_GACHA)));
    }

    [Theory]
    [InlineData(ItemKeys.DimensionStone, 3, 5)]
    [InlineData(ItemKeys.DimensionStone, 7, 7)]
    [InlineData(ItemKeys.RaidTicket, 2, 5)]
    [InlineData(ItemKeys.RaidTicket, 3, 3)]
    [InlineData(ItemKeys.GoldDungeonTicket, 1, 2)]
    [InlineData(ItemKeys.DefenceTicket, 1, 1)]
    public void A_new_day_refills_the_tickets_of_unlocked_modes(string ticket, int held, int after)
    {
        Begin();
        Define("Define_DIMENSION_BONUS_STONE_MAX", 5);
        Define("Define_RAID_TICKET_VALUE", 3);
        User.dBtn = User.rdBtn = User.gBtn = true;
        Bag.AddInventoryItem(ticket, 0, held, null);

        // The refill never cuts a surplus: with the maximum of 5 set above, 3 dimension stones
        // become 5 and 7 stay 7.
        Bag.ChangeDay();

        Assert.Equal(after, Bag.GetInventoryItemCount(ticket));
    }

    [Fact]
    public void Loading_drops_what_the_tables_no_longer_know_and_says_so()
    {
        Begin();
        // Put straight into the list, since the tables don't know this key.
        Bag.InventoryItemDatas.Add(new InventoryItemData("Gone", 0, 1));
        Gear("Lost");
        var (ring, poker) = (Gear("Item001600", fromAbyss: true), Gear("Item001400", fromAbyss: true));

        Bag.OnStart();

        Assert.Null(Bag.GetItem("Gone"));
        Assert.Equal([ring, poker], Bag.EquipmentItemDatas);
        // Both pieces came from the abyss, but only the poker keeps the mark after loading.
        Assert.Equal((false, true), (ring.IsPollution, poker.IsPollution));
        Assert.Contains(Logged, line => line.Contains("Gone, Lost"));
    }

    [Fact]
    public void Each_world_has_its_own_bag_and_a_full_one_refuses_gear()
    {
        Begin();
        for (var i = 0; i < 100; i++) Gear(i is >= 5 and < 8 ? "Item001600" : MatHelmet, fromAbyss: i < 8);
        // Of the 100 pieces the first 8 are from the abyss, which gives its count of 8. The other
        // 92 count for the main world, and so do the three Item001600 among the 8, which makes 95.
        Assert.Equal((95, 8), (Logic_InventoryCheck.GetCurItemCount(FIELD_TYPE.MAIN), Logic_InventoryCheck.GetCurItemCount(FIELD_TYPE.ABYSS)));

        // The limit equals the main world's count, so that bag is exactly full: one more helmet is
        // refused, while a stack item still fits.
        Define("Define_INVENTORY_LIMIT_COUNT", 95);
        Assert.False(Logic_InventoryCheck.PossibleAddItem(MatHelmet));
        Assert.True(Logic_InventoryCheck.PossibleAddItem(Odds));

        StandOn(FIELD_TYPE.NORMAL);
        Assert.True(Logic_InventoryCheck.PossibleAddItem(MatHelmet));
        Logic_InventoryCheck.SetAgreed(true);
        Assert.False(Logic_InventoryCheck.PossibleAddItem(MatHelmet));
        // One expansion is enough to make room again under the same limit.
        Bag.AddInventoryItem(ItemKeys.BagExpansion, 0, 1, null);
        Assert.True(Logic_InventoryCheck.PossibleAddItem(MatHelmet));
    }

    [Fact]
    public void Heroes_and_bag_come_back_from_the_file_as_they_were()
    {
        SampleGame.Load();
        Heroes.FindHero(Wick)!.OnUpgrade("Rune000001", 4);
        Bag.CurPresetData.EquipArtifactHero("Artifacts000", Wick);
        var training = UserDataManager.UserHeroTraining;
        training[training.AddSlot(true)].SetHeroKey(Crock);
        training[0].TryInitLastReceiveTime(Now);
        training[0].IncreaseUpgradeCount(2);

        // With two dollar signs only double braces insert a value, so the single ones are part of
        // the expected JSON.
        Assert.Contains($$"""{"LastReceiveTime":{{Now}},"UpgradeCount":2,"HeroKey":"{{Crock}}"}""", Reloaded(training));
        Assert.DoesNotContain("\"S\":", Reloaded(Heroes));
        Assert.Contains("\"Options\":[\"Option", Reloaded(Bag));

        static string Reloaded<T>(T part)
        {
            var text = System.Text.Json.JsonSerializer.Serialize(part, SaveJson.Lean);
            // Writes with the lean save options, reads that text back and compares the full
            // serialization of both. A value that the lean form leaves out may be missing from the
            // text only if loading restores it.
            Assert.Equal(JsonConvertHelper.SerializeObject(part), JsonConvertHelper.SerializeObject(JsonConvertHelper.DeserializeObject<T>(text)));
            return text;
        }
    }
}
