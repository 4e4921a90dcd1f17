/*
 * Checks how a KeyCap inside a PressButton turns keys into presses, by logging the button's
 * Pressed and Released callbacks in order and comparing the whole list.
 */
using Tovrin.Tests.Ui;

namespace Tovrin.Tests.Minigames;

public sealed class KeyCapTests : ShellTest
{
    private readonly List<string> _heard = [];

    private PressButton Control(string cap)
    {
        var control = Make<PressButton>($"""<PressButton size="200 100"><With><Picture/></With>{cap}</PressButton>""");
        (control.Pressed, control.Released) = (() => _heard.Add("down"), () => _heard.Add("up"));
        return control;
    }

    [Fact]
    public void A_held_key_presses_once_and_the_mouse_acts_on_the_press()
    {
        var control = Control("""<KeyCap keys="Space A"/>""");
        Hand.Hold(Key.Space);
        Frame.Run(2);
        Assert.Equal(["down"], _heard);
        Hand.Lift(Key.Space).Tap(Key.A).Tap(Key.A).Wait(1).MoveTo(control.Object).Press();
        Steps(6);
        // The first pair is Space, held then lifted, and the next two are the taps of A. The last
        // "down" has no "up" because the mouse button is still held.
        Assert.Equal(["down", "up", "down", "up", "down", "up", "down"], _heard);
    }

    [Fact]
    public void No_key_plays_under_a_popup_or_while_the_cap_is_deaf()
    {
        Control("""<KeyCap keys="Enter" deafSeconds="0.5"/>""");
        Hand.Tap(Key.Enter);
        Frame.Run(0.6);
        UIManager.SetBlock(true);
        Hand.Tap(Key.Enter);
        Steps(3);
        // Covers both the tap within the deaf half second and the one under the block; the single
        // pair below shows neither was saved up for later.
        Assert.Empty(_heard);
        UIManager.SetBlock(false);
        Hand.Tap(Key.Enter);
        Steps(3);
        Assert.Equal(["down", "up"], _heard);
    }
}
