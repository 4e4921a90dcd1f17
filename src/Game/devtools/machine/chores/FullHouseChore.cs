/*
 * Plays the defence challenge at the highest level that can be chosen, falls back to a sweep after
 * a loss, and reads the ranking last. Visit plays one run from door to door and tells whether it
 * was won; Do also uses it for the endless run, whose outcome it ignores.
 */
namespace Tovrin;

/// <summary>The day's sign: the next evening, and where that is too full, a sweep of the one before. Once a week the endless one.</summary>
public sealed class FullHouseChore : RankedChore
{
    private const int LongestRun = 1800;

    public override bool IsDue => Sees("Challenge") && Challenge.Of(CHALLENGE_TYPE.DEFENCE).HasDot;

    protected override async Task Do()
    {
        await OpenDoor<UIDefencePopupView>("FullHouse");
        await PressAll("Higher");
        // A win skips the rest by short circuit, and where Lower cannot be pressed there is no
        // sweep.
        if (!await Visit() && await TryPress("Lower"))
        {
            await Press("Sweep");
            await Await<UIBaseResultPopupView>();
            await BackTo<UIDefencePopupView>();
        }
        if (Rankings.HasAccount && APIManager.Instance.MyDefRanking.Rank == Rankings.Unranked)
        {
            await Press("Endless");
            await Visit();
        }
        await ReadRanking<UIDefencePopupView>();
    }

    private async Task<bool> Visit()
    {
        await GoIn();
        await Press("Strongest", "Start");
        while (Open<UIBaseResultPopupView>() is null)
        {
            await Until(static () => Open<UIBaseResultPopupView>() is not null || Open<UIDefenceHerosSelectPopupView>() is not null, "a pick or the result opens", LongestRun);
            // No pick means that the result is open, and the loop's own test then ends it.
            if (Open<UIDefenceHerosSelectPopupView>() is not { } pick) continue;
            // The button name carries the index of the strongest cell, so powers 5, 9, 7 give
            // Pick1.
            await TryPress($"Pick{pick.Cells.IndexOf(pick.Cells.MaxBy(static cell => cell.Power)!)}", 3);
            await TryUntil(() => pick.IsDestroyed, 3);
        }
        var isWon = (await Await<UIBaseResultPopupView>()).Model.Param.Win;
        await LeaveResult();
        await AtDoor<UIDefencePopupView>();
        return isWon;
    }
}
