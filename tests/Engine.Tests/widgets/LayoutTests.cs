/*
 * Checks the boxes that layouts, stacks and grids work out, given as left, top, width and height
 * on the screen. Each test builds a small tree under Screen.Object and reads boxes with BoxOf;
 * some then change a value and read again.
 */
using System.Numerics;

namespace Tovrin.Engine.Tests;

public sealed class LayoutTests : WidgetTest
{
    [Fact]
    public void Edges_sizes_and_centres_place_a_widget_in_its_parent()
    {
        var window = Make<Picture>(Screen.Object, 24, 122, 672, 1030);
        var inner = new SceneObject("Inner", window.Object).Add<Layout>();

        inner.Stretch(20);
        Assert.Equal((44, 142, 632, 990), BoxOf(inner));

        (inner.Left, inner.Top, inner.Right, inner.Bottom) = (null, -10, 8, null);
        (inner.Width, inner.Height) = (66, new Length(0, 0.1f));
        // The second number of Length is a share of the parent: a tenth of 1030 gives 103. Left is
        // null, so Right alone sets the place across: 622.
        Assert.Equal((24 + 672 - 8 - 66, 112, 66, 103), BoxOf(inner));

        (inner.Top, inner.Right) = (null, null);
        // With no edge set the widget sits in the parent's middle, and CenterX moves it from
        // there.
        inner.CenterX = 100;
        Assert.Equal((24 + 336 + 100 - 33, 122 + 515 - 51.5f, 66, 103), BoxOf(inner));
    }

    [Fact]
    public void A_window_grows_with_the_text_inside_its_column()
    {
        var window = new SceneObject("Window", Screen.Object).Add<Layout>();
        (window.Top, window.Width) = (100, 240);
        var column = window.Object.Add<Stack>();
        (column.Padding, column.Gap, column.Across) = (new Margins(20), 8, Side.Stretch);
        var text = new SceneObject("Text", window.Object).Add<Label>();
        (text.FontSize, text.Wraps, text.Text) = (20, true, new string('a', 30));
        var button = Make<Picture>(window.Object, 0, 0, 100, 64);

        // The column is 200 wide inside its padding and holds 20 letters a line, so 30 letters
        // take two lines of 20 and 50 take three. Without the button its gap goes too: 20 + 60 +
        // 20 = 100.
        Assert.Equal((240, 100, 240, 20 + 40 + 8 + 64 + 20), BoxOf(window));
        Assert.Equal((260, 168, 200, 64), BoxOf(button));

        text.Text = new string('a', 50);
        Steps(1);
        Assert.Equal(172, window.Size.Y);
        button.Object.SetActive(false);
        Steps(1);
        Assert.Equal(100, window.Size.Y);
    }

    [Fact]
    public void A_row_shares_its_rest_and_leaves_badges_alone()
    {
        var row = Make<Stack>(Screen.Object, 0, 0, 300, 50);
        (row.IsRow, row.Gap, row.Across) = (true, 10, Side.Middle);
        var icon = Make<Picture>(row.Object, 0, 0, 40, 40);
        var title = Make<Picture>(row.Object, 0, 0, 0, 20);
        title.Layout.Grow = 1;
        var button = Make<Picture>(row.Object, 0, 0, 80, 30);
        var badge = Make<Picture>(row.Object, 290, -10, 20, 20);
        badge.Layout.Apart = true;

        Assert.Equal((0, 5, 40, 40), BoxOf(icon));
        // The title gets what is left: 300 - 40 - 80 - 2 × 10 = 160. The badge, being apart, takes
        // neither room nor a gap.
        Assert.Equal((50, 15, 160, 20), BoxOf(title));
        Assert.Equal((220, 10, 80, 30), BoxOf(button));
        Assert.Equal((290, -10, 20, 20), BoxOf(badge));
    }

    [Fact]
    public void A_grid_fills_rows_and_asks_for_the_height_it_needs()
    {
        var grid = new SceneObject("Grid", Screen.Object).Add<Grid>();
        (grid.Cell, grid.Gap, grid.Align) = (new Vector2(96), new Vector2(8), Side.Middle);
        var place = grid.Object.Add<Layout>();
        (place.Left, place.Top, place.Width) = (0, 0, 632);
        var cells = Enumerable.Range(0, 8).Select(_ => new SceneObject("Cell", grid.Object).Add<Picture>()).ToArray();

        // Six cells and five gaps take 616 of 632, so eight cells need two rows: 96 + 8 + 96 =
        // 200. The last row is centred by itself: (632 - 200) / 2 = 216.
        Assert.Equal((0, 0, 632, 200), BoxOf(grid));
        Assert.Equal((8, 0, 96, 96), BoxOf(cells[0]));
        Assert.Equal((216, 104, 96, 96), BoxOf(cells[6]));
    }

    [Fact]
    public void Movements_scale_about_the_pivot_and_survive_a_new_layout()
    {
        var cell = Make<Picture>(Screen.Object, 100, 100, 40, 40);
        Layouts.Refresh();
        cell.Object.LocalPosition = new Vector2(5, 0);
        cell.Object.LocalScale = new Vector2(2);
        // The middle moves from 120 to 125 and the doubled width reaches 40 to each side, which
        // gives 85.
        Assert.Equal((85, 80, 80, 80), BoxOf(cell));

        cell.Layout.Top = 200;
        Assert.Equal((85, 180, 80, 80), BoxOf(cell));
    }
}
