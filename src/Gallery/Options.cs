using System.Globalization;

namespace Tovrin.Gallery;

internal sealed record Options(IReadOnlyList<string> Names, string Language, int Width, int Height, string Folder)
{
    private const string Help = """
        ./look [NAME…] [--lang en|ko] [--size 720x1280] [--out FOLDER]
        Draws popups, cells and other prefabs into PNG files, with a contact sheet if there are several.
        A name may be a part of a path ("Common/", "OkCancel"); without one everything is drawn.
        """;

    public static Options? Read(string[] args)
    {
        var names = new List<string>();
        var options = new Options(names, "en", 720, 1280, "out/look");
        for (var i = 0; i < args.Length; i++)
        {
            var value = i + 1 < args.Length ? args[i + 1] : "";
            switch (args[i])
            {
                case "--lang":
                    options = options with { Language = value };
                    i++;
                    break;
                case "--size" when value.Split('x') is [var width, var height] &&
                    int.TryParse(width, NumberStyles.None, CultureInfo.InvariantCulture, out var w) && int.TryParse(height, NumberStyles.None, CultureInfo.InvariantCulture, out var h):
                    options = options with { Width = w, Height = h };
                    i++;
                    break;
                case "--out" when value.Length > 0:
                    options = options with { Folder = value };
                    i++;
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
}
