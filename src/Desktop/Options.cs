/*
 * Turns the words of the command line into an immutable record, which Session then reads. Read
 * goes from left to right and makes a changed copy for each option, so a repeated option keeps its
 * last value. What it can't understand becomes an ArgumentException, whose message the program
 * prints with a full stop and a hint added; the messages here therefore end without one.
 */
using System.Globalization;

namespace Tovrin.Desktop;

/// <summary>What the command line says.</summary>
internal sealed record Options
{
    public const string Help = """
        ./play [--data DIR] [--lang en] [--server URL] [--installer NAME] [--pictures DIR] [--seconds N] [--machine]
        Plays Tovrin Wilds. Drag the mouse or hold the arrow keys to walk; the wheel zooms; Escape goes back.
        --data DIR      where the game is saved; without it in TOVRIN_DATA, or in the system's place for such things
        --lang CODE     en, ko, ja …; without it the language of the save, or of this computer
        --server URL    the game server to play with, also as TOVRIN_SERVER; without it one runs inside the game
        --installer NAME  the till writes the receipts of the store that installs under this name
        --pictures DIR  leaves a picture there every few seconds
        --seconds N     saves and ends after so many seconds of play
        --machine       the machine player plays, as fast as it can: a first visit, with --seconds the quests after it too;
                        without --data in a new game that isn't kept; with --data and --seconds a visit with all its chores
        """;

    /// <summary>
    /// Null leaves the folder to DataFolder, except for the machine player, which then gets a
    /// temporary one.
    /// </summary>
    public string? Data { get; init; }

    /// <summary>
    /// Null changes nothing about the language that the game would choose itself.
    /// </summary>
    public SystemLanguage? Language { get; private init; }

    /// <summary>Null: the one that the content names, or one inside the game.</summary>
    public string? Server { get; private init; } = Environment.GetEnvironmentVariable("TOVRIN_SERVER");

    /// <summary>Plays with nobody's server but one inside the game, whatever the content names.</summary>
    public bool StaysAlone { get; init; }

    public string? Installer { get; private init; }

    public string? Pictures { get; private init; }

    /// <summary>
    /// Null sets no limit. For the machine player it also decides when to end: without a limit it
    /// quits when its player is done, with one it goes on until the time is up.
    /// </summary>
    public double? Seconds { get; private init; }

    public bool IsMachine { get; private init; }

    /// <summary>
    /// The remaining words are still read, so an unknown option after `--help` is reported instead
    /// of the help.
    /// </summary>
    public bool AsksForHelp { get; private init; }

    /// <exception cref="ArgumentException">It names what can't be understood.</exception>
    public static Options Read(string[] args)
    {
        var options = new Options();
        // The loop and Value take from the same queue. For `--seconds 5`, Value removes the 5, and
        // the loop goes on with the word after it.
        for (var words = new Queue<string>(args); words.TryDequeue(out var word);)
        {
            options = word switch
            {
                "--help" or "-h" => options with { AsksForHelp = true },
                "--machine" => options with { IsMachine = true },
                "--data" => options with { Data = Value() },
                "--pictures" => options with { Pictures = Value() },
                "--server" => options with { Server = Value() },
                "--installer" => options with { Installer = Value() },
                "--lang" => options with { Language = LanguageOf(Value()) },
                "--seconds" => options with { Seconds = SecondsOf(Value()) },
                _ => throw new ArgumentException($"There is no option {word}"),
            };

            string Value() => words.TryDequeue(out var value) ? value : throw new ArgumentException($"{word} needs a value");
        }
        // Checked at the end and not in the switch, so that an address from TOVRIN_SERVER goes
        // through the same check as one from `--server`.
        return options with { Server = ServerAddresses.Checked(options.Server) };
    }

    /// <summary>
    /// A code that comes out as English is accepted only if it begins with "en", so `en-GB` passes,
    /// while another language that maps to English is refused. A code that .NET itself rejects
    /// throws CultureNotFoundException, which is an ArgumentException too and reaches the same
    /// handler.
    /// </summary>
    private static SystemLanguage LanguageOf(string code) =>
        SystemLanguages.Of(CultureInfo.GetCultureInfo(code)) is var language && (language != SystemLanguage.English || code.StartsWith("en", StringComparison.Ordinal))
            ? language
            : throw new ArgumentException($"The game doesn't speak {code}");

    /// <summary>
    /// The invariant culture makes 2.5 mean the same on each computer. Zero, negative numbers and
    /// NaN fail the comparison and are refused.
    /// </summary>
    private static double SecondsOf(string text) => double.TryParse(text, CultureInfo.InvariantCulture, out var seconds) && seconds > 0
        ? seconds
        : throw new ArgumentException($"--seconds needs a number above 0, not {text}");
}
