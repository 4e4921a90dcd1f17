/*
 * Tests single widgets apart from the game's screens: buttons, wheel, countdown, grids, scroll
 * arrows and togglers. Make builds a widget from a snippet of markup, the test works it by hand or
 * by calls, and Steps or Frame.Run lets frames pass before the result is read. That wait matters,
 * because clicks, layout and scrolling take effect in later frames. CellRow and FourInARow at the
 * end are the smallest list that can drive LongList.
 */
using System.Numerics;

namespace Tovrin.Tests.Ui;

public sealed class WidgetTests : ShellTest
{
    [Fact]
    public void Two_quick_clicks_are_heard_twice_and_act_once()
    {
        var (sounds, events) = (0, 0);
        var button = Make<UIButtonBase>("""<Button text="Go"/>""");
        (Button.Heard, button.Clicked) = (_ => sounds++, () => events++);
        button.Click();
        Steps(3);
        button.Click();
        // The action waits while the button plays its press, so neither click has acted yet,
        // though both are heard.
        Assert.Equal(0, events);
        Frame.Run(1);
        Assert.Equal((2, 1, Vector2.One), (sounds, events, button.Object.LocalScale));
    }

    [Fact]
    public void A_swipe_on_a_touchpad_counts_in_whole_notches()
    {
        var number = 0;
        var wheel = Make<WheelSteps>("""<Picture sprite="panel" size="200 200"><With><WheelSteps/></With></Picture>""");
        (wheel.Raised, wheel.Lowered) = (() => number++, () => number--);
        Hand.MoveTo(wheel.Object);
        // Nine turns of 0.3 make 2.7 notches, of which two count.
        for (var i = 0; i < 9; i++) Hand.Turn(0.3f);
        Steps(12);
        Assert.Equal(2, number);
        Hand.Turn(-3);
        Steps(2);
        // Three full notches down lead from 2 to -1; the 0.7 left over from before doesn't shorten
        // the way.
        Assert.Equal(-1, number);
    }

    [Fact]
    public void A_button_is_grey_while_a_price_that_it_shows_cannot_be_paid()
    {
        var button = Make<UIButtonBase>("""<PriceButton text="Buy"><Price text="2"/></PriceButton>""");
        var prices = button.Object.GetAllBelow<Label>().Where(static label => label.Object.Name == "Amount").ToList();
        // Asks the shader the button would be drawn with, since the grey is no state of the button
        // itself.
        bool IsGrey() => ((IShader)button).Shade(WidgetShade.None, Matrix3x2.Identity).HasGreyPlates;

        prices[0].ShowPrice(4000, canPay: false);
        prices[1].ShowPrice(2, canPay: true);
        Assert.Equal((true, "4,000" + Prices.Cross, "2"), (IsGrey(), prices[0].Text, prices[1].Text));
        // Hiding the price that can't be paid lifts the grey: only prices in view count.
        prices[0].Object.Parent!.SetActive(false);
        Assert.False(IsGrey());
        prices[0].Object.Parent!.SetActive(true);
        prices[0].ShowPrice(4000, canPay: true);
        Assert.False(IsGrey());
    }

    [Fact]
    public void A_held_button_repeats_ever_faster_until_it_is_let_go()
    {
        var events = 0;
        var button = Make<UIButtonBase>("""<Button text="More" with="ButtonRepeater" anim="false"/>""");
        button.Clicked = () => events++;
        Hand.MoveTo(button.Object).Press();
        Frame.Run(0.68);
        Assert.Equal(6, events);
        Frame.Run(1);
        // The first 0.68 seconds bring 6 events and the next second 18 to 21 more, which shows the
        // quickening. The range leaves room for how frames fall.
        Assert.InRange(events, 24, 27);
        Hand.MoveTo(Vector2.Zero).Release();
        Steps(3);
        // Counted a few steps after the release, so that an event still under way isn't taken for
        // a repeat.
        var atRelease = events;
        Frame.Run(1);
        Assert.Equal(atRelease, events);
    }

    /// <summary>
    /// HM rounds up to whole minutes, so 61 seconds show as 00:02, and its hours run past 24. Auto
    /// keeps hours up to and including 48 and writes days from one second later.
    /// </summary>
    [Theory]
    [InlineData("HM", 0, "00:00")]
    [InlineData("HM", 60, "00:01")]
    [InlineData("HM", 61, "00:02")]
    [InlineData("HM", 90_000, "25:00")]
    [InlineData("Auto", 172_800, "48 h 00 min")]
    [InlineData("Auto", 172_801, "2 d")]
    public void A_countdown_writes_what_is_left(string format, long seconds, string expected)
    {
        var timer = Make<UIRemainTimeText>($"""<Countdown format="{format}" width="200"/>""");
        timer.InitializeWithoutFill(seconds, null);
        // The text lies in the last child and may hold no-break spaces, which are made plain for
        // the comparison.
        Assert.Equal(expected, timer.Object.Children[^1].Get<Label>()!.Text.Replace('\u00A0', ' '));
    }

