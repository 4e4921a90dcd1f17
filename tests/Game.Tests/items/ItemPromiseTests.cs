/*
 * Reads the localized texts of items, places and packs with regular expressions, and holds each
 * claim against the table rows or against what changes when one more of the item is added. Three
 * lists drive the main test: Prices ties a phrase to a column, Uses ties one to a check, and
 * Elsewhere names texts that other tests answer for. Sheets and columns are reached by name
 * through reflection, so a renamed table method or property shows up when the tests run and not
 * when they are built. The item and place tests gather their failures and report them together.
 */
using System.Collections;
using System.Globalization;
using System.Text.RegularExpressions;

namespace Tovrin.Tests;

/// <summary>Takes out of the English text of each item what it is for, and looks for that in the shipped rows or in what a use of it does.</summary>
public sealed class ItemPromiseTests : GoodsPlayTest
{
    /// <summary>What a text says, and the column in which the item stands as a price if that is true.</summary>
    private static readonly (string Says, string Column)[] Prices =
    [
        ("Builds the town|(for|and) buildings", "WorldBuilding.needResources"),
        ("for training|drills at", "GlobalUpgrade.needResource"),
        ("heroes' levels", "Growth.requiredResource"),
        ("goods in the shop|the pub's counter|glass counter|Closing Time's counter", "Shop.priceType"),
        ("Raises the .* Service", "Artifacts.needResource"),
        ("Draws parts", "Artifacts.drawResource"),
        ("'s rewards|the rewards of|stall|goods at the pond", "EventReward.costType"),
        ("the Underfloor('s)? shop", "AbyssScheduleReward.costType"),
        ("making", "Craft.itemKeys"),
        ("improving", "Equip.rfItems"),
        ("first stars", "Potential.reqItem1"),
        ("first stars|second and third star", "Potential.reqItem2"),
        ("second and third star|last star", "Potential.reqItem3"),
        ("^One (cast at|paid climb|plain turn|draw|onion|roll)", "EventPreset.engItem"),
    ];

