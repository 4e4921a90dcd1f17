using System.Numerics;

namespace Tovrin.Engine;

/// <summary>
/// A sprite in the object's rectangle. One with borders is stretched, any other keeps its proportions inside it.
/// Without a sprite it is a rectangle in its tint.
/// </summary>
public class Picture : Widget, IShowsSprite
{
    private Sprite? _sprite;
    private float _zoom = 1;

    public Picture() => CatchesTouches = true;

    public Sprite? Sprite
    {
        get => _sprite;
        set
        {
            if (_sprite == value) return;
            _sprite = value;
            ContentChanged();
        }
    }

    /// <summary>Fills the rectangle even if that distorts it.</summary>
    public bool IsStretched { get; set; }

    public bool IsMirrored { get; set; }

    /// <summary>The size it asks for, beside the sprite's own.</summary>
    public float Zoom
    {
        get => _zoom;
        set
        {
            _zoom = value;
            ContentChanged();
        }
    }

    /// <summary>How much of it is seen, from 0 to 1, on the way that <see cref="FillKind"/> tells.</summary>
    public float Part { get; set; } = 1;

    public FillKind FillKind { get; set; }

    /// <summary>In prefabs "grey" or "light", which adds light to what is behind it.</summary>
    public SpriteLook? Look { get; set; }

    /// <summary>Nothing is drawn while there is no sprite, for icons that come later.</summary>
    public bool HidesWithoutSprite { get; set; }

    public override Vector2? Measure(Room room)
    {
        if (_sprite is null) return null;
        var size = _sprite.Size * _zoom;
        if (size.X <= 0 || size.Y <= 0 || _sprite.IsSliced) return size;
        if (room.IsWidthFixed) size *= room.Width / size.X;
        else if (room.IsHeightFixed) size *= room.Height / size.Y;
        return size;
    }

    public override void Draw(Painter painter, in WidgetShade shade, in Matrix3x2 place, Box box)
    {
        var tint = Tint * shade.Tint;
        if (tint.A <= 0 || Part <= 0) return;
        if (_sprite is null)
        {
            if (!HidesWithoutSprite) painter.DrawRectangle(place, Cut(box), tint);
            return;
        }
        if ((shade.HasGreyPlates || (Look ?? shade.Look) is { Grey: 1 }) && ButtonFeel.Current.GreyPlateOf(_sprite) is { } grey)
        {
            painter.Stretch(grey, place, box, shade.Tint.Faded(tint.A));
            return;
        }
        if (!_sprite.IsSliced && !IsStretched) box = Fitted(box, _sprite.Size);
        var at = IsMirrored ? Matrix3x2.CreateScale(-1, 1, box.Middle) * place : place;
        if (Part >= 1) painter.Stretch(_sprite, at, box, tint, Look ?? shade.Look);
        else painter.Fill(_sprite, at, box, tint, FillKind, Part);
    }

    private Box Cut(Box box) => FillKind switch
    {
        FillKind.LeftToRight => box with { Width = box.Width * Part },
        FillKind.TopToBottom => box with { Height = box.Height * Part },
        FillKind.RightToLeft => box with { X = box.X + (box.Width * (1 - Part)), Width = box.Width * Part },
        FillKind.BottomToTop => box with { Y = box.Y + (box.Height * (1 - Part)), Height = box.Height * Part },
        _ => box,
    };

    /// <summary>The largest box of these proportions in the middle of another.</summary>
    public static Box Fitted(Box box, Vector2 size)
    {
        if (size.X <= 0 || size.Y <= 0) return box;
        var scale = MathF.Min(box.Width / size.X, box.Height / size.Y);
        var fitted = size * scale;
        return new Box(box.X + ((box.Width - fitted.X) / 2), box.Y + ((box.Height - fitted.Y) / 2), fitted.X, fitted.Y);
    }
}
