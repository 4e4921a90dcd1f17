namespace Tovrin;

/// <summary>The arguments of one opening. See also <see cref="UISamplePopupState"/> and <see cref="UISamplePopupView"/>.</summary>
public class UISamplePopupParam : UIBasePopupParam<UISamplePopupParam>
{
    public override void Initialize()
    {
        base.Initialize();
        PopupPath = "Template/";
    }
}

/// <summary>What the view shows. See also <see cref="UISamplePopupState"/> and <see cref="UISamplePopupView"/>.</summary>
public class UISamplePopupModel : UIBasePopupModel<UISamplePopupParam>;

/// <summary>The open popup; [OpenedBy] names its message. See also <see cref="UISamplePopupModel"/> and <see cref="UISamplePopupView"/>.</summary>
public class UISamplePopupState : UIBasePopupState<UISamplePopupModel, UISamplePopupView>;

/// <summary>Its widgets, filled in OnRefresh. See also <see cref="UISamplePopupState"/> and <see cref="UISamplePopupModel"/>.</summary>
public class UISamplePopupView : UIBasePopupView<UISamplePopupModel>
{
    public override void OnEnter(UISamplePopupModel model)
    {
        base.OnEnter(model);
        OnRefresh();
    }
}
