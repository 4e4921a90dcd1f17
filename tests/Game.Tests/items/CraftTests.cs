/*
 * Checks how limited crafts are counted, blocked and reset. The constructor registers the rows
 * before Begin, then tests add counts and move time with ChangeDay or ChangeWeek. HasCraft and
 * FindCraftCount show the result.
 */
namespace Tovrin.Tests;

public class CraftTests : GoodsTest
{
    public CraftTests()
    {
        Rows("Craft",
            ["A", "itemKey=Tea", "craftGroup=7", "craftResetType=WEEKLY", "craftCount=2"],
            ["B", "itemKey=Tea", "craftGroup=7", "craftResetType=WEEKLY", "craftCount=2"],
            ["Daily", "craftResetType=DAILY", "craftCount=1"],
            ["Once", "craftResetType=ETERNAL", "craftCount=1", "endTime=1"],
            ["Over", "craftResetType=MONTHLY", "craftCount=1", "endTime=1"],
            ["Free", "craftResetType=NONE"]);
        Begin();
    }

    private static UserCraft Craft => User.Craft;

    [Fact]
    public void A_group_shares_its_limit_until_its_period_ends()
    {
        // B has no counter yet, so it reads -1. Two crafts of A then fill the limit of 2 for both,
        // since they share group 7.
        Assert.Equal(-1, Craft.FindCraftCount("B"));
        Craft.AddCraftCount("A", 1);
        Craft.AddCraftCount("A", 1);
        Craft.ChangeDay();
        Assert.Equal((false, false, 2), (Craft.HasCraft("A"), Craft.HasCraft("B"), Craft.FindCraftCount("B")));

        Craft.ChangeWeek();
        Assert.True(Craft.HasCraft("B"));
    }

    [Fact]
    public void A_new_day_keeps_only_the_counters_that_still_limit_something()
    {
        foreach (var key in (string[])["Daily", "Once", "Over", "Free", "Vanished"]) Craft.AddCraftCount(key, 1);
        Craft.ChangeDay();
        // Daily restarts at 0 and Once keeps its 1, while the other counters go.
        Assert.Equal([("Daily", 0), ("Once", 1)], Craft.CraftDatas.Select(counter => (counter.Key, counter.CraftCount)));
    }

    [Fact]
    public void An_undo_after_midnight_gives_no_extra_craft()
    {
        Craft.AddCraftCount("Daily", 1);
        Craft.ChangeDay();
        // The count stops at 0; at -1, the next craft would leave Daily open.
        Craft.AddCraftCount("Daily", -1);
        Craft.AddCraftCount("Daily", 1);
        Assert.False(Craft.HasCraft("Daily"));
    }
}
