using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>A stack of one item at one level. It may stay in the bag with nothing in it.</summary>
public class InventoryItemData
{
    private TableItemData? _row;

    public InventoryItemData()
    {
    }

    public InventoryItemData(string key, int level, int count, long uid = 0) => (this.key, this.level, this.count, UID) = (key, level, count, uid);

    public string key { get; set; } = "";

    public int level { get; set; }

    public int count { get; set; }

    /// <summary>When the stack was begun, in Unix seconds; 0 for one that is only shown.</summary>
    [SavedTime(SavedTime.None)] public long UID { get; set; }

    [JsonIgnore] public TableItemData? TableItemData => _row ??= TableAccess.GetTableItemData(key);
}
