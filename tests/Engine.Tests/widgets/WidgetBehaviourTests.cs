/*
 * Plays input into widgets built from markup and checks what they do. Load writes the markup to a
 * file in the test's own folder, which the constructor adds to ContentRoots, and so gets it back
 * as a Prefab by name. Calls on Hand line up presses, keys and waits, and Play then carries them
 * out, so their effects can be checked only after Play. Dispose deletes the folder.
 */
using System.Numerics;

namespace Tovrin.Engine.Tests;

/// <summary>Widgets as the game ships them, played by a hand.</summary>
public sealed class WidgetBehaviourTests : WidgetTest
{
    private readonly string _folder = Directory.CreateTempSubdirectory("widgets").FullName;

    /// <summary>
    /// Gives each markup of a test its own file name, so a second Load doesn't overwrite the first.
    /// </summary>
    private int _files;

    public WidgetBehaviourTests()
    {
        Prefab.Teach();
        ContentRoots.Add(_folder);
    }

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    private T Load<T>(string markup) where T : Component
    {
        var name = $"Trial{_files++}";
        File.WriteAllText(Path.Combine(_folder, name + ".xml"), markup);
        var made = Assets.Load<Prefab>(name)!.Create<T>(Screen.Object);
        Layouts.Refresh();
        return made;
    }

    private LongList MakeList(int count, int columns = 1)
    {
        var list = Load<LongList>($"""
            <LongList at="0 0" size="400 300" columns="{columns}" gap="0 10">
              <ScrollView id="View" stretch="0"><Node id="Content" at="0 0" right="0">
                <Button id="Pattern" with="Picture" at="0 0" size="100 40"><Label name="Text"/></Button>
              </Node></ScrollView>
            </LongList>
            """);
        // Set before Count, because rows are made and filled as soon as Count grows.
        list.Show = (row, index) => row.Find("Text")!.Get<Label>()!.Text = $"{index}";
        list.Count = count;
        return list;
    }

    private static int[] Indexes(LongList list) => [.. list.Rows.Select(row => row.Index).Order()];

    [Fact]
    public void A_long_list_keeps_only_the_rows_in_view()
    {
        var made = 0;
        var list = MakeList(0, columns: 3);
        list.Made = _ => made++;
        list.Count = 2000;
        // A row takes 40 + 10, so 6 rows of 3 columns fill the view's 300.
        Assert.Equal(Enumerable.Range(0, 18), Indexes(list));

        list.ScrollTo(1000);
        Assert.Equal(999, list.FirstVisible);
        Assert.Equal("1000", list.RowAt(1000)!.Find("Text")!.Get<Label>()!.Text);
        // 1000 stands in the row of 999 to 1001, in the second column, hence left 100 and top 0.
        Assert.Equal((100, 0, 100, 40), BoxOf(list.RowAt(1000)!.Get<Picture>()!));
        // Rows are used again: after the jump at most one more line of three has been made.
        Assert.InRange(made, 18, 21);

        var ended = 0;
        list.ScrollTo(1999, 0.3f, () => ended++, place: 1);
        Steps(30);
        Assert.Equal((1, 1999), (ended, Indexes(list)[^1]));

        list.Count = 4; // fewer than fit: the view returns to the start
        Steps(1);
        Assert.Equal(Vector2.Zero, list.View.Offset);
        Assert.Equal([0, 1, 2, 3], Indexes(list));
        // Rows left over may stay as children, but not as active ones.
        Assert.Equal(4, list.View.Content.Object.Children.Count(child => child.IsActive));
    }

