using SkiaSharp;

namespace Tovrin.Engine;

/// <summary>Draws each glyph once, in white, onto a page of its own, where the texts find them.</summary>
internal sealed unsafe class LetterPage : IDisposable
{
    private const int Side = 2000;

    /// <summary>Written blank around each glyph: a stretched letter takes in its neighbouring pixels, and the page is never wiped.</summary>
    private const int Rim = 1;

    private readonly Typefaces _faces;
    private readonly Dictionary<Key, LetterSpot> _spots = [];
    private readonly List<Shelf> _shelves = [];
    private readonly SKPaint _fill = new() { IsAntialias = true, Color = SKColors.White };
    private readonly SKPaint _edge = new() { IsAntialias = true, Color = SKColors.White, Style = SKPaintStyle.StrokeAndFill, StrokeJoin = SKStrokeJoin.Round };
    private int _bottom;

    private readonly record struct Key(ushort Face, ushort Glyph, ushort Size, ushort Edge, bool Bold);

    private struct Shelf
    {
        public int Y;
        public int Height;
        public int Used;
    }

    public LetterPage(Gl gl, Typefaces faces)
    {
        (_faces, Texture) = (faces, new PageTexture(gl, Side, Side));
        DrawDot();
    }

    /// <summary>Texts that were prepared for another one look their letters up anew.</summary>
    public int Version { get; private set; } = 1;

    public PageTexture Texture { get; }

    /// <summary>How many glyphs so far.</summary>
    public int Drawn { get; private set; }

    /// <summary>How many there may be for now.</summary>
    public int Most { get; set; } = int.MaxValue;

    /// <summary>A glyph has found no room.</summary>
    public bool IsFull { get; private set; }

    /// <summary>A white dot, for underlines.</summary>
    public LetterSpot Dot { get; private set; }

    /// <param name="size">In target pixels; so is the edge, 0 for the bare letter.</param>
    /// <returns>Null when there are as many as there may be, or when the page is full: start it anew.</returns>
    public LetterSpot? Find(ushort face, ushort glyph, float size, float edge, bool bold)
    {
        var key = new Key(face, glyph, (ushort)MathF.Round(size * 4), (ushort)MathF.Round(edge * 4), bold);
        if (_spots.TryGetValue(key, out var known)) return known;
        if (Drawn >= Most || Draw(key) is not { } spot) return null;
        return _spots[key] = spot;
    }

    public void StartAnew()
    {
        Version++;
        IsFull = false;
        _spots.Clear();
        _shelves.Clear();
        _bottom = 0;
        DrawDot();
    }

    private void DrawDot()
    {
        var white = stackalloc uint[16];
        new Span<uint>(white, 16).Fill(uint.MaxValue);
        var (x, y) = Reserve(4, 4)!.Value;
        Texture.Write(x, y, 4, 4, white);
        Dot = new LetterSpot((ushort)(x + 1), (ushort)(y + 1), 2, 2, 0, 0);
    }

    private LetterSpot? Draw(Key key)
    {
        var size = key.Size / 4f;
        var edge = key.Edge / 4f;
        using var font = new SKFont(_faces[key.Face].Drawn, size) { Subpixel = true, Hinting = SKFontHinting.None, Edging = SKFontEdging.Antialias };
        using var shape = font.GetGlyphPath(key.Glyph);
        if (shape is null || shape.IsEmpty) return new LetterSpot();
        var thick = key.Bold ? size * .07f : 0;
        // The outline is a little heavier below: letters then stand on the picture instead of floating.
        var drop = edge > 0 ? MathF.Max(1, size / 14) : 0;
        var bounds = shape.TightBounds;
        var left = (int)MathF.Floor(bounds.Left - edge - thick) - 1;
        var top = (int)MathF.Floor(bounds.Top - edge - thick) - 1;
        var width = (int)MathF.Ceiling(bounds.Right + edge + thick) + 1 - left + (2 * Rim);
        var height = (int)MathF.Ceiling(bounds.Bottom + edge + thick + drop) + 1 - top + (2 * Rim);
        // It would find no room on an empty page either.
        if (width > Side || height > Side) return new LetterSpot();
        if (Reserve(width, height) is not var (x, y)) return null;
        using var sheet = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var canvas = new SKCanvas(sheet))
        {
            canvas.Clear(SKColors.Transparent);
            canvas.Translate(Rim - left, Rim - top);
            _edge.StrokeWidth = (edge * 2) + thick;
            if (edge > 0)
            {
                canvas.DrawPath(shape, _edge);
                canvas.Translate(0, drop);
                canvas.DrawPath(shape, _edge);
            }
            else canvas.DrawPath(shape, thick > 0 ? _edge : _fill);
        }
        Texture.Write(x, y, width, height, (void*)sheet.GetPixels());
        Drawn++;
        return new LetterSpot((ushort)(x + Rim), (ushort)(y + Rim), (ushort)(width - (2 * Rim)), (ushort)(height - (2 * Rim)), left, top);
    }

    /// <summary>Rows of nearly equal heights, filled from the left.</summary>
    private (int X, int Y)? Reserve(int width, int height)
    {
        for (var i = 0; i < _shelves.Count; i++)
        {
            var shelf = _shelves[i];
            if (shelf.Height < height || shelf.Height > height + 3 + (height / 6) || shelf.Used + width > Side) continue;
            _shelves[i] = shelf with { Used = shelf.Used + width };
            return (shelf.Used, shelf.Y);
        }
        if (_bottom + height > Side || width > Side)
        {
            IsFull = true;
            return null;
        }
        _shelves.Add(new Shelf { Y = _bottom, Height = height, Used = width });
        var y = _bottom;
        _bottom += height;
        return (0, y);
    }

    public void Dispose()
    {
        _fill.Dispose();
        _edge.Dispose();
        Texture.Dispose();
    }
}
