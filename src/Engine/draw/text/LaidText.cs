/*
 * Answers where things are in a finished layout: the link under a point, the caret's place for an
 * index, and the index nearest to a point. Letters lie line after line, and y grows downwards.
 * PlaceOf and IndexAt share a caret table that is built on first use and then kept, so the letters
 * must have their final places by then. The lookups need at least one line.
 */
using System.Numerics;

namespace Tovrin.Engine;

internal struct Letter
{
    public ushort Face;
    public ushort Glyph; // 0 = nothing to draw
    public float X;
    public float Baseline;
    public float Advance;
    public float Size;
    public int Place; // in the text with its tags
    public TextRun Run;
}

internal readonly record struct TextLine(int FirstLetter, float X, float Top, float Height)
{
    public float Bottom => Top + Height;
}

/// <summary>A text whose letters have their places. The painter keeps what it made of it in <see cref="Prepared"/>.</summary>
internal sealed class LaidText : TextBlock
{
    /// <summary>Inline pictures, in letter sizes.</summary>
    public const float PictureHeight = 1.2f;

    private readonly string _text;
    private readonly TextLine[] _lines;
    private (float X, int Line)[]? _carets;

    /// <summary>A word had to be broken where no line may end.</summary>
    public bool IsTorn { get; set; }

    public LaidText(string text, TextStyle style, float scale, Letter[] letters, TextLine[] lines, Vector2 size)
    {
        _text = text;
        _lines = lines;
        (Style, Scale, Letters) = (style, scale, letters);
        Size = size;
        LineCount = lines.Length;
    }

    public TextStyle Style { get; }

    /// <summary>Below 1 where the text had to shrink.</summary>
    public float Scale { get; }

    public Letter[] Letters { get; }

    public PreparedText? Prepared { get; set; }

    /// <summary>How large the last picture showed it, against its own size.</summary>
    public float Zoom { get; set; }

    public override string? LinkAt(Vector2 point)
    {
        // LineAt gives the first or last line even for a point above or below the text, so the
        // height is checked again here.
        if (LineAt(point.Y) is var line && (point.Y < _lines[line].Top || point.Y > _lines[line].Bottom)) return null;
        for (var i = _lines[line].FirstLetter; i < EndOf(line); i++)
            if (Letters[i].Run.Link is { } link && point.X >= Letters[i].X && point.X <= Letters[i].X + Letters[i].Advance) return link;
        return null;
    }

    public override Vector2 PlaceOf(int index)
    {
        // The table has one entry more than the text has characters, so the text's length itself
        // is a valid index; others are clamped.
        var (x, line) = Carets[Math.Clamp(index, 0, _text.Length)];
        return new Vector2(x, _lines[line].Top);
    }

    public override int IndexAt(Vector2 point)
    {
        var line = LineAt(point.Y);
        var best = 0;
        var least = float.MaxValue;
        for (var i = 0; i < Carets.Length; i++)
        {
            if (Carets[i].Line != line) continue;
            var far = MathF.Abs(Carets[i].X - point.X);
            // On a tie the lowest index stays. Characters without letters, such as those of a tag,
            // share one X, so the caret lands before them.
            if (far >= least) continue;
            least = far;
            best = i;
        }
        return best;
    }

    private int LineAt(float y)
    {
        // With lines from 0 to 10 and 10 to 20, a y of 10 gives the second line, -5 the first and
        // 99 the second.
        var line = 0;
        while (line + 1 < _lines.Length && y >= _lines[line].Bottom) line++;
        return line;
    }

    /// <summary>
    /// A line without letters has the same FirstLetter as the next one, so loops up to this end do
    /// nothing.
    /// </summary>
    private int EndOf(int line) => line + 1 < _lines.Length ? _lines[line + 1].FirstLetter : Letters.Length;

    /// <summary>Where a caret stands before each character, and after the last one.</summary>
    private (float X, int Line)[] Carets
    {
        get
        {
            if (_carets is not null) return _carets;
            var carets = new (float X, int Line)[_text.Length + 1];
            var known = new bool[carets.Length];
            var ends = new float[carets.Length];
            for (var line = 0; line < _lines.Length; line++)
                for (var i = _lines[line].FirstLetter; i < EndOf(line); i++)
                {
                    var place = Letters[i].Place;
                    // Several letters may come from one character: the first sets where its caret
                    // stands, the last where it ends.
                    if (!known[place]) carets[place] = (Letters[i].X, line);
                    known[place] = true;
                    ends[place] = Letters[i].X + Letters[i].Advance;
                }
            var next = (_lines[0].X, 0);
            for (var i = 0; i < carets.Length; i++)
            {
                // A character without a letter takes the place where the one before it ended.
                if (known[i]) next = (ends[i], carets[i].Line);
                else carets[i] = next;
                // In "ab\nc" with letters 10 wide, lines from X 0 and no letter for the break, the
                // carets stand at 0, 10 and 20 on the first line, then at 0 and 10 on the second.
                if (i < _text.Length && _text[i] == '\n' && next.Item2 + 1 < _lines.Length) next = (_lines[next.Item2 + 1].X, next.Item2 + 1);
            }
            return _carets = carets;
        }
    }
}
