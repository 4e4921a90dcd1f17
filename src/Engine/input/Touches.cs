using System.Numerics;

namespace Tovrin.Engine;

/// <summary>A component that can be touched. A touch goes to the first one on the widget under it or above that in the tree.</summary>
public interface ITouchable
{
    /// <summary>Switched off it still stops touches: a grey button is no hole.</summary>
    void OnPress(Touch touch) { }

    /// <summary>Follows every press, wherever the finger is by then.</summary>
    void OnRelease(Touch touch) { }

    /// <summary>Pressed and released over it, without a drag.</summary>
    void OnClick(Touch touch) { }

    /// <summary>Whether a drag in this direction is for it. A drag takes the touch away from what was pressed.</summary>
    bool TakesDrag(Vector2 direction) => false;

    void OnDragBegin(Touch touch) { }

    void OnDrag(Touch touch) { }

    void OnDragEnd(Touch touch) { }

    /// <returns>Whether it used the wheel; otherwise it goes on to the next above.</returns>
    bool OnWheel(float notches) => false;

    void OnHover(bool isOver) { }

    /// <summary>Shows by the pointer's shape that a click does something here.</summary>
    bool CanBePressed => false;
}

/// <summary>Covers the screen until the next press, which still goes to a button or a list beneath.</summary>
public interface IVeil : ITouchable
{
    /// <returns>Whether it has gone.</returns>
    bool Lift();
}

/// <summary>On the canvas: where it is, where it began, how far it moved in this step.</summary>
public readonly record struct Touch(Vector2 Place, Vector2 Start, Vector2 Move);

/// <summary>Brings the pointer to the widgets, the highest first, and what meets none of them to the world.</summary>
public static class Touches
{
    private const float DragDistance = 8;

    /// <summary>Steps between two looks at what lies under a pointer that doesn't move.</summary>
    private const int RestingSteps = 6;

    /// <summary>A second click so soon and so near was meant for what the first one has met.</summary>
    private const double DoubleClickSeconds = 0.4;
    private const float DoubleClickDistance = 16;

    private static readonly Held<State> Now = new(() => new State());

    private sealed class State
    {
        public bool IsStarted;
        public ITouchable? World;
        public ITouchable? Pressed;
        public ITouchable? Dragged;
        public ITouchable? Hovered;
        public bool MayDrag;
        public Vector2 Start;
        public Vector2 LastClick;
        public ITouchable? LastClicked;
        public double LastClickAt = double.NegativeInfinity;
        public bool HasEndedShow;
    }

    internal static void Start()
    {
        if (Now.Value.IsStarted) return;
        Now.Value.IsStarted = true;
        Frame.AddInput(Step);
    }

    /// <summary>Gets the touches that no widget catches: the map.</summary>
    public static ITouchable? World
    {
        get => Now.Value.World;
        set
        {
            Start();
            Now.Value.World = value;
        }
    }

    /// <summary>What the pointer is over, or null.</summary>
    public static ITouchable? Hovered => Now.Value.Hovered;

    public static bool IsOverWidget => Find(Pointer.Place) is not null;

    private static void Step()
    {
        Pointer.Read();
        try
        {
            Keyboard.HeardFirst?.Invoke(Pointer.Input);
            Pass(Now.Value);
        }
        catch (Exception error)
        {
            Faults.Report(error, "Touch");
        }
    }

    private static void Pass(State now)
    {
        var touch = new Touch(Pointer.Place, now.Start, Pointer.Move);

        // First, for the field that a press may leave: it makes an input method finish its word.
        Type();
        if (Pointer.WentDown)
        {
            now.Start = Pointer.Place;
            touch = touch with { Start = now.Start };
            now.Pressed = Under(Pointer.Place);
            if (now.Pressed is Button button && IsSecondClick(now) && (now.HasEndedShow ? !Shows.IsOn : button != now.LastClicked && button.ShownAt >= now.LastClickAt)) now.Pressed = null;
            now.MayDrag = true;
            if (Keyboard.Focus is { } focus && focus != now.Pressed) Keyboard.Focus = null;
            now.Pressed?.OnPress(touch);
            if (Shows.IsOn) PressInShow(now);
        }
        if (IsGone(now.Pressed)) now.Pressed = null;
        if (IsGone(now.Dragged)) now.Dragged = null;

        if (Pointer.IsDown && now.MayDrag && now.Dragged is null && Vector2.Distance(Pointer.Place, now.Start) >= DragDistance) BeginDrag(now, touch);
        if (now.Dragged is not null && Pointer.Move != Vector2.Zero) now.Dragged.OnDrag(touch);

        if (Pointer.WentUp)
        {
            var (pressed, dragged) = (now.Pressed, now.Dragged);
            now.Pressed = now.Dragged = null;
            dragged?.OnDragEnd(touch);
            pressed?.OnRelease(touch);
            if (pressed is not null && dragged is null && !IsGone(pressed) && At(Pointer.Place) == pressed)
            {
                (now.LastClick, now.LastClicked, now.LastClickAt, now.HasEndedShow) = (Pointer.Place, pressed, Clock.RealTime, false);
                pressed.OnClick(touch);
            }
        }

        Hover(now);
        if (Pointer.Wheel != 0) Turn(Pointer.Wheel);
        Keyboard.BackWentDown = Pointer.Input.KeyPresses.Contains(Key.Escape) || (Pointer.RightWentDown && now.Hovered is not { CanBePressed: true });
    }

