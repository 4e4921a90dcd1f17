/*
 * Plays the event games up to a chosen moment by pressing their buttons as a player would. Lobby
 * starts the game at the fire, opens the event and presses one button; Run also waits for a
 * control of the game itself, and Climb and Fish play on from there. The Hand taken in Lobby is
 * handed from step to step and does all the pressing. Some exhibits leave their play running
 * unawaited, so that the picture shows it in motion.
 */
namespace Tovrin;

/// <summary>The games of skill in play. A picture is taken a second and a half after its exhibit is ready.</summary>
internal static class ArcadeExhibits
{
    [Exhibit]
    private static Task FishingBox() => Lobby(EVENT_TYPE.Fishing, "BoxTab");

    [Exhibit]
    private static Task FishingCollection() => Lobby(EVENT_TYPE.Fishing, "CollectionTab");

    [Exhibit]
    private static Task FishingTickets() => Lobby(EVENT_TYPE.Fishing, "Play");

    [Exhibit]
    private static Task FishingCast() => Lobby(EVENT_TYPE.Fishing, "PlayGold");

    /// <summary>
    /// Ready as soon as the hook is lower than -50, with the fishing still going on.
    /// </summary>
    [Exhibit]
    private static Task FishingFall() => Fish(static pond => pond.hook.Object.Position.Y < -50);

    /// <summary>
    /// Something has been caught, but the state is still HOOK, so this is neither the empty way
    /// down nor the finish.
    /// </summary>
    [Exhibit]
    private static Task FishingRise() => Fish(static pond => pond.Data.curCatchCnt > 0 && pond.state == FISHING_STATE.HOOK);

    [Exhibit]
    private static async Task FishingCoupons()
    {
        // How many windows come between the end and the coupons isn't fixed, so it presses
        // whichever button shows until TakeMore is there.
        var hand = await Fish(static pond => pond.state == FISHING_STATE.FINISH);
        while (Eyes.Named("TakeMore") is null) await Press(hand, "Nice", "Coupons");
    }

    [Exhibit]
    private static Task FishingPass() => Lobby(EVENT_TYPE.Fishing, "GamePass");

    [Exhibit]
    private static Task PinballQuests() => Lobby(EVENT_TYPE.Pinball, "GameQuests");

    [Exhibit]
    private static Task StairsStall() => Lobby(EVENT_TYPE.Infinity_Stairs, "Stall");

    [Exhibit]
    private static Task LogsShop() => Lobby(EVENT_TYPE.LumberJack, "EventShop");

    [Exhibit]
    private static Task StairsStart() => Run(EVENT_TYPE.Infinity_Stairs, "ClimbBtn");

    [Exhibit]
    private static Task StairsRafters() => Climb(130);

    [Exhibit]
    private static Task StairsRoof() => Climb(215);

    [Exhibit]
    private static async Task StairsSky()
    {
        // Run would press Play, so the steps of Climb are written out here to begin with PlayGold.
        var hand = await Lobby(EVENT_TYPE.Infinity_Stairs, "PlayGold");
        await Delay.Until(static () => Eyes.Named("ClimbBtn") is not null);
        await ArcadeHands.Climb(hand, 290);
    }

    [Exhibit]
    private static async Task StairsRide()
    {
        await Lobby(EVENT_TYPE.Infinity_Stairs, "PlayGold");
        await Delay.Seconds(1.4);
    }

    [Exhibit]
    private static async Task StairsDumbWaiter()
    {
        // The record is set before the press, so the game begins with a best of 1000.
        await Lobby(EVENT_TYPE.Infinity_Stairs, "PlayGold", best: 1000);
        // No stair is climbed by hand here; it waits until the score has risen by itself. IsValid
        // is asked first, so Instance is not touched before the game is there.
        await Delay.Until(static () => InfinityStairsManager.IsValid() && InfinityStairsManager.Instance.score > 0);
    }

