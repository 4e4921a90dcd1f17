namespace Tovrin.Engine;

/// <summary>
/// Something seen in the world. Layers cover each other in their order; inside a layer who stands lower on the screen covers
/// who stands higher, and <see cref="Depth"/> moves a thing to the front (above 0) or back without moving it.
/// </summary>
public abstract class WorldDrawable : Component, ITinted
{
    public DrawLayer DrawLayer { get; set; } = DrawLayer.Objects;

    public float Depth { get; set; }

    public Color Tint { get; set; } = Color.White;

    protected override void OnSwitchedOn() => WorldDrawables.Add(this);

    protected override void OnSwitchedOff() => WorldDrawables.Remove(this);

    public abstract void Draw(Painter painter);
}

public enum DrawLayer
{
    Ground,
    GroundMarks,
    Shadows,
    Objects,
    Effects,
    Fog,
    Labels,
}

/// <summary>All that is switched on and can be seen in the world.</summary>
public static class WorldDrawables
{
    private static readonly Held<List<WorldDrawable>> Active = new(() => []);

    public static IReadOnlyList<WorldDrawable> All => Active.Value;

    internal static void Add(WorldDrawable drawable) => Active.Value.Add(drawable);

    internal static void Remove(WorldDrawable drawable) => Active.Value.Remove(drawable);
}
