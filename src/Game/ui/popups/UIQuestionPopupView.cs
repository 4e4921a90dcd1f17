namespace Tovrin;

/// <summary>What every question has: a title, a text and two answers.</summary>
public abstract class UIQuestionPopupParam<T> : UIBasePopupParam<T> where T : UIQuestionPopupParam<T>, new()
{
    public string TitleStr { get; set; } = "";

    public string DescStr { get; set; } = "";

    public Action? OnConfirm { get; set; }

    public Action? OnCancel { get; set; }

    /// <summary>Whether the buttons give way before they act.</summary>
    public bool Anim { get; set; }

    public override void Initialize()
    {
        base.Initialize();
        (TitleStr, DescStr, OnConfirm, OnCancel, Anim) = ("", "", null, null, false);
    }

    public override void Sample(SampleContent content)
    {
        (TitleStr, DescStr, OnCancel) = (Phrases.Of("LocalizeUICommon000044"), Phrases.Of("LocalizeUIDungeon000001"), () => { });
        if (content == SampleContent.Empty) (DescStr, OnCancel) = ("", null);
        if (content == SampleContent.Longest) DescStr = string.Join('\n', Enumerable.Repeat(DescStr, 3));
    }

    protected static T Ask(string title, string desc, Action? onConfirm, Action? onCancel, bool anim)
    {
        var param = Create();
        (param.TitleStr, param.DescStr, param.OnConfirm, param.OnCancel, param.Anim) = (title, desc, onConfirm, onCancel, anim);
        return param;
    }
}

/// <summary>The view of a question. It is answered once: a second press does nothing.</summary>
public abstract class UIQuestionPopupView<TModel, TParam> : UIBasePopupView<TModel>
    where TModel : UIBasePopupModel<TParam>
    where TParam : UIQuestionPopupParam<TParam>, new()
{
    private Label TitleText = null!;
    private Label DescText = null!;
    private UIButtonBase CancelBtn = null!;

    public bool IsAnswered { get; private set; }

    protected UIButtonBase? OkBtn { get; private set; }

    // The parameters go back to their pool before the exit, which still has to act on them.
    protected Action? OnConfirm { get; private set; }

    protected Action? OnCancel { get; private set; }

    /// <summary>What runs when it closes without an answer: a question counts as cancelled and a message as read.</summary>
    protected virtual Action? Unanswered => OnCancel ?? OnConfirm;

    protected virtual bool HasCancelButton => OnCancel != null;

    public override void OnEnter(TModel model)
    {
        base.OnEnter(model);
        var param = model.Param;
        (OnConfirm, OnCancel, IsAnswered) = (param.OnConfirm, param.OnCancel, false);
        (TitleText.Text, DescText.Text, CancelBtn.Anim) = (param.TitleStr, param.DescStr, param.Anim);
        OkBtn?.Anim = param.Anim;
        CancelBtn.Object.SetActive(HasCancelButton);
    }

    public virtual void OnClickConfirm() => Answer(OnConfirm);

    public void OnClickCancel() => Answer(OnCancel);

    public override void OnExit()
    {
        base.OnExit();
        if (IsAnswered) return;
        IsAnswered = true;
        Unanswered?.Invoke();
    }

    /// <summary>Closes only itself: the action may have put the next question in its place. One that fails leaves no question behind that answers nothing.</summary>
    protected void Answer(Action? action)
    {
        if (IsAnswered) return;
        IsAnswered = true;
        try
        {
            action?.Invoke();
        }
        finally
        {
            CloseSelf();
        }
    }
}
