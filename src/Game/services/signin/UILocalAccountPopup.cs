/*
 * Asks for name and password and completes the TaskCompletionSource that its opener waits on. Both
 * buttons lead to AskAsync, which differs only in the server call it names. A failed try shows its
 * problem and leaves the popup open; a successful one hands over the code and closes it. OnExit
 * answers for a popup that closes without a code, so the opener doesn't wait forever.
 */
namespace Tovrin;

/// <summary>Name and password: to sign in, or for a new account.</summary>
public class UILocalAccountPopupParam : UIBasePopupParam<UILocalAccountPopupParam>
{
    public TaskCompletionSource<SignInAnswer>? Answer { get; private set; }

    /// <summary>Why the last try failed.</summary>
    public string Problem { get; private set; } = "";

    public static UILocalAccountPopupParam Create(TaskCompletionSource<SignInAnswer> answer)
    {
        var param = Create();
        param.Answer = answer;
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        (Answer, Problem) = (null, "");
    }

    public override void Sample(SampleContent content)
    {
        // Already localized, since OnEnter puts Problem into its label as it is.
        if (content == SampleContent.Longest) Problem = UtilDunmere.Localize("LocalizeUIAccount000008");
    }
}

public class UILocalAccountPopupModel : UIBasePopupModel<UILocalAccountPopupParam>;

[OpenedBy("OpenLocalAccountPopup", blur: true)]
public class UILocalAccountPopupState : UIBasePopupState<UILocalAccountPopupModel, UILocalAccountPopupView>;

public class UILocalAccountPopupView : UIBasePopupView<UILocalAccountPopupModel>
{
    private TextField NameField = null!;
    private TextField PasswordField = null!;
    private Label DescText = null!;
    private Label ProblemText = null!;

    private TaskCompletionSource<SignInAnswer>? _answer;
    private bool _isAsking;

    public override void OnEnter(UILocalAccountPopupModel model)
    {
        base.OnEnter(model);
        _answer = model.Param.Answer;
        ProblemText.Text = model.Param.Problem;
        DescText.Key = ServerAddresses.IsOwn ? "LocalizeUIAccount000010" : "LocalizeUIAccount000001";
        (NameField.Next, PasswordField.Next) = (PasswordField, NameField);
        // Submitting the name moves on to the password, and submitting the password signs in as
        // the button does.
        NameField.Submitted = _ => PasswordField.Focus();
        PasswordField.Submitted = _ => OnClickSignIn();
        NameField.Focus();
    }

    public void OnClickSignIn() => AskAsync("login").Forget();

    public void OnClickCreate() => AskAsync("create").Forget();

    private async Task AskAsync(string call)
    {
        // One request at a time, whichever button started it; the finally block opens the way
        // again after success, failure or an exception.
        if (_isAsking) return;
        _isAsking = true;
        try
        {
            // Kept before the label is cleared, to tell below whether the new problem reads the
            // same as the last.
            var before = ProblemText.Text;
            ProblemText.Text = "";
            var (code, problem) = await LocalAccountDialog.AskServerAsync(call, NameField.Value, PasswordField.Value);
            // The popup may have gone while the server was answering; then its labels must not be
            // touched.
            if (IsDestroyed) return;
            if (code is null)
            {
                ProblemText.Text = UtilDunmere.Localize(problem);
                // The same line once more would look as if nothing had been pressed.
                if (ProblemText.Text == before) Toast.Show(problem);
                return;
            }
            // Has to come before the popup is removed: the first result stays, and the null answer
            // that OnExit tries afterwards changes nothing.
            _answer?.TrySetResult(new SignInAnswer(code));
            UIStateManager.Send(EventMessageKeys.RemoveTypePopup, typeof(UILocalAccountPopupState));
        }
        finally
        {
            _isAsking = false;
        }
    }

    /// <summary>Closed without an account: the player gave up.</summary>
    public override void OnExit()
    {
        base.OnExit();
        _answer?.TrySetResult(new SignInAnswer(null));
    }
}
