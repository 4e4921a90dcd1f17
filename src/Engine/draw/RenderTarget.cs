using Raylib_cs;

namespace Tovrin.Engine;

/// <summary>A picture that the game draws itself and then uses like any sprite: cached ground, previews, blurred backgrounds.</summary>
public sealed class RenderTarget : IDisposable
{
    private readonly PageStack _pages;
    private readonly PageStack? _own;
    private readonly PageTable _table;

    /// <param name="pixelsPerUnit">For its sprite: target pixels for one unit of where it is drawn.</param>
    public RenderTarget(ScreenPainter painter, int width, int height, float pixelsPerUnit = 1)
        : this(painter, new PageStack(painter.Gl, width, height, 1), 0, pixelsPerUnit) => _own = _pages;

    /// <summary>One page of a stack that belongs to somebody else: all its pages are drawn in one call.</summary>
    internal RenderTarget(ScreenPainter painter, PageStack pages, int page, float pixelsPerUnit = 1)
    {
        _pages = pages;
        (Width, Height) = (pages.Width, pages.Height);
        _table = painter.Pages;
        Id = Rlgl.LoadFramebuffer();
        painter.Gl.Attach(Id, pages.Id, page);
        painter.BindTarget();
        Sprite = new Sprite("(drawn)", _table.Add(pages, page), 0, 0, Width, Height, 0, 0, pixelsPerUnit);
    }

    internal uint Id { get; }

    public int Width { get; }

    public int Height { get; }

    /// <summary>Its anchor is the top left.</summary>
    public Sprite Sprite { get; }

    public void Dispose()
    {
        _table.Remove(Sprite.Page);
        Rlgl.UnloadFramebuffer(Id);
        _own?.Dispose();
    }
}
