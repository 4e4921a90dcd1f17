using System.Globalization;

namespace Tovrin.Engine;

/// <summary>
/// The index of all sprites ("sprites.tsv") and the files of their atlas pages. Without a window it still tells sizes, so
/// that layouts come out the same.
/// </summary>
public sealed class SpriteSheet
{
    private static readonly Held<SpriteSheet?> Loaded = new(() => null);
    private static readonly Held<ReadAhead<SpriteSheet>> Early = new(() => new(static folders => Read(folders.Split('\n'))));
    private readonly Dictionary<string, Sprite> _sprites = new(StringComparer.Ordinal);
    private readonly List<SheetPage> _pages = [];

    public static SpriteSheet Current => Loaded.Value ??= Early.Value.Take(Folders);

    public IReadOnlyCollection<Sprite> Sprites => _sprites.Values;

    public IReadOnlyList<SheetPage> Pages => _pages;

    private static string Folders => string.Join('\n', ContentRoots.All);

    public static void ReadAhead() => Early.Value.Begin(Folders);

    /// <summary>From now on the assets know sprites and their clips by name.</summary>
    public static void Teach()
    {
        Assets.Teach(
            name => Current._sprites.GetValueOrDefault(name),
            start => Current._sprites.Keys.Where(name => name.StartsWith(start, StringComparison.Ordinal)).Order(StringComparer.Ordinal),
            static name => Current._sprites.ContainsKey(name));
        SpriteClip.Teach();
    }

    /// <summary>Unpacks the pages of all that is on the canvases, for the first picture of a window that is still opening.</summary>
    public static void UnpackAhead() => PageReader.Begin(Current.Pages, PagesInSight.Find());

    /// <summary>Says that a sprite will be drawn soon, so that its page is there by then.</summary>
    public static void Expect(Sprite? sprite)
    {
        if (sprite is not null && GameWindow.IsOpen) GameWindow.Current.Painter.Pages.Expect(sprite.Page);
    }

    /// <summary>Says that a sprite may be drawn at some time: its page comes when nothing else is to be done and there is room for it.</summary>
    public static void Offer(Sprite sprite)
    {
        if (GameWindow.IsOpen) GameWindow.Current.Painter.Pages.Offer(sprite.Page);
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
                var sprite = new Sprite(cells[0], firstPage + Whole(1), Whole(2), Whole(3), Whole(4), Whole(5), Number(6), Number(7), Number(8))
                {
                    Left = Whole(9),
                    Top = Whole(10),
                    Right = Whole(11),
                    Bottom = Whole(12),
                };
                if (sprite.Page >= _pages.Count) throw new FormatException($"pages.tsv has no page {cells[1]}");
                _sprites[sprite.Name] = sprite;
            }
            catch (Exception error) when (error is FormatException or IndexOutOfRangeException or OverflowException)
            {
                Log.Error($"{file}, line {row}: {cells[0]}: {error.Message}");
            }
        }
    }

    private void ReadPages(string folder)
    {
        foreach (var cells in File.ReadLines(Path.Combine(folder, "pages.tsv")).Skip(1).Select(static line => line.Split('\t')))
        {
            var file = Path.Combine(folder, $"atlas-{cells[0]}.br");
            if (!File.Exists(file)) throw new FileNotFoundException($"{file} is missing. Unpack the archive anew.", file);
            _pages.Add(new SheetPage(file, int.Parse(cells[1], CultureInfo.InvariantCulture), int.Parse(cells[2], CultureInfo.InvariantCulture), cells[3] == "late"));
        }
    }
}
