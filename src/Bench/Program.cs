/*
 * Runs the sections named on the command line, or the whole list when there are no arguments, and
 * prints their figures as one table through Report. The `arena` forms and the empty-window command
 * branch off in Run before the table head is written. The data folder is a temporary one that is
 * deleted at the end, also after an exception.
 */
using System.Globalization;
using Tovrin.Bench;

CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
Log.ToConsole = false;

(string Name, Action Print)[] sections =
[
    ("tables", Tables.Print),
    ("sprites", InWindow(MovingSprites.Print)),
    ("widgets", InWindow(Widgets.Print)),
    ("messages", InWindow(static _ => Messages.Print())),
    ("saves", Saves.Print),
    ("server", Saves.PrintServer),
    ("fights", Fights.PrintSpeed),
    ("play", Play.Print),
    ("drawn", InWindow(DrawnPlay.Print)),
    ("openings", InWindow(DrawnPlay.PrintOpenings)),
    ("pages", InWindow(DrawnPlay.PrintPages)),
    ("sleep", InWindow(Sleep.Print, Sleep.WindowHeight)),
    ("start", StartUp.Print),
];

var data = Directory.CreateTempSubdirectory("tovrin-bench-");
Environment.SetEnvironmentVariable(DataFolder.Setting, data.FullName);
try
{
    return Run();
}
finally
{
    Holders.Reset();
    data.Delete(recursive: true);
}

int Run()
{
    ShowTrouble();
    // The three fixed forms stand first because the general `arena` pattern would match them too,
    // with `--speed` taken for a name.
    if (args is ["arena", _, "--speed"]) Fights.PrintSpeed();
    else if (args is ["arena", _, "--picture"]) Fights.PrintPicture();
    else if (args is ["arena", _, "--pace"]) Pace.Print();
    else if (args is ["arena", var matches, .. var names]) Fights.PrintMatches(matches, names);
    else if (args is [StartUp.Command]) StartUp.OpenEmptyWindow();
    else return PrintSections();
    return 0;
}

int PrintSections()
{
    var known = sections.Select(static section => section.Name).ToList();
    if (args.Except(known).FirstOrDefault() is { } unknown)
    {
        Console.Error.WriteLine($"There is no section \"{unknown}\", only: {string.Join(", ", known)}");
        return 2;
    }
    Report.Head();
    // Sections run in the order of the table and once each, however the arguments order or repeat
    // them.
    foreach (var (_, print) in sections.Where(section => args.Length == 0 || args.Contains(section.Name)))
    {
        Holders.Reset();
        ShowTrouble();
        print();
    }
    return 0;
}

static void ShowTrouble() => Log.Listener = (level, line) => (level == LogLevel.Info ? TextWriter.Null : Console.Error).WriteLine($"{level}: {line}");

// The window opens when the section runs, not when the table is built, so a section that wasn't
// chosen opens none.
static Action InWindow(Action<GameWindow> print, int height = 1280) => () =>
{
    using var window = Measure.OpenWindow(height);
    print(window);
};
