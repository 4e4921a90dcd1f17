namespace Tovrin;

/// <summary>The stick that appears where a drag over the world begins. The arrow keys and W, A, S, D hold it, too.</summary>
public sealed class PartyJoystick : Component, ITouchable
{
    /// <summary>A shorter drag is a shaky tap. In pixels, squared.</summary>
    private const float LeastDrag = 1000;

    private SceneObject Ring = null!;
    private SceneObject Knob = null!;
    private HeroManager? _party;
    private bool _isTouched;

    /// <summary>A touch that began before anybody may steer. By then the finger may hold still.</summary>
    private Touch? _early;

    /// <summary>How far the knob goes.</summary>
    public float Radius { get; set; } = 70;

    /// <summary>Whether it steers.</summary>
    public bool isPointDown { get; private set; }

    /// <summary>Where it points in the world, at most 1 long.</summary>
    public Vector2 Direction { get; private set; }

    private bool MaySteer => _party is { Control: true, IsCamp: false };

    public static PartyJoystick Create(HeroManager party)
    {
        var stick = Assets.Load<Prefab>("Prefab/World/PartyJoystick")!.Create<PartyJoystick>(Canvas.Create("Joystick", CanvasLayer.Screen, order: -1).Object);
        stick._party = party;
        Touches.World = stick;
        return stick;
    }

    public void OnPress(Touch touch)
    {
        _isTouched = MaySteer;
        _early = _isTouched ? null : touch;
        Ring.Position = touch.Place;
    }

    public bool TakesDrag(Vector2 direction) => true;

    public void OnDrag(Touch touch)
    {
        if (!MaySteer)
        {
            if (_early is not null) _early = touch;
            return;
        }

        // A finger that was down before control came back steers from where it is.
        if (!_isTouched) OnPress(touch);
        var way = touch.Place - Ring.Position;
        if (!isPointDown && way.LengthSquared() <= LeastDrag) return;
        Knob.LocalPosition = way.Length() > Radius ? Vector2.Normalize(way) * Radius : way;
        Ring.SetActive(true);
        Hold(Knob.LocalPosition * new Vector2(1, -1) / Radius);
    }

    public void OnRelease(Touch touch) => OnPointerUp();

    /// <summary>Lets go, as if the finger were lifted.</summary>
    public void OnPointerUp()
    {
        _isTouched = false;
        _early = null;
        Direction = Knob.LocalPosition = Vector2.Zero;
        Ring.SetActive(false);
        if (!isPointDown) return;
        isPointDown = false;
        _party?.SetFlag(false);
    }

    protected override void OnStep()
    {
        // Put away, it gets a press but not the release.
        if (!Pointer.IsDown) (_isTouched, _early) = (false, null);
        if (_early is { } drag && MaySteer)
        {
            OnPress(drag with { Place = drag.Start });
            OnDrag(drag);
        }

        if (_isTouched) return;
        if (MaySteer && KeyWay() is var way && way != Vector2.Zero) Hold(Vector2.Normalize(way));
        else if (isPointDown) OnPointerUp();
    }

    private void Hold(Vector2 direction)
    {
        Direction = direction;
        if (isPointDown) return;
        _party?.CheckCenter();
        isPointDown = true;
        _party?.SetFlag(true);
    }

    private static int Axis(Key arrow, Key letter) => Keyboard.IsDown(arrow) || Keyboard.IsDown(letter) ? 1 : 0;

    /// <summary>Where the held keys would have the party walk.</summary>
    internal static Vector2 KeyWay()
    {
        var keys = new Vector2(Axis(Key.Right, Key.D) - Axis(Key.Left, Key.A), Axis(Key.Up, Key.W) - Axis(Key.Down, Key.S));
        return keys != Vector2.Zero && IsWorldInFront() ? keys : Vector2.Zero;
    }

    /// <summary>Keys must not steer past a popup or a cover that stops the mouse.</summary>
    internal static bool IsWorldInFront() =>
        Keyboard.Focus is null && Touches.Find(Canvas.FullSize / 2)?.GetAbove<Canvas>()?.Layer is null or CanvasLayer.WorldLabels or CanvasLayer.Screen;
}
