namespace Tovrin;

/// <summary>The values that travel with a message or a change of state. Receivers test for the exact list of value types.</summary>
public interface IEventParam
{
    int Length { get; }
}

public sealed record EventParam<T1>(T1 item1) : IEventParam
{
    public int Length => 1;
}

public sealed record EventParam<T1, T2>(T1 item1, T2 item2) : IEventParam
{
    public int Length => 2;
}

public sealed record EventParam<T1, T2, T3>(T1 item1, T2 item2, T3 item3) : IEventParam
{
    public int Length => 3;
}

public sealed record EventParam<T1, T2, T3, T4>(T1 item1, T2 item2, T3 item3, T4 item4) : IEventParam
{
    public int Length => 4;
}

public sealed record EventParam<T1, T2, T3, T4, T5>(T1 item1, T2 item2, T3 item3, T4 item4, T5 item5) : IEventParam
{
    public int Length => 5;
}

public sealed record EventParam<T1, T2, T3, T4, T5, T6>(T1 item1, T2 item2, T3 item3, T4 item4, T5 item5, T6 item6) : IEventParam
{
    public int Length => 6;
}

public static class EventParam
{
    public static EventParam<T1> Create<T1>(T1 item1) => new(item1);

    public static EventParam<T1, T2> Create<T1, T2>(T1 item1, T2 item2) => new(item1, item2);

    public static EventParam<T1, T2, T3> Create<T1, T2, T3>(T1 item1, T2 item2, T3 item3) => new(item1, item2, item3);

    public static EventParam<T1, T2, T3, T4> Create<T1, T2, T3, T4>(T1 item1, T2 item2, T3 item3, T4 item4) => new(item1, item2, item3, item4);

    public static EventParam<T1, T2, T3, T4, T5> Create<T1, T2, T3, T4, T5>(T1 item1, T2 item2, T3 item3, T4 item4, T5 item5) =>
        new(item1, item2, item3, item4, item5);

    public static EventParam<T1, T2, T3, T4, T5, T6> Create<T1, T2, T3, T4, T5, T6>(T1 item1, T2 item2, T3 item3, T4 item4, T5 item5, T6 item6) =>
        new(item1, item2, item3, item4, item5, item6);

    /// <summary>What a one-value send carries: nothing for null, a record as it is, everything else wrapped by its static type.</summary>
    internal static IEventParam? Wrap<T1>(T1 value) => value switch
    {
        null => null,
        IEventParam ready => ready,
        _ => new EventParam<T1>(value),
    };
}
