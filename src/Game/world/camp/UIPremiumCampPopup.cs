/*
 * Shows the premium camp popup, which either offers the camp for a rewarded advertisement or only
 * explains it. Create fills the param, the state is opened by OpenPremiumCampPopup, and the view's
 * OnEnter sets its texts from the user's data and the defined values. When the advertisement
 * succeeds, OnClickOk sets User.CampUpTime, tells the callback and closes the popup.
 */
namespace Tovrin;

/// <summary>The good fire: what it brings and, as an offer, the advertisement that lights it for a while.</summary>
public class UIPremiumCampPopupParam : UIBasePopupParam<UIPremiumCampPopupParam>
{
    /// <summary>It is offered, not only explained.</summary>
    public bool Upgrade { get; set; }

    /// <summary>Hears true when it has begun.</summary>
    public Action<bool>? OnComplete { get; set; }

    public static UIPremiumCampPopupParam Create(bool upgrade, Action<bool>? onComplete)
    {
        var param = Create();
        (param.Upgrade, param.OnComplete) = (upgrade, onComplete);
        return param;
    }

    public override void Initialize()
    {
        base.Initialize();
        (Upgrade, OnComplete) = (false, null);
    }

    public override void Sample(SampleContent content)
    {
        SampleGame.Load();
        // Only Empty gives the form that explains, and for it the camp time is set to end 600
        // seconds from now.
        Upgrade = content != SampleContent.Empty;
        if (!Upgrade) UserDataManager.User.CampUpTime = APIManager.GetNowUnixTime() + 600;
    }
}

public class UIPremiumCampPopupModel : UIBasePopupModel<UIPremiumCampPopupParam>;

[OpenedBy(EventMessageKeys.OpenPremiumCampPopup)]
public class UIPremiumCampPopupState : UIBasePopupState<UIPremiumCampPopupModel, UIPremiumCampPopupView>;

public class UIPremiumCampPopupView : UIBasePopupView<UIPremiumCampPopupModel>
{
    private List<Label> InfoText = [];
    private Label DescText = null!;
    private SceneObject AnswersObj = null!;
    private SceneObject TitleObj = null!;
    private SceneObject AdSkipTitleObj = null!;
    private SceneObject AdSkipDescObj = null!;

    private static int Minutes => UtilDunmere.DefineInt("Define_AD_PREMIUM_CAMP_TIME");

    public override void OnEnter(UIPremiumCampPopupModel model)
    {
        base.OnEnter(model);
        var isPremium = UserDataManager.User.IsPremiumCamp;
        TitleObj.SetActive(!isPremium);
        AdSkipTitleObj.SetActive(isPremium);
        AdSkipDescObj.SetActive(isPremium);
        DescText.Object.SetActive(!UserDataManager.UserShop.AdSkip);
        DescText.Text = UtilDunmere.LocalizeFormat("LocalizeUICAMP000000", Minutes);
        // A defined share is shown as a percentage, so 0.5 reads 50. The second line is a
        // difference instead: the normal resurrection value less the premium one.
        InfoText[0].Text = Benefit("LocalizeUICAMP000001", UtilDunmere.Define("Define_CAMP_EXP_UP") * 100);
        InfoText[1].Text = Benefit("LocalizeUICAMP000002", UtilDunmere.Define("Define_CAMPING_RESURRECTION") - UtilDunmere.Define("Define_PREMIUM_CAMP_RESURRECTION"));
        InfoText[2].Text = Benefit("LocalizeUICAMP000003", UtilDunmere.Define("Define_CAMP_MAX_UP") * 100);
        AnswersObj.SetActive(model.Param.Upgrade);
    }

    public void OnClickOk()
    {
        // Taken before the advertisement runs, since Initialize sets the param's callback to null.
        var onComplete = Model.Param.OnComplete;
        MaxApplovinAdsManager.Instance.ShowRewarded((success, _) =>
        {
            if (!success) return;
            // Counted from now, not added to what is left: 30 minutes give now + 1800 seconds. It
            // is set before the callback, because the camp toast reads the premium state again
            // there.
            UserDataManager.User.CampUpTime = APIManager.GetNowUnixTime() + (Minutes * 60);
            onComplete?.Invoke(true);
            CloseSelf();
        }, "PREMIUM_CAMP");
    }

    private static string Benefit(string key, float size) => UtilDunmere.LocalizeFormat(key, $"<color=#02F105>{UtilDunmere.ToIntRound(size)}</color>");
}
