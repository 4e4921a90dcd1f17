/*
 * Asks whether one ticket may be spent on rolling an option again. The parameter carries the
 * ticket's key and a callback, and the view passes both to Ask. The callback belongs to the
 * caller: it hears yes or no, and there the ticket is taken and the option changed.
 */
namespace Tovrin;

/// <summary>Before an option is rolled again.</summary>
public class UIItemResetPopupParam : UIBasePopupParam<UIItemResetPopupParam>
{
    public Action<bool>? OnConfirm { get; set; }

    public string itemKey { get; set; } = "";

    public static UIItemResetPopupParam Create(Action<bool>? onConfirm, string itemKey)
    {
        var param = Create();
        (param.OnConfirm, param.itemKey) = (onConfirm, itemKey);
        return param;
    }

    /// <summary>
    /// Clears the callback as well, so a parameter used again does not keep the previous question's
    /// piece.
    /// </summary>
    public override void Initialize()
    {
        base.Initialize();
        (OnConfirm, itemKey) = (null, "");
    }

    public override void Sample(SampleContent content)
    {
        BagSamples.Load(content);
        itemKey = "Item009037";
    }
}

public class UIItemResetPopupModel : UIBasePopupModel<UIItemResetPopupParam>;

[OpenedBy(EventMessageKeys.OpenItemResetPopup)]
public class UIItemResetPopupState : UITicketQuestionState<UIItemResetPopupModel, UIItemResetPopupView>;

public class UIItemResetPopupView : UITicketQuestionView<UIItemResetPopupModel>
{
    public override void OnEnter(UIItemResetPopupModel model)
    {
        base.OnEnter(model);
        Ask("LocalizeGear_RerollTitle", "LocalizeGear_RerollText", model.Param.itemKey, 1, model.Param.OnConfirm);
    }
}
