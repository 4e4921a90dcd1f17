/*
 * Brings the running game to an event's screen or place and leaves it there for the picture. Each
 * exhibit hands Start a save action that fills the event samples; Start runs the game on it and
 * clears the popups of the arrival. After that the exhibit sends messages, calls the event's own
 * data or moves the party. The garden exhibits share GardenOf, and the coat stand and the lawn
 * build on the plain Garden.
 */
namespace Tovrin;

/// <summary>The events in the running game, and the moments of their screens that only show after a click.</summary>
internal static class EventExhibits
{
    /// <summary>As many buttons as the calendar can bring at once.</summary>
    [Exhibit]
    private static async Task Buttons()
    {
        await Start(static () =>
        {
            EventSamples.Race(SampleContent.Usual);
            UserDataManager.User.spBtn = true;
            SampleGame.Raise(45);
            UserDataManager.UserEvent.condiData[EventSamples.FirstCandle] = true;
            EventSamples.Join(EventSamples.IsGathering).OnStartADBuff();
        });
        // Start has already cleared the popups once; this waits for those that come later and
        // clears them too.
        await Delay.Seconds(2);
        UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
    }

    [Exhibit]
    private static Task Garden() => GardenOf(1);

    [Exhibit]
    private static Task GardenInBlossom() => GardenOf(0);

    [Exhibit]
    private static Task GardenAtHarvest() => GardenOf(2);

    [Exhibit]
    private static Task GardenInFrost() => GardenOf(3);

    [Exhibit]
    private static async Task GardenCoatStand()
    {
        await Garden();
        // Sent only once the garden has been entered, so the equipment popup opens there and not
        // in the world outside.
        UIStateManager.Send(EventMessageKeys.OpenEquipmentPopup);
        await Delay.Seconds(1);
    }

    [Exhibit]
    private static async Task GardenLawn()
    {
        await Garden();
        // Takes the third monster spawner of the current map, so the garden must be loaded first
        // and hold at least three.
        RunningGame.MoveTo(MapManager.Instance.ActorSpawners.OfType<MonsterSpawner>().ElementAt(2).Object.Position);
        await Delay.Seconds(3);
    }

    [Exhibit]
    private static async Task Floor()
    {
        await Start(static () => EventSamples.Candle(SampleContent.Usual));
        await Logic_Event.GetEventData(EVENT_TYPE.HeroTower)!.worldData!.OnEnterTower(14, true);
        await Delay.Seconds(6);
    }

    [Exhibit]
    private static async Task RaceMatching()
    {
        await Start(static () => EventSamples.Race(SampleContent.Empty));
        UIStateManager.Send(EventMessageKeys.OpenLTVRaceEventPopup);
        await Delay.Seconds(1);
        // The click is set for 0.6 seconds later and not awaited, so the task ends before it
        // happens. If no StartRace button is there by then, nothing is pressed.
        UtilDunmere.WaitSecond(static () => Eyes.Named("StartRace")?.Clicked?.Invoke(), 0.6f);
    }

    [Exhibit]
    private static async Task RaceWon()
    {
        await Start(static () => EventSamples.Race(SampleContent.Longest));
        // The race is started without waiting for its end, so the picture is taken about a second
        // in. RaceLost makes the same call; only the sample content differs.
        UserDataManager.UserEvent.OnStartTovrinRace(Logic_LTVRace.rData!.Row!.endPoint).Forget();
        await Delay.Seconds(1);
    }

    [Exhibit]
    private static async Task RaceLost()
    {
        await Start(static () => EventSamples.Race(SampleContent.Usual));
        UserDataManager.UserEvent.OnStartTovrinRace(Logic_LTVRace.rData!.Row!.endPoint).Forget();
        await Delay.Seconds(1);
    }

    [Exhibit]
    private static async Task UnderfloorPass()
    {
        await Start(static () =>
        {
            EventSamples.Passes(isBought: false);
            HeroSamples.SkipLessons();
        });
        UIStateManager.Send(EventMessageKeys.OpenSeasonPassPopup, UISeasonPassPopupParam.Create(PASS_TYPE.ABYSS));
    }

    private static async Task GardenOf(int season)
    {
        // The last three digits of the row's index, modulo 4, give the season: an index ending in
        // 006 gives 2, the harvest. 0 is blossom, 1 the plain garden and 3 frost.
        bool IsIt(TableEventInfoData row) => EventSamples.IsGarden(row) && row.Index % 1000 % 4 == season;
        await Start(() =>
        {
            SampleGame.Load();
            // The same test picks the event to travel to here and the event to join below, so both
            // mean the same garden.
            EventSamples.TravelTo(IsIt);
            EventSamples.Settle();
            PlayerPrefsManager.EventInfo = true;
        });
        UIStateManager.Send(EventMessageKeys.OpenPopSeasonEventWorld, UIEventWorldPopupParam.Create(EventSamples.Join(IsIt).eventKey!));
        // Opening the popup does not enter the garden; its Enter button does, and the six seconds
        // after it leave time for the change of world.
        await Press("Enter");
        await Delay.Seconds(6);
    }

    private static async Task Start(Action save)
    {
        await RunningGame.Start(save);
        await Delay.Seconds(3);
        UIStateManager.Send(EventMessageKeys.RemoveAllPopup);
        await Delay.Seconds(1);
    }

    private static async Task Press(string name)
    {
        // The popup may not have built its buttons yet, so this waits for the name to appear. The
        // button must have a Clicked handler.
        await Delay.Until(() => Eyes.Named(name) is not null);
        Eyes.Named(name)!.Clicked!();
    }
}
