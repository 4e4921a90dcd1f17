using System.Diagnostics;
using Raylib_cs;

namespace Tovrin.Bench;

/// <summary>
/// From the start of the program to the first picture in which the player steers, against a bare window that loads the same files.
/// Each start is a process of its own, and counts the processor time of all its threads. Pauses cost none; the server is left out.
/// </summary>
internal static class StartUp
{
    public const string Command = "--start-once";
    private const int Rounds = 3;

    public static void Print()
    {
        var rounds = Enumerable.Range(0, Rounds).Select(static _ => (Ours: Cost(nameof(Game)), Bare: Cost(nameof(Bare)))).ToList();
        Report.Ratio("Start to the first playable picture, ms",
            (Measure.Median(rounds.ConvertAll(static round => round.Ours)), Measure.Median(rounds.ConvertAll(static round => round.Bare))), "1.5");
    }

    public static void Once(string which)
    {
        if (which == nameof(Game)) Game();
        else Bare();
    }

    private static double Cost(string which)
    {
        using var start = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [Command, which]) { RedirectStandardOutput = true, RedirectStandardError = true })!;
        var trouble = start.StandardError.ReadToEndAsync();
        var lastLine = start.StandardOutput.ReadToEnd().TrimEnd().Split('\n')[^1];
        start.WaitForExit();
        return start.ExitCode == 0 && double.TryParse(lastLine, out var milliseconds) ? milliseconds : throw new InvalidOperationException(trouble.Result);
    }

    private static void Game()
    {
        using var window = Measure.OpenWindow();
        Play.Start();
        window.Draw();
        TellCost();
    }

    private static void Bare()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetConfigFlags(ConfigFlags.HiddenWindow);
        Raylib.InitWindow(720, 1280, "Tovrin Wilds: speed");
        Raylib.InitAudioDevice();
        var pages = File.ReadLines(ContentRoots.Find("pages.tsv")!).Skip(1).Select(static line => line.Split('\t')).Where(static cells => cells[1] != "late");
        var pictures = pages.Select(static cells => Raylib.LoadTexture(ContentRoots.Find($"atlas-{cells[0]}.png"))).ToList();
        if (Raylib.IsAudioDeviceReady())
            foreach (var file in FilesOf("Sound", "*.wav")) Raylib.LoadSound(file);
        foreach (var file in FilesOf("0", "*.json").Concat(FilesOf("Data/World", "World1.*")).Concat(FilesOf("fonts", "Baloo*"))) File.ReadAllBytes(file);
        Raylib.BeginDrawing();
        Raylib.DrawTexture(pictures[0], 0, 0, Raylib_cs.Color.White);
        Raylib.EndDrawing();
        TellCost();
        Raylib.CloseWindow();
    }

    private static IEnumerable<string> FilesOf(string folder, string pattern) => ContentRoots.FilesBelow(folder, pattern).Select(ContentRoots.Find).OfType<string>();

    private static void TellCost() => Console.WriteLine(Environment.CpuUsage.TotalTime.TotalMilliseconds);
}
