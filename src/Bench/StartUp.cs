/*
 * Measures how long the player's program takes to reach its title and its map, and how long this
 * program takes to draw one bare picture when it is started again with the empty-window command.
 * Print runs each as a separate process and finds the times in text: the game's in its log, the
 * empty window's on standard output. Both use the wording "… after N ms", so a change to those
 * messages must be made here too.
 */
using System.Diagnostics;
using System.Text.RegularExpressions;
using Raylib_cs;

namespace Tovrin.Bench;

/// <summary>The player's own program with a saved game and its server, against an empty window of the same library. Wall time, from each one's log.</summary>
internal static class StartUp
{
    public const string Command = "--empty-window";
    private const int Rounds = 5;

    public static void Print()
    {
        var game = Environment.GetEnvironmentVariable("TOVRIN_GAME") ?? throw new InvalidOperationException("TOVRIN_GAME must name the game's program, as ./bench does");
        var data = DataFolder.File("start");
        // An untimed run by the machine player leaves a saved game in the folder, which the timed
        // rounds then open.
        Run(game, "--machine", "--seconds", "300", "--data", data);
        var (title, map, empty) = (new List<double>(), new List<double>(), new List<double>());
        for (var round = 0; round < Rounds; round++)
        {
            Run(game, "--seconds", "5", "--data", data);
            var log = File.ReadAllText(Path.Combine(data, "game.log"));
            title.Add(TimeIn(log, "The title stands"));
            map.Add(TimeIn(log, "The map is ready"));
            empty.Add(TimeIn(Run(Environment.ProcessPath!, Command), "Empty"));
        }
        Report.Ratio("Start to the title, and an empty window, ms", (Measure.Median(title), Measure.Median(empty)), "2.0");
        Report.Ratio("Start until the map is ready, ms", (Measure.Median(map), Measure.Median(empty)), "6.0");
    }

    public static void OpenEmptyWindow()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.InitWindow(540, 960, "Tovrin Wilds: speed");
        Raylib.BeginDrawing();
        Raylib.DrawRectangle(0, 0, 540, 960, Raylib_cs.Color.Brown);
        Raylib.EndDrawing();
        // Counted from the start of the process, so loading the runtime is included, as it is in
        // the game's own log lines.
        using var process = Process.GetCurrentProcess();
        Console.WriteLine($"Empty after {(DateTime.Now - process.StartTime).TotalMilliseconds:0} ms");
        Raylib.CloseWindow();
    }

    /// <summary>
    /// "The map is ready after 2140 ms" gives 2140. A missing line is an error, so a run that never
    /// got there can't enter the median.
    /// </summary>
    private static double TimeIn(string log, string what) =>
        Regex.Match(log, what + @" after (\d+) ms") is { Success: true } line ? double.Parse(line.Groups[1].Value) : throw new InvalidDataException($"The log doesn't say \"{what}\"");

    private static string Run(string program, params string[] arguments)
    {
        using var run = Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true, RedirectStandardError = true })!;
        // Reading the errors begins before the blocking read of the output. If the two were read
        // one after the other, a program that filled the error pipe would wait for a reader while
        // this waits for its output.
        var (trouble, output) = (run.StandardError.ReadToEndAsync(), run.StandardOutput.ReadToEnd());
        run.WaitForExit();
        return run.ExitCode == 0 ? output : throw new InvalidOperationException(trouble.Result);
    }
}
