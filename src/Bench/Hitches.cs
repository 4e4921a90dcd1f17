using System.Runtime;

namespace Tovrin.Bench;

/// <summary>Draws frames and times them on the main thread. Of the slowest it tells what they were busy with, so that a hitch has a name.</summary>
internal sealed class Hitches(GameWindow window)
{
    private const int Named = 5;

    private readonly List<(double Time, string Cause)> _frames = [];

    public IEnumerable<double> Times => _frames.Select(static frame => frame.Time);

    public double Draw(string occasion)
    {
        var (compiler, textures, pause) = (JitInfo.GetCompilationTime(currentThread: true), window.Painter.TextureBytes, GC.GetTotalPauseDuration());
        var time = Measure.Time(() =>
        {
            Frame.Step();
            window.Draw();
        });
        string?[] parts =
        [
            Part("the compiler", (JitInfo.GetCompilationTime(currentThread: true) - compiler).TotalMilliseconds, "ms"),
            Part("new textures", (window.Painter.TextureBytes - textures) / 1e6, "MB"),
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

    private static string? Part(string name, double amount, string unit) => amount >= 1 ? $"{name} {amount:0} {unit}" : null;
}
