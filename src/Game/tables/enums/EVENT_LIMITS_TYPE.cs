namespace Tovrin;

/// <summary>Who may take part in an event, as bits.</summary>
[Flags]
public enum EVENT_LIMITS_TYPE
{
    NONE = 1,
    LIMIT_LEVEL = 2,
    LIMIT_RETUNRS = 4,
    LIMIT_NEWBIE = 8,
    CAN_RESIST = 3,
}
