/*
 * Puts a question whose confirming press goes through a UIWaitBtn, which OnEnter hands
 * OnClickConfirm. The param adds only a factory and sample texts; answering once and closing are
 * the work of the common question view.
 */
namespace Tovrin;

/// <summary>The question before something that can't be undone: yes is a button held for five seconds.</summary>
public class UIDeletelPopupParam : UIQuestionPopupParam<UIDeletelPopupParam>
{
    public static UIDeletelPopupParam Create(string title, string desc, Action? onConfirm, Action? onCancel = null, bool anim = false) =>
        Ask(title, desc, onConfirm, onCancel, anim);

    public override void Sample(SampleContent content)
    {
        base.Sample(content);
        if (content == SampleContent.Usual) (TitleStr, DescStr) = (Phrases.Of("LocalizeUIOption000011"), Phrases.Of("LocalizeUILogin000007"));
    }
}

public class UIDeletelPopupModel : UIBasePopupModel<UIDeletelPopupParam>;

[OpenedBy(EventMessageKeys.OpenDeletePopup)]
public class UIDeletelPopupState : UIBasePopupState<UIDeletelPopupModel, UIDeletelPopupView>;

public class UIDeletelPopupView : UIQuestionPopupView<UIDeletelPopupModel, UIDeletelPopupParam>
{
    private UIWaitBtn WaitBtn = null!;

    /// <summary>
    /// The base would fall back on OnConfirm when there is no cancel action, and merely closing
    /// would count as yes. With null, closing unanswered runs neither action.
    /// </summary>
    protected override Action? Unanswered => null;

    public override void OnEnter(UIDeletelPopupModel model)
    {
        base.OnEnter(model);
        WaitBtn.Initialize(OnClickConfirm);
    }
}
