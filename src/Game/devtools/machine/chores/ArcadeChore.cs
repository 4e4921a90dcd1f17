namespace Tovrin;

/// <summary>The week's game of skill: to the fire, into its lobby, a few runs, and then what they have earned.</summary>
public abstract class ArcadeChore<TLobby>(EVENT_TYPE kind) : Chore where TLobby : UIBasePopupView
{
    private const int LeastSeconds = 1800;

    public override bool IsDue => Logic_Event.GetEventData(kind)?.GetLeftSeasonTime() > LeastSeconds && Camp is not null && Eyes.Buttons.Any(IsMine);

    public override double Rest => 3 * 3600;

    public override ChoreOrder Order => ChoreOrder.Play;

    protected EventData Record => Logic_Event.GetEventData(kind)!;

    private static BonfireActor? Camp => MapManager.Instance.BuildingActors.OfType<BonfireActor>().MinBy(static camp => Vector2.Distance(camp.Object.Position, Eyes.Here));

    protected sealed override async Task Do()
    {
        if (!MapManager.Instance.IsActiveBonfire()) await Enter(Camp!, MapManager.Instance.IsActiveBonfire);
        await Until(static () => MapManager.Instance.BonfireActor?.IsBonfireSequenceAttandanceComplete == true && Eyes.Popup is null, "the party has arrived");
        await Press(IsMine, "the game's button");
        await Lobby();
        await TryPress("Understood", 0);
        await Play();
        await Visit("GameQuests", async () =>
        {
            await PressAll("Claim");
            await PressAll(static button => button.Name.StartsWith("Chest", StringComparison.Ordinal) && Eyes.HasDot(button));
        });
        await Visit("GamePass", () => PressAll(Eyes.HasDot));
        await Visit("Stall", () => PressAll(static button => button.Object.GetAbove<UISeasonEventRewardCell>() is not null && button.Name == "Buy", most: 1));
        foreach (var place in (string[])["Errands", "EventShop", "Ranking"]) await Visit(place, static () => Task.CompletedTask);
    }

    protected abstract Task Play();

    /// <summary>Waits until the lobby can be used; a first visit asks for a name.</summary>
    protected async Task<TLobby> Lobby()
    {
        await Await<TLobby>(30);
        return await Await<TLobby>(30);
    }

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

    protected Task<int> TakeMilestones() => PressAll(static button => button.Object.GetAbove<RewardTrackCell>() is not null && Eyes.HasDot(button));

    private async Task Visit(string button, Func<Task> there)
    {
        if (!await TryPress(button, 0) || !await TryUntil(static () => Eyes.Popup?.OwnerView is not TLobby, 1)) return;
        await Await<UIBasePopupView>();
        await there();
        await BackTo<TLobby>();
    }

    private bool IsMine(Button button) => button.Get<UISeasonEventBtn>()?.eventData.eventInfo?.EventType == kind;
}
