/*
 * Fills one row of the mailbox from a mail and answers a tap on it. Initialize sets the pictures,
 * texts and reward slots and starts the countdown; OnClick then opens the detail popup or, for a
 * lucky mail, goes through a rewarded ad first. UpdateMail tells the open mailbox to rebuild its
 * rows.
 */
namespace Tovrin;

/// <summary>A row of the mailbox.</summary>
public class UIMailCell : Component
{
    private Picture Card = null!;
    private Picture IconImg = null!;
    private Label TitleText = null!;
    private Label TimeText = null!;
    private MailRewards Rewards = null!;
    private SceneObject CompleteObj = null!;
    private SceneObject NoteObj = null!;

    /// <summary>A lucky mail keeps what it brings to itself.</summary>
    private SceneObject LuckObj = null!;

    private MailData _mail = new();
    private bool _isLucky;

    public void Initialize(MailData mail, MAIL_TYPE type)
    {
        (_mail, _isLucky) = (mail, type == MAIL_TYPE.LUCK);
        Card.Sprite = ResourceManager.GetSprite(mail.Complete ? "card-done" : "card-hot");
        IconImg.Sprite = ResourceManager.GetSprite(_isLucky ? "i-wrapped-gift" : "i-love-letter");
        TitleText.Text = _isLucky ? UtilDunmere.Localize("LocalizeUIMail000007") : mail.GetTitle();
        Rewards.Object.SetActive(!_isLucky);
        if (!_isLucky) Rewards.Show(mail);
        LuckObj.SetActive(_isLucky && !mail.Complete);
        CompleteObj.SetActive(mail.Complete);
        NoteObj.SetActive(!mail.Complete);
        // Rows come from a pool, so the countdown of the mail shown before may still run; left
        // alone, two routines would write to TimeText.
        StopRoutines();
        StartRoutine(MailTime.CountDown(TimeText, mail));
    }

    public void OnClick()
    {
        if (!_mail.CanOpen(APIManager.GetNowUnixTime())) return;
        if (_isLucky) OnClickLuckMail(_mail);
        else UIStateManager.Send(EventMessageKeys.OpenMailDetailPopup, UIMailDetailPopupParam.Create(_mail));
    }

    /// <summary>The cell may show another mail by the time the notice has been read.</summary>
    private static void OnClickLuckMail(MailData mail)
    {
        // The ad's callback calls this method again after GetReward, and a mail that is now
        // complete goes to its popup here instead of to another ad.
        if (mail.Complete)
        {
            UIStateManager.Send(EventMessageKeys.OpenLuckDetailPopup, UILuckyMailPopupParam.Create(mail));
            return;
        }
        MaxApplovinAdsManager.Instance.ShowRewarded((isRewarded, _) =>
        {
            if (!isRewarded) return;
            mail.GetReward();
            OnClickLuckMail(mail);
            UIStateManager.Send(EventMessageKeys.UpdateMail);
        }, RSN_KEY.LUCK_MAIL);
    }
}
