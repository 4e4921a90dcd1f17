namespace Tovrin;

/// <summary>A race against four rivals.</summary>
public sealed partial class EventLTVRankData
{
    /// <summary>The player is 0; empty until the race starts.</summary>
    public Dictionary<int, EventPlayer> players { get; set; } = [];

    /// <summary>The player's scoring targets, by kind.</summary>
    public Dictionary<RaceScoreTarget, int> playerAliveCnt { get; set; } = Enum.GetValues<RaceScoreTarget>().ToDictionary(static target => target, static _ => 0);

    /// <summary>The category of the race's row.</summary>
    public int eventIdx { get; set; }

    /// <summary>Unix seconds.</summary>
    public long startTime { get; set; }

    /// <summary>What earlier deeds were worth at the start.</summary>
    public int startingScore { get; set; }

    /// <summary>One racer.</summary>
    public sealed partial class EventPlayer
    {
        public string? name { get; set; }

        public float score { get; set; }

        public int GetScore() => (int)MathF.Floor(score);
    }
}
