/*
 * Shows the advice and first reward of one mail, counts down to its expiry and then closes itself.
 * OnRefresh fills the popup and starts the countdown afresh, both on entry and on later calls, and
 * OnExit stops it.
 */
using System.Collections;

namespace Tovrin;

/// <summary>The day's piece of advice, and the small thing that came with it.</summary>
public class UILuckyMailPopupParam : UIBasePopupParam<UILuckyMailPopupParam>
{
    public MailData mail { get; set; } = new();

    public static UILuckyMailPopupParam Create(MailData mail)
    {
        var param = Create();
        param.mail = mail;
        return param;
    }

    public override void Sample(SampleContent content)
    {
        SampleGame.Load();
        mail = SampleMails.Lucky();
    }
}

public class UILuckyMailPopupModel : UIBasePopupModel<UILuckyMailPopupParam>;

[OpenedBy(EventMessageKeys.OpenLuckDetailPopup, blur: true)]
public class UILuckyMailPopupState : UIBasePopupState<UILuckyMailPopupModel, UILuckyMailPopupView>;

public class UILuckyMailPopupView : UIBasePopupView<UILuckyMailPopupModel>
{
    private Label textLeftTime = null!;
    private Label txtAdvice = null!;
    private UIInventoryCell cell = null!;

    public override void OnEnter(UILuckyMailPopupModel model)
    {
        base.OnEnter(model);
        OnRefresh();
    }

    public override void OnRefresh()
    {
        var mail = Model.Param.mail;
        txtAdvice.Text = UtilDunmere.Localize(mail.Desc);
        cell.Object.SetActive(mail.RewardDatas.Count > 0);
        if (mail.RewardDatas is [var reward, ..]) cell.Initialize(reward);
        // Without this each refresh would add another countdown to the one already running.
        StopRoutines();
        StartRoutine(CorTime(mail));
    }

    public override void OnExit()
    {
        base.OnExit();
        // Keeps the countdown from calling CloseSelf on a popup that has already been left.
        StopRoutines();
    }

    public void OnBtnClose() => CloseSelf();

    private IEnumerator CorTime(MailData mail)
    {
        // The body runs before the first test, so a mail that has already expired still shows for
        // a second, with 0 left instead of a negative time.
        do
        {
            var left = Math.Max(0, mail.ExpireTime - APIManager.GetNowUnixTime());
            textLeftTime.Text = UtilDunmere.LocalizeFormat("LocalizeUIDimension000001", UtilDunmere.GetTimeHMSTextLocalizeSplit(left));
            yield return Wait.Seconds(1);
        }
        while (!mail.IsExpired(APIManager.GetNowUnixTime()));
        OnBtnClose();
    }
}
