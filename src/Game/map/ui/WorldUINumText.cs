namespace Tovrin;

/// <summary>A number that jumps out of whoever was hit, hangs in the air for a moment, and fades.</summary>
public class WorldUINumText : Component
{
    private const float Seconds = 0.8f;
    private const float JumpHeight = 0.9f;
    private const float GainReach = 5;
    private const float Room = 1;

    /// <summary>Where a number may jump to, the nearest first.</summary>
    private static readonly Vector2[] Fan =
        [new(0, 0), new(1.1f, 0), new(-1.1f, 0), new(0.55f, 0.7f), new(-0.55f, 0.7f), new(1.65f, 0.7f), new(-1.65f, 0.7f), new(0, 1.4f), new(1.1f, 1.4f), new(-1.1f, 1.4f)];

    private static readonly Held<List<WorldUINumText>> Shown = new(() => []);
    private static readonly Held<Dictionary<string, WorldUINumText>> Gains = new(() => []);
    private string? _kind;
    private int _sum;
    private float _size = 1;
    private float _speed = 1;
    private Vector2 _drift;
    private float _part;

    public Label worldText { get; set; } = null!;

    /// <summary>Where in the world it sets out: the camera may move on meanwhile.</summary>
    public Vector2 Place { get; set; }

    /// <summary>Over an actor's head; all over a giant's chest, whose head has signs of its own.</summary>
    public static void Show(Actor actor, string text, Color color, float size, float speed)
    {
        var place = actor.Body is { Girth: > 0.3f } giant
            ? giant.Heart + (new Vector2(Chance.Range(-1f, 1f), Chance.Range(-0.8f, 0.4f)) * giant.Girth)
            : (actor.UI?.Object.Position ?? actor.GetCenterPosition()) + new Vector2(0, 0.3f);
        Show<WorldUINumText>(place, text, color, size, speed, true);
    }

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
        (_size, _speed, _part, _drift, _kind) = (size, speed, 0, Vector2.Zero, null);
        if (isRandPos)
        {
            Place += new Vector2(Chance.Range(-0.24f, 0.24f), Chance.Range(-0.08f, 0.08f));
            _drift = FreeDrift();
        }
        Pose();
    }

    public void EndFloating() => PoolManager.WorldUIPool.Despawn(this);

    protected override void OnSwitchedOn() => Shown.Value.Add(this);

    protected override void OnSwitchedOff() => Shown.Value.Remove(this);

    /// <summary>Numbers of one moment keep out of each other's way, so that each can be read.</summary>
    private Vector2 FreeDrift()
    {
        var (best, most) = (Vector2.Zero, -1f);
        foreach (var drift in Fan)
        {
            var room = Room;
            foreach (var other in Shown.Value)
            {
                // They are wider than high.
                var apart = (other.Place + other._drift - Place - drift) * new Vector2(1, 1.5f);
                if (other != this && other._part < 0.8f) room = MathF.Min(room, apart.Length() / MathF.Sqrt((other._size + _size) / 2));
            }
            if (room >= Room) return drift;
            if (room > most) (best, most) = (drift, room);
        }
        return best;
    }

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
        Object.Position = camera.ToCanvas(Place + (_drift * Ease.OutCubic.At(MathF.Min(age / 0.2f, 1))) + new Vector2(0, (JumpHeight * jump * 0.7f) + (JumpHeight * 0.3f * _part)));
        // Large sizes grow slower than they are told, or a critical would hide the fight.
        var pop = 1 + (0.6f * (1 - Ease.OutCubic.At(MathF.Min(age / 0.16f, 1))));
        Object.LocalScale = new Vector2(MathF.Pow(_size, 0.7f) * pop * MathF.Min(1, 13 / camera.HalfHeight));
        worldText.Tint = Color.White.Faded(Math.Clamp((1 - _part) / 0.25f, 0, 1));
    }
}
