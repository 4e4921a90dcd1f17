using System.Numerics;

namespace Tovrin.Engine;

/// <summary>A figure of the world among widgets, with an <see cref="Engine.Animator"/> that acts its states. Its feet lie at the object's pivot.</summary>
public sealed class Puppet : Widget, IShowsSprite
{
    /// <summary>What its clips begin with: "Hero_Wick".</summary>
    public string Model { get; set; } = "";

    /// <summary>1 is as large as in the world.</summary>
    public float Zoom { get; set; } = 1;

    public bool IsMirrored { get; set; }

    public Sprite? Sprite { get; set; }

    public Animator Animator => Get<Animator>() ?? Object.Add<Animator>();

    protected override void OnCreated()
    {
        base.OnCreated();
        Animator.UseModel(Model);
    }

    public override void Draw(Painter painter, in WidgetShade shade, in Matrix3x2 place, Box box)
    {
        if (Sprite is null) return;
        var pixels = Painter.WorldPixels * Zoom;
        painter.PushWorld(Matrix3x2.CreateScale(pixels, -pixels) * place);
        painter.Draw(Sprite, Matrix3x2.CreateScale(IsMirrored ? -1 : 1, 1), Tint * shade.Tint, shade.Look);
        painter.PopWorld();
    }
}
