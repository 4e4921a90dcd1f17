/*
 * Opens a yes-or-no popup that runs the callback on yes; only the title is localized here, the
 * text must come ready.
 */
namespace Tovrin;

/// <summary>The questions before something is bought.</summary>
internal static class EventQuestion
{
    public static void Ask(string titleKey, string text, Action onYes) =>
        UIStateManager.Send(EventMessageKeys.OpenOkCancelPopup, UIOkCancelPopupParam.Create(UtilDunmere.Localize(titleKey), text, onYes, static () => { }, anim: true));
}
