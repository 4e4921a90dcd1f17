namespace Tovrin;

/// <summary>
/// The moves that chores are written in. A button is named by its object's name or by its focus key. While a move waits, it follows
/// lessons and closes popups that the chore has not pressed in or waited for; one that waits in vain ends the chore, and says why.
/// </summary>
public abstract partial class Chore
{
    private const double Patience = 12;

    /// <summary>A popup may take this long to show its buttons before it counts as in the way.</summary>
    private const double OpeningSeconds = 1.5;

    private readonly HashSet<BaseUISubState> _own = [];

    /// <summary>For drags, keys and held buttons; follow it with <see cref="Settle"/>.</summary>
    protected Hand Hand => _player.Hand;

    /// <summary>Whether the HUD leads to the Coat Stand with the everyday gear: the Underfloor and the garden have their own.</summary>
    protected static bool SeesCoatStand => Sees("Equip") && !LiveField.IsAbyss && UserDataManager.GetCurWorldType() != WORLD_TYPE.EVENT;

    /// <summary>Whether a click would reach such a button now.</summary>
    protected static bool Sees(string name) => Eyes.ButtonsThat(button => Eyes.IsCalled(button, name)).Any();

    /// <summary>The running events whose buttons on the HUD a click would reach now.</summary>
    protected static IEnumerable<EventData> EventsInReach => Eyes.ButtonsThat(static button => EventOf(button) is not null).Select(static button => EventOf(button)!);

    /// <summary>Whether such a button is in reach and has a red dot.</summary>
    protected static bool SeesDot(string name) => Eyes.ButtonsThat(button => Eyes.IsCalled(button, name)).Any(Eyes.HasDot);

    /// <summary>The view of the top popup, if it is of this class.</summary>
    protected static TView? Open<TView>() where TView : UIBasePopupView => Eyes.Popup?.OwnerView as TView;

    /// <summary>Presses them in turn, each as soon as it is there; a list is scrolled to it.</summary>
    protected async Task Press(params string[] names)
    {
        foreach (var name in names) await Press(button => Eyes.IsCalled(button, name), name);
    }

    protected async Task Press(Func<Button, bool> wanted, string what)
    {
        if (await TryPress(wanted, OpeningSeconds)) return;
        await ClosePopover();
        // A long list makes its rows only as they come into view.
        foreach (var notches in (int[])[-2, 2])
            while (Eyes.LongList is { } list && await _player.Scroll(list, notches))
                if (await TryPress(wanted, 0)) return;
        if (!await TryPress(wanted, Patience)) throw new StuckException($"{what} cannot be pressed");
    }

    /// <returns>False when there is no such button within the time.</returns>
    protected Task<bool> TryPress(string name, double seconds = 1) => TryPress(button => Eyes.IsCalled(button, name), seconds);

    protected async Task<bool> TryPress(Func<Button, bool> wanted, double seconds = 1)
    {
        Button? Shown() => Eyes.Buttons.FirstOrDefault(wanted) ?? Eyes.ScrolledAway.FirstOrDefault(wanted);
        if (!await TryUntil(() => Shown() is not null, seconds)) return false;
        // The popup may still be sliding in.
        await Delay.RealSeconds(0.25);
        for (var turns = 0; turns < 80 && Shown() is { } button; turns++)
        {
            Adopt();
            if (Eyes.CanReach(button)) return await _player.Press(button);
            await ClosePopover();
            await _player.ScrollTowards(button);
        }
        return false;
    }

    protected Task PressEvent(EventData record) => Press(button => EventOf(button) == record, $"the button of {record.eventKey}");

    /// <summary>Presses such buttons while there are any, and closes what each one opens.</summary>
    /// <returns>How many.</returns>
    protected Task<int> PressAll(string name, int most = 20) => PressAll(button => Eyes.IsCalled(button, name), most);

    protected async Task<int> PressAll(Func<Button, bool> wanted, int most = 20)
    {
        var (home, count) = (Eyes.Popup, 0);
        for (; count < most && await TryPress(wanted); count++) await BackTo(home);
        return count;
    }

