using System.Runtime.InteropServices;

namespace Tovrin.Engine;

/// <summary>
/// Raylib only tells whether a button is down at the moment of a picture, so a tap on a touchpad, or any click while pictures
/// are slow, can fall between two. Under X11 this listens in on the window's own connection and notes every press.
/// </summary>
internal static unsafe class BriefClicks
{
    public const int Left = 1, Right = 3;

    private const int ButtonPress = 4;

    // The hook belongs to the process's connection, which outlives a reset of the game.
    private static delegate* unmanaged<nint, nint, byte*, int> _former;
    private static nint _display;
    private static int _left, _right;

    /// <summary>Call it with an open window.</summary>
    public static void Listen()
    {
        var display = X11.Display;
        if (display == 0 || display == _display) return;
        var hook = (delegate* unmanaged<nint, int, void*, void*>)X11.Function("XESetWireToEvent");
        _former = (delegate* unmanaged<nint, nint, byte*, int>)hook(_display = display, ButtonPress, (delegate* unmanaged<nint, nint, byte*, int>)&OnPress);
    }

    /// <summary>How often the button was pressed since this was last asked.</summary>
    public static int Take(int button) => Interlocked.Exchange(ref button == Left ? ref _left : ref _right, 0);

    /// <param name="wire">The event as the server sent it; its second byte is the button.</param>
    [UnmanagedCallersOnly]
    private static int OnPress(nint display, nint unpacked, byte* wire)
    {
        if (wire[1] is Left or Right) Interlocked.Increment(ref wire[1] == Left ? ref _left : ref _right);
        return _former(display, unpacked, wire);
    }
}
