using System.Numerics;

namespace Tovrin.Engine;

/// <summary>Something drawn on a canvas in its object's rectangle. Children are drawn after it, so they cover it.</summary>
public abstract class Widget : Component, ITinted, IMeasured
{
    public virtual Color Tint { get; set; } = Color.White;

    /// <summary>Keeps touches from what lies behind it.</summary>
    public bool CatchesTouches { get; set; }

    public Layout Layout => Object.Layout ?? Object.Add<Layout>();

    protected override void OnCreated() => _ = Layout;

    protected override void OnSwitchedOn() => Layout.ContentChanged();

    public virtual Vector2? Measure(Room room) => null;

    public abstract void Draw(Painter painter, in WidgetShade shade, in Matrix3x2 place, Box box);

    protected void ContentChanged()
    {
        if (HasObject) Object.Layout?.ContentChanged();
    }
}

/// <summary>What the objects above a widget do to it: fade, darken, make grey, press down.</summary>
public readonly record struct WidgetShade(Color Tint, SpriteLook? Look, Matrix3x2 Place, bool IsMoved)
{
    /// <summary>Of this object's children only those in <see cref="Seen"/> are drawn.</summary>
    internal SceneObject? Scrolled { get; init; }

    internal Box Seen { get; init; }

    /// <summary>Buttons' plates are drawn as the theme's grey one, whatever their colour, so there is one grey for all.</summary>
    public bool HasGreyPlates { get; init; }

    public static readonly WidgetShade None = new(Color.White, null, Matrix3x2.Identity, false);
}

/// <summary>A component that changes how its object and all below it are drawn.</summary>
public interface IShader
{
    /// <param name="place">Where the object lies on the canvas.</param>
    WidgetShade Shade(in WidgetShade above, in Matrix3x2 place);
}

/// <summary>A component that lets only a part of its object and of what is below it be seen and touched.</summary>
public interface IMasking
{
    void Begin(Painter painter, in Matrix3x2 place, Box box);

    void End(Painter painter, in Matrix3x2 place, Box box);

    bool Lets(Vector2 point, Box box) => box.Contains(point);
}

internal static class WidgetDrawing
{
    public static void Draw(Painter painter, SceneObject root) => Draw(painter, root, WidgetShade.None);

    public static void Draw(Painter painter, SceneObject at, in WidgetShade above)
    {
        if (!at.IsActive || (above.Scrolled is not null && above.Scrolled == at.Parent && at.Layout is { } row && !row.CanvasBox.Meets(above.Seen))) return;
        var shade = above;
        IMasking? mask = null;
        var components = at.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is IShader shader && components[i].IsActive) shade = shader.Shade(shade, at.WorldMatrix);
            if (components[i] is IMasking masking && components[i].IsActive) mask = masking;
        }
        if (shade.Tint.A <= 0.002f) return;
        var place = shade.IsMoved ? at.WorldMatrix * shade.Place : at.WorldMatrix;
        var box = at.Layout?.Box ?? default;
        mask?.Begin(painter, place, box);
        for (var i = 0; i < components.Count; i++)
            if (components[i] is Widget { IsActive: true } widget) widget.Draw(painter, shade, place, box);
        var children = at.Children;
        for (var i = 0; i < children.Count; i++) Draw(painter, children[i], shade);
        mask?.End(painter, place, box);
    }
}
