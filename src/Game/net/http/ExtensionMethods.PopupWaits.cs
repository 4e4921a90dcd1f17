/*
 * Lets callers await a popup: it is opened on the current screen, and the wait then lasts until
 * that screen holds none of its kind. Since the wait goes by kind, two such popups at once hold up
 * both callers until both are gone.
 */
namespace Tovrin;

/// <summary>Small operations around requests.</summary>
public static partial class ExtensionMethods
{
    /// <summary>True when the player confirmed.</summary>
    public static async Task<bool> WaitOkCancelPopupCloseAsync(this UIStateManager thiz, string title, string desc)
    {
        // Turns true only through the confirm callback, so a popup that no screen took counts as a
        // refusal.
        var confirmed = false;
        thiz.Open(UIOkCancelPopupParam.Create(title, desc, () => confirmed = true, () => confirmed = false, anim: true));
        await thiz.WaitStateNotFoundSubPopup<UIOkCancelPopupState>();
        return confirmed;
    }

    public static async Task WaitOkPopupCloseAsync(this UIStateManager thiz, string title, string desc, CancellationToken ct = default)
    {
        // Checked before opening, so a caller already cancelled shows nothing. A later
        // cancellation ends only the wait; nothing here closes the popup.
        ct.ThrowIfCancellationRequested();
        thiz.Open(UIOkCancelPopupParam.Tell(title, desc));
        await thiz.WaitStateNotFoundSubPopup<UIOkCancelPopupState>(ct);
    }

    /// <summary>Lasts while any popup of the kind is open on the current screen.</summary>
    public static async Task WaitStateNotFoundSubPopup<T>(this UIStateManager thiz, CancellationToken ct = default) where T : BaseUISubState
    {
        await Delay.NextFrame(ct);
        await Delay.Until(() => thiz.GetCurState()?.FindSubPopup(typeof(T)) is null, ct);
    }

    internal static void Open(this UIStateManager thiz, UIOkCancelPopupParam question)
    {
        if (thiz.GetCurState()?.AddPopup(typeof(UIOkCancelPopupState), EventParam.Create(question), blur: true) is null) Log.Error($"No screen shows: {question.TitleStr}: {question.DescStr}");
    }
}
