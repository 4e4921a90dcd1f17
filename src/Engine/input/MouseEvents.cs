using System.Collections.Concurrent;
using System.Numerics;
using System.Runtime.InteropServices;

namespace Tovrin.Engine;

/// <summary>
/// Raylib only tells where the pointer is at the moment of a picture, whether a button is down by then, and the last turn of the wheel. A tap
/// on a touchpad, a mouse that leaves at once and all but one of a swipe's turns fall between two pictures. Under X11 this listens in on the
/// window's own connection and notes them all, in their order.
/// </summary>
internal static unsafe class MouseEvents
{
    private const int ButtonPress = 4, ButtonRelease = 5;
    private const int Left = 1, Right = 3, FirstOfWheel = 4, LastOfWheel = 7;

    // The hooks belong to the process's connection, which outlives a reset of the game.
    private static delegate* unmanaged<nint, nint, byte*, int> _formerPress, _formerRelease;
    private static nint _display;
    private static int _notches;
    private static readonly ConcurrentQueue<MouseChange> Changes = new();

    /// <summary>Whether they are noted here; elsewhere the library's word must do.</summary>
    public static bool AreHeard => _display != 0;

    /// <summary>Call it with an open window.</summary>
    public static void Listen()
    {
        var display = X11.Display;
        if (display == 0 || display == _display) return;
        var hook = (delegate* unmanaged<nint, int, void*, void*>)X11.Function("XESetWireToEvent");
        _display = display;
        _formerPress = (delegate* unmanaged<nint, nint, byte*, int>)hook(display, ButtonPress, (delegate* unmanaged<nint, nint, byte*, int>)&OnPress);
        _formerRelease = (delegate* unmanaged<nint, nint, byte*, int>)hook(display, ButtonRelease, (delegate* unmanaged<nint, nint, byte*, int>)&OnRelease);
    }

    /// <summary>The next press or release, in pixels of the window; null when there is none left.</summary>
    public static MouseChange? Take() => Changes.TryDequeue(out var change) ? change : null;

    /// <summary>All turns of the wheel since the last call.</summary>
    public static int TakeNotches() => Interlocked.Exchange(ref _notches, 0);

    [UnmanagedCallersOnly]
    private static int OnPress(nint display, nint unpacked, byte* wire)
    {
        // The wheel's ways are buttons, too: up, down, left and right.
        if (wire[1] is >= FirstOfWheel and <= LastOfWheel) Interlocked.Add(ref _notches, wire[1] % 2 == 0 ? 1 : -1);
        else Note(wire, isDown: true);
        return _formerPress(display, unpacked, wire);
    }

    [UnmanagedCallersOnly]
    private static int OnRelease(nint display, nint unpacked, byte* wire)
    {
        Note(wire, isDown: false);
        return _formerRelease(display, unpacked, wire);
    }

    /// <param name="wire">The event as the server sent it: its second byte is the button, its thirteenth and fourteenth word the place in the window.</param>
    private static void Note(byte* wire, bool isDown)
    {
        if (wire[1] is Left or Right) Changes.Enqueue(new MouseChange(wire[1] == Right, isDown, new Vector2(((short*)wire)[12], ((short*)wire)[13])));
    }
}
