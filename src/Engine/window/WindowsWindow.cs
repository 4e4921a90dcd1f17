using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Tovrin.Engine;

/// <summary>
/// A window procedure before the library's: it sees the mouse's events one by one, and hears that Windows is about to end. Windows calls it on
/// the main thread, while the library asks for events.
/// </summary>
internal sealed unsafe partial class WindowsWindow : IWindowSystem
{
    private const int WindowProcedure = -4;
    private const uint EndSession = 0x16;
    private const uint LeftDown = 0x201, LeftUp = 0x202, RightDown = 0x204, RightUp = 0x205, Wheel = 0x20A, SideWheel = 0x20E;

    /// <summary>The turn of the wheel that Windows calls 120.</summary>
    private const float Notch = 120;

    private const uint UntilTheNextCall = 0x80000000, NeedsComputer = 1, NeedsScreen = 2;

    private const uint UsualInputMethod = 0x10;
    private const uint Word = 0x15, Finish = 1;

    // Windows keeps no more than an address, so these belong to the program and not to one game in it.
    private static nint _former;

    private readonly nint _window = (nint)Raylib.GetWindowHandle();

    public WindowsWindow()
    {
        var former = SetWindowLongPtr(_window, WindowProcedure, (nint)(delegate* unmanaged<nint, uint, nuint, nint, nint>)&Hear);
        if (former == 0) throw new PlatformNotSupportedException("Windows lets nobody listen to this window");
        _former = former;
    }

    /// <summary>While an input method listens, it takes the letter keys: they reach nobody who has no text field.</summary>
    public void OnTyping(bool isTyping)
    {
        if (isTyping) _ = ImmAssociateContextEx(_window, 0, UsualInputMethod);
        else _ = ImmAssociateContext(_window, 0);
    }

    /// <summary>Windows notes it for the thread that calls, which is always the main one.</summary>
    public void KeepScreenOn(bool isOn) => _ = SetThreadExecutionState(UntilTheNextCall | (isOn ? NeedsComputer | NeedsScreen : 0));

    [UnmanagedCallersOnly]
    private static nint Hear(nint window, uint message, nuint word, nint place)
    {
        if (message == LeftDown) FinishWord(window);
        switch (message)
        {
            case LeftDown or LeftUp or RightDown or RightUp:
                MouseEvents.Note(new MouseChange(message is RightDown or RightUp, message is LeftDown or RightDown, new Vector2(Low(place), High(place))));
                break;
            case Wheel:
                MouseEvents.Turn(High((nint)word) / Notch);
                break;
            case SideWheel:
                MouseEvents.Turn(-High((nint)word) / Notch);
                break;
            case EndSession when word != 0:
                GameWindow.TellEnd();
                break;
        }
        return CallWindowProc(_former, window, message, word, place);
    }

    /// <summary>The press may leave the text field, and the last syllable of a name would be lost.</summary>
    private static void FinishWord(nint window)
    {
        var method = ImmGetContext(window);
        if (method == 0) return;
        _ = ImmNotifyIME(method, Word, Finish, 0);
        _ = ImmReleaseContext(window, method);
    }

    /// <summary>Both halves have a sign: a button that is held may be let go left of the window or above it.</summary>
    private static short Low(nint pair) => unchecked((short)pair);

    private static short High(nint pair) => unchecked((short)(pair >> 16));

    /// <summary>Its name in the 64-bit Windows, the only one that the game is made for.</summary>
    [LibraryImport("user32", EntryPoint = "SetWindowLongPtrW")]
    private static partial nint SetWindowLongPtr(nint window, int index, nint value);

    [LibraryImport("user32", EntryPoint = "CallWindowProcW")]
    private static partial nint CallWindowProc(nint procedure, nint window, uint message, nuint word, nint place);

    [LibraryImport("kernel32")]
    private static partial uint SetThreadExecutionState(uint needs);

    [LibraryImport("imm32")]
    private static partial nint ImmGetContext(nint window);

    [LibraryImport("imm32")]
    private static partial int ImmReleaseContext(nint window, nint context);

    [LibraryImport("imm32")]
    private static partial int ImmNotifyIME(nint context, uint about, uint what, uint value);

    [LibraryImport("imm32")]
    private static partial nint ImmAssociateContext(nint window, nint context);

    [LibraryImport("imm32")]
    private static partial int ImmAssociateContextEx(nint window, nint context, uint flags);
}
