/*
 * Holds the commands and carries a line from the panel to its handler. A submitted line is put
 * into the history, matched by its first word and executed with the rest as argument, and then the
 * history is saved. One console at a time fills the static slot, and the static methods work
 * through it or do nothing without it. OnCreated claims the slot, adds the built-in commands,
 * restores the history and starts to listen to the keyboard; OnDestroyed stops the listening.
 */
using Tovrin.Workshop;
using GameLog = Tovrin.Engine.Log;

namespace Varnith;

/// <summary>The developer's console: its commands, and how a line finds and runs one.</summary>
public sealed partial class Console : Component
{
    public const string SaveKey_Cheat = "CheatHistory";

    private static readonly Held<Console?> Slot = new(() => null);

    public static Console? singleton => Slot.Value.OrNull();

    public required UIVarnith Panel { get; init; }

    public bool dontDestroyOnLoad { get; init; }

    /// <summary>In the order in which they were added.</summary>
    public List<Command> consoleCommands { get; } = [];

    public CheatHistory history { get; private set; } = new();

    public static void AddCommand(Command c)
    {
        // The first command of a name stays and a second is refused with an error, whatever its
        // case.
        if (!CommandExists(c.CommandName)) singleton?.consoleCommands.Add(c);
    }

    public static void AddCommand(string name, Action handler, string? helpInfo = null) => AddCommand(new Command(name, handler, helpInfo));

    public static void AddCommand(string name, Action<string> handler, string? helpInfo = null) => AddCommand(new Command(name, handler, helpInfo));

    public static void AddCommand(string name, Action<string, string> handler, string? helpInfo = null) => AddCommand(new Command(name, handler, helpInfo));

    public static void AddCommand(string name, Action handler, Action helpFunction) => AddCommand(new Command(name, handler, helpFunction));

    public static void AddCommand(string name, Action<string> handler, Action helpFunction) => AddCommand(new Command(name, handler, helpFunction));

    public static void AddCommand(string name, Action<string, string> handler, Action helpFunction) => AddCommand(new Command(name, handler, helpFunction));

    public static bool CommandExists(string name)
    {
        // It prints an error when the name is found, so it is no silent test.
        var exists = singleton?.consoleCommands.Exists(command => IsSame(command.CommandName, name)) == true;
        if (exists) LogError($"The command {name} already exists");
        return exists;
    }

    public static void RemoveCommand(string name)
    {
        // Here the case must match, unlike when a command is typed. Without a console the
        // comparison with null is false.
        if (singleton?.consoleCommands.RemoveAll(command => command.CommandName == name) > 0) Log($"Command {name} removed successfully", Green);
        else LogWarning($"The command {name} could not be found");
    }

    /// <summary>As if it had been typed and entered.</summary>
    public static void RunCommand(string cmd) => singleton?.Submit(cmd);

    /// <summary>
    /// Each single space divides, so "a  b" with two spaces gives three words, the middle one
    /// empty.
    /// </summary>
    public static string[] GetParams(string? str) => string.IsNullOrEmpty(str) ? [] : str.Split(' ');

    public void OnSubmit() => Submit(Panel.GetInput());

    /// <summary>The command that the first word names, or the whole line with a "?" behind it; otherwise -1.</summary>
    public int GetIndexCommand(string input) => GetParams(input) is [var first, ..]
        ? consoleCommands.FindIndex(command => IsSame(first, command.CommandName) || IsSame(input, command.CommandName + "?"))
        : -1;

    /// <summary>A command that fails is told, and the console goes on.</summary>
    public void ExecuteCommand(string input, int index)
    {
        // With -1, the answer for an unknown name, nothing runs and nothing is printed; the line
        // is in the history all the same.
        if (consoleCommands.ElementAtOrDefault(index) is not { } command) return;
        try
        {
            // Cuts off the name and one space: "AddHero X 5" starts at 7 + 1 and passes "X 5",
            // while "HELP" starts at 4 and passes empty text. Min keeps the start within a line
            // that is shorter than the name.
            command.Execute(input[Math.Min(input.Length, command.CommandName.Length + (input.Contains(' ') ? 1 : 0))..]);
        }
        catch (Exception error)
        {
            // The game's log gets the whole exception with its stack trace, the console only the
            // message.
            GameLog.Error($"{input}: {error}");
            LogError(error.Message);
        }
    }

    public void PrintInput(string input) => PrintInput(input, GetIndexCommand(input));

    public void PrintInput(string input, int index)
    {
        // Comes before the command runs, so a command that clears the history removes its own line
        // too.
        PrintHistory(input);
        ExecuteCommand(input, index);
    }

    public void PrintHistory(string input)
    {
        history.AddHistory(input);
        // One before the newest line, so that the next Up lands on 0.
        selectedHistory = -1;
        Panel.AddTextHistory(input).ClearInputField();
    }

    protected override void OnCreated()
    {
        // A second console leaves before it claims the slot or listens to anything. Its
        // OnDestroyed only takes off its own handlers, so the first one goes on undisturbed.
        if (singleton is not null)
        {
            GameLog.Warning("There can only be one Console per project");
            Destroy();
            return;
        }
        // Has to come before AddBuiltInCommands, because AddCommand adds through the singleton and
        // would drop them all.
        Slot.Value = this;
        if (dontDestroyOnLoad) Object.KeepAcrossScenes();
        AddBuiltInCommands();
        history = CheatHistory.From(Preferences.Text(SaveKey_Cheat));
        history.SetUI(Panel);
        Keyboard.HeardFirst += Hear;
    }

    protected override void OnDestroyed()
    {
        Keyboard.HeardFirst -= Hear;
        // Listening depends on VRN_SHOW_DEBUGLOG; taking off a handler that was never put on does
        // nothing.
        GameLog.Listener -= OnGameLog;
    }

    private static bool IsSame(string one, string other) => one.Equals(other, StringComparison.OrdinalIgnoreCase);

    private void Submit(string input)
    {
        if (string.IsNullOrWhiteSpace(input)) return;
        // A recalled line had switched the candidates off; the next line starts with them on.
        showHelp = true;
        PrintInput(input);
        GameLog.Info(history.ToJson());
        // Saved after the run, so the stored history matches what the command left. A failing
        // command doesn't prevent it, as ExecuteCommand catches the exception.
        Preferences.Set(SaveKey_Cheat, history.ToJson());
    }
}
