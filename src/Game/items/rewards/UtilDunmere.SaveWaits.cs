namespace Tovrin;

/// <summary>For gains that must not be lost: the game waits, behind a cover if need be, until the server has them.</summary>
public static partial class UtilDunmere
{
    private const float SaveRetrySeconds = 0.5f;
    private const int FailuresBeforeToast = 4;

    private static readonly Held<int> SaveWaits = new(static () => 0);

    /// <summary>Grants a drop, and shows it once it is saved.</summary>
    public static async Task WaitSaveServerAsync(DropItemData dropItem, Vector2 pos, string rsn, int lv)
    {
        if (rsn != RSN_KEY.DROP) UIManager.Instance.ShowLoading();
        UserDataManager.UserInventory.AddInventoryItem(dropItem.Key, lv, dropItem.Count, rsn, show: false);
        await SaveUntilStoredAsync("UTIL_DUNMERE_DROP", SaveRetrySeconds, 0);
        if (dropItem.ItemData is { } item)
            ShowPickup(item, dropItem.Count, pos, null, true, item.itemGrade, () => PopoverManager.ShowInstantToastText(INSTANT_TOAST.ITEM, item.Key, dropItem.Count));
    }

    /// <param name="timer">The cover comes when one try takes more seconds than this.</param>
    public static Task WaitSaveServerAsync(string trigger, float timer) => SaveUntilStoredAsync(trigger, timer, 0.1f);

    private static async Task SaveUntilStoredAsync(string trigger, float coverAfter, float linger)
    {
        // The gain is never taken back: the file has it at once, and goes on being written however long the server is away.
        UserDataManager.Instance.OnSaveData(UserDataType.ALL);
        SaveWaits.Value++;
        try
        {
            for (var failures = 1; !await TrySaveAsync(trigger, coverAfter) && !UserDataAPIManager.Instance.IsSavingBlocked; failures++)
            {
                if (failures % FailuresBeforeToast == 0) UIManager.ShowToast(Localize("LocalizeUIToast000013"));
                await Delay.RealSeconds(SaveRetrySeconds);
            }
            if (linger > 0) await Delay.RealSeconds(linger);
        }
        finally
        {
            if (--SaveWaits.Value == 0) UIManager.Instance.HideLoading();
        }
    }

    private static async Task<bool> TrySaveAsync(string trigger, float coverAfter)
    {
        var cover = WaitFixedSecond(UIManager.Instance.ShowLoading, coverAfter);
        try
        {
            return await ServerSave.Upload(trigger, showLoading: false);
        }
        finally
        {
            cover.Stop();
        }
    }
}
