namespace Tovrin;

// The two ways to spend a key: going in, and sweeping.
public partial class UIDungeonPopupView
{
    /// <summary>Checks whether the player may go in, and takes his key. It answers once.</summary>
    /// <param name="lockUpdatedCallback">On while the server is asked.</param>
    /// <param name="onResult">True when the key is spent: the caller starts the run.</param>
    public static void StartDungeonEnterFlow(string itemKey, TableDungeonData? tableDungeonData, Action<bool> lockUpdatedCallback, Action<bool> onResult)
    {
        APIManager.Instance.ImmediateCheckVersion(() =>
        {
            if (tableDungeonData is null || UserDataManager.User.Level < tableDungeonData.limitLv || !APIManager.IsInternetConnected(true) || APIManager.Instance.AsynServer)
                onResult(false);
            else Logic_InventoryCheck.CheckItemCount(FIELD_TYPE.NORMAL, () => Pay().Forget(), () => onResult(false));
        });

        async Task Pay()
        {
            lockUpdatedCallback(true);
            NetworkManager.Instance.CheckBeat(false);
            var isPaid = await RunFare.Pay($"DUNGEON_MAP_ENTER_{itemKey}", () => Bag.GetInventoryItemCount(itemKey) > 0, () => Bag.UseInventoryItem(itemKey, 0, 1, null));
            lockUpdatedCallback(false);
            onResult(isPaid);
        }
    }

    public void OnClickEnterNormal()
    {
        if (IsCloseLock || !HeroManager.Instance.Control || _dungeon is not { } dungeon) return;
        StartDungeonEnterFlow(_itemKey, dungeon, isBusy => IsCloseLock = isBusy, isPaid =>
        {
            if (isPaid) DungeonManager.Instance.ReadyDungeonSystem(dungeon.category == RuneSystem.Category ? FIELD_TYPE.RUNE : FIELD_TYPE.NORMAL, dungeon, true, -1).Forget();
        });
    }

    public void OnSweep()
    {
        if (!IsCloseLock) Sweep(_itemKey).Forget();
    }

    private async Task Sweep(string itemKey)
    {
        IsCloseLock = true;
        await Logic_Dungeon.Sweep(itemKey, static _ => 0);
        IsCloseLock = false;
        if (IsDestroyed) return;
        OnRefresh();
        if (Bag.GetInventoryItemCount(itemKey) > 0) return;
        await Delay.Until(static () => !OpenPopups.Any(EventMessageKeys.OpenUISweepPopup));
        if (IsDestroyed) return;
        CloseSelf();
        UIStateManager.Send(EventMessageKeys.OpenDungeonPopup);
    }
}
