/*
 * Compares two JSON values recursively and builds the delta as a tree of nodes, which Diff
 * serializes at the end. Delta chooses by the kinds of both sides: ObjectDelta works by member
 * name, ArrayDelta by position around the items that Unchanged pairs, and other values are
 * replaced whole. A null result stands for no change at every level, and Note keeps it out of the
 * delta. JsonPatch reads this form, so what is written here and what is accepted there must change
 * together.
 */
using System.Globalization;
using System.Runtime.InteropServices;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Tovrin.Protocol;

/// <summary>
/// Makes the delta from one JSON value to another, in the jsondiffpatch form:
/// [new], [old, new], [old, 0, 0] for removed, an object for changes inside, {"_t":"a", ...} for arrays.
/// Texts are replaced whole.
/// </summary>
public static class JsonDiff
{
    /// <summary>Nothing when both are equal.</summary>
    public static JsonElement? Diff(JsonElement before, JsonElement after) =>
        Delta(before, after) is { } delta ? JsonSerializer.SerializeToElement(delta, Wire.Options) : null;

    private static JsonNode? Delta(JsonElement before, JsonElement after)
    {
        // Identical bytes end the recursion here, so an unchanged subtree is not walked at all.
        if (JsonValues.Raw(before).SequenceEqual(JsonValues.Raw(after))) return null;
        // Values of different kinds, and scalars, become [old, new]. Going from 1 to 1.0 passes
        // the byte check above, but Same finds them equal and no change is noted.
        return (before.ValueKind, after.ValueKind) switch
        {
            (JsonValueKind.Object, JsonValueKind.Object) => ObjectDelta(before, after),
            (JsonValueKind.Array, JsonValueKind.Array) => ArrayDelta([.. before.EnumerateArray()], [.. after.EnumerateArray()]),
            _ => JsonValues.Same(before, after) ? null : new JsonArray(Node(before), Node(after)),
        };
    }

    private static JsonObject? ObjectDelta(JsonElement before, JsonElement after)
    {
        var delta = new JsonObject();
        var old = before.EnumerateObject();
        Dictionary<string, JsonElement>? rest = null;
        foreach (var member in after.EnumerateObject())
        {
            // Both sides mostly have the same members in the same order: walk them in step, and look up by name only from the first difference on.
            if (rest is null)
            {
                // False once the old side has run out; Rest then returns an empty dictionary and
                // the new members left over count as added.
                var more = old.MoveNext();
                if (more && RawName(old.Current).SequenceEqual(RawName(member)))
                {
                    Note(delta, member.Name, Delta(old.Current.Value, member.Value));
                    continue;
                }
                // The enumerator already stands on the member that did not match, so Rest must
                // take that one in before moving on.
                rest = Rest(old, more);
            }
            // Remove takes each matched member out, so what is left after the loop exists only on
            // the old side. From {"a":1,"b":2} to {"b":2}, b is taken out and a stays, which gives
            // "a":[1,0,0].
            Note(delta, member.Name, rest.Remove(member.Name, out var value)
                ? Delta(value, member.Value)
                : new JsonArray(Node(member.Value)));
        }
        // Still null when every new member matched in step; whatever the old side has beyond them
        // was removed.
        if (rest is null)
        {
            var more = old.MoveNext();
            rest = Rest(old, more);
        }
        foreach (var (name, value) in rest) delta[name] = Removed(value);
        return delta.Count == 0 ? null : delta;
    }

    /// <summary>What an enumeration still holds, its current member included.</summary>
    private static Dictionary<string, JsonElement> Rest(JsonElement.ObjectEnumerator members, bool more)
    {
        var rest = new Dictionary<string, JsonElement>();
        for (; more; more = members.MoveNext()) rest[members.Current.Name] = members.Current.Value;
        return rest;
    }

    private static JsonObject? ArrayDelta(JsonElement[] before, JsonElement[] after)
    {
        // The mark counts as one entry, which is why a count of 1 at the end means no change, as
        // from [1] to [1.0].
        var delta = new JsonObject { ["_t"] = "a" };
        int i = 0, j = 0;
        // The appended pair of both lengths lies just past the ends, so the same loops also handle
        // the items after the last unchanged one. From [1,2,3] to [1,3] the pairs are (0,0), (2,1)
        // and (3,2), and the only entry is "_1":[2,0,0].
        foreach (var (oldIndex, newIndex) in Unchanged(before, after).Append((before.Length, after.Length)))
        {
            // Between two unchanged items: change in place what has a partner, then drop or add the rest.
            for (; i < oldIndex && j < newIndex; i++, j++) Note(delta, Index(j), Delta(before[i], after[j]));
            // An underscore marks an index in the old array; indexes without one count in the new
            // array.
            for (; i < oldIndex; i++) delta["_" + Index(i)] = Removed(before[i]);
            for (; j < newIndex; j++) delta[Index(j)] = new JsonArray(Node(after[j]));
            (i, j) = (oldIndex + 1, newIndex + 1);
        }
        return delta.Count == 1 ? null : delta;
    }

