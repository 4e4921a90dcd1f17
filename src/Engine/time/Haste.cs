using System.Diagnostics;

namespace Tovrin.Engine;

/// <summary>
/// What the player can only wait for, such as a game that loads, a step at a time. The window doesn't pause between these steps: game time
/// runs ahead, as it does without a window, and real time keeps its pace.
/// </summary>
public static class Haste
{
    /// <summary>Whatever isn't done after so many waits for real time or for the player.</summary>
    private const int MostSteps = 100;

    private static readonly Held<List<Running>> Now = new(() => []);

    private static bool IsOn => Now.Value.Exists(static haste => haste.GoesOn());

    /// <summary>It lasts until the answer is disposed.</summary>
    /// <param name="goesOn">False while the player has something to see or to do after all.</param>
    public static IDisposable Begin(Func<bool> goesOn)
    {
        var haste = new Running(goesOn);
        Now.Value.Add(haste);
        return haste;
    }

    /// <summary>Plays on until a picture is due that shows how far it has come.</summary>
    /// <returns>False when there is nothing to do but wait: then the window keeps its usual pace.</returns>
    internal static bool Run(TimeSpan time)
    {
        var began = Stopwatch.GetTimestamp();
        for (var steps = 0; steps < MostSteps && IsOn;)
        {
            if (Clock.IsHeld)
            {
                // The answer is taken in as soon as it is there.
                Thread.Sleep(1);
                MainThread.RunWaiting();
            }
            else
            {
                Frame.StepInHaste();
                steps++;
            }
            if (Stopwatch.GetElapsedTime(began) >= time) return true;
        }
        return false;
    }

    private sealed class Running(Func<bool> goesOn) : IDisposable
    {
        public Func<bool> GoesOn { get; } = goesOn;

        public void Dispose() => Now.Value.Remove(this);
    }
}
