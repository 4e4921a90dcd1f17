/*
 * Keeps the player's craft counters and answers whether a recipe may be made and how often it was.
 * Recipes with the same non-zero craftGroup share one count, which AddCraftCount writes to each
 * counter of the group. The Change methods pass a new day, week or month on to the counters, and a
 * new day also clears out the obsolete ones.
 */
namespace Tovrin;

/// <summary>The counters behind the limits of recipes.</summary>
public class UserCraft
{
    public List<CraftData> CraftDatas { get; set; } = [];

    /// <summary>The counters whose recipe still exists.</summary>
    private IEnumerable<CraftData> Known => CraftDatas.Where(static counter => counter.tblCraftData is not null);

    /// <param name="count">Below 0 takes crafts back.</param>
    public void AddCraftCount(string key, int count)
    {
        var counter = Known.FirstOrDefault(counter => counter.Key == key);
        if (counter is null)
        {
            CraftDatas.Add(counter = new CraftData(key));
            counter.Init();
        }
        // Recipes without a reset period get a counter but are not counted.
        if (counter.ResetType == PURCHASE_RESET_TYPE.NONE) return;

        // Group 0 means no group, so such a counter stands alone. For a group with counts 2 and 0,
        // a craft gives max 2 + 1 = 3 for both; an undo gives min 0 - 1, held at 0.
        var group = counter.craftGroup == 0 ? [counter] : CraftDatas.FindAll(other => other.craftGroup == counter.craftGroup);
        var counts = group.Select(static member => member.CraftCount);
        // The period may have ended between a craft and its undo.
        var total = Math.Max((count >= 0 ? counts.Max() : counts.Min()) + count, 0);
        foreach (var member in group) member.CraftCount = total;
    }

    /// <summary>Whether the recipe may be crafted now.</summary>
    public bool HasCraft(string key)
    {
        // An ungrouped counter decides alone. Otherwise all counters of the group must agree, even
        // if this recipe has none yet; no group, an unknown key or no counters at all means yes.
        if (Known.FirstOrDefault(counter => counter.Key == key) is { craftGroup: 0 } alone) return alone.IsExpire();
        var group = TableAccess.GetTableCraftData(key)?.craftGroup ?? 0;
        return group == 0 || Known.Where(counter => counter.craftGroup == group).All(static counter => counter.IsExpire());
    }

    /// <summary>The count to show beside a recipe, -1 for none.</summary>
    public int FindCraftCount(string key)
    {
        if (TableAccess.GetTableCraftData(key) is not { } row) return -1;
        var sameProduct = CraftDatas.FindAll(counter => counter.tblCraftData?.itemKey == row.itemKey);
        var alone = sameProduct.FindAll(static counter => counter.craftGroup == 0);
        // If the product has ungrouped counters, only the one with this key counts. Otherwise the
        // highest count among the product's counters is shown.
        return (alone.Count > 0 ? alone.Find(counter => counter.Key == key) : sameProduct.MaxBy(static counter => counter.CraftCount))?.CraftCount ?? -1;
    }

    /// <summary>Drops the counters that limit nothing any more.</summary>
    public void RemoveCraftList(string? key) => CraftDatas.RemoveAll(counter => counter.tblCraftData switch
    {
        null => true,
        { craftResetType: PURCHASE_RESET_TYPE.ETERNAL } => false,
        { craftResetType: PURCHASE_RESET_TYPE.NONE } when counter.CraftCount == 0 || string.IsNullOrEmpty(key) || counter.Key == key => true,
        var row => row.endTime != 0 && row.endTime < APIManager.GetNowUnixTime(),
    });

    public void ChangeDay()
    {
        // The counters move on first, then the clean-up judges them. With a null key it drops all
        // counters of recipes without a period.
        CraftDatas.ForEach(static counter => counter.ChangeDay());
        RemoveCraftList(null);
    }

    public void ChangeWeek() => CraftDatas.ForEach(static counter => counter.ChangeWeek());

    public void ChangeMonth() => CraftDatas.ForEach(static counter => counter.ChangeMonth());

    public void Clear() => CraftDatas.Clear();
}
