/*
 * Checks the sheets behind the shop's offers in six separate passes, which Check joins into one
 * list. Three of them keep a set of what is taken, so the first row with a store id, a product or
 * a level passes and a later one is reported. Products judges a Shop row by its category, reset
 * type and sale time. Worth alone needs the rates, and compares a badge with the price that InApp
 * gives.
 */
namespace Tovrin.TableTool;

/// <summary>What the shop's code relies on in its sheets.</summary>
public static class ShopRules
{
    /// <summary>Before this stored level no offer opens by itself.</summary>
    private const int FirstPopupLevel = 11;

    /// <summary>They start a privilege, a monthly pass or a growth pack when a mail brings them, and do nothing in the bag.</summary>
    private static readonly string[] Starters = ["Item009038", "Item009039", "Item009040", "Item009047", "Item009072", "Item009107", "Item009108"];

    /// <summary>
    /// Turns a price in buttons into gleams, the unit of the rates, so that Worth can divide one by
    /// the other.
    /// </summary>
    private const int GleamsToAButton = 60;

    private const int FullPurse = 100;

    public static IEnumerable<Problem> Check(Book book, Rates rates) => [.. Purse(book), .. StoreIds(book), .. Products(book), .. Steps(book), .. Popups(book), .. Worth(book, rates)];

    /// <summary>Its server counts whole buttons.</summary>
    private static IEnumerable<Problem> Purse(Book book) => book["InApp"].Where(static row => row.Number("price") is var price && (price < 1 || price > FullPurse || price % 1 != 0))
        .Select(static row => row.Fault("price", $"a price is a whole number of buttons, and no purse holds more than {FullPurse}"));

    /// <summary>An order that comes late finds what it bought by the store's id alone.</summary>
    private static IEnumerable<Problem> StoreIds(Book book)
    {
        (string Sheet, string Column, string Word)[] sellers = [("Shop", "inappKey", ""), ("DPG", "iapKey", "delay"), ("UnitSkin", "iapKey", "skin")];
        // One set serves all three sheets, so an id used in both Shop and DPG is a clash, reported
        // on the sheet that comes later in sellers.
        var taken = new HashSet<string>();
        foreach (var (sheet, column, word) in sellers)
        {
            foreach (var row in book[sheet])
            {
                if (book.Find("InApp", row[column])?["googleID"] is not { } id)
                {
                    // A DPG row must always be sold through InApp, a Shop row only when its
                    // priceType is CASH. A UnitSkin row without one is passed over.
                    if (sheet == "DPG" || (sheet == "Shop" && row["priceType"] == "CASH")) yield return row.Fault(column, "what is paid at the till needs a row in InApp");
                }
                else if (!taken.Add(id)) yield return row.Fault(column, $"something else is sold as \"{id}\" too");
                else if (!id.Contains(word, StringComparison.Ordinal)) yield return row.Fault(column, $"its id must contain \"{word}\"");
            }
        }
    }

