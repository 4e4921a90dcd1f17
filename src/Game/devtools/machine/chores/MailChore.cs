namespace Tovrin;

/// <summary>He reads the first letters, the day's advice among them, and takes what all of them hold.</summary>
public sealed class MailChore : Chore
{
    private const int Letters = 2;

    public override bool IsDue => SeesDot("Mail");

    public override ChoreOrder Order => ChoreOrder.Collect;

    protected override async Task Do()
    {
        await Press("Mail");
        await Await<UIMailPopupView>();
        foreach (var letter in Eyes.Buttons.Where(static button => button.Get<UIMailCell>() is not null).Take(Letters).ToList())
        {
            if (!await TryPress(button => button == letter, 0)) continue;
            if (await TryUntil(static () => Open<UIPopAskADTicketView>() is not null || Open<UIAnnouncementPopupView>() is not null, 1)) await ReadNotice();
            await BackTo<UIMailPopupView>();
        }
        await PressAll("FOCUS_MAIL_ALL", most: 1);
    }
}
