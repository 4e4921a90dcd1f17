namespace Tovrin.Engine;

/// <summary>
/// Texture pages of one size that lie in one texture: whatever is on them can be drawn in one call, in any order.
/// </summary>
internal sealed unsafe class PageStack : IDisposable
{
    private readonly Gl _gl;

    public PageStack(Gl gl, int width, int height, int count)
    {
        (_gl, Width, Height, Count) = (gl, width, height, count);
        Id = gl.CreatePages(width, height, count);
        gl.TextureBytes += Bytes;
    }

    public uint Id { get; }

    public int Width { get; }

    public int Height { get; }

    public int Count { get; }

    public long Bytes => 4L * Width * Height * Count;

    public void Write(int page, int x, int y, int partWidth, int partHeight, void* pixels, int stride = 0) =>
        _gl.Write(Id, page, x, y, partWidth, partHeight, pixels, stride);

    public void Dispose()
    {
        _gl.Delete(Id);
        _gl.TextureBytes -= Bytes;
    }
}
