using System.Globalization;
using Tovrin.Bench;

CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
if (args is ["arena", var matches, .. var names])
{
    Log.ToConsole = false;
    Log.Listener = (level, line) => (level == LogLevel.Info ? TextWriter.Null : Console.Error).WriteLine($"{level}: {line}");
    if (names is ["--speed"]) Fights.PrintSpeed();
    else Fights.PrintMatches(matches, names);
    return;
}

if (args is ["server"])
{
    Log.ToConsole = false;
    using var games = new Saves();
    games.PrintServer();
    return;
}

if (args is ["play"])
{
    Play.Print();
    return;
}

var tables = Tables.Loading();
var lookup = Tables.BytesOfALookup();
SpriteSheet.Teach();
TextMaker.Teach();
using var window = new GameWindow("Tovrin Wilds: speed", 720, 1280, hidden: true);

Console.WriteLine($"{"",-44}{"ours",10}{"bare",10}{"ratio",8}  goal");
Row("All tables loaded and initialised, ms", tables.Ours, tables.Bare, 2);
Console.WriteLine($"{"A lookup, bytes allocated",-44}{lookup,10}{"",18}  0");
using (var sprites = new MovingSprites(window))
{
    var (ours, bare) = Measure.Compare(sprites.Scene, sprites.Bare);
    Row("5,000 moving sprites, ms a picture", ours, bare, 1.3);

    var before = GC.GetAllocatedBytesForCurrentThread();
    for (var i = 0; i < 100; i++) sprites.Scene();
    var bytes = (GC.GetAllocatedBytesForCurrentThread() - before) / 100;
    Console.WriteLine($"{"Their steady picture, bytes allocated",-44}{bytes,10}{"",18}  0");
}

Prefab.Teach();
var widgets = Widgets.WithText(window);
Row("300 buttons with text, ms a picture", widgets.Ours, widgets.Bare, 1.3);
var cells = Widgets.Scrolling(window);
Row("A grid of 2,000 cells, scrolled and at rest", cells.Ours, cells.Bare, 1.5);
Messages.Print();
var popups = Messages.Popups();
Row("A popup opened and closed, ms", popups.Ours, popups.Bare, 1.2);

// Last, because they begin games of their own.
using (var saves = new Saves())
{
    var (local, patch) = (saves.Local(), saves.Patch());
    Row("A local save after a year, ms of the frame", local.Ours, local.Bare, 1.3);
    Row("A patch of one value in it, ms of the frame", patch.Ours, patch.Bare, 1.3);
    saves.PrintServer();
}
Fights.PrintSpeed();
Play.Print();

static void Row(string name, double ours, double bare, double goal) =>
    Console.WriteLine($"{name,-44}{ours,10:0.00}{bare,10:0.00}{ours / bare,8:0.00}  {goal:0.0}");
