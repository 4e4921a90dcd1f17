/*
 * Plays one visit to the fishing event: casts first, then upgrades, collection gifts, box and
 * draws, and ends on the pond tab. Cast runs a whole catch and returns to the lobby, where the
 * next kind of ticket or the upgrades can start.
 */
namespace Tovrin;

/// <summary>Casts with all tickets at once, buys tackle, and takes what the collection and the tackle box have.</summary>
public sealed class FishingChore() : ArcadeChore<UIPopEnterFishingView>(EVENT_TYPE.Fishing)
{
    private const int SavedShells = 200;

    protected override async Task Play()
    {
        foreach (var isGolden in (bool[])[false, true])
            if (ArcadeGoods.Count(Logic_Fishing.TicketOf(isGolden)) > 0) await Cast(isGolden);
        await PressAll(static button => button.Name.StartsWith("Upgrade", StringComparison.Ordinal) && Eyes.HasDot(button), most: 6);
        await Press("CollectionTab");
        // The gifts are counted once, before the first press, so three unrewarded kinds mean three
        // presses.
        for (var gifts = Record.collect!.collect.Values.Count(static kind => !kind.hasReward); gifts > 0; gifts--)
            await Press(static button => button.IsEnabled && button.Get<UIFishInfoCell>() is not null, "a fish's gift");
        await PressAll(static button => button.Name == "FishBox" && button.Object.Find("News") is { IsActive: true });
        // With 200 upgrade items the test already fails; 201 still pass it.
        await Draw(static () => ArcadeGoods.Count(Logic_Fishing.upgradeItem) > SavedShells);
        await Press("PondTab");
    }

    private async Task Cast(bool isGolden)
    {
        await Press(isGolden ? "PlayGold" : "Play");
        await PressAll("More", most: 4);
        await TryPress("Cast", 0);
        await Until(static () => FishingManager.IsValid() && FishingManager.Instance.state is > FISHING_STATE.NONE and < FISHING_STATE.HOOK_READY, "the cast begins");
        await ArcadeHands.Fish(Hand);
        await Await<UIPopFishingResultView>(120);
        // The coupon way needs both its button and a coupon in stock; otherwise the plain catch is
        // taken.
        await (Eyes.Named("Coupons") is not null && ArcadeGoods.Count(Logic_Fishing.fishingCouponItem) > 0 ? Press("Coupons", "Most", "TakeMore") : Press("Take"));
        await Lobby();
    }
}
