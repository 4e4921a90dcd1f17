namespace Tovrin;

/// <summary>All that a game does which can't begin: it says why, and ends. It writes nothing.</summary>
public static class StartRefusal
{
    /// <summary>Another game holds the data folder.</summary>
    public static void TellOfOtherCopy() => Tell("LocalizeUISave000008", static () => UtilDunmere.Localize("LocalizeUISave000009"));

    /// <param name="reason">In the system's words.</param>
    public static void Tell(string reason) => Tell("LocalizeUIStart000000", () => UtilDunmere.LocalizeFormat("LocalizeUIStart000002", reason));

    private static void Tell(string title, Func<string> text)
    {
        WorldScene.Prepare();
        QuenrikContext.Initialize();
        LocalizeManager.Instance.Initialize();
        UIManager.Instance.ShowTitle().SetLanguage(QuenrikContext.SystemLanguage);
        UIStateManager.Instance.SetNextStateImmediately<UIWorldReadyState>();
        FinalPrompt.ShowAsync(UtilDunmere.Localize(title), text(), HostApplication.EndNow).Forget();
    }
}
