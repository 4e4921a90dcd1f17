using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>
/// A smooth line through keys of rising time. Before the first and after the last it stays level. As text: "0 0, 0.5 2, 1 1", each key
/// with its time and value, and after them the slopes with which the line comes and goes, where they aren't flat.
/// </summary>
[JsonConverter(typeof(AsText))]
public sealed class EasingCurve(params EasingCurve.Key[] keys)
{
    public readonly record struct Key(float Time, float Value, float InTangent = 0, float OutTangent = 0);

    public static EasingCurve Straight { get; } = new(new(0, 0, 1, 1), new(1, 1, 1, 1));

    public float At(float t)
    {
        var next = 0;
        while (next < keys.Length && keys[next].Time <= t) next++;
        if (next == 0 || next == keys.Length) return keys.Length == 0 ? 0 : keys[Math.Max(0, next - 1)].Value;
        var (from, to) = (keys[next - 1], keys[next]);
        var span = to.Time - from.Time;
        var s = (t - from.Time) / span;
        var slopes = span * s * (1 - s) * (((1 - s) * from.OutTangent) - (s * to.InTangent));
        return float.Lerp(from.Value, to.Value, s * s * (3 - (2 * s))) + slopes;
    }

    /// <returns>Null for a text that is no curve.</returns>
    public static EasingCurve? Read(string text)
    {
        List<Key> read = [];
        foreach (var key in text.Split(','))
        {
            var numbers = Array.ConvertAll(key.Split(' ', StringSplitOptions.RemoveEmptyEntries), static word => float.TryParse(word, CultureInfo.InvariantCulture, out var number) ? number : float.NaN);
            if (numbers.Length is not (2 or 4) || !Array.TrueForAll(numbers, float.IsFinite) || (read.Count > 0 && numbers[0] <= read[^1].Time)) return null;
            read.Add(new Key(numbers[0], numbers[1], numbers.ElementAtOrDefault(2), numbers.ElementAtOrDefault(3)));
        }
        return new EasingCurve([.. read]);
    }

    public override string ToString() => string.Join(", ", keys.Select(static key => FormattableString.Invariant($"{key.Time} {key.Value} {key.InTangent} {key.OutTangent}")));

    private sealed class AsText : JsonConverter<EasingCurve>
    {
        public override EasingCurve Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options) =>
            EasingCurve.Read(reader.GetString() ?? "") ?? throw new JsonException($"\"{reader.GetString()}\" is no curve, such as \"0 0, 0.5 2, 1 1\"");

        public override void Write(Utf8JsonWriter writer, EasingCurve value, JsonSerializerOptions options) => writer.WriteStringValue(value.ToString());
    }
}
