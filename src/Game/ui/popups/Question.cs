namespace Tovrin;

/// <summary>The plain question before something is done; no does nothing.</summary>
internal static class Question
{
    /// <param name="byKey">Enter and Space say yes: nothing is spent or destroyed.</param>
    public static void Ask(string titleKey, string text, Action onYes, bool byKey = false)
    {
        var question = UIOkCancelPopupParam.Create(UtilDunmere.Localize(titleKey), text, onYes, static () => { }, anim: true);
        UIStateManager.Send(EventMessageKeys.OpenOkCancelPopup, byKey ? question.ByKey() : question);
    }
}
