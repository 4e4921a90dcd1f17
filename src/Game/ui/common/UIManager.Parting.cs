namespace Tovrin;

public partial class UIManager
{
    private const float PartingSeconds = 0.08f, PartingScale = 0.95f;

    /// <summary>A popup closes at once; what the player sees of it takes a moment to go.</summary>
    /// <param name="view">While it still stands.</param>
    public void SeeOff(SceneObject view, SceneObject? window)
    {
        if (!GameWindow.IsOpen || !view.IsActive) return;
        if (window is not null && Afterimage.Take(window, PartingCanvas) is { } picture)
        {
            // The first to close lay on top.
            picture.Object.SiblingIndex = 0;
            Tween.Scale(picture.Object, PartingScale, PartingSeconds).InRealTime();
            Part(picture);
        }
        if (view.Find("Backdrop")?.Get<Picture>() is not { } backdrop) return;
        var dim = new SceneObject("Dim", PartingCanvas) { SiblingIndex = 0 }.Add<Picture>();
        dim.Layout.Stretch();
        (dim.Sprite, dim.Tint) = (backdrop.Sprite, backdrop.Tint);
        Part(dim);
    }

    private static void Part(Widget picture) => Tween.Fade(picture, 0, PartingSeconds).InRealTime().OnEnd(picture.Object.Destroy);
}
