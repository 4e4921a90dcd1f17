/*
 * Collects page numbers by sending the canvases through a painter whose sprite methods record the
 * sprite's page and whose other methods do nothing. Each search uses a new painter, so results
 * don't mix.
 */
using System.Numerics;

namespace Tovrin.Engine;

/// <summary>Draws nothing, and notes the atlas pages that a picture needs.</summary>
internal sealed class PagesInSight : Painter
{
    /// <summary>
    /// A set, since many sprites share a page: pages 3, 1, 3 give 1, 3.
    /// </summary>
    private readonly SortedSet<int> _pages = [];

    /// <summary>Those of all that is on the canvases now.</summary>
    public static IReadOnlyCollection<int> Find()
    {
        var painter = new PagesInSight();
        Canvases.Draw(painter);
        return painter._pages;
    }

    /// <summary>
    /// Tint and place are ignored, so even a fully transparent sprite that arrives here counts.
    /// </summary>
    public override void Draw(Sprite sprite, in Matrix3x2 place, Color tint, SpriteLook? look = null) => _pages.Add(sprite.Page);

    public override void Stretch(Sprite sprite, in Matrix3x2 place, Box area, Color tint, SpriteLook? look = null) => _pages.Add(sprite.Page);

    public override void Fill(Sprite sprite, in Matrix3x2 place, Box area, Color tint, FillKind kind, float part) => _pages.Add(sprite.Page);

    public override void Draw(TextBlock text, in Matrix3x2 place, Vector2 topLeft, Color tint) { }

    public override void DrawRectangle(in Matrix3x2 place, Box area, Color color) { }

    /// <summary>
    /// Without clipping, sprites outside a mask count too.
    /// </summary>
    public override void PushMask(in Matrix3x2 place, Box area) { }

    public override void PushSoftMask(in Matrix3x2 place, Box area, float corner, float feather, bool outside = false) { }

    public override void PopMask() { }

    public override void PushWorld(in Matrix3x2 view) { }

    public override void PopWorld() { }
}
