using System.Text.Json.Nodes;
using Tovrin.Protocol;

namespace Tovrin;

/// <summary>The server refused a request and said why.</summary>
public sealed class ClientErrorCodeException(ErrorCode errorCode, string? description = null, JsonObject? parameter = null)
    : Exception(description ?? errorCode.ToString())
{
    public ErrorCode ErrorCode => errorCode;

    public string? Description => description;

    /// <summary>Details that depend on the code.</summary>
    public JsonObject? Parameter => parameter;

    /// <summary>Reads an error answer; fails as JSON does when it is none.</summary>
    public static ClientErrorCodeException Read(string body)
    {
        var error = Wire.Read<ErrorResponse>(body) ?? new ErrorResponse();
        return new ClientErrorCodeException(error.ErrorCode, error.Description, error.Parameter);
    }
}
