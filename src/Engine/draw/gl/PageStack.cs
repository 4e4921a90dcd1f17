namespace Tovrin.Engine;

/// <summary>
/// Texture pages of one size that lie in one texture: whatever is on them can be drawn in one call, in any order.
/// </summary>
internal sealed unsafe class PageStack : IDisposable
{
    private readonly Gl _gl;
    private readonly StackMaker? _maker;
    private readonly Task<uint>? _made;
    private uint _id;

    /// <param name="maker">Has it made beside the picture; otherwise it is there at once.</param>
    public PageStack(Gl gl, int width, int height, int count, StackMaker? maker = null)
    {
        (_gl, Width, Height, Count) = (gl, width, height, count);
        _maker = maker;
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

    public int Count { get; private set; }

    public long Bytes => 4L * Width * Height * Count;

    public void Write(int page, int x, int y, int partWidth, int partHeight, void* pixels, int stride = 0) =>
        _gl.Write(Id, page, x, y, partWidth, partHeight, pixels, stride);

    /// <summary>To the same place on another page.</summary>
    public void Copy(int from, int to, Box part) => _gl.CopyPart((Id, from), (Id, to), part);

    /// <summary>Becomes the larger one, which takes in its pages: whatever lies on them keeps its place.</summary>
    public void GrowInto(PageStack larger)
    {
        for (var page = 0; page < Count; page++) _gl.CopyPart((Id, page), (larger.Id, page), new Box(0, 0, Width, Height));
        _gl.TextureBytes -= Bytes;
        if (larger._made is { Result: not 0 }) larger._maker!.Delete(Id);
        else _gl.Delete(Id);
        (_id, Count) = (larger.Id, larger.Count);
    }

    public void Dispose()
    {
        _gl.Delete(Id);
        _gl.TextureBytes -= Bytes;
    }
}
