namespace Tovrin;

/// <summary>Small operations around requests.</summary>
public static partial class ExtensionMethods
{
    /// <summary>True when the player confirmed.</summary>
    public static async Task<bool> WaitOkCancelPopupCloseAsync(this UIStateManager thiz, string title, string desc)
    {
        var confirmed = false;
        thiz.OpenQuestion(title, desc, () => confirmed = true, () => confirmed = false);
        await thiz.WaitStateNotFoundSubPopup<UIOkCancelPopupState>();
        return confirmed;
    }

    public static async Task WaitOkPopupCloseAsync(this UIStateManager thiz, string title, string desc, CancellationToken ct = default)
    {
        ct.ThrowIfCancellationRequested();
        thiz.OpenQuestion(title, desc, null, null);
        await thiz.WaitStateNotFoundSubPopup<UIOkCancelPopupState>(ct);
    }

    /// <summary>Lasts while any popup of the kind is open on the current screen.</summary>
    public static async Task WaitStateNotFoundSubPopup<T>(this UIStateManager thiz, CancellationToken ct = default) where T : BaseUISubState
    {
        await Delay.NextFrame(ct);
        await Delay.Until(() => thiz.GetCurState()?.FindSubPopup(typeof(T)) is null, ct);
    }

    /// <param name="onCancel">Without it there is only one button.</param>
    internal static void OpenQuestion(this UIStateManager thiz, string title, string desc, Action? onConfirm, Action? onCancel)
    {
        var param = UIOkCancelPopupParam.Create(title, desc, onConfirm, onCancel, anim: true);
        if (thiz.GetCurState()?.AddPopup(typeof(UIOkCancelPopupState), EventParam.Create(param), blur: true) is null) Log.Error($"No screen shows: {title}: {desc}");
    }
}