    /// <summary>What else can be taken from a text, and whether it is so.</summary>
    private static readonly (string Says, Func<TableItemData, Match, bool> IsTrue)[] Uses =
    [
        (@"(?:Raises|parts for) the (.+ Service)", static (item, said) => RowsOf<TableArtifactsData>("Artifacts")
            .Any(row => UtilDunmere.Localize(row.name) == said.Groups[1].Value && item.ResourceType == (said.Value.StartsWith('R') ? row.needResource : row.drawResource))),
        ("Builds the town|(?:for|and) buildings", static (item, _) => BuildsAny(item, static site => site.category != BuildingCategory.Visitor)),
        ("feeds guests", static (item, _) => BuildsAny(item, static site => site.category == BuildingCategory.Visitor)),
        ("and pets", static (item, _) => item.ResourceType == new PetCare(null!, new EventPetData()).PriceOf(PET_RES.MEAT).Type),
        ("Turns cards at the pub", static (item, _) => item.ResourceType == PubCounter.Currency),
        ("Calls new guests to the pub once", static (item, _) => Changes(static () => PubCounter.Tickets, item)),
        ("more in the Keyholes", static (item, _) => Changes(static () => Keyholes.ShownRow, item)),
        ("Pays for a (?:go at|visit to) (?:the )?([^.]+)", static (item, said) => Array.Find([.. DungeonManager.Modes], mode => DungeonManager.ModeOf(mode) is { Title: { } title, Outing: not null }
            && UtilDunmere.Localize(title).Contains(said.Groups[1].Value.TrimEnd('s'), StringComparison.Ordinal)) is not 0 and var mode && Changes(() => DungeonManager.ModeOf(mode)!.Outing!.Info, item)),
        ("Opens one (cupboard|tray)", static (item, _) => SpentIn("DungeonSweep.itemKey").Contains((item.GetCurrentMapItem() ?? item).Key)),
        (@"Pays for a (?:(\w+) )?hero's (finer )?stitches", static (item, said) => Sewers(item.ResourceType) is { Count: > 0 } heroes
            && (said.Groups[1].Length == 0 || heroes.TrueForAll(hero => UtilDunmere.Localize(hero.attribute) == said.Groups[1].Value))),
        (@"any (\w+) hero's card", static (item, said) => Enum.GetValues<GRADE_TYPE>().Any(grade => HeroLooks.GradeName(grade) == said.Groups[1].Value && BlankCards.Of(grade).ItemKey == item.Key)),
        (@"cards of the (\w+) hero you name", static (item, said) => HeroLooks.GradeName(Enum.Parse<GRADE_TYPE>(item.itemDetailKey)) == said.Groups[1].Value),
        (@"Hatches in the Warm Spot in (\d+ minutes|an hour)", static (item, said) =>
            Logic_Tamagotchi.GetEggHatchTime(Logic_Tamagotchi.EGG_ITEM_KEYS.ToList().IndexOf(item.Key)) == 60 * (int.TryParse(said.Groups[1].Value.Split(' ')[0], CultureInfo.InvariantCulture, out var minutes) ? minutes : 60)),
        ("grows by an hour", static (_, _) => Logic_Tamagotchi.BiscuitExp == 60 * Logic_Tamagotchi.normalExp),
        ("Adds half to one catch", static (_, _) => FishingCatch.BonusOf(100, 1) == 50),
        ("ball pays (twice|three times|five times)", static (item, said) => RowsOf<TableEventGachaData>("EventGacha").Where(row => row.rewardType == item.Key)
            .All(row => row.rewardCount == said.Groups[1].Value switch { "twice" => 2, "three times" => 3, _ => 5 })),
        ("comes every half hour", static (item, _) => RowsOf<TableEventInfoData>("EventInfo").Where(row => row.tblPreset.engItem == item.Key).All(static row => row.engLeftTime == 1800)),
        ("Ten of them, and the attic has one more", static (item, _) => item.Key == RuinsSystem.Token && RuinsSystem.GoldCount == 10),
        ("One in five is an heirloom", static (item, _) => Shares(item.itemDetailKey).Where(static share => share.Item.itemGrade == GRADE_TYPE.LEGEND).Sum(static share => share.Rate) is > 0.199f and < 0.201f),
        ("A title for one week", static (item, _) => TableAccess.GetTablePortraitData(item.itemDetailKey)!.expTime == 7 * 24),
        ("Any two are a pair, and a pair unravels into odds", static (item, _) => TableAccess.GetTableEX_ItemData(item.itemDetailKey) is { rCnt: 2, item: "Item004010" }),
        ("Engraving wax", static (item, _) => Shares(item.itemDetailKey).All(static share => share.Item.Key == Engraving.Wax)),
        ("choose one thing|Opens to a surprise", static (item, _) => Shares(item.itemDetailKey).Count > 1),
        ("(More places|One more place) in the (other )?bag", static (item, said) => Changes(() => said.Groups[2].Length > 0 ? Bag.aInven : Bag.nInven, item)),
        ("Good for one day", static (item, _) => Changes(static () => Bag.couponLeftTime, item) && Bag.couponLeftTime - APIManager.GetNowUnixTime() == 86_400),
        ("only at the Garden Party", static (item, _) => TableAccess.GetTableEquipData(item.itemDetailKey)!.category is >= TableEquipData.FirstEventCategory and < TableEquipData.FirstPartCategory),
    ];

