namespace Tovrin;

/// <summary>The week's game of chance: to the fire, into its window, the tickets that its board and pass have, and then the game.</summary>
public abstract class ChanceChore<TView>(EVENT_TYPE kind) : Chore where TView : UIBasePopupView
{
    private const int LeastSeconds = 1800;

    public override bool IsDue => Logic_Event.GetEventData(kind)?.GetLeftSeasonTime() > LeastSeconds && Camp is not null && Eyes.Buttons.Any(IsMine);

    public override double Rest => 3 * 3600;

    public override ChoreOrder Order => ChoreOrder.Play;

    protected EventData Record => Logic_Event.GetEventData(kind)!;

    private static BonfireActor? Camp => MapManager.Instance.BuildingActors.OfType<BonfireActor>().MinBy(static camp => Vector2.Distance(camp.Object.Position, Eyes.Here));

    protected static int Held(string item) => UserDataManager.UserInventory.GetInventoryItemCount(item);

    protected sealed override async Task Do()
    {
        if (!MapManager.Instance.IsActiveBonfire()) await Enter(Camp!, MapManager.Instance.IsActiveBonfire);
        await Until(static () => MapManager.Instance.BonfireActor?.IsBonfireSequenceAttandanceComplete == true && Eyes.Popup is null, "the party has arrived");
        await Press(IsMine, "the game's button");
        await Await<TView>();
        // A first visit may ask for a name.
        var view = await Await<TView>(30);
        await Visit("GameQuests", async () =>
        {
            await PressAll("Claim");
            await PressAll(static button => button.Name.StartsWith("Chest", StringComparison.Ordinal) && Eyes.HasDot(button));
        });
        await Visit("GamePass", () => PressAll(Eyes.HasDot));
        await Play(view);
    }

    protected abstract Task Play(TView view);

    protected async Task Visit(string button, Func<Task>? there = null)
    {
        if (!await TryPress(button, 0) || !await TryUntil(static () => Eyes.Popup?.OwnerView is not TView, 1)) return;
        await Await<UIBasePopupView>();
        if (there is not null) await there();
        await BackTo<TView>();
    }

    /// <summary>In the choice of prizes, which is opening: the first.</summary>
    protected async Task ChoosePrize()
    {
        await Await<UIEventItemSelectPopupView>();
        await Press(static button => button.Object.GetAbove<UIItemCell>() is not null, "a prize");
        await Press("Choose");
    }

    protected Task<int> TakeMilestones() => PressAll(static button => button.Object.GetAbove<RewardTrackCell>() is not null && Eyes.HasDot(button));

    private bool IsMine(Button button) => button.Get<UISeasonEventBtn>()?.eventData.eventInfo?.EventType == kind;
}
