/*
 * Turns a tagged text into placed glyphs: TaggedText strips the tags, Shape fills _shaped with
 * glyphs at full size, BreakLines groups them into _lines, and Place scales and positions them.
 * Make shapes a text once but repeats BreakLines with ever smaller scales until the lines fit the
 * box or the least scale is reached. _shaped, _lines and the HarfBuzz buffer are reused by each
 * call, so two calls on one instance must not overlap.
 */
using System.Runtime.InteropServices;
using Buffer = HarfBuzzSharp.Buffer;

namespace Tovrin.Engine;

/// <summary>Shapes texts with the game's fonts and breaks them into lines. Works without a window.</summary>
public sealed class TextMaker : ITextMaker
{
    private const float LeastScale = .5f;

    /// <summary>Line height and the middle of capital letters above the baseline, in letter sizes.</summary>
    private const float LineStep = 1.3f;
    private const float CapitalMiddle = .31f;

    private readonly Typefaces _faces = Typefaces.Read();
    private readonly Buffer _buffer = new();
    private readonly List<Shaped> _shaped = [];
    private readonly List<Line> _lines = [];

    /// <summary>A glyph at full size, not yet on a line.</summary>
    private struct Shaped
    {
        public ushort Face;
        public ushort Glyph;
        public float Advance;
        public float Right;
        public float Up;
        public float Size;
        /// <summary>
        /// Index into the text without tags; glyphs of one cluster share it.
        /// </summary>
        public int Letter;
    }

    /// <summary>
    /// First and End index _shaped, End excluded. Width is unscaled and leaves out blanks at the
    /// end.
    /// </summary>
    private readonly record struct Line(int First, int End, float Width, float Size);

    public static void Teach() => Texts.Current = new TextMaker();

    internal Typefaces Faces => _faces;

    public string Language
    {
        get => _faces.Language;
        set => _faces.Language = value;
    }

    public TextBlock Make(string text, TextStyle style, TextAlign align, float width, float height)
    {
        var tagged = TaggedText.Read(text, style.Size);
        Shape(tagged, style);
        var scale = 1f;
        while (true)
        {
            // The box is widened instead of the glyphs shrunk: at scale .5 a width of 300 breaks
            // at 600 full-size pixels.
            var whole = BreakLines(tagged.Letters, width / scale, style.Size);
            // Without a width or height nothing is shrunk. A torn word also asks for a smaller
            // scale, even if the height would do.
            if (width <= 0 || height <= 0 || scale <= LeastScale || (whole && Fits(style, scale, height)))
            {
                var laid = Place(text, tagged, style, align, width, scale);
                laid.IsTorn = !whole;
                return laid;
            }
            scale = MathF.Max(LeastScale, scale - .04f);
        }
    }

    private void Shape(TaggedText tagged, TextStyle style)
    {
        _shaped.Clear();
        var letters = tagged.Letters;
        for (var start = 0; start < letters.Length;)
        {
            var run = tagged.Runs[start];
            var size = style.Size * run.Scale;
            // Both bypass HarfBuzz and end a stretch. A picture's width follows from its
            // proportions; a newline, or a mark without a picture, gets 0.
            if (letters[start] is '\n' or TaggedText.PictureMark)
            {
                var picture = run.Picture is null ? 0 : run.Picture.Size.X / run.Picture.Size.Y * size * LaidText.PictureHeight;
                _shaped.Add(new Shaped { Letter = start, Size = size, Advance = picture });
                start++;
                continue;
            }
            var face = FaceAt(letters, start, null);
            var end = start + 1;
            // A stretch shares font and look, and runs compare by value. A low surrogate stays
            // with its high one, or the pair would be cut.
            while (end < letters.Length && letters[end] is not ('\n' or TaggedText.PictureMark) && tagged.Runs[end] == run &&
                (char.IsLowSurrogate(letters[end]) || FaceAt(letters, end, face) == face)) end++;
            Shape(letters, start, end - start, face, size, style.Outline > 0 ? size / 50 : 0);
            start = end;
        }
    }

    private Typeface FaceAt(string letters, int index, Typeface? before)
    {
        var letter = char.IsHighSurrogate(letters[index]) && index + 1 < letters.Length && char.IsLowSurrogate(letters[index + 1])
            ? char.ConvertToUtf32(letters[index], letters[index + 1])
            : letters[index];
        // Spaces and marks stay with the letters they belong to.
        if (before is not null && (letter is ' ' or '\u200B' or '\u200D' or '\uFE0F' ||
            char.GetUnicodeCategory(letters, index) is System.Globalization.UnicodeCategory.NonSpacingMark)) return before;
        return _faces.For(letter);
    }

    private void Shape(string letters, int start, int length, Typeface face, float size, float spacing)
    {
        _buffer.ClearContents();
        // Given the whole text and an offset, HarfBuzz counts clusters from the text's start, so
        // they serve as letter indices below.
        _buffer.AddUtf16(letters.AsSpan(), start, length);
        _buffer.GuessSegmentProperties();
        face.Shaped.Shape(_buffer);
        var unit = size / Typeface.Parts;
        var infos = _buffer.GetGlyphInfoSpan();
        var places = _buffer.GetGlyphPositionSpan();
        for (var i = 0; i < infos.Length; i++)
        {
            var letter = (int)infos[i].Cluster;
            // An advance of 1024 at size 40 becomes 20 pixels. Glyphs without advance, such as
            // combining marks, get no outline spacing, or the gap after their letter would grow.
            _shaped.Add(new Shaped
            {
                Face = (ushort)face.Number,
                Glyph = IsUnseen(letters[letter]) ? (ushort)0 : (ushort)infos[i].Codepoint,
                Advance = letters[letter] is '\u200B' or '\uFE0F' or '\r' ? 0 : (places[i].XAdvance * unit) + (places[i].XAdvance > 0 ? spacing : 0),
                Right = places[i].XOffset * unit,
                Up = places[i].YOffset * unit,
                Size = size,
                Letter = letter,
            });
        }
    }

