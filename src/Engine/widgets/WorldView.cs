using System.Numerics;

namespace Tovrin.Engine;

/// <summary>
/// A window into the world: what a camera of its own sees is drawn in its rectangle. Heroes on show and effects among widgets
/// stand far away from the scene, where only this camera looks.
/// </summary>
public sealed class WorldView : Widget
{
    [ByCode]
    public WorldCamera? Camera { get; set; }

    public override void Draw(Painter painter, in WidgetShade shade, in Matrix3x2 place, Box box)
    {
        if (Camera.Exists() && box is { Width: > 0, Height: > 0 }) Camera.Draw(painter, place, box);
    }
}
