using System.Runtime.InteropServices;
using Raylib_cs;

namespace Tovrin.Engine;

/// <summary>What the system says about the screen that the window is on.</summary>
internal static unsafe partial class WorkArea
{
    /// <summary>Title bars differ, and are known only once the window is shown; this is enough for the common ones.</summary>
    private const float TitleBar = 40;

    /// <returns>Null while no screen is on: some of those that are switched off are gone for the system.</returns>
    public static ScreenRoom? Read()
    {
        if (Raylib.GetMonitorCount() == 0) return null;
        var monitor = Raylib.GetCurrentMonitor();
        var corner = Raylib.GetMonitorPosition(monitor);
        var screen = new Box(corner.X, corner.Y, Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
        // Macs count in points.
        var scale = OperatingSystem.IsMacOS() ? 1 : MathF.Max(1, Raylib.GetWindowScaleDPI().X);
        return new ScreenRoom(OperatingSystem.IsWindows() ? OnWindows() : OperatingSystem.IsMacOS() ? OnMac(screen) : OnX11(screen, TitleBar * scale), scale);
    }

    private static Box Without(Box box, float left, float top, float right, float bottom) =>
        new(box.X + left, box.Y + top, box.Width - left - right, box.Height - top - bottom);

    private static Box OnWindows()
    {
        var window = (nint)Raylib.GetWindowHandle();
        var info = new MonitorInfo { Size = sizeof(MonitorInfo) };
        _ = GetMonitorInfo(MonitorFromWindow(window, flags: 2), ref info);
        _ = GetWindowRect(window, out var outside);
        _ = GetClientRect(window, out var inside);
        var side = (outside.Right - outside.Left - inside.Right) / 2f;
        var work = new Box(info.Work.Left, info.Work.Top, info.Work.Right - info.Work.Left, info.Work.Bottom - info.Work.Top);
        return Without(work, side, outside.Bottom - outside.Top - inside.Bottom - side, side, side);
    }

    /// <summary>The menu bar beside a camera, the title bar, and a dock of the usual size.</summary>
    private static Box OnMac(Box screen) => Without(screen, 0, 38 + 28, 0, 80);

    private static Box OnX11(Box screen, float titleBar)
    {
        // Nobody draws frames and bars where no window manager runs.
        var display = X11.Display;
        if (display == 0) return screen;
        var root = ((delegate* unmanaged<nint, nuint>)X11.Function("XDefaultRootWindow"))(display);
        nuint name;
        fixed (byte* text = "_NET_WORKAREA"u8)
            name = ((delegate* unmanaged<nint, byte*, int, nuint>)X11.Function("XInternAtom"))(display, text, 0);
        var read = (delegate* unmanaged<nint, nuint, nuint, nint, nint, int, nuint, nuint*, int*, nuint*, nuint*, nint**, int>)X11.Function("XGetWindowProperty");
        const int Cardinal = 6;
        nuint type, count, rest;
        int format;
        nint* free = null;
        if (read(display, root, name, 0, 4, 0, Cardinal, &type, &format, &count, &rest, &free) != 0 || free is null) return screen;
        try
        {
            if (count < 4) return screen;
            // One rectangle for all screens together.
            float left = MathF.Max(screen.X, free[0]), top = MathF.Max(screen.Y, free[1]);
            float right = MathF.Min(screen.Right, free[0] + free[2]), bottom = MathF.Min(screen.Bottom, free[1] + free[3]);
            return right > left && bottom > top ? Without(new Box(left, top, right - left, bottom - top), 0, titleBar, 0, 0) : screen;
        }
        finally
        {
            ((delegate* unmanaged<void*, int>)X11.Function("XFree"))(free);
        }
    }

    private struct Edges
    {
        public int Left, Top, Right, Bottom;
    }

    private struct MonitorInfo
    {
        public int Size;
        public Edges Whole, Work;
        public int Flags;
    }

    [LibraryImport("user32")]
    private static partial nint MonitorFromWindow(nint window, uint flags);

    [LibraryImport("user32", EntryPoint = "GetMonitorInfoW")]
    private static partial int GetMonitorInfo(nint monitor, ref MonitorInfo info);

    [LibraryImport("user32")]
    private static partial int GetWindowRect(nint window, out Edges edges);

    [LibraryImport("user32")]
    private static partial int GetClientRect(nint window, out Edges edges);
}
