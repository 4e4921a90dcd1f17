using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tovrin.Protocol;

/// <summary>
/// On a name that another player has chosen: it arrives as plain text, cut to what a row has room for, so that no screen has to
/// think of it. A tag in it would be read by every label, and not every server refuses one.
/// </summary>
public sealed class OthersName : JsonConverter<string>
{
    private const int MostLetters = 20;

    public override string? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
        reader.GetString() is { } name ? string.Concat(name.Where(static letter => char.IsLetterOrDigit(letter) || letter is ' ' or '\'' or '-' or '.' or '’').Take(MostLetters)) : null;

    public override void Write(Utf8JsonWriter writer, string value, JsonSerializerOptions options) => writer.WriteStringValue(value);
}
