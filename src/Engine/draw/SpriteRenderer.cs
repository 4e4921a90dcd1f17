/*
 * Passes its sprite and tint to the painter under the object's world matrix.
 */
namespace Tovrin.Engine;

/// <summary>Shows a sprite in the world at the object's place.</summary>
public class SpriteRenderer : WorldDrawable
{
    public Sprite? Sprite { get; set; }

    public SpriteLook? Look { get; set; }

    public bool Mirrored { get; set; }

    public override void Draw(Painter painter)
    {
        if (Sprite is null) return;
        var place = Object.WorldMatrix;
        if (Mirrored)
        {
            // Negating the x row flips the picture about its anchor; M31 and M32 stay, so it keeps
            // its place.
            place.M11 = -place.M11;
            place.M12 = -place.M12;
        }
        painter.Draw(Sprite, place, Tint, Look);
    }
}
