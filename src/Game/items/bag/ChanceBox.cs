namespace Tovrin;

/// <summary>A box of chance, or a thing that is exchanged by the handful: what may be in it, and what comes out.</summary>
public sealed class ChanceBox
{
    private readonly string _key;
    private readonly string _reason;
    private readonly TableDropItemData? _drops;

    /// <summary>How many of the item one draw takes.</summary>
    private readonly int _price;

    /// <param name="isMissing">The player came here for something that he lacks.</param>
    public ChanceBox(TableItemData box, bool isMissing)
    {
        _key = box.Key;
        _reason = isMissing ? RSN_KEY.RECHARGE : box.itemType == ITEM_TYPE.ITEM_RAN ? RSN_KEY.IT_RAN : RSN_KEY.IT_EX;
        var exchange = box.itemType == ITEM_TYPE.ITEM_EX ? TableAccess.GetTableEX_ItemData(box.itemDetailKey) : null;
        _drops = TableAccess.GetTableDropItemData(exchange?.item ?? box.itemDetailKey);
        _price = Math.Max(exchange?.rCnt ?? 1, 1);
        var factor = Math.Max(exchange?.gCnt ?? 1, 1);
        Contents = (_drops?.GetAllItemDatas() ?? ItemsOf(exchange?.item)).ConvertAll(entry => entry with { Count = entry.Count * factor });
    }

    public List<DItemData> Contents { get; }

    /// <summary>So many can be opened.</summary>
    public int Most => Bag.GetInventoryItemCount(_key) / _price;

    private static UserInventory Bag => UserDataManager.UserInventory;

    /// <returns>What was in them, without the blanks; null when the player has too few.</returns>
    public List<RewardData>? Open(int count) => Contents.Count > 0 && Bag.UseInventoryItem(_key, 0, count * _price, _reason)
        ? [.. Enumerable.Range(0, count).Select(_ => GrantOne()).OfType<RewardData>()]
        : null;

    private static List<DItemData> ItemsOf(string? key) =>
        TableAccess.GetTableItemData(key) is { } item ? (item.GetAllCategoryItem() ?? [item]).ConvertAll(static each => new DItemData(each.Key, 1)) : [];

    /// <returns>Null for a blank.</returns>
    private RewardData? GrantOne()
    {
        var (key, count) = _drops is null ? Contents[Chance.Range(0, Contents.Count)]
            : _drops.RandomItem() is { } drop ? new DItemData(drop.Key, drop.Count)
            : default;
        if (TableAccess.GetTableItemData(key) is not { } item) return null;
        var reward = item.itemType switch
        {
            ITEM_TYPE.RESOURCE => new RewardData(REWARD_TYPE.RESOURCE, item.itemDetailKey, count),
            ITEM_TYPE.HERO => new RewardData(REWARD_TYPE.HERO, item.itemDetailKey, count),
            _ => new RewardData(REWARD_TYPE.ITEM, key, count),
        };
        var level = item.itemType == ITEM_TYPE.ITEM ? _drops?.GetItemLevel() ?? 0 : 0;
        Bag.AddInventoryItem(key, level, count, _reason, show: false);
        return reward;
    }
}
