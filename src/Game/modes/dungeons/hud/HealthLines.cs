namespace Tovrin;

/// <summary>A boss's health, cut into lines of equal length that are emptied one after the other.</summary>
public readonly record struct HealthLines(double MaxHP, long HPPerLine)
{
    public int Count => Math.Max(1, (int)Math.Ceiling(MaxHP / Math.Max(1, HPPerLine)));

    /// <summary>The line in which this health lies, from 1; 0 for none.</summary>
    public int LineAt(double hp) => hp <= 0 ? 0 : Math.Min(Count, (int)(Math.Truncate(hp - 1) * Count / MaxHP) + 1);

    /// <summary>How much of that line is left.</summary>
    public float FillAt(double hp) => hp <= 0 ? 0 : (float)Math.Clamp((hp * Count / MaxHP) - (LineAt(hp) - 1), 0, 1);
}
