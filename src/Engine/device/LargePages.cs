using System.Runtime.InteropServices;

namespace Tovrin.Engine;

/// <summary>
/// Without a graphics card, Linux keeps all pictures in the C library's heap, and fetching that memory in pages of 4 KB is what a start
/// would wait for longest. In pages of 2 MB it takes a tenth of the time.
/// </summary>
internal static unsafe class LargePages
{
    /// <summary>So much of the heap may lie in them. It is only reserved: what is never used takes no memory.</summary>
    private const nuint Room = 1 << 30;

    private const nuint PageBytes = 2 << 20;

    private static readonly Held<bool> Reserved = new(() => false);

    public static bool AreReserved => Reserved.Value;

    /// <summary>For the heap of the thread that draws, before the window opens. Where the system has none, all stays as it is.</summary>
    public static void Reserve()
    {
        const int TrimThreshold = -1, MapThreshold = -3, WantsLargePages = 14;
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad("libc.so.6", out var c) || !NativeLibrary.TryGetExport(c, "mallopt", out var option)) return;
        var set = (delegate* unmanaged<int, int, int>)option;
        // Large blocks would otherwise get memory of their own, and what is free at the heap's end would be given back.
        if (set(MapThreshold, int.MaxValue) == 0 || set(TrimThreshold, int.MaxValue) == 0) return;
        var room = ((delegate* unmanaged<nuint, nuint>)NativeLibrary.GetExport(c, "malloc"))(Room);
        if (room == 0) return;
        var first = (room + PageBytes - 1) / PageBytes * PageBytes;
        const string Setting = "/sys/kernel/mm/transparent_hugepage/enabled";
        var wish = (delegate* unmanaged<nuint, nuint, int, int>)NativeLibrary.GetExport(c, "madvise");
        Reserved.Value = wish(first, room + Room - first, WantsLargePages) == 0 && File.Exists(Setting) && !File.ReadAllText(Setting).Contains("[never]");
        ((delegate* unmanaged<nuint, void>)NativeLibrary.GetExport(c, "free"))(room);
    }
}
