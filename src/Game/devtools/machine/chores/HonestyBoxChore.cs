namespace Tovrin;

/// <summary>The day's key for the Honesty Box: the next level, and where that holds out, a sweep of the one before.</summary>
public sealed class HonestyBoxChore : Chore
{
    public override bool IsDue => Sees("Challenge") && Challenge.Of(CHALLENGE_TYPE.GOLD).HasDot;

    public override ChoreOrder Order => ChoreOrder.Fight;

    protected override async Task Do()
    {
        await Press("Challenge", "Box");
        await Await<UIGoldPigPopupView>();
        await PressAll("Higher");
        await Press("Enter", "Strongest", "Start");
        await Fight<UIBaseResultPopupView>();
        await Press("Done");
        await Home();
        if (!IsDue || User.gLv == 0) return;
        await Press("Challenge", "Box", "Lower", "Sweep");
        await Await<UIBaseResultPopupView>();
    }
}
