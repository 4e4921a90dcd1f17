namespace Tovrin.Bench;

/// <summary>What other programs do on the machine while something is measured. Only Linux tells it.</summary>
internal sealed class OtherPrograms
{
    private const string Machine = "/proc/stat", Own = "/proc/self/stat";

    private (long All, long Idle, long Own) _before = Read();

    /// <returns>Their part of all processors' time since the last call, from 0 to 1.</returns>
    public double TakePart()
    {
        var (before, now) = (_before, Read());
        _before = now;
        var all = now.All - before.All;
        return all <= 0 ? 0 : Math.Max(0, all - (now.Idle - before.Idle) - (now.Own - before.Own)) / (double)all;
    }

    private static (long All, long Idle, long Own) Read()
    {
        if (!File.Exists(Machine) || !File.Exists(Own)) return default;
        var machine = Numbers(File.ReadLines(Machine).First(), 1, 8);
        // The program's name comes first, and may hold spaces. Programs that it ran and waited for are its own, too.
        var own = Numbers(File.ReadAllText(Own).Split(')')[^1], 11, 4);
        return (machine.Sum(), machine[3] + machine[4], own.Sum());
    }

    private static long[] Numbers(string line, int from, int count) =>
        [.. line.Split(' ', StringSplitOptions.RemoveEmptyEntries).Skip(from).Take(count).Select(long.Parse)];
}
