using System.Numerics;

namespace Tovrin.Engine;

/// <summary>
/// Plays like a person, step by step, also without a window: tests and the machine player. What it is told is done one after the other.
/// </summary>
public sealed class Hand : InputSource
{
    private const int StepsBeforeRepeat = 30;

    private readonly Dictionary<Key, int> _held = [];
    private readonly Queue<Action<InputState>> _todo = new();
    private readonly List<Key> _lift = [];

    /// <summary>Sets itself as the game's input.</summary>
    public static Hand Take()
    {
        var hand = new Hand();
        Pointer.Source = hand;
        return hand;
    }

    public bool IsIdle => _todo.Count == 0;

    public override void Read(InputState state)
    {
        foreach (var key in _lift) state.KeysDown.Remove(key);
        _lift.Clear();
        if (_todo.TryDequeue(out var next)) next(state);
        foreach (var key in _held.Keys)
            if (++_held[key] > StepsBeforeRepeat) state.KeyPresses.Add(key);
    }

    public Hand MoveTo(Vector2 place) => Then(state => state.Place = place);

    public Hand Press() => Then(state => state.IsDown = true);

    public Hand Release() => Then(state => state.IsDown = false);

    public Hand Wait(int steps)
    {
        for (var i = 0; i < steps; i++) Then(_ => { });
        return this;
    }

    public Hand Click(Vector2 place) => MoveTo(place).Press().Wait(2).Release();

    /// <summary>The middle of what it shows, where that is when the hand gets there.</summary>
    public Hand Click(SceneObject widget) => MoveTo(widget).Press().Wait(2).Release();

    public Hand MoveTo(SceneObject widget) => Then(state => state.Place = MiddleOf(widget));

    public Hand RightClick(Vector2 place) => MoveTo(place).Then(state => state.IsRightDown = true).Then(state => state.IsRightDown = false);

    public Hand Drag(Vector2 from, Vector2 to, int steps = 10)
    {
        MoveTo(from).Press();
        for (var i = 1; i <= steps; i++) MoveTo(Vector2.Lerp(from, to, (float)i / steps));
        return Release();
    }

    public Hand Turn(float notches) => Then(state => state.Wheel = notches);

    public Hand Type(string text)
    {
        foreach (var letter in text.EnumerateRunes()) Then(state => state.Typed.Append(letter.ToString()));
        return this;
    }

    /// <param name="types">The letter that the key brings along.</param>
    public Hand Tap(Key key, bool control = false, bool shift = false, string types = "") => Then(state =>
    {
        state.Typed.Append(types);
        Down(state, key);
        if (control) Down(state, Key.Control);
        if (shift) Down(state, Key.Shift);
        state.Strike(key);
    });

    /// <summary>The key stays down until <see cref="Lift"/>, and repeats as a real one does.</summary>
    public Hand Hold(Key key) => Then(state =>
    {
        if (!state.KeysDown.Add(key)) return;
        state.Strike(key);
        _held[key] = 0;
    });

    public Hand Lift(Key key) => Then(state =>
    {
        state.KeysDown.Remove(key);
        _held.Remove(key);
    });

    private void Down(InputState state, Key key)
    {
        state.KeysDown.Add(key);
        _lift.Add(key);
    }

    private Hand Then(Action<InputState> action)
    {
        _todo.Enqueue(action);
        return this;
    }

    private static Vector2 MiddleOf(SceneObject widget)
    {
        if (widget.Layout is null) return widget.Position;
        Layouts.Refresh();
        return widget.Layout.CanvasBox.Middle;
    }
}
