using System.Numerics;

namespace Tovrin.Engine;

/// <summary>Fades, darkens or greys its object with all that is below it.</summary>
public sealed class GroupTint : Component, ITinted, IShader
{
    public Color Tint { get; set; } = Color.White;

    public SpriteLook? Look { get; set; }

    /// <summary>Off, touches go through to what lies behind.</summary>
    public bool TakesTouches { get; set; } = true;

    public WidgetShade Shade(in WidgetShade above, in Matrix3x2 place) => above with { Tint = above.Tint * Tint, Look = Look ?? above.Look };
}
