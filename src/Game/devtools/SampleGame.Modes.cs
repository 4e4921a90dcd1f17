namespace Tovrin;

public static partial class SampleGame
{
    /// <summary>Keys to Cupboards below, at and above the party's strength.</summary>
    [SampleShare]
    private static void AddKeys()
    {
        foreach (var (key, count) in new[] { ("Item000001", 3), ("Item000000", 2), ("Item000002", 1), ("Item000005", 1) })
            UserDataManager.UserInventory.AddInventoryItem(key, 0, count, null, show: false);
    }
}
