namespace Tovrin;

/// <summary>He takes what the passes hold for him. Late in a season he has one look at what the bought one costs.</summary>
public sealed class PassChore : Chore
{
    private bool _hasSeenBundle;

    public override bool IsDue => SeesDot("Pass");

    public override ChoreOrder Order => ChoreOrder.Collect;

    /// <summary>The reward of a pass's level that waits to be taken.</summary>
    public static bool IsWaiting(Button button) => button.Name.StartsWith("Reward", StringComparison.Ordinal) && button.Object.GetAbove<UIPassCell>() is not null && Eyes.HasDot(button);

    protected override async Task Do()
    {
        await Press("Pass");
        await Await<UISeasonPassPopupView>();
        foreach (var tab in (string[])["SeasonTab", "AbyssTab", "GrowthTab"])
        {
            await TryPress(tab, 0);
            await PressAll(IsWaiting, most: 40);
        }
        if (_hasSeenBundle || new SeasonPass() is not { IsShown: true, IsBought: false, IsLate: true }) return;
        await TryPress("SeasonTab", 0);
        await Press("Buy");
        await Await<UISeasonPassBuyPopupView>();
        _hasSeenBundle = true;
    }
}
