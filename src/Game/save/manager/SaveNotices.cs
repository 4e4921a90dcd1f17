namespace Tovrin;

/// <summary>What the player is told when a save is in trouble.</summary>
public static class SaveNotices
{
    private static string Title => UtilDunmere.Localize("LocalizeUISave000000");

    public static async Task FileDamagedAsync(bool isRestored)
    {
        await WaitForLanguageAsync();
        await UIStateManager.Instance.WaitOkPopupCloseAsync(Title, UtilDunmere.Localize(isRestored ? "LocalizeUISave000001" : "LocalizeUISave000002"));
    }

    /// <summary>The game ends with it.</summary>
    public static async Task FileStuckAsync()
    {
        await WaitForLanguageAsync();
        await FinalPrompt.ShowAsync(Title, UtilDunmere.Localize("LocalizeUISave000003"), HostApplication.EndNow);
    }

    public static void WriteFailed() => TellInPlayAsync("LocalizeUISave000004").Forget();

    /// <summary>The server inside the game has set its damaged file aside, and begun afresh.</summary>
    public static void ServerFileDamaged() => TellInPlayAsync("LocalizeUISave000007").Forget();

    public static void ServerCopyUnreadable() => Tell("LocalizeUISave000005");

    /// <summary>There is no game on this device to play on with: the game ends with it.</summary>
    public static Task NothingToPlayAsync() => FinalPrompt.ShowAsync(Title, UtilDunmere.Localize("LocalizeUISave000006"), HostApplication.EndNow);

    /// <summary>The player's language stands in the save, and is set right after its load.</summary>
    private static async Task WaitForLanguageAsync() => await Delay.NextFrame();

    /// <summary>A notice on the title would go with it, unread.</summary>
    private static async Task TellInPlayAsync(string key)
    {
        await Delay.Until(static () => UIStateManager.Instance.GetCurState() is not UIWorldState || WorldScene.IsRunning);
        Tell(key);
    }

    private static void Tell(string key) => UIStateManager.Instance.Open(UIOkCancelPopupParam.Tell(Title, UtilDunmere.Localize(key)));
}
