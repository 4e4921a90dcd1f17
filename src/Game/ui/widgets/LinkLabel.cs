namespace Tovrin;

/// <summary>A text whose links can be clicked: a condition is explained, a web address opens in the browser.</summary>
public class LinkLabel : Label, ITouchable
{
    public LinkLabel() => CatchesTouches = true;

    public bool CanBePressed => LinkAt(Pointer.Place) != null;

    public void OnClick(Touch touch)
    {
        if (LinkAt(touch.Place) is not { } link)
        {
            // Its other words are part of the button that they stand on.
            Object.Parent?.GetAbove<Button>()?.Click();
            return;
        }
        // Addresses first: one of them may well have the two letters of a condition's key in it.
        if (link.StartsWith("http", StringComparison.Ordinal)) UtilDunmere.OpenURL(link);
        else if (TableAccess.GetTableCCData(link) is { } condition)
            PopoverManager.Instance.OpenPopover<UICCDetailPopover>(condition).PointAt(new Box(touch.Place.X, touch.Place.Y - (FontSize / 2), 0, FontSize));
    }
}
