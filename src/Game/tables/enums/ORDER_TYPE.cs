namespace Tovrin;

/// <summary>The order in which a list is used.</summary>
public enum ORDER_TYPE
{
    INSTANT,
    IN_ORDER,
    RANDOM,
    LIST,
    F_ONCE,
}
