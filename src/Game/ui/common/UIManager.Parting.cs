namespace Tovrin;

public partial class UIManager
{
    private const float PartingSeconds = 0.08f, PartingScale = 0.95f;

    /// <summary>What darkened the world behind the popup that closed last.</summary>
    private Picture? _dim;

    /// <summary>A popup closes at once; what the player sees of it takes a moment to go.</summary>
    /// <param name="view">While it still stands.</param>
    /// <param name="window">Null where the view fills the screen.</param>
    public void SeeOff(SceneObject view, SceneObject? window)
    {
        if (!GameWindow.IsOpen || !view.IsActive) return;
        if (Afterimage.Take(window ?? view, PartingCanvas) is { } picture)
        {
            // The first to close lay on top.
            picture.Object.SiblingIndex = 0;
            if (window is not null) Tween.Scale(picture.Object, PartingScale, PartingSeconds).InRealTime();
            Part(picture);
        }
        if (window is null || view.Find("Backdrop")?.Get<Picture>() is not { } backdrop) return;
        _dim = new SceneObject("Dim", PartingCanvas) { SiblingIndex = 0 }.Add<Picture>();
        _dim.Layout.Stretch();
        (_dim.Sprite, _dim.Tint) = (backdrop.Sprite, backdrop.Tint);
        Part(_dim);
    }

    /// <summary>A popup that comes in another's place takes its dim over: else the world would light up in between.</summary>
    public void TakeOverDim(SceneObject view)
    {
        if (_dim.OrNull() is not { } dim || view.Find("Backdrop")?.Get<FadeIn>() is not { } fade) return;
        dim.Object.Destroy();
        _dim = null;
        fade.End();
    }

    private static void Part(Widget picture) => Tween.Fade(picture, 0, PartingSeconds).InRealTime().OnEnd(picture.Object.Destroy);
}
