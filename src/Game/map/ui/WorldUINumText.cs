namespace Tovrin;

/// <summary>A number that jumps out of whoever was hit, hangs in the air for a moment, and fades.</summary>
public class WorldUINumText : Component
{
    private const float Seconds = 0.8f;
    private const float JumpHeight = 0.9f;
    private const float GainReach = 5;
    private const uint GiantSpots = 10;
    private static readonly float[] Fan = [0, 1.1f, -1.1f, 0.55f, -0.55f];
    private static readonly Held<uint> Turn = new(() => 0);
    private static readonly Held<Dictionary<string, WorldUINumText>> Gains = new(() => []);
    private string? _kind;
    private int _sum;
    private float _size = 1;
    private float _speed = 1;
    private float _drift;
    private float _part;

    public Label worldText { get; set; } = null!;

    /// <summary>Where in the world it sets out: the camera may move on meanwhile.</summary>
    public Vector2 Place { get; set; }

    /// <summary>Over an actor's head; all over a giant's chest, whose head has signs of its own.</summary>
    public static void Show(Actor actor, string text, Color color, float size, float speed)
    {
        var place = actor.Body is { Girth: > 0.3f } giant
            ? giant.Heart + Spot(Turn.Value % GiantSpots)
            : (actor.UI?.Object.Position ?? actor.GetCenterPosition()) + new Vector2(0, 0.3f);
        Show<WorldUINumText>(place, text, color, size, speed, true);
    }

    /// <summary>Each lies far from the one before.</summary>
    private static Vector2 Spot(uint turn) => new Vector2(0.62f * MathF.Sqrt(turn + 1), 0).Turned(turn * 137.5f);

    public static void Show<T>(Vector2 place, string text, Color color, float size, float speed, bool isRandPos) where T : WorldUINumText
    {
        if (WorldCamera.Main is null || PoolManager.WorldUIPool.Spawn<T>() is not { } number) return;
        number.Place = place;
        number.SetFloatingText(text, color, size, speed, isRandPos);
    }

    /// <summary>Gains of one kind that come close together count up in one number, instead of covering each other.</summary>
    /// <param name="before">Stands before the sum.</param>
    public static void ShowGain(string kind, Vector2 place, string before, int amount, Color color, float size, float speed)
    {
        if (WorldCamera.Main is null) return;
        var number = Gains.Value.GetValueOrDefault(kind);
        if (number is { IsActive: true, _part: < 0.5f } && number._kind == kind && Vector2.Distance(number.Place, place) < GainReach)
        {
            number._sum += amount;
            number.worldText.Text = before + number._sum;
            return;
        }
        if ((number = PoolManager.WorldUIPool.Spawn<WorldUINumText>()) is null) return;
        number.Place = place;
        number.SetFloatingText(before + amount, color, size, speed, false);
        (number._kind, number._sum, Gains.Value[kind]) = (kind, amount, number);
    }

    public virtual void SetFloatingText(string str, Color color, float size, float speed, bool isRandPos)
    {
        worldText.Text = str;
        worldText.Color = color;
        (_size, _speed, _part, _drift, _kind) = (size, speed, 0, 0, null);
        if (isRandPos)
        {
            Place += new Vector2(Chance.Range(-0.24f, 0.24f), Chance.Range(-0.08f, 0.08f));
            // Numbers of one moment fan out, so that each can be read.
            _drift = Fan[Turn.Value++ % Fan.Length];
        }
        Pose();
    }

    public void EndFloating() => PoolManager.WorldUIPool.Despawn(this);

    protected override void OnLateStep()
    {
        _part += Clock.Delta * _speed / Seconds;
        if (_part >= 1) EndFloating();
        else Pose();
    }

    private void Pose()
    {
        if (WorldCamera.Main is not { } camera) return;
        var age = _part * Seconds / _speed;
        var jump = Ease.OutBack.At(MathF.Min(age / 0.35f, 1));
        Object.Position = camera.ToCanvas(Place + new Vector2(_drift * Ease.OutCubic.At(_part), (JumpHeight * jump * 0.7f) + (JumpHeight * 0.3f * _part)));
        // Large sizes grow slower than they are told, or a critical would hide the fight.
        var pop = 1 + (0.6f * (1 - Ease.OutCubic.At(MathF.Min(age / 0.16f, 1))));
        Object.LocalScale = new Vector2(MathF.Pow(_size, 0.7f) * pop * MathF.Min(1, 13 / camera.HalfHeight));
        worldText.Tint = Color.White.Faded(Math.Clamp((1 - _part) / 0.25f, 0, 1));
    }
}
