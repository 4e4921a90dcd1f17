/*
 * Plans the moves of an impatient player by weighted chance. Move hands the hand one gesture, Drum
 * hands it twenty presses on the buttons seen at its start, and both return words for a report.
 * Choose picks the button for either and counts it in _presses, so earlier moves sway later ones.
 * The random numbers come from the dice passed in, so the order of draws matters to whoever wants
 * to repeat a run.
 */
using System.Numerics;

namespace Tovrin.Tests.Impatience;

/// <summary>A player who waits for nothing: he presses what he sees, twice or two things at once, drags, scrolls and backs out.</summary>
internal sealed class Fidget(Random dice)
{
    private const int PressesAtOnce = 20;

    /// <summary>
    /// Awkward input for a text field: letters beyond ASCII, a negative number, one too big for 32
    /// bits (the limit is 2147483647), a lone blank and an unclosed tag.
    /// </summary>
    private static readonly string[] Words = ["Pip", "Burr", "두루미", "0", "-7", "99999999999", " ", "<b"];

    private readonly Dictionary<string, int> _presses = [];

    /// <summary>Gives the hand its next move.</summary>
    /// <returns>The move in words.</returns>
    public string Move(Hand hand)
    {
        var buttons = Eyes.Buttons.Where(static button => !IsFinal(button)).ToList();
        var roll = dice.Next(100);
        // Arms are tried in order, and a failed condition falls through to the next range that
        // fits. With a focused field and buttons, 25 rolls type, 45 press, 8 tap, 10 go back, 9
        // drag and 3 scroll. A roll of 60 without buttons fits no tap range and goes back.
        var move = roll switch
        {
            < 25 when Keyboard.Focus is not null => Type(hand),
            < 70 when buttons.Count > 0 => Press(hand, buttons),
            < 50 or (>= 70 and < 78) when !AsksToQuit => Tap(hand),
            < 88 => GoBack(hand),
            < 97 => Drag(hand),
            _ => Scroll(hand),
        };
        hand.Wait(dice.Next(4) switch { 0 => dice.Next(6), 1 or 2 => dice.Next(6, 25), _ => dice.Next(25, 70) });
        return move;
    }

    /// <summary>Many presses on what he sees now, whatever the first of them change.</summary>
    /// <returns>The presses in words.</returns>
    public string Drum(Hand hand)
    {
        var buttons = Eyes.Buttons.Where(static button => !IsFinal(button)).ToList();
        List<string> pressed = [];
        for (var i = 0; i < PressesAtOnce && buttons.Count > 0; i++)
        {
            var button = Choose(buttons);
            Jab(hand, button).Wait(dice.Next(9));
            pressed.Add(NameOf(button));
        }
        return string.Join(", ", pressed);
    }

    private static bool AsksToQuit => Eyes.Popup is UITermsPopupState
        || (Eyes.Popup is UIOkCancelPopupState question && question.Model!.Param.DescStr == UtilDunmere.Localize("LocalizeUICommon000043"));

    /// <summary>
    /// The pattern takes both names before the &amp;&amp; applies, so OkBtn and Refuse are barred
    /// only while AsksToQuit holds and stay pressable in other windows.
    /// </summary>
    private static bool IsFinal(Button button) => button is UIWaitBtn || (button.Name is "OkBtn" or "Refuse" && AsksToQuit);

    private static string NameOf(Button button) => $"{button.Object.Parent?.Name}/{button.Name}";

    private static Vector2 PlaceOf(Button button) => button.Object.Layout!.CanvasBox.Middle;

    private static Hand Jab(Hand hand, Button button) => hand.MoveTo(PlaceOf(button)).Press().Release();

    private string Press(Hand hand, List<Button> buttons)
    {
        var button = Choose(buttons);
        switch (dice.Next(20))
        {
            case < 3:
                Jab(Jab(hand, button).Wait(dice.Next(10)), button);
                return $"twice {NameOf(button)}";
            // The pattern always matches and serves to draw the second button, which may be the
            // first one again and isn't counted in _presses.
            case < 6 when buttons[dice.Next(buttons.Count)] is var other:
                Jab(Jab(hand, button).Wait(dice.Next(4)), other);
                return $"{NameOf(button)} and {NameOf(other)}";
            case < 8:
                Jab(hand, button).Wait(dice.Next(10)).Tap(Key.Escape);
                return $"{NameOf(button)} and Escape";
            case < 9:
                hand.MoveTo(PlaceOf(button)).Press().Wait(dice.Next(30, 120)).Release();
                return $"hold {NameOf(button)}";
            default:
                Jab(hand, button);
                return NameOf(button);
        }
    }

    /// <summary>What he has pressed least tempts him most, so that he gets beyond the first screens.</summary>
    private Button Choose(List<Button> buttons)
    {
        string KeyOf(Button button) => $"{Eyes.Popup?.GetType().Name}/{NameOf(button)}";
        // Three draws with repeats, of which the least pressed wins. With A pressed four times and
        // B never, A comes only if all three hit it, one time in eight. An empty list would throw,
        // so both callers check first.
        var chosen = Enumerable.Range(0, 3).Select(_ => buttons[dice.Next(buttons.Count)]).MinBy(button => _presses.GetValueOrDefault(KeyOf(button)))!;
        _presses[KeyOf(chosen)] = _presses.GetValueOrDefault(KeyOf(chosen)) + 1;
        return chosen;
    }

    private string GoBack(Hand hand)
    {
        var byMouse = dice.Next(3) == 0;
        if (byMouse) hand.RightClick(Anywhere());
        else hand.Tap(Key.Escape);
        return byMouse ? "right click" : "Escape";
    }

    private string Type(Hand hand)
    {
        var word = Words[dice.Next(Words.Length)];
        hand.Type(word);
        return $"types \"{word}\"";
    }

    private string Tap(Hand hand)
    {
        var place = Anywhere();
        hand.Click(place);
        return $"tap {place}";
    }

    private string Drag(Hand hand)
    {
        var (from, to) = (Anywhere(), Anywhere());
        hand.Drag(from, to, dice.Next(3, Eyes.Popup is null ? 150 : 20));
        return $"drag {from} to {to}";
    }

    private string Scroll(Hand hand)
    {
        hand.MoveTo(Anywhere()).Turn(dice.Next(-6, 7));
        return "wheel";
    }

    private Vector2 Anywhere() => new(dice.Next((int)GameView.Width), dice.Next((int)GameView.Height));
}
