namespace Tovrin.Engine;

/// <summary>Whether the window has the player's attention. A game without a window always has it.</summary>
public static class Attention
{
    private const double ReturnSeconds = 0.3;

    private static readonly Held<State> Now = new(static () => new State());

    private sealed class State
    {
        public bool HasFocus = true;
        public double ReturnedAt = double.NegativeInfinity;
    }

    public static bool HasFocus
    {
        get => Now.Value.HasFocus;
        set
        {
            if (value && !HasFocus) Now.Value.ReturnedAt = Clock.RealTime;
            Now.Value.HasFocus = value;
        }
    }

    /// <summary>The player is coming back: the click that fetches the window is meant for nothing in it.</summary>
    public static bool IsReturning => !HasFocus || Clock.RealTime - Now.Value.ReturnedAt < ReturnSeconds;
}
