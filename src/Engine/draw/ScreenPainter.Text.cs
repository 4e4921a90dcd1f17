using System.Numerics;

namespace Tovrin.Engine;

/// <summary>Texts as quads.</summary>
public sealed unsafe partial class ScreenPainter
{
    /// <summary>New letters in the middle of a picture: a driver without a graphics card first finishes what it has begun to draw.</summary>
    private const int LettersAtOnce = 8;

    /// <summary>New letters before a picture, which take three milliseconds.</summary>
    private const int LettersBefore = 48;

    private readonly List<LetterQuad> _letterQuads = [];
    private readonly List<(LaidText Text, float Raster)> _awaited = [];
    private readonly List<Color> _letterColors = [];
    private LetterPage? _letters;

    /// <summary>How many had been drawn when this picture began.</summary>
    private int _lettersBefore;

    private LetterPage Letters => _letters ??= new LetterPage(_gl, ((TextMaker)Texts.Current).Faces);

    public override void Draw(TextBlock text, in Matrix3x2 place, Vector2 topLeft, Color tint)
    {
        if (text is not LaidText laid || laid.Letters.Length == 0 || tint.A <= 0) return;
        var to = place * _view;
        if (_up < 0) to = new Matrix3x2(1 / WorldPixels, 0, 0, -1 / WorldPixels, 0, 0) * to;
        to = Matrix3x2.CreateTranslation(topLeft) * to;

        // Letters are drawn for the window's size; only a text shown much larger or smaller gets letters of its own, if it doesn't just grow.
        var zoom = new Vector2(to.M11, to.M12).Length() / TargetScale;
        var isSmall = zoom is < .6f and > .1f && (zoom == laid.Zoom || _pages.Waits);
        laid.Zoom = zoom;
        var raster = TargetScale * (zoom > 1.5f ? 2 : isSmall ? .5f : 1);
        if (laid.Prepared is not { } prepared || prepared.Version != Letters.Version || prepared.Raster != raster)
        {
            if (Prepare(laid, raster) is not { } ready) return;
            prepared = laid.Prepared = ready;
        }
        if (to.M12 == 0 && MathF.Abs(to.M11 - raster) < .001f && MathF.Abs(to.M22 - raster) < .001f)
        {
            to.M31 = MathF.Round(to.M31);
            to.M32 = MathF.Round(to.M32);
        }

        Span<uint> colors = stackalloc uint[prepared.Colors.Length];
        for (var i = 0; i < colors.Length; i++)
            colors[i] = Packed(i < PreparedText.Edges ? prepared.Colors[i].Faded(prepared.Colors[i].A * tint.A) : prepared.Colors[i] * tint);
        foreach (ref readonly var quad in prepared.Quads.AsSpan())
        {
            var x = (quad.X * to.M11) + (quad.Y * to.M21) + to.M31;
            var y = (quad.X * to.M12) + (quad.Y * to.M22) + to.M32;
            var rx = quad.Width * to.M11;
            var ry = quad.Width * to.M12;
            var dx = quad.Height * to.M21;
            var dy = quad.Height * to.M22;
            if (MathF.Max(x, x + rx + dx) < _clip.X || MathF.Min(x, x + rx + dx) > _clip.Right ||
                MathF.Max(y, y + ry + dy) < _clip.Y || MathF.Min(y, y + ry + dy) > _clip.Bottom) continue;
            var corner = _quads.Add(Letters.Texture, false);
            var left = (ushort)(quad.Spot.X * Corner.PixelParts);
            var top = (ushort)(quad.Spot.Y * Corner.PixelParts);
            var right = (ushort)((quad.Spot.X + quad.Spot.Width) * Corner.PixelParts);
            var bottom = (ushort)((quad.Spot.Y + quad.Spot.Height) * Corner.PixelParts);
            var color = colors[quad.Color];
            Set(corner, x, y, left, top, color, 0);
            Set(corner + 1, x + rx, y + ry, right, top, color, 0);
            Set(corner + 2, x + rx + dx, y + ry + dy, right, bottom, color, 0);
            Set(corner + 3, x + dx, y + dy, left, bottom, color, 0);
        }
        foreach (var (sprite, area) in prepared.Pictures)
            Quad(sprite, to, area.X, area.Y, area.Width, area.Height, 0, 0, sprite.Width, sprite.Height, Packed(Color.White.Faded(tint.A)), 0);
    }

