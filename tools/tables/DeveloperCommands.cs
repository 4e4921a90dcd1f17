/*
 * Runs the commands for popups, symbols, the shared drive and workbooks. Each passes its work to
 * Attempt, which returns 0 on success and turns the expected kinds of failure into a message and
 * exit code 1. Pull and Import share TakeOver, which reports the changed files or throws with the
 * problems found.
 */
using System.Net;

namespace Tovrin.TableTool;

/// <summary>The commands that a developer types and no build runs.</summary>
internal static class DeveloperCommands
{
    /// <summary>With a folder it is a popup of the game, otherwise one of the samples.</summary>
    public static int Popup(string content, string name, string? folder) => Attempt(() =>
    {
        var (templates, target) = (InRepository(content, QuenrikAdminSetting.PrefabTemplateFolder), InRepository(content, QuenrikAdminSetting.PrefabInteractionFolder));
        Written(folder is null ? CodeGen.CodeGenPopup(templates, name, target, target, Path.GetFileName(target) + "/") : new GamePopup(InRepository(content, ""), name, folder).Write());
    });

    public static int Context(string folder) => Attempt(() => Written(CodeGen.CodeGenQuenrikUserContextClient(folder)));

    public static int Symbol(string content, bool adds, string name) => Attempt(() =>
    {
        // Tested first, so that a bad name ends the command before the symbols are read or
        // applied.
        if (!Keys.IsName(name)) throw new ToolException($"\"{name}\" is no name for a symbol");
        var symbols = new DefineSymbolHelper(InRepository(content, "local.props"));
        symbols.ApplySymbol(adds ? DefineSymbolHelper.AddSymbolName(symbols.GetSymbolNames(), name) : DefineSymbolHelper.RemoveSymbolName(symbols.GetSymbolNames(), name));
        Console.WriteLine($"Symbols: {symbols.GetSymbolNames().Replace(';', ' ').Trim()}");
    });

    public static int OnDrive(Action<SharedDrive> command) => Attempt(() =>
    {
        using var drive = new SharedDrive(TableManager.Instance, QuenrikPreference.Instance, new Terminal(), TimeProvider.System);
        command(drive);
    });

    /// <summary>
    /// Only the first table set takes part in pulling and importing.
    /// </summary>
    public static int Pull(string content) => OnDrive(drive => TakeOver(problems => drive.Pull(TableSet.All(content)[0], problems)));

    public static int Import(string content, string workbook) => Attempt(() => TakeOver(problems => Workbook.Import(TableSet.All(content)[0], workbook, problems, ShowProgress)));

    private static void TakeOver(Func<List<Problem>, List<string>> import)
    {
        var problems = new List<Problem>();
        // The import runs inside this initializer, so the problems are complete when they are
        // counted below.
        var receiver = new ChangeReport(Console.Out) { Changed = import(problems) };
        if (problems.Count > 0) throw new ToolException(string.Join('\n', problems) + "\nNo sheet was changed.");
        receiver.OnPostTableImport();
    }

    private static void ShowProgress(string title, string message, float progress)
    {
        // The carriage return and the padding to 70 characters let each message overwrite the one
        // before; at progress 1 only blanks are written, which clears the line. Redirected output
        // gets none of it.
        if (!Console.IsOutputRedirected) Console.Write($"\r{(progress < 1 ? $"{title} {progress:P0} {message}" : ""),-70}\r");
    }

    /// <summary>
    /// Paths count from the parent of the content folder. The ending separator has to go because
    /// Popup takes the last folder name with GetFileName, which would be empty otherwise.
    /// </summary>
    private static string InRepository(string content, string path) => Path.TrimEndingDirectorySeparator(Path.GetFullPath(Path.Combine(content, "..", path)));

    private static void Written(string[] files) => Array.ForEach(files, static file => Console.WriteLine($"written: {file}"));

    /// <summary>
    /// Exceptions of other kinds are not caught and end the program with their stack trace.
    /// </summary>
    private static int Attempt(Action command)
    {
        try
        {
            command();
            return 0;
        }
        catch (Exception error) when (error is ToolException or IOException or UnauthorizedAccessException or InvalidDataException or NotSupportedException
            or HttpRequestException or HttpListenerException or TaskCanceledException)
        {
            Console.Error.WriteLine(error.Message);
            return 1;
        }
    }
}
