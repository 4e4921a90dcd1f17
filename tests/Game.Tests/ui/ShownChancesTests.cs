/*
 * Checks that the chances shown to a player agree with what the game really draws. A test sets up
 * its data, takes the shown percentages, mostly from RateSheet, and hands them to Compare with a
 * function that makes one draw and names the prize. The RATE_TYPE overload of Compare only looks
 * up the sheet and passes it on. The other one turns the percentages into fractions, makes 50,000
 * draws and tests the counts against a statistical margin. A draw that changes game state has to
 * put it back, or later draws would run under other odds than those shown.
 */
namespace Tovrin.Tests;

/// <summary>A chance that is shown is the chance: what each draw tells of itself is compared with many draws.</summary>
public sealed class ShownChancesTests : GameTest
{
    private const int Draws = 50_000;
    private const string Wick = "Unit000001", Crock = "Unit000002", Skep = "Unit000004", Evadne = "Unit000571";

    public ShownChancesTests() => SampleGame.Load();

    [Theory]
    [InlineData(Wick, Crock, Skep)]
    [InlineData(Wick, Skep, Evadne)]
    [InlineData(Evadne, Skep, Wick)]
    public void On_the_pubs_cards(params string[] heroes)
    {
        List<PubHeroData> cards = [.. heroes.Select(static key => new PubHeroData(key, 5, false, 10))];
        var shown = PubDraw.Rounded(PubDraw.GetRandomRate(cards), seed: 3);
        // Zip pairs cards and chances by position, so Rounded has to keep the order of the cards.
        // Compare expects percentages, hence the factor 100.
        Compare(cards.Zip(shown, static (card, chance) => (card.Key, 100 * chance)), () => PubDraw.GetRandomHero(cards, -1)!.Key);
    }

    [Fact]
    public void Of_strangers_at_the_pub()
    {
        var seats = new Queue<TableUnitData>();
        var strangers = Enumerable.Range(0, 4).Select(static grade => (Prize: $"{(GRADE_TYPE)grade}", 100 * UtilDunmere.Define("Define_GRADE_FIRST_RATE", grade))).ToList();
        // What the four grades leave of 100 percent is the share of guests the player already
        // owns.
        Compare([.. strangers, ("a friend", 100 - strangers.Sum(static one => one.Item2))], () =>
        {
            // ByChance fills several seats at once. The queue outlives a single draw, so each
            // guest counts as one draw and a new round is rolled only when the last one is used
            // up.
            if (seats.Count == 0) new PubGuests(UserDataManager.UserShop).ByChance(PubBonus.None).ForEach(seats.Enqueue);
            var guest = seats.Dequeue();
            // Ownership is asked first: an owned guest counts as a friend whatever its grade.
            return PubGuests.IsOwned(guest) ? "a friend" : $"{guest.gradeType}";
        });
    }

    [Fact]
    public void Of_keepsakes() => Compare(RATE_TYPE.CHARM, static () =>
    {
        // Without the legend that is certain after a long wait.
        UserDataManager.UserCharm.SetAccCount(0);
        return Logic_Charm.GetRandomCharm(isFixCharm: false);
    });

    [Theory]
    [InlineData(0)]
    [InlineData(70)]
    public void Underfloor_also_after_bad_luck(int misses)
    {
        UserDataManager.UserAbyss.abyssSchedule.OnRefresh();
        // Set before Compare, because the sheet is read before the first draw and has to see the
        // same number of misses.
        UserDataManager.UserAbyss.pubData.correctCnt = misses;
        Compare(RATE_TYPE.ABYSS_PUB, () =>
        {
            // Set again for each draw, so that a hit or a miss can't carry over into the next.
            UserDataManager.UserAbyss.pubData.correctCnt = misses;
            return Logic_PubAbyss.GetAbyssGachaRewardKey(1)[0];
        });
    }

    [Fact]
    public void In_the_boxes_that_bite()
    {
        // Boxes that share a drop table would repeat the same comparison, so each dropItemKey is
        // taken once.
        foreach (var box in TableAccess.RowsOf(TableAccess.GetTableAbyssMimicDictionary()).DistinctBy(static row => row.dropItemKey))
        {
            var drops = TableAccess.GetTableDropItemData(box.dropItemKey)!.DropItemDatas;
            Compare(RATE_TYPE.MIMIC, () => drops[box.GerRandIdx()].Key, box.dropItemKey);
        }
    }

    [Fact]
    public void Of_what_a_pet_brings()
    {
        // A visit without a reward counts as "nothing", which passes only if the sheet has a row
        // with that key.
        foreach (var pet in TableAccess.RowsOf(TableAccess.GetTableEventPetDictionary()).DistinctBy(static row => row.reward_DropItem))
            Compare(RATE_TYPE.MIMIC, () => pet.GetSuccessRewardKey()?.Key ?? "nothing", pet.reward_DropItem);
    }

    [Fact]
    public void On_the_wheel()
    {
        ChanceSamples.Wheel(SampleContent.Usual);
        var record = Logic_Event.GetEventData(EVENT_TYPE.Roulette)!;
        Compare(RATE_TYPE.EVENT_ROULETTE, () => new RouletteSpin(record, RouletteType.Lucky).Prize.RewardID, RouletteTable.userselectKey, RouletteTable.Category);
    }

