/*
 * Opens the shelf when it has a dot, claims the funds first if they have one too, and then takes
 * the gifts of the days. Both loops go back to the shop popup after each claim, and both have a
 * limit, so a reward that stays receivable cannot hold him for ever.
 */
namespace Tovrin;

/// <summary>The funds' rewards and the gift of the day.</summary>
public sealed class WelcomeShelfChore : Chore
{
    public override bool IsDue => SeesDot("Shelf");

    public override ChoreOrder Order => ChoreOrder.Claim;

    protected override async Task Do()
    {
        await Press("Shelf");
        await Await<UIShopPopupView>();
        if (SeesDot("Funds")) await ClaimFunds();
        if (!Logic_7DP.HasReceivableReward()) return;
        await Press("Days");
        // With seven days, the limit would be fourteen presses.
        for (var gifts = 0; gifts < 2 * Logic_7DP.limitDays && Logic_7DP.HasReceivableReward(); gifts++)
        {
            await Press(static button => button.Name == "Gift" && button.Get<UIInventoryCell>()?.onClick is not null, "the gift of a day");
            await BackTo<UIShopPopupView>();
        }
    }

    /// <summary>The fund that is shown has no dot.</summary>
    private async Task ClaimFunds()
    {
        await Press("Funds");
        // Claims from the fund on show first, then moves to one with a dot; when no dot is left,
        // he is done.
        for (var turns = 0; turns < 16; turns++)
        {
            await Press("ClaimAll");
            await BackTo<UIShopPopupView>();
            if (!await TryPress(static button => button.Name == "Fund" && Eyes.HasDot(button))) return;
        }
    }
}
