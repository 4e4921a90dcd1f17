using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>Writes floats with a few decimals, halves to the even digit, so that noise in the last bits never counts as a change.</summary>
public sealed class FloatRoundingConverter(int decimalPlaces) : JsonConverter<float>
{
    public override float Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) => reader.TokenType switch
    {
        JsonTokenType.Null => 0,
        JsonTokenType.String => float.TryParse(reader.GetString(), CultureInfo.InvariantCulture, out var value) ? value : throw new JsonException(),
        _ => reader.GetSingle(),
    };

    // JSON has no endless numbers, and one stray value must not keep the whole game from being saved.
    public override void Write(Utf8JsonWriter writer, float value, JsonSerializerOptions options) =>
        writer.WriteNumberValue(float.IsFinite(value) ? Math.Round((double)value, decimalPlaces, MidpointRounding.ToEven) : 0);
}
