using Raylib_cs;

namespace Tovrin.Engine;

/// <summary>Mouse and keys of the game's window. Several logic steps of one picture see a key press, a letter or a turn of the wheel once.</summary>
public sealed class WindowInput : InputSource
{
    private static readonly Key[] Keys = Enum.GetValues<Key>();

    private long _picture = -1;
    private MouseCursor _shape;

    public WindowInput() => BriefClicks.Listen();

    public override string Clipboard
    {
        get => Raylib.GetClipboardText_();
        set => Raylib.SetClipboardText(value);
    }

    public override void Read(InputState state)
    {
        var picture = GameWindow.Current.PictureCount;
        if (picture == _picture) return;
        _picture = picture;
        state.Place = GameView.FromWindow(Raylib.GetMousePosition());
        state.IsDown = BriefClicks.Take(BriefClicks.Left) | Raylib.IsMouseButtonDown(MouseButton.Left);
        state.IsRightDown = BriefClicks.Take(BriefClicks.Right) | Raylib.IsMouseButtonDown(MouseButton.Right);
        state.Wheel = Raylib.GetMouseWheelMove();
        state.KeysDown.Clear();
        foreach (var key in Keys)
        {
            var code = (KeyboardKey)key;
            if (key == Key.None) continue;
            if (Raylib.IsKeyDown(code)) state.KeysDown.Add(key);
            // A held Escape closes one popup, not all of them.
            if (key != Key.Escape && Raylib.IsKeyPressedRepeat(code)) state.KeyPresses.Add(key);
        }
        // The queue also knows a key that went down and up again between two pictures.
        for (var code = Raylib.GetKeyPressed(); code != 0; code = Raylib.GetKeyPressed())
            if (Keys.Contains((Key)code)) state.Strike((Key)code);
        // Either key of a pair counts.
        if (Raylib.IsKeyDown(KeyboardKey.RightControl) || Raylib.IsKeyDown(KeyboardKey.LeftSuper)) state.KeysDown.Add(Key.Control);
        if (Raylib.IsKeyDown(KeyboardKey.RightShift)) state.KeysDown.Add(Key.Shift);
        for (var letter = Raylib.GetCharPressed(); letter != 0; letter = Raylib.GetCharPressed())
            state.Typed.Append(char.ConvertFromUtf32(letter));
        ShowPointer();
    }

    /// <summary>The pointer's shape tells what can be pressed and where text can be typed.</summary>
    private void ShowPointer()
    {
        var shape = Touches.Hovered is ITypeable ? MouseCursor.IBeam : Touches.Hovered is { CanBePressed: true } ? MouseCursor.PointingHand : MouseCursor.Default;
        // The library makes a new pointer at each call, and keeps them all until the window closes.
        if (shape != _shape) Raylib.SetMouseCursor(_shape = shape);
    }
}