    [Fact]
    public void A_drag_scrolls_and_is_no_click_and_the_wheel_scrolls_too()
    {
        var clicks = 0;
        var list = MakeList(100);
        foreach (var (_, row) in list.Rows) row.Get<Button>()!.Clicked = () => clicks++;

        Hand.Drag(new Vector2(50, 250), new Vector2(50, 100)).Wait(90);
        Play();
        Assert.Equal(0, clicks);
        // The drag is 150 long; the range leaves room for the view to glide on after the release.
        Assert.InRange(list.View.Offset.Y, 140, 1500);

        Hand.Wait(1).Turn(1000);
        Play();
        Steps(60);
        Assert.Equal(0, list.View.Offset.Y);
        Hand.Click(new Vector2(50, 20));
        Play();
        Assert.Equal(1, clicks);
        Hand.Click(new Vector2(50, 310)); // a row reaches there, but below the view
        Play();
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void A_text_field_takes_what_a_person_types()
    {
        var field = Load<TextField>("""
            <TextField at="0 0" size="200 40" maxLength="8">
              <Node stretch="0"><Label id="Letters" fontSize="20" align="Left" left="0"/></Node>
            </TextField>
            """);
        // "lost" is typed before the click gives the field its focus, so it doesn't arrive.
        Hand.Type("lost").Click(field.Object).Type("바람<b>");
        Play();
        Assert.Equal("바람<b>", field.Value);

        // The family goes to the front, Right passes 바 and Backspace deletes it. With "ab" there
        // are seven letters, so of "cdefg" only the c fits.
        Hand.Tap(Key.Home).Type("👨‍👩‍👧").Tap(Key.Right).Tap(Key.Backspace).Type("ab").Type("cdefg");
        Play();
        Assert.Equal("👨‍👩‍👧abc람<b>", field.Value); // one family is one letter, and eight is the most

        // The cut empties the field, the first paste fills it to its eight letters, and the second
        // finds no room.
        Hand.Tap(Key.A, control: true).Tap(Key.X, control: true).Tap(Key.V, control: true).Tap(Key.V, control: true);
        Play();
        Assert.Equal("👨‍👩‍👧abc람<b>", field.Value);

        field.Value = "0123456789"[..8];
        // Letters are 10 wide, so 21 and 49 are nearest to the gaps after the second and the
        // fifth: 234 is selected and replaced.
        Hand.Drag(new Vector2(21, 20), new Vector2(49, 20)).Type("-");
        Play();
        Assert.Equal("01-567", field.Value);

        // A press elsewhere makes an input method finish its syllable.
        Keyboard.HeardFirst = static input => input.Typed.Append(Pointer.WentDown ? "람" : "");
        Hand.Click(new Vector2(300, 300));
        Play();
        // The syllable comes together with the press outside, and still goes into the field, at
        // the caret after the dash.
        Assert.Equal("01-람567", field.Value);
    }

    [Fact]
    public void Of_tabs_one_is_on_and_a_slider_keeps_to_its_steps()
    {
        var tabs = Load<Choice>("<Choice at='0 0' size='300 50'><Toggle times='3' with='Picture' at='{i} 0' size='1 50'/></Choice>");
        var heard = new List<int>();
        tabs.Changed = heard.Add;
        // The second click on a tab that is on neither switches it off nor calls Changed again.
        Hand.Click(tabs.Object.Children[2]).Click(tabs.Object.Children[2]);
        Play();
        Assert.Equal([2], heard);
        Assert.Equal([false, false, true], tabs.Object.Children.Select(child => child.Get<Toggle>()!.IsOn));

        var slider = Load<Slider>("<Slider at='100 400' size='200 40' most='10' step='1'><TouchArea stretch='0'/><Node id='Handle' size='40 40'/></Slider>");
        Hand.Drag(new Vector2(110, 420), new Vector2(245, 700));
        Play();
        // A step is 200 / 10 = 20 wide: 145 from the left is 7.25 steps, which becomes 7 and puts
        // the handle at 100 + 140. Leaving the slider's height doesn't end the drag.
        Assert.Equal(7, slider.Value);
        Assert.Equal(240, slider.Handle.Position.X);
    }

    [Fact]
    public void A_drop_down_opens_over_all_else_and_closes_by_a_click_beside_it()
    {
        var list = Load<DropDown>("""
            <DropDown at="100 1200" size="200 40" with="Picture" options="One, Two">
              <Label id="Caption"/>
              <Node id="Panel"><With><Stack/></With><Toggle id="Pattern" with="Picture" size="200 40"><Label/></Toggle></Node>
            </DropDown>
            """);
        var above = Make<Picture>(Screen.Object, 0, 0, 720, 1280);
        above.CatchesTouches = false;
        Hand.Click(list.Object);
        Play();
        // Two options take 80, and 1240 + 80 would pass the screen's 1280, so the panel goes
        // above, 4 clear of the list.
        Assert.Equal((100, 1116, 200, 80), BoxOf(list.Panel)); // no room below
        Hand.Click(new Vector2(600, 600));
        Play();
        Assert.False(list.IsOpen);
        // 1170 is 54 below the panel's top, and so in the second option, which reaches from 40 to
        // 80.
        Hand.Click(list.Object).Wait(3).Click(new Vector2(150, 1170));
        Play();
        Assert.Equal((false, 1, "Two"), (list.IsOpen, list.Chosen, list.Caption.Text));
    }
}
