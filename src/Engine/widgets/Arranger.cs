using System.Numerics;

namespace Tovrin.Engine;

/// <summary>Places the children of its object: a stack, a grid.</summary>
public abstract class Arranger : Component, IMeasured
{
    private Margins _padding;

    public Margins Padding { get => _padding; set => Set(ref _padding, value); }

    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        if (HasObject) Object.Layout?.Changed();
    }

    protected override void OnSwitchedOn() => Object.Layout?.Changed();

    /// <summary>The children it places, in order.</summary>
    protected IEnumerable<Layout> Row()
    {
        foreach (var child in Object.Children)
            if (child.IsSwitchedOn && child.Layout is { Apart: false } layout) yield return layout;
    }

    public abstract Vector2? Measure(Room room);

    protected internal abstract void Arrange(Vector2 size);
}

/// <summary>Distances on the four sides: "8", "8 12" (sides, then top and bottom) or "left top right bottom".</summary>
public readonly record struct Margins(float Left, float Top, float Right, float Bottom)
{
    public Margins(float all) : this(all, all, all, all) { }

    public Vector2 Size => new(Left + Right, Top + Bottom);
}

public enum Side
{
    Start,
    Middle,
    End,
    Stretch,
}
