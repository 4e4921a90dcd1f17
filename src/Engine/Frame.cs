namespace Tovrin.Engine;

/// <summary>
/// One logic step, always in this order: awaited work, input, components (state machines first, by their
/// <see cref="StepOrderAttribute"/>), physics, routines and delays, tweens, late steps, destruction. Then comes the picture.
/// </summary>
public static class Frame
{
    /// <summary>The order of state machines, which step before all other components.</summary>
    public const int MachinesFirst = -1000;

    private static readonly Held<State> Now = new(() => new State());

    private sealed class State
    {
        public readonly List<Action> Input = [];
        public readonly List<Action> Physics = [];
        public readonly List<Action> Late = [];
        public float PhysicsTime;
    }

    /// <summary>Runs in each step before all components: the input reader, a test's player.</summary>
    public static void AddInput(Action step) => Now.Value.Input.Add(step);

    /// <summary>Runs after the components' physics steps, every 0.02 s of game time: the colliders.</summary>
    public static void AddPhysics(Action step) => Now.Value.Physics.Add(step);

    /// <summary>Runs after all late steps: layout.</summary>
    public static void AddLate(Action step) => Now.Value.Late.Add(step);

    /// <param name="isLast">The last one before a picture, which takes the hurry of the player along.</param>
    public static void Step(bool isLast = true)
    {
        Clock.Advance();
        MainThread.RunWaiting();
        foreach (var step in Now.Value.Input) step();
        Shows.Watch();
        Play();
        if (isLast) Shows.Hurry(StepInHaste);
    }

    /// <summary>Without the player, who has pressed only once. Real time stands still.</summary>
    internal static void StepInHaste()
    {
        Clock.Advance(isHurried: true);
        MainThread.RunWaiting();
        Pointer.Rest();
        Play();
    }

    private static void Play()
    {
        var state = Now.Value;
        Scene.Step();
        for (state.PhysicsTime += Clock.Delta; state.PhysicsTime >= Clock.PhysicsSeconds - 1e-5f; state.PhysicsTime -= Clock.PhysicsSeconds)
        {
            Scene.PhysicsStep();
            // The first collider of a scene joins here, perhaps within such a step.
            for (var i = 0; i < state.Physics.Count; i++) state.Physics[i]();
        }
        Routine.StepAll();
        Delay.StepAll();
        Tween.StepAll();
        Scene.LateStep();
        foreach (var step in state.Late) step();
        Scene.Bury();
    }

    /// <summary>A step of a game that is put away: the scene and game time stand still, awaited work and real time go on.</summary>
    public static void StepPaused()
    {
        Clock.Advance(isPaused: true);
        MainThread.RunWaiting();
        Delay.StepAll();
    }

    /// <summary>
    /// Headless play, as fast as the machine can. While a request holds the clock, only answers are taken in.
    /// </summary>
    /// <returns>Whether <paramref name="until"/> held before the seconds were over.</returns>
    public static bool Run(double seconds, Func<bool>? until = null)
    {
        var end = Clock.RealTime + seconds - 1e-6;
        while (Clock.RealTime < end)
        {
            if (until?.Invoke() == true) return true;
            if (Clock.IsHeld)
            {
                MainThread.RunWaiting();
                Thread.Sleep(0);
                continue;
            }
            Step();
        }
        return until?.Invoke() == true;
    }

    public static void TellPaused(bool paused) => Scene.TellAll(component => component.OnPaused(paused));

    public static void TellQuit() => Scene.TellAll(component => component.OnQuit());
}
