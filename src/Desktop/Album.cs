using Tovrin.Engine;

namespace Tovrin.Desktop;

/// <summary>Leaves a picture of the window in a folder every few seconds, named by the time of play.</summary>
/// <param name="playSeconds">How long the play will last, if that is known: a long one gets its pictures further apart.</param>
internal sealed class Album(string folder, double? playSeconds)
{
    private const int LeastSeconds = 4, MostPictures = 300;

    private double _next = 1;

    public bool IsDue => Clock.RealTime >= _next;

    /// <summary>Call it after a picture was drawn.</summary>
    public void KeepIfDue()
    {
        if (!IsDue) return;
        _next = Clock.RealTime + Math.Max(LeastSeconds, (playSeconds ?? 0) / MostPictures);
        var time = TimeSpan.FromSeconds(Clock.RealTime);
        Screenshot.Save(Path.Combine(folder, $"{(int)time.TotalMinutes:000}m{time.Seconds:00}s.png"));
    }
}
