using System.Runtime.InteropServices;

namespace Tovrin.Engine;

/// <summary>The window system of Linux, for what the window's library doesn't tell.</summary>
internal static unsafe class X11
{
    /// <summary>The connection of the open window; 0 without one, and on other systems.</summary>
    public static nint Display => OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libGL.so.1", out var gl) && NativeLibrary.TryLoad("libX11.so.6", out _)
        ? ((delegate* unmanaged<nint>)NativeLibrary.GetExport(gl, "glXGetCurrentDisplay"))()
        : 0;

    /// <summary>Whether a window can open: where it can't, the library doesn't fail but crashes.</summary>
    public static bool HasScreen
    {
        get
        {
            if (!NativeLibrary.TryLoad("libX11.so.6", out _)) return false;
            var display = ((delegate* unmanaged<nint, nint>)Function("XOpenDisplay"))(0);
            if (display != 0) _ = ((delegate* unmanaged<nint, int>)Function("XCloseDisplay"))(display);
            return display != 0;
        }
    }

    public static nint Function(string name) => NativeLibrary.GetExport(NativeLibrary.Load("libX11.so.6"), name);
}
