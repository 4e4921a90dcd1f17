namespace Tovrin;

/// <summary>Tabs side by side. The selected one gets the width that the others leave, and the highlight follows it.</summary>
public class UISelectorGroupMenuTab : UISelectorGroup
{
    private const float Seconds = 0.3f;

    private float lastAnchorX;

    /// <summary>The share of the width that all tabs would take if none were selected.</summary>
    public float minAnchorXRate { get; set; }

    public Layout? rtForgroundImage { get; set; }

    public override void OnSelect(IUISelector chosen) => OnSelect(chosen, true);

    public void OnSelectForce(IUISelector chosen) => OnSelect(chosen, false);

    public void OnSelect(IUISelector chosen, bool isAnimation)
    {
        (selector, lastAnchorX) = (chosen, 0);
        foreach (var each in selectorList)
        {
            if (each is IUISelectorRectTransform tab)
            {
                OnResize(tab.rectTransform, each == chosen, isAnimation);
                tab.OnSelectChange(each == chosen, isAnimation);
            }
            else each.OnSelectChange(each == chosen);
        }
        onSelect?.Invoke(chosen);
    }

    private void OnResize(Layout rect, bool isSelected, bool isAnimation)
    {
        var narrow = minAnchorXRate / Count;
        var band = new Vector2(lastAnchorX, isSelected ? 1 - (narrow * (Count - 1)) : narrow);
        if (isSelected && rtForgroundImage is { } highlight) Span(highlight, band, isAnimation);
        Span(rect, band, isAnimation);
        lastAnchorX += band.Y;
    }

    /// <param name="to">The left edge and the width, as shares of the parent.</param>
    private static void Span(Layout rect, Vector2 to, bool isAnimation)
    {
        Tween.StopAll(rect);
        var from = new Vector2(rect.Left?.Share ?? 0, rect.Width?.Share ?? 0);
        if (isAnimation) Tween.Value(0, 1, Seconds, part => Place(Vector2.Lerp(from, to, part)), rect);
        else Place(to);

        void Place(Vector2 band) => (rect.Left, rect.Width, rect.Top, rect.Bottom) = (new Length(0, band.X), new Length(0, band.Y), 0, 0);
    }
}