    private static bool IsUnseen(char letter) => letter is ' ' or '\u200B' or '\u200D' or '\uFE0F' or '\u00A0' or '\r' or '\t';

    /// <returns>Whether no word had to be torn.</returns>
    private bool BreakLines(string letters, float width, float styleSize)
    {
        _lines.Clear();
        var shaped = CollectionsMarshal.AsSpan(_shaped);
        var whole = true;
        var first = 0;
        var chance = -1; // where the line could end
        var at = 0f;
        for (var i = 0; i < shaped.Length; i++)
        {
            var letter = letters[shaped[i].Letter];
            if (letter == '\n')
            {
                End(i);
                first = i + 1;
                continue;
            }
            if (i > first && shaped[i].Letter != shaped[i - 1].Letter && LineBreaks.Before(letters, shaped[i].Letter)) chance = i;
            at += shaped[i].Advance;
            // Blanks may hang over the edge. The first glyph stays even if it is too wide, or the
            // loop would never move on.
            if (width <= 0 || at <= width + .01f || IsUnseen(letter) || i == first) continue;
            if (chance <= first)
            {
                // Three glyphs of 40 in a width of 100 tear before the third. Stepping back keeps
                // clusters and zero-width glyphs together, but leaves at least one glyph on the
                // line.
                whole = false;
                chance = i;
                while (chance > first + 1 && (shaped[chance].Letter == shaped[chance - 1].Letter || shaped[chance].Advance == 0)) chance--;
            }
            // End resets chance, hence the copy; glyphs from there on are measured again for the
            // new line.
            var next = chance;
            End(next);
            first = next;
            i = next - 1;
        }
        // Runs even for an empty text, so Fits always finds a first line.
        End(shaped.Length);
        return whole;

        void End(int end)
        {
            var glyphs = CollectionsMarshal.AsSpan(_shaped);
            var (sum, seen, size) = (0f, 0f, 0f);
            for (var i = first; i < end; i++)
            {
                sum += glyphs[i].Advance;
                size = MathF.Max(size, glyphs[i].Size);
                if (!IsUnseen(letters[glyphs[i].Letter])) seen = sum;
            }
            // An empty line has no glyph to take a size from.
            _lines.Add(new Line(first, end, seen, size == 0 ? styleSize : size));
            chance = -1;
            at = 0;
        }
    }

    /// <summary>
    /// A set line height grows with larger letters but never shrinks: 40 at style size 30 becomes
    /// 80 for a line of size 60.
    /// </summary>
    private static float HeightOf(Line line, TextStyle style) =>
        style.LineHeight > 0 ? style.LineHeight * MathF.Max(1, line.Size / style.Size) : line.Size * LineStep;

    /// <summary>The letters themselves must fit; the air above the first line and below the last one need not.</summary>
    private bool Fits(TextStyle style, float scale, float height)
    {
        var sum = 0f;
        foreach (var line in _lines) sum += HeightOf(line, style);
        // By default a line of size 30 is 39 high, so its air is 9 and it fits a height of 30.
        var air = HeightOf(_lines[0], style) - _lines[0].Size;
        return (sum - MathF.Max(0, air)) * scale <= height + .01f;
    }

    private LaidText Place(string text, TaggedText tagged, TextStyle style, TextAlign align, float width, float scale)
    {
        var longest = 0f;
        foreach (var line in _lines) longest = MathF.Max(longest, line.Width * scale);
        var room = width > 0 ? width : longest;
        var letters = new List<Letter>(_shaped.Count);
        var lines = new TextLine[_lines.Count];
        var top = 0f;
        for (var i = 0; i < lines.Length; i++)
        {
            var line = _lines[i];
            var height = HeightOf(line, style) * scale;
            var x = align switch { TextAlign.Left => 0, TextAlign.Middle => (room - (line.Width * scale)) / 2, _ => room - (line.Width * scale) };
            // At height 39 and size 30 the baseline lies 19.5 + 9.3 = 28.8 below the line's top.
            var baseline = top + (height / 2) + (line.Size * scale * CapitalMiddle);
            // Newlines are in no line, so this start differs from line.First once one has passed.
            lines[i] = new TextLine(letters.Count, x, top, height);
            for (var g = line.First; g < line.End; g++)
            {
                var glyph = _shaped[g];
                var run = tagged.Runs[glyph.Letter];
                letters.Add(new Letter
                {
                    Face = glyph.Face,
                    Glyph = glyph.Glyph,
                    X = x + (glyph.Right * scale),
                    Baseline = baseline - (glyph.Up * scale),
                    Advance = glyph.Advance * scale,
                    Size = glyph.Size * scale,
                    Place = tagged.Places[glyph.Letter],
                    Run = run,
                });
                x += glyph.Advance * scale;
            }
            top += height;
        }
        return new LaidText(text, style, scale, [.. letters], lines, new System.Numerics.Vector2(longest, top));
    }
}
