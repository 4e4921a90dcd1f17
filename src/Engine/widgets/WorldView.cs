using System.Numerics;

namespace Tovrin.Engine;

/// <summary>
/// Shows things of the world among widgets: heroes on display, effects over a card. They stand on a stage of their own,
/// far away from the scene, and live and rest with this widget.
/// </summary>
public sealed class WorldView : Widget
{
    private const float Away = -3000, Apart = 60;

    private static readonly Held<SortedSet<int>> Taken = new(() => []);

    private SceneObject? _stage;
    private int _slot = -1;

    /// <summary>What is put here is seen. Its origin is where <see cref="Feet"/> says.</summary>
    public SceneObject Stage => _stage.OrNull() ?? Build();

    /// <summary>Half of the height that it shows, in world units.</summary>
    public float HalfHeight { get; set; } = 2;

    /// <summary>Where the stage's origin lies in the rectangle, from (0, 0) top left to (1, 1).</summary>
    public Vector2 Feet { get; set; } = new(0.5f, 0.85f);

    /// <summary>Off, effects may reach over the edges.</summary>
    public bool Clips { get; set; } = true;

    /// <summary>Shows the scene through a camera instead.</summary>
    [ByCode]
    public WorldCamera? Camera { get; set; }

    private SceneObject Build()
    {
        for (_slot = 0; !Taken.Value.Add(_slot);) _slot++;
        _stage = new SceneObject($"Stage of {Name}") { LocalPosition = new Vector2(_slot * Apart, Away) };
        _stage.SetActive(IsActive);
        return _stage;
    }

    protected override void OnSwitchedOn()
    {
        base.OnSwitchedOn();
        _stage.OrNull()?.SetActive(true);
    }

    protected override void OnSwitchedOff() => _stage.OrNull()?.SetActive(false);

    protected override void OnDestroyed()
    {
        _stage.OrNull()?.Destroy();
        Taken.Value.Remove(_slot);
    }

    public override void Draw(Painter painter, in WidgetShade shade, in Matrix3x2 place, Box box)
    {
        if (box is not { Width: > 0, Height: > 0 }) return;
        if (Camera.Exists())
        {
            Camera.Draw(painter, place, box);
            return;
        }
        if (!_stage.Exists()) return;
        var pixels = box.Height / (2 * HalfHeight);
        var feet = new Vector2(box.X, box.Y) + (Feet * box.Size);
        var from = _stage.Position;
        var view = new Matrix3x2(pixels, 0, 0, -pixels, feet.X - (from.X * pixels), feet.Y + (from.Y * pixels));
        var seen = Clips ? new Box(from.X - (Feet.X * box.Width / pixels), from.Y - ((1 - Feet.Y) * box.Height / pixels), box.Width / pixels, box.Height / pixels)
            : new Box(from.X - (Apart / 2), from.Y - (Apart / 2), Apart, Apart);
        if (Clips) painter.PushMask(place, box);
        WorldDrawables.Draw(painter, view * place, seen);
        if (Clips) painter.PopMask();
    }
}
