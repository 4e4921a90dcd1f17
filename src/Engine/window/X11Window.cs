using System.Numerics;
using System.Runtime.InteropServices;

namespace Tovrin.Engine;

/// <summary>Listens in on the window's own connection to X11, where the mouse's events pass one by one, and which breaks when the player logs out.</summary>
internal sealed unsafe class X11Window : IWindowSystem
{
    private const int ButtonPress = 4, ButtonRelease = 5;
    private const int Left = 1, Right = 3, FirstOfWheel = 4, LastOfWheel = 7;

    // The hooks belong to the process's connection, which outlives a reset of the game.
    private static delegate* unmanaged<nint, nint, byte*, int> _formerPress, _formerRelease;

    private static delegate* unmanaged<nint, int> _formerBreak;

    public X11Window()
    {
        var display = X11.Display;
        if (display == 0) throw new PlatformNotSupportedException("The window isn't one of X11");
        var hook = (delegate* unmanaged<nint, int, void*, void*>)X11.Function("XESetWireToEvent");
        _formerPress = (delegate* unmanaged<nint, nint, byte*, int>)hook(display, ButtonPress, (delegate* unmanaged<nint, nint, byte*, int>)&OnPress);
        _formerRelease = (delegate* unmanaged<nint, nint, byte*, int>)hook(display, ButtonRelease, (delegate* unmanaged<nint, nint, byte*, int>)&OnRelease);
        if (_formerBreak == null) _formerBreak = ((delegate* unmanaged<delegate* unmanaged<nint, int>, delegate* unmanaged<nint, int>>)X11.Function("XSetIOErrorHandler"))(&OnBreak);
    }

    public void KeepScreenOn(bool isOn) => LinuxScreen.KeepOn(isOn);

    [UnmanagedCallersOnly]
    private static int OnPress(nint display, nint unpacked, byte* wire)
    {
        // The wheel's ways are buttons, too: up, down, left and right.
        if (wire[1] is >= FirstOfWheel and <= LastOfWheel) MouseEvents.Turn(wire[1] % 2 == 0 ? 1 : -1);
        else Note(wire, isDown: true);
        return _formerPress(display, unpacked, wire);
    }

    [UnmanagedCallersOnly]
    private static int OnRelease(nint display, nint unpacked, byte* wire)
    {
        Note(wire, isDown: false);
        return _formerRelease(display, unpacked, wire);
    }

    /// <summary>The former handler ends the program.</summary>
    [UnmanagedCallersOnly]
    private static int OnBreak(nint display)
    {
        GameWindow.TellEnd();
        return _formerBreak(display);
    }

    /// <param name="wire">The event as the server sent it: its second byte is the button, its thirteenth and fourteenth word the place in the window.</param>
    private static void Note(byte* wire, bool isDown)
    {
        if (wire[1] is Left or Right) MouseEvents.Note(new MouseChange(wire[1] == Right, isDown, new Vector2(((short*)wire)[12], ((short*)wire)[13])));
    }
}
