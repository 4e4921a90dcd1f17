using System.Collections.Concurrent;

namespace Tovrin.Engine;

/// <summary>
/// Raylib only tells where the pointer is at the moment of a picture, whether a button is down by then, and the last turn of the wheel. A tap
/// on a touchpad, a mouse that leaves at once and all but one of a swipe's turns fall between two pictures. Here they are noted in their order
/// by the <see cref="IWindowSystem"/>, from whatever thread it hears them on.
/// </summary>
internal static class MouseEvents
{
    private static readonly Held<State> Now = new(static () => new State());

    private sealed class State
    {
        public readonly ConcurrentQueue<MouseChange> Changes = new();
        public readonly ConcurrentQueue<float> Turns = new();
    }

    /// <param name="change">Its place is in pixels of the window.</param>
    public static void Note(MouseChange change) => Now.Value.Changes.Enqueue(change);

    /// <param name="notches">Above 0 away from the player; a touchpad turns by parts of one.</param>
    public static void Turn(float notches) => Now.Value.Turns.Enqueue(notches);

    /// <summary>The next press or release; null when there is none left.</summary>
    public static MouseChange? Take() => Now.Value.Changes.TryDequeue(out var change) ? change : null;

    /// <summary>All turns of the wheel since the last call.</summary>
    public static float TakeNotches()
    {
        var sum = 0f;
        while (Now.Value.Turns.TryDequeue(out var notches)) sum += notches;
        return sum;
    }

    /// <summary>What was pressed while nobody listened is meant for nothing that stands there now.</summary>
    public static void Forget() => Now.Value = new State();
}
