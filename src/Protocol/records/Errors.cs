using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Tovrin.Protocol;

/// <summary>The body of an error answer.</summary>
public sealed class ErrorResponse
{
    public ErrorCode ErrorCode { get; set; }

    public string? ErrorCodeName { get; set; }

    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public string? Description { get; set; }

    /// <summary>Details that depend on the code, such as the signature that the server expected ("Expect").</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public JsonObject? Parameter { get; set; }
}

/// <summary>The result of calls whose answer nobody reads.</summary>
public sealed class Empty
{
    public static Empty Instance { get; } = new();
}
