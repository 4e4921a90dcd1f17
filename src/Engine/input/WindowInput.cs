using Raylib_cs;

namespace Tovrin.Engine;

/// <summary>Mouse and keys of the game's window. Several logic steps of one picture see a letter or a turn of the wheel once, and its presses one by one.</summary>
public sealed class WindowInput : InputSource
{
    private static readonly Key[] Keys = Enum.GetValues<Key>();

    /// <summary>Together with these no key types a letter.</summary>
    private static readonly KeyboardKey[] Commanding =
        [KeyboardKey.LeftControl, KeyboardKey.RightControl, KeyboardKey.LeftAlt, KeyboardKey.RightAlt, KeyboardKey.LeftSuper, KeyboardKey.RightSuper];

    /// <summary>Letters, digits and marks come first in the library's list of keys.</summary>
    private const int LastThatTypes = 255;

    private readonly PressTrain<Key> _keys = new();
    private readonly Composition _composition = new();
    private readonly MouseTrain _mouse = new();
    private long _picture = -1;
    private MouseCursor _shape;
    private bool? _isTyping;

    public WindowInput() => MouseEvents.Forget();

    public override string Clipboard
    {
        get => Raylib.GetClipboardText_();
        set => Raylib.SetClipboardText(value);
    }

    public override void Read(InputState state)
    {
        var picture = GameWindow.Current.PictureCount;
        if (picture != _picture) ReadPicture(state);
        _picture = picture;
        _mouse.Step();
        (state.Place, state.IsDown, state.IsRightDown) = (_mouse.Place, _mouse.IsDown, _mouse.IsRightDown);
        if (_keys.Step() is { } struck) state.Strike(struck);
        state.KeysDown.Clear();
        state.KeysDown.UnionWith(_keys.Down);
    }

    private void ReadPicture(InputState state)
    {
        var system = GameWindow.Current.WindowSystem;
        if (_isTyping != Keyboard.Focus is not null) system?.OnTyping((_isTyping = Keyboard.Focus is not null).Value);
        var isHeard = system is not null;
        while (MouseEvents.Take() is { } change) _mouse.Note(change with { Place = GameView.FromWindow(change.Place) });
        _mouse.See(GameView.FromWindow(Raylib.GetMousePosition()), Raylib.IsMouseButtonDown(MouseButton.Left), Raylib.IsMouseButtonDown(MouseButton.Right), isHeard);
        state.Wheel = isHeard ? MouseEvents.TakeNotches() : Raylib.GetMouseWheelMove();
        var held = Keys.Where(static key => key != Key.None && Raylib.IsKeyDown((KeyboardKey)key)).ToHashSet();
        // Either key of a pair counts.
        if (Raylib.IsKeyDown(KeyboardKey.RightControl) || Raylib.IsKeyDown(KeyboardKey.LeftSuper) || Raylib.IsKeyDown(KeyboardKey.RightSuper)) held.Add(Key.Control);
        if (Raylib.IsKeyDown(KeyboardKey.RightShift)) held.Add(Key.Shift);
        _keys.Hold(held);
        // A held Escape closes one popup, not all of them.
        state.KeyPresses.AddRange(held.Where(static key => key != Key.Escape && Raylib.IsKeyPressedRepeat((KeyboardKey)key)));
        // The queue also knows a key that went down and up again between two pictures.
        List<Key> pressed = [];
        for (var code = Raylib.GetKeyPressed(); code != 0; code = Raylib.GetKeyPressed()) pressed.Add((Key)code);
        for (var letter = Raylib.GetCharPressed(); letter != 0; letter = Raylib.GetCharPressed())
            state.Typed.Append(char.ConvertFromUtf32(letter));
        // Elsewhere the keys of an input method don't come as far as this.
        if (OperatingSystem.IsLinux()) Compose(state, pressed);
        foreach (var key in pressed.Where(Keys.Contains)) _keys.Press(key);
        ShowPointer();
    }

    /// <summary>Takes out the keys that are about a word in an input method.</summary>
    private void Compose(InputState state, List<Key> pressed)
    {
        if (Keyboard.Focus is null)
        {
            _composition.End();
            return;
        }
        state.KeyPresses.RemoveAll(_composition.Takes);
        pressed.RemoveAll(_composition.Takes);
        var isCommand = Array.Exists(Commanding, static key => Raylib.IsKeyDown(key));
        _composition.Hear(isCommand ? [] : [.. pressed.Where(static key => (int)key is > 0 and <= LastThatTypes)], state.Typed);
    }

    /// <summary>The pointer's shape tells what can be pressed and where text can be typed.</summary>
    private void ShowPointer()
    {
        var shape = Touches.Hovered is ITypeable ? MouseCursor.IBeam : Touches.Hovered is { CanBePressed: true } ? MouseCursor.PointingHand : MouseCursor.Default;
        // The library makes a new pointer at each call, and keeps them all until the window closes.
        if (shape != _shape) Raylib.SetMouseCursor(_shape = shape);
    }
}
