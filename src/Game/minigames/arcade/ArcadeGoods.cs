namespace Tovrin;

/// <summary>What the games of skill take and pay.</summary>
public static class ArcadeGoods
{
    public static int Count(string item) => UserDataManager.UserInventory.GetInventoryItemCount(item);

    /// <summary>False, with its toast, when the player has less.</summary>
    public static bool Has(string item, int count)
    {
        if (Count(item) < count) Toast.Show("LocalizeUIToast000001");
        return Count(item) >= count;
    }

    /// <summary>The event has not ended: what a game pays afterwards would stay in the bag for good.</summary>
    public static bool IsRunning(this EventData record) => record.upgrade is not null && Logic_Event.IsAliveEvent(record.eventKey);

    /// <summary>Saves the price of a run.</summary>
    /// <param name="also">What the price buys, in the same save.</param>
    public static Task<bool> Spend(string trigger, string item, int count, string? reason, Action? also = null)
    {
        NetworkManager.Instance.CheckBeat(false);
        return ServerSave.Run(trigger, () => Count(item) >= count, () =>
        {
            UserDataManager.UserInventory.UseInventoryItem(item, 0, count, reason);
            also?.Invoke();
        });
    }

    /// <inheritdoc cref="RunFare.Pay"/>
    public static Task<bool> PayTickets(string trigger, string ticket, int price, string? reason)
    {
        NetworkManager.Instance.CheckBeat(false);
        return RunFare.Pay(trigger, () => Count(ticket) >= price, () => UserDataManager.UserInventory.UseInventoryItem(ticket, 0, price, reason));
    }

    /// <summary>Saves what a run has earned: so many coins, and as much experience for the pass.</summary>
    /// <param name="also">What else the run has achieved, in the same save.</param>
    /// <inheritdoc cref="Book"/>
    public static Task<bool> Earn(this EventData record, string trigger, string coin, int amount, string reason, Action? also = null, bool isLast = false) =>
        record.Book(trigger, isLast, () =>
        {
            record.AddPassExp(amount);
            Logic_Event.AddSeasonEventItem(coin, amount, reason, record.GetLogEventIndex());
            also?.Invoke();
        });

    /// <param name="isLast">The game is taken away, and nobody can try again: what it has earned stands, whatever the server says.</param>
    public static Task<bool> Book(this EventData record, string trigger, bool isLast, Action earn)
    {
        if (!isLast) return ServerSave.Run(trigger, record.IsRunning, earn);
        if (!record.IsRunning()) return Task.FromResult(false);
        earn();
        UserDataManager.Instance.OnSaveData(UserDataType.INVENTORY | UserDataType.EVENT);
        ServerSave.Upload(trigger).Forget();
        return Task.FromResult(true);
    }

    /// <summary>A refused save takes it back, with the levels that it brought.</summary>
    public static void AddPassExp(this EventData record, int exp)
    {
        if (record.passData is not { } pass) return;
        var before = (pass.accExp, pass.PassLv, pass.curPassExp);
        pass.AddExp(exp, true);
        SaveJournal.Note(new object(), 1, _ => (pass.accExp, pass.PassLv, pass.curPassExp) = before);
    }

    public static void PostScore(this EventData record, int score)
    {
        if (APIManager.Instance.IsSignedIn) Logic_Event.UpdateRangking(score, record).Forget();
    }

    public static void Remove(params ReadOnlySpan<string> items)
    {
        foreach (var item in items) UserDataManager.UserInventory.RemoveInventoryItem(item, false);
    }
}
