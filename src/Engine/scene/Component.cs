using System.Collections;

namespace Tovrin.Engine;

/// <summary>
/// A behaviour on a scene object. Its life, in order:
/// <list type="number">
/// <item><see cref="OnCreated"/>: once, inside the call that creates it, also on an object that is switched off.
/// Copies of a prefab get it when the whole copy stands and its fields are filled, parents first.</item>
/// <item><see cref="OnSwitchedOn"/>: whenever it becomes active in the scene; the first time right after OnCreated.</item>
/// <item><see cref="OnStart"/>: once, before its first step.</item>
/// <item>each frame while active: <see cref="OnStep"/>, <see cref="OnPhysicsStep"/> (every 0.02 s of game time),
/// <see cref="OnLateStep"/>.</item>
/// <item><see cref="OnSwitchedOff"/>: whenever it stops being active, also before its end.</item>
/// <item><see cref="OnDestroyed"/>: once, at the end of the frame in which it was destroyed. Until then it works.</item>
/// </list>
/// <see cref="OnPaused"/> comes when the window is minimised or restored, <see cref="OnQuit"/> when the program ends.
/// </summary>
public abstract class Component : IMortal
{
    private SceneObject? _object;
    private bool _switchedOn = true;
    private bool _wasActive;
    internal bool Started;
    internal int StepSlot = -1;
    internal int LateSlot = -1;
    internal int PhysicsSlot = -1;

    public SceneObject Object => _object ?? throw new InvalidOperationException($"{GetType().Name} has no scene object yet");

    internal bool HasObject => _object is not null;

    public string Name => Object.Name;

    public bool IsDestroyed { get; private set; }

    /// <summary>Off, the component gets no steps; its object stays as it is.</summary>
    public bool SwitchedOn
    {
        get => _switchedOn;
        set
        {
            if (_switchedOn == value) return;
            _switchedOn = value;
            Refresh();
        }
    }

    public bool IsActive => _switchedOn && !IsDestroyed && _object is { IsActive: true };

    protected virtual void OnCreated() { }

    protected virtual void OnSwitchedOn() { }

    protected internal virtual void OnStart() { }

    protected internal virtual void OnStep() { }

    protected internal virtual void OnPhysicsStep() { }

    protected internal virtual void OnLateStep() { }

    protected virtual void OnSwitchedOff() { }

    protected virtual void OnDestroyed() { }

    protected internal virtual void OnPaused(bool paused) { }

    protected internal virtual void OnQuit() { }

    public T? Get<T>() where T : class => Object.Get<T>();

    /// <summary>Its first step runs inside this call. It ends with the component, and when that is switched off.</summary>
    public Routine StartRoutine(IEnumerator steps, string? tag = null, bool runsWhileOff = false) =>
        Routine.Start(steps, this, tag, runsWhileOff);

    /// <summary>For work that must never end: after an error it begins anew.</summary>
    public Routine KeepRoutine(Func<IEnumerator> work, string? tag = null, bool runsWhileOff = false) =>
        Routine.Keep(work, this, tag, runsWhileOff);

    public void StopRoutines() => Routine.StopAll(owner: this);

    /// <summary>Destroys this component alone, at the end of the frame.</summary>
    public void Destroy() => Scene.Doom(this);

    internal void Join(SceneObject owner) => _object = owner;

    internal void Create() => OnCreated();

    /// <summary>Compares what it was with what it is, and tells the component of a change.</summary>
    internal void Refresh()
    {
        var active = IsActive;
        if (active == _wasActive || _object is null) return;
        _wasActive = active;
        if (active)
        {
            Scene.Enlist(this);
            OnSwitchedOn();
        }
        else
        {
            Scene.Dismiss(this);
            Routine.OwnerSwitchedOff(this);
            Faults.Contain(this, static component => component.OnSwitchedOff());
        }
    }

    internal void End()
    {
        if (IsDestroyed) return;
        _switchedOn = false;
        Refresh();
        Routine.StopAll(owner: this);
        Faults.Contain(this, static component => component.OnDestroyed());
        IsDestroyed = true;
    }
}

/// <summary>Components with a lower order step first. Others have 0; state machines run before them all.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class StepOrderAttribute(int order) : Attribute
{
    public int Order { get; } = order;
}
