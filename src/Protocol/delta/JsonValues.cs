/*
 * Compares JSON values in two ways. Same goes by meaning and descends into arrays and objects
 * where the bytes differ; ByBytes compares the raw text alone, which also lets values serve as
 * dictionary keys. JsonDiff pairs array items with ByBytes, while Same decides whether a scalar
 * changed and whether an old value in a patch fits.
 */
using System.Runtime.InteropServices;
using System.Text.Json;

namespace Tovrin.Protocol;

/// <summary>Equality of JSON values by meaning: 1 equals 1.0, and members may stand in any order.</summary>
internal static class JsonValues
{
    public static bool Same(JsonElement a, JsonElement b)
    {
        // Equal bytes mean equal values; this settles nearly all of a game that has hardly changed.
        if (Raw(a).SequenceEqual(Raw(b))) return true;
        if (a.ValueKind != b.ValueKind) return false;
        switch (a.ValueKind)
        {
            case JsonValueKind.Number:
                // Decimal compares exactly; when either number does not fit it, such as 1e30, both
                // are compared as doubles.
                return a.TryGetDecimal(out var x) && b.TryGetDecimal(out var y) ? x == y : a.GetDouble() == b.GetDouble();
            case JsonValueKind.String:
                return b.ValueEquals(a.GetString());
            case JsonValueKind.Array:
                return a.GetArrayLength() == b.GetArrayLength() && a.EnumerateArray().Zip(b.EnumerateArray()).All(p => Same(p.First, p.Second));
            case JsonValueKind.Object:
                var others = Members(b);
                var count = 0;
                foreach (var member in a.EnumerateObject())
                {
                    count++;
                    if (!others.TryGetValue(member.Name, out var other) || !Same(member.Value, other)) return false;
                }
                // The loop finds only members missing from b. For {"a":1} against {"a":1,"b":2} it
                // passes, and the counts 1 and 2 tell them apart.
                return count == others.Count;
            default:
                // Null, true and false are kinds of their own, so equal kinds already mean equal
                // values.
                return true;
        }
    }

    public static Dictionary<string, JsonElement> Members(JsonElement value)
    {
        var members = new Dictionary<string, JsonElement>();
        // Assigning by name lets a repeated member keep its last value, where Add would throw.
        foreach (var member in value.EnumerateObject()) members[member.Name] = member.Value;
        return members;
    }

    public static ReadOnlySpan<byte> Raw(JsonElement value) => JsonMarshal.GetRawUtf8Value(value);

    /// <summary>Finds values again by their bytes.</summary>
    public sealed class ByBytes : IEqualityComparer<JsonElement>
    {
        public static readonly ByBytes Comparer = new();

        public bool Equals(JsonElement x, JsonElement y) => Raw(x).SequenceEqual(Raw(y));

        public int GetHashCode(JsonElement value)
        {
            // Must cover the same bytes that Equals compares; 1 and 1.0 are therefore different
            // keys.
            var hash = new HashCode();
            hash.AddBytes(Raw(value));
            return hash.ToHashCode();
        }
    }
}
