namespace Tovrin.TableTool;

/// <summary>One way to turn goods into others.</summary>
/// <param name="Column">Where its amount stands.</param>
/// <param name="Brings">On average, where chance decides.</param>
/// <param name="IsEndless">Nothing limits how often.</param>
public sealed record Exchange(Entry Row, string Column, Amount[] Costs, Amount[] Brings, bool IsEndless = true);

/// <summary>Every exchange that the sheets allow more than once: what is bought, made, drawn, opened and taken apart. Gifts and the till are none.</summary>
public sealed class Exchanges(Book book)
{
    private const int LastLot = 99;

    /// <summary>The draws of table EventGacha: the category, the item that pays, and the row of its price.</summary>
    private static readonly (int Category, string Item, string Price)[] Draws = [(2, "Item009090", ""), (3, "Item009504", "Define_FISHING_GACHA_COST")];

    private readonly Dictionary<string, string> _items = book["Item"].Where(static item => item["itemType"] == "RESOURCE").DistinctBy(static item => item["itemDetailKey"])
        .ToDictionary(static item => item["itemDetailKey"], static item => item.Key);

    /// <summary>Those with a price of their own.</summary>
    public IEnumerable<Exchange> Bundles() => [.. Shop(), .. EventShops(), .. Crafts(), .. Underfloor(), .. SecondSpin()];

    /// <summary>Those whose worth lies in chance or skill.</summary>
    public IEnumerable<Exchange> Others() => [.. Boxes(), .. TakingApart(), .. EventDraws(), .. Casts(), .. Pub(), .. PassLevels()];

    private static IEnumerable<Amount> Pairs(Entry row, string items, string counts) => row.List(items).Zip(row.Numbers(counts), static (item, count) => new Amount(item, count));

    private double Define(string key, int index = 0) => book.Find("Define", key)!.Numbers("value")[index];

    private IEnumerable<Exchange> Shop() =>
        from row in book["Shop"]
        where row["purchaseResetType"] != "ETERNAL" && row.Number("price") > 0
        let currency = row["priceType"] == "RED_DMS" ? "RED_DIMENSIONAL_STONE" : row["priceType"]
        where _items.ContainsKey(currency)
        select new Exchange(row, "price", [new(_items[currency], row.Number("price"))], [.. Pairs(row, "rewardKeyList", "amountMinList")], row["purchaseResetType"] == "NONE" && row.Number("purchaseCount") == 0);

    private IEnumerable<Exchange> EventShops() =>
        from row in book["EventReward"]
        where row.Number("costValue") > 0
        select new Exchange(row, "costValue", [new(row["costType"], row.Number("costValue"))], [new(row["rewardType"], row.Number("rewardCount"))], row.Number("purchaseCount") == 0);

    private IEnumerable<Exchange> Crafts() =>
        from row in book["Craft"]
        where row["craftResetType"] != "ETERNAL"
        select new Exchange(row, "itemCount", [.. Pairs(row, "itemKeys", "itemCount")], [new(row["itemKey"], row.Number("itemAmount") * row.Number("craftRate"))], row.Number("craftCount") == 0);

    private IEnumerable<Exchange> Boxes() =>
        from row in book["Item"]
        where row["itemType"] is "ITEM_RAN" or "ITEM_SEL" && book.Find("DropItem", row["itemDetailKey"]) is not null
        select new Exchange(row, "itemDetailKey", [new(row.Key, 1)], [.. Drops(row["itemDetailKey"], 1)]);

    /// <summary>A drop table may name others.</summary>
    private IEnumerable<Amount> Drops(string key, double times) => book.Find("DropItem", key) is not { } table ? [new(key, times)]
        : table.List("itemKeys").Zip(table.Numbers("itemRates"), table.Numbers("itemCount")).SelectMany(drop => Drops(drop.First, times * drop.Second * drop.Third));

    private IEnumerable<Exchange> TakingApart() =>
        from row in book["Item"]
        let gear = book.Find("Equip", row["itemDetailKey"])
        where gear is not null && gear.List("dropItems").Length > 0
        select new Exchange(gear, "dropValues", [new(row.Key, 1)], [.. Pairs(gear, "dropItems", "dropValues")]);

    private IEnumerable<Exchange> EventDraws() =>
        from draw in Draws
        let lots = book["EventGacha"].Where(row => row.Number("category") == draw.Category && row.Number("index") <= LastLot).ToList()
        where lots.Count > 0
        let all = lots.Sum(static lot => lot.Number("drawWeight"))
        select new Exchange(lots[0], "drawWeight", [new(draw.Item, draw.Price == "" ? 1 : Define(draw.Price))],
            [.. lots.Select(lot => new Amount(lot["rewardType"], lot.Number("rewardCount") * lot.Number("drawWeight") / all))]);

