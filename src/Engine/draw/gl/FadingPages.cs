using System.Diagnostics;

namespace Tovrin.Engine;

/// <summary>Pages that a picture lacked. What joins it late does so softly.</summary>
internal sealed class FadingPages
{
    private static readonly TimeSpan FadeTime = TimeSpan.FromMilliseconds(120);

    /// <summary>When each page came; 0 while it is on its way.</summary>
    private readonly Dictionary<int, long> _came = [];

    public bool HasAny => _came.Count > 0;

    public void NoteMissing(int page) => _came.TryAdd(page, 0);

    public void NoteArrival(int page)
    {
        if (_came.ContainsKey(page)) _came[page] = Stopwatch.GetTimestamp();
    }

    /// <summary>Those that are wholly to be seen are like any other.</summary>
    public void DropFinished()
    {
        foreach (var (page, came) in _came)
            if (came != 0 && Stopwatch.GetElapsedTime(came) >= FadeTime) _came.Remove(page);
    }

    /// <summary>How much of a page's sprites is to be seen yet.</summary>
    public float PartOf(int page)
    {
        if (!_came.TryGetValue(page, out var came) || came == 0) return 1;
        var part = (float)(Stopwatch.GetElapsedTime(came) / FadeTime);
        if (part < 1) Redraw.Ask();
        return MathF.Min(part, 1);
    }
}
