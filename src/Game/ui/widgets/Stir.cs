namespace Tovrin;

/// <summary>Beside the button of a drawn thing: the thing wobbles while the pointer is over it.</summary>
public sealed class Stir : Component, IShader
{
    private const float SwingsPerSecond = 2.2f, EasingSeconds = 0.15f;

    private float _strength;

    /// <summary>Degrees to each side.</summary>
    public float Rock { get; set; } = 4;

    /// <summary>Shown only under the pointer.</summary>
    public SceneObject? StirHint { get; set; }

    WidgetShade IShader.Shade(in WidgetShade above, in Matrix3x2 place)
    {
        if (_strength <= 0) return above;
        var angle = float.DegreesToRadians(Rock * _strength * (float)Math.Sin(Clock.RealTime * SwingsPerSecond * Math.Tau));
        var move = Matrix3x2.CreateScale(1 + (0.01f * Rock * _strength), place.Translation) * Matrix3x2.CreateRotation(angle, place.Translation);
        return above with { Place = above.IsMoved ? move * above.Place : move, IsMoved = true };
    }

    protected override void OnStep()
    {
        var isOver = Touches.Hovered is Button { IsEnabled: true } button && button.Object == Object;
        _strength = Math.Clamp(_strength + ((isOver ? 1 : -1) * Clock.RealDelta / EasingSeconds), 0, 1);
        StirHint?.SetActive(isOver);
    }
}
