namespace Tovrin;

/// <summary>
/// Plays the game as a newcomer would, with the mouse and the back key alone: it looks at the game, but calls nothing in it and sets
/// nothing. It works through a list of goals, and gives up, saying where, when one takes too long.
/// </summary>
public sealed partial class MachinePlayer
{
    /// <summary>Seconds between two looks at the screen.</summary>
    private const double Glance = 0.2;

    /// <summary>The first visit lasts until this quest is done, and at least ten minutes.</summary>
    private const int LastOfFirstVisit = 15;
    private const double FirstVisitSeconds = 600;

    private const int TrailLength = 12;

    private readonly Hand _hand = Hand.Take();
    private readonly Action<string> _tell;

    /// <summary>The last buttons and popups, for the report of a mishap.</summary>
    private readonly Queue<string> _trail = [];
    private readonly Standstill _standstill;
    private Type? _lastTop;
    private string _doing = "nothing";

    private MachinePlayer(Action<string> tell, Diary diary)
    {
        (_tell, Diary, _chores) = (tell, diary, Chore.AllOf(this));
        _standstill = new Standstill(hang =>
        {
            Diary.Standstills.Add($"{Now} {hang}, while {_doing}. {Situation()}");
            _tell(Diary.Standstills[^1]);
        });
    }

    /// <summary>Something to reach.</summary>
    /// <param name="Move">One small move towards it, made when nothing on the screen needs an answer first.</param>
    /// <param name="Patience">Seconds.</param>
    private sealed record Goal(string Name, Func<bool> IsReached, Func<Task> Move, double Patience = 120);

    /// <summary>Where it got stuck, or null.</summary>
    public string? Failure { get; private set; }

    public bool IsDone { get; private set; }

    public Diary Diary { get; }

    /// <summary>A newcomer's first visit: the prologue, the first quests, a camp and a defeat.</summary>
    /// <param name="tell">Hears of each goal that is reached.</param>
    /// <param name="playsOn">Afterwards it follows the quests to the end of the first world.</param>
    public static MachinePlayer Start(Action<string> tell, bool playsOn = false) => Begin(tell, new Diary(),
        static player => player.Opening(),
        static player => player.Quests(static row => row.index <= LastOfFirstVisit || Clock.RealTime < FirstVisitSeconds),
        static player => player.Outings(),
        player => player.Quests(_ => playsOn));

    /// <summary>A player who comes back looks at what has gathered meanwhile, and plays on to the end of the first world.</summary>
    public static MachinePlayer ComeBack(Action<string> tell) =>
        Begin(tell, new Diary(), static player => player.Opening(), static player => player.Doorstep(), static player => player.Quests(static _ => true));

    /// <summary>Takes over a game in any state, and stops when the test holds. It answers popups, and follows the prologue and lessons.</summary>
    /// <param name="followsQuests">Otherwise it only waits when nothing asks for it.</param>
    public static MachinePlayer TakeOver(string name, Func<bool> isReached, double patience, bool followsQuests) =>
        Begin(static _ => { }, new Diary(), player => [new Goal(name, isReached, () => player.PlayOn(followsQuests), patience)]);

    private Task PlayOn(bool followsQuests) =>
        !WorldScene.IsRunning ? PassTitle()
        : UserDataManager.User.IsPrologue() ? WalkPrologue()
        : IsInChapter ? PlayChapter()
        : !HeroManager.Instance.Control ? TapAnywhere() // A quest's hint stays until a tap.
        : (followsQuests || UserDataManager.UserTutorial.IsPlaying()) && MapManager.Instance.IsWorld && Eyes.Quest is { complete: false } ? PlayQuest()
        : Task.CompletedTask;

    private static MachinePlayer Begin(Action<string> tell, Diary diary, params Func<MachinePlayer, IEnumerable<Goal>>[] chapters)
    {
        var player = new MachinePlayer(tell, diary);
        player.KeepDiary().Forget();
        player.Play(chapters.SelectMany(chapter => chapter(player))).Forget();
        return player;
    }

    private IEnumerable<Goal> Opening()
    {
        yield return new Goal("the title", static () => WorldScene.IsRunning, PassTitle, 60);
        if (UserDataManager.User.IsPrologue())
            yield return new Goal("the prologue", static () => !UserDataManager.User.IsPrologue() && HeroManager.Instance.Control, WalkPrologue, 300);
    }

    /// <summary>A world's last quest is never done: it only shows the way on.</summary>
    private IEnumerable<Goal> Quests(Func<TableQuestData, bool> goesOn)
    {
        while (Eyes.Quest is { complete: false, TableQuestData: { questType: not QUEST_TYPE.ETC } row } quest && goesOn(row))
        {
            var (key, name, start) = (quest.key, $"{quest.key} ({row.questType} {row.questKey} x{row.questValue})", Clock.RealTime);
            yield return new Goal(name, () => Eyes.Quest is not { complete: false } now || now.key != key, PlayQuest, 900);
            Diary.QuestSeconds[key] = Clock.RealTime - start;
        }
    }

