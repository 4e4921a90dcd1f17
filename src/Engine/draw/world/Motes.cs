using System.Numerics;

namespace Tovrin.Engine;

/// <summary>Embers, smoke, glitter or rain: copies of a sprite that drift from the object's place, swell and fade, for ever.</summary>
public sealed class Motes : WorldDrawable
{
    private int _seed;

    public Sprite? Sprite { get; set; }

    public SpriteLook? Look { get; set; }

    public int Count { get; set; } = 5;

    /// <summary>Of one mote's life.</summary>
    public float Seconds { get; set; } = 2;

    /// <summary>How far one gets in its life, in world units.</summary>
    public Vector2 Way { get; set; } = new(0, 1.5f);

    /// <summary>How far beside the object's place one may begin.</summary>
    public Vector2 Spread { get; set; } = new(0.3f, 0);

    /// <summary>Its scale at the beginning and at the end.</summary>
    public Vector2 Growth { get; set; } = new(0.3f, 0.1f);

    public override float Reach => (Way.Length() + Spread.Length() + 1) * MathF.Abs(Object.WorldScale.X);

    // No two fires burn alike; and what is only seen leaves the game's own dice alone.
    protected override void OnCreated() => _seed = WorldDrawables.All.Count;

    public override void Draw(Painter painter)
    {
        if (Sprite is null) return;
        for (var i = 0; i < Count; i++)
        {
            var age = (Clock.Time / Seconds) + ((float)i / Count);
            var (life, part) = (((int)age * Count) + i, (float)(age % 1));
            var aside = new Vector2(SmoothNoise.Cell(life, _seed), SmoothNoise.Cell(_seed + 1, life)) * 2 - Vector2.One;
            var place = (aside * Spread) + (Way * part) + new Vector2(MathF.Sin((part * 6) + life) * 0.12f * part, 0);
            var opacity = MathF.Min(part * 6, 1) * MathF.Min((1 - part) * 2, 1);
            var to = Matrix3x2.CreateScale(float.Lerp(Growth.X, Growth.Y, part)) * Matrix3x2.CreateTranslation(place) * Object.WorldMatrix;
            painter.Draw(Sprite, to, Tint.Faded(Tint.A * opacity), Look);
        }
    }
}
