namespace Tovrin;

/// <summary>Shows arrows at the edges of a scroll view beyond which there is more.</summary>
public class UIScrollableArrow : Component
{
    private const float Edge = 0.01f;

    private readonly record struct Arrows(bool Top, bool Bottom, bool Left, bool Right);

    private List<SceneObject> m_ObjArrowTops = [];
    private List<SceneObject> m_ObjArrowBottoms = [];

    /// <summary>Seen at the left end of the content, so they stand at the right edge.</summary>
    private List<SceneObject> m_ObjArrowLefts = [];

    /// <summary>Seen at the right end of the content, so they stand at the left edge.</summary>
    private List<SceneObject> m_ObjArrowRights = [];

    private Arrows _shown;

    public ScrollView? m_ScrollRect { get; set; }

    /// <summary>How much larger than the view the content must be.</summary>
    public float offsetValue { get; set; } = 1.25f;

    public void SetScrollRect(ScrollView? scrollRect) => m_ScrollRect = scrollRect;

    public void SetEnableTop(bool enable) => m_ObjArrowTops.ForEach(arrow => arrow.SetActive(enable));

    public void SetEnableBottom(bool enable) => m_ObjArrowBottoms.ForEach(arrow => arrow.SetActive(enable));

    public void SetEnableLeft(bool enable) => m_ObjArrowLefts.ForEach(arrow => arrow.SetActive(enable));

    public void SetEnableRight(bool enable) => m_ObjArrowRights.ForEach(arrow => arrow.SetActive(enable));

    protected override void OnCreated() => Show(default);

    /// <summary>Looks in every step, so that it also follows content that grows or shrinks.</summary>
    protected override void OnLateStep()
    {
        var wanted = m_ScrollRect is { } view ? ArrowsOf(view) : default;
        if (wanted != _shown) Show(wanted);
    }

    private Arrows ArrowsOf(ScrollView view)
    {
        var isHigh = view.IsVertical && view.Content.Size.Y > view.ViewSize.Y * offsetValue;
        var isWide = view.IsHorizontal && view.Content.Size.X > view.ViewSize.X * offsetValue;
        var part = view.Part;
        return new Arrows(isHigh && part.Y > Edge, isHigh && part.Y < 1 - Edge, isWide && part.X < 1 - Edge, isWide && part.X > Edge);
    }

    private void Show(Arrows arrows)
    {
        _shown = arrows;
        SetEnableTop(arrows.Top);
        SetEnableBottom(arrows.Bottom);
        SetEnableLeft(arrows.Left);
        SetEnableRight(arrows.Right);
    }
}
