/*
 * Draws many times from each recipe with a shown range and from the rewards of the first boss
 * hunt, and checks that the results fill the range in the text exactly.
 */
namespace Tovrin.Tests;

public class ShownRangeTests : GoodsTest
{
    /// <summary>Both ends included, and nothing beside them.</summary>
    [Fact]
    public void Every_number_of_a_shown_range_comes()
    {
        Begin();
        foreach (var recipe in TableAccess.RowsOf(TableAccess.GetTableCraftDictionary()).Where(static recipe => recipe.viewMaxLv != 0))
            AssertComes(Recipes.Description(recipe), () => NumberIn(new EquipmentItemData(recipe.itemKey, Recipes.LevelOf(recipe), isPollution: recipe.abyssEquip).LevelText()));

        var guest = TableAccess.RowsOf(TableAccess.GetTableBossHuntDungeonDictionary()).First();
        foreach (var (thing, range) in UtilDunmere.GetMinMaxBossHuntReward(guest).Index()) AssertComes(range, () =>
        {
            List<DropItemData> things = [];
            guest.CreateRandomDrop(things);
            return things[thing].Count;
        });
    }

    private static void AssertComes(string range, Func<int> draw)
    {
        var ends = range.Split('-').Select(NumberIn).ToArray();
        // The draws are cut down to their different values in rising order, so a text of 3-5
        // demands 3, 4 and 5: a missing number fails as surely as one outside.
        Assert.Equal(Enumerable.Range(ends[0], ends[1] - ends[0] + 1), Enumerable.Range(0, 2000).Select(_ => draw()).Distinct().Order());
    }

    /// <summary>
    /// Only the last piece between spaces and dots is read, so "Lv. 12" gives 12.
    /// </summary>
    private static int NumberIn(string text) => int.Parse(text.Split([' ', '.'], StringSplitOptions.RemoveEmptyEntries)[^1], System.Globalization.CultureInfo.InvariantCulture);
}
