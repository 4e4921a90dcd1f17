namespace Tovrin;

/// <summary>What a run or a camp has gathered, for its result. These tallies are never saved and never touch the wallet.</summary>
public partial class HeroManager
{
    /// <summary>Items from this category on go into the bag as soon as they drop.</summary>
    private const int FirstGrantedAtOnce = 9000;

    public Dictionary<RESOURCE_TYPE, int> DropResources { get; } = [];

    public Dictionary<string, int> DropItems { get; } = [];

    /// <summary>What taking equipment apart has brought.</summary>
    public Dictionary<string, int> DecomposeItems { get; } = [];

    /// <summary>In the world only a camp keeps count.</summary>
    private bool KeepsTally => IsCamp || !MapManager.Instance.IsWorld;

    public void AddDropItem(string key, int value, bool force = false)
    {
        if (!(force || KeepsTally) || TableAccess.GetTableItemData(key) is not { itemType: not ITEM_TYPE.SKILL } row) return;
        if (row.itemType != ITEM_TYPE.RESOURCE) Tally(DropItems, key, value);
        else AddDropResource(Enum.TryParse<RESOURCE_TYPE>(row.itemDetailKey, ignoreCase: true, out var type) ? type : RESOURCE_TYPE.NONE, value, force);
    }

    /// <param name="force">Also outside a camp, and beyond what the wallet has room for.</param>
    public void AddDropResource(RESOURCE_TYPE resourceType, int value, bool force = false)
    {
        if (value == 0 || !(force || KeepsTally)) return;
        if (!force && (long)UserDataManager.User.GetMaxResource(resourceType) - UserDataManager.User.GetResource(resourceType) is var room && value > room)
        {
            if (room < 1) return;
            value = (int)room;
        }
        if (resourceType is >= RESOURCE_TYPE.RUNE_RARE and <= RESOURCE_TYPE.RUNE_INT)
            PopoverManager.ShowInstantToastText(INSTANT_TOAST.RESOURCE, resourceType.ToString(), value);
        Tally(DropResources, resourceType, value);
    }

    public int GetDropResource(RESOURCE_TYPE resourceType) => KeepsTally ? DropResources.GetValueOrDefault(resourceType) : 0;

    /// <summary>At the end of a run. The tally stays, for the result to show.</summary>
    public void AddDropItemToInventory()
    {
        foreach (var (key, count) in DropItems.ToArray())
            if (TableAccess.GetTableItemData(key) is { category: < FirstGrantedAtOnce } row
                && !row.itemDetailKey.Contains("SEASON_EVENT_ASSET", StringComparison.Ordinal))
                UserDataManager.UserInventory.AddInventoryItem(key, 0, count, "DROP");
    }

    public void AddDecomposeItems(string key, int count) => Tally(DecomposeItems, key, count);

    public void ClearDrop()
    {
        DropResources.Clear();
        DropItems.Clear();
    }

    private static void Tally<TKey>(Dictionary<TKey, int> tally, TKey key, int count) where TKey : notnull =>
        tally[key] = (int)Math.Min(int.MaxValue, (long)tally.GetValueOrDefault(key) + count);
}