    /// <summary>Pairs of places that hold the same item, rising on both sides.</summary>
    private static List<(int Old, int New)> Unchanged(JsonElement[] before, JsonElement[] after)
    {
        var pairs = new List<(int Old, int New)>();
        var same = JsonValues.ByBytes.Comparer;
        // The common head and tail are paired directly, which leaves only the middle for Rising.
        // The tail is limited by what the head has left, so no item is paired twice: for [1,1] and
        // [1] the head takes one and the tail none.
        int start = 0, end = 0;
        while (start < before.Length && start < after.Length && same.Equals(before[start], after[start])) pairs.Add((start, start++));
        while (end < Math.Min(before.Length, after.Length) - start && same.Equals(before[^(end + 1)], after[^(end + 1)])) end++;
        pairs.AddRange(Rising(before, after, start, end));
        // Counting down keeps the pairs rising: with lengths 5 and 4 and a tail of 2 they are
        // (3,2) and (4,3).
        for (; end > 0; end--) pairs.Add((before.Length - end, after.Length - end));
        return pairs;
    }

    /// <summary>The longest rising run among the equal items of both middles.</summary>
    private static List<(int Old, int New)> Rising(JsonElement[] before, JsonElement[] after, int start, int end)
    {
        // Equal items queue up in old order, so each old place is used at most once and the first
        // is used first.
        var places = new Dictionary<JsonElement, Queue<int>>(JsonValues.ByBytes.Comparer);
        for (var i = start; i < before.Length - end; i++)
        {
            if (!places.TryGetValue(before[i], out var queue)) places[before[i]] = queue = new();
            queue.Enqueue(i);
        }
        // Each candidate remembers the one before it in its run, by its place in this list.
        // tails[n] is the candidate that ends a run of n + 1 pairs with the lowest old index so
        // far; old indexes rise along tails, which the binary search relies on.
        var candidates = new List<(int Old, int New, int Previous)>();
        var tails = new List<int>();
        for (var j = start; j < after.Length - end; j++)
        {
            if (!places.TryGetValue(after[j], out var queue) || !queue.TryDequeue(out var i)) continue;
            int low = 0, high = tails.Count;
            while (low < high)
            {
                var middle = (low + high) / 2;
                (low, high) = candidates[tails[middle]].Old < i ? (middle + 1, high) : (low, middle);
            }
            // For old [A,B,C] and new [C,A,B] the old indexes come as 2, 0, 1: 0 replaces 2 in
            // tails, 1 extends the run, and A and B stay while C is removed and added.
            candidates.Add((i, j, low == 0 ? -1 : tails[low - 1]));
            if (low == tails.Count) tails.Add(0);
            tails[low] = candidates.Count - 1;
        }
        var run = new List<(int, int)>();
        // The links lead from the last pair back to the first, hence the reversal.
        for (var k = tails.Count == 0 ? -1 : tails[^1]; k >= 0; k = candidates[k].Previous) run.Add((candidates[k].Old, candidates[k].New));
        run.Reverse();
        return run;
    }

    private static void Note(JsonObject delta, string name, JsonNode? change)
    {
        if (change is not null) delta[name] = change;
    }

    private static JsonArray Removed(JsonElement old) => new(Node(old), 0, 0);

    private static string Index(int index) => index.ToString(CultureInfo.InvariantCulture);

    private static ReadOnlySpan<byte> RawName(JsonProperty member) => JsonMarshal.GetRawUtf8PropertyName(member);

    /// <summary>
    /// A JSON null becomes a null reference, which a JsonArray writes as null, so [null, 5] comes
    /// out right.
    /// </summary>
    private static JsonNode? Node(JsonElement value) => value.ValueKind switch
    {
        JsonValueKind.Null => null,
        JsonValueKind.Object => JsonObject.Create(value),
        JsonValueKind.Array => JsonArray.Create(value),
        _ => JsonValue.Create(value),
    };
}
