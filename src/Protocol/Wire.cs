using System.Text.Encodings.Web;
using System.Text.Json;

namespace Tovrin.Protocol;

/// <summary>The JSON form in which records travel: members as declared, enumerations as numbers, keys read without regard to case.</summary>
public static class Wire
{
    public static JsonSerializerOptions Options { get; } = new()
    {
        PropertyNameCaseInsensitive = true,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    public static string Write<T>(T value) => JsonSerializer.Serialize(value, Options);

    /// <summary>An empty text reads as nothing.</summary>
    public static T? Read<T>(string text) =>
        string.IsNullOrWhiteSpace(text) ? default : JsonSerializer.Deserialize<T>(text, Options);
}
