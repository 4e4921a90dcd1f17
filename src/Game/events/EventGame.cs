namespace Tovrin;

/// <summary>
/// How a mini-game joins the season events: one class of this kind in its own folder, which is found by its <see cref="Kind"/>.
/// The record has its energy, counters, collection, pass and board by the time it is handed over.
/// </summary>
public abstract class EventGame
{
    private static readonly Dictionary<EVENT_TYPE, Type> Classes = typeof(EventGame).Assembly.GetTypes()
        .Where(static type => !type.IsAbstract && type.IsSubclassOf(typeof(EventGame))).ToDictionary(static type => Make(type).Kind);

    public abstract EVENT_TYPE Kind { get; }

    /// <summary>The event's button was pressed at a lit fire, and there is time enough left: send the message that opens the game.</summary>
    public abstract void Open(EventData record);

    /// <summary>After the player has joined, and after every load: there may be no map, party or screen yet.</summary>
    public virtual void OnStart(EventData record) { }

    /// <summary>At a day's change, once for every event that runs.</summary>
    public virtual void ChangeDay(EventData record) { }

    /// <summary>The event ends: take the game's goods away. Currency, energy item, products and board go by themselves, and the record is dropped.</summary>
    public virtual void OnEnd(EventData record) { }

    /// <summary>Games are played by the fire. Most don't begin in the event's last minutes, nor while a guest book may still open.</summary>
    public void TryOpen(EventData record)
    {
        var closesEarly = Kind is not (EVENT_TYPE.Fishing or EVENT_TYPE.ORB or EVENT_TYPE.Tamagotchi);
        var fire = LiveField.Map?.IsActiveBonfire() == true ? LiveField.Map.BonfireActor : null;
        if (closesEarly && record.IsEnterLimitTime()) Toast.Show("LocalizeSeasonEventUiInfo35");
        else if (fire is null) Toast.Show("LocalizeSeasonEventToast000005");
        else if (!closesEarly || Kind == EVENT_TYPE.Roulette || fire.IsBonfireSequenceAttandanceComplete) Open(record);
    }

    public static EventGame? Of(EventData record) => record.eventInfo is { } row && Classes.TryGetValue(row.EventType, out var type) ? Make(type) : null;

    private static EventGame Make(Type type) => (EventGame)Activator.CreateInstance(type)!;
}
