using System.Text.Json.Serialization;

namespace Tovrin;

public enum EVENT_PASS_TYPE
{
    NORMAL,
    SILVER,
    GOLD,
    GOLD2,
}

/// <summary>An event's pass.</summary>
public sealed partial class EventPassData
{
    /// <summary>All experience so far.</summary>
    public int accExp { get; set; }

    public int PassLv { get; set; } = 1;

    /// <summary>Towards the next level.</summary>
    public int curPassExp { get; set; }

    /// <summary>The tiers that the player has, each with the levels whose reward was taken.</summary>
    [JsonPropertyName("rd")] public Dictionary<EVENT_PASS_TYPE, List<int>> rewards { get; set; } = [];
}
