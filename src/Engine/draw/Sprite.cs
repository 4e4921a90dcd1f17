using System.Numerics;

namespace Tovrin.Engine;

/// <summary>
/// One picture of the atlas. Its anchor lies at the object's place; sizes are in units of where it is drawn: world units
/// for what stands in the world, canvas pixels for widgets.
/// </summary>
public sealed record Sprite(string Name, int Page, int X, int Y, int Width, int Height, float OffsetX, float OffsetY, float PixelsPerUnit)
{
    /// <summary>Borders that keep their size when the picture is stretched, in atlas pixels; all 0 for a plain one.</summary>
    public int Left { get; init; }

    public int Top { get; init; }

    public int Right { get; init; }

    public int Bottom { get; init; }

    public bool IsSliced => Left + Top + Right + Bottom > 0;

    /// <summary>Its size in units.</summary>
    public Vector2 Size => new Vector2(Width, Height) / PixelsPerUnit;
}
