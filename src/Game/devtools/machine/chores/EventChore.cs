namespace Tovrin;

/// <summary>What the chores of the season events share: the button on the HUD, and the shop that takes the event's currency.</summary>
public abstract class EventChore : Chore
{
    private const int MostPurchases = 8;

    /// <summary>The running event of this chore whose button is in reach.</summary>
    protected EventData? Record => EventsInReach.FirstOrDefault(record => record.eventInfo is { } row && IsMine(row));

    protected abstract bool IsMine(TableEventInfoData row);

    /// <summary>From the top of the shelf down, as much of each as he can pay. His wood, stone and roast he keeps.</summary>
    protected async Task Shop()
    {
        await Await<UIPopSeasonEventShopView>();
        for (var bought = 0; bought < MostPurchases && await TryPress(IsWorthBuying); bought++)
        {
            await Until(static () => Sees("Confirm") || Sees("OkBtn"), "the shop asks");
            await Press(Sees("OkBtn") ? "OkBtn" : "Confirm");
            await BackTo<UIPopSeasonEventShopView>();
        }
    }

    private static bool IsWorthBuying(Button button) =>
        button.Name == "Buy" && button.Object.GetAbove<UISeasonEventRewardCell>() is { HoldsPrice: true } cell && cell.IsPaidWith(RESOURCE_TYPE.SEASON_EVENT_ASSET);
}
