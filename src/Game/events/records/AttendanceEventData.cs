namespace Tovrin;

/// <summary>The days on which the player came.</summary>
public sealed partial class AttendanceEventData
{
    /// <summary>The last time, in Unix seconds.</summary>
    public long stamp { get; set; }

    public int count { get; set; }
}
