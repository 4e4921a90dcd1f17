namespace Tovrin;

/// <summary>
/// Plays the game as a newcomer would, with the mouse and the back key alone: it looks at the game, but calls nothing in it and sets
/// nothing. It works through a list of goals, and gives up, saying where, when one takes too long.
/// </summary>
public sealed partial class MachinePlayer
{
    /// <summary>Seconds between two looks at the screen.</summary>
    private const double Glance = 0.2;

    private const int LastOfFirstVisit = 15;

    private readonly Hand _hand = Hand.Take();
    private readonly Action<string> _tell;
    private string _doing = "nothing";
    private (int Worth, double Time) _lastGain;
    private int _lastNews;

    private MachinePlayer(Action<string> tell) => _tell = tell;

    /// <summary>Something to reach.</summary>
    /// <param name="Move">One small move towards it, made when nothing on the screen needs an answer first.</param>
    /// <param name="Patience">Seconds.</param>
    private sealed record Goal(string Name, Func<bool> IsReached, Func<Task> Move, double Patience = 120);

    /// <summary>Where it got stuck, or null.</summary>
    public string? Failure { get; private set; }

    public bool IsDone { get; private set; }

    /// <summary>The longest time so far in which the player got nothing: no quest, level, building, hero or goods. In seconds.</summary>
    public double LongestLull { get; private set; }

    /// <summary>The minutes of play, from 0, that brought something new: a quest, a level, a building or a hero.</summary>
    public HashSet<int> MinutesWithNews { get; } = [];

    /// <summary>A newcomer's first visit: the prologue, the first quests, a camp and a defeat.</summary>
    /// <param name="tell">Hears of each goal that is reached.</param>
    public static MachinePlayer Start(Action<string> tell) =>
        Begin(tell, static player => player.Opening(), static player => player.Quests(LastOfFirstVisit), static player => player.Outings());

    /// <summary>A player who comes back looks at what has gathered meanwhile, and plays on.</summary>
    public static MachinePlayer ComeBack(Action<string> tell) =>
        Begin(tell, static player => player.Opening(), static player => player.Doorstep(), static player => player.Quests(int.MaxValue));

    private static MachinePlayer Begin(Action<string> tell, params Func<MachinePlayer, IEnumerable<Goal>>[] chapters)
    {
        var player = new MachinePlayer(tell);
        player.Play(chapters.SelectMany(chapter => chapter(player))).Forget();
        return player;
    }

    private IEnumerable<Goal> Opening()
    {
        yield return new Goal("the title", static () => WorldScene.IsRunning, PassTitle, 60);
        if (UserDataManager.User.IsPrologue())
            yield return new Goal("the prologue", static () => !UserDataManager.User.IsPrologue() && HeroManager.Instance.Control, WalkPrologue, 300);
    }

    private IEnumerable<Goal> Quests(int last)
    {
        while (Eyes.Quest is { complete: false, TableQuestData: { } row } quest && row.index <= last)
        {
            var (key, name) = (quest.key, $"{quest.key} ({row.questType} {row.questKey} x{row.questValue})");
            yield return new Goal(name, () => Eyes.Quest is not { complete: false } now || now.key != key, PlayQuest, 900);
        }
    }

    private IEnumerable<Goal> Doorstep() => [new Goal("the idle reward", () => _hasTakenParcels && Eyes.Popup is null, () => Press(Eyes.Named("IdleReward")), 60)];

    private IEnumerable<Goal> Outings() =>
    [
        new Goal("a camp", () => _hasCamped && !HeroManager.Instance.IsCamp && Eyes.Popup is null, Camp, 240),
        new Goal("a defeat", () => _defeats > 0 && HeroManager.Instance is { IsDefeating: false, Control: true } && Eyes.Popup is null, SeekDefeat, 400),
    ];

    private async Task Play(IEnumerable<Goal> goals)
    {
        foreach (var goal in goals)
        {
            for (var end = Clock.RealTime + goal.Patience; !goal.IsReached(); await Delay.RealSeconds(Glance))
            {
                if (Clock.RealTime > end)
                {
                    Failure = $"{Now} Stuck at {goal.Name}, while {_doing}. {Situation()}";
                    return;
                }
                WatchGains();
                if (Eyes.Popup is { } popup) await Answer(popup);
                else await goal.Move();
            }
            _tell($"{Now} {goal.Name}: level {UserDataManager.User.Level + 1}, power {UnitManager.Instance.GetPower():0}");
        }
        await LetGo();
        IsDone = true;
    }

    private void WatchGains()
    {
        var (news, worth) = WorldScene.IsRunning ? (Eyes.Progress, Eyes.Worth) : default;
        if (news != _lastNews) MinutesWithNews.Add((int)(Clock.RealTime / 60));
        if (news != _lastNews || worth != _lastGain.Worth) (_lastNews, _lastGain) = (news, (worth, Clock.RealTime));
        LongestLull = Math.Max(LongestLull, Clock.RealTime - _lastGain.Time);
    }

    private static string Now => $"{TimeSpan.FromSeconds(Clock.RealTime):h\\:mm\\:ss}";

    private string Situation()
    {
        var party = HeroManager.Instance;
        var buttons = string.Join(", ", Eyes.Buttons.Select(static button => button.Name).Distinct());
        var lesson = UserDataManager.IsLoaded && UserDataManager.UserTutorial.IsPlaying() ? " A lesson plays." : "";
        var game = WorldScene.IsRunning
            ? $" Level {UserDataManager.User.Level + 1}, power {UnitManager.Instance.GetPower():0}, quest at {Eyes.Quest?.value}, {_defeats} defeats."
            : "";
        return $"{party.GetHeroCount()} heroes at ({Eyes.Here.X:0}, {Eyes.Here.Y:0}), control {(party.Control ? "on" : "off")}. "
            + $"Popup: {Eyes.Screen?.CurPopup?.GetType().Name ?? "none"}. In the middle: {Touches.Find(Canvas.FullSize / 2)?.Name ?? "the world"}. "
            + $"Buttons: {buttons}.{game}{lesson}";
    }

    private Task PassTitle()
    {
        _doing = "waiting at the title";
        return Press(Eyes.Named("Guest"));
    }
}
