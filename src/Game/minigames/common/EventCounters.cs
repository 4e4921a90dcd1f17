namespace Tovrin;

/// <summary>
/// An event's named counters, as the games use them. A change inside a server save notes itself in the journal and needs no undo.
/// An event that has ended has none: all read 0, and changes are dropped.
/// </summary>
public static class EventCounters
{
    /// <summary>Draws or spins so far; for pinball, the points.</summary>
    public const string GachaCount = "GachaCount";

    public static int Counter(this EventData record, string name) => record.upgrade?.upgrade.GetValueOrDefault(name) ?? 0;

    public static void SetCounter(this EventData record, string name, int value)
    {
        if (value != record.Counter(name)) record.AddCounter(name, value - record.Counter(name));
    }

    public static void AddCounter(this EventData record, string name, int by = 1)
    {
        if (record.upgrade is not { } counters) return;
        var before = record.Counter(name);
        var after = counters.upgrade[name] = (int)Math.Clamp((long)before + by, 0, int.MaxValue);
        SaveJournal.Note((counters, name), after - before, back => record.AddCounter(name, (int)back));
    }
}
