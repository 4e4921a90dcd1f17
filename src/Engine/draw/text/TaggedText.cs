using System.Globalization;
using System.Text;

namespace Tovrin.Engine;

/// <summary>How a stretch of a text differs from its style.</summary>
internal sealed record TextRun
{
    /// <summary>Of the style's size.</summary>
    public float Scale { get; init; } = 1;

    public Color? Color { get; init; }

    public bool Bold { get; init; }

    public bool Underlined { get; init; }

    public string? Link { get; init; }

    public Sprite? Picture { get; init; }
}

/// <summary>A text without its tags, and what these said. What looks like a tag but is none stays as it is.</summary>
internal sealed class TaggedText
{
    /// <summary>Stands for an inline picture.</summary>
    public const char PictureMark = '\uFFFC';

    /// <summary>A picture that a tag gives by its number is the sprite with this in front.</summary>
    private const string NumberedPictures = "text-";

    /// <summary>In canvas pixels. A tag that asks for more stays a text: no letter may outgrow its <see cref="LetterPage"/>.</summary>
    private const float LargestLetter = 200;

    public string Letters { get; }

    /// <summary>For each letter its place in the text with tags.</summary>
    public int[] Places { get; }

    /// <summary>For each letter how it looks.</summary>
    public TextRun[] Runs { get; }

    private static readonly TextRun PlainRun = new();

    private TaggedText(string letters, int[] places, TextRun[] runs) => (Letters, Places, Runs) = (letters, places, runs);

    public static TaggedText Read(string text, float size)
    {
        if (!text.Contains('<'))
        {
            var places = new int[text.Length];
            for (var i = 0; i < places.Length; i++) places[i] = i;
            var plain = new TextRun[text.Length];
            Array.Fill(plain, PlainRun);
            return new TaggedText(text, places, plain);
        }
        var letters = new StringBuilder(text.Length);
        var at = new List<int>(text.Length);
        var runs = new List<TextRun>(text.Length);
        var open = new Stack<(string Tag, TextRun Before)>();
        var run = PlainRun;
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] == '<' && text.IndexOf('>', i) is var end and > 0 && Apply(text[(i + 1)..end], size, open, ref run))
            {
                if (run.Picture is not null)
                {
                    letters.Append(PictureMark);
                    at.Add(i);
                    runs.Add(run);
                    run = run with { Picture = null };
                }
                i = end;
                continue;
            }
            letters.Append(text[i]);
            at.Add(i);
            runs.Add(run);
        }
        return new TaggedText(letters.ToString(), [.. at], [.. runs]);
    }

    private static bool Apply(string tag, float size, Stack<(string Tag, TextRun Before)> open, ref TextRun run)
    {
        if (tag.StartsWith('/'))
        {
            if (!open.TryPeek(out var last) || last.Tag != tag[1..]) return false;
            run = open.Pop().Before;
            return true;
        }
        var cut = tag.IndexOf('=');
        var name = cut < 0 ? tag : tag[..cut];
        var value = cut < 0 ? "" : tag[(cut + 1)..].Trim('"');
        var next = name switch
        {
            "b" when cut < 0 => run with { Bold = true },
            "u" when cut < 0 => run with { Underlined = true },
            "color" when Color.TryParse(value, out var color) => run with { Color = color },
            "size" when float.TryParse(value.TrimEnd('%'), NumberStyles.Float, CultureInfo.InvariantCulture, out var wanted)
                && (value.EndsWith('%') ? wanted / 100 : wanted / size) is > 0 and var scale && scale * size <= LargestLetter => run with { Scale = scale },
            "link" => run with { Link = value },
            "sprite" when Assets.Load<Sprite>(int.TryParse(value, out _) ? NumberedPictures + value : value) is { } picture => run with { Picture = picture },
            _ => null,
        };
        if (next is null) return false;
        if (name != "sprite") open.Push((name, run));
        run = next;
        return true;
    }
}
