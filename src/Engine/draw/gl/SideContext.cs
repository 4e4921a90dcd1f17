using System.Runtime.InteropServices;

namespace Tovrin.Engine;

/// <summary>
/// Another thread's way to the window's textures. Only Linux has one: elsewhere there is always a graphics card, whose driver takes
/// a texture's memory when it is first used.
/// </summary>
internal sealed unsafe class SideContext
{
    private readonly nint _display;
    private readonly nint _context;

    private SideContext(nint display, nint context) => (_display, _context) = (display, context);

    /// <summary>Call it with an open window. Null where the driver offers none.</summary>
    public static SideContext? TryCreate()
    {
        if (X11.Display is not (not 0 and var display)) return null;
        var main = ((delegate* unmanaged<nint>)Function("glXGetCurrentContext"))();
        if (main == 0) return null;
        int screen, kind, count;
        var ask = (delegate* unmanaged<nint, nint, int, int*, int>)Function("glXQueryContext");
        if (ask(display, main, 0x800C, &screen) != 0 || ask(display, main, 0x8013, &kind) != 0) return null;

        var same = stackalloc int[] { 0x8013, kind, 0 };
        var configs = ((delegate* unmanaged<nint, int, int*, int*, nint*>)Function("glXChooseFBConfig"))(display, screen, same, &count);
        if (configs is null) return null;
        var version = stackalloc int[] { 0x2091, 3, 0x2092, 3, 0x9126, 1, 0 };
        var create = (delegate* unmanaged<nint, nint, nint, int, int*, nint>)Asked("glXCreateContextAttribsARB");
        nint context;
        using (X11.BearErrors(display)) context = count > 0 && create is not null ? create(display, configs[0], main, 1, version) : 0;
        _ = ((delegate* unmanaged<nint*, int>)X11.Function("XFree"))(configs);
        return context == 0 ? null : new SideContext(display, context);
    }

    /// <summary>From now on the calling thread can create textures, but has no window to draw to.</summary>
    public bool Enter()
    {
        using (X11.BearErrors(_display)) return MakeCurrent(_context);
    }

    public void Leave()
    {
        MakeCurrent(0);
        ((delegate* unmanaged<nint, nint, void>)Function("glXDestroyContext"))(_display, _context);
    }

    private bool MakeCurrent(nint context) =>
        ((delegate* unmanaged<nint, nint, nint, nint, int>)Function("glXMakeContextCurrent"))(_display, 0, 0, context) != 0;

    private static nint Function(string name) => NativeLibrary.GetExport(NativeLibrary.Load("libGL.so.1"), name);

    private static nint Asked(string name)
    {
        fixed (byte* text = System.Text.Encoding.ASCII.GetBytes(name + "\0")) return ((delegate* unmanaged<byte*, nint>)Function("glXGetProcAddressARB"))(text);
    }
}
