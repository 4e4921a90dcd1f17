using System.Runtime.InteropServices;
using Raylib_cs;
using unsafe Method = delegate* unmanaged<nint, nint, nint, void>;

namespace Tovrin.Engine;

/// <summary>
/// On a Mac the window's library hears of mouse and keys through the methods of one class, its view. Each method named here is put before the
/// library's own, which it calls. All this runs on the game's thread, while the library fetches the system's events.
/// </summary>
internal sealed unsafe partial class MacWindow : IWindowSystem
{
    private const string Objects = "/usr/lib/libobjc.dylib";

    /// <summary>Of a touchpad's fine steps the library makes a tenth of a notch each.</summary>
    private const float FineStep = .1f;

    /// <summary>The answer to a system that asks whether it may end this program.</summary>
    private const nint Yes = 1;

    /// <summary>The option NSActivityIdleDisplaySleepDisabled.</summary>
    private const ulong ScreenStaysOn = 1UL << 40;

    private static readonly Held<bool> Typing = new(static () => false);

    // The view's class belongs to the process, which may open several windows and reset the game.
    private static Methods _library;

    /// <summary>What the system gave for the wish that the screen stays on, and wants back when it ends.</summary>
    private static nint _wish;

    /// <summary>The library's own.</summary>
    private struct Methods
    {
        public Method LeftDown, LeftUp, RightDown, RightUp, Wheel, Key, Compose;
        public delegate* unmanaged<nint, nint, nint, nint, nint, void> Insert;
    }

    public MacWindow()
    {
        var view = GetClass("GLFWContentView");
        if (view == 0) throw new PlatformNotSupportedException("The window's library has another view");
        if (_library.LeftDown != null) return;
        _library.LeftDown = (Method)Replace(view, "mouseDown:", (Method)(&OnLeftDown));
        _library.LeftUp = (Method)Replace(view, "mouseUp:", (Method)(&OnLeftUp));
        _library.RightDown = (Method)Replace(view, "rightMouseDown:", (Method)(&OnRightDown));
        _library.RightUp = (Method)Replace(view, "rightMouseUp:", (Method)(&OnRightUp));
        _library.Wheel = (Method)Replace(view, "scrollWheel:", (Method)(&OnWheel));
        _library.Key = (Method)Replace(view, "keyDown:", (Method)(&OnKey));
        _library.Compose = (Method)Replace(view, "interpretKeyEvents:", (Method)(&OnCompose));
        _library.Insert = (delegate* unmanaged<nint, nint, nint, nint, nint, void>)Replace(
            view, "insertText:replacementRange:", (delegate* unmanaged<nint, nint, nint, nint, nint, void>)(&OnInsert), "v@:@{_NSRange=QQ}");
        // The library only asks the game to close and says no, which calls off logging out and the night's update.
        Replace(GetClass("GLFWApplicationDelegate"), "applicationShouldTerminate:", (delegate* unmanaged<nint, nint, nint, nint>)(&OnEnd), "Q@:@");
    }

    public void OnTyping(bool isTyping)
    {
        Typing.Value = isTyping;
        if (isTyping) return;
        // A half-made word doesn't wait for the next field.
        var view = Ask((nint)Raylib.GetWindowHandle(), "contentView");
        Ask(Ask(view, "inputContext"), "discardMarkedText");
        Ask(view, "unmarkText");
    }

    public void KeepScreenOn(bool isOn)
    {
        var process = Ask(GetClass("NSProcessInfo"), "processInfo");
        if (isOn)
        {
            var reason = MakeText(GetClass("NSString"), GetName("stringWithUTF8String:"), "The game is on the screen");
            _wish = Ask(BeginActivity(process, GetName("beginActivityWithOptions:reason:"), ScreenStaysOn, reason), "retain");
        }
        else
        {
            Ask(process, "endActivity:", _wish);
            Ask(_wish, "release");
        }
    }

    // Mouse

    [UnmanagedCallersOnly]
    private static void OnLeftDown(nint view, nint method, nint happening)
    {
        FinishWord(view);
        Note(view, happening, isRight: false, isDown: true);
        _library.LeftDown(view, method, happening);
    }

    [UnmanagedCallersOnly]
    private static void OnLeftUp(nint view, nint method, nint happening)
    {
        Note(view, happening, isRight: false, isDown: false);
        _library.LeftUp(view, method, happening);
    }

    [UnmanagedCallersOnly]
    private static void OnRightDown(nint view, nint method, nint happening)
    {
        Note(view, happening, isRight: true, isDown: true);
        _library.RightDown(view, method, happening);
    }

    [UnmanagedCallersOnly]
    private static void OnRightUp(nint view, nint method, nint happening)
    {
        Note(view, happening, isRight: true, isDown: false);
        _library.RightUp(view, method, happening);
    }