    [Exhibit]
    private static async Task StairsResult()
    {
        var hand = await Climb(20);
        await Press(hand, "GiveUp");
        await Delay.Seconds(1);
    }

    [Exhibit]
    private static Task LogsBox() => Lobby(EVENT_TYPE.LumberJack, "BoxTab");

    [Exhibit]
    private static Task LogsRules() => Lobby(EVENT_TYPE.LumberJack, "Rules");

    [Exhibit]
    private static Task LogsEndless() => Lobby(EVENT_TYPE.LumberJack, "Endless");

    [Exhibit]
    private static Task LogsStart() => Run(EVENT_TYPE.LumberJack, "ChopLeft");

    [Exhibit]
    private static async Task LogsFever()
    {
        var hand = await Run(EVENT_TYPE.LumberJack, "ChopLeft");
        // The first four chops are awaited; the sixty after them are not, so the chopping is still
        // under way when the picture is taken.
        await ArcadeHands.Chop(hand, 4);
        ArcadeHands.Chop(hand, 60).Forget();
    }

    /// <summary>
    /// The number is too high to be reached, so the chopping goes on until the game ends it.
    /// </summary>
    [Exhibit]
    private static async Task LogsCleared() => await ArcadeHands.Chop(await Run(EVENT_TYPE.LumberJack, "ChopLeft"), int.MaxValue);

    [Exhibit]
    private static async Task LogsFailed()
    {
        var hand = await Run(EVENT_TYPE.LumberJack, "ChopLeft");
        await ArcadeHands.Chop(hand, 5);
        await Press(hand, "GiveUp");
    }

    [Exhibit]
    private static async Task PinballRolling()
    {
        await ArcadeHands.Pull(await Lobby(EVENT_TYPE.Pinball, "Bet"), 0.8);
        await Delay.Seconds(1);
    }

    private static async Task<Hand> Lobby(EVENT_TYPE kind, string button, int best = 0)
    {
        var record = await ArcadeSamples.StartAtTheFire(kind);
        EventGame.Of(record)!.Open(record);
        var hand = Hand.Take();
        await Delay.Seconds(0.6);
        // Has to come before the press that may start the game. With 0 the sample's own score
        // stays; otherwise the sample must have a rank for the player.
        if (best > 0) record.RankingView.PlayerRank!.Score = best;
        await Press(hand, button);
        return hand;
    }

    private static async Task<Hand> Run(EVENT_TYPE kind, string control)
    {
        var hand = await Lobby(kind, "Play");
        // The control appears only when the game itself is up, so its name tells that loading is
        // over.
        await Delay.Until(() => Eyes.Named(control) is not null);
        return hand;
    }

    private static async Task<Hand> Climb(int stairs)
    {
        var hand = await Run(EVENT_TYPE.Infinity_Stairs, "ClimbBtn");
        await ArcadeHands.Climb(hand, stairs);
        return hand;
    }

    private static async Task<Hand> Fish(Func<FishingManager, bool> isReady)
    {
        var hand = await Lobby(EVENT_TYPE.Fishing, "PlayGold");
        // Not awaited, because the fishing would otherwise be over before isReady is asked for the
        // first time.
        ArcadeHands.Fish(hand).Forget();
        await Delay.Until(() => isReady(FishingManager.Instance));
        return hand;
    }

    /// <summary>Whichever of them comes first.</summary>
    private static async Task Press(Hand hand, params string[] names)
    {
        // Waits without a limit of its own, so a misspelt name keeps the exhibit from ever getting
        // ready.
        await Delay.Until(() => names.Any(static name => Eyes.Named(name) is not null));
        await Delay.Seconds(0.4);
        // If several are there, the order of the names decides: with Nice and Coupons both
        // showing, Nice is clicked. Names without a button drop out as null.
        hand.Click(names.Select(Eyes.Named).OfType<Button>().First().Object);
        await Delay.Seconds(0.4);
    }
}
