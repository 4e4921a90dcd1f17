namespace Tovrin;

/// <summary>A visit of any day: the chores that are due, and between them the quests.</summary>
public sealed partial class MachinePlayer
{
    /// <summary>A lesson or an offer may get in a chore's way now and then; so often in a row it is a fault.</summary>
    private const int MostMishaps = 3;

    /// <summary>Seconds between two looks at what is due.</summary>
    private const double ChoreGlance = 5;

    /// <summary>Of his time, while there are quests to follow.</summary>
    private const double OutingShare = 0.1;

    private readonly List<Chore> _chores;
    private readonly Dictionary<Chore, (double Next, int Mishaps)> _rests = [];
    private double _nextChoreGlance;
    private double _outingSeconds;

    internal Hand Hand => _hand;

    /// <summary>What <see cref="DoNext"/> has chosen.</summary>
    internal string? Choice { get; private set; }

    internal static bool IsInLesson => UserDataManager.IsLoaded && UserDataManager.UserTutorial.IsPlaying();

    /// <summary>A lesson leads into the first one, whatever he was about to do.</summary>
    internal static bool IsInChapter => WorldScene.IsRunning && StorySubState.Running is not null;

    /// <summary>The player steers in a world, and nothing asks for him.</summary>
    internal static bool IsFree => WorldScene.IsRunning && !IsInLesson && Eyes.Popup is null && DungeonManager.CurrentSystem is null
        && HeroManager.Instance is { Control: true, IsMoving: false, IsDefeating: false };

    /// <summary>Plays for so many seconds, and then until all that is due has been done once.</summary>
    /// <param name="diary">That of his earlier visits.</param>
    /// <param name="pays">He also does the chores that end at the till.</param>
    public static MachinePlayer Visit(double seconds, Diary diary, Action<string> tell, bool pays = false) =>
        Begin(tell, diary, static player => player.Opening(), player => player.Stay(Clock.RealTime + seconds, pays));

    /// <summary>Does one chore as soon as it is due, and no other.</summary>
    public static MachinePlayer Do<TChore>(Action<string> tell) where TChore : Chore =>
        Begin(tell, new Diary(), static player => player.Opening(), static player => player.Once(player._chores.Single(static chore => chore.GetType() == typeof(TChore))));

    /// <summary>Does the first chore of the wanted ones that is due, and no other. Where there is none, it plays freely and has no end.</summary>
    internal static MachinePlayer DoNext(Diary diary, Action<string> tell, Predicate<Chore> isWanted) =>
        Begin(tell, diary, static player => player.Opening(), player => player.Next(isWanted));

    private IEnumerable<Goal> Next(Predicate<Chore> isWanted)
    {
        yield return new Goal("being free", static () => IsFree, () => PlayOn(followsQuests: false), 300);
        if (_chores.Find(chore => isWanted(chore) && chore.IsDue) is not { } chore)
        {
            Choice = "free play";
            yield return new Goal(Choice, static () => false, Roam, double.PositiveInfinity);
            yield break;
        }
        Choice = chore.Name;
        var isOver = false;
        yield return new Goal(Choice, () => isOver, async () =>
        {
            await Run(chore);
            isOver = true;
        });
    }

    private IEnumerable<Goal> Once(Chore chore)
    {
        yield return new Goal($"{chore.Name} being due", () => IsFree && chore.IsDue, () => PlayOn(followsQuests: false), 60);
        yield return new Goal(chore.Name, () => Diary.Chores.ContainsKey(chore.Name), async () =>
        {
            await Run(chore);
            Failure = Diary.Mishaps.FirstOrDefault();
        });
    }

    private IEnumerable<Goal> Stay(double end, bool pays)
    {
        if (!pays) _chores.RemoveAll(static chore => chore.Pays);
        yield return new Goal("a visit", () => Clock.RealTime > end, async () => await (IsFree && DueChore() is { } chore ? Run(chore) : Roam()), end - Clock.RealTime + 3600);
        foreach (var chore in _chores.Where(chore => chore.Order is ChoreOrder.Spend or ChoreOrder.Claim && _rests.GetValueOrDefault(chore).Mishaps == 0)) _rests.Remove(chore);
        yield return new Goal("the last chores", () => IsFree && FirstChoreLeft() is null, () => IsFree && FirstChoreLeft() is { } chore ? Run(chore) : PlayOn(followsQuests: false), 3600);
    }

