namespace Tovrin;

public static partial class SampleGame
{
    /// <summary>The outings of his level are known to him; his keys lead below, to and above the party's strength.</summary>
    [SampleShare]
    private static void AddOutings()
    {
        var user = UserDataManager.User;
        user.tBtn = user.ddBtn = user.dBtn = user.gBtn = user.dfBtn = true;
        foreach (var (key, count) in new[] { ("Item000001", 3), ("Item000000", 2), ("Item000002", 1), ("Item000005", 1) })
            UserDataManager.UserInventory.AddInventoryItem(key, 0, count, null, show: false);
    }

    /// <summary>He has had this level for some time: the outings that it opens are no news, which would lie over what is to be seen.</summary>
    internal static void Raise(int level)
    {
        var user = UserDataManager.User;
        user.Level = level;
        (user.rnBtn, user.rdBtn, user.bhBtn) =
            (ModeUnlock.HasLevel("Define_RUINS_OPEN_LEVEL"), ModeUnlock.HasLevel("Define_RAID_OPEN_LEVEL"), ModeUnlock.HasLevel("Define_BOSSHUNT_OPEN_LEVEL"));
    }
}
