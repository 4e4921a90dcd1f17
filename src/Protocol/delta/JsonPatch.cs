/*
 * Applies a delta to a stored value and writes the new JSON text into a buffer. Apply replaces the
 * whole object or hands over to Change, which picks ChangeObject or ChangeArray; both call Change
 * again for changes further inside and copy untouched values as raw text. Replacement compares old
 * values on the way. A failed check throws in the middle of writing, but the buffer is handed out
 * only at the end, so a caller gets the complete text or an exception.
 */
using System.Buffers;
using System.Globalization;
using System.Text.Json;

namespace Tovrin.Protocol;

/// <summary>A delta that does not fit the value (PLAYDATA_DIFF_MISMATCH) or is none at all (PLAYDATA_PATCH_EXCEPTION).</summary>
public sealed class JsonPatchException(ErrorCode code, string message) : Exception(message)
{
    public ErrorCode Code => code;
}

/// <summary>
/// Applies deltas of <see cref="JsonDiff"/>. Each old value in a delta must equal the stored one: a client that lost a race
/// builds on an old copy, and only this keeps two games from mixing.
/// </summary>
public static class JsonPatch
{
    /// <param name="value">The stored object, or nothing for the first one.</param>
    /// <returns>The JSON text of the new object.</returns>
    public static byte[] Apply(JsonElement? value, JsonElement delta)
    {
        // Only a starting size, a little above the stored text; the buffer grows when more is
        // needed.
        var text = new ArrayBufferWriter<byte>(value is { } old ? JsonValues.Raw(old).Length + 1024 : 64 * 1024);
        using (var writer = new Utf8JsonWriter(text, new JsonWriterOptions { Encoder = Wire.Options.Encoder, SkipValidation = true }))
        {
            // An array at the root replaces the whole object. An object delta without a stored
            // value is applied to {}, so its members can only be additions.
            if (delta.ValueKind == JsonValueKind.Array)
            {
                var whole = Replacement(delta, value);
                // A removal leaves null here and is refused like a new value of another kind.
                if (whole is not { ValueKind: JsonValueKind.Object }) throw Malformed("the whole must stay an object");
                Write(writer, whole.Value);
            }
            else Change(writer, value ?? JsonSerializer.SerializeToElement(Empty.Instance), delta);
        }
        // The writer must be disposed first, as the end of the using block does, because that
        // flushes its last bytes into the buffer.
        return text.WrittenSpan.ToArray();
    }

    private static void Change(Utf8JsonWriter writer, JsonElement value, JsonElement delta)
    {
        if (delta.ValueKind != JsonValueKind.Object) throw Malformed("a change is an object or an array");
        // Only the text "a" marks an array delta. An object may have a member of its own called
        // _t, whose change is an array or an object and so is not taken for the mark.
        var forArray = delta.TryGetProperty("_t", out var type) && type.ValueKind == JsonValueKind.String && type.ValueEquals("a");
        if (value.ValueKind != (forArray ? JsonValueKind.Array : JsonValueKind.Object))
            throw Mismatch($"a change inside, but the stored value is {value.ValueKind}");
        if (forArray) ChangeArray(writer, value, delta);
        else ChangeObject(writer, value, delta);
    }

    private static void ChangeObject(Utf8JsonWriter writer, JsonElement value, JsonElement delta)
    {
        // Each change is taken out as its member is met, so what remains afterwards names members
        // that the stored object lacks. Stored members keep their order and new ones follow.
        var changes = JsonValues.Members(delta);
        writer.WriteStartObject();
        foreach (var member in value.EnumerateObject())
        {
            if (!changes.Remove(member.Name, out var change))
            {
                writer.WritePropertyName(member.Name);
                Write(writer, member.Value);
            }
            else if (change.ValueKind != JsonValueKind.Array)
            {
                writer.WritePropertyName(member.Name);
                Change(writer, member.Value, change);
            }
            else if (Replacement(change, member.Value) is { } replacement)
            {
                // Reached only when a value remains. For [old, 0, 0] Replacement checks the old
                // value and returns null, so neither name nor value is written.
                writer.WritePropertyName(member.Name);
                Write(writer, replacement);
            }
        }
        foreach (var (name, change) in changes)
        {
            // Only [new] fits a missing member; any other form presumes an old value.
            if (change.ValueKind != JsonValueKind.Array || change.GetArrayLength() != 1) throw Mismatch($"{name} is not there");
            writer.WritePropertyName(name);
            Write(writer, change[0]);
        }
        writer.WriteEndObject();
    }