    /// <summary>A visit is too short for all outings: the one that has waited longest goes first.</summary>
    private Chore? DueChore()
    {
        if (Clock.RealTime < _nextChoreGlance) return null;
        var hasTime = Eyes.Quest?.TableQuestData?.questType is null or QUEST_TYPE.ETC || _outingSeconds < OutingShare * Clock.RealTime;
        var due = _chores.Where(chore => Clock.RealTime >= _rests.GetValueOrDefault(chore).Next && (hasTime || !CanWait(chore)))
            .OrderBy(chore => CanWait(chore) ? Diary.LastDone[chore.Name] : 0).FirstOrDefault(static chore => chore.IsDue);
        if (due is null) _nextChoreGlance = Clock.RealTime + ChoreGlance;
        return due;
    }

    private Chore? FirstChoreLeft() => _chores.Find(chore => !CanWait(chore) && IsLeft(chore) && chore.IsDue);

    /// <summary>An outing that is new he tries at once.</summary>
    private bool CanWait(Chore chore) => chore.Order is ChoreOrder.Fight or ChoreOrder.Play && Diary.LastDone.ContainsKey(chore.Name);

    /// <summary>One that was broken off is tried again, and one that needs no rest is never left half done.</summary>
    private bool IsLeft(Chore chore) => !_rests.TryGetValue(chore, out var rest) || (rest.Mishaps < MostMishaps && (rest.Mishaps > 0 || chore.Rest == 0));

    private async Task Run(Chore chore)
    {
        await LetGo();
        var start = Clock.RealTime;
        _doing = chore.Name;
        var mishap = await chore.Run();
        var last = _doing;
        _doing = chore.Name;
        if (CanWait(chore)) _outingSeconds += Clock.RealTime - start;
        if (mishap is null)
        {
            Diary.LastDone[chore.Name] = APIManager.GetNowUnixTime();
            _rests[chore] = (Clock.RealTime + chore.Rest, 0);
            Diary.Chores[chore.Name] = Diary.Chores.GetValueOrDefault(chore.Name) + 1;
            Diary.Meet(Sights.Chore(chore.GetType()));
            _tell($"{Now} {chore.Name} in {Clock.RealTime - start:0} s");
            return;
        }
        var (mishaps, words) = (_rests.GetValueOrDefault(chore).Mishaps + 1, $"{Now} {chore.Name}: {mishap}, last {last}. {Situation()}");
        _rests[chore] = (mishaps < MostMishaps ? Clock.RealTime + ErrandSeconds : double.PositiveInfinity, mishaps);
        (mishaps < MostMishaps ? Diary.Mishaps : Diary.GivenUp).Add(words);
        _tell(words);
    }

    /// <summary>One move towards the end of whatever is on top.</summary>
    /// <param name="mayLinger">It may first take what the popup offers.</param>
    internal Task ClearAway(bool mayLinger = true) =>
        Eyes.Popup is { } popup ? Answer(popup, onlyLeaves: !mayLinger && !IsInLesson) : IsInChapter ? PlayChapter() : TapAnywhere();

    /// <summary>The quests while there are any, then the beasts that pay best.</summary>
    internal async Task Roam()
    {
        if (IsInChapter) await PlayChapter();
        if (DungeonManager.CurrentSystem is not null) return;
        if (Eyes.Quest is { complete: false, TableQuestData.questType: not QUEST_TYPE.ETC }) await PlayQuest();
        else if (await CanAct() && !await RunErrand()) await Earn(needsStone: false);
    }

    internal async Task Travel(Vector2 place, float nearEnough)
    {
        if (await CanAct() && !await TakeRide(place)) await WalkTo(place, nearEnough);
    }

    /// <returns>Whether the list has moved.</returns>
    internal async Task<bool> Scroll(ScrollView list, int notches)
    {
        var before = list.Offset;
        await Finish(_hand.MoveTo(list.Object).Turn(notches));
        return !list.IsDestroyed && Vector2.Distance(before, list.Offset) > 1;
    }

    /// <summary>One turn of the wheel over the list that hides the button.</summary>
    internal Task ScrollTowards(Button button)
    {
        var view = button.Object.GetAbove<ScrollView>()!;
        var (middle, place) = (view.Object.Layout!.CanvasBox.Middle, button.Object.Layout!.CanvasBox.Middle);
        var isBefore = view.IsVertical ? place.Y < middle.Y : place.X < middle.X;
        return Finish(_hand.MoveTo(middle).Turn(isBefore ? 1 : -1), 0.15);
    }
}
