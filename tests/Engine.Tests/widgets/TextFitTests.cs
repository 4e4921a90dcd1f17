/*
 * Checks that TextFit.Faults names the label whose text makes its plate or row leave the panel or
 * the screen, and that TaggedText refuses sizes that are too large. The fault tests build a panel
 * 300 wide, fill it with letters 10 wide, run steps so that the layout settles, and compare the
 * one fault found.
 */
using System.Numerics;

namespace Tovrin.Engine.Tests;

public sealed class TextFitTests : WidgetTest
{
    private static readonly Sprite Plate = new("plate", 0, 0, 0, 24, 24, 0, 0, 1) { Left = 8, Top = 8, Right = 8, Bottom = 8 };

    [Theory]
    [InlineData(true, true, 28, 0, null)]
    [InlineData(true, true, 32, 0, "its plate leaves the panel Picture")]
    [InlineData(true, false, 32, 0, "its plate leaves the panel Picture")]
    [InlineData(false, false, 32, 0, null)]
    [InlineData(false, false, 45, 0, "its plate leaves the screen")]
    [InlineData(false, false, 45, 5, null)]
    public void A_plate_that_grows_with_its_label_must_stay_inside_unless_it_is_moving(bool onPanel, bool inRow, int letters, float slid, string? fault)
    {
        var panel = Make<Picture>(Screen.Object, 300, 100, 300, 60);
        // Without a sprite the picture doesn't count as a panel, and then only the edge of the
        // screen matters.
        if (onPanel) panel.Sprite = Plate;
        if (inRow) panel.Object.Add<Stack>().IsRow = true;
        var plate = new SceneObject("Plate", panel.Object).Add<Picture>();
        (plate.Sprite, plate.Layout.Left, plate.Layout.Height) = (Plate, 0, 40);
        plate.Object.Add<Stack>();
        // A shift away from the layout's place counts as movement, so the same 45 letters are then
        // no fault.
        plate.Object.LocalPosition = new Vector2(slid, 0);
        // From 300 on, 28 letters end at 580, 32 at 620, past the panel's 600, and 45 at 750, past
        // the screen's 720.
        var label = new SceneObject("Text", plate.Object).Add<Label>();
        (label.FontSize, label.Text, label.Layout.MinWidth) = (20, new string('a', letters), letters * 10);
        Steps(2);

        Assert.Equal(fault, TextFit.Faults().SingleOrDefault().Fault);
    }

    [Fact]
    public void A_row_whose_label_pushes_a_button_off_the_panel_is_found()
    {
        var panel = Make<Picture>(Screen.Object, 100, 100, 300, 60);
        panel.Sprite = Plate;
        panel.Object.Add<Stack>().IsRow = true;
        var caption = new SceneObject("Caption", panel.Object).Add<Layout>();
        caption.Object.Add<Stack>();
        var label = new SceneObject("Text", caption.Object).Add<Label>();
        (label.FontSize, label.Text) = (20, new string('a', 20));
        Make<Picture>(panel.Object, 0, 0, 100, 40);
        Steps(2);
        // 20 letters and the button make 200 + 100 = 300, just the panel's width; two more letters
        // make 320.
        Assert.Empty(TextFit.Faults());

        label.Text += "aa";
        Steps(2);
        Assert.Equal((label, "its row leaves the panel Picture"), Assert.Single(TextFit.Faults()));
    }

    /// <summary>
    /// A refused size tag stays in the text as plain letters.
    /// </summary>
    [Theory]
    [InlineData("<size=150%>BIG", "BIG")]
    [InlineData("<size=900>BIG", "<size=900>BIG")]
    [InlineData("<size=1e30%>BIG", "<size=1e30%>BIG")]
    public void A_letter_that_no_page_can_hold_is_never_asked_for(string text, string shown) => Assert.Equal(shown, TaggedText.Read(text, 24).Letters);
}
