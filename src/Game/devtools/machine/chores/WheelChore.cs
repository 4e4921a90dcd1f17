/*
 * Chooses a prize if the wheel asks for one, spins while the gold tickets cover the bet, and takes
 * the milestones at the end.
 */
namespace Tovrin;

/// <summary>The Lazy Susan: a prize, the plain turns, the golden ones, and never a second helping for gleams.</summary>
public sealed class WheelChore() : ChanceChore<UIPopRouletteView>(EVENT_TYPE.Roulette)
{
    private const int MostSpins = 25;

    protected override async Task Play(UIPopRouletteView view)
    {
        if (await TryPress("ChoosePrize", 0))
        {
            await ChoosePrize();
            await Wait(0.5);
            await Visit("Chances");
        }
        for (var spins = 0; spins < MostSpins && Held(Logic_Roulette.goldTicketKey) >= RouletteTable.Bet; spins++)
        {
            await TryPress("GiveUp", 0);
            // Plain tickets are used up first, and gold ones only when none is left.
            await Press(Held(Logic_Roulette.normalTicketKey) > 0 ? "PlainSpin" : "GoldSpin");
            // The cloche can appear while the view is still busy, so waiting for the view alone
            // could last for ever.
            await Until(() => !view.IsBusy || Sees("Cloche"), "the wheel rests");
            await TryPress("Cloche", 0);
            await Until(() => !view.IsBusy && Open<UIPopRouletteView>() is not null, "the prize is served");
        }
        await TakeMilestones();
    }
}
