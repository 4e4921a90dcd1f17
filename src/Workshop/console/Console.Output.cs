/*
 * Collects what the console prints, once as tagged text in consoleText and once as rows in the
 * panel. The static Log methods lead to BasePrint on the living console and do nothing if there is
 * none. BasePrint counts the lines, appends the text and then watches the length, warning at first
 * and clearing everything at the last threshold.
 */
namespace Varnith;

/// <summary>The buffer that commands write to.</summary>
public sealed partial class Console
{
    /// <summary>
    /// Lengths of consoleText in characters, colour tags included: from 15000 each print adds a
    /// yellow warning, from 16000 a red one, and at 18000 the buffer is emptied.
    /// </summary>
    public const int WARNING_THRESHOLD = 15000, DANGER_THRESHOLD = 16000, AUTOCLEAR_THRESHOLD = 18000;

    public static readonly Color Green = new(0, 1, 0), Cyan = new(0, 1, 1), Red = new(1, 0, 0), Yellow = new(1, 235 / 255f, 4 / 255f);

    public bool showTimeStamp { get; private set; }

    /// <summary>With colour tags.</summary>
    public string consoleText { get; private set; } = "";

    /// <summary>
    /// Counts the lines that go through BasePrint; the notices about the buffer's size don't count.
    /// </summary>
    public int numLines { get; private set; }

    public static void Log(string text) => singleton?.BasePrint(text);

    public static void Log(string text, string colorHex) => singleton?.BasePrint(text, colorHex);

    public static void Log(string text, Color color) => singleton?.BasePrint(text, color);

    public static void LogInfo(string text) => Log(text, Cyan);

    public static void LogWarning(string text) => Log(text, Yellow);

    public static void LogError(string text) => Log(text, Red);

    /// <summary>Each part is cut off, not rounded.</summary>
    public static string ColorToHex(Color color) => $"{(int)(color.R * 255):X2}{(int)(color.G * 255):X2}{(int)(color.B * 255):X2}";

    public void BasePrint(string text) => BasePrint(text, Color.White);

    public void BasePrint(string text, Color color) => BasePrint(text, ColorToHex(color));

    public void BasePrint(string text, string colorHex)
    {
        // "a\nb" counts as 2, and empty text as 1.
        numLines += text.Count('\n') + 1;
        Append("> " + text, colorHex, showTimeStamp ? $"[{Tovrin.DeviceTime.Now.ToLocalTime():t}]  " : "");
        if (consoleText.Length >= AUTOCLEAR_THRESHOLD)
        {
            Clear();
            // Notices go through Append, not BasePrint, so they don't set off the length check
            // again.
            Append("Buffer cleared automatically", ColorToHex(Yellow));
        }
        else if (consoleText.Length >= WARNING_THRESHOLD)
            Append("Buffer size too large. You should clear the console", ColorToHex(consoleText.Length >= DANGER_THRESHOLD ? Red : Yellow));
    }

    /// <summary>The history goes with the buffer.</summary>
    public void Clear()
    {
        (consoleText, numLines) = ("", 0);
        // When a typed command brought us here, Submit afterwards saves the history once more, by
        // then empty.
        Preferences.Remove(SaveKey_Cheat);
        history.Clear();
        Panel.ClearTexts();
    }

    private void Append(string line, string colorHex, string stamp = "")
    {
        // With a colour of six digits the tags and the line break add 24 characters to each entry.
        consoleText += $"{stamp}<color=#{colorHex}>{line}\n</color>";
        // The panel gets the bare text and a colour, as it treats tags as plain letters. A colour
        // that can't be read becomes white there.
        Panel.AddOutput(stamp + line, Color.TryParse(colorHex, out var color) ? color : Color.White);
    }
}