    /// <summary>Waits until this popup is on top, and counts it as the chore's own. It serves for fights too: wait for their result.</summary>
    protected async Task<TView> Await<TView>(double seconds = Patience) where TView : UIBasePopupView
    {
        await Until(static () => Open<TView>() is not null, $"{typeof(TView).Name} is open", seconds);
        Adopt();
        var view = Open<TView>()!;
        await Delay.RealSeconds(0.5);
        return view;
    }

    protected async Task Until(Func<bool> holds, string what, double seconds = Patience)
    {
        if (!await TryUntil(holds, seconds)) throw new StuckException($"after {seconds:0} s it isn't so that {what}");
    }

    protected async Task<bool> TryUntil(Func<bool> holds, double seconds)
    {
        var (top, topSince, last) = (Eyes.Popup, Clock.RealTime, Clock.RealTime + seconds + 120);
        for (var end = Clock.RealTime + seconds; !holds() || MachinePlayer.IsInLesson;)
        {
            if (MachinePlayer.IsBored) await _player.TapAnywhere();
            if (Eyes.Popup != top) (top, topSince) = (Eyes.Popup, Clock.RealTime);
            var isInTheWay = MachinePlayer.IsInLesson || MachinePlayer.IsInChapter || (top is not null && !_own.Contains(top) && !IsPassing(top));
            if (Clock.RealTime > (isInTheWay ? last : end)) return false;
            if (isInTheWay && Clock.RealTime > topSince + OpeningSeconds)
            {
                await _player.ClearAway();
                end = Math.Max(end, Clock.RealTime + Math.Min(seconds, OpeningSeconds));
            }
            await Delay.RealSeconds(0.1);
        }
        return true;
    }

    /// <summary>Closes what lies over the nearest popup of this class.</summary>
    protected async Task BackTo<TView>() where TView : UIBasePopupView
    {
        var popup = Eyes.Popup;
        while (popup is not (null or { OwnerView: TView })) popup = popup.PreState;
        await BackTo(popup ?? throw new StuckException($"{typeof(TView).Name} has closed"));
    }

    protected Task CloseAll() => BackTo(null);

    /// <summary>Closes everything, and waits until the player steers in a world again.</summary>
    protected async Task Home(double seconds = 60)
    {
        _own.Clear();
        await Until(static () => MachinePlayer.IsFree, "the party is home", seconds);
        // A mode opens its popup again when the fade has ended.
        await Delay.RealSeconds(1.5);
        await Until(static () => MachinePlayer.IsFree, "the party is home", seconds);
    }

    /// <summary>Goes to a building or site of this map, by foot and by portal, and presses its sign until something comes of it.</summary>
    /// <param name="hasArrived">Without it, until a popup is open.</param>
    protected Task Enter(BuildingActor building, Func<bool>? hasArrived = null, double seconds = 400) =>
        Move(() => _player.Enter(building), hasArrived ?? (() => Eyes.Popup is not null && Vector2.Distance(building.Object.Position, Eyes.Here) < 15), $"reach {building.Key}", seconds);

    protected Task WalkTo(Vector2 place, float nearEnough = 2, double seconds = 400) =>
        Move(() => _player.Travel(place, nearEnough), () => Vector2.Distance(place, Eyes.Here) <= nearEnough + 1, $"walk to {place}", seconds);

    protected Task LetGo() => _player.LetGo();

    /// <summary>Follows the quests, or hunts where there are none, until the test holds.</summary>
    protected Task PlayUntil(Func<bool> holds, string what, double seconds = 900) => Move(_player.Roam, holds, what, seconds);

    /// <summary>Goes after the beasts of a spawner until the test holds.</summary>
    protected Task FightAt(ActorSpawner spawner, Func<bool> holds, double seconds = 400) => Move(
        () => _player.Travel(spawner.ActorList.Find(static beast => !beast.IsDead())?.Object.Position ?? spawner.Object.Position, 3), holds, $"beat {spawner.SpawnerDatas[0].key}", seconds);

