using System.Text.Json;
using System.Text.Json.Serialization;
using Tovrin.Protocol;

namespace Tovrin;

/// <summary>One member of the squad: a person, or the computer.</summary>
public sealed partial class SquadData
{
    /// <summary>The player's points on this member's board.</summary>
    public int myScore { get; set; }

    public int partnerScore { get; set; }

    [JsonConverter(typeof(OthersName))]
    public string? userName { get; set; }

    /// <summary>Empty for the computer.</summary>
    public string? userId { get; set; }

    public bool isAI { get; set; }

    /// <summary>The dice of the computer's next turn.</summary>
    public int diceCount { get; set; }

    /// <summary>When that turn is due, in Unix seconds.</summary>
    [SavedTime(SavedTime.Wait)] public long diceTime { get; set; }

    /// <summary>Those dice were counted.</summary>
    public bool _isAddDice { get; set; }

    /// <summary>The partner's profile, as the server sent it.</summary>
    public JsonElement? summary { get; set; }

    /// <summary>The category of the hero on the card.</summary>
    public int heroIndex { get; set; }

    /// <summary>The frame of the card; 0 for none.</summary>
    public int psIndex { get; set; }

    public int AIgrade { get; set; }
}
