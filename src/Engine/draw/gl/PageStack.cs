namespace Tovrin.Engine;

/// <summary>
/// Texture pages of one size that lie in one texture: whatever is on them can be drawn in one call, in any order.
/// </summary>
internal sealed unsafe class PageStack : IDisposable
{
    private readonly Gl _gl;
    private readonly Task<uint>? _made;
    private uint _id;

    /// <param name="maker">Has it made beside the picture; otherwise it is there at once.</param>
    public PageStack(Gl gl, int width, int height, int count, StackMaker? maker = null)
    {
        (_gl, Width, Height, Count) = (gl, width, height, count);
        _made = maker?.Make(width, height, count);
        if (maker is null) _id = gl.CreatePages(width, height, count);
        gl.TextureBytes += Bytes;
    }

    /// <summary>Whoever uses it earlier waits.</summary>
    public bool IsReady => _id != 0 || _made!.IsCompleted;

    public uint Id
    {
        get
        {
            if (_id == 0 && (_id = _made!.Result) == 0) _id = _gl.CreatePages(Width, Height, Count);
            return _id;
        }
    }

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
