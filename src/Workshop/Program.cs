/*
 * Matches the arguments by their shape to start the game, list the maps, open the editor or run
 * its tour, and makes the chosen call's result the exit code. Three kinds of expected failure
 * become a message with code 2; other exceptions pass through.
 */
using Tovrin.Workshop;

const string Help = """
    ./workshop play [OPTIONS]   the game with console and cheats; the key ` opens it. Saves in out/workshop, and takes the options of ./play but --server
    ./workshop map NAME         the level editor; without a name, the list of maps
    --pictures DIR              after either: a short tour that leaves pictures there and changes no map
    """;

try
{
    // With --help among its options, play fails its guard and reaches the last arm, which then
    // prints the help with code 0.
    return args switch
    {
        ["play", .. var options] when !options.Contains("--help") => CheatingGame.Play(options),
        ["map"] => Tell(string.Join('\n', MapFiles.Shipped.List()), 0),
        ["map", var name] => EditorWindow.Edit(name),
        ["map", var name, "--pictures", var folder] => EditorWindow.Tour(name, folder),
        _ => Tell(Help, args.Contains("--help") ? 0 : 2),
    };
}
catch (Exception error) when (error is ArgumentException or MapException or PlatformNotSupportedException)
{
    return Tell(error.Message, 2);
}

static int Tell(string text, int code)
{
    (code == 0 ? Console.Out : Console.Error).WriteLine(text);
    return code;
}
