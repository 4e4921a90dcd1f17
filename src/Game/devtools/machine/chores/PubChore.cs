namespace Tovrin;

/// <summary>Some rounds in the pub: the first card of each line-up, threefold once he may, and the second where a stranger waits.</summary>
public sealed class PubChore : Chore
{
    private const int Rounds = 8;
    private const int SpareGold = 4000;
    private const int SpareGleams = 500;

    public override bool IsDue => Sees("Pub") && Eyes.Gold >= SpareGold && !Eyes.Saves(RESOURCE_TYPE.GOLD);

    public override ChoreOrder Order => ChoreOrder.Collect;

    private static bool WantsCard => PubCounter.Bought == 0 || (User.GetResource(RESOURCE_TYPE.DIA) >= SpareGleams
        && PubCounter.Cards.Exists(static card => !card.Purchase && UserDataManager.UserHero.FindHero(card.Key) is null));

    protected override async Task Do()
    {
        await Press("Pub");
        await Await<UIPubPopupView>();
        await SitThroughShow();
        // A lesson may have left it on another tab.
        await TryPress("Guests", 0);
        await SitThroughShow();
        for (var round = 0; round < Rounds && Eyes.Gold >= SpareGold / 2; round++)
        {
            if (!WantsCard) await Press(static button => button.Name is "ResetBtn" or "DiscardBtn", "the call for new guests");
            await SitThroughShow();
            if (PubCounter.Bought == 0) await TryPress("Threefold", 0);
            await Press("FOCUS_PUB_PICK");
            await SitThroughShow();
        }
    }

    /// <summary>A tap hurries it.</summary>
    private async Task SitThroughShow()
    {
        static bool IsOver() => Open<UIPubPopupView>() is { IsCloseLock: false };
        for (var taps = 0; taps < 20 && !await TryUntil(IsOver, 0.5); taps++) await TryPress(static button => button.Name is "Curtain" or "BlockObj", 0);
        await Until(IsOver, "the show is over");
    }
}
