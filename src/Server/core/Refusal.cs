using System.Text.Json.Nodes;
using Tovrin.Protocol;

namespace Tovrin.Server;

/// <summary>Ends a call with an error answer; nothing that the call wrote stays.</summary>
internal sealed class Refusal(ErrorCode code, string description, JsonObject? parameter = null) : Exception(description)
{
    public ErrorResponse Body { get; } = new()
    {
        ErrorCode = code,
        ErrorCodeName = code.ToString(),
        Description = description,
        Parameter = parameter,
    };
}
