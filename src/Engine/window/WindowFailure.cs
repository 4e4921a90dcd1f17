using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text.RegularExpressions;
using Raylib_cs;

namespace Tovrin.Engine;

/// <summary>
/// Where the system has no graphics for the window, the library says so in its log and crashes right afterwards. So the log is heard while the
/// window opens, and the program ends by itself with a reason that the player understands.
/// </summary>
internal static unsafe partial class WindowFailure
{
    public static void Watch() => Raylib.SetTraceLogCallback(&Hear);

    public static void Rest() => Raylib.SetTraceLogCallback(null);

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Hear(int level, sbyte* format, sbyte* arguments)
    {
        var line = Logging.GetLogMessage((nint)format, (nint)arguments);
        if (!IsEnd(line))
        {
            Log.Warning(line);
            return;
        }
        GameWindow.CannotOpen($"The game needs OpenGL 3.3, which this computer's graphics driver doesn't offer.\nA newer driver usually does.\n\n{line}");
        Environment.Exit(1);
    }

    /// <summary>Whether no window can come after this line.</summary>
    internal static bool IsEnd(string line) => End().IsMatch(line);

    [GeneratedRegex("^GLFW: Error: .*(GLX?: |OpenGL|create window)|Failed to initialize")]
    private static partial Regex End();
}
