using System.Numerics;

namespace Tovrin.Engine;

/// <summary>The mouse, which is the game's finger.</summary>
public static class Pointer
{
    private static readonly Held<State> Now = new(() => new State());

    private sealed class State
    {
        public InputSource? Source;
        public InputState Input = new();
        public bool WasDown;
        public bool WasRightDown;
        public Vector2 WasAt;
        public double BusyAt;
    }

    /// <summary>Who moves it. Without one nothing ever happens.</summary>
    public static InputSource? Source
    {
        get => Now.Value.Source;
        set => Now.Value.Source = value;
    }

    /// <summary>On the canvas, whose top left is (0, 0).</summary>
    public static Vector2 Place => Now.Value.Input.Place;

    public static Vector2 Move => Now.Value.Input.Place - Now.Value.WasAt;

    public static bool IsDown => Now.Value.Input.IsDown;

    public static bool WentDown => Now.Value.Input.IsDown && !Now.Value.WasDown;

    public static bool WentUp => !Now.Value.Input.IsDown && Now.Value.WasDown;

    public static bool IsRightDown => Now.Value.Input.IsRightDown;

    public static bool RightWentDown => Now.Value.Input.IsRightDown && !Now.Value.WasRightDown;

    /// <summary>Notches of the wheel in this step: over the world it is the pinch that zooms.</summary>
    public static float Wheel => Now.Value.Input.Wheel;

    /// <summary>A button or a key is held, or the wheel turns. A mouse that only moves does nothing.</summary>
    public static bool IsAnyInput => IsDown || Input.IsRightDown || Wheel != 0 || Input.KeysDown.Count > 0;

    /// <summary>For how long there was no input.</summary>
    public static double QuietSeconds => Clock.RealTime - Now.Value.BusyAt;

    /// <summary>A button of the mouse or a key went down in this step.</summary>
    public static bool IsAnyPress => WentDown || RightWentDown || Input.KeyStrokes.Count > 0;

    internal static InputState Input => Now.Value.Input;

    internal static void Read()
    {
        Rest();
        Now.Value.Source?.Read(Now.Value.Input);
        if (IsAnyInput) Now.Value.BusyAt = Clock.RealTime;
    }

    /// <summary>A step in which nothing is pressed and nothing moves; what is held stays held.</summary>
    internal static void Rest()
    {
        var now = Now.Value;
        (now.WasDown, now.WasRightDown, now.WasAt) = (now.Input.IsDown, now.Input.IsRightDown, now.Input.Place);
        now.Input.BeginStep();
    }
}
