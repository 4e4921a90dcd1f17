using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tovrin.Protocol;

/// <summary>One change of the game: what caused it, and the delta from before to after (null when nothing changed).</summary>
public sealed class DiffPatchEvent
{
    public string? Trigger { get; set; }

    public JsonElement? Diff { get; set; }
}

/// <summary>The full upload, which replaces the server's copy.</summary>
public sealed class PutPlayDataRequest
{
    public int DataVersion { get; set; }

    public string? Trigger { get; set; }

    public JsonElement? PlayData { get; set; }

    public string? BeforeSignature { get; set; }

    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public List<string>? DeleteMessages { get; set; }
}

/// <summary>The changes since the copy whose signature is <see cref="BeforeSignature"/>.</summary>
public sealed class PatchPlayDataRequest
{
    public int DataVersion { get; set; }

    public string? BeforeSignature { get; set; }

    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public List<string>? DeleteMessageIds { get; set; }

    public List<DiffPatchEvent> PatchEvents { get; set; } = [];
}

public sealed class SavePlayDataResponse
{
    public string? Signature { get; set; }
}

/// <summary>A change between two signed states.</summary>
public sealed record DiffPatchRequest(string BeforeSignature, string AfterSignature, System.Text.Json.Nodes.JsonNode? Diff);