    /// <summary>After a button that leads to a notice: keeps the skip ticket if asked for it, and reads to the end.</summary>
    protected async Task ReadNotice()
    {
        await Until(static () => Open<UIPopAskADTicketView>() is not null || Open<UIAnnouncementPopupView>() is not null, "a notice is shown");
        if (Open<UIPopAskADTicketView>() is not null) await Press("KeepTicket");
        await Await<UIAnnouncementPopupView>();
        static bool IsFightOver() => Open<UIBaseResultPopupView>() is not null || Open<UIAbyssResultPopupView>() is not null;
        await Until(static () => Sees("DoneBtn") || IsFightOver(), "the notice is read", 60);
        // A short fight may have ended meanwhile.
        if (IsFightOver()) return;
        await Press("DoneBtn");
        await Wait(1.5);
    }

    /// <summary>Plays a run to its result. Where the party doesn't go by itself, a notice makes it.</summary>
    protected async Task<TResult> Fight<TResult>(double seconds = 400) where TResult : UIBasePopupView
    {
        static bool Stands() => Eyes.Popup is null && HeroManager.Instance.Control && UserDataManager.UserHero.AutoPlayType == 0 && Sees("Auto");
        for (var end = Clock.RealTime + seconds; ;)
        {
            await Until(static () => Open<TResult>() is not null || Stands(), $"the run ends with {typeof(TResult).Name}", end - Clock.RealTime);
            if (Open<TResult>() is not null) return await Await<TResult>();
            if (!await TryPress("Auto") || UserDataManager.UserHero.IsAuto) continue;
            await Press("OkBtn");
            await ReadNotice();
        }
    }

    /// <summary>Buys a step of the open list of training, unless a lesson has just had it bought. A press that comes during the show of the one before is lost.</summary>
    protected async Task Train(TableGlobalUpgradeData step)
    {
        const string Buy = "FOCUS_TRAINING_BUY";
        for (var tries = 0; tries < 4 && !await TryUntil(static () => Sees(Buy), tries); tries++)
        {
            await ClosePopover();
            await Press(button => button.Object.GetAbove<UIUpgradeElement>()?.GetData() == step, step.Key);
            if (TrainingTrack.Of(step).Level > step.level) return;
        }
        await Press(Buy);
    }

    /// <summary>The first press may only hurry the result's opening.</summary>
    protected async Task LeaveResult()
    {
        await Press("Done");
        for (var tries = 0; tries < 10 && Open<UIBaseResultPopupView>() is not null; tries++) await TryPress("Done");
    }

    protected Task ClosePopover() => PopoverManager.Instance.CurrentPopover is not null ? TapAnywhere() : Task.CompletedTask;

    protected Task Back() => _player.GoBack();

    protected Task TapAnywhere() => _player.TapAnywhere();

    protected static Task Wait(double seconds) => Delay.RealSeconds(seconds);

    /// <summary>Waits until the hand has done all that it was told.</summary>
    protected Task Settle() => Delay.Until(() => Hand.IsIdle);

    private static EventData? EventOf(Button button) => button.Get<UISeasonEventBtn>()?.eventData;

    private async Task Move(Func<Task> step, Func<bool> isDone, string what, double seconds)
    {
        for (var end = Clock.RealTime + seconds; !isDone(); await Delay.RealSeconds(0.2))
        {
            if (Clock.RealTime > end) throw new StuckException($"it cannot {what}");
            await (Eyes.Popup is null && !MachinePlayer.IsInChapter ? step() : _player.ClearAway());
        }
        await _player.LetGo();
    }

    private async Task BackTo(BaseUISubState? home)
    {
        // What a press opens may come after a save.
        await Delay.RealSeconds(0.5);
        for (var end = Clock.RealTime + 90; Eyes.Popup is { } top && top != home && (home is null || Eyes.IsOpen(home)); await Delay.RealSeconds(0.2))
        {
            if (Clock.RealTime > end) throw new StuckException($"{top.GetType().Name} cannot be closed");
            await _player.ClearAway(mayLinger: !_own.Contains(top));
        }
    }

    private void Adopt()
    {
        if (Eyes.Popup is { } popup) _own.Add(popup);
    }

    /// <summary>A fade goes by itself.</summary>
    private static bool IsPassing(BaseUISubState popup) => popup.GetType() == PopupRoutes.Find(EventMessageKeys.OpenFadeSoftPopup)?.State;
}