    /// <returns>Null when it needs so many new letters that it joins a later picture. What has been seen before never waits.</returns>
    private PreparedText? Prepare(LaidText text, float raster)
    {
        Letters.Most = text.Prepared is null && !_pages.Waits ? _lettersBefore + LettersAtOnce : int.MaxValue;
        if (TryPrepare(text, raster, mayFail: true) is { } prepared) return prepared;
        if (!Letters.IsFull)
        {
            _awaited.Add((text, raster));
            _pages.NoteMiss();
            return null;
        }
        _quads.Flush(); // what waits still needs the old letters
        Letters.StartAnew();
        Letters.Most = int.MaxValue;
        return TryPrepare(text, raster, mayFail: false)!;
    }

    /// <summary>Texts that the last picture lacked get their letters before this one. Those that are still in sight ask again for what remains.</summary>
    private void DrawAwaitedLetters()
    {
        if (_letters is null) return;
        _letters.Most = _letters.Drawn + LettersBefore;
        foreach (var (text, raster) in _awaited)
            if (TryPrepare(text, raster, mayFail: true) is { } prepared) text.Prepared = prepared;
            else break;
        _awaited.Clear();
        _lettersBefore = _letters.Drawn;
    }

    /// <returns>Null when the letter page is full, or has drawn as many as it may; without the right to fail, letters are left out instead.</returns>
    private PreparedText? TryPrepare(LaidText text, float raster, bool mayFail)
    {
        var style = text.Style;
        _letterQuads.Clear();
        _letterColors.Clear();
        _letterColors.Add(style.OutlineColor);
        _letterColors.Add(Color.Black.Faded(.45f));
        var edge = style.Outline * text.Scale;
        var all = (style.Shadow <= 0 || Pass(text, raster, edge, 1, style.Shadow * text.Scale)) &&
            (edge <= 0 || Pass(text, raster, edge, 0, 0)) &&
            Pass(text, raster, 0, -1, 0);
        if (!all && mayFail) return null;

        var pictures = text.Letters.Where(letter => letter.Run.Picture is not null).Select(letter =>
        {
            var height = letter.Size * LaidText.PictureHeight;
            return (letter.Run.Picture!, new Box(letter.X, letter.Baseline - (letter.Size * .31f) - (height / 2), letter.Advance, height));
        });
        return new PreparedText(Letters.Version, raster, [.. _letterQuads], [.. _letterColors], [.. pictures]);
    }

    /// <param name="color">Which one; below 0 each letter has its own.</param>
    private bool Pass(LaidText text, float raster, float edge, int color, float down)
    {
        TextRun? run = null;
        var fill = color;
        foreach (ref readonly var letter in text.Letters.AsSpan())
        {
            if (color < 0 && letter.Run != run)
            {
                run = letter.Run;
                fill = ColorOf(run.Color ?? text.Style.Fill);
            }
            if (letter.Run.Underlined)
                _letterQuads.Add(new LetterQuad
                {
                    X = letter.X - edge,
                    Y = letter.Baseline + (letter.Size * .1f) - edge + down,
                    Width = letter.Advance + .3f + (edge * 2),
                    Height = MathF.Max(1, letter.Size * .07f) + (edge * 2),
                    Spot = Letters.Dot,
                    Color = fill,
                });
            if (letter.Glyph == 0) continue;
            if (Letters.Find(letter.Face, letter.Glyph, letter.Size * raster, edge * raster, letter.Run.Bold) is not { } spot) return false;
            if (spot.Width == 0) continue;
            _letterQuads.Add(new LetterQuad
            {
                X = letter.X + (spot.Left / raster),
                Y = letter.Baseline + down + (spot.Top / raster),
                Width = spot.Width / raster,
                Height = spot.Height / raster,
                Spot = spot,
                Color = fill,
            });
        }
        return true;
    }

    private int ColorOf(Color color)
    {
        var at = _letterColors.IndexOf(color, PreparedText.Edges);
        if (at >= 0) return at;
        _letterColors.Add(color);
        return _letterColors.Count - 1;
    }
}
