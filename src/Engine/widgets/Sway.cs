using System.Numerics;

namespace Tovrin.Engine;

/// <summary>Keeps a widget alive: it turns, floats, breathes or blinks. Only the drawing moves, so layout and touches stay as they are.</summary>
public sealed class Sway : Component, IShader
{
    /// <summary>Degrees in a second.</summary>
    public float Spin { get; set; }

    /// <summary>Degrees to each side.</summary>
    public float Rock { get; set; }

    /// <summary>Pixels to each side.</summary>
    public Vector2 Bob { get; set; }

    /// <summary>Share of its size.</summary>
    public float Pulse { get; set; }

    /// <summary>Share of its opacity that comes and goes.</summary>
    public float Blink { get; set; }

    /// <summary>Of one movement there and back.</summary>
    public float Seconds { get; set; } = 2;

    /// <summary>Share of a movement by which it runs ahead.</summary>
    public float Phase { get; set; }

    WidgetShade IShader.Shade(in WidgetShade above, in Matrix3x2 place)
    {
        var wave = (float)Math.Sin(((Clock.RealTime / Seconds) + Phase) * Math.Tau);
        var angle = float.DegreesToRadians((float)(Clock.RealTime * Spin % 360) + (Rock * wave));
        var move = Matrix3x2.CreateScale(1 + (Pulse * wave), place.Translation) * Matrix3x2.CreateRotation(angle, place.Translation) *
                   Matrix3x2.CreateTranslation(Bob * wave);
        return above with
        {
            Tint = above.Tint.Faded(above.Tint.A * (1 - (Blink * (wave + 1) / 2))),
            Place = above.IsMoved ? move * above.Place : move,
            IsMoved = true,
        };
    }
}
