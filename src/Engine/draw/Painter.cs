using System.Numerics;

namespace Tovrin.Engine;

/// <summary>
/// Takes the drawing orders of one frame. Matrices lead to the painter's own space: world units under a camera, canvas pixels
/// among widgets. Headless there is none, and nothing is drawn.
/// </summary>
public abstract class Painter
{
    /// <summary>Canvas pixels of one world unit while the camera neither zooms in nor out.</summary>
    public const float WorldPixels = 51.2f;

    /// <summary>The sprite with its anchor at the matrix' origin.</summary>
    public abstract void Draw(Sprite sprite, in Matrix3x2 place, Color tint, SpriteLook? look = null);

    /// <summary>The sprite stretched over a rectangle; its borders keep their size.</summary>
    public abstract void Stretch(Sprite sprite, in Matrix3x2 place, Box area, Color tint, SpriteLook? look = null);

    /// <summary>Only a part of it: bars and timers. Part runs from 0 to 1.</summary>
    public abstract void Fill(Sprite sprite, in Matrix3x2 place, Box area, Color tint, FillKind kind, float part);

    /// <summary>A text with its top left at (x, y) of the place.</summary>
    public abstract void Draw(TextBlock text, in Matrix3x2 place, Vector2 topLeft, Color tint);

    public abstract void DrawRectangle(in Matrix3x2 place, Box area, Color color);

    /// <summary>Until the matching <see cref="PopMask"/> only what lies inside is seen. Masks nest.</summary>
    public abstract void PushMask(in Matrix3x2 place, Box area);

    /// <summary>
    /// A mask with a soft edge: a rectangle with round corners, up to a circle. With <paramref name="outside"/> only what
    /// lies outside is seen, as for a dark cover with a hole. Inside another soft mask only the inner one counts.
    /// </summary>
    public abstract void PushSoftMask(in Matrix3x2 place, Box area, float corner, float feather, bool outside = false);

    /// <summary>Ends the last mask of either kind.</summary>
    public abstract void PopMask();

    /// <summary>
    /// Until <see cref="PopWorld"/> matrices lead to world units with y up: heroes and effects shown among widgets.
    /// </summary>
    /// <param name="view">Leads from world units to the present space.</param>
    public abstract void PushWorld(in Matrix3x2 view);

    public abstract void PopWorld();
}

public enum FillKind
{
    LeftToRight,
    RightToLeft,
    BottomToTop,
    TopToBottom,
    Clockwise,
    AgainstClock,
}

/// <summary>A rectangle; among widgets y points down.</summary>
public readonly record struct Box(float X, float Y, float Width, float Height)
{
    public float Right => X + Width;

    public float Bottom => Y + Height;

    public Vector2 Middle => new(X + (Width / 2), Y + (Height / 2));

    public Vector2 Size => new(Width, Height);

    public bool Contains(Vector2 point) => point.X >= X && point.X <= Right && point.Y >= Y && point.Y <= Bottom;

    public bool Meets(Box other) => X < other.Right && other.X < Right && Y < other.Bottom && other.Y < Bottom;
}

/// <summary>What the sprite shader can do beside tinting. Shared objects: drawing with the same one stays in one batch.</summary>
public sealed record SpriteLook
{
    /// <summary>0 to 1: how far it is covered by <see cref="FlashColor"/>, as when hit.</summary>
    public float Flash { get; init; }

    public Color FlashColor { get; init; } = Color.White;

    public float Grey { get; init; }

    public Color? Outline { get; init; }

    /// <summary>Adds light instead of covering: glows and sparks.</summary>
    public bool Glows { get; init; }

    /// <summary>Up to three colours of the drawing and what takes their place.</summary>
    public IReadOnlyList<(Color From, Color To)> Swaps { get; init; } = [];
}
