namespace Tovrin;

/// <summary>All that a game does whose data folder another one holds: it says so, and ends. It writes nothing.</summary>
public static class SecondCopy
{
    public static void Tell()
    {
        WorldScene.Prepare();
        QuenrikContext.Initialize();
        LocalizeManager.Instance.Initialize();
        UIManager.Instance.ShowTitle().SetLanguage(QuenrikContext.SystemLanguage);
        UIStateManager.Instance.SetNextStateImmediately<UIWorldReadyState>();
        FinalPrompt.ShowAsync(UtilDunmere.Localize("LocalizeUISave000008"), UtilDunmere.Localize("LocalizeUISave000009"), HostApplication.EndNow).Forget();
    }
}
