/*
 * Rewrites a label every second until the mail expires, then leaves a closing text; the clock is
 * read once per pass, so test and text agree.
 */
using System.Collections;

namespace Tovrin;

/// <summary>How long a mail is still kept.</summary>
internal static class MailTime
{
    public static IEnumerator CountDown(Label label, MailData mail)
    {
        for (long now; !mail.IsExpired(now = APIManager.GetNowUnixTime());)
        {
            label.Text = UtilDunmere.LocalizeFormat("LocalizeUIMail000001", UtilDunmere.GetTimeDHMSTextLocalize(mail.ExpireTime - now));
            yield return Wait.Seconds(1);
        }
        label.Text = UtilDunmere.Localize("LocalizeUIButton000002");
    }
}
