using System.Numerics;

namespace Tovrin.Engine;

/// <summary>Fills a rectangle of the world with copies of a sprite: wallpaper, water. Only the copies that are seen cost anything.</summary>
public sealed class TiledSprite : WorldDrawable
{
    /// <summary>Neighbours overlap by this share, so that no seam shows.</summary>
    private const float Overlap = 1.0012f;

    /// <summary>Untrimmed, and anchored in its middle.</summary>
    public Sprite? Sprite { get; set; }

    /// <summary>Copies across, around the object's place, and upwards from there.</summary>
    public Vector2 Count { get; set; } = Vector2.One;

    public override float Reach => Sprite is null ? 0 : (Sprite.Size * Count).Length();

    public override void Draw(Painter painter)
    {
        if (Sprite is null) return;
        var (size, seen) = (Sprite.Size, WorldDrawables.Visible);
        var corner = Object.Position - new Vector2(size.X * Count.X / 2, 0);
        for (var y = MathF.Max(0, MathF.Floor((seen.Y - corner.Y) / size.Y)); y < Count.Y && corner.Y + (y * size.Y) < seen.Bottom; y++)
            for (var x = MathF.Max(0, MathF.Floor((seen.X - corner.X) / size.X)); x < Count.X && corner.X + (x * size.X) < seen.Right; x++)
                painter.Draw(Sprite, Matrix3x2.CreateScale(Overlap) * Matrix3x2.CreateTranslation(corner + (new Vector2(x + 0.5f, y + 0.5f) * size)), Tint);
    }
}
