using Raylib_cs;

namespace Tovrin.Engine;

/// <summary>A picture that the game draws itself and then uses like any sprite: cached ground, previews, blurred backgrounds.</summary>
public sealed class RenderTarget : IDisposable
{
    private readonly PageStack _pages;
    private readonly PageTable _table;

    /// <param name="pixelsPerUnit">For its sprite: target pixels for one unit of where it is drawn.</param>
    public RenderTarget(ScreenPainter painter, int width, int height, float pixelsPerUnit = 1)
    {
        (Width, Height) = (width, height);
        _table = painter.Pages;
        _pages = new PageStack(painter.Gl, width, height, 1);
        Id = Rlgl.LoadFramebuffer();
        painter.Gl.Attach(Id, _pages.Id, 0);
        Rlgl.DisableFramebuffer();
        Sprite = new Sprite("(drawn)", _table.Add(_pages, 0), 0, 0, width, height, 0, 0, pixelsPerUnit);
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
        _pages.Dispose();
    }
}
