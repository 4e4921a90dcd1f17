namespace Tovrin;

/// <summary>
/// Lies on what covers a window, or the field, without being a popup: a page of help, a list, a pause. While it is shown the back key ends it,
/// and leaves alone what lies beneath.
/// </summary>
public sealed class TakesBack : Component
{
    /// <summary>Without it the button that it lies on is pressed.</summary>
    public Action? Back { get; set; }

    /// <param name="window">The top popup, or null where none is open.</param>
    /// <returns>Whether there was anything to end.</returns>
    public static bool End(UIBasePopupView? window)
    {
        for (var i = Canvases.All.Count - 1; i >= 0; i--)
        {
            if (Canvases.All[i].Object.GetAllBelow<TakesBack>(alsoInactive: false).FindLast(page => page.Object.GetAbove<UIBasePopupView>() == window) is not { } top) continue;
            if (top.Back is { } back) back();
            else top.Get<Button>()!.Click();
            return true;
        }
        return false;
    }
}
