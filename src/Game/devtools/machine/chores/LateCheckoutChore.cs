/*
 * Fights the first guest at the highest level that the cleared count allows and, after a loss,
 * sweeps the level below.
 */
namespace Tovrin;

/// <summary>The day's bill: the next level of today's guest, and where he stays, a sweep of the one before.</summary>
public sealed class LateCheckoutChore : Chore
{
    public override bool IsDue => Sees("Challenge") && Challenge.Of(CHALLENGE_TYPE.BOSSHUNT).HasDot;

    public override ChoreOrder Order => ChoreOrder.Fight;

    protected override async Task Do()
    {
        await Press("Challenge", "LateCheckout", "Guest0");
        var hunt = (await Await<UIBossHuntPopupView>()).Hunt;
        while (hunt.Level < Math.Min(hunt.Cleared, BossHunt.HighestLevel)) await Press("Higher");
        await Press("Enter", "Strongest", "Start");
        var isWon = (await Fight<UIBaseResultPopupView>()).Model.Param.Win;
        await LeaveResult();
        // The way back may end at the hunt or at the list of guests; the sweep needs the hunt, so
        // Guest0 is pressed again from the list.
        await Until(static () => Open<UIBossHuntPopupView>() is not null || Open<UIBossHuntListPopupView>() is not null, "the party is back at the door", 60);
        // Level 0 has none below it to sweep.
        if (isWon || hunt.Level == 0) return;
        if (Open<UIBossHuntListPopupView>() is not null) await Press("Guest0");
        await Press("Lower", "Sweep");
        await Await<UIBaseResultPopupView>();
    }
}
