using System.Numerics;
using System.Runtime.CompilerServices;

namespace Tovrin.Engine;

/// <summary>Draws to the window or a render target, on the graphics card.</summary>
public sealed unsafe partial class ScreenPainter : Painter, IDisposable
{
    private readonly Gl _gl = new();
    private readonly QuadBuffer _quads = new();
    private readonly PageTable _pages;
    private readonly Stack<(Matrix3x2 View, float Up)> _views = new();
    private readonly Sprite? _white;
    private Matrix3x2 _view = Matrix3x2.Identity;
    private float _up = 1;
    private Color _lastTint = Color.White;
    private uint _lastPacked = uint.MaxValue;

    /// <summary>Needs an open window.</summary>
    public ScreenPainter(SpriteSheet sheet)
    {
        _pages = new PageTable(_gl, sheet.Pages);
        _white = sheet.Sprites.FirstOrDefault(sprite => sprite.Name == "white");
    }

    /// <summary>Quads and draw calls of the last picture.</summary>
    public (int Quads, int Calls) Counts => (_quads.Quads, _quads.Calls);

    /// <summary>
    /// Whether a picture waits for the pages of its sprites, as those of the gallery and of tests must. In play it doesn't: a sprite
    /// joins the picture when its page has come.
    /// </summary>
    public bool WaitsForPages
    {
        get => _pages.Waits;
        set => _pages.Waits = value;
    }

    /// <summary>Nothing was left out of the last picture for want of its page.</summary>
    public bool IsWhole => _pages.IsWhole;

    /// <summary>What all textures take on the graphics card.</summary>
    public long TextureBytes => _gl.TextureBytes;

    /// <summary>What it has done beside drawing since the window was opened: a slow picture can be told by it.</summary>
    public (long Created, long Uploaded, int Letters) Work => (_gl.CreatedBytes, _gl.WrittenBytes, _letters?.Drawn ?? 0);

    public override void Draw(Sprite sprite, in Matrix3x2 place, Color tint, SpriteLook? look = null)
    {
        var unit = 1 / sprite.PixelsPerUnit;
        var x = sprite.OffsetX * unit;
        var y = sprite.OffsetY * unit * _up;
        var width = sprite.Width * unit;
        var height = sprite.Height * unit * _up;
        var to = place * _view;
        if (look is null)
        {
            Quad(sprite, to, x, y, width, height, 0, 0, sprite.Width, sprite.Height, Packed(tint), 0);
            return;
        }
        if (look.Outline is { } edge) Outline(sprite, to, x, y, width, height, edge.Faded(edge.A * tint.A));
        Quad(sprite, to, x, y, width, height, 0, 0, sprite.Width, sprite.Height, Packed(tint, look.Glows), _quads.RowOf(look));
    }