    private static IEnumerable<Problem> Products(Book book)
    {
        // A lookup answers an unknown product with an empty group, so products without a
        // LimitedShop row need no test of their own.
        var limited = book["LimitedShop"].ToLookup(static row => row["productKey"]);
        foreach (var row in book["Shop"])
        {
            var (category, reset, isTimed) = (row.Number("category"), row["purchaseResetType"], row.Number("purchaseTimeMinite") > 0);
            // Within category 10 the index divides the rows: those below 50 count as offers on a
            // button, the others have their badge in percent, as IsInPercent says. Both limits
            // must move together.
            var isOnButton = category is 11 or 12 || (category == 10 && row.Number("index") < 50);
            var isPackage = reset == "ETERNAL" && (category == 0 || isOnButton);
            // Read this with the next rule: a DAILY or MONTHLY row of category 0 must have no sale
            // time, but as a popup it would need one. Such a row therefore cannot pass with
            // isPopup set to 1.
            if (category == 0 && (reset is "DAILY" or "MONTHLY" || row.Key is "Shop150000" or "Shop150001") && (row["displayEvent"] != "SHOP_LEVEL" || isTimed))
                yield return row.Fault("displayEvent", "needs SHOP_LEVEL and no sale time, or it is never offered");
            if (!isTimed && (isOnButton || (row["isPopup"] == "1" && reset != "ETERNAL")))
                yield return row.Fault("purchaseTimeMinite", "without a sale time it is withdrawn as soon as it is shown");
            if (isPackage && row["priceType"] != "CASH") yield return row.Fault("priceType", "only the till remembers a package: this one would come back");
            if (isPackage && limited[row.Key].Any(static window => window.Number("endTime") == 0))
                yield return row.Fault("purchaseResetType", "a limited package without a window would come back");
            if (row.List("rewardKeyList").Intersect(Starters).Any()) yield return row.Fault("rewardKeyList", "goods go straight to the bag, where this item starts nothing");
            // Category 0 is exempt because its cell offers the choice. Categories from 800 up are
            // not checked here.
            if (category != 0 && category < 800 && row.List("rewardKeyList").Any(item => book.Find("Item", item)?["itemType"] == "HERO_SEL"))
                yield return row.Fault("rewardKeyList", "only the cell of a package lets the player choose a hero");
        }
    }

    /// <summary>A badge tells the truth. It is checked where all goods have a rate and come at once; above 90 it says that no price would do.</summary>
    private static IEnumerable<Problem> Worth(Book book, Rates rates)
    {
        foreach (var row in book["Shop"].Where(static row => (row.Number("displayValue") is > 0 and <= 90 || IsInPercent(row)) && row.Number("category") is not (14 or 27 or 31) && row.Key is not ("Shop150000" or "Shop150001")))
        {
            // Zip stops at the shorter list; ParallelLists reports the unequal lengths. A
            // displayValue of 250 in percent becomes 2.5 times.
            var (goods, shown) = (row.List("rewardKeyList").Zip(row.Numbers("amountMinList"), static (item, count) => new Amount(item, count)).ToList(), row.Number("displayValue") / (IsInPercent(row) ? 100 : 1));
            // One good without a rate makes the whole sum null, and the row is left unjudged
            // rather than judged by a part of its goods.
            if (book.Find("InApp", row["inappKey"]) is not { } sold || goods.Count == 0 || rates.Of(goods) is not { } worth) continue;
            // Goods worth 1500 gleams at a price of 5 buttons give 1500 / (5 * 60) = 5 times. A
            // badge of 5 or 4.5 passes, one of 4 is reported.
            var times = worth / (sold.Number("price") * GleamsToAButton);
            if (Math.Abs(times - shown) > 0.5) yield return row.Fault("displayValue", $"its goods are worth {times:0.0} times its price");
        }
    }

    private static bool IsInPercent(Entry row) => row.Key == "Shop280003" || (row.Number("category") == 10 && row.Number("index") > 49);

    private static IEnumerable<Problem> Steps(Book book)
    {
        var taken = new HashSet<string>();
        // All stops at the first key already taken, so the keys after it are not recorded. ToList
        // runs the query once, here: a second run would find the set filled and report every row
        // that has products.
        return book["SUG"].Where(row => !row.List("productKeys").All(taken.Add)).Select(static row => row.Fault("productKeys", "a product can be a step only once")).ToList();
    }

    private static IEnumerable<Problem> Popups(Book book)
    {
        // The levels are shared by Shop, SUG and DPG, so a popup in one sheet blocks that level
        // for the others. A level below the first is reported without being recorded.
        var taken = new HashSet<double>();
        var opening = book["Shop"].Where(static row => row["isPopup"] == "1").Concat(book["SUG"]).Concat(book["DPG"]);
        foreach (var row in opening.Where(static row => row["displayEvent"] == "SHOP_LEVEL"))
            if (row.Number("displayParam") < FirstPopupLevel || !taken.Add(row.Number("displayParam")))
                yield return row.Fault("displayParam", $"no level opens two offers, and none below {FirstPopupLevel} opens one");
    }
}
