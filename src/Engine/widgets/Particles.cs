using System.Numerics;

namespace Tovrin.Engine;

/// <summary>Sparks among widgets. They are born inside the rectangle, fly apart, swell and fade; in real time.</summary>
public sealed class Particles : Widget
{
    private static readonly SpriteLook Light = new() { Glows = true };

    private readonly List<Spark> _sparks = [];

    // Their own, so that a glitter never changes what the game draws by lot.
    private readonly Random _random = new(17);
    private float _due;

    private readonly record struct Spark(Vector2 Start, Vector2 Speed, float Size, float Turn, double Born);

    public Sprite? Sprite { get; set; }

    /// <summary>How many are born in a second.</summary>
    public float Rate { get; set; }

    /// <summary>How many are born at once when it begins to play.</summary>
    public int Burst { get; set; }

    /// <summary>Seconds.</summary>
    public float Life { get; set; } = 1;

    /// <summary>Of the largest, in pixels.</summary>
    public float SparkSize { get; set; } = 24;

    /// <summary>Pixels in a second, in any direction.</summary>
    public float Speed { get; set; } = 30;

    /// <summary>Added to the speed of all.</summary>
    public Vector2 Drift { get; set; }

    public bool Glows { get; set; } = true;

    /// <summary>Sparks stay where they were born when the object moves on.</summary>
    public bool LeavesTrail { get; set; }

    public bool PlaysAtOnce { get; set; } = true;

    public bool IsPlaying { get; private set; }

    public void Play()
    {
        IsPlaying = true;
        _due = Burst;
    }

    /// <summary>Those in the air live on.</summary>
    public void Stop() => IsPlaying = false;

    protected override void OnSwitchedOn()
    {
        base.OnSwitchedOn();
        if (PlaysAtOnce) Play();
    }

    protected override void OnSwitchedOff()
    {
        Stop();
        _sparks.Clear();
    }

    protected internal override void OnLateStep()
    {
        while (_sparks.Count > 0 && Clock.RealTime - _sparks[0].Born >= Life) _sparks.RemoveAt(0);
        if (!IsPlaying) return;
        for (_due += Rate * Clock.RealDelta; _due >= 1; _due--) Emit();
    }

    private void Emit()
    {
        var box = Layout.Box;
        var start = new Vector2(box.X, box.Y) + (box.Size * new Vector2(_random.NextSingle(), _random.NextSingle()));
        if (LeavesTrail) start = Vector2.Transform(start, Object.WorldMatrix);
        var (sin, cos) = MathF.SinCos(_random.NextSingle() * MathF.Tau);
        var speed = (new Vector2(cos, sin) * Speed * (0.4f + (0.6f * _random.NextSingle()))) + Drift;
        _sparks.Add(new Spark(start, speed, SparkSize * (0.5f + (0.5f * _random.NextSingle())), _random.NextSingle() - 0.5f, Clock.RealTime));
    }

    public override void Draw(Painter painter, in WidgetShade shade, in Matrix3x2 place, Box box)
    {
        if (Sprite is null) return;
        var tint = Tint * shade.Tint;
        foreach (var spark in _sparks)
        {
            var age = (float)(Clock.RealTime - spark.Born);
            var strength = MathF.Sin(MathF.Sqrt(Math.Clamp(age / Life, 0, 1)) * MathF.PI);
            var size = spark.Size * (0.3f + (0.7f * strength));
            var at = Matrix3x2.CreateRotation(spark.Turn * age * 3) * Matrix3x2.CreateTranslation(spark.Start + (spark.Speed * age));
            painter.Stretch(Sprite, LeavesTrail ? at : at * place, new Box(-size / 2, -size / 2, size, size), tint.Faded(tint.A * strength), Glows ? Light : null);
        }
    }
}
