using System.Text.Json;

namespace Tovrin;

/// <summary>JSON text by the rules of the save.</summary>
public static class JsonConvertHelper
{
    /// <summary>With every member, also those that a save leaves out.</summary>
    public static string SerializeObject(object? value) => JsonSerializer.Serialize(value, SaveJson.Full);

    /// <summary>An empty text reads as nothing.</summary>
    public static T? DeserializeObject<T>(string text) => string.IsNullOrWhiteSpace(text) ? default : JsonSerializer.Deserialize<T>(text, SaveJson.Lean);

    /// <summary>Tells a text that is no JSON at all from one that only has another shape than expected.</summary>
    public static bool IsJson(string text)
    {
        try
        {
            using var document = JsonDocument.Parse(text);
            return true;
        }
        catch (JsonException)
        {
            return false;
        }
    }
}
