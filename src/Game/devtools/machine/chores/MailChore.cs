namespace Tovrin;

/// <summary>He reads the first letter, and takes what all of them hold.</summary>
public sealed class MailChore : Chore
{
    public override bool IsDue => SeesDot("Mail");

    public override ChoreOrder Order => ChoreOrder.Collect;

    protected override async Task Do()
    {
        await Press("Mail");
        await Await<UIMailPopupView>();
        await PressAll(static button => button.Get<UIMailCell>() is not null, most: 1);
        await PressAll("FOCUS_MAIL_ALL", most: 1);
    }
}
