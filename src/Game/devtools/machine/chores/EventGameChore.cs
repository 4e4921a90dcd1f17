namespace Tovrin;

/// <summary>One of the week's games: to the fire, and through the game's button into its window.</summary>
public abstract class EventGameChore<TView>(EVENT_TYPE kind) : Chore where TView : UIBasePopupView
{
    private const int LeastSeconds = 1800;

    /// <summary>Cells of light in which a whole party has room.</summary>
    private const int RoomyCamp = 50;

    public override bool IsDue => Logic_Event.GetEventData(kind)?.GetLeftSeasonTime() > LeastSeconds && Camp is not null && EventsInReach.Contains(Record);

    public override double Rest => 3 * 3600;

    public override ChoreOrder Order => ChoreOrder.Play;

    protected EventData Record => Logic_Event.GetEventData(kind)!;

    private static BonfireActor? Camp => MapManager.Instance.BuildingActors.OfType<BonfireActor>()
        .MinBy(static camp => (camp.IncludeTiles.Count < RoomyCamp, Vector2.Distance(camp.Object.Position, Eyes.Here)));

    protected async Task<TView> Arrive()
    {
        var (maps, camp) = (MapManager.Instance, Camp!);
        await Enter(camp, () => maps.IsActiveBonfire() && Vector2.Distance(camp.Object.Position, Eyes.Here) < 3);
        // At the edge of the light the leader may stray out again, while the party settles, and is sent back to the fire.
        for (var tries = 0; tries < 5 && Eyes.Popup is null; tries++)
        {
            await Until(static () => MapManager.Instance.BonfireActor?.IsBonfireSequenceAttandanceComplete == true && Eyes.Popup is null, "the party has arrived");
            await PressEvent(Record);
            await TryUntil(static () => Eyes.Popup is not null, 3);
        }
        return await Lobby();
    }

    /// <summary>Waits until the window can be used; a first visit asks for a name.</summary>
    protected async Task<TView> Lobby()
    {
        await Await<TView>(30);
        return await Await<TView>(30);
    }

    protected async Task TakeBoardAndPass()
    {
        await Visit("GameQuests", async () =>
        {
            await PressAll("Claim");
            await PressAll(static button => button.Name.StartsWith("Chest", StringComparison.Ordinal) && Eyes.HasDot(button));
        });
        await Visit("GamePass", () => PressAll(Eyes.HasDot));
    }

    protected Task<int> TakeMilestones() => PressAll(static button => button.Object.GetAbove<RewardTrackCell>() is not null && Eyes.HasDot(button));

    /// <summary>Opens what lies behind a button, if the game has it, and comes back.</summary>
    protected async Task Visit(string button, Func<Task>? there = null)
    {
        if (!await TryPress(button, 0) || !await TryUntil(static () => Eyes.Popup?.OwnerView is not TView, 1)) return;
        await Await<UIBasePopupView>();
        if (there is not null) await there();
        await BackTo<TView>();
    }
}
