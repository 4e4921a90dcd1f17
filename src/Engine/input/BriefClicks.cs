using System.Collections.Concurrent;
using System.Runtime.InteropServices;

namespace Tovrin.Engine;

/// <summary>
/// Raylib only tells whether a button is down at the moment of a picture, so a tap on a touchpad, or any click while pictures
/// are slow, can fall between two. Under X11 this listens in on the window's own connection and notes every press, in their order.
/// </summary>
internal static unsafe class BriefClicks
{
    public const int Left = 1, Right = 3;

    private const int ButtonPress = 4;

    // The hook belongs to the process's connection, which outlives a reset of the game.
    private static delegate* unmanaged<nint, nint, byte*, int> _former;
    private static nint _display;
    private static readonly ConcurrentQueue<int> Pressed = new();

    /// <summary>Call it with an open window.</summary>
    public static void Listen()
    {
        var display = X11.Display;
        if (display == 0 || display == _display) return;
        var hook = (delegate* unmanaged<nint, int, void*, void*>)X11.Function("XESetWireToEvent");
        _former = (delegate* unmanaged<nint, nint, byte*, int>)hook(_display = display, ButtonPress, (delegate* unmanaged<nint, nint, byte*, int>)&OnPress);
    }

    /// <summary>The next button that was pressed; null when there is none left.</summary>
    public static int? Take() => Pressed.TryDequeue(out var button) ? button : null;

    /// <param name="wire">The event as the server sent it; its second byte is the button.</param>
    [UnmanagedCallersOnly]
    private static int OnPress(nint display, nint unpacked, byte* wire)
    {
        if (wire[1] is Left or Right) Pressed.Enqueue(wire[1]);
        return _former(display, unpacked, wire);
    }
}
