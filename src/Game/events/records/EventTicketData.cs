namespace Tovrin;

/// <summary>The energy that an event costs.</summary>
public sealed partial class EventTicketData
{
    /// <summary>The next refill is counted from here, in Unix seconds.</summary>
    public long EngTime { get; set; }
}
