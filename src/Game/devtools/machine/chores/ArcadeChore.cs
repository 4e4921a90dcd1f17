namespace Tovrin;

/// <summary>The week's game of skill: to the fire, into its lobby, a few runs, and then what they have earned.</summary>
public abstract class ArcadeChore<TLobby>(EVENT_TYPE kind) : EventGameChore<TLobby>(kind) where TLobby : UIBasePopupView
{
    protected sealed override async Task Do()
    {
        await Arrive();
        await TryPress("Understood", 0);
        await Play();
        await TakeBoardAndPass();
        await Visit("Stall", () => PressAll(static button => button.Object.GetAbove<UISeasonEventRewardCell>() is not null && button.Name == "Buy", most: 1));
        foreach (var place in (string[])["Errands", "EventShop", "Ranking"]) await Visit(place);
    }

    protected abstract Task Play();

    /// <summary>Draws while it can be paid, and takes what the track has for that.</summary>
    protected async Task Draw(Func<bool> canPay)
    {
        await Press("BoxTab");
        if (canPay()) await Press("Chances");
        await BackTo<TLobby>();
        for (var i = 0; i < 12 && canPay(); i++)
        {
            await Press("Draw");
            await Await<UICompensationPopupView>();
            await BackTo<TLobby>();
        }
        await TakeMilestones();
    }
}
