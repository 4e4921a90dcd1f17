namespace Tovrin.Engine;

/// <summary>Turns strings into text blocks with the game's fonts; a letter that one font lacks comes from the next.</summary>
public static class Texts
{
    private static readonly Held<ITextMaker?> Maker = new(() => null);
    private static readonly Held<string> Spoken = new(() => "en");
    private static readonly Held<string> First = new(() => "");
    private static readonly Held<TextStyle> Plain = new(() => new TextStyle());

    public static ITextMaker Current
    {
        get => Maker.Value ?? throw new InvalidOperationException("No fonts yet: call TextMaker.Teach() first");
        set => (Maker.Value = value).Language = Language;
    }

    /// <summary>"en", "ko", "zh-tw"…: decides which font gives the letters that several have.</summary>
    public static string Language
    {
        get => Spoken.Value;
        set
        {
            Spoken.Value = value;
            Maker.Value?.Language = value;
        }
    }

    /// <summary>The file of a font that is asked before all others; set it before the first text is made.</summary>
    public static string FirstTypeface { get => First.Value; set => First.Value = value; }

    /// <summary>What a label begins with.</summary>
    public static TextStyle PlainStyle { get => Plain.Value; set => Plain.Value = value; }

    /// <param name="align">Inside the width; without one, lines are aligned to the longest.</param>
    /// <param name="width">Where lines break; 0 = never.</param>
    /// <param name="height">With a width and a height the text shrinks, down to half its size, until it fits.</param>
    public static TextBlock Make(string text, TextStyle style, TextAlign align = TextAlign.Left, float width = 0, float height = 0) =>
        Current.Make(text, style, align, width, height);
}

public interface ITextMaker
{
    string Language { get; set; }

    TextBlock Make(string text, TextStyle style, TextAlign align, float width, float height);
}
