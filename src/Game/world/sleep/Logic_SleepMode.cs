namespace Tovrin;

/// <summary>What the party does while the game sleeps.</summary>
public enum SLEEPMODE_STATE
{
    NONE,
    TOWN,
    CAMPING,
    CAMPING_RESULT,
    DIE,
    RESULT,
    BATTLE,
}

/// <summary>Decides when a game that nobody touches goes to sleep. The heroes play on.</summary>
public static class Logic_SleepMode
{
    private static readonly Held<State> Now = new(() => new State());

    private sealed class State
    {
        public Tween? Countdown;
        public bool IsUnlock;
        public bool IsDirty = true;
        public bool IsAsleep;
    }

    /// <summary>Seconds of game time without a touch.</summary>
    public static int sleepModeTime => (int)UtilDunmere.Define("Define_SLEEP_MODE_TIME");

    /// <summary>As the player reads it, counted from 1.</summary>
    public static int unlockLv => (int)UtilDunmere.Define("Define_SLEEPMODE_UNLOCKLV");

    public static bool inOnSleepMode => Now.Value.IsAsleep;

    /// <summary>Whether the game may go to sleep.</summary>
    public static bool IsSleep() => UserDataManager.IsLoaded && !UserDataManager.User.IsPrologue() && IsUnlockLv() && UserDataManager.UserOption.IsSleep;

    public static bool IsUnlockLv()
    {
        var now = Now.Value;
        if (now.IsDirty) (now.IsDirty, now.IsUnlock) = (false, UserDataManager.User.Level >= unlockLv - 1);
        return now.IsUnlock;
    }

    /// <summary>The player's level may have risen.</summary>
    public static void SetDirty() => Now.Value.IsDirty = !Now.Value.IsUnlock;

    public static bool IsRunSleepModeCo() => Now.Value.Countdown is { IsRunning: true };

    public static void OnStartSleepMode()
    {
        if (IsSleep() && !inOnSleepMode && !IsRunSleepModeCo()) Now.Value.Countdown = Tween.Wait(sleepModeTime, FallAsleep);
    }

    public static void CancelSleepMode()
    {
        Now.Value.Countdown?.Stop();
        Now.Value.Countdown = null;
    }

    /// <summary>Each frame: any button, key or turn of the wheel keeps the game awake.</summary>
    public static void HasInputAnyKey()
    {
        if (!IsSleep()) return;
        if (Pointer.IsAnyInput) CancelSleepMode();
        else OnStartSleepMode();
    }

    public static void SettingSleepMode(bool isSleepMode)
    {
        CancelSleepMode();
        if (isSleepMode) OnStartSleepMode();
    }

    public static void OnExitSleepMode()
    {
        Now.Value.IsAsleep = false;
        OnStartSleepMode();
    }

    public static SLEEPMODE_STATE GetSleepModeState()
    {
        if (LiveField.Map is not { } map || LiveField.Party is not { } party || map.IsActiveBonfire()) return SLEEPMODE_STATE.TOWN;
        if (party.IsAllHeroDie()) return SLEEPMODE_STATE.DIE;
        var isCounting = OpenPopups.Any(EventMessageKeys.OpenResultPopup);
        if (map.IsDungeon && isCounting) return SLEEPMODE_STATE.RESULT;
        if (!party.IsCamp) return SLEEPMODE_STATE.BATTLE;
        return isCounting ? SLEEPMODE_STATE.CAMPING_RESULT : SLEEPMODE_STATE.CAMPING;
    }

    public static string GetStateText(SLEEPMODE_STATE state) => state == SLEEPMODE_STATE.NONE ? "" : UtilDunmere.Localize(state switch
    {
        SLEEPMODE_STATE.TOWN => "LocalizeUICommon000068",
        SLEEPMODE_STATE.CAMPING => "LocalizeCamp0000000",
        SLEEPMODE_STATE.CAMPING_RESULT => "LocalizeCamp0000001",
        SLEEPMODE_STATE.DIE => "LocalizeUIDefeat000000",
        SLEEPMODE_STATE.RESULT => "LocalizeUICommon000070",
        _ => "LocalizeUICommon000069",
    });

    private static void FallAsleep()
    {
        // A lesson's finger would lie over the night, and take every touch that is meant for the slider.
        if (OpenPopups.Any(EventMessageKeys.OpenFocusPopup)) return;
        Now.Value.IsAsleep = true;
        UIStateManager.Send(EventMessageKeys.OpenPopSleepMode);
    }
}
