namespace Tovrin;

/// <summary>The universal question, and the message, which has only one button.</summary>
public class UIOkCancelPopupParam : UIQuestionPopupParam<UIOkCancelPopupParam>
{
    /// <summary>Saying yes means reading a notice.</summary>
    public bool isAdBtn { get; set; }

    /// <summary>Enter and Space say yes. A message without a choice always takes them.</summary>
    public bool TakesKeys { get; private set; }

    /// <summary>It offers to make room in the bag first.</summary>
    public bool TidiesUp { get; private set; }

    /// <summary>Who carries the keepsake that is to change hands.</summary>
    public string curHeroKey { get; set; } = "";

    /// <summary>Who is to get it.</summary>
    public string targetHeroKey { get; set; } = "";

    /// <summary>Whoever closes it without an answer has said no.</summary>
    public static UIOkCancelPopupParam Create(string title, string desc, Action? onConfirm, Action onCancel, bool anim = false, bool isAdBtn = false)
    {
        var param = Ask(title, desc, onConfirm, onCancel, anim);
        param.isAdBtn = isAdBtn;
        return param;
    }

    /// <summary>It asks nothing: whoever closes it, however he does, has read it.</summary>
    public static UIOkCancelPopupParam Tell(string title, string desc, Action? onRead = null) => Ask(title, desc, onRead, null, anim: true);

    /// <summary>Whether a keepsake is to go from one hero to another.</summary>
    public static UIOkCancelPopupParam CreateAncientParam(string curHero, string targetHero, Action? onConfirm, Action? onCancel)
    {
        var param = Ask(UtilDunmere.Localize("LocalizeUICharm000001"), UtilDunmere.Localize("LocalizeUICharm000002"), onConfirm, onCancel, anim: true);
        (param.curHeroKey, param.targetHeroKey) = (curHero, targetHero);
        return param.ByKey().SetPopupName("UIAncientOkCancelPopup");
    }

    /// <summary>For a question whose yes costs no gleams and destroys nothing.</summary>
    public UIOkCancelPopupParam ByKey()
    {
        TakesKeys = true;
        return this;
    }

    public UIOkCancelPopupParam OrTidyUp()
    {
        TidiesUp = true;
        return this;
    }

    public override void Initialize()
    {
        base.Initialize();
        (isAdBtn, TakesKeys, TidiesUp, curHeroKey, targetHeroKey) = (false, false, false, "", "");
    }

    public override void Sample(SampleContent content)
    {
        base.Sample(content);
        isAdBtn = TidiesUp = content == SampleContent.Longest;
    }
}

public class UIOkCancelPopupModel : UIBasePopupModel<UIOkCancelPopupParam>;

[OpenedBy(EventMessageKeys.OpenOkCancelPopup)]
public class UIOkCancelPopupState : UIBasePopupState<UIOkCancelPopupModel, UIOkCancelPopupView>, IFrontPopup
{
    public bool StaysInFront => View is { IsAnswered: false };

    public override void OnEvent(EventMessage msg)
    {
        base.OnEvent(msg);
        if (msg.Msg == EventMessageKeys.UpdateOkCancelPopupLayer) View?.Object.SiblingIndex = int.MaxValue;
        else if (msg.Msg == EventMessageKeys.Update_Item) View?.OnRefresh();
    }
}

public class UIOkCancelPopupView : UIQuestionPopupView<UIOkCancelPopupModel, UIOkCancelPopupParam>
{
    /// <summary>The mark of a notice on the confirming button.</summary>
    public SceneObject? AdsOkObj { get; set; }

    public UIADSkipPackage? UIADPack { get; set; }

    public SceneObject? TidyUpBtn { get; set; }

    public override void OnEnter(UIOkCancelPopupModel model)
    {
        base.OnEnter(model);
        AdsOkObj?.SetActive(model.Param.isAdBtn);
        TidyUpBtn?.SetActive(model.Param.TidiesUp);
        OkBtn?.Get<ConfirmKeys>()?.SwitchedOn = model.Param.TakesKeys || !HasCancelButton;
        OnRefresh();
    }

    /// <summary>Afterwards he stands before the door again.</summary>
    public void OnClickTidyUp()
    {
        Answer(OnCancel);
        UIStateManager.Send(EventMessageKeys.OpenDismentlePopup);
    }

    public override void OnRefresh()
    {
        if (Model.Param.isAdBtn) UIADPack?.Init();
    }
}

public class UIAncientOkCancelPopupView : UIOkCancelPopupView
{
    private Picture curHero = null!;
    private Picture targetHero = null!;

    public override void OnRefresh()
    {
        curHero.Sprite = ResourceManager.GetSprite(TableAccess.GetTableUnitData(Model.Param.curHeroKey)?.icon);
        targetHero.Sprite = ResourceManager.GetSprite(TableAccess.GetTableUnitData(Model.Param.targetHeroKey)?.icon);
    }
}
