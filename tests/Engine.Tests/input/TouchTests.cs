/*
 * Checks where clicks, touches and the back key end up when widgets overlap, are disabled or lie
 * under a modal canvas. Each test builds its buttons, queues gestures on the hand and calls Play
 * to carry them out before it looks at the counters.
 */
using System.Numerics;

namespace Tovrin.Engine.Tests;

public sealed class TouchTests : WidgetTest
{
    private static Button MakeButton(SceneObject parent, float x, float y, Action clicked)
    {
        var button = Make<Button>(parent, x, y, 100, 50);
        button.Object.Add<Picture>();
        button.Clicked = clicked;
        return button;
    }

    [Fact]
    public void A_click_needs_press_and_release_on_the_same_enabled_button()
    {
        var clicks = new List<string>();
        var below = MakeButton(Screen.Object, 100, 100, () => clicks.Add("below"));
        var above = MakeButton(Screen.Object, 150, 100, () => clicks.Add("above"));
        // The first point is left of the upper button and hits only the lower one; at the second
        // the button made later wins.
        Hand.Click(new Vector2(110, 120)).Click(new Vector2(170, 120)); // the second lies under both
        Play();
        Assert.Equal(["below", "above"], clicks);

        // Pressed on the button but released elsewhere, so it must not count. The total of 2 below
        // covers this and the grey button.
        Hand.MoveTo(below.Object).Press().MoveTo(new Vector2(500, 500)).Release();
        Play();
        above.IsEnabled = false;
        Hand.Click(above.Object); // a grey button is no hole
        Play();
        Assert.Equal(2, clicks.Count);
    }

    [Fact]
    public void A_modal_canvas_keeps_touches_from_all_below_it()
    {
        var clicks = 0;
        var map = new Map();
        // The world gets the clicks that no widget takes, such as the one at (600, 600).
        Touches.World = map;
        var button = MakeButton(Screen.Object, 100, 100, () => clicks++);
        var popups = Canvas.Create("Popups", CanvasLayer.Popup);
        popups.IsModal = true;
        Hand.Click(button.Object).Click(new Vector2(600, 600));
        Play();
        // The canvas is modal already but has nothing on it, so both clicks still go through.
        Assert.Equal((1, 1), (clicks, map.Clicks));

        var popup = MakeButton(popups.Object, 400, 400, () => clicks += 10);
        Hand.Click(button.Object).Click(new Vector2(600, 600)).Click(popup.Object);
        Play();
        // With a button on the popup canvas, the lower button and the map get nothing more: clicks
        // goes from 1 to 11 by the popup alone.
        Assert.Equal((11, 1), (clicks, map.Clicks));
    }

    [Fact]
    public void Escape_and_a_right_click_are_the_back_key_but_not_over_a_button()
    {
        var button = MakeButton(Screen.Object, 100, 100, () => { });
        var backs = 0;
        // Runs in each frame and adds to one sum across both plays: 0 after the click on the
        // button, then one each for the right click on free ground and for Escape.
        Frame.AddLate(() => backs += Keyboard.BackWentDown ? 1 : 0);
        Hand.RightClick(new Vector2(120, 120));
        Play();
        Assert.Equal(0, backs);
        Hand.RightClick(new Vector2(500, 500)).Tap(Key.Escape);
        Play();
        Assert.Equal(2, backs);
        button.IsEnabled = false;
    }

    private sealed class Map : ITouchable
    {
        public int Clicks;

        public void OnClick(Touch touch) => Clicks++;
    }
}
