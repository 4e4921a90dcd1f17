using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>How a visit felt to the machine player: when something came, and how long each quest took. Times are in seconds.</summary>
[JsonObjectCreationHandling(JsonObjectCreationHandling.Populate)]
public sealed class Diary
{
    private (int Worth, double Time) _lastGain;
    private int _lastNews;
    private double _handsFreeAt;

    /// <summary>The longest time so far in which the player got nothing: no quest, level, building, hero or goods.</summary>
    public (double Seconds, string Doing) LongestLull { get; private set; } = (0, "");

    /// <summary>The longest time in which the player could only watch, and no press would have ended that. Lessons and chapters aside.</summary>
    public (double Seconds, string Doing) LongestWatch { get; private set; } = (0, "");

    /// <summary>The minutes of play, from 0, that brought something new: a quest, a level, a building or a hero.</summary>
    public HashSet<int> MinutesWithNews { get; } = [];

    public Dictionary<string, double> QuestSeconds { get; } = [];

    /// <summary>How often each chore was done.</summary>
    public Dictionary<string, int> Chores { get; } = [];

    /// <summary>When, in Unix seconds.</summary>
    public Dictionary<string, long> LastDone { get; } = [];

    /// <summary>Chores that were broken off, each with what the screen showed then.</summary>
    public List<string> Mishaps { get; } = [];

    /// <summary>Chores that it gave up for a visit, having been broken off again and again.</summary>
    public List<string> GivenUp { get; } = [];

    /// <summary>Moments at which the game hung.</summary>
    public List<string> Standstills { get; } = [];

    /// <summary>The day on which it first met each popup, mode, event, lesson, world and chapter.</summary>
    public Dictionary<string, int> Firsts { get; } = [];

    /// <summary>From 1.</summary>
    public int Day { get; set; } = 1;

    public int Defeats { get; set; }

    /// <summary>Notes what goes on just now.</summary>
    internal void LookAround(string doing)
    {
        var isWatching = WorldScene.IsRunning && !HeroManager.Instance.Control && Eyes.Popup is null && !Shows.IsOn && !MachinePlayer.IsInLesson && !MachinePlayer.IsInChapter;
        // A look at a quest's goal waits for a press.
        if (!isWatching || UIWorldMainView.Current?.HintCaption.IsSwitchedOn == true) _handsFreeAt = Clock.RealTime;
        else if (Clock.RealTime - _handsFreeAt is var watched && watched > LongestWatch.Seconds) LongestWatch = (watched, doing);
        for (var popup = UIStateManager.IsValid() ? Eyes.Screen?.CurPopup : null; popup is not null; popup = popup.PreState) Meet(Sights.Popup(popup.GetType()));
        if (!WorldScene.IsRunning) return;
        if (DungeonManager.CurrentSystem is { } mode) Meet(Sights.Mode(mode.FieldType));
        if (DungeonManager.CurrentSystem is StorySystem { tblStory: { } chapter }) Meet(Sights.Chapter(chapter.Key));
        if (UserDataManager.UserTutorial.CurrentTutorialData is { } lesson) Meet(Sights.Lesson(lesson.key));
        Meet(Sights.World(UserDataManager.User.CurrentWorld));
    }

    internal void Meet(string sight) => Firsts.TryAdd(sight, Day);

    /// <param name="wantsNothing">It has itself chosen to get nothing just now.</param>
    internal void Watch(string doing, bool wantsNothing)
    {
        var (news, worth) = WorldScene.IsRunning ? (Eyes.Progress, Eyes.Worth) : default;
        if (news != _lastNews) MinutesWithNews.Add((int)(Clock.RealTime / 60));
        if (wantsNothing || news != _lastNews || worth != _lastGain.Worth) (_lastNews, _lastGain) = (news, (worth, Clock.RealTime));
        if (Clock.RealTime - _lastGain.Time is var lull && lull > LongestLull.Seconds) LongestLull = (lull, doing);
    }
}
