namespace Tovrin.Tests;

/// <summary>A player on the second day of one game's week, at the fire.</summary>
public abstract class ChanceTest(EVENT_TYPE game) : PlayTest
{
    protected EventData Record => Logic_Event.GetEventData(game)!;

    protected IEnumerable<string> Toasts => Logged.Where(line => line.Contains("Toast: ")).Select(line => line.Split("Toast: ")[1]);

    protected static int Held(string item) => Logic_Event.GetHeldCount(item);

    protected static void Give(string item, int count) => UserDataManager.UserInventory.AddInventoryItem(item, 0, count, null, show: false);

    /// <summary>From now on saves end without the server.</summary>
    protected static void Refuse(bool refuses = true) => UserDataAPIManager.Instance.Rehearse(refuses ? SavePatchResultType.ApiFail : SavePatchResultType.Success);

    /// <summary>All that the wallet and the bag hold.</summary>
    protected static string Goods() => string.Join(' ', Enum.GetValues<RESOURCE_TYPE>().Select(type => $"{type}={User.GetResourceData(type).value}")
        .Concat(UserDataManager.UserInventory.InventoryItemDatas.Where(stack => stack.count > 0).Select(stack => $"{stack.key}={stack.count}").Order()));

    protected static void SetDefine(string key, params float[] values)
    {
        var numbers = TableAccess.GetTableDefineData(key)!.value;
        numbers.Clear();
        numbers.AddRange(values);
    }

    protected static void Skip(long seconds) => APIManager.ServerClock!.Adjust(APIManager.GetNowUnixTime() + seconds);

    protected void Join(params (string Item, int Count)[] goods)
    {
        var row = TableAccess.RowsOf(TableAccess.GetTableEventInfoDictionary()).First(row => row.EventType == game && row.endTime > SampleGame.Now);
        Time.Skip(TimeSpan.FromSeconds(Math.Max(0, row.startTime + 86400 + 36000 - SampleGame.Now)));
        StartInWorld(() =>
        {
            UserDataManager.UserEvent.AddEventData(row.Key);
            foreach (var (item, count) in goods) Give(item, count);
        });
        ToTheFire();
    }

    protected static void ToTheFire()
    {
        var camp = MapManager.Instance.BuildingActors.OfType<BonfireActor>().MinBy(camp => Vector2.Distance(camp.Object.Position, Eyes.Here))!;
        RunningGame.MoveTo(camp.Object.Position + Vector2.UnitX);
        // By then the first look at the calendar is over, and the gifts of the arrival are given.
        Play(15);
        // A party that had something to do out there is led back.
        if (!MapManager.Instance.IsActiveBonfire()) RunningGame.MoveTo(camp.Object.Position + Vector2.UnitX);
        Until(MapManager.Instance.IsActiveBonfire, "the fire burns", 5);
        UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
        Play(0.2);
    }

    protected TView Open<TView>() where TView : UIBasePopupView
    {
        EventGame.Of(Record)!.Open(Record);
        Play(0.6);
        WorldBehind.CloseIfOpen(EventMessageKeys.OpenPortraitPopup);
        Play(0.2);
        return Assert.IsType<TView>(Eyes.Popup?.OwnerView);
    }

    /// <summary>All popups go in the middle of something, and the player has his screen back.</summary>
    protected static void Interrupt()
    {
        UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
        Play(3);
        Assert.Null(Eyes.Popup);
        Assert.True(WorldBehind.IsTopBarShown);
        Assert.False(UIManager.Instance.IsBlocked);
        Assert.DoesNotContain(SoundManager.Instance.Object.GetAllBelow<AudioChannel>(), channel => channel is { IsPlaying: true, Clip.Name: "dice" });
    }

    /// <summary>The window stays or goes at another event's end; at its own it goes, with the tickets.</summary>
    protected void CheckEnd<TView>(bool closesWithOthers, params string[] tickets) where TView : UIBasePopupView
    {
        Join([.. tickets.Select(ticket => (ticket, 3))]);
        Open<TView>();
        UIStateManager.Send(EventMessageKeys.OnEndEvent, "EventInfo10000");
        Play(0.3);
        Assert.Equal(closesWithOthers, Eyes.Popup is null);
        Assert.All(tickets, ticket => Assert.True(Held(ticket) >= 3));
        if (closesWithOthers) Open<TView>();

        var left = Record.GetLeftSeasonTime();
        Skip(left);
        UserDataManager.UserEvent.OnRefresh();
        Play(0.3);
        Assert.False(Eyes.Popup?.OwnerView is TView);
        Assert.True(WorldBehind.IsTopBarShown);
        Assert.All(tickets, ticket => Assert.Equal(0, Held(ticket)));
    }
}
