using Raylib_cs;

namespace Tovrin.Engine;

/// <summary>
/// A page of the atlas, the letters, or a picture that the game draws itself. Where the card has no room for it, it is smaller than
/// its users believe, and only looks softer.
/// </summary>
internal sealed unsafe class PageTexture : IDisposable
{
    private readonly Gl _gl;

    public PageTexture(Gl gl, int width, int height)
    {
        (_gl, Width, Height) = (gl, width, height);
        while ((Id = gl.CreateTexture(RealWidth, RealHeight)) == 0 && Math.Max(RealWidth, RealHeight) > 1) Halvings++;
        gl.TextureBytes += Bytes;
    }

    public uint Id { get; }

    public int Width { get; }

    public int Height { get; }

    /// <summary>How often its width and height were halved until the card took it.</summary>
    public int Halvings { get; private set; }

    public long Bytes => 4L * RealWidth * RealHeight;

    private int Step => 1 << Halvings;

    private int RealWidth => Parts(Width, Step);

    private int RealHeight => Parts(Height, Step);

    /// <param name="pixels">Row by row, with nothing between them. They may be changed.</param>
    public void Write(int x, int y, int width, int height, void* pixels)
    {
        if (Halvings > 0) (x, y, width, height) = Thin(new Span<uint>(pixels, width * height), x, y, width, height, Step);
        if (width == 0 || height == 0) return;
        _gl.WrittenBytes += 4L * width * height;
        Rlgl.UpdateTexture(Id, x, y, width, height, PixelFormat.UncompressedR8G8B8A8, pixels);
    }

    /// <summary>Moves every so-many-th pixel of the page to the front.</summary>
    /// <returns>The part of the smaller page that they fill.</returns>
    internal static (int X, int Y, int Width, int Height) Thin(Span<uint> pixels, int x, int y, int width, int height, int step)
    {
        var (left, top) = (Parts(x, step), Parts(y, step));
        var (across, down) = (Parts(x + width, step) - left, Parts(y + height, step) - top);
        for (var row = 0; row < down; row++)
            for (var column = 0; column < across; column++)
                pixels[(row * across) + column] = pixels[((((top + row) * step) - y) * width) + ((left + column) * step) - x];
        return (left, top, across, down);
    }

    private static int Parts(int length, int step) => (length + step - 1) / step;

    public void Dispose()
    {
        Rlgl.UnloadTexture(Id);
        _gl.TextureBytes -= Bytes;
    }
}
