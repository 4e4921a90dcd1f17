/*
 * Checks the rules of gear on the data itself, without screens: slots and presets, refusals,
 * refining, random options, the abyss and sorting. Tests that need special table rows register
 * them before Begin, and then create pieces with Gear or through the bag. StandOn sets the side of
 * the floor the player is on, which decides what belongs to the abyss and how a worn piece is
 * described.
 */
namespace Tovrin.Tests;

public class GearTests : GoodsTest
{
    private const FIELD_TYPE Main = FIELD_TYPE.MAIN;

    [Fact]
    public void One_number_holds_the_slots_of_all_presets()
    {
        Begin();
        var helmet = Gear(MatHelmet);
        foreach (var preset in (int[])[0, 2])
        {
            Bag.PresetIndex = preset;
            Bag.EquipItem(helmet, 0, Main);
        }
        // Each preset has two decimal digits that hold the slot plus one, and 0 means not worn.
        // Slot 0 in presets 0 and 2 gives 1 + 1 * 10000 = 10001.
        Assert.Equal(10001, helmet.Index);
        Assert.False(helmet.IsEquip(FIELD_TYPE.ABYSS));

        Bag.PresetIndex = 0;
        Bag.UnEquipItem(0, Main, true);
        // Clearing preset 0 leaves 10000. The piece is no longer worn now, but it still counts as
        // part of a preset.
        Assert.Equal((10000, false, true), (helmet.Index, helmet.IsEquip(Main), helmet.IsEquipPreset));

        var locket = Gear("Item001700");
        Bag.PresetIndex = 4;
        Bag.EquipItem(locket, 7, Main);
        // Slot 7 in preset 4 gives 8 * 100^4 = 800,000,000, which still fits in an int.
        Assert.Equal((800_000_000, 7), (locket.Index, locket.EquipIndex(Main)));
    }

    /// <summary>
    /// Each case stands on one side while the piece is worn on the other. It must not count as
    /// spare, and its text names the side where it is worn.
    /// </summary>
    [Theory]
    [InlineData(FIELD_TYPE.MAIN, FIELD_TYPE.ABYSS)]
    [InlineData(FIELD_TYPE.ABYSS, FIELD_TYPE.MAIN)]
    public void What_is_worn_on_either_side_of_the_floor_is_not_spare(FIELD_TYPE worn, FIELD_TYPE here)
    {
        Begin();
        var locket = Gear("Item001700");
        StandOn(here);
        Assert.True(locket.IsSpare());
        locket.SetIndex(8, worn);
        Assert.False(locket.IsSpare());
        Assert.Equal(here == FIELD_TYPE.ABYSS ? "LocalizeGear_WornAtHome" : "LocalizeGear_WornBelow", GearTexts.WornKey(locket));
    }

    [Fact]
    public void Parts_of_artifacts_read_back_their_place_also_from_the_old_layout()
    {
        Begin();
        var part = Gear("Item090012");
        Bag.EquipItem(part, 9012, Main);
        Assert.Equal((3000, 2), (part.Index, part.EquipIndex(Main)));

        // Sets a number in the old layout by hand. It must read back as 9012, and taking the part
        // off by that place must clear the number.
        part.Index = 3901;
        Assert.Equal(9012, part.EquipIndex(Main));
        Bag.UnEquipItem(9012, Main, false);
        Assert.Equal(0, part.Index);
    }

    /// <summary>
    /// Each row removes one obstacle: first the level, then the wrong slot, then the wrapping. The
    /// reason reported is the first that applies, in that order.
    /// </summary>
    [Theory]
    [InlineData(0, 1, true, "LocalizeUIToast000008")]
    [InlineData(99, 1, true, "LocalizeUIToast000009")]
    [InlineData(99, 0, true, "LocalizeUIToast000010")]
    [InlineData(99, 0, false, null)]
    public void A_piece_replaces_the_worn_one_in_this_preset_or_is_refused_with_the_first_reason(int level, int slot, bool hidden, string? refusal)
    {
        Begin();
        var (worn, better) = (Gear(MatHelmet), Gear("Item001002"));
        (worn.Index, better.IsHide, User.Level) = (101, hidden, level);

        Bag.EquipItem(better, slot, Main);

        Assert.Equal(refusal is null ? [] : [UtilDunmere.Localize(refusal)], Toasts);
        // The worn piece starts at 101, slot 0 in presets 0 and 1. Being replaced in preset 0
        // leaves it at 100, so preset 1 keeps it. A refusal changes neither piece.
        Assert.Equal(refusal is null ? (100, 1) : (101, 0), (worn.Index, better.Index));
    }

    [Fact]
    public void Refining_gets_dearer_takes_all_or_nothing_and_dismantling_returns_a_share()
    {
        Rows("Equip", ["Equip000000", $"rfItems={Odds},Item004011", "rfValues=10,1", "rfAdds=1.5,1", "dropItems=Item004011", "dropValues=3"]);
        Begin();
        var helmet = Gear(MatHelmet);
        Bag.AddInventoryItem(Odds, 0, 100, null);
        Bag.AddInventoryItem("Item004011", 0, 2, null);

        // The two levels cost 10 and 15 of the first item and 1 each of the second. The third
        // fails for want of the second item and must not take any of the first.
        Assert.Equal([true, true, false], [helmet.LevelUp(Bag), helmet.LevelUp(Bag), helmet.LevelUp(Bag)]);

        Assert.Equal((2, 75), (helmet.aLevel, Bag.GetInventoryItemCount(Odds)));
        // Of the 25 spent, 12 come back. The 4 are the fixed 3 from dropValues plus 1 of the 2
        // spent.
        Assert.Equal(new Dictionary<string, int> { [Odds] = 12, ["Item004011"] = 4 }, helmet.GetAllDropItems());
    }

