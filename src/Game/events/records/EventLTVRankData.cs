namespace Tovrin;

/// <summary>A race against four rivals.</summary>
public sealed partial class EventLTVRankData
{
    public EventLTVRankData() { }

    public EventLTVRankData(int idx) => eventIdx = idx;

    /// <summary>The player is 0; empty until the race starts.</summary>
    public Dictionary<int, EventPlayer> players { get; set; } = [];

    /// <summary>The player's scoring targets, by kind.</summary>
    public Dictionary<RaceScoreTarget, int> playerAliveCnt { get; set; } = Enum.GetValues<RaceScoreTarget>().ToDictionary(static target => target, static _ => 0);

    /// <summary>The category of the race's row.</summary>
    public int eventIdx { get; set; }

    /// <summary>Unix seconds.</summary>
    [SavedTime(SavedTime.Past)] public long startTime { get; set; }

    /// <summary>What earlier deeds were worth at the start.</summary>
    public int startingScore { get; set; }

    public TableRaceEventData? Row => TableAccess.GetTableRaceEventDictionary()?.Find(row => row.category == eventIdx);

    /// <summary>The player's; 0 before the start.</summary>
    public int Score => players.GetValueOrDefault(0)?.GetScore() ?? 0;

    public bool IsAtTarget => Score >= Row?.targetPoint;

    public long SecondsLeft => startTime + (long)((Row?.leftTime ?? 0) * 60) - APIManager.GetNowUnixTime();

    public bool IsMatched() => players.Count > 0;

    /// <param name="names">The player's first.</param>
    public void OnStart(IEnumerable<string> names)
    {
        startTime = APIManager.GetNowUnixTime();
        foreach (var name in names) players[players.Count] = new EventPlayer { name = name };
        foreach (var kind in Enum.GetValues<RaceScoreTarget>()) Logic_LTVRace.AddPriorAchievements(kind, eventIdx);
        startingScore = Score;
        Logic_LTVRace.CalcAIScore(true);
    }

    public void AddScore(RaceScoreTarget target, int score)
    {
        playerAliveCnt[target] = playerAliveCnt.GetValueOrDefault(target) + 1;
        players[0].score += score;
    }

    /// <summary>One racer.</summary>
    public sealed partial class EventPlayer
    {
        public string? name { get; set; }

        public float score { get; set; }

        public int GetScore() => (int)MathF.Floor(score);
    }
}