    private IEnumerable<Goal> Doorstep() => [new Goal("the idle reward", () => _hasTakenParcels && Eyes.Popup is null, () => Press(Eyes.Named("IdleReward")), 60)];

    private IEnumerable<Goal> Outings() =>
    [
        new Goal("a camp", () => _hasCamped && !HeroManager.Instance.IsCamp && Eyes.Popup is null, Camp, 240),
        new Goal("a defeat", () => Diary.Defeats > 0 && HeroManager.Instance is { IsDefeating: false, Control: true } && Eyes.Popup is null, SeekDefeat, 600),
    ];

    private async Task Play(IEnumerable<Goal> goals)
    {
        foreach (var goal in goals)
        {
            var start = Clock.RealTime;
            Dictionary<string, double> spent = [];
            for (var before = start; !goal.IsReached(); before = Clock.RealTime)
            {
                if (Clock.RealTime > start + goal.Patience)
                {
                    Failure = $"{Now} Stuck at {goal.Name} ({Mostly(spent)}), while {_doing}. {Situation()}";
                    return;
                }
                Diary.Watch(_doing, wantsNothing: goal.Move == SeekDefeat);
                if (IsBored) await TapAnywhere();
                else if (Eyes.Popup is { } popup) await Answer(popup);
                else
                {
                    _read = null;
                    await goal.Move();
                }
                if (Failure is not null) return;
                await Delay.RealSeconds(Glance);
                spent[_doing] = spent.GetValueOrDefault(_doing) + Clock.RealTime - before;
            }
            _tell($"{Now} {goal.Name} in {Clock.RealTime - start:0} s ({Mostly(spent)}). {Standing()}");
        }
        await LetGo();
        IsDone = true;
    }

    private async Task KeepDiary()
    {
        for (; !IsDone && Failure is null; await Delay.RealSeconds(0.1))
        {
            Diary.LookAround(_doing);
            _standstill.WatchFight();
            if (Eyes.Popup?.GetType() is { } top && top != _lastTop) Retrace($"[{(_lastTop = top).Name}]");
        }
    }

    private void Retrace(string step)
    {
        _trail.Enqueue(step);
        if (_trail.Count > TrailLength) _trail.Dequeue();
    }

    private static string Now => $"{TimeSpan.FromSeconds(Clock.RealTime):h\\:mm\\:ss}";

    private static string Mostly(Dictionary<string, double> spent) =>
        string.Join(", ", spent.OrderByDescending(static entry => entry.Value).Take(3).Select(static entry => $"{entry.Value:0} s {entry.Key}"));

    private string Standing()
    {
        var (user, levels) = (UserDataManager.User, string.Join(' ', UnitManager.Instance.HeroUnits.Select(static hero => hero.Level + 1)));
        return $"Level {user.Level + 1}, power {UnitManager.Instance.GetPower():0} ({levels}), {UserDataManager.UserHero.HeroDatas.Count} heroes, "
            + $"{Diary.Defeats} defeats; {user.GetResource(RESOURCE_TYPE.TREE)} wood, {user.GetResource(RESOURCE_TYPE.STONE)} stone, {Eyes.Gold} gold.";
    }

    private string Situation()
    {
        var party = HeroManager.Instance;
        var buttons = string.Join(", ", Eyes.Buttons.Select(static button => button.Name).Distinct());
        var lesson = UserDataManager.IsLoaded && UserDataManager.UserTutorial.IsPlaying() ? " A lesson plays." : "";
        var beasts = DungeonManager.CurrentSystem?.CurrentMapData is { } room
            ? $" {room.monsterCount} beasts to go: {string.Join(", ", room.UnitActors.Take(4).Select(static beast => $"{beast.Key} at {beast.Object.Position}"))}." : "";
        var game = WorldScene.IsRunning ? $" Quest at {Eyes.Quest?.value}. {Standing()}" : "";
        return $"{party.GetHeroCount()} heroes at ({Eyes.Here.X:0}, {Eyes.Here.Y:0}), control {(party.Control ? "on" : "off")}. "
            + $"Popup: {Eyes.Screen?.CurPopup?.GetType().Name ?? "none"}. In the middle: {Touches.Find(Canvas.FullSize / 2)?.Name ?? "the world"}. "
            + $"After: {string.Join(' ', _trail)}. Buttons: {buttons}.{beasts}{game}{lesson}";
    }

    private Task PassTitle()
    {
        _doing = "waiting at the title";
        return Press(Eyes.Named("Guest"));
    }
}