    [Fact]
    public void Every_shipped_piece_rolls_one_option_of_another_kind_for_each_grade()
    {
        Begin();
        foreach (var row in TableAccess.GetTableItemDictionary()!.FindAll(row => row.itemType == ITEM_TYPE.ITEM))
        {
            var gear = new EquipmentItemData(row.Key, 1, isHide: true).Init();
            // The grade as a number is also the number of options, and counting distinct
            // categories shows that no kind was rolled twice.
            Assert.Equal((int)row.itemGrade, gear.OptionDatas.DistinctBy(option => option!.category).Count());
            Assert.Equal((int)row.itemGrade, gear.GetOptionStats().Count());
            Assert.True(gear.TableEquipData.Growth is not null || !gear.TableEquipData.isAR, $"{row.Key} can be refined, but does not grow");
        }
    }

    [Fact]
    public void The_number_shown_for_an_option_is_the_whole_of_it()
    {
        Begin();
        // Options that are a share are stored as a fraction and shown as a percentage, so 0.05 has
        // to read 5. Others are shown as stored.
        Assert.All(TableAccess.RowsOf(TableAccess.GetTableUpgradeStatDictionary()).Where(static row => row.category is >= 200 and < 300),
            static row => Assert.Equal(GearTexts.Number(row), row.addValue * (row.IsShare ? 100 : 1), 0.001f));
    }

    [Fact]
    public void The_roll_ends_when_the_kinds_of_options_run_out()
    {
        // The pool names one option twice and has just two different ones. The roll has to stop
        // there and log the row instead of searching on forever.
        Rows("Equip", ["Equip000030", "sOption=Option000000,Option000000,Option000001"]);
        Begin();

        Bag.AddInventoryItem("Item001030", 0, 1, RSN_KEY.DROP);

        // Sorted first, because the order of a roll is random.
        Assert.Equal(["Option000000", "Option000001"], Bag.EquipmentItemDatas[0].Options!.Order());
        Assert.Contains(Logged, line => line.Contains("Equip000030"));
    }

    /// <summary>
    /// The helmet belongs to the abyss when it is found there, but not for the other two reasons. A
    /// ring does not, even when found.
    /// </summary>
    [Theory]
    [InlineData(MatHelmet, "DROP", true)]
    [InlineData(MatHelmet, "SHOP_GOLD", false)]
    [InlineData(MatHelmet, "IT_SEL", false)]
    [InlineData("Item001600", "DROP", false)]
    public void Only_armour_and_arms_that_are_found_in_the_abyss_belong_to_it(string key, string reason, bool belongs)
    {
        Begin();
        StandOn(FIELD_TYPE.ABYSS | FIELD_TYPE.WORLD);
        Bag.AddInventoryItem(key, 0, 1, reason);
        Assert.Equal(belongs, Bag.EquipmentItemDatas[0].IsPollution);
    }

    [Fact]
    public void The_end_of_an_abyss_season_leaves_its_gear_the_main_option_and_its_level()
    {
        Begin();
        var poker = Gear("Item001430", level: 57, fromAbyss: true).Init();
        Bag.EquipItem(poker, 4, FIELD_TYPE.ABYSS);
        Bag.AddInventoryItem(ItemKeys.AbyssSeasonGoods[0], 0, 5, null);

        Bag.EndSeason(FIELD_TYPE.ABYSS);

        // The piece comes off and loses its added option and its mark, but keeps its main option
        // and level 57. The season's goods are emptied as well.
        Assert.True(poker is { AbsIndex: 0, AbsSub: null, IsPollution: false, AbsMain: not null, Level: 57 });
        Assert.Equal(0, Bag.GetInventoryItemCount(ItemKeys.AbyssSeasonGoods[0]));
    }

    [Fact]
    public void A_crest_takes_three_engravings_and_the_first_two_are_of_other_groups()
    {
        Begin();
        // Engravings are random, so the rule is tried on twenty crests.
        for (var i = 0; i < 20; i++)
        {
            var crest = Gear("Item001990");
            // The built-in option comes first, followed by four attempts to engrave. A refused
            // attempt gives null.
            int?[] groups = [crest.TableEquipData.MaintOptionData!.level / 10, .. Enumerable.Range(0, 4).Select(place => crest.AddRandomMainOption(place)?.level / 10)];
            Assert.Equal(3, groups.Take(3).Distinct().Count());
            // The third engraving must differ from the built-in group, but may repeat the group of
            // an earlier engraving. The fourth attempt is refused.
            Assert.NotEqual(groups[0], groups[3]);
            Assert.Equal((3, null), (crest.GetMainOptionsCount(), groups[4]));
        }
    }

    [Fact]
    public void The_bag_shows_worn_then_new_then_the_best()
    {
        Begin();
        List<EquipmentItemData> order = [Gear("Item001100"), Gear("Item001200"), Gear("Item001430"), Gear("Item001003"), Gear(MatHelmet), Gear("Item001107")];
        Bag.EquipItem(order[0], 1, Main);
        order[1].IsHide = true;

        // Starts from the reverse of the expected order, so the sort has to move the pieces to
        // pass.
        var shown = Enumerable.Reverse(order).ToList();
        Logic_InventoryCheck.SortInventoryEquipDatas(shown, Main);

        Assert.Equal(order, shown);
    }
}
