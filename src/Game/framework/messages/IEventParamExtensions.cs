/*
 * Reads the values out of an IEventParam by testing its runtime class against one exact EventParam
 * record. IsType only asks, TryCast unpacks the items into out variables, and Cast hands back the
 * record itself by way of Exact. The records are sealed and their type arguments allow no
 * variance, so number, order and static types must all be those the record was created with. A
 * null param matches nothing, so a message without values can be tested directly.
 */
using System.Diagnostics.CodeAnalysis;

namespace Tovrin;

/// <summary>How receivers read a message: <c>TryCast</c> answers false and defaults for any other list of types, <c>Cast</c> throws.</summary>
public static class IEventParamExtensions
{
    /// <summary>
    /// EventParam.Create(5) makes an EventParam&lt;int&gt;: IsType&lt;int&gt; is true for it,
    /// IsType&lt;long&gt;, IsType&lt;object&gt; and IsType&lt;int?&gt; are false.
    /// </summary>
    public static bool IsType<T1>(this IEventParam? param) => param is EventParam<T1>;

    public static bool IsType<T1, T2>(this IEventParam? param) => param is EventParam<T1, T2>;

    public static bool IsType<T1, T2, T3>(this IEventParam? param) => param is EventParam<T1, T2, T3>;

    public static bool IsType<T1, T2, T3, T4>(this IEventParam? param) => param is EventParam<T1, T2, T3, T4>;

    public static bool IsType<T1, T2, T3, T4, T5>(this IEventParam? param) => param is EventParam<T1, T2, T3, T4, T5>;

    public static EventParam<T1> Cast<T1>(this IEventParam? param) => Exact<EventParam<T1>>(param);

    public static EventParam<T1, T2> Cast<T1, T2>(this IEventParam? param) => Exact<EventParam<T1, T2>>(param);

    public static EventParam<T1, T2, T3> Cast<T1, T2, T3>(this IEventParam? param) => Exact<EventParam<T1, T2, T3>>(param);

    public static EventParam<T1, T2, T3, T4> Cast<T1, T2, T3, T4>(this IEventParam? param) => Exact<EventParam<T1, T2, T3, T4>>(param);

    public static EventParam<T1, T2, T3, T4, T5> Cast<T1, T2, T3, T4, T5>(this IEventParam? param) => Exact<EventParam<T1, T2, T3, T4, T5>>(param);

    /// <summary>
    /// Six values can be read only this way; IsType and TryCast end at five.
    /// </summary>
    public static EventParam<T1, T2, T3, T4, T5, T6> Cast<T1, T2, T3, T4, T5, T6>(this IEventParam? param) =>
        Exact<EventParam<T1, T2, T3, T4, T5, T6>>(param);

    /// <summary>
    /// True means that the record matched, not that the item is non-null: a null sent as a string
    /// arrives as a match with a null item.
    /// </summary>
    public static bool TryCast<T1>(this IEventParam? param, [MaybeNullWhen(false)] out T1 item1)
    {
        var found = param as EventParam<T1>;
        // On a mismatch an int comes out as 0, the same as a sent 0, so only the returned bool
        // tells them apart.
        item1 = found is null ? default : found.item1;
        return found is not null;
    }

    public static bool TryCast<T1, T2>(this IEventParam? param, [MaybeNullWhen(false)] out T1 item1, [MaybeNullWhen(false)] out T2 item2)
    {
        // Order counts: a record of (int, string) fails a test for (string, int), and both items
        // are then defaults.
        var found = param as EventParam<T1, T2>;
        (item1, item2) = found is null ? (default, default) : (found.item1, found.item2);
        return found is not null;
    }

    public static bool TryCast<T1, T2, T3>(
        this IEventParam? param,
        [MaybeNullWhen(false)] out T1 item1,
        [MaybeNullWhen(false)] out T2 item2,
        [MaybeNullWhen(false)] out T3 item3)
    {
        var found = param as EventParam<T1, T2, T3>;
        (item1, item2, item3) = found is null ? (default, default, default) : (found.item1, found.item2, found.item3);
        return found is not null;
    }

    public static bool TryCast<T1, T2, T3, T4>(
        this IEventParam? param,
        [MaybeNullWhen(false)] out T1 item1,
        [MaybeNullWhen(false)] out T2 item2,
        [MaybeNullWhen(false)] out T3 item3,
        [MaybeNullWhen(false)] out T4 item4)
    {
        var found = param as EventParam<T1, T2, T3, T4>;
        (item1, item2, item3, item4) = found is null ? (default, default, default, default) : (found.item1, found.item2, found.item3, found.item4);
        return found is not null;
    }

    public static bool TryCast<T1, T2, T3, T4, T5>(
        this IEventParam? param,
        [MaybeNullWhen(false)] out T1 item1,
        [MaybeNullWhen(false)] out T2 item2,
        [MaybeNullWhen(false)] out T3 item3,
        [MaybeNullWhen(false)] out T4 item4,
        [MaybeNullWhen(false)] out T5 item5)
    {
        var found = param as EventParam<T1, T2, T3, T4, T5>;
        (item1, item2, item3, item4, item5) = found is null
            ? (default, default, default, default, default)
            : (found.item1, found.item2, found.item3, found.item4, found.item5);
        return found is not null;
    }

    /// <summary>
    /// The cast gives null for a missing param and for a wrong class alike; the exception text
    /// separates them, with "nothing" for the missing one.
    /// </summary>
    private static T Exact<T>(IEventParam? param) where T : class, IEventParam =>
        param as T ?? throw new InvalidCastException($"Expected {typeof(T)}, got {param?.GetType().ToString() ?? "nothing"}.");
}
