/*
 * Adds the console's own commands: help, clearing, the key that opens the panel, the time stamp
 * and the game's log. They are registered through the same AddCommand as all others, once the
 * console has taken its place as the singleton. Those that change a setting read their value
 * through StringToBool or the key names, and Answer prints whether it was accepted.
 */
using GameLog = Tovrin.Engine.Log;

namespace Varnith;

/// <summary>The commands that every console has.</summary>
public sealed partial class Console
{
    /// <summary>
    /// The numbers that VRN_CHANGE_KEY lists and accepts are places in this array, not the values
    /// of the enum.
    /// </summary>
    private static readonly string[] KeyNames = Enum.GetNames<Key>();

    public static bool StringToBool(string value, out bool result)
    {
        // Null stands for unreadable. "True", "1" and "YES" give true, "0" and "no" give false,
        // and "2" or "maybe" give null.
        bool? read = bool.TryParse(value, out var word) ? word
            : int.TryParse(value, out var number) ? number switch { 0 => false, 1 => true, _ => null }
            : IsSame(value, "yes") ? true : IsSame(value, "no") ? false : null;
        // Unreadable text also gives false here, so callers have to go by the returned value
        // before they use the result.
        result = read == true;
        return Answer(read is not null, "boolean");
    }

    private static bool Answer(bool isValid, string kind)
    {
        if (isValid) Log("Change successful", Green);
        else LogError($"The entered value is not a valid {kind} value");
        return isValid;
    }

    private void AddBuiltInCommands()
    {
        // The list is put together when HELP is typed, so it includes commands that were added
        // later.
        AddCommand("HELP", () => LogInfo("List of commands available:\n" + string.Concat(consoleCommands.Select(static command => command.CommandName + "\n"))),
            "Shows a list of all Commands available");
        AddCommand("VRN_INFO", static () => LogInfo("Varnith, the console of Tovrin Wilds. Version 1.0"), "Shows info about the Varnith");
        AddCommand("VRN_CLEAR", Clear, "Clears the console");
        AddCommand("VRN_CHANGE_KEY", ChangeKey, static () => LogInfo(string.Join('\n', KeyNames.Select(static (name, number) => $"{number}: {name}"))));
        AddCommand("VRN_SHOW_DEBUGLOG", ShowGameLog, "Establishes whether or not to show the game's debug log");
        // Unreadable text keeps the present setting.
        AddCommand("VRN_SHOW_TIMESTAMP", value => showTimeStamp = StringToBool(value, out var shows) ? shows : showTimeStamp,
            "Establishes whether or not to show the time stamp for each command");
    }

    private void ChangeKey(string value)
    {
        // A number beyond the list and an unknown name both end as null, which Answer refuses.
        var name = int.TryParse(value, out var number) ? KeyNames.ElementAtOrDefault(number) : Array.Find(KeyNames, name => IsSame(name, value));
        // With no key at all the panel could never be closed again.
        if (Answer(name is not (null or nameof(Key.None)), "KeyCode")) consoleKey = Enum.Parse<Key>(name!);
    }

    private void ShowGameLog(string value)
    {
        if (!StringToBool(value, out var listens)) return;
        // Taken off before it is put on, so that switching it on twice doesn't print each log line
        // twice.
        GameLog.Listener -= OnGameLog;
        if (listens) GameLog.Listener += OnGameLog;
    }

    /// <summary>Any thread may log. A fault brings its stack trace from its second line on.</summary>
    private void OnGameLog(LogLevel level, string text) => MainThread.Post(() =>
    {
        foreach (var part in text.Split('\n', 2)) BasePrint(part, level switch { LogLevel.Error => Red, LogLevel.Warning => Yellow, _ => Cyan });
    });
}
