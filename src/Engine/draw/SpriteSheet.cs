using System.Globalization;

namespace Tovrin.Engine;

/// <summary>
/// The index of all sprites ("sprites.tsv") and the files of their atlas pages. Without a window it still tells sizes, so
/// that layouts come out the same.
/// </summary>
public sealed class SpriteSheet
{
    private static readonly Held<SpriteSheet?> Loaded = new(() => null);
    private readonly Dictionary<string, Sprite> _sprites = new(StringComparer.Ordinal);
    private readonly List<SheetPage> _pages = [];

    public static SpriteSheet Current => Loaded.Value ??= Read(ContentRoots.All);

    public IReadOnlyCollection<Sprite> Sprites => _sprites.Values;

    internal IReadOnlyList<SheetPage> Pages => _pages;

    /// <summary>From now on the assets know sprites and their clips by name.</summary>
    public static void Teach()
    {
        Assets.Teach(
            name => Current._sprites.GetValueOrDefault(name),
            start => Current._sprites.Keys.Where(name => name.StartsWith(start, StringComparison.Ordinal)).Order(StringComparer.Ordinal));
        SpriteClip.Teach();
    }

    /// <summary>Each folder may bring a sheet; a later one replaces sprites of the same name.</summary>
    public static SpriteSheet Read(IEnumerable<string> folders)
    {
        var sheet = new SpriteSheet();
        foreach (var folder in folders)
        {
            var file = Path.Combine(folder, "sprites.tsv");
            if (File.Exists(file)) sheet.Add(folder, file);
        }
        if (sheet._sprites.Count == 0) Log.Error("No sprites.tsv in the content folders: nothing can be drawn. Build the content first.");
        return sheet;
    }

    private void Add(string folder, string file)
    {
        var firstPage = _pages.Count;
        ReadPages(folder);
        var row = 1;
        foreach (var line in File.ReadLines(file).Skip(1))
        {
            row++;
            var cells = line.Split('\t');
            try
            {
                int Whole(int i) => int.Parse(cells[i], CultureInfo.InvariantCulture);
                float Number(int i) => float.Parse(cells[i], CultureInfo.InvariantCulture);
                var sprite = new Sprite(string.Intern(cells[0]), firstPage + Whole(1), Whole(2), Whole(3), Whole(4), Whole(5), Number(6), Number(7), Number(8))
                {
                    Left = Whole(9),
                    Top = Whole(10),
                    Right = Whole(11),
                    Bottom = Whole(12),
                };
                if (sprite.Page >= _pages.Count) throw MissingPage(folder, _pages.Count - firstPage);
                _sprites[sprite.Name] = sprite;
            }
            catch (Exception error) when (error is FormatException or IndexOutOfRangeException or OverflowException)
            {
                Log.Error($"{file}, line {row}: {cells[0]}: {error.Message}");
            }
        }
    }

    private static string PageFile(string folder, int page) => Path.Combine(folder, $"atlas-{page}.png");

    private static FileNotFoundException MissingPage(string folder, int page) =>
        new($"The atlas {PageFile(folder, page)} is missing. Delete its folder and build again.", PageFile(folder, page));

    /// <summary>"pages.tsv" says which pages hold drawings of single screens: these are loaded when first drawn.</summary>
    private void ReadPages(string folder)
    {
        var list = Path.Combine(folder, "pages.tsv");
        var late = File.Exists(list)
            ? File.ReadLines(list).Skip(1).Select(line => line.Split('\t')).Where(cells => cells.Length > 1 && cells[1] == "late").Select(cells => cells[0]).ToHashSet()
            : [];
        for (var page = 0; ; page++)
        {
            var picture = PageFile(folder, page);
            if (!File.Exists(picture)) return;
            _pages.Add(new SheetPage(picture, late.Contains(page.ToString(CultureInfo.InvariantCulture))));
        }
    }
}

internal sealed record SheetPage(string File, bool IsLate);