    /// <summary>Texts whose promise no row holds, and where it is kept instead.</summary>
    private static readonly (string Says, string Where)[] Elsewhere =
    [
        ("Redraws your upgrades in a Keyhole|Draws a keyhole upgrade again", "the tests of the Keyholes redraw with both"),
        ("Opens to a keepsake|Drops an Underfloor card", "the tests of the pub draw with them"),
        ("standing at the Office", "the tests of the Office pay it in"),
        ("Skips one notice|No more notices", "the tests of the notices spend them"),
        ("one smaller option|engraving|added option|Adds an option", "the tests of gear and crests spend them"),
        ("pass|better half of the season|Raises your level|level of your deliveries", "it is counted when it comes, and never held"),
        ("goods in a party's shop|Pays your way into an event", "it stands for the goods of whichever event runs"),
        ("richer water|begins at half your best|Opens balls|Turns both tiers|Swept up", "the tests of the little games play with them"),
        ("Your points at Closing Time", "it is only shown"),
        ("Scorches|Freezes|Heals the whole party", "the tests of the skills that are found cast them"),
        ("It belongs to the story", "it is only shown"),
    ];

    /// <summary>
    /// An item passes when each pattern of Prices and Uses that its text matches turns out true. A
    /// text that matches neither list needs an entry in Elsewhere, or must say that it buys
    /// nothing. So a new or reworded text fails here until some pattern covers it, and a pattern
    /// that is too wide puts claims on items that never made them.
    /// </summary>
    [Fact]
    public void Every_item_is_good_for_what_it_says()
    {
        StartSample();
        User.Level = 60;
        var broken = new List<string>();
        // Reads each column once, before the loop, because SpentIn walks a whole sheet by
        // reflection and the loop asks for the same columns again and again.
        var prices = Prices.Select(static price => price.Column).Distinct().ToDictionary(static column => column, SpentIn);
        // Items without a description claim nothing, and those that JustJokes picks out have texts
        // that aren't meant as claims.
        foreach (var item in RowsOf<TableItemData>("Item").Where(static item => item.uDesc.Length > 0 && !JustJokes(item)))
        {
            var text = UtilDunmere.Localize(item.uDesc);
            // One phrase can stand for several columns, and the item must then be a price in each.
            // "first stars" matches the patterns of reqItem1 and reqItem2, while "last star"
            // matches that of reqItem3 alone.
            var columns = Prices.Where(price => Regex.IsMatch(text, price.Says)).Select(static price => price.Column).ToList();
            // The match is kept beside its check, because many checks read the groups: the name of
            // a service, the grade of a card, or the minutes of an egg. "Hatches in the Warm Spot
            // in 30 minutes" gives 30, which must come to 1,800 seconds.
            var uses = Uses.Select(use => (use.IsTrue, Said: Regex.Match(text, use.Says))).Where(static use => use.Said.Success).ToList();
            // Looks from the text to the rows: a claimed price that the column doesn't hold is a
            // broken promise. The other way round, a price that the text leaves out goes
            // unreported.
            broken.AddRange(columns.Where(column => !IsSpent(item, prices[column])).Select(column => $"{item.Key} is no price in {column}: {text}"));
            // Some checks add one of the item and leave it with the player, so the stock grows as
            // the loop goes on. They compare before with after and don't count on a starting
            // amount. Checks on chances multiply the rates down nested drops: half a chance of a
            // table that gives something at 0.4 counts as 0.2.
            broken.AddRange(uses.Where(use => !use.IsTrue(item, use.Said)).Select(use => $"{item.Key}: it isn't so that \"{use.Said.Value}\""));
            // Leaving out the first letter catches both "Buys nothing" and "buys nothing". Such an
            // item must be missing from every column listed in Prices. Taking this branch also
            // spares it the complaint below about texts that no pattern knows.
            if (text.Contains("uys nothing", StringComparison.Ordinal)) broken.AddRange(prices.Where(column => IsSpent(item, column.Value)).Select(column => $"{item.Key} is a price in {column.Key}: {text}"));
            else if (columns.Count + uses.Count == 0 && !Array.Exists(Elsewhere, other => Regex.IsMatch(text, other.Says))) broken.Add($"{item.Key}: nobody knows whether it is so that \"{text}\"");
        }
        Assert.True(broken.Count == 0, string.Join('\n', broken));
    }

