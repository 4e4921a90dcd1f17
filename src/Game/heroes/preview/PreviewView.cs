namespace Tovrin;

/// <summary>Shows the <see cref="PreviewStage"/> among widgets.</summary>
public sealed class PreviewView : Widget
{
    private static WorldCamera Camera => PreviewStage.Instance.Camera;

    /// <summary>Where a place of the stage is seen, from (0, 0) top left to (1, 1).</summary>
    public Vector2 PartAt(Vector2 world)
    {
        var away = (world - Camera.Object.Position) / (2 * Camera.HalfHeight);
        return new Vector2(0.5f + (away.X * Layout.Size.Y / Layout.Size.X), 0.5f - away.Y);
    }

    public override void Draw(Painter painter, in WidgetShade shade, in Matrix3x2 place, Box box)
    {
        if (box is { Width: > 0, Height: > 0 }) Camera.Draw(painter, place, box);
    }
}
