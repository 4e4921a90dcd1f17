namespace Tovrin.Engine;

/// <summary>
/// What a system tells of the open window beyond the library's word: each press, release and turn of the wheel, which it notes in
/// <see cref="MouseEvents"/>. The calls to each system stay in the file of its class.
/// </summary>
internal interface IWindowSystem
{
    /// <summary>A text field has got the focus, or none has it now.</summary>
    void OnTyping(bool isTyping) { }

    /// <summary>As long as somebody sees the window, the screen neither sleeps nor locks. Called when that changes; at first nobody does.</summary>
    void KeepScreenOn(bool isOn);

    /// <summary>Call it once for each window, when it is open.</summary>
    /// <returns>Null where this isn't the system or the library that we know. The game goes on without: the library is asked at each picture.</returns>
    static IWindowSystem? Listen()
    {
        try
        {
            return OperatingSystem.IsWindows() ? new WindowsWindow() : OperatingSystem.IsLinux() ? new X11Window() : OperatingSystem.IsMacOS() ? new MacWindow() : null;
        }
        catch (Exception other) when (other is DllNotFoundException or EntryPointNotFoundException or PlatformNotSupportedException)
        {
            Log.Warning($"Short clicks may be missed: {other.Message}");
            return null;
        }
    }
}
