/*
 * Draws the sprite "shadow", loaded when the component is created, at the object's place and in
 * its tint.
 */
using System.Numerics;

namespace Tovrin.Engine;

/// <summary>The soft ellipse under whoever stands on the ground.</summary>
public sealed class GroundShadow : WorldDrawable
{
    private Sprite? _sprite;

    public GroundShadow() => DrawLayer = DrawLayer.Shadows;

    /// <summary>In world units.</summary>
    public float Width { get; set; } = 1.2f;

    public override float Reach => Width;

    protected override void OnCreated() => _sprite = Assets.Load<Sprite>("shadow");

    public override void Draw(Painter painter)
    {
        if (_sprite is null) return;
        // Height keeps the sprite's proportions: one 2.4 wide is halved for a Width of 1.2.
        var scale = Width / _sprite.Size.X;
        painter.Draw(_sprite, new Matrix3x2(scale, 0, 0, scale, 0, 0) * Object.WorldMatrix, Tint);
    }
}
