namespace Tovrin;

public partial class UIManager
{
    /// <summary>Over the HUD, under the popups.</summary>
    private const int TitleOrder = 10;

    /// <summary>The title screen, from its making on.</summary>
    [ByCode]
    public UITitle? Title { get => field.OrNull(); internal set; }

    /// <summary>How far the start has come; nothing happens once the title is gone.</summary>
    public static void SetLoading(float ratio)
    {
        if (Instance.Title is { IsActive: true } title) title.SetLoading(ratio);
    }

    public UITitle ShowTitle()
    {
        var title = Title ?? Part<UITitle>(nameof(UITitle), AddCanvas("TitleCanvas", CanvasLayer.Screen, TitleOrder).Object);
        title.Object.SetActive(true);
        return title;
    }
}
