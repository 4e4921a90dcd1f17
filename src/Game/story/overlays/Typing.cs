using System.Collections;
using System.Globalization;

namespace Tovrin;

/// <summary>Speech that appears letter by letter.</summary>
public static class Typing
{
    /// <summary>One letter a frame. What is still to come stands there unseen, so that no word jumps to the next line while it is typed.</summary>
    public static IEnumerator Type(Label label, string text)
    {
        for (var shown = 0; shown < text.Length;)
        {
            shown += StringInfo.GetNextTextElementLength(text, shown);
            label.Text = shown < text.Length ? $"{text[..shown]}<color=#00000000>{text[shown..]}</color>" : text;
            yield return null;
        }
        label.Text = text;
    }
}
