namespace Tovrin.Engine;

/// <summary>
/// Texture pages of one size that lie in one texture: whatever is on them can be drawn in one call, in any order.
/// </summary>
internal sealed unsafe class PageStack(Gl gl, int width, int height, int count) : IDisposable
{
    public uint Id { get; } = gl.CreatePages(width, height, count);

    public int Width => width;

    public int Height => height;

    public int Count => count;

    public void Write(int page, int x, int y, int partWidth, int partHeight, void* pixels, int stride = 0) =>
        gl.Write(Id, page, x, y, partWidth, partHeight, pixels, stride);

    public void Dispose() => gl.Delete(Id);
}
