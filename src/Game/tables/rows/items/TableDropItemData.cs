namespace Tovrin;

/// <summary>What may drop, and how often. Rates are absolute: what they leave below 1 is the chance of nothing.</summary>
public partial class TableDropItemData
{
    public List<DropItemData> DropItemDatas { get; } = [];

    public override void Initialize()
    {
        DropItemDatas.Clear();
        for (var i = 0; i < itemKeys.Count; i++)
        {
            if (i >= itemRates.Count || i >= itemCount.Count)
            {
                Log.Error($"@@ {Key} : {itemKeys[i]} has no rate or no count");
                return;
            }
            DropItemDatas.Add(new DropItemData(itemKeys[i], itemRates[i], itemCount[i]));
        }
    }

    /// <summary>One draw; null for nothing. An entry of a nested table comes with its own count.</summary>
    public DropItemData? RandomItem()
    {
        var draw = Chance.Unit;
        var sum = 0f;
        var chosen = DropItemDatas.Find(entry => draw <= (sum += entry.Rate));
        if (chosen is { ItemData: null }) return chosen.GetChildDropData()?.RandomItem();
        if (chosen?.ItemData?.itemType != ITEM_TYPE.ITEM_CAT) return chosen;
        return chosen.ItemData.GetCategoryItem() is { } item ? new DropItemData(item.Key, 0, chosen.Count) : null;
    }

    /// <summary>One draw with a better chance of a legend, whatever grade is named.</summary>
    public DropItemData? RandomItem(GRADE_TYPE type, float Uprate) => Logic_Dungeon.AdjustLegendaryRate(DropItemDatas, Uprate);

    /// <summary>0 for a drop without a level.</summary>
    public int GetItemLevel() => minLv == 0 || MaxLv == 0 ? 0 : Chance.Range(minLv, MaxLv + 1);

    /// <summary>Everything that may come out, for the lists that the player sees.</summary>
    public List<DItemData> GetAllItemDatas()
    {
        var items = new List<DItemData>();
        foreach (var entry in itemKeys.Zip(itemCount, static (key, count) => new DropItemData(key, 0, count)))
        {
            if (entry.ItemData is { } item)
                items.AddRange(item.GetAllCategoryItem()?.Select(each => new DItemData(each.Key, entry.Count)) ?? [new DItemData(entry.Key, entry.Count)]);
            else if (entry.GetChildDropData() is { } table)
                items.AddRange(table.GetAllItemDatas());
            else
                Log.Error($"@@ {Key} : {entry.Key} is neither an item nor a drop table");
        }
        return items;
    }

    /// <summary>Each item that a draw may give, at its chance.</summary>
    public IEnumerable<DropItemData> Outcomes() => DropItemDatas.SelectMany(static entry =>
        entry.GetChildDropData() is { } table ? table.Outcomes().Select(drop => new DropItemData(drop.Key, entry.Rate * drop.Rate, drop.Count))
        : entry.ItemData?.GetAllCategoryItem() is { } items ? items.Select(item => new DropItemData(item.Key, entry.Rate / items.Count, entry.Count))
        : [entry]);

    /// <summary>The hero of the next season must not drop before the season begins.</summary>
    public void RemoveNextSeasonItem()
    {
        if (UserDataManager.UserShop.CurrentPassData?.nextHero is not { Length: > 0 } next) return;
        if (next == "Unit000037")
            DropItemDatas.RemoveAll(static entry => entry.Key is "Item19909030" or "Item19909130");
        else if (TableAccess.GetTableUnitData(next) is { } hero)
            DropItemDatas.RemoveAll(entry => entry.ItemData is { category: 199 } item && item.index == hero.category);
    }
}
