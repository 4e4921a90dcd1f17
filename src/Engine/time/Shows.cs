namespace Tovrin.Engine;

/// <summary>
/// A show is what the player only watches. A press of the mouse or of a key ends it: the rest of it passes in a few pictures, so all that
/// it would have done is done, in the same order. Real time doesn't hurry along.
/// </summary>
public static class Shows
{
    /// <summary>Steps that are added to a picture while the player is in a hurry.</summary>
    private const int Haste = 24;

    /// <summary>The most that one press may pass over: what waits for an answer from outside can't be hurried.</summary>
    private const float MostSeconds = 20;

    /// <summary>A press so soon was the second half of a double click on whatever opened the show.</summary>
    private const float DeafSeconds = 0.25f;

    private static readonly Held<State> Now = new(() => new State());

    private sealed class State
    {
        public readonly List<Running> Running = [];
        public double HurriesUntil;
    }

    /// <summary>Something is being shown that a press would end.</summary>
    public static bool IsOn => Now.Value.Running.Exists(static show => show.IsHeard);

    /// <summary>Also one that has only just begun, and still hears no press.</summary>
    public static bool IsPlaying => Now.Value.Running.Exists(static show => show.GoesOn());

    public static bool IsHurried => Clock.Time < Now.Value.HurriesUntil && IsPlaying;

    /// <summary>It lasts until the answer is disposed.</summary>
    /// <param name="goesOn">False while the player has something to do after all.</param>
    public static IDisposable Begin(Func<bool>? goesOn = null)
    {
        var show = new Running(goesOn ?? (static () => true));
        Now.Value.Running.Add(show);
        return show;
    }

    /// <summary>After each step's input.</summary>
    internal static void Watch()
    {
        if (!IsPlaying) Now.Value.HurriesUntil = 0;
        else if (Pointer.IsAnyPress && IsOn) Now.Value.HurriesUntil = Clock.Time + MostSeconds;
    }

    /// <summary>Plays on in haste until the next picture is due.</summary>
    internal static void Hurry(Action step)
    {
        // While a request holds the clock there is nothing to hurry.
        for (var i = 0; i < Haste && IsHurried && !Clock.IsHeld; i++) step();
    }

    private sealed class Running(Func<bool> goesOn) : IDisposable
    {
        private readonly double _began = Clock.RealTime;

        public Func<bool> GoesOn { get; } = goesOn;

        public bool IsHeard => Clock.RealTime - _began >= DeafSeconds && GoesOn();

        public void Dispose() => Now.Value.Running.Remove(this);
    }
}
