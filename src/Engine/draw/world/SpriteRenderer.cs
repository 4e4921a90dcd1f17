using System.Numerics;

namespace Tovrin.Engine;

/// <summary>Whatever shows one sprite and can be told another: animations play on it.</summary>
public interface IShowsSprite
{
    Sprite? Sprite { get; set; }
}

/// <summary>Shows a sprite in the world at the object's place.</summary>
public class SpriteRenderer : WorldDrawable, IShowsSprite
{
    private Sprite? _sprite;
    private float _reach;

    public Sprite? Sprite
    {
        get => _sprite;
        set
        {
            if (_sprite == (object?)value) return;
            _sprite = value;
            _reach = value is null ? 0 : MathF.Max(
                MathF.Max(MathF.Abs(value.OffsetX), MathF.Abs(value.OffsetX + value.Width)),
                MathF.Max(MathF.Abs(value.OffsetY), MathF.Abs(value.OffsetY + value.Height))) / value.PixelsPerUnit * 1.5f;
        }
    }

    public SpriteLook? Look { get; set; }

    public bool Mirrored { get; set; }

    /// <summary>It pales while it hides somebody who is <see cref="KeptInSight"/>.</summary>
    public bool GivesWay { get; set; }

    /// <summary>Below 1 while it gives way.</summary>
    public float Opacity => GivesWay && _sprite is not null
        ? KeptInSight.OpacityOf(Object.Position, _sprite.Size * Vector2.Abs(new Vector2(Object.WorldMatrix.M11, Object.WorldMatrix.M22)))
        : 1;

    /// <summary>Lifts the drawing above the place on the ground: jumps, and things on shelves.</summary>
    public float Lift { get; set; }

    public override float Reach
    {
        get
        {
            var to = Object.WorldMatrix;
            return (_reach * MathF.Max(1, MathF.Max(MathF.Abs(to.M11), MathF.Abs(to.M22)))) + MathF.Abs(Lift);
        }
    }

    public override void Draw(Painter painter)
    {
        if (_sprite is null) return;
        var place = Object.WorldMatrix;
        if (Mirrored)
        {
            place.M11 = -place.M11;
            place.M12 = -place.M12;
        }
        place.M32 += Lift;
        painter.Draw(_sprite, place, Tint.Faded(Tint.A * Opacity), Look);
    }
}