    /// <summary>It ends the show, and when it is let go the button may stand for something else: for the next draw, say.</summary>
    private static void PressInShow(State now)
    {
        (now.LastClick, now.LastClicked, now.LastClickAt, now.HasEndedShow) = (Pointer.Place, now.Pressed, Clock.RealTime, true);
        if (now.Pressed is Button button && button.ClickAtOnce()) now.Pressed = null;
    }

    private static bool IsSecondClick(State now) =>
        Clock.RealTime - now.LastClickAt < DoubleClickSeconds && Vector2.Distance(Pointer.Place, now.LastClick) < DoubleClickDistance;

    private static ITouchable? Under(Vector2 place)
    {
        if (At(place) is not IVeil veil) return At(place);
        return veil.Lift() && At(place) is { } beneath && (beneath.CanBePressed || beneath is ScrollView) ? beneath : null;
    }

    private static void BeginDrag(State now, Touch touch)
    {
        now.MayDrag = false;
        var direction = Pointer.Place - now.Start;
        var taker = now.Pressed as Component is { } component
            ? Above(component.Object).FirstOrDefault(above => above.TakesDrag(direction))
            : now.Pressed?.TakesDrag(direction) == true ? now.Pressed : null;
        if (taker is null) return;
        if (taker != now.Pressed)
        {
            now.Pressed?.OnRelease(touch);
            now.Pressed = null;
        }
        now.Dragged = taker;
        taker.OnDragBegin(touch);
    }

    private static void Hover(State now)
    {
        var rests = Pointer.Move == Vector2.Zero && !Pointer.WentUp && !Pointer.RightWentDown && !IsGone(now.Hovered) && Clock.Frame % RestingSteps != 0;
        var over = Pointer.IsDown || rests ? now.Hovered : At(Pointer.Place);
        if (over == now.Hovered && !IsGone(over)) return;
        if (!IsGone(now.Hovered)) now.Hovered?.OnHover(false);
        now.Hovered = IsGone(over) ? null : over;
        now.Hovered?.OnHover(true);
    }

    private static void Turn(float notches)
    {
        if (Find(Pointer.Place) is { } widget)
        {
            foreach (var above in Above(widget))
                if (above.OnWheel(notches)) return;
        }
        else Now.Value.World?.OnWheel(notches);
    }

    private static void Type()
    {
        if (Keyboard.Focus is not { } focus) return;
        if (Pointer.Input.Typed.Length > 0) focus.OnTyped(Pointer.Input.Typed.ToString());
        foreach (var key in Pointer.Input.KeyPresses.ToArray()) focus.OnKey(key);
    }

    private static bool IsGone(ITouchable? touchable) => touchable is Component { IsActive: false };

    private static ITouchable? At(Vector2 place)
    {
        if (Find(place) is not { } widget) return Now.Value.World;
        // In every step: no iterator here.
        for (var at = widget; at is not null; at = at.Parent)
            for (var i = 0; i < at.Components.Count; i++)
                if (at.Components[i] is ITouchable touchable && at.Components[i].IsActive) return touchable;
        return null;
    }

    private static IEnumerable<ITouchable> Above(SceneObject from)
    {
        for (var at = from; at is not null; at = at.Parent)
            foreach (var component in at.Components)
                if (component is ITouchable touchable && component.IsActive) yield return touchable;
    }

    /// <summary>The highest widget that catches touches at this place, or null.</summary>
    public static SceneObject? Find(Vector2 place)
    {
        var canvases = Canvases.All;
        for (var i = canvases.Count - 1; i >= 0; i--)
        {
            var canvas = canvases[i];
            if (!canvas.TakesTouches) continue;
            if (Find(canvas.Object, place) is { } found) return found;
            if (canvas.IsModal && canvas.Object.Children.Any(child => child.IsActive)) return canvas.Object;
        }
        return null;
    }

    private static SceneObject? Find(SceneObject at, Vector2 place)
    {
        if (!at.IsActive) return null;
        var catches = false;
        for (var i = 0; i < at.Components.Count; i++)
        {
            var component = at.Components[i];
            if (!component.IsActive) continue;
            if (component is Widget { CatchesTouches: true }) catches = true;
            else if (component is GroupTint { TakesTouches: false }) return null;
            if (component is IMasking mask && !(Into(at, place) is { } inside && mask.Lets(inside, at.Layout!.Box))) return null;
        }
        for (var i = at.Children.Count - 1; i >= 0; i--)
            if (Find(at.Children[i], place) is { } found) return found;
        return catches && Into(at, place) is { } point && at.Layout!.Box.Contains(point) ? at : null;
    }

    /// <summary>A place on the canvas in the object's own space; null when it is squeezed flat.</summary>
    internal static Vector2? Into(SceneObject at, Vector2 place) =>
        at.Layout is not null && Matrix3x2.Invert(at.WorldMatrix, out var back) ? Vector2.Transform(place, back) : null;
}
