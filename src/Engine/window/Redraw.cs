namespace Tovrin.Engine;

/// <summary>When the window draws. The logic keeps its pace whatever stands here.</summary>
public static class Redraw
{
    private static readonly Held<State> Now = new(() => new State());

    private sealed class State
    {
        public int Interval = 1;
        public bool IsAsked;
    }

    /// <summary>Above 1 the window wakes only for one frame in so many, and draws it only on demand: when asked, or when the player stirs.</summary>
    public static int Interval
    {
        get => Now.Value.Interval;
        set => (Now.Value.Interval, Now.Value.IsAsked) = (Math.Max(value, 1), true);
    }

    /// <summary>Something has changed that is to be seen.</summary>
    public static void Ask() => Now.Value.IsAsked = true;

    internal static bool TakeDue()
    {
        var isDue = Interval == 1 || Now.Value.IsAsked;
        Now.Value.IsAsked = false;
        return isDue;
    }
}