    [Fact]
    public void A_countdown_ends_once_unless_it_is_stopped()
    {
        var ends = 0;
        var timer = Make<UIRemainTimeText>("""<Countdown width="200"/>""");
        // The two callbacks add different amounts, so a total of 1 proves that the stopped
        // countdown never ended and the second ended just once.
        timer.InitializeWithoutFill(0, () => ends += 100);
        timer.Stop("Done", 1);
        Frame.Run(2);
        timer.InitializeWithoutFill(0, () => ends++);
        Frame.Run(5);
        Assert.Equal(1, ends);
    }

    /// <summary>
    /// A maximum height of 0 sets no limit: 5 cells of 174, 4 gaps of 20 and 2 margins of 25 fill
    /// the 1000. With a limit of 100 the cells stay square at 100 and the gaps widen to 34.8, which
    /// leaves part of the width empty.
    /// </summary>
    [Theory]
    [InlineData(0, 174, 20)]
    [InlineData(100, 100, 34.8f)]
    public void Five_cells_share_the_width(float maxHeight, float cell, float spacing)
    {
        var sizer = Make<DynamicGrid>("""<DynamicGrid with="Grid" size="1000 400"/>""");
        sizer.SetDynamicGridWidth(5, 1, maxHeight);
        Steps(2);
        var grid = sizer.Get<Grid>()!;
        Assert.Equal([cell, cell, spacing, 25, 25], [grid.Cell.X, grid.Cell.Y, grid.Gap.X, grid.Padding.Left, grid.Padding.Right], (a, b) => MathF.Abs(a - b) < 0.01f);
    }

    [Fact]
    public void Ten_items_fill_three_rows_of_four()
    {
        var list = Make<LongList>("""
            <Node stretch="0">
              <LongList><CellRow id="Pattern" left="0" right="0"><Stack id="layoutGroup" isRow="true"/></CellRow></LongList>
              <Node name="Cell" size="90 70" active="false" with="UIBaseCell"><Label text="?"/></Node>
            </Node>
            """);
        // The cell is inactive in the markup: it serves only as the pattern that the rows copy.
        var pattern = list.Object.Parent!.Find("Cell")!.Get<UIBaseCell>()!;
        new FourInARow(list.Pattern.Get<CellRow>()!, pattern, count: 10).Reload(list);
        Steps(1);
        // Rows are sorted by index, as their order in the list isn't what is tested. Inactive
        // cells are left out because the last row also has four cells, of which two are unused.
        var rows = list.Rows.OrderBy(row => row.Index).Select(row => string.Concat(row.Row.GetAllBelow<Label>(alsoInactive: false).Select(label => label.Text)));
        Assert.Equal(["0123", "4567", "89"], rows);
        Assert.Equal(70, list.RowAt(2)!.Layout!.Size.Y);
    }

    /// <summary>
    /// The view is 100 high. An overhang of 20 gets no arrow and one of 30 does. Part runs from 0
    /// at the top to 1 at the bottom, and halfway both arrows show.
    /// </summary>
    [Theory]
    [InlineData(120, 0, false, false)]
    [InlineData(130, 0, false, true)]
    [InlineData(130, 0.5f, true, true)]
    [InlineData(130, 1, true, false)]
    public void Arrows_show_where_there_is_more(int content, float part, bool up, bool down)
    {
        var arrows = Make<UIScrollableArrow>($"""
            <UIScrollableArrow size="100 100">
              <ScrollView id="m_ScrollRect"><Node height="{content}"/></ScrollView>
              <Node id="m_ObjArrowTops"/>
              <Node id="m_ObjArrowBottoms"/>
            </UIScrollableArrow>
            """);
        arrows.m_ScrollRect!.Part = new Vector2(0, part);
        Steps(2);
        // Children follow the markup: 0 is the scroll view, 1 the upper arrow and 2 the lower one.
        Assert.Equal((up, down), (arrows.Object.Children[1].IsActive, arrows.Object.Children[2].IsActive));
    }

    [Fact]
    public void An_inverted_toggler_turns_its_own_objects_round_but_not_its_children()
    {
        var toggler = Make<ActiveToggler>("""
            <ActiveToggler inverseSelf="true">
              <Node id="group"/>
              <Node id="exclusive"/>
              <Toggler id="child"/>
            </ActiveToggler>
            """);
        toggler.SetToggle(true);
        // The exclusive node goes off when the toggler is switched on, but the child toggler is
        // told the plain value and is on.
        Assert.Equal((true, false, true), (toggler.GetToggle(0), toggler.exclusive!.IsActive, toggler.child[0].IsOn));
    }

    private sealed class CellRow : UIEnhancedScrollerRowView<UIBaseCell>;

    /// <summary>
    /// Writes each cell's data index into its label, so the test can read from the texts which item
    /// landed where.
    /// </summary>
    private sealed class FourInARow(CellRow row, UIBaseCell pattern, int count)
        : UIEnhancedGridScrollDelegate<CellRow, UIBaseCell>(row, (cell, index) => cell.Object.GetBelow<Label>()!.Text = $"{index}")
    {
        public override int GetCellCountInRow() => 4;

        public override int GetTotalDataCount() => count;

        /// <summary>
        /// Creates as many cells as GetCellCountInRow promises; the two numbers have to stay the
        /// same.
        /// </summary>
        public override void OnInstantiated(CellRow rowCellView) => rowCellView.InitialCellCount(4, pattern);
    }
}
