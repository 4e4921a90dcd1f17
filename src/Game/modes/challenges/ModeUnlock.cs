namespace Tovrin;

/// <summary>Something of a mode that opens in the course of the game, once.</summary>
/// <param name="IsDue">It can open now, and hasn't yet.</param>
public sealed record ModeUnlock(string LogType, bool IsDue, Action Open)
{
    public static bool HasLevel(string define) => UserDataManager.User.Level >= UtilDunmere.DefineInt(define);

    /// <summary>A mode starts with exactly its tickets, whatever was found before.</summary>
    public static void SetTickets(string item, int count)
    {
        UserDataManager.UserInventory.RemoveInventoryItem(item, true);
        AddTickets(item, count);
    }

    public static void AddTickets(string item, int count) => UserDataManager.UserInventory.AddInventoryItem(item, 0, count, RSN_KEY.CHANGE_DAY);
}
