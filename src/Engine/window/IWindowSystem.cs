namespace Tovrin.Engine;

/// <summary>What a system tells of the open window beyond the library's word. The calls to each system stay in the file of its class.</summary>
internal interface IWindowSystem
{
    /// <summary>Whether each press, release and turn of the wheel comes to <see cref="MouseEvents"/>; elsewhere the library is asked at each picture.</summary>
    bool HearsMouse { get; }

    /// <summary>Comes before each picture's input is read, for what a system only tells when it is asked.</summary>
    void Look() { }

    /// <summary>A text field has got the focus, or none has it now.</summary>
    void OnTyping(bool isTyping) { }

    /// <summary>Call it once for each window, when it is open.</summary>
    static IWindowSystem? Listen() =>
        OperatingSystem.IsWindows() ? new WindowsWindow() : OperatingSystem.IsLinux() ? new X11Window() : OperatingSystem.IsMacOS() ? new MacWindow() : null;
}
