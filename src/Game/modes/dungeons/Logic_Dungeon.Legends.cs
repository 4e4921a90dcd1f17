namespace Tovrin;

/// <summary>Drops with a better chance of a legend.</summary>
public static partial class Logic_Dungeon
{
    /// <summary>
    /// One of the entries, with the legends' share raised and the others sharing the rest: something always drops. Inside a
    /// nested table the factor counts once, among the list's own items twice.
    /// </summary>
    public static DropItemData? AdjustLegendaryRate(List<DropItemData> entries, float factor)
    {
        foreach (var entry in entries)
        {
            if (entry.GetChildDropData() is { } nested) Rebalance(nested.DropItemDatas, factor);
            else entry.IncRate *= factor;
        }
        Rebalance(entries, factor);
        var drawn = Draw(entries);
        if (drawn?.GetChildDropData() is { } table) drawn = Draw(table.DropItemDatas);
        foreach (var entry in entries)
        {
            entry.InitRate();
            entry.GetChildDropData()?.DropItemDatas.ForEach(static inner => inner.InitRate());
        }
        return drawn;
    }

    private static void Rebalance(List<DropItemData> entries, float factor)
    {
        var items = entries.FindAll(static entry => entry.ItemData is not null);
        var legends = items.Where(IsLegend).Sum(static entry => entry.IncRate);
        var others = items.Where(static entry => !IsLegend(entry)).Sum(static entry => entry.IncRate);
        if (legends <= 0) return;
        foreach (var entry in items)
        {
            if (IsLegend(entry)) entry.IncRate *= factor;
            else if (others > 0) entry.IncRate *= (1 - (legends * factor)) / others;
        }
    }

    private static bool IsLegend(DropItemData entry) => entry.ItemData?.itemGrade == GRADE_TYPE.LEGEND;

    private static DropItemData? Draw(List<DropItemData> entries)
    {
        var (draw, sum) = (Chance.Unit, 0f);
        return entries.Find(entry => draw <= (sum += entry.IncRate)) ?? entries.GetLast();
    }
}
