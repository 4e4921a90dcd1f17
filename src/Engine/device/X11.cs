using System.Runtime.InteropServices;

namespace Tovrin.Engine;

/// <summary>The window system of Linux, for what the window's library doesn't tell.</summary>
internal static unsafe partial class X11
{
    /// <summary>The system's own library for which the window's was built.</summary>
    private static readonly Version Oldest = new(2, 35);

    /// <summary>The connection of the open window; 0 without one, and on other systems.</summary>
    public static nint Display => OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libGL.so.1", out var gl) && NativeLibrary.TryLoad("libX11.so.6", out _)
        ? ((delegate* unmanaged<nint>)NativeLibrary.GetExport(gl, "glXGetCurrentDisplay"))()
        : 0;

    /// <summary>Why no window can open here, or null. The library itself doesn't say: it isn't even loaded on an old system, and crashes without a display.</summary>
    public static string? Obstacle
    {
        get
        {
            if (Version.TryParse(Marshal.PtrToStringUTF8(LibraryVersion()), out var version) && version < Oldest)
                return $"This system is too old for the game: it needs Debian 12, Ubuntu 22.04, Fedora 36 or a newer one (glibc {Oldest}, here is {version})";
            if (!NativeLibrary.TryLoad("libX11.so.6", out _)) return "The game needs the library libX11.so.6: install the package libx11-6 or libX11";
            var display = ((delegate* unmanaged<nint, nint>)Function("XOpenDisplay"))(0);
            if (display == 0) return "No window: is there a display? (xvfb-run gives a virtual one)";
            _ = ((delegate* unmanaged<nint, int>)Function("XCloseDisplay"))(display);
            return null;
        }
    }

    public static nint Function(string name) => NativeLibrary.GetExport(NativeLibrary.Load("libX11.so.6"), name);

    [LibraryImport("libc", EntryPoint = "gnu_get_libc_version")]
    private static partial nint LibraryVersion();
}
