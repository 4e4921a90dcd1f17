using System.Numerics;

namespace Tovrin.Engine;

/// <summary>A picture of a widget and all below it as they look now, which stays when they are gone. It takes no touches.</summary>
public sealed class Afterimage : Widget
{
    private RenderTarget? _picture;

    /// <summary>Covers what it shows. Null without a window, or where there is nothing to be seen.</summary>
    public static Afterimage? Take(SceneObject of, SceneObject parent)
    {
        if (!GameWindow.IsOpen || !of.IsActive || of.Layout?.CanvasBox is not { Width: > 8, Height: > 8 } box) return null;
        var image = new SceneObject(of.Name, parent).Add<Afterimage>();
        image.Layout.Place(box.X, box.Y, box.Width, box.Height);
        image._picture = GameWindow.Current.Painter.Copy(of, box);
        return image;
    }

    public override void Draw(Painter painter, in WidgetShade shade, in Matrix3x2 place, Box box)
    {
        if (_picture is not null) painter.Stretch(_picture.Sprite, place, box, Tint * shade.Tint);
    }

    protected override void OnDestroyed() => _picture?.Dispose();
}