    [Fact]
    public void In_the_prize_draws_of_the_games()
    {
        foreach (var category in TableAccess.RowsOf(TableAccess.GetTableEventGachaDictionary()).Select(static row => row.category).Distinct())
        {
            var draw = new EventDraw(new EventData(), category, "", 1, null);
            // A category without lots has nothing to draw and is passed over.
            if (draw.Lots.Count > 0) Compare(RATE_TYPE.EVENT_LUMBERJACK, () => draw.Draw().Key, category: category);
        }
    }

    [Fact]
    public void In_the_Keyholes_for_each_sort_of_beast()
    {
        foreach (var row in (TableDungeonData[])[TableAccess.GetTableDungeonData(Keyholes.WaxedRow)!, Keyholes.NextRow!])
        {
            var shown = RateSheet.OfKeyhole(row).Rows.ToList();
            foreach (var (heading, sort) in new[] { ("LocalizeRates_Beast", ELITE_TYPE.NORMAL), ("LocalizeRates_Elite", ELITE_TYPE.ELITE_2), ("LocalizeRates_Boss", ELITE_TYPE.BOSS) })
            {
                // The sheet is one flat list. A section starts after its heading and ends at the
                // first row whose rate is not above 0.
                var finds = shown.SkipWhile(found => found.Key != heading).Skip(1).TakeWhile(static found => found.Rate > 0).Select(static found => (found.Key, found.Rate)).ToList();
                // The sheet leaves out the empty result, so the rest up to 100 is added here:
                // finds of 30 and 45 leave 25 for "nothing".
                Compare([.. finds, ("nothing", 100 - finds.Sum(static find => find.Rate))], () => row.TableDropItemDatas[(int)sort]!.RandomItem()?.Key ?? "nothing");
            }
        }
    }

    [Fact]
    public void Of_engravings_on_a_crest_that_has_one()
    {
        TreasureSamples.Crest(SampleContent.Usual);
        var crest = UserDataManager.UserInventory.GetEquipSpecialItem(FIELD_TYPE.MAIN)!;
        crest.MainOptions = ["UpgradeStat230001"];
        Compare(RateSheet.OfEngraving(ENGRAVE_TYPE.ENGRAVE, crest).Rows.Select(static row => (row.Key, row.Rate)), () =>
        {
            var drawn = crest.AddRandomMainOption(1)!.Key;
            // Takes the new option off again, so that each draw meets a crest with just the one
            // option set above.
            crest.RemoveMainOption(1);
            return drawn;
        });
    }

    [Fact]
    public void Of_options_that_are_added_to_a_piece_from_the_Underfloor()
    {
        var row = TableAccess.RowsOf(TableAccess.GetTableEquipDictionary()).First(static row => row is { category: (int)EQUIP_TYPE.WEAPON, index: 30 });
        // The piece already carries one added option, and the same AddMains goes to the sheet and
        // to the draw, so both leave out or allow the same options.
        var piece = new EquipmentItemData { Key = TableAccess.RowsOf(TableAccess.GetTableItemDictionary()).First(item => item.itemDetailKey == row.Key).Key, AddMains = ["AbsSt000003"] };
        Compare(RateSheet.OfEngraving(ENGRAVE_TYPE.ADD_SKILL, piece).Rows.Select(static option => (option.Key, option.Rate)), () => row.GetRandomAddAbyssStat(piece.AddMains)!);
    }

    private static void Compare(RATE_TYPE type, Func<string> draw, string prize = "", int category = 0) =>
        Compare(RateSheet.Of(type, prize, category).Rows.Select(static row => (row.Key, row.Rate)), draw);

    /// <summary>
    /// Needs percentages that add up to 100 and a draw that returns the same keys as the shown
    /// rows.
    /// </summary>
    private static void Compare(IEnumerable<(string Prize, float Percent)> shown, Func<string> draw)
    {
        // Rows with the same prize are added together, since a draw can't tell them apart.
        // ToDictionary also reads a lazy sheet to its end here, before a draw can change what it
        // is computed from.
        var chances = shown.GroupBy(static row => row.Prize, static row => row.Percent / 100.0).ToDictionary(static rows => rows.Key, static rows => rows.Sum());
        var drawn = Enumerable.Range(0, Draws).CountBy(_ => draw()).ToDictionary();
        Assert.Equal(1, chances.Values.Sum(), 0.001);
        // Finds prizes that come without being shown. The reverse, a prize shown but never drawn,
        // is left to the loop, where it counts as 0 times.
        Assert.Empty(drawn.Keys.Except(chances.Keys));
        foreach (var (prize, chance) in chances)
        {
            var (expected, spread) = (chance * Draws, Math.Sqrt(chance * (1 - chance) * Draws));
            var times = drawn.GetValueOrDefault(prize);
            // The margin is four standard deviations plus 3 draws. A chance of 50% expects 25,000
            // with a spread of about 112, so up to 450 off will pass. At 0.1% it expects 50 and
            // allows 31, so a prize that never comes fails.
            Assert.True(Math.Abs(times - expected) <= (4 * spread) + 3, $"{prize} shows {chance:P2}, and comes {(double)times / Draws:P2}");
        }
    }
}