    [UnmanagedCallersOnly]
    private static void OnWheel(nint view, nint method, nint happening)
    {
        Move(view, happening);
        float across = (float)Measure(happening, "scrollingDeltaX"), down = (float)Measure(happening, "scrollingDeltaY");
        var isFine = (byte)Ask(happening, "hasPreciseScrollingDeltas") != 0;
        MouseEvents.Turn((MathF.Abs(across) > MathF.Abs(down) ? across : down) * (isFine ? FineStep : 1));
        _library.Wheel(view, method, happening);
    }

    private static void Note(nint view, nint happening, bool isRight, bool isDown)
    {
        Move(view, happening);
        MouseEvents.Note(new MouseChange(isRight, isDown, Raylib.GetMousePosition()));
    }

    /// <summary>
    /// A Mac doesn't say where the mouse goes while another window has the focus, and the click that fetches this one would land where the
    /// pointer was before. The library takes the place from whatever the mouse did.
    /// </summary>
    private static void Move(nint view, nint happening) => Ask(view, "mouseMoved:", happening);

    // Keys. The library reports each to the game, and then gives it to the input method, if there is one.

    [UnmanagedCallersOnly]
    private static void OnKey(nint view, nint method, nint happening)
    {
        // While text is marked, Enter and Backspace are about the word that is being made, not about the field.
        if (IsMakingWord(view)) Ask(view, "interpretKeyEvents:", Ask(GetClass("NSArray"), "arrayWithObject:", happening));
        else _library.Key(view, method, happening);
    }

    [UnmanagedCallersOnly]
    private static void OnCompose(nint view, nint method, nint happenings)
    {
        // A key that walks or jumps opens no list of words.
        if (Typing.Value) _library.Compose(view, method, happenings);
    }

    [UnmanagedCallersOnly]
    private static void OnInsert(nint view, nint method, nint text, nint start, nint length)
    {
        _library.Insert(view, method, text, start, length);
        // The library would leave the finished word marked for ever.
        Ask(view, "unmarkText");
    }

    private static bool IsMakingWord(nint view) => Typing.Value && (byte)Ask(view, "hasMarkedText") != 0;

    /// <summary>The press may leave the text field, and the last syllable of a name would be lost.</summary>
    private static void FinishWord(nint view)
    {
        if (!IsMakingWord(view)) return;
        Ask(Ask(view, "inputContext"), "discardMarkedText");
        // Some input methods hand it over by now, and the others leave it to the view.
        if (IsMakingWord(view) && GetField(view, "markedText", out var word) != 0) Insert(view, GetName("insertText:replacementRange:"), word, 0, 0);
    }

    [UnmanagedCallersOnly]
    private static nint OnEnd(nint application, nint method, nint sender)
    {
        GameWindow.TellEnd();
        return Yes;
    }

    // The system's objects

    /// <param name="type">What the method gives and takes: usually nothing, and beside itself and its name one object.</param>
    /// <returns>The former one, also if it was inherited.</returns>
    private static void* Replace(nint type, string method, void* with, string signature = "v@:@")
    {
        var name = GetName(method);
        var former = GetMethod(type, name);
        ReplaceMethod(type, name, with, signature);
        return former;
    }

    private static nint Ask(nint what, string method, nint about = 0) => Send(what, GetName(method), about);

    private static double Measure(nint what, string method) => SendForNumber(what, GetName(method));

    [LibraryImport(Objects, EntryPoint = "objc_getClass", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint GetClass(string name);

    [LibraryImport(Objects, EntryPoint = "sel_registerName", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint GetName(string method);

    [LibraryImport(Objects, EntryPoint = "class_getMethodImplementation")]
    private static partial void* GetMethod(nint type, nint name);

    [LibraryImport(Objects, EntryPoint = "class_replaceMethod", StringMarshalling = StringMarshalling.Utf8)]
    private static partial void* ReplaceMethod(nint type, nint name, void* method, string signature);

    [LibraryImport(Objects, EntryPoint = "object_getInstanceVariable", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint GetField(nint what, string name, out nint value);

    [LibraryImport(Objects, EntryPoint = "objc_msgSend")]
    private static partial nint Send(nint what, nint name, nint about);

    [LibraryImport(Objects, EntryPoint = "objc_msgSend")]
    private static partial void Insert(nint what, nint name, nint text, nint start, nint length);

    [LibraryImport(Objects, EntryPoint = "objc_msgSend", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint MakeText(nint type, nint name, string text);

    [LibraryImport(Objects, EntryPoint = "objc_msgSend")]
    private static partial nint BeginActivity(nint process, nint name, ulong options, nint reason);

    [LibraryImport(Objects, EntryPoint = "objc_msgSend")]
    private static partial double SendForNumber(nint what, nint name);
}