    /// <summary>With the best tackle, where the golden water is deepest. A coupon adds half of a catch that counts for ten tickets.</summary>
    private IEnumerable<Exchange> Casts()
    {
        if (book["FishGroup"].LastOrDefault(static row => row.Number("category") == 2) is not { } water) yield break;
        var fish = water.List("fishList").Zip(water.Numbers("fishRateList"), (key, weight) => (Points: book.Find("Fish", key)!.Number("getPoint"), Weight: weight)).ToList();
        var shells = 2.5 * book.Find("Define", "Define_FISHINGHOOK_STAT")!.Numbers("value")[^1] * fish.Sum(static kind => kind.Points * kind.Weight) / fish.Sum(static kind => kind.Weight);
        yield return new Exchange(water, "fishRateList", [new("Item009079", 1)], [new("Item009504", shells)]);
        yield return new Exchange(water, "fishRateList", [new("Item009077", 1)], [new("Item009504", 10 * shells / 2)]);
    }

    private IEnumerable<Exchange> Underfloor()
    {
        var (card, price) = (_items["ABYSS_GACHA"], book.Find("Define", "Define_DIA_ABYSS_GACHA_CHANGE")!);
        yield return new Exchange(price, "value", [new(_items["DIA"], price.Number("value"))], [new(card, 1)]);
        foreach (var lots in book["AbyssGacha"].Where(static row => row.Number("index") <= LastLot).GroupBy(static row => row["category"]).Select(static lots => lots.ToList()).Take(1))
            yield return new Exchange(lots[0], "drawWeight", [new(card, Define("Define_ABYSS_GACHA_COST"))],
                [.. lots.Select(lot => new Amount(lot["rewardType"], lot.Number("rewardCount") * lot.Number("drawWeight") / lots.Sum(static other => other.Number("drawWeight"))))]);
    }

    /// <summary>Of the lucky wheel, whose first plate holds five times the chosen prize.</summary>
    private IEnumerable<Exchange> SecondSpin()
    {
        const double Plates = 8, Chosen = 5;
        var lots = book["EventGacha"].Where(static row => row.Number("category") == 1).ToLookup(static row => row["rewardGrade"]);
        var price = book.Find("Define", "Define_ROULETTE_RETRY_DIA")!;
        yield return new Exchange(price, "value", [new(_items["DIA"], price.Number("value"))],
        [
            .. lots["RARE"].Select(static lot => new Amount(lot["rewardType"], lot.Number("rewardCount") / Plates)),
            .. lots["LEGEND"].Select(lot => new Amount(lot["rewardType"], lot.Number("rewardCount") * Chosen / Plates / lots["LEGEND"].Count())),
        ], IsEndless: false);
    }

    /// <summary>With all tiers bought. Each can be had once, but the next season has them again.</summary>
    private IEnumerable<Exchange> PassLevels()
    {
        var events = book["PassGroup"].Where(static pass => pass["silverPassKey"] != "").Select(static pass => pass["category"]).ToHashSet();
        return from level in book["PassItem"]
               let price = Define(events.Contains(level["category"]) ? "Define_EVENTPASS_LEVEL_UP_COST" : "Define_PASS_LEVEL_UP_COST")
               let tiers = ((string Reward, string Amount)[])[("freeReward", "freeAmount"), ("premiumReward", "premiumAmount"), ("goldReward", "goldAmount"), ("goldReward2", "goldAmount2")]
               select new Exchange(level, "premiumAmount", [new(_items["DIA"], price)],
                   [.. tiers.Where(tier => level[tier.Reward] != "").Select(tier => new Amount(level[tier.Reward], level.Number(tier.Amount)))]);
    }

    /// <summary>The first card of a line-up. The cards themselves cannot be turned into anything else.</summary>
    private IEnumerable<Exchange> Pub()
    {
        var cost = book.Find("Define", "Define_PUB_COST")!;
        yield return new Exchange(cost, "value", [new(_items["GOLD"], cost.Number("value"))],
            [new(_items["PUB_MILEAGE"], (Define("Define_PUB_MILEAGE_MIN") + Define("Define_PUB_MILEAGE_MAX")) / 2 * Define("Define_PUB_MILEAGE_ADD"))]);
    }
}
