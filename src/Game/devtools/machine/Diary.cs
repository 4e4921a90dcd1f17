namespace Tovrin;

/// <summary>How a visit felt to the machine player: when something came, and how long each quest took. Times are in seconds.</summary>
public sealed class Diary
{
    private (int Worth, double Time) _lastGain;
    private int _lastNews;

    /// <summary>The longest time so far in which the player got nothing: no quest, level, building, hero or goods.</summary>
    public (double Seconds, string Doing) LongestLull { get; private set; } = (0, "");

    /// <summary>The minutes of play, from 0, that brought something new: a quest, a level, a building or a hero.</summary>
    public HashSet<int> MinutesWithNews { get; } = [];

    public Dictionary<string, double> QuestSeconds { get; } = [];

    /// <summary>How often each chore was done.</summary>
    public Dictionary<string, int> Chores { get; } = [];

    /// <summary>Chores that were broken off, each with what the screen showed then.</summary>
    public List<string> Mishaps { get; } = [];

    /// <summary>The states of the popups that it has seen.</summary>
    public HashSet<Type> Popups { get; } = [];

    public IEnumerable<string> UnseenPopups => PopupRoutes.All.Select(static route => route.State).Except(Popups).Select(static state => state.Name).Order(StringComparer.Ordinal);

    public int Defeats { get; internal set; }

    /// <param name="wantsNothing">It has itself chosen to get nothing just now.</param>
    internal void Watch(string doing, bool wantsNothing)
    {
        var (news, worth) = WorldScene.IsRunning ? (Eyes.Progress, Eyes.Worth) : default;
        if (news != _lastNews) MinutesWithNews.Add((int)(Clock.RealTime / 60));
        if (wantsNothing || news != _lastNews || worth != _lastGain.Worth) (_lastNews, _lastGain) = (news, (worth, Clock.RealTime));
        if (Clock.RealTime - _lastGain.Time is var lull && lull > LongestLull.Seconds) LongestLull = (lull, doing);
    }
}
