/*
 * Carries the title, text and callbacks of a question from the caller to the popup; the model,
 * state and view add nothing to their base classes.
 */
namespace Tovrin;

/// <summary>The universal question, with one or two buttons.</summary>
public class UIOkCancelPopupParam : UIBasePopupParam<UIOkCancelPopupParam>
{
    public string TitleStr { get; set; } = "";

    public string DescStr { get; set; } = "";

    public Action? OnConfirm { get; set; }

    /// <summary>Without it there is only one button.</summary>
    public Action? OnCancel { get; set; }

    public bool Anim { get; set; }

    /// <summary>
    /// The second button depends on onCancel being non-null, so a caller who wants one that only
    /// closes must pass an empty lambda, as the question before deleting an account does.
    /// </summary>
    public static UIOkCancelPopupParam Create(string title, string desc, Action? onConfirm, Action? onCancel = null, bool anim = false)
    {
        var param = Create();
        (param.TitleStr, param.DescStr, param.OnConfirm, param.OnCancel, param.Anim) = (title, desc, onConfirm, onCancel, anim);
        return param;
    }
}

public class UIOkCancelPopupModel : UIBasePopupModel<UIOkCancelPopupParam>;

public class UIOkCancelPopupState : UIBasePopupState<UIOkCancelPopupModel, UIOkCancelPopupView>, IFrontPopup;

public class UIOkCancelPopupView : UIBasePopupView<UIOkCancelPopupModel>;
