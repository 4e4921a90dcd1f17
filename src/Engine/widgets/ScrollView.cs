using System.Numerics;

namespace Tovrin.Engine;

/// <summary>
/// Shows a part of a larger content, moved by dragging, with a swing, and by the wheel. What lies outside is neither seen nor touched.
/// </summary>
public sealed class ScrollView : Component, ITouchable, IMasking, IShader
{
    private const float WheelStep = 110;

    /// <summary>Of the way that is left, in each step: to where the wheel leads, and back from beyond an edge.</summary>
    private const float WheelGlide = 0.28f, EdgeReturn = 0.22f;

    /// <summary>Of the speed, what is left after each step: inside, and beyond an edge.</summary>
    private const float Momentum = 0.95f, EdgeMomentum = 0.6f;

    /// <summary>Of the hand's way, what the content follows beyond an edge.</summary>
    private const float EdgePull = 0.45f;

    private Vector2 _offset, _speed;
    private Vector2? _glide;
    private bool _isDragged;
    private Tween? _tween;

    /// <summary>Lies at the view's top left and is as large as it needs to be.</summary>
    public Layout Content { get; set; } = null!;

    /// <summary>Shows where the view stands, if there is more than fits.</summary>
    public Layout? Thumb { get; set; }

    public bool IsHorizontal { get; set; }

    public bool IsVertical { get; set; } = true;

    /// <summary>Off, only code scrolls.</summary>
    public bool IsEnabled { get; set; } = true;

    /// <summary>Hears every movement.</summary>
    public Action? Scrolled { get; set; }

    public Vector2 ViewSize => Object.Layout!.Size;

    /// <summary>How far the content can be moved.</summary>
    public Vector2 Most => Vector2.Max(Vector2.Zero, Content.Size - ViewSize) * new Vector2(IsHorizontal ? 1 : 0, IsVertical ? 1 : 0);

    /// <summary>How far the content is moved, in pixels from its top left.</summary>
    public Vector2 Offset
    {
        get => _offset;
        set
        {
            Stop();
            Move(Vector2.Clamp(value, Vector2.Zero, Most));
        }
    }

    /// <summary>The same as parts of the whole way, from 0 to 1.</summary>
    public Vector2 Part
    {
        get
        {
            var most = Most;
            return new Vector2(most.X > 0 ? Math.Clamp(_offset.X / most.X, 0, 1) : 0, most.Y > 0 ? Math.Clamp(_offset.Y / most.Y, 0, 1) : 0);
        }
        set => Offset = value * Most;
    }

    public void ScrollTo(Vector2 offset, float seconds, Action? end = null)
    {
        Stop();
        var from = _offset;
        if (seconds <= 0)
        {
            Offset = offset;
            end?.Invoke();
            return;
        }
        _tween = Tween.Value(0, 1, seconds, part => Move(Vector2.Lerp(from, Vector2.Clamp(offset, Vector2.Zero, Most), part)), this)
            .InRealTime().With(Ease.InOutQuad).OnEnd(end);
    }

    public void Stop()
    {
        _tween?.Stop();
        _tween = null;
        _speed = Vector2.Zero;
        _glide = null;
    }

    private void Move(Vector2 offset)
    {
        if (offset == _offset) return;
        _offset = offset;
        Content.Object.LocalPosition = -offset;
        Scrolled?.Invoke();
    }

    protected override void OnCreated()
    {
        _ = Object.Layout ?? Object.Add<Layout>();
        if (Object.Get<TouchArea>() is null) Object.Add<TouchArea>();
    }

    protected override void OnSwitchedOff()
    {
        Stop();
        _isDragged = false;
    }

    protected internal override void OnLateStep()
    {
        var most = Most;
        if (!_isDragged && _tween is not { IsRunning: true }) Swing(most);
        ShowThumb(most);
    }

    private void Swing(Vector2 most)
    {
        if (Pointer.WentDown && _speed != Vector2.Zero && Touches.Into(Object, Pointer.Place) is { } point && Object.Layout!.Box.Contains(point)) _speed = Vector2.Zero;
        var inside = Vector2.Clamp(_offset, Vector2.Zero, most);
        if (_glide is { } target)
        {
            target = Vector2.Clamp(target, Vector2.Zero, most);
            var next = Vector2.Lerp(_offset, target, WheelGlide);
            if (Vector2.DistanceSquared(next, target) < 0.25f) (next, _glide) = (target, null);
            Move(next);
        }
        else if (inside != _offset)
        {
            // Pulled over its edge it comes back.
            _speed *= EdgeMomentum;
            var next = Vector2.Lerp(_offset + (_speed * Clock.RealDelta), inside, EdgeReturn);
            Move(Vector2.DistanceSquared(next, inside) < 0.25f ? inside : next);
        }
        else if (_speed != Vector2.Zero)
        {
            _speed *= Momentum;
            if (_speed.LengthSquared() < 100) _speed = Vector2.Zero;
            Move(_offset + (_speed * Clock.RealDelta));
        }
    }

    private void ShowThumb(Vector2 most)
    {
        if (Thumb is null) return;
        Thumb.Object.SetActive(most.Y > 0.5f);
        if (most.Y <= 0.5f || Thumb.Object.Parent?.Layout is not { } track) return;
        var height = MathF.Max(32, track.Size.Y * ViewSize.Y / Content.Size.Y);
        Thumb.Height = MathF.Round(height);
        Thumb.Object.LocalPosition = new Vector2(0, (track.Size.Y - height) * Part.Y);
    }

    // Touches

    public bool TakesDrag(Vector2 direction)
    {
        var most = Most;
        var isAcross = MathF.Abs(direction.X) > MathF.Abs(direction.Y);
        return IsEnabled && (isAcross ? most.X > 0 : most.Y > 0);
    }

    public void OnDragBegin(Touch touch)
    {
        Stop();
        _isDragged = true;
    }

    public void OnDrag(Touch touch)
    {
        var scale = Object.WorldScale;
        var way = new Vector2(IsHorizontal ? touch.Move.X / scale.X : 0, IsVertical ? touch.Move.Y / scale.Y : 0);
        var isOver = _offset != Vector2.Clamp(_offset, Vector2.Zero, Most);
        Move(_offset - (isOver ? way * EdgePull : way));
        _speed = Vector2.Lerp(_speed, -way / Clock.RealDelta, 0.5f);
    }

    public void OnDragEnd(Touch touch)
    {
        _isDragged = false;
        if (touch.Move == Vector2.Zero) _speed = Vector2.Zero; // held still before it was let go
    }

    public bool OnWheel(float notches)
    {
        var most = Most;
        if (!IsEnabled || most == Vector2.Zero) return false;
        _tween?.Stop();
        _speed = Vector2.Zero;
        _glide = (_glide ?? _offset) - (notches * WheelStep * (most.Y > 0 ? Vector2.UnitY : Vector2.UnitX));
        return true;
    }

    // Drawing

    void IMasking.Begin(Painter painter, in Matrix3x2 place, Box box) => painter.PushMask(place, box);

    void IMasking.End(Painter painter, in Matrix3x2 place, Box box) => painter.PopMask();

    WidgetShade IShader.Shade(in WidgetShade above, in Matrix3x2 place)
    {
        var seen = Object.Layout!.CanvasBox;
        // Badges and rings reach over the edges of their rows.
        return above with { Scrolled = Content.Object, Seen = new Box(seen.X - 24, seen.Y - 24, seen.Width + 48, seen.Height + 48) };
    }
}
