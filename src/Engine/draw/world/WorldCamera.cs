using System.Numerics;

namespace Tovrin.Engine;

/// <summary>
/// Looks at the world from its object's place. The first one that is switched on draws the scene; others serve previews
/// inside widgets through <see cref="Draw(Painter, in Matrix3x2, Box)"/>.
/// </summary>
[StepOrder(900)]
public sealed class WorldCamera : Component
{
    private static readonly Held<WorldCamera?> Scene = new(() => null);

    private const float FocusSeconds = 0.08f;

    private float _shake;
    private float _shakeSeconds;
    private float _shakeLeft;

    /// <summary>The camera that draws the scene, or null before there is one.</summary>
    public static WorldCamera? Main => Scene.Value.OrNull();

    /// <summary>Half of the height that it shows, in world units: larger is farther away.</summary>
    public float HalfHeight { get; set; } = 12.5f;

    /// <summary>Off, the scene is not drawn; the camera still follows, and tells what would be seen.</summary>
    public bool Draws { get; set; } = true;

    /// <summary>The world out of focus, behind popups.</summary>
    public bool IsBlurred { get; set; }

    /// <summary>How much of it is out of focus by now.</summary>
    internal float Blur { get; private set; }

    /// <summary>Seen where nothing is drawn; without it, whatever lies behind.</summary>
    public Color? Background { get; set; }

    /// <summary>Whom it follows; null to stay.</summary>
    public SceneObject? Target { get; set; }

    /// <summary>How quickly it closes up to the target, in parts of the way for each second; 0 = at once.</summary>
    public float FollowSpeed { get; set; } = 6;

    /// <summary>The part of the world that it shows on the canvas, lower left corner first.</summary>
    public Box Visible => VisibleIn(new Box(0, 0, GameView.Size.X, GameView.Height));

    /// <summary>Where a place of the world is seen on the canvas.</summary>
    public Vector2 ToCanvas(Vector2 world) => Vector2.Transform(world, ViewOn(new Box(0, 0, GameView.Size.X, GameView.Height)));

    public Vector2 ToWorld(Vector2 canvas)
    {
        var pixels = GameView.Height / (2 * HalfHeight);
        return Place + new Vector2((canvas.X - (GameView.Size.X / 2)) / pixels, ((GameView.Height / 2) - canvas.Y) / pixels);
    }

    /// <summary>Where a place of the world lies in the view, from (0, 0) at the lower left to (1, 1).</summary>
    public Vector2 ToViewport(Vector2 world) => (world - new Vector2(Visible.X, Visible.Y)) / Visible.Size;

    public Vector2 FromViewport(Vector2 share) => new Vector2(Visible.X, Visible.Y) + (share * Visible.Size);

    /// <summary>Trembles, ever weaker. Strength in world units.</summary>
    public void Shake(float strength, float seconds)
    {
        if (strength * seconds <= _shake * _shakeLeft) return; // a small one doesn't end a great one
        _shake = strength;
        _shakeSeconds = _shakeLeft = seconds;
    }

    /// <summary>Draws what it sees into a rectangle.</summary>
    public void Draw(Painter painter, in Matrix3x2 place, Box area)
    {
        painter.PushMask(place, area);
        if (Background is { } background) painter.DrawRectangle(place, area, background);
        WorldDrawables.Draw(painter, ViewOn(area) * place, VisibleIn(area));
        painter.PopMask();
    }

    protected override void OnSwitchedOn()
    {
        if (!Scene.Value.Exists()) Scene.Value = this;
    }

    protected override void OnSwitchedOff()
    {
        if (Scene.Value == this) Scene.Value = null;
    }

    protected internal override void OnLateStep()
    {
        if (Blur != (IsBlurred ? 1 : 0))
        {
            Blur = Math.Clamp(Blur + ((IsBlurred ? 1 : -1) * Clock.RealDelta / FocusSeconds), 0, 1);
            Redraw.Ask();
        }
        if (_shakeLeft > 0) _shakeLeft -= Clock.RealDelta;
        if (!Target.Exists()) return;
        var way = Target.Position - Object.Position;
        var part = FollowSpeed <= 0 ? 1 : 1 - MathF.Exp(-FollowSpeed * Clock.RealDelta);
        if (way.LengthSquared() > 1e-7f) Object.Position += way * part;
    }

    private Vector2 Place
    {
        get
        {
            if (_shakeLeft <= 0) return Object.Position;
            var strength = _shake * _shakeLeft / _shakeSeconds;
            var turn = _shakeLeft * 47;
            return Object.Position + new Vector2(MathF.Sin(turn * 1.3f), MathF.Cos(turn)) * strength;
        }
    }

    private Matrix3x2 ViewOn(Box area)
    {
        var pixels = area.Height / (2 * HalfHeight);
        var middle = area.Middle;
        var place = Place;
        return new Matrix3x2(pixels, 0, 0, -pixels, middle.X - (place.X * pixels), middle.Y + (place.Y * pixels));
    }

    private Box VisibleIn(Box area)
    {
        var halfWidth = HalfHeight * area.Width / area.Height;
        var place = Place;
        return new Box(place.X - halfWidth, place.Y - HalfHeight, halfWidth * 2, HalfHeight * 2);
    }
}
