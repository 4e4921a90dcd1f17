using System.Text.Json.Serialization;

namespace Tovrin.Protocol;

public class PlayerRankingScore
{
    [JsonPropertyOrder(-2)]
    public int Rank { get; set; }

    [JsonPropertyOrder(-2)]
    public int Score { get; set; }
}

public class RankingEntry : PlayerRankingScore
{
    [JsonPropertyOrder(-1)]
    [JsonConverter(typeof(OthersName))]
    public string? UserName { get; set; }

    /// <summary>JSON text of the player's display record.</summary>
    [JsonPropertyOrder(-1)]
    public string? Summary { get; set; }
}

public sealed class RankingEntryDeck : RankingEntry
{
    /// <summary>JSON text of the party that made the score, kept as it came.</summary>
    public string? InfoJson { get; set; }
}

public sealed class PutRankingScoreRequest
{
    public int Score { get; set; }
}

public sealed class PutRankingWorldRequest
{
    public RankingWorldScoreInfo? InfoJson { get; set; }

    public int Score { get; set; }
}

public sealed class RankingWorldScoreInfo
{
    [JsonPropertyName("u")]
    [JsonConverter(typeof(OthersName))]
    public string? UserName { get; set; }

    [JsonPropertyName("h")]
    public int Hero { get; set; }

    [JsonPropertyName("d")]
    public List<int>? Deck { get; set; }

    [JsonPropertyName("p")]
    public int Portrait { get; set; }

    [JsonPropertyName("s")]
    public int Skin { get; set; }
}

public sealed class RankingView
{
    /// <summary>League and season that were asked for. Only whoever has asked knows them.</summary>
    [JsonIgnore]
    public string? Board { get; set; }

    public PlayerRankingScore? PlayerRank { get; set; }

    public List<RankingEntry>? Entries { get; set; }
}

public sealed class RankingWorldView
{
    /// <summary>League and season that were asked for. Only whoever has asked knows them.</summary>
    [JsonIgnore]
    public string? Board { get; set; }

    public RankingEntryDeck? PlayerRank { get; set; }

    public List<RankingEntryDeck>? Entries { get; set; }

    /// <summary>The score held at a rank; the rank is written as text.</summary>
    public Dictionary<string, int>? RankScores { get; set; }
}

/// <summary>A ranking as one text, a line for each entry.</summary>
public sealed record RankingCsvView(RankingEntry? PlayerRank, string EntriesCsv);

/// <summary>Names a ranking in a body; the routes take the same in their paths.</summary>
public record RankingRequest(string League, string Season);

public sealed record GetRankingRequest(string League, string Season, int Page) : RankingRequest(League, Season);