    /// <summary>Removals and moves first, from the highest index; then inserts upward, moved ones too; then changes.</summary>
    private static void ChangeArray(Utf8JsonWriter writer, JsonElement value, JsonElement delta)
    {
        // This list stays untouched until Merged builds the new one, so the old indexes of
        // removals and moves hold throughout.
        var items = value.EnumerateArray().ToList();
        var removals = new SortedDictionary<int, JsonElement>(Comparer<int>.Create((a, b) => b.CompareTo(a)));
        var inserts = new SortedDictionary<int, JsonElement>();
        var changes = new Dictionary<int, JsonElement>();
        foreach (var member in delta.EnumerateObject().Where(m => m.Name != "_t"))
        {
            var removal = member.Name.StartsWith('_');
            // NumberStyles.None takes digits alone, so a sign or a space makes the name malformed
            // and the index cannot be negative.
            if (!int.TryParse(removal ? member.Name.AsSpan(1) : member.Name, NumberStyles.None, CultureInfo.InvariantCulture, out var index))
                throw Malformed($"{member.Name} is no index");
            // [new] in an array delta means an insert at an index of the new array, unlike a
            // change of the item there.
            var insert = member.Value.ValueKind == JsonValueKind.Array && member.Value.GetArrayLength() == 1;
            if (removal) removals[index] = member.Value;
            else if (insert) inserts[index] = member.Value[0];
            else changes[index] = member.Value;
        }
        foreach (var (index, removal) in removals)
        {
            if (index >= items.Count) throw Mismatch($"no item {index}");
            if (IsMove(removal, out var to))
            {
                // A moved item joins the inserts under its target index, so both end up in the
                // same merge; two items cannot claim one index.
                if (!inserts.TryAdd(to, items[index])) throw Malformed($"two items for place {to}");
            }
            else if (Replacement(removal, items[index]) is not null) throw Malformed($"_{index} must remove or move");
        }
        // With [A,B,C], "_0":[A,0,0] and "2":[D], B and C are kept and D goes to index 2, giving
        // [B,C,D].
        items = Merged(items.Where((_, index) => !removals.ContainsKey(index)), inserts);
        // Changes count in the new array, so they can be checked only after the merge.
        if (changes.Keys.Any(index => index >= items.Count)) throw Mismatch("a change beyond the end");
        writer.WriteStartArray();
        for (var i = 0; i < items.Count; i++)
        {
            if (!changes.TryGetValue(i, out var change)) Write(writer, items[i]);
            else if (change.ValueKind != JsonValueKind.Array) Change(writer, items[i], change);
            else Write(writer, Replacement(change, items[i]) ?? throw Malformed($"{i} must change"));
        }
        writer.WriteEndArray();
    }

    /// <summary>In one pass: shifting the list for each insert would let a small delta take minutes.</summary>
    private static List<JsonElement> Merged(IEnumerable<JsonElement> kept, SortedDictionary<int, JsonElement> inserts)
    {
        // The inserts come in rising order, so the length of this list is also the next index to
        // fill. Kept items fill the gap before each insert, and running out of them means the
        // index lies beyond the end.
        var items = new List<JsonElement>();
        using var rest = kept.GetEnumerator();
        foreach (var (index, item) in inserts)
        {
            while (items.Count < index) items.Add(rest.MoveNext() ? rest.Current : throw Mismatch($"no place {index}"));
            items.Add(item);
        }
        while (rest.MoveNext()) items.Add(rest.Current);
        return items;
    }

    /// <summary>The value that [new], [old, new] or [old, 0, 0] leaves in the place of the stored one; nothing when it goes.</summary>
    private static JsonElement? Replacement(JsonElement change, JsonElement? stored)
    {
        // Anything but an array gets length 0 and falls through to the malformed case.
        var length = change.ValueKind == JsonValueKind.Array ? change.GetArrayLength() : 0;
        if (length == 1) return stored is null ? change[0] : throw Mismatch("the added value is there already");
        if (length != 2 && !(length == 3 && IsNumber(change[1], 0) && IsNumber(change[2], 0)))
            throw Malformed("neither added, changed nor removed");
        // Nothing stored counts as null, so [null, {...}] is accepted for a first object.
        if (stored is { } value ? !JsonValues.Same(change[0], value) : change[0].ValueKind != JsonValueKind.Null)
            throw Mismatch("another old value");
        return length == 2 ? change[1] : null;
    }

    private static bool IsMove(JsonElement change, out int to)
    {
        // A move has three elements, the target index second and the number 3 last: with 4 in the
        // middle, the item goes to index 4 of the new array.
        to = 0;
        return change.ValueKind == JsonValueKind.Array && change.GetArrayLength() == 3 && IsNumber(change[2], 3)
            && (change[1].ValueKind == JsonValueKind.Number && change[1].TryGetInt32(out to) && to >= 0 ? true : throw Malformed("a move to nowhere"));
    }

    /// <summary>
    /// The kind is checked first because TryGetInt32 throws on a value that is not a number.
    /// </summary>
    private static bool IsNumber(JsonElement value, int number) =>
        value.ValueKind == JsonValueKind.Number && value.TryGetInt32(out var x) && x == number;

    /// <summary>
    /// Raw text keeps the spelling of untouched values, so 1.0 does not turn into 1.
    /// </summary>
    private static void Write(Utf8JsonWriter writer, JsonElement value) =>
        writer.WriteRawValue(JsonValues.Raw(value), skipInputValidation: true);

    private static JsonPatchException Mismatch(string message) => new(ErrorCode.PLAYDATA_DIFF_MISMATCH, message);

    private static JsonPatchException Malformed(string message) => new(ErrorCode.PLAYDATA_PATCH_EXCEPTION, message);
}
