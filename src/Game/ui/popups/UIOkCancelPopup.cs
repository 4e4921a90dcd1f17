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

    public static UIOkCancelPopupParam Create(string title, string desc, Action? onConfirm, Action? onCancel = null, bool anim = false)
    {
        var param = Create();
        (param.TitleStr, param.DescStr, param.OnConfirm, param.OnCancel, param.Anim) = (title, desc, onConfirm, onCancel, anim);
        return param;
    }

    public override void Sample(SampleContent content)
    {
        (TitleStr, DescStr, OnCancel) = (UtilDunmere.Localize("LocalizeUICommon000044"), UtilDunmere.Localize("LocalizeUIDungeon000001"), () => { });
        if (content == SampleContent.Empty) (DescStr, OnCancel) = ("", null);
        if (content == SampleContent.Longest) DescStr = string.Join('\n', Enumerable.Repeat(DescStr, 3));
    }
}

public class UIOkCancelPopupModel : UIBasePopupModel<UIOkCancelPopupParam>;

[OpenedBy(EventMessageKeys.OpenOkCancelPopup)]
public class UIOkCancelPopupState : UIBasePopupState<UIOkCancelPopupModel, UIOkCancelPopupView>, IFrontPopup
{
    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        if (msg.Msg == EventMessageKeys.UpdateOkCancelPopupLayer && View != null) View.Object.SiblingIndex = int.MaxValue;
    }
}

public class UIOkCancelPopupView : UIBasePopupView<UIOkCancelPopupModel>
{
    private Label TitleText = null!;
    private Label DescText = null!;
    private Button CancelBtn = null!;

    // The parameters go back to their pool before the exit, which still has to act on them.
    private Action? _onConfirm;
    private Action? _onCancel;
    private bool _isClicked;

    public override void OnEnter(UIOkCancelPopupModel model)
    {
        base.OnEnter(model);
        (_onConfirm, _onCancel, _isClicked) = (model.Param.OnConfirm, model.Param.OnCancel, false);
        (TitleText.Text, DescText.Text) = (model.Param.TitleStr, model.Param.DescStr);
        CancelBtn.Object.SetActive(_onCancel != null);
    }

    public void OnClickConfirm() => Answer(_onConfirm);

    public void OnClickCancel() => Answer(_onCancel);

    private void Answer(Action? action)
    {
        if (_isClicked) return;
        _isClicked = true;
        action?.Invoke();
        UIStateManager.Send(EventMessageKeys.RemoveTypePopup, typeof(UIOkCancelPopupState));
    }

    /// <summary>Closed without an answer, a question counts as cancelled and a message as read.</summary>
    public override void OnExit()
    {
        base.OnExit();
        if (!_isClicked) (_onCancel ?? _onConfirm)?.Invoke();
    }
}
