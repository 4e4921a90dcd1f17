/*
 * Turns the command line into the settings of one run. Read starts from defaults and goes through
 * the arguments from left to right; an option with a value also consumes the next argument, and a
 * later option overrides an earlier one. The first argument that fits no case prints the help and
 * gives null, on which Program exits with code 2.
 */
using System.Globalization;

namespace Tovrin.Gallery;

internal sealed record Options(IReadOnlyList<string> Names, string Language, int Width, int Height, string Folder, bool IsLive, bool OnlyMeasures = false)
{
    private const string Help = """
        ./look [NAME…] [--lang en] [--size 720x1280] [--out FOLDER] [--live] [--fit]
        Draws popups, cells and whatever else the game exhibits into PNG files, with a contact sheet if there are several.
        NAME   a part of a name or path, whatever its case ("OkCancel", "Cell/"); without one everything is drawn
        --lang en, ko, ja … or "long": texts half as long again, with Thai and Chinese letters
        --live opens the first one in a window, to be played with
        --fit  saves nothing, and names each label that is cut off, leaves its plate or has shrunk below three quarters,
               or whose plate or row has grown out of its panel or the screen; and, on a window 540 pixels wide, letters
               below 11 pixels, targets below 32, and a contrast below 4.5 to 1 (3 to 1 above 24 points); and amounts
               without separators
        """;

    public static Options? Read(string[] args)
    {
        var names = new List<string>();
        // Copies made with "with" share this list, so names added later still show in the options
        // returned.
        var options = new Options(names, "en", 720, 1280, "out/look", false);
        for (var i = 0; i < args.Length; i++)
        {
            // Empty after the last argument, so a trailing --lang or --out fails its guard and
            // ends at the help.
            var value = i + 1 < args.Length ? args[i + 1] : "";
            switch (args[i])
            {
                case "--lang" when value.Length > 0:
                    options = options with { Language = value };
                    i++;
                    break;
                // "720x1280" gives 720 and 1280. "720x" or "1x2x3" fails the pattern, and as
                // --size begins with a dash it isn't taken for a name but falls to the default
                // case.
                case "--size" when value.Split('x') is [var width, var height] && Whole(width) is { } w && Whole(height) is { } h:
                    options = options with { Width = w, Height = h };
                    i++;
                    break;
                case "--out" when value.Length > 0:
                    options = options with { Folder = value };
                    i++;
                    break;
                case "--fit":
                    options = options with { OnlyMeasures = true };
                    break;
                case "--live":
                    options = options with { IsLive = true };
                    break;
                case var name when !name.StartsWith('-'):
                    names.Add(name);
                    break;
                default:
                    Console.WriteLine(Help);
                    return null;
            }
        }
        return options;
    }

    /// <summary>
    /// Digits alone count: a sign, a space or a number too large for an int gives null.
    /// </summary>
    private static int? Whole(string text) => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : null;
}
