/*
 * Draws nothing, but sets CatchesTouches so that touches don't reach what lies behind it.
 */
using System.Numerics;

namespace Tovrin.Engine;

/// <summary>Catches touches and shows nothing.</summary>
public sealed class TouchArea : Widget
{
    public TouchArea() => CatchesTouches = true;

    public override void Draw(Painter painter, in WidgetShade shade, in Matrix3x2 place, Box box) { }
}
