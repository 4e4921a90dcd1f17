/*
 * Fights one raid after another while the challenge shows its dot, seating a separate party on
 * each page first, then looks at the rewards and visits the shop. Each round has to end back at
 * the door, because the next one starts with its Enter button.
 */
namespace Tovrin;

/// <summary>The day's bells, once there are heroes for both halves; then the tokens are spent.</summary>
public sealed class ClosingTimeChore : RankedChore
{
    /// <summary>
    /// No hero can be missing on any page: 2 pages of 5 seats, for example, would need 10 heroes.
    /// </summary>
    public override bool IsDue => Sees("Challenge") && Challenge.Of(CHALLENGE_TYPE.RAID).HasDot
        && UserDataManager.UserHero.HeroDatas.Count >= UserRaid.Pages * UserDataManager.UserHero.GetHeroMaxCount();

    protected override async Task Do()
    {
        await OpenDoor<UIRaidPopupView>("ClosingTime");
        await TryPress("Understood");
        while (Challenge.Of(CHALLENGE_TYPE.RAID).HasDot)
        {
            await Press("Enter");
            await Seated();
            await Press("FirstHalf");
            for (var page = 0; page < UserRaid.Pages; page++)
            {
                await Seated();
                await Press("Strongest", "Start");
            }
            await Fight<UIBaseResultPopupView>();
            await LeaveResult();
            await AtDoor<UIRaidPopupView>();
        }
        // With the dot gone, Enter is pressed once more, unless the purchase popup has been seen
        // already.
        if (!HasSeen(typeof(UIItemPurchasePopupState))) await PressAll("Enter", most: 1);
        await Press("Rewards");
        await Await<UIRaidRewardPopupView>();
        await BackTo<UIRaidPopupView>();
        await Shop<UIRaidPopupView>();
    }

    private async Task Seated()
    {
        await Await<UIBonfirePopupView>();
        await Wait(1.5);
    }
}