    /// <summary>"From level 39" means that the way there is shut on level 38. The Cupboard and the Underfloor also ask for a building or a season.</summary>
    [Fact]
    public void A_place_that_gives_an_item_opens_on_the_level_that_it_names()
    {
        StartSample();
        var broken = new List<string>();
        // Ways with DUNGEON or ABYSS in their key are left out, because a level alone doesn't open
        // them.
        foreach (var place in RowsOf<TableItemNaviContentsData>("ItemNaviContents").Where(static place => place.guideDesc.Length > 0 && !place.eventKey.Contains("DUNGEON") && !place.eventKey.Contains("ABYSS")))
        {
            // A text that names no level has nothing to check here.
            if (Regex.Match(UtilDunmere.Localize(place.guideDesc), @"[Ff]rom level (\d+)") is not { Success: true } said) continue;
            var level = int.Parse(said.Groups[1].Value, CultureInfo.InvariantCulture);
            // Both sides of the border count. For "from level 39" the way must be shut on 38 and
            // open on 39, which gives (false, true); a way that opens too early fails just like
            // one that opens too late. The message asks again, so a failure follows the way two
            // more times.
            if ((IsOpen(level - 1), IsOpen(level)) != (false, true)) broken.Add($"{place.Key} {place.eventKey} {(IsOpen(level - 1), IsOpen(level))}: {UtilDunmere.Localize(place.guideDesc)}");

            // Tries the way as a player on the shown level would find it, and leaves no popup
            // behind, so that the calls don't depend on one another.
            bool IsOpen(int shown)
            {
                // Unlocks stay with the player once they are opened. Without clearing them, the
                // try on a high level would leave the next place open on a low one.
                User.dBtn = User.dfBtn = User.gBtn = User.rdBtn = User.rnBtn = User.bhBtn = false;
                // The stored level is one below the shown one, so level 39 on the screen is 38
                // here.
                User.Level = shown - 1;
                // Opens what is due on this level, as the flags were just cleared. The list is
                // fixed first, because opening an unlock can change which ones are due while they
                // are being walked.
                foreach (var unlock in DungeonManager.Modes.Select(DungeonManager.ModeOf).OfType<DungeonSystem>().SelectMany(static mode => mode.Unlocks).Where(static unlock => unlock.IsDue).ToList()) unlock.Open();
                // The answer is kept before the popups go, since following a way may open one.
                var isOpen = ItemRoutes.Follow(place.eventKey);
                UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
                Play(0.3);
                return isOpen;
            }
        }
        Assert.True(broken.Count == 0, string.Join('\n', broken));
    }

    /// <summary>A pack whose text begins with a number brings so many of one thing.</summary>
    [Fact]
    public void A_pack_brings_as_much_as_its_text_says()
    {
        StartSample();
        // Takes the number at the very start of the text, with its commas, if a space follows it.
        // "1,200 " is caught whole, and packs whose text begins with a word are left out.
        var packs = RowsOf<TableShopData>("Shop").Select(static pack => (pack, Said: Regex.Match(UtilDunmere.Localize(pack.descKey), @"^(\d[\d,]*) "))).Where(static pack => pack.Said.Success).ToList();
        // The check below would pass on an empty list, so a pattern that no longer finds any pack
        // has to fail here.
        Assert.NotEmpty(packs);
        // The invariant culture reads the comma as a thousands separator, so "1,200" becomes 1200.
        // It is enough that one entry of the pack has that amount.
        Assert.All(packs, static pack => Assert.Contains(float.Parse(pack.Said.Groups[1].Value, CultureInfo.InvariantCulture), pack.pack.amountMinList));
    }

    /// <summary>What gear and crests do stands in numbers beside the text, clothes do nothing, and a keepsake's text is held to a run with those of the skills.</summary>
    private static bool JustJokes(TableItemData item) => item.itemType is ITEM_TYPE.SKIN || (item.itemType == ITEM_TYPE.ITEM && !item.IsEventGear)
        || (item.itemType == ITEM_TYPE.CHARM && TableAccess.GetTableCharmData(item.itemDetailKey)!.desc == item.uDesc);

