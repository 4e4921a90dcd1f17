/*
 * Uses up the day's dimension entries, then visits upgrades, ranking and shop. Do starts at the
 * highest open level and steps down after a loss; Visit plays one fight and, after a win, settles
 * the reel before it is back at the door.
 */
namespace Tovrin;

/// <summary>The day's wax: the highest level until one is lost, then the one below. Glass turns the reel once, and red glass is spent.</summary>
public sealed class KeyholeChore : RankedChore
{
    public override bool IsDue => Sees("Challenge") && Challenge.Of(CHALLENGE_TYPE.DIMENSION).HasDot;

    protected override async Task Do()
    {
        await OpenDoor<UIDimensionPopupView>("Keyholes");
        while (User.dLv < User.dMaxLv) await Step("Higher");
        // At level 0 a loss is followed by another try at the same level.
        while (Challenge.Of(CHALLENGE_TYPE.DIMENSION).HasDot)
            if (!await Visit() && User.dLv > 0) await Step("Lower");
        await Press("Upgrades");
        await Await<UIDimensionStatPopupView>();
        if (UserDataManager.UserInventory.GetInventoryItemCount(ItemKeys.DimensionReset) > 0) await TryPress("Redraw");
        await BackTo<UIDimensionPopupView>();
        await ReadRanking<UIDimensionPopupView>();
        await Shop<UIDimensionPopupView>();
    }

    private async Task Step(string arrow)
    {
        await Press(arrow);
        await AtDoor<UIDimensionPopupView>();
    }

    private async Task<bool> Visit()
    {
        // Kept from before the fight, since grade and price of the reel are looked up for the
        // level entered.
        var level = User.dLv;
        await GoIn();
        await Press("Strongest", "Start");
        var isWon = (await Fight<UIBaseResultPopupView>(600)).Model.Param.Win;
        await LeaveResult();
        if (isWon)
        {
            var reel = await Await<UIDimensionResultPopupView>();
            var isPlain = DimensionUpgrades.GradeOf(DimensionUpgrades.Earned[level]) == GRADE_TYPE.NORMAL;
            if (isPlain && User.GetResource(RESOURCE_TYPE.DIMENSIONAL_STONE) >= DimensionUpgrades.RollCost(level, 0)) await Press("Reroll");
            // Gives the reel time to lock; otherwise the test below could pass at once.
            await Wait(0.5);
            await Until(() => !reel.IsCloseLock, "the reel stands");
            await Press("Keep");
        }
        await AtDoor<UIDimensionPopupView>();
        return isWon;
    }
}
