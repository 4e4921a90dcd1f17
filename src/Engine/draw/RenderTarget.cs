using Raylib_cs;

namespace Tovrin.Engine;

/// <summary>A picture that the game draws itself and then uses like any sprite: cached ground, previews, blurred backgrounds.</summary>
public sealed class RenderTarget : IDisposable
{
    private readonly PageTable _table;

    /// <param name="pixelsPerUnit">For its sprite: target pixels for one unit of where it is drawn.</param>
    public RenderTarget(ScreenPainter painter, int width, int height, float pixelsPerUnit = 1)
    {
        _table = painter.Pages;
        Texture = new PageTexture(painter.Gl, width, height);
        Id = Rlgl.LoadFramebuffer();
        Rlgl.FramebufferAttach(Id, Texture.Id, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        painter.BindTarget();
        Sprite = new Sprite("(drawn)", _table.Add(Texture), 0, 0, width, height, 0, 0, pixelsPerUnit);
    }

    internal uint Id { get; }

    internal PageTexture Texture { get; }

    public int Width => Texture.Width;

    public int Height => Texture.Height;

    /// <summary>Its anchor is the top left.</summary>
    public Sprite Sprite { get; }

    public void Dispose()
    {
        _table.Remove(Sprite.Page);
        Rlgl.UnloadFramebuffer(Id);
        Texture.Dispose();
    }
}
