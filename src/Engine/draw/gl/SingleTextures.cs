namespace Tovrin.Engine;

/// <summary>Textures for one page each: for those that are too large for the <see cref="SharedStack"/>, or find no room in it.</summary>
internal sealed class SingleTextures(Gl gl, StackMaker maker) : IDisposable
{
    private const long MostBytes = 128 << 20;

    private readonly SortedDictionary<int, PageStack> _textures = [];

    /// <summary>Those that have one, in the order of their numbers.</summary>
    public IEnumerable<int> Pages => _textures.Keys;

    public bool HasRoomFor(SheetPage file) => _textures.Values.Sum(static texture => texture.Bytes) + file.Bytes <= MostBytes;

    /// <param name="isAside">It is made beside the picture, which goes on without it for a moment.</param>
    public PagePlace Add(int page, SheetPage file, bool isAside) => new(_textures[page] = new PageStack(gl, file.Width, file.Height, 1, isAside ? maker : null), 0);

    /// <summary>Does nothing for a page that has none.</summary>
    public void Delete(int page)
    {
        if (_textures.Remove(page, out var texture)) texture.Dispose();
    }

    public void Dispose()
    {
        foreach (var texture in _textures.Values) texture.Dispose();
    }
}
