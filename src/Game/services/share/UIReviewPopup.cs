namespace Tovrin;

/// <summary>Asks whether the player likes the game, and then for a word: to others, or to us.</summary>
public class UIReviewPopupParam : UIBasePopupParam<UIReviewPopupParam>
{
    public Action? OnCloseEvent { get; private set; }

    public static UIReviewPopupParam Create(Action? onCloseEvent)
    {
        var param = Create();
        param.OnCloseEvent = onCloseEvent;
        return param;
    }
}

public class UIReviewPopupModel : UIBasePopupModel<UIReviewPopupParam>;

[OpenedBy(EventMessageKeys.OpenReviewPopup, blur: true)]
public class UIReviewPopupState : UIBasePopupState<UIReviewPopupModel, UIReviewPopupView>;

public class UIReviewPopupView : UIBasePopupView<UIReviewPopupModel>
{
    /// <summary>Set on this device once the player went to the store; then the question isn't asked again.</summary>
    private const string Agreed = "RA";

    private enum Step
    {
        Asking,
        Liked,
        NotLiked,
    }

    private Label MainText = null!;
    private Label OkText = null!;
    private Label CancelText = null!;

    private Step _step;
    private Action? _onClose;

    /// <summary>Only a game that has a store's page and a support to lead to asks at all.</summary>
    public static bool IsDue =>
        !Preferences.Switch(Agreed) && UtilDunmere.StoreAddress(IAPManager.Instance.InstallMarketType).Length > 0 && UtilDunmere.Support_Email.Length > 0;

    public override void OnEnter(UIReviewPopupModel model)
    {
        base.OnEnter(model);
        IsCloseLock = true;
        _onClose = model.Param.OnCloseEvent;
        Show(Step.Asking);
        Report("Log_REVIEW_SHOW", ParameterValue.SHOW);
    }

    public void OnClickOk()
    {
        switch (_step)
        {
            case Step.Asking:
                Answer(Step.Liked, ParameterValue.CONFIRM);
                return;
            case Step.Liked:
                UtilDunmere.OpenStore(IAPManager.Instance.InstallMarketType);
                Preferences.Set(Agreed, 1);
                break;
            default:
                UtilDunmere.OpenEmail(APIManager.Instance.UserID ?? "");
                break;
        }
        Close();
    }

    public void OnClickCancel()
    {
        if (_step == Step.Asking) Answer(Step.NotLiked, ParameterValue.DENY);
        else Close();
    }

    private void Answer(Step step, string answer)
    {
        Report("Log_REVIEW_CONFIRM", answer);
        Show(step);
        ShowAgainAsync().Forget();
    }

    private void Show(Step step)
    {
        _step = step;
        var first = 3 * (int)step;
        MainText.Text = UtilDunmere.Localize($"LocalizeUIReview{first:D6}");
        OkText.Text = UtilDunmere.Localize($"LocalizeUIReview{first + 1:D6}");
        CancelText.Text = UtilDunmere.Localize($"LocalizeUIReview{first + 2:D6}");
    }

    /// <summary>The panel goes for a moment, so that the new question is noticed.</summary>
    private async Task ShowAgainAsync()
    {
        InnerRect?.SetActive(false);
        await Delay.Frames(2);
        InnerRect.OrNull()?.SetActive(true);
    }

    private void Close()
    {
        IsCloseLock = false;
        UIStateManager.Send(EventMessageKeys.RemoveTypePopup, typeof(UIReviewPopupState));
    }

    private static void Report(string log, string value) =>
        LogManager.Send(LogData.Create(log).Add(ParameterKey.INFLOW_CAT, ParameterValue.REVIEW).Add(ParameterKey.INFLOW_VALUE, value));

    public override void OnExit()
    {
        base.OnExit();
        _onClose?.Invoke();
    }
}
