/*
 * Runs conditions and actions over a dictionary's values by plain enumeration, so each search
 * takes time in proportion to the number of pairs, unlike a lookup by key. The random picks with a
 * condition first collect the matches with FindAll and then hand that list to the helpers for
 * lists. Nothing here changes the dictionary itself.
 */
using System.Diagnostics.CodeAnalysis;

namespace Tovrin;

/// <summary>Searches the values of a dictionary, in its order: the usual way to a table row or a save record by a condition.</summary>
public static class DictionayExtensions
{
    public static bool Exist<K, V>(this Dictionary<K, V> d, Func<V, bool> match) where K : notnull
    {
        foreach (var pair in d)
            if (match(pair.Value)) return true;
        return false;
    }

    /// <summary>The first value that matches, or the default.</summary>
    [return: MaybeNull]
    public static V Find<K, V>(this Dictionary<K, V> d, Func<V, bool> match) where K : notnull
    {
        // Stops at the first match. With a value type the default may look like a real value: a
        // result of 0 can mean a stored 0 or no match.
        foreach (var pair in d)
            if (match(pair.Value)) return pair.Value;
        return default!;
    }

    public static List<V> FindAll<K, V>(this Dictionary<K, V> d, Func<V, bool> match) where K : notnull
    {
        // The list is new for each call, so callers may shuffle or cut it without touching the
        // dictionary.
        var found = new List<V>(d.Count);
        foreach (var pair in d)
            if (match(pair.Value)) found.Add(pair.Value);
        return found;
    }

    public static void Foreach<K, V>(this Dictionary<K, V> d, Action<K, V>? action) where K : notnull
    {
        if (action == null) return;
        // The action must not add keys: the enumerator throws on its next step once the dictionary
        // has grown.
        foreach (var (key, value) in d) action(key, value);
    }

    public static void ForeachKey<K, V>(this Dictionary<K, V> d, Action<K>? action) where K : notnull
    {
        if (action == null) return;
        foreach (var key in d.Keys) action(key);
    }

    public static void ForeachValue<K, V>(this Dictionary<K, V> d, Action<V>? action) where K : notnull
    {
        if (action == null) return;
        foreach (var value in d.Values) action(value);
    }

    /// <summary>Throws when there is none.</summary>
    public static V GetFirst<K, V>(this Dictionary<K, V> d) where K : notnull => d.Values.First();

    /// <summary>Throws when there is none.</summary>
    public static V GetLast<K, V>(this Dictionary<K, V> d) where K : notnull => d.Values.Last();

    /// <summary>
    /// An absent or empty dictionary gives the default. Values have no index, so ElementAt walks up
    /// to the drawn position.
    /// </summary>
    [return: MaybeNull]
    public static V Random<K, V>(this Dictionary<K, V>? d) where K : notnull =>
        d is { Count: > 0 } ? d.Values.ElementAt(Chance.Range(0, d.Count)) : default!;

    /// <summary>
    /// No match leaves an empty list, which gives the default.
    /// </summary>
    [return: MaybeNull]
    public static V Random<K, V>(this Dictionary<K, V> d, Func<V, bool> match) where K : notnull => d.FindAll(match).Random();

    /// <summary>
    /// The false lets the shuffle work in place, since FindAll's list belongs to nobody else.
    /// </summary>
    public static List<V> RandomRange<K, V>(this Dictionary<K, V> d, int max, Func<V, bool> match) where K : notnull =>
        d.FindAll(match).RandomRange(max, false);

    /// <summary>
    /// Gives the values alone, where LINQ's ToList would give pairs.
    /// </summary>
    public static List<V> ToList<K, V>(this Dictionary<K, V> d) where K : notnull => [.. d.Values];
}
