namespace Tovrin;

/// <summary>
/// Plays the game as a newcomer would, with the mouse and the back key alone: it looks at the game, but calls nothing in it and sets
/// nothing. It works through a list of goals, and gives up, saying where, when one takes too long.
/// </summary>
public sealed partial class MachinePlayer
{
    /// <summary>Seconds between two looks at the screen.</summary>
    private const double Glance = 0.2;

    private readonly Hand _hand = Hand.Take();
    private readonly Action<string> _tell;
    private string _doing = "nothing";

    private MachinePlayer(Action<string> tell) => _tell = tell;

    /// <summary>Something to reach.</summary>
    /// <param name="Move">One small move towards it, made when nothing on the screen needs an answer first.</param>
    /// <param name="Patience">Seconds.</param>
    private sealed record Goal(string Name, Func<bool> IsReached, Func<Task> Move, double Patience = 120);

    /// <summary>Where it got stuck, or null.</summary>
    public string? Failure { get; private set; }

    public bool IsDone { get; private set; }

    /// <summary>From wherever the game stands through the first quests, a defeat and a camp.</summary>
    /// <param name="tell">Hears of each goal that is reached.</param>
    /// <param name="lastQuest">The index of the last main quest that it plays.</param>
    public static MachinePlayer Start(Action<string> tell, int lastQuest = 15)
    {
        var player = new MachinePlayer(tell);
        player.Play(player.FirstVisit(lastQuest)).Forget();
        return player;
    }

    private IEnumerable<Goal> FirstVisit(int lastQuest)
    {
        yield return new Goal("the title", static () => WorldScene.IsRunning, PassTitle, 60);
        yield return new Goal("the prologue", static () => !UserDataManager.User.IsPrologue() && HeroManager.Instance.Control, WalkPrologue, 300);
        while (Eyes.Quest is { complete: false, TableQuestData: { } row } quest && row.index <= lastQuest)
        {
            var key = quest.key;
            yield return new Goal($"{key} ({row.questType} {row.questKey} x{row.questValue})", () => Eyes.Quest is not { complete: false } now || now.key != key, PlayQuest, 240);
        }
        yield return new Goal("a camp", () => _campedSeconds > 0 && !HeroManager.Instance.IsCamp && Eyes.Popup is null, Camp, 240);
        yield return new Goal("a defeat", () => _wasDefeated && !HeroManager.Instance.IsDefeating && HeroManager.Instance.Control, SeekDefeat, 400);
    }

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
                if (Eyes.Popup is { } popup) await Answer(popup);
                else await goal.Move();
            }
            _tell($"{Now} {goal.Name}");
        }
        await LetGo();
        IsDone = true;
    }

    private static string Now => $"{TimeSpan.FromSeconds(Clock.RealTime):h\\:mm\\:ss}";

    private static string Situation()
    {
        var party = HeroManager.Instance;
        var buttons = string.Join(", ", Eyes.Buttons.Select(static button => button.Name).Distinct());
        var lesson = UserDataManager.IsLoaded && UserDataManager.UserTutorial.IsPlaying() ? " A lesson plays." : "";
        return $"{party.GetHeroCount()} heroes at ({Eyes.Here.X:0}, {Eyes.Here.Y:0}), control {(party.Control ? "on" : "off")}. "
            + $"Popup: {Eyes.Screen?.CurPopup?.GetType().Name ?? "none"}. In the middle: {Touches.Find(Canvas.FullSize / 2)?.Name ?? "the world"}. Buttons: {buttons}.{lesson}";
    }

    private Task PassTitle()
    {
        _doing = "waiting at the title";
        return Press(Eyes.Named("Guest"));
    }
}
