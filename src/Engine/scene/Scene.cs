/*
 * Holds the roots of the object tree and drives the life of the components on it. SceneObject.Add
 * hands each new component to Born, which tells it of its creation and refreshes it, or puts it
 * off while Assemble is building a tree. Component.Refresh then calls Enlist or Dismiss as the
 * component becomes active or stops, and Step, LateStep and PhysicsStep run those enlisted. Doom
 * only notes what shall go; Bury ends it later. All of them work on one shared State.
 */
using System.Reflection;

namespace Tovrin.Engine;

/// <summary>All scene objects, and the steps of their components.</summary>
public static class Scene
{
    private static readonly Held<State> All = new(() => new State());

    private sealed class State
    {
        public readonly List<SceneObject> Roots = [];
        public readonly List<IMortal> Doomed = [];
        /// <summary>
        /// Components added while Assembling is above zero, in the order of their adding; the
        /// outermost Assemble tells them.
        /// </summary>
        public readonly List<Component> Newborn = [];
        /// <summary>
        /// A component can stand in all three lists at once, so each list keeps its slot in a field
        /// of its own.
        /// </summary>
        public readonly StepList Steps = new(c => c.StepSlot, (c, slot) => c.StepSlot = slot);
        public readonly StepList LateSteps = new(c => c.LateSlot, (c, slot) => c.LateSlot = slot);
        public readonly StepList PhysicsSteps = new(c => c.PhysicsSlot, (c, slot) => c.PhysicsSlot = slot);
        /// <summary>
        /// A depth and not a flag, because a build may call Assemble again.
        /// </summary>
        public int Assembling;
    }

    public static IReadOnlyList<SceneObject> Roots => All.Value.Roots;

    internal static List<SceneObject> RootList => All.Value.Roots;

    internal static void AddRoot(SceneObject root) => All.Value.Roots.Add(root);

    /// <summary>The first active component of this class, or null.</summary>
    public static T? Find<T>() where T : class
    {
        foreach (var root in All.Value.Roots)
            if (root.IsActive && FindActive<T>(root) is { } found) return found;
        return null;
    }

    /// <summary>
    /// Depth first, an object's own components before its children. An inactive object ends the
    /// search of its whole branch, since nothing below it can be active.
    /// </summary>
    private static T? FindActive<T>(SceneObject at) where T : class
    {
        if (!at.IsActive) return null;
        foreach (var component in at.Components)
            if (component is T found && component.IsActive) return found;
        foreach (var child in at.Children)
            if (FindActive<T>(child) is { } below) return below;
        return null;
    }

    /// <summary>Destroys everything that was not kept, at once, and lets <paramref name="build"/> make the next scene.</summary>
    public static void Change(Action? build = null)
    {
        // Runs over a copy because DestroyNow takes the root out of this list.
        foreach (var root in All.Value.Roots.ToArray())
            if (!root.IsKept) root.DestroyNow();
        build?.Invoke();
    }

    // Creation

    internal static bool IsAssembling => All.Value.Assembling > 0;

    /// <summary>
    /// Builds a tree whose components are told of their creation only when it stands whole: copies of prefabs.
    /// </summary>
    public static SceneObject Assemble(Func<SceneObject> build)
    {
        var state = All.Value;
        // Marks where this build's components begin. If an inner build fails with 3 already
        // waiting, only those from index 3 on are dropped and the outer build keeps its own.
        var first = state.Newborn.Count;
        state.Assembling++;
        SceneObject root;
        try
        {
            root = build();
        }
        catch
        {
            state.Newborn.RemoveRange(first, state.Newborn.Count - first);
            throw;
        }
        finally
        {
            state.Assembling--;
        }
        if (state.Assembling > 0) return root;
        // Copied and cleared before any handler runs, as OnCreated may itself assemble a tree and
        // fill the list anew.
        var born = state.Newborn.ToArray();
        state.Newborn.Clear();
        foreach (var component in born) component.Create();
        // A second pass, so that every OnCreated has run before the first OnSwitchedOn. It also
        // makes up for RefreshActive, which leaves components alone during assembly.
        foreach (var component in born) component.Refresh();
        return root;
    }

    internal static void Born(Component component)
    {
        if (IsAssembling)
        {
            All.Value.Newborn.Add(component);
            return;
        }
        component.Create();
        component.Refresh();
    }

    // Steps

    internal static void Enlist(Component component)
    {
        var state = All.Value;
        var traits = Traits.Of(component.GetType());
        if (traits.Steps) state.Steps.Add(component, traits.Order);
        if (traits.LateSteps) state.LateSteps.Add(component, traits.Order);
        if (traits.PhysicsSteps) state.PhysicsSteps.Add(component, traits.Order);
    }

    internal static void Dismiss(Component component)
    {
        var state = All.Value;
        var order = Traits.Of(component.GetType()).Order;
        state.Steps.Remove(component, order);
        state.LateSteps.Remove(component, order);
        state.PhysicsSteps.Remove(component, order);
    }

    internal static void Step() => All.Value.Steps.Run(static component =>
    {
        if (!component.Started)
        {
            // Set before the call, so OnStart is not repeated if it switches the component off;
            // OnStep is then skipped for this turn.
            component.Started = true;
            component.OnStart();
            if (!component.IsActive) return;
        }
        component.OnStep();
    });

    internal static void LateStep() => All.Value.LateSteps.Run(static component => component.OnLateStep());

    internal static void PhysicsStep() => All.Value.PhysicsSteps.Run(static component => component.OnPhysicsStep());

    internal static void TellAll(Action<Component> tell)
    {
        foreach (var root in All.Value.Roots.ToArray())
            foreach (var component in root.GetAllBelow<Component>(alsoInactive: false)) Faults.Contain(component, tell);
    }

    // End

    internal static void Doom(IMortal mortal)
    {
        if (!mortal.IsDestroyed) All.Value.Doomed.Add(mortal);
    }

    internal static void Bury()
    {
        var doomed = All.Value.Doomed;
        // Counts by index because OnDestroyed may doom more: these join the end of the list and go
        // in the same pass. A second entry for the same thing does no harm, as DestroyNow and End
        // return at once when it is destroyed.
        for (var i = 0; i < doomed.Count; i++)
        {
            if (doomed[i] is SceneObject gone) gone.DestroyNow();
            else if (doomed[i] is Component component)
            {
                component.End();
                component.Object.Forget(component);
            }
        }
        doomed.Clear();
    }

    /// <summary>Which steps a class takes part in: only what it overrides is ever called.</summary>
    private sealed record Traits(bool Steps, bool LateSteps, bool PhysicsSteps, int Order)
    {
        private static readonly System.Collections.Concurrent.ConcurrentDictionary<Type, Traits> Known = new();

        public static Traits Of(Type type) => Known.GetOrAdd(type, static t => new Traits(
            Overrides(t, nameof(Component.OnStep)) || Overrides(t, nameof(Component.OnStart)),
            Overrides(t, nameof(Component.OnLateStep)),
            Overrides(t, nameof(Component.OnPhysicsStep)),
            t.GetCustomAttribute<StepOrderAttribute>()?.Order ?? 0));

        /// <summary>
        /// Reflection finds the most derived override, so one inherited from a class between also
        /// counts.
        /// </summary>
        private static bool Overrides(Type type, string method) =>
            type.GetMethod(method, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)!.DeclaringType != typeof(Component);
    }
}
