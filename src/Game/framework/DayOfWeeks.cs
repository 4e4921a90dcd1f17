/*
 * Gives each weekday its own bit, so Mon | Wed is 5.
 */
namespace Tovrin;

/// <summary>Weekdays as bits.</summary>
[Flags]
public enum DayOfWeeks
{
    None = 0,
    Mon = 1,
    Tue = 2,
    Wed = 4,
    Thu = 8,
    Fri = 16,
    Sat = 32,
    Sun = 64,
}