    /// <summary>
    /// A resource can stand in a price column under its item key or under the name in
    /// itemDetailKey. The second is tried for resources alone, because for other types that field
    /// points to something else, such as a drop table or a portrait.
    /// </summary>
    private static bool IsSpent(TableItemData item, HashSet<string> prices) => prices.Contains(item.Key) || (item.itemType == ITEM_TYPE.RESOURCE && prices.Contains(item.itemDetailKey));

    /// <summary>
    /// Sites name their needs by resource, so the detail key is looked up here and not the item's
    /// own key. The filter keeps sites for visitors apart from the rest of the town.
    /// </summary>
    private static bool BuildsAny(TableItemData item, Func<TableWorldBuildingData, bool> isMeant) =>
        RowsOf<TableWorldBuildingData>("WorldBuilding").Where(isMeant).Any(site => site.needResources.Contains(item.itemDetailKey));

    /// <summary>
    /// Gathers everything that stands in one column as text, so that keys, resource types and
    /// currencies can be compared with an item in the same way.
    /// </summary>
    private static HashSet<string> SpentIn(string column)
    {
        // "Shop.priceType" means the property priceType on the rows of the sheet Shop.
        var (sheet, name) = (column.Split('.')[0], column.Split('.')[1]);
        // A cell may hold one value or a list, and lists are spread out. A string can also be
        // walked, letter by letter, so it is kept whole. Currencies are first turned into what
        // ProductData.CurrencyOf gives, because their own names needn't be those of the resources.
        return [.. RowsOf<ITableData>(sheet).Select(row => row.GetType().GetProperty(name)!.GetValue(row))
            .SelectMany(static cell => cell is IEnumerable many and not string ? many.Cast<object>() : [cell!])
            .Select(static entry => entry is CURRENCY_TYPE currency ? $"{ProductData.CurrencyOf(currency)}" : $"{entry}")];
    }

    /// <summary>
    /// "Artifacts" leads to GetTableArtifactsDictionary. The empty list of types picks the overload
    /// without parameters, and a row that isn't a T throws when it is reached.
    /// </summary>
    private static IEnumerable<T> RowsOf<T>(string sheet) where T : ITableData =>
        ((IDictionary)typeof(TableAccess).GetMethod($"GetTable{sheet}Dictionary", [])!.Invoke(null, null)!).Values.Cast<T>();

    /// <summary>The heroes whose stitches it pays for.</summary>
    private static List<TableUnitData> Sewers(RESOURCE_TYPE resource) =>
        [.. RowsOf<TableUnitData>("Unit").Where(hero => hero.IsHero && Logic_Rune.HasGroupRune(hero.Key) && RowsOf<TableRuneGrowthData>("RuneGrowth").Any(row => row.GetUpgradeResourceType(hero.Key) == resource))];

    /// <summary>What can come out of it, each with its chance.</summary>
    private static List<(TableItemData Item, float Rate)> Shares(string drops) => TableAccess.GetTableDropItemData(drops) is not { } row ? [(TableAccess.GetTableItemData(drops)!, 1)]
        : [.. row.itemKeys.Zip(row.itemRates).SelectMany(static entry => Shares(entry.First).Select(share => (share.Item, share.Rate * entry.Second)))];

    /// <summary>Whether one more of it makes a difference there.</summary>
    private static bool Changes<T>(Func<T> figure, TableItemData item)
    {
        // The figure is a function and not a value, because it has to be read once before the item
        // comes and once after. The item isn't taken back, so a caller can go on to look at what
        // it did, as the check of the one-day coupon does.
        var before = figure();
        Bag.AddInventoryItem(item.Key, 0, 1, null, show: false);
        return !Equals(before, figure());
    }
}
