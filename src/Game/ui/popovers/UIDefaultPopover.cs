namespace Tovrin;

/// <summary>A popover with one text. It opens empty.</summary>
public class UIDefaultPopover : UIBasePopover
{
    private Label DescText = null!;

    public void SetText(string str) => DescText.Text = str;
}
