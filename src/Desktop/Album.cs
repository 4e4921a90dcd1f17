using Tovrin.Engine;

namespace Tovrin.Desktop;

/// <summary>Leaves a picture of the window in a folder every few seconds, named by the time of play.</summary>
internal sealed class Album(string folder)
{
    private const int Seconds = 4;

    private double _next = 1;

    public bool IsDue => Clock.RealTime >= _next;

    /// <summary>Call it after a picture was drawn.</summary>
    public void KeepIfDue()
    {
        if (!IsDue) return;
        _next = Clock.RealTime + Seconds;
        var time = TimeSpan.FromSeconds(Clock.RealTime);
        Screenshot.Save(Path.Combine(folder, $"{(int)time.TotalMinutes:000}m{time.Seconds:00}s.png"));
    }
}
