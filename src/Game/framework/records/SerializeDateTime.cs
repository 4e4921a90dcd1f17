/*
 * Wraps one tick count, the only value that goes into JSON. Whatever else it offers is worked out
 * from Ticks on each call, through Span for a duration or Date for an instant.
 */
using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>An instant, or a duration, in ticks of 100 ns. It knows no time zone.</summary>
public struct SerializeDateTime(long ticks)
{
    [JsonInclude] public long Ticks = ticks;

    [JsonIgnore] public readonly double TotalDays => Span.TotalDays;

    [JsonIgnore] public readonly double TotalHours => Span.TotalHours;

    [JsonIgnore] public readonly double TotalMinutes => Span.TotalMinutes;

    [JsonIgnore] public readonly double TotalSeconds => Span.TotalSeconds;

    /// <summary>
    /// Whole days only: 36 hours give 1 here, but 1.5 in TotalDays.
    /// </summary>
    [JsonIgnore] public readonly int Days => Span.Days;

    [JsonIgnore] public readonly DayOfWeek DayOfWeek => Date.DayOfWeek;

    private readonly TimeSpan Span => new(Ticks);

    /// <summary>
    /// DateTime refuses negative ticks, so a negative duration throws here, though Span takes it.
    /// </summary>
    private readonly DateTime Date => new(Ticks);

    /// <summary>
    /// Only the ticks are taken: the Kind is lost and comes back as Unspecified.
    /// </summary>
    public static implicit operator SerializeDateTime(DateTime date) => new(date.Ticks);

    public static implicit operator DateTime(SerializeDateTime s) => s.Date;

    public static DateTime operator +(SerializeDateTime s, TimeSpan span) => s.Date + span;

    public static DateTime operator -(SerializeDateTime s, TimeSpan span) => s.Date - span;

    public static TimeSpan operator -(SerializeDateTime s, SerializeDateTime other) => s.Date - other.Date;

    /// <summary>Adds the record as a duration.</summary>
    public static DateTime operator +(DateTime date, SerializeDateTime s) => new(date.Ticks + s.Ticks);

    /// <summary>
    /// Here the record counts as an instant, whereas adding it to a date counts it as a duration.
    /// </summary>
    public static TimeSpan operator -(DateTime date, SerializeDateTime s) => date - s.Date;
}
