using System.Diagnostics.CodeAnalysis;

namespace Tovrin;

/// <summary>Helpers for lists and arrays. An absent or empty one answers with the default.</summary>
public static class ListExtensions
{
    [return: MaybeNull]
    public static T GetFirst<T>(this IReadOnlyList<T>? list) => list is { Count: > 0 } ? list[0] : default!;

    [return: MaybeNull]
    public static T GetLast<T>(this IReadOnlyList<T>? list) => list is { Count: > 0 } ? list[^1] : default!;

    /// <summary>The matching element that stands last.</summary>
    [return: MaybeNull]
    public static T GetLast<T>(this IReadOnlyList<T>? list, Func<T, bool> match)
    {
        for (var i = (list?.Count ?? 0) - 1; i >= 0; i--)
            if (match(list![i])) return list[i];
        return default!;
    }

    public static bool Exist<T>(this IReadOnlyList<T>? list, Func<T, bool> match)
    {
        for (var i = 0; i < (list?.Count ?? 0); i++)
            if (match(list![i])) return true;
        return false;
    }

    /// <summary>Calls the action with every index and element; what the action adds comes too.</summary>
    public static void For<T>(this IReadOnlyList<T> list, Action<int, T>? action)
    {
        for (var i = 0; action != null && i < list.Count; i++) action(i, list[i]);
    }

    /// <summary>Puts the elements into <paramref name="target"/>, in place of what was there.</summary>
    public static List<T> Cast<T>(this List<T> list, List<T> target)
    {
        target.Clear();
        target.AddRange(list);
        return target;
    }

    [return: MaybeNull]
    public static T Random<T>(this IReadOnlyList<T>? list) => list is { Count: > 0 } ? list[Chance.Range(0, list.Count)] : default!;

    /// <summary>One of the matching elements, each as likely.</summary>
    [return: MaybeNull]
    public static T Random<T>(this IReadOnlyList<T> list, Func<T, bool> match)
    {
        T picked = default!;
        var seen = 0;
        for (var i = 0; i < list.Count; i++)
            if (match(list[i]) && Chance.Range(0, ++seen) == 0) picked = list[i];
        return picked;
    }

    /// <summary>At most <paramref name="max"/> of the matching elements, shuffled; the list stays as it is.</summary>
    public static List<T> RandomRange<T>(this IEnumerable<T> list, int max, Func<T, bool> match) => list.Where(match).ToList().RandomRange(max, false);

    /// <summary>Shuffles a copy, or the list itself, and cuts it to at most <paramref name="max"/> elements.</summary>
    public static List<T> RandomRange<T>(this List<T> list, int max, bool isCopy)
    {
        var range = isCopy ? [.. list] : list;
        range.Shuffle();
        range.RemoveRange(0, range.Count - Math.Min(range.Count, max));
        return range;
    }

    public static void Shuffle<T>(this IList<T> list)
    {
        for (var n = list.Count; n > 1;)
        {
            var k = Chance.Range(0, n--);
            (list[n], list[k]) = (list[k], list[n]);
        }
    }

    /// <summary>The elements' texts, up to the first element that is absent.</summary>
    public static List<string> ToStringList<T>(this IEnumerable<T>? list) =>
        [.. (list ?? []).TakeWhile(item => item != null).Select(item => item!.ToString() ?? "")];
}

/// <summary>Keeps a value in a list for the length of a block.</summary>
public readonly struct ListAddRemoveScope<T> : IDisposable
{
    private readonly List<T> _target;
    private readonly T _value;

    public ListAddRemoveScope(List<T> target, T value)
    {
        _target = target;
        _value = value;
        target.Add(value);
    }

    public void Dispose() => _target.Remove(_value);
}
