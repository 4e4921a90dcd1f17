/*
 * Shows one opened mail and lets the player take what it brings. Create puts the mail into the
 * param, OnEnter takes it from there and starts the countdown, and OnRefresh redraws what depends
 * on Complete. Changes are made on the mail that was passed in, and UpdateMail then tells the
 * mailbox to redraw.
 */
namespace Tovrin;

/// <summary>One mail, opened.</summary>
public class UIMailDetailPopupParam : UIBasePopupParam<UIMailDetailPopupParam>
{
    public MailData MailData { get; set; } = new();

    public static UIMailDetailPopupParam Create(MailData mail)
    {
        var param = Create();
        param.MailData = mail;
        return param;
    }

    public override void Sample(SampleContent content)
    {
        SampleGame.Load();
        MailData = SampleMails.Of(content)[0];
    }
}

public class UIMailDetailPopupModel : UIBasePopupModel<UIMailDetailPopupParam>;

[OpenedBy(EventMessageKeys.OpenMailDetailPopup, blur: true)]
public class UIMailDetailPopupState : UIBasePopupState<UIMailDetailPopupModel, UIMailDetailPopupView>;

public class UIMailDetailPopupView : UIBasePopupView<UIMailDetailPopupModel>
{
    private Label TitleText = null!;
    private Label DescText = null!;
    private Label TimeText = null!;
    private Label ConfirmText = null!;
    private SceneObject EmptyObj = null!;
    private MailRewards Rewards = null!;

    private MailData _mail = new();

    public override void OnEnter(UIMailDetailPopupModel model)
    {
        base.OnEnter(model);
        _mail = model.Param.MailData;
        (TitleText.Text, DescText.Text) = (_mail.GetTitle(), UtilDunmere.Localize(_mail));
        var bringsNothing = _mail.RewardDatas.Count == 0;
        // The |= keeps a mail that was already complete: no rewards turn Complete true, while two
        // rewards leave it as it was. This must come before OnRefresh, which chooses the button's
        // text by it.
        _mail.Complete |= bringsNothing;
        EmptyObj.SetActive(bringsNothing);
        StartRoutine(MailTime.CountDown(TimeText, _mail));
        OnRefresh();
    }

    public override void OnRefresh()
    {
        Rewards.Show(_mail);
        ConfirmText.Text = UtilDunmere.Localize(_mail.Complete ? "LocalizeUIButton000007" : "LocalizeUIMail000004");
    }

    public override void OnExit()
    {
        base.OnExit();
        StopRoutines();
        // One that brings nothing counts as taken by being read.
        if (_mail.RewardDatas.Count == 0) UIStateManager.Send(EventMessageKeys.UpdateMail);
    }

    public void OnClickConfirm()
    {
        // The time is asked anew because the popup may have stood open for a while. A complete
        // mail only closes, so a second press gives nothing twice.
        if (_mail.Complete || !_mail.CanOpen(APIManager.GetNowUnixTime()))
        {
            OnCloseClick();
            return;
        }
        _mail.GetReward();
        UIStateManager.Send(EventMessageKeys.OpenCompensationPopup, UICompensationPopupParam.Create(_mail.RewardDatas, null, null));
        // Runs after GetReward, so that the rewards and the button are drawn from the mail's new
        // state.
        OnRefresh();
        UIStateManager.Send(EventMessageKeys.UpdateMail);
    }
}
