/*
 * Lets tests set and read what the sample player holds, read toasts out of the log and text out of
 * the open popup, and make the rehearsed server refuse saves.
 */
namespace Tovrin.Tests;

/// <summary>The sample game, for the screens of goods.</summary>
public abstract class GoodsPlayTest : PlayTest
{
    protected const string Wick = "Unit000001";

    protected static UserInventory Bag => UserDataManager.UserInventory;

    protected IEnumerable<string> Toasts => Logged.Where(static line => line.Contains("Toast: ")).Select(static line => line.Split("Toast: ")[1]);

    protected static List<string> Saves => UserDataAPIManager.Instance.RehearsedTriggers;

    protected static int Held(string key) => Logic_ItemNavigation.GetItemCount(key);

    protected static void Hold(string key, int count)
    {
        // Takes the whole stock away first, so the count becomes exact instead of being added: 7
        // held and 100 asked for gives 100, and 0 leaves none.
        if (Held(key) > 0) Logic_Inventory.RollbackUserItem(key, Held(key));
        if (count > 0) Bag.AddInventoryItem(key, 0, count, null, show: false);
    }

    /// <summary>
    /// Needs an open popup; it fails on null when none is there.
    /// </summary>
    protected static bool Shows(string text) => Eyes.Popup!.OwnerView!.Object.GetAllBelow<Label>(alsoInactive: false).Exists(label => label.Text.Contains(text));

    /// <summary>The server refuses all saves, or takes them again.</summary>
    protected static void RefuseSaves(bool refuses)
    {
        if (refuses) UserDataAPIManager.Instance.Rehearse(SavePatchResultType.ApiFail);
        else UserDataAPIManager.Instance.Rehearse();
    }
}
