using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Tovrin.Desktop;

/// <summary>Says why the game can't start where its own window can't: in a box of the system.</summary>
internal static partial class Complaint
{
    private const string Title = "Tovrin Wilds";

    /// <summary>What the desktops of Linux, and Macs, bring along for this.</summary>
    private static readonly (string Program, string[] Options)[] Boxes =
    [
        ("zenity", ["--error", "--no-markup", "--title", Title, "--text"]),
        ("kdialog", ["--title", Title, "--error"]),
        ("xmessage", ["-center"]),
        ("osascript", ["-e", "on run argv", "-e", $"display alert \"{Title}\" message (item 1 of argv)", "-e", "end run"]),
    ];

    public static void Tell(string message)
    {
        if (OperatingSystem.IsWindows()) _ = MessageBox(0, message, Title, type: 0);
        else _ = Boxes.Any(box => IsStarted(box.Program, [.. box.Options, message]));
    }

    /// <summary>The box stays when the game has gone.</summary>
    private static bool IsStarted(string program, string[] options)
    {
        try
        {
            using var box = Process.Start(program, options);
            return true;
        }
        catch (Win32Exception)
        {
            return false;
        }
    }

    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBox(nint owner, string text, string caption, uint type);
}
