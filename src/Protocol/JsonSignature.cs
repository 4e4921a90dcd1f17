using System.Buffers;
using System.Buffers.Text;
using System.Runtime.InteropServices;
using System.Text;
using System.Text.Json;

namespace Tovrin.Protocol;

/// <summary>
/// A short digest of a JSON object's content, taken over a dump of one line for each property name
/// (with its depth) and one for each leaf.
/// </summary>
public static class JsonSignature
{
    /// <summary>In document order, as 32 hexadecimal digits: tells whether a save has changed since it was last written.</summary>
    public static string GetSimpleSignature(JsonElement root) => Md5.ToHex(Dump(root, sorted: false).WrittenSpan);

    /// <summary>The same for objects that differ only in the order of their properties; in base64.</summary>
    public static string GetSignature(JsonElement root) => GetSignature(root, out _);

    public static string GetSignature(JsonElement root, out string dump)
    {
        var lines = Dump(root, sorted: true).WrittenSpan;
        dump = Encoding.UTF8.GetString(lines);
        return Md5.ToBase64(lines);
    }

    private static ArrayBufferWriter<byte> Dump(JsonElement root, bool sorted)
    {
        var lines = new ArrayBufferWriter<byte>(64 * 1024);
        Visit(root, 0, sorted, lines);
        return lines;
    }

    private static void Visit(JsonElement value, int depth, bool sorted, ArrayBufferWriter<byte> lines)
    {
        switch (value.ValueKind)
        {
            case JsonValueKind.Object when sorted:
                foreach (var property in value.EnumerateObject().OrderBy(p => p.Name, StringComparer.InvariantCulture))
                    VisitProperty(property, depth, sorted, lines);
                break;
            case JsonValueKind.Object:
                foreach (var property in value.EnumerateObject()) VisitProperty(property, depth, sorted, lines);
                break;
            case JsonValueKind.Array:
                foreach (var item in value.EnumerateArray()) Visit(item, depth + 1, sorted, lines);
                break;
            case JsonValueKind.True:
                lines.Write("True\n"u8);
                break;
            case JsonValueKind.False:
                lines.Write("False\n"u8);
                break;
            case JsonValueKind.Number:
                lines.Write(JsonMarshal.GetRawUtf8Value(value));
                lines.Write("\n"u8);
                break;
            case JsonValueKind.String:
                var raw = JsonMarshal.GetRawUtf8Value(value);
                if (raw.Contains((byte)'\\')) Encoding.UTF8.GetBytes(value.GetString()!, lines);
                else lines.Write(raw[1..^1]);
                lines.Write("\n"u8);
                break;
            default:
                lines.Write("\n"u8);
                break;
        }
    }

    private static void VisitProperty(JsonProperty property, int depth, bool sorted, ArrayBufferWriter<byte> lines)
    {
        Utf8Formatter.TryFormat(depth, lines.GetSpan(11), out var digits);
        lines.Advance(digits);
        lines.Write("."u8);
        var name = JsonMarshal.GetRawUtf8PropertyName(property);
        if (name.Contains((byte)'\\')) Encoding.UTF8.GetBytes(property.Name, lines);
        else lines.Write(name);
        lines.Write("\n"u8);
        Visit(property.Value, depth + 1, sorted, lines);
    }
}