    /// <summary>The shape in one colour, moved a little to each side, behind the sprite: the outline may be as wide as it likes.</summary>
    private void Outline(Sprite sprite, in Matrix3x2 to, float x, float y, float width, float height, Color color)
    {
        var tint = Packed(Color.White.Faded(color.A));
        var row = _quads.RowOfCover(color);
        var wide = 2.6f * TargetScale;
        for (var i = 0; i < 8; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 4);
            var moved = to;
            moved.M31 += cos * wide;
            moved.M32 += sin * wide;
            Quad(sprite, moved, x, y, width, height, 0, 0, sprite.Width, sprite.Height, tint, row);
        }
    }

    public override void Stretch(Sprite sprite, in Matrix3x2 place, Box area, Color tint, SpriteLook? look = null)
    {
        var to = place * _view;
        var packed = Packed(tint, look?.Glows == true);
        var row = look is null ? (byte)0 : _quads.RowOf(look);
        if (!sprite.IsSliced)
        {
            Quad(sprite, to, area.X, area.Y, area.Width, area.Height, 0, 0, sprite.Width, sprite.Height, packed, row);
            return;
        }
        var unit = 1 / sprite.PixelsPerUnit;
        // Borders shrink together when the area is too small for both.
        var squeeze = MathF.Min(1, MathF.Min(
            area.Width / MathF.Max(.01f, (sprite.Left + sprite.Right) * unit),
            area.Height / MathF.Max(.01f, (sprite.Top + sprite.Bottom) * unit)));
        unit *= squeeze;
        Span<float> x = [area.X, area.X + (sprite.Left * unit), area.Right - (sprite.Right * unit), area.Right];
        Span<float> y = [area.Y, area.Y + (sprite.Top * unit), area.Bottom - (sprite.Bottom * unit), area.Bottom];
        Span<int> u = [0, sprite.Left, sprite.Width - sprite.Right, sprite.Width];
        Span<int> v = [0, sprite.Top, sprite.Height - sprite.Bottom, sprite.Height];
        for (var j = 0; j < 3; j++)
        {
            if (y[j + 1] - y[j] < .001f) continue;
            for (var i = 0; i < 3; i++)
            {
                if (x[i + 1] - x[i] < .001f) continue;
                Quad(sprite, to, x[i], y[j], x[i + 1] - x[i], y[j + 1] - y[j], u[i], v[j], u[i + 1] - u[i], v[j + 1] - v[j], packed, row);
            }
        }
    }

    public override void Fill(Sprite sprite, in Matrix3x2 place, Box area, Color tint, FillKind kind, float part)
    {
        part = Math.Clamp(part, 0, 1);
        if (part == 0) return;
        if (kind is FillKind.Clockwise or FillKind.AgainstClock)
        {
            FillRound(sprite, place * _view, area, Packed(tint), kind == FillKind.Clockwise, part);
            return;
        }
        var seen = kind switch
        {
            FillKind.LeftToRight => area with { Width = area.Width * part },
            FillKind.RightToLeft => area with { X = area.Right - (area.Width * part), Width = area.Width * part },
            FillKind.TopToBottom => area with { Height = area.Height * part },
            _ => area with { Y = area.Bottom - (area.Height * part), Height = area.Height * part },
        };
        if (sprite.IsSliced)
        {
            // A bar keeps its round ends however short it is.
            Stretch(sprite, place, seen, tint);
            return;
        }
        var across = sprite.Width / area.Width;
        var down = sprite.Height / area.Height;
        Quad(sprite, place * _view, seen.X, seen.Y, seen.Width, seen.Height,
            (seen.X - area.X) * across, (seen.Y - area.Y) * down, seen.Width * across, seen.Height * down, Packed(tint), 0);
    }

    /// <summary>A fan of triangles from the middle, beginning at the top; a triangle is a quad with two equal corners.</summary>
    private void FillRound(Sprite sprite, in Matrix3x2 to, Box area, uint tint, bool clockwise, float part)
    {
        if (_pages[sprite.Page] is not { } page) return;
        var end = part * 8;
        for (var i = 0; i < end; i++)
        {
            var from = OnEdge(i, clockwise);
            var until = OnEdge(MathF.Min(i + 1, end), clockwise);
            var corner = _quads.Add(page, false);
            Put(corner, sprite, to, area, new Vector2(.5f), tint);
            Put(corner + 1, sprite, to, area, from, tint);
            Put(corner + 2, sprite, to, area, until, tint);
            corner[3] = corner[2];
        }
    }

    /// <summary>Eighths of a turn from the top, as a place on the edge of a square from 0 to 1.</summary>
    private static Vector2 OnEdge(float eighths, bool clockwise)
    {
        var (sin, cos) = MathF.SinCos(eighths * MathF.PI / 4);
        var reach = .5f / MathF.Max(MathF.Abs(sin), MathF.Abs(cos));
        return new Vector2(.5f + ((clockwise ? sin : -sin) * reach), .5f - (cos * reach));
    }

    private static void Put(Corner* corner, Sprite sprite, in Matrix3x2 to, Box area, Vector2 part, uint tint)
    {
        var at = Vector2.Transform(new Vector2(area.X + (part.X * area.Width), area.Y + (part.Y * area.Height)), to);
        corner->X = at.X;
        corner->Y = at.Y;
        corner->U = (ushort)((sprite.X + (part.X * sprite.Width)) * Corner.PixelParts);
        corner->V = (ushort)((sprite.Y + (part.Y * sprite.Height)) * Corner.PixelParts);
        corner->Tint = tint;
        corner->Look = 0;
    }

    public override void DrawRectangle(in Matrix3x2 place, Box area, Color color)
    {
        if (_white is null) return;
        Quad(_white, place * _view, area.X, area.Y, area.Width, area.Height,
            _white.Width * .5f, _white.Height * .5f, 0, 0, Packed(color), 0);
    }

    /// <param name="to">Leads to target pixels.</param>
    /// <param name="u">The part of the sprite, in its own pixels; so are v, across and down.</param>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private void Quad(Sprite sprite, in Matrix3x2 to, float x, float y, float width, float height,
        float u, float v, float across, float down, uint tint, byte look)
    {
        var ax = (x * to.M11) + (y * to.M21) + to.M31;
        var ay = (x * to.M12) + (y * to.M22) + to.M32;
        var rx = width * to.M11;
        var ry = width * to.M12;
        var dx = height * to.M21;
        var dy = height * to.M22;
        if (MathF.Max(MathF.Max(ax, ax + rx), MathF.Max(ax + dx, ax + rx + dx)) < _clip.X ||
            MathF.Min(MathF.Min(ax, ax + rx), MathF.Min(ax + dx, ax + rx + dx)) > _clip.Right ||
            MathF.Max(MathF.Max(ay, ay + ry), MathF.Max(ay + dy, ay + ry + dy)) < _clip.Y ||
            MathF.Min(MathF.Min(ay, ay + ry), MathF.Min(ay + dy, ay + ry + dy)) > _clip.Bottom) return;

        if (_pages[sprite.Page] is not { } page) return;
        // A target keeps what is drawn now for later.
        if (_pages.HasLate && !IsInTarget) tint = Faded(tint, _pages.PartOf(sprite.Page));
        var corner = _quads.Add(page, look != 0);
        var left = (ushort)((sprite.X + u) * Corner.PixelParts);
        var top = (ushort)((sprite.Y + v) * Corner.PixelParts);
        var right = (ushort)((sprite.X + u + across) * Corner.PixelParts);
        var bottom = (ushort)((sprite.Y + v + down) * Corner.PixelParts);
        Set(corner, ax, ay, left, top, tint, look);
        Set(corner + 1, ax + rx, ay + ry, right, top, tint, look);
        Set(corner + 2, ax + rx + dx, ay + ry + dy, right, bottom, tint, look);
        Set(corner + 3, ax + dx, ay + dy, left, bottom, tint, look);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static void Set(Corner* corner, float x, float y, ushort u, ushort v, uint tint, byte look)
    {
        corner->X = x;
        corner->Y = y;
        corner->U = u;
        corner->V = v;
        corner->Tint = tint;
        corner->Look = look;
    }

    /// <summary>Multiplied by its alpha. Alpha 0 with a colour adds light, in the same batch as everything else.</summary>
    private uint Packed(in Color tint, bool glows = false)
    {
        if (!glows && tint == _lastTint) return _lastPacked;
        var alpha = Math.Clamp(tint.A, 0, 1) * 255;
        var packed = Part(tint.R * alpha) | (Part(tint.G * alpha) << 8) | (Part(tint.B * alpha) << 16);
        if (glows) return packed;
        _lastTint = tint;
        return _lastPacked = packed | (Part(alpha) << 24);
    }

    /// <summary>Colours are multiplied by their alpha, so all four parts fade alike.</summary>
    private static uint Faded(uint packed, float part) => part >= 1 ? packed
        : Part((packed & 255) * part) | (Part(((packed >> 8) & 255) * part) << 8) | (Part(((packed >> 16) & 255) * part) << 16) | (Part((packed >> 24) * part) << 24);

    private static uint Part(float value) => (uint)(Math.Clamp(value, 0, 255) + .5f);

    public void Dispose()
    {
        _letters?.Dispose();
        _quads.Dispose();
        _pages.Dispose();
    }
}
