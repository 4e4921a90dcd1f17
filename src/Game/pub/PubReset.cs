namespace Tovrin;

/// <summary>Why new guests come. The names go into the log.</summary>
public enum PubReset
{
    /// <summary>Paid with a ticket, or with gold.</summary>
    REFRESH,
    TIMEOVER,
    DISCARD,
    COMPLETE,
    AUTO_DISCARD,
}
