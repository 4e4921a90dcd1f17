namespace Tovrin;

/// <summary>A number that jumps out of whoever was hit, hangs in the air for a moment, and fades.</summary>
public class WorldUINumText : Component
{
    private const float Seconds = 0.5f;
    private const float JumpHeight = 0.5f;

    /// <summary>Canvas pixels to a world unit at the zoom for which the numbers are sized.</summary>
    private const float PixelsPerUnit = 1280 / 26f;

    /// <summary>Where a number may stand, the nearest first: in its own widths to the side, and in its own heights up.</summary>
    private static readonly Vector2[] Fan =
        [new(0, 0), new(1, 0), new(-1, 0), new(0, 1), new(1, 1), new(-1, 1), new(0, -1), new(0, 2), new(1, 2), new(-1, 2)];

    private static readonly Held<List<WorldUINumText>> Shown = new(() => []);
    private float _size = 1;
    private float _speed = 1;
    private Vector2 _extent;
    private float _part;

    public Label worldText { get; set; } = null!;

    /// <summary>Where in the world it sets out: the camera may move on meanwhile.</summary>
    public Vector2 Place { get; set; }

    public static IReadOnlyList<WorldUINumText> All => Shown.Value;

    /// <summary>The part of the world that it covers now.</summary>
    public Box Room => RoomAt(Place + new Vector2(0, Risen(_part)), _extent);

    private static float Risen(float part) => JumpHeight * Ease.OutCubic.At(part);

    public static bool Touch(Box one, Box other) => one.X < other.Right && other.X < one.Right && one.Y < other.Bottom && other.Y < one.Bottom;

    private static Box RoomAt(Vector2 middle, Vector2 extent) => new(middle.X - (extent.X / 2), middle.Y - (extent.Y / 2), extent.X, extent.Y);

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

    public virtual void SetFloatingText(string str, Color color, float size, float speed, bool isRandPos)
    {
        worldText.Text = str;
        worldText.Color = color;
        (_size, _speed, _part) = (size, speed, 0);
        _extent = new Vector2(worldText.TextWidth + 4, worldText.FontSize) * _size / PixelsPerUnit;
        if (isRandPos) Place += new Vector2(Chance.Range(-0.24f, 0.24f), Chance.Range(-0.08f, 0.08f));
        TakeFreePlace();
        // Its place counts from where the layout puts it, which a new one has yet to hear.
        if (Object.Layout!.Size == Vector2.Zero) Layouts.Refresh();
        Pose();
    }

    public void EndFloating() => PoolManager.WorldUIPool.Despawn(this);

    protected override void OnSwitchedOn() => Shown.Value.Add(this);

    protected override void OnSwitchedOff() => Shown.Value.Remove(this);

    /// <summary>Numbers keep out of each other's way, so that each can be read. Where no place is free, the oldest make room.</summary>
    private void TakeFreePlace()
    {
        var (best, oldest) = (Place, -1f);
        foreach (var step in Fan)
        {
            var (place, youngest) = (Place + (step * _extent * 1.05f), 1f);
            foreach (var other in Shown.Value)
                if (Meets(other, place)) youngest = MathF.Min(youngest, other._part);
            if (youngest > oldest) (best, oldest) = (place, youngest);
            if (youngest >= 1) break;
        }
        Place = best;
        for (var i = Shown.Value.Count - 1; i >= 0; i--)
            if (Meets(Shown.Value[i], Place)) Shown.Value[i].EndFloating();
    }

    /// <summary>Now, or when the other has risen to its end and this one after it.</summary>
    private bool Meets(WorldUINumText other, Vector2 place) => other != this && (Touch(other.Room, RoomAt(place, _extent))
        || Touch(RoomAt(other.Place + new Vector2(0, JumpHeight), other._extent),
            RoomAt(place + new Vector2(0, Risen(MathF.Min((1 - other._part) * _speed / other._speed, 1))), _extent)));

    protected override void OnLateStep()
    {
        _part += Clock.Delta * _speed / Seconds;
        if (_part >= 1) EndFloating();
        else Pose();
    }

    private void Pose()
    {
        if (WorldCamera.Main is not { } camera) return;
        Object.Position = camera.ToCanvas(Place + new Vector2(0, Risen(_part)));
        var pop = float.Lerp(0.6f, 1, Ease.OutBack.At(MathF.Min(_part * Seconds / _speed / 0.12f, 1)));
        Object.LocalScale = new Vector2(_size * pop * MathF.Min(1, 13 / camera.HalfHeight));
        worldText.Tint = Color.White.Faded(Math.Clamp((1 - _part) / 0.25f, 0, 1));
    }
}
