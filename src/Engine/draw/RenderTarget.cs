using Raylib_cs;

namespace Tovrin.Engine;

/// <summary>A picture that the game draws itself and then uses like any sprite: cached ground, previews, blurred backgrounds.</summary>
public sealed class RenderTarget : IDisposable
{
    private readonly Action? _giveBack;
    private readonly PageTable _table;

    /// <param name="pixelsPerUnit">For its sprite: target pixels for one unit of where it is drawn.</param>
    public RenderTarget(ScreenPainter painter, int width, int height, float pixelsPerUnit = 1)
        : this(painter, new PageStack(painter.Gl, width, height, 1), 0, width, height, static pages => pages.Dispose(), pixelsPerUnit) { }

    /// <summary>One page of a stack that belongs to somebody else: all its pages are drawn in one call.</summary>
    internal RenderTarget(ScreenPainter painter, PageStack pages, int page) : this(painter, pages, page, pages.Width, pages.Height, null, 1) { }

    /// <param name="width">Of its sprite, which may be smaller than the page.</param>
    /// <param name="giveBack">What becomes of the stack in the end, if this is its only user.</param>
    internal RenderTarget(ScreenPainter painter, PageStack pages, int page, int width, int height, Action<PageStack>? giveBack, float pixelsPerUnit = 1)
    {
        (Width, Height) = (pages.Width, pages.Height);
        if (giveBack is not null) _giveBack = () => giveBack(pages);
        _table = painter.Pages;
        Id = Rlgl.LoadFramebuffer();
        painter.Gl.Attach(Id, pages.Id, page);
        painter.BindTarget();
        Sprite = new Sprite("(drawn)", _table.Add(pages, page), 0, 0, width, height, 0, 0, pixelsPerUnit);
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
        _giveBack?.Invoke();
    }
}
