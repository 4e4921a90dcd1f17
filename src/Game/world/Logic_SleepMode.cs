namespace Tovrin;

/// <summary>Dims the game while nobody touches it. It is switched off for now: what it is told has no effect.</summary>
public static partial class Logic_SleepMode
{
    /// <summary>From a level on, and only in a game that has the dimmed screen.</summary>
    public static bool IsUnlockLv() =>
        PopupRoutes.Find(EventMessageKeys.OpenPopSleepMode) != null && UserDataManager.User.Level >= UtilDunmere.Define("Define_SLEEPMODE_UNLOCKLV");

    public static void SettingSleepMode(bool on)
    {
        CancelSleepMode();
        if (on) OnStartSleepMode();
    }

    public static void HasInputAnyKey() { }

    public static void CancelSleepMode() { }

    public static void OnStartSleepMode() { }

    public static void SetDirty() { }
}
