/*
 * Steps and draws the game one frame at a time, and keeps for each frame its time and a line on
 * what filled it. Draw reads the running totals of compiler, garbage collector and painter before
 * and after the frame, and the differences become the cause. Print then picks the slowest frames.
 * Since Draw steps the game itself, a caller must not step it again for the same frame.
 */
using System.Runtime;

namespace Tovrin.Bench;

/// <summary>Draws frames and times them on the main thread. Of the slowest it tells what they were busy with, so that a hitch has a name.</summary>
internal sealed class Hitches(GameWindow window)
{
    private const int Named = 5;

    private readonly List<(double Time, string Cause)> _frames = [];

    /// <summary>
    /// Read anew from the list at each enumeration, so it includes frames drawn since.
    /// </summary>
    public IEnumerable<double> Times => _frames.Select(static frame => frame.Time);

    public double Draw(string occasion)
    {
        var (compiler, pause, before) = (JitInfo.GetCompilationTime(currentThread: true), GC.GetTotalPauseDuration(), window.Painter.Work);
        var rules = Measure.Time(static () => Frame.Step());
        // The rules are timed apart to be named, but count towards the frame. The parts may
        // overlap, as compiling can happen within the rules, so they needn't add up to this time.
        var time = rules + Measure.Time(window.Draw);
        var work = window.Painter.Work;
        string?[] parts =
        [
            Part("the rules", rules, "ms"),
            Part("the compiler", (JitInfo.GetCompilationTime(currentThread: true) - compiler).TotalMilliseconds, "ms"),
            Part("new textures", (work.Created - before.Created) / 1e6, "MB"),
            Part("pictures uploaded", (work.Uploaded - before.Uploaded) / 1e6, "MB"),
            Part("letters drawn", work.Letters - before.Letters, ""),
            Part("the garbage collector", (GC.GetTotalPauseDuration() - pause).TotalMilliseconds, "ms"),
        ];
        var known = string.Join(", ", parts.OfType<string>());
        _frames.Add((time, known.Length > 0 ? $"{occasion}: {known}" : occasion));
        return time;
    }

    public void Print()
    {
        foreach (var (time, cause) in _frames.OrderByDescending(static frame => frame.Time).Take(Named)) Report.Line($"  {cause}", time);
    }

    /// <summary>
    /// Less than one unit gives null, which Draw leaves out: 0.7 ms vanishes, 4.6 ms becomes "the
    /// rules 5 ms". Trimming removes the space left by an empty unit.
    /// </summary>
    private static string? Part(string name, double amount, string unit) => amount >= 1 ? $"{name} {amount:0} {unit}".TrimEnd() : null;
}
