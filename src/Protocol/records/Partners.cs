/*
 * Carries partner event data as plain properties. Their names, lower case included, serve as the
 * JSON keys, so renaming one changes the format.
 */
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Tovrin.Protocol;

/// <summary>Travels in the query.</summary>
public sealed class PutPartnerEventInfo
{
    public string? partnerUKey { get; set; }

    public int maxCount { get; set; }
}

/// <summary>Travels in the query.</summary>
public sealed class PutPartnerEventScore
{
    public string? partnerUserId { get; set; }

    public int score { get; set; }
}

public sealed class PartnerEventInfo
{
    /// <summary>This player's own invitation key.</summary>
    public string? uKey { get; set; }

    /// <summary>None after a refusal.</summary>
    public List<PartnerInfo>? partners { get; set; }
}

public sealed class PartnerInfo
{
    public string? userId { get; set; }

    public int myScore { get; set; }

    public int partnerScore { get; set; }

    /// <summary>
    /// Filters the name on reading only, keeping at most 20 characters; writing puts it out as it
    /// stands.
    /// </summary>
    [JsonConverter(typeof(OthersName))]
    public string? userName { get; set; }

    public JsonNode? Summary { get; set; }
}
