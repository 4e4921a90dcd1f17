namespace Tovrin;

public interface IToggler
{
    void Apply();

    void SetToggle(bool isOn);

    void Toggle();
}

/// <summary>A switch between two looks of a screen, which passes its state on to other switches.</summary>
public class Toggler : Component, IToggler
{
    /// <summary>The stored state, which the children follow.</summary>
    public bool IsOn { get; protected set; }

    /// <summary>Its own objects follow the opposite of the stored state.</summary>
    public bool InverseSelf { get; set; }

    /// <summary>This child gets the state, all others its opposite.</summary>
    public Toggler? ExclusiveChild { get; set; }

    public List<Toggler> child { get; private set; } = [];

    /// <summary>The state as its own objects see it.</summary>
    public bool _Toggle => IsOn != InverseSelf;

    public virtual void Apply()
    {
        foreach (var other in child) other.SetToggle(ExclusiveChild == null || other == ExclusiveChild ? IsOn : !IsOn);
    }

    /// <summary>Nothing happens when it has this state already.</summary>
    public virtual void SetToggle(bool isOn)
    {
        if (isOn != IsOn) Toggle();
    }

    public virtual void Toggle()
    {
        IsOn = !IsOn;
        Apply();
    }

    public virtual void AddTogglersInChildren()
    {
        child.Clear();
        AddTogglersInChildren<Toggler>();
    }

    public virtual void AddTogglersInChildren<T>() where T : Toggler => child.AddRange(Object.GetAllBelow<T>().Where(other => other != this));

    public virtual void SetToggleChild(int childIdx, bool isOn) => child[childIdx].SetToggle(isOn);

    public virtual void SetToggleChildEx(Toggler target, bool isOn)
    {
        ExclusiveChild = target;
        SetToggle(isOn);
    }

    public virtual void SetToggleChildEx(int childIdx, bool isOn) => SetToggleChildEx(child[childIdx], isOn);

    /// <summary>A prefab need not repeat the first state on each of its objects.</summary>
    protected override void OnCreated() => Apply();
}
