using System.Text;

namespace Tovrin.Engine;

/// <summary>
/// Whether an input method is making a word of which the game hears nothing yet. Under X11 nobody says so, and the keys that pick or mend the
/// word reach the game, too. But a key that should type a letter and types none has gone into such a word.
/// </summary>
public sealed class Composition
{
    /// <summary>Letters of Asian writings begin here, which nobody types without an input method.</summary>
    private const char FirstAsian = '\u2E80';

    /// <summary>Those typed into the word, as far as can be told.</summary>
    private int _letters;
    private bool _endsInLetter;

    /// <summary>Whether this key is about the word, not about the field. Ask it before the picture's letters are heard.</summary>
    public bool Takes(Key key)
    {
        if (_letters == 0) return false;
        switch (key)
        {
            case Key.Enter or Key.Escape:
                _letters = 0;
                return true;
            case Key.Backspace:
                _letters--;
                return true;
            default:
                return key is Key.Tab or Key.Delete or Key.Left or Key.Right or Key.Up or Key.Down or Key.Home or Key.End or Key.PageUp or Key.PageDown;
        }
    }

    /// <param name="keys">All of this picture that type something, in their order.</param>
    /// <param name="typed">What the field got in this picture.</param>
    public void Hear(IReadOnlyList<Key> keys, StringBuilder typed)
    {
        if (keys.Count > 0) _endsInLetter = keys[^1] is >= Key.A and <= Key.Z;
        if (typed.Length == 0) _letters += keys.Count;
        // A letter finishes the syllable before it and begins the next one; a space or a number only picks a word.
        else _letters = _letters > 0 && _endsInLetter && typed[^1] >= FirstAsian ? 1 : 0;
    }

    /// <summary>No field has the focus.</summary>
    public void End() => _letters = 0;
}
