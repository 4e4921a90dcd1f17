using System.Runtime.InteropServices;

namespace Tovrin.Engine;

/// <summary>
/// Keeps the screen of a Linux computer on. It may be X11 that would turn it off, or the desktop, so both are asked; where one of them isn't there,
/// or doesn't know such a wish, nothing is said.
/// </summary>
internal static unsafe partial class LinuxScreen
{
    private const string Saver = "libXss.so.1", Bus = "libdbus-1.so.3", Desktop = "org.freedesktop.ScreenSaver";
    private const int OfSession = 0, Text = 's';

    /// <summary>The desktop grants the wish for as long as this connection stands.</summary>
    private static nint _wish;

    public static void KeepOn(bool isOn)
    {
        Try(isOn ? static () => TellX11(1) : static () => TellX11(0));
        Try(isOn ? TellDesktop : TakeBack);
    }

    private static void Try(Action tell)
    {
        try
        {
            tell();
        }
        catch (Exception none) when (none is DllNotFoundException or EntryPointNotFoundException)
        {
        }
    }

    private static void TellX11(int isOn)
    {
        var display = X11.Display;
        if (display != 0 && XScreenSaverQueryExtension(display, out _, out _) != 0) XScreenSaverSuspend(display, isOn);
    }

    private static void TellDesktop()
    {
        // Without a session the library would start a bus of its own.
        if (Environment.GetEnvironmentVariable("DBUS_SESSION_BUS_ADDRESS") is not { Length: > 0 }) return;
        _wish = dbus_bus_get_private(OfSession, 0);
        if (_wish == 0) return;
        // It would end the program with the session, before the game has saved.
        dbus_connection_set_exit_on_disconnect(_wish, 0);
        var message = dbus_message_new_method_call(Desktop, "/org/freedesktop/ScreenSaver", Desktop, "Inhibit");
        // Room for what the library calls an iterator: 72 bytes.
        var end = stackalloc long[16];
        dbus_message_iter_init_append(message, end);
        foreach (var word in (string[])["Tovrin Wilds", "The game is on the screen"])
        {
            var text = Marshal.StringToCoTaskMemUTF8(word);
            _ = dbus_message_iter_append_basic(end, Text, &text);
            Marshal.FreeCoTaskMem(text);
        }
        _ = dbus_connection_send(_wish, message, 0);
        dbus_connection_flush(_wish);
        dbus_message_unref(message);
    }

    private static void TakeBack()
    {
        if (_wish == 0) return;
        dbus_connection_close(_wish);
        dbus_connection_unref(_wish);
        _wish = 0;
    }

    [LibraryImport(Saver)]
    private static partial int XScreenSaverQueryExtension(nint display, out int firstEvent, out int firstError);

    [LibraryImport(Saver)]
    private static partial void XScreenSaverSuspend(nint display, int suspend);

    [LibraryImport(Bus)]
    private static partial nint dbus_bus_get_private(int type, nint error);

    [LibraryImport(Bus)]
    private static partial void dbus_connection_set_exit_on_disconnect(nint connection, uint exits);

    [LibraryImport(Bus, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint dbus_message_new_method_call(string destination, string path, string face, string method);

    [LibraryImport(Bus)]
    private static partial void dbus_message_iter_init_append(nint message, void* end);

    [LibraryImport(Bus)]
    private static partial uint dbus_message_iter_append_basic(void* end, int type, void* value);

    [LibraryImport(Bus)]
    private static partial uint dbus_connection_send(nint connection, nint message, nint serial);

    [LibraryImport(Bus)]
    private static partial void dbus_connection_flush(nint connection);

    [LibraryImport(Bus)]
    private static partial void dbus_message_unref(nint message);

    [LibraryImport(Bus)]
    private static partial void dbus_connection_close(nint connection);

    [LibraryImport(Bus)]
    private static partial void dbus_connection_unref(nint connection);
}
