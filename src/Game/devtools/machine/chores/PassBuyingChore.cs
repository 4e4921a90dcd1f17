/*
 * Buys the season pass through its popup, waits until it reads as bought, and only then presses
 * the rewards that `PassChore.IsWaiting` picks out.
 */
namespace Tovrin;

/// <summary>He buys the season's pass, and takes what it adds.</summary>
public sealed class PassBuyingChore : Chore
{
    public override bool IsDue => Sees("Pass") && new SeasonPass() is { IsShown: true, IsBought: false };

    public override bool Pays => true;

    protected override async Task Do()
    {
        var pass = new SeasonPass();
        await Press("Pass");
        await Await<UISeasonPassPopupView>();
        await Press("SeasonTab", "Buy");
        // A late pass takes one more press between "Buy" and "Pay".
        if (pass.IsLate) await Press("Plain");
        await Press("Pay");
        await Until(() => pass.IsBought, "the pass is his");
        await BackTo<UISeasonPassPopupView>();
        await PressAll(PassChore.IsWaiting, most: 100);
    }
}
