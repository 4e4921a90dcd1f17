using System.Runtime.InteropServices;

namespace Tovrin.Desktop;

/// <summary>Says why the game can't start: on the console, and on Windows, where the game has none, in a box.</summary>
internal static partial class Complaint
{
    public static void Tell(string message)
    {
        Console.Error.WriteLine(message);
        if (OperatingSystem.IsWindows()) _ = MessageBox(0, message, "Tovrin Wilds", type: 0);
    }

    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBox(nint owner, string text, string caption, uint type);
}
