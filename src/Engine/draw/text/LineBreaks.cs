namespace Tovrin.Engine;

/// <summary>Where a line may end. Texts can add places of their own with U+200B, the space without width.</summary>
internal static class LineBreaks
{
    private const string NeverFirst = "!%),.:;?]}¢°’”‰、。々〉》」』】〕〗〙〛・ーぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶ！％），．：；？］｝～…";
    private const string NeverLast = "([{‘“〈《「『【〔〖〘〚（［｛￥＄#";

    /// <summary>Whether a line may begin with the letter at this index.</summary>
    public static bool Before(ReadOnlySpan<char> text, int index)
    {
        if (index <= 0 || index >= text.Length) return false;
        var last = text[index - 1];
        var next = text[index];
        if (next is ' ' or '\u200B' || char.IsLowSurrogate(next)) return false;
        if (last is ' ' or '\u200B' or '\t') return true;
        if (last is '-' or '–' or '/') return char.IsLetter(next) && index > 1 && char.IsLetter(text[index - 2]);
        if (last == '\u00A0' || next == '\u00A0') return false;
        if (IsThai(last) && IsThai(next)) return !text.Contains('\u200B') && BeginsThaiSyllable(text, index);
        if (!IsIdeograph(last) && !IsIdeograph(next)) return false;
        return !NeverFirst.Contains(next) && !NeverLast.Contains(last);
    }

    /// <summary>Letters that stand alone: Chinese and Japanese. Korean breaks at its spaces.</summary>
    private static bool IsIdeograph(char letter) => letter is
        (>= '\u3000' and <= '\u30FF') or (>= '\u3400' and <= '\u9FFF') or (>= '\uF900' and <= '\uFAFF') or (>= '\uFF00' and <= '\uFFEF') or
        (>= '\uD840' and <= '\uD8FF');

    private static bool IsThai(char letter) => letter is >= '\u0E01' and <= '\u0E4E';

    /// <summary>
    /// Thai has no spaces between words, and the game's own texts mark them. In others, such as a player's, a vowel that is
    /// written first surely opens a syllable; that keeps most words whole.
    /// </summary>
    private static bool BeginsThaiSyllable(ReadOnlySpan<char> text, int index) =>
        text[index] is >= '\u0E40' and <= '\u0E44' && text[index - 1] is not (>= '\u0E40' and <= '\u0E44');
}
