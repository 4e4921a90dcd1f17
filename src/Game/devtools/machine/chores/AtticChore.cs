/*
 * Puts the whole climb into one fight: the rate is stepped to the highest that his RUINS stock
 * pays for, capped at HighestRate, before Enter is pressed.
 */
namespace Tovrin;

/// <summary>One climb for all the dust that he has.</summary>
public sealed class AtticChore : Chore
{
    public override bool IsDue => Sees("Challenge") && Challenge.Of(CHALLENGE_TYPE.RUINS).HasDot;

    public override ChoreOrder Order => ChoreOrder.Fight;

    protected override async Task Do()
    {
        await Press("Challenge", "Attic");
        await Await<UIRuinsPopupView>();
        // The loop after this presses one step, reads the rate again, and ends on exact equality.
        var rate = Math.Min(User.GetResource(RESOURCE_TYPE.RUINS) / Attic.CostOf(1), Attic.HighestRate);
        while (UserDataManager.UserCharm.RuinsRate != rate) await Press(UserDataManager.UserCharm.RuinsRate < rate ? "Higher" : "Lower");
        await Press("Enter");
        await Fight<UIBaseResultPopupView>(600);
        await Press("Done");
        await Home();
    }
}
