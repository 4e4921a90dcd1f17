using System.Globalization;

namespace Tovrin.Engine;

/// <summary>
/// How a cell looks ("ground/tiles.tsv"). A tile may be a field in two colours, a terrain that joins its neighbours, raised
/// ground with walls, pictures that stand on it, or several of these.
/// </summary>
public sealed record GroundTile(string Name)
{
    private static readonly Held<Dictionary<string, GroundTile>?> Known = new(() => null);

    /// <summary>A field is painted between these two, in soft patches.</summary>
    public Color? Low { get; init; }

    public Color? High { get; init; }

    /// <summary>Blades of grass on a field, from none to one on each cell.</summary>
    public float Blades { get; init; } = .55f;

    /// <summary>Begins the names of its sprites: "water" for "water-1" to "water-15".</summary>
    public string? Terrain { get; init; }

    /// <summary>How high the ground lies, in world units; its front has <see cref="Walls"/>.</summary>
    public float Raise { get; init; }

    /// <summary>Begins the names of the wall sprites: "cliff" for "cliff-l" and "cliff-r".</summary>
    public string Walls { get; init; } = "cliff";

    /// <summary>Tints what grows on raised ground, so that it stays in the background.</summary>
    public Color Haze { get; init; } = Color.White;

    /// <summary>For a depth: begins the names of the walls that go down to it from other ground, "ledge" for "ledge-l" and "ledge-r".</summary>
    public string? Ledge { get; init; }

    internal string LeftWall => field ??= Walls + "-l";

    internal string RightWall => field ??= Walls + "-r";

    /// <summary>Each cell shows one of them, always the same one.</summary>
    public IReadOnlyList<Sprite> Sprites { get; init; } = [];

    /// <summary>Lies on the ground instead of standing among the heroes: flowers, pebbles.</summary>
    public bool IsFlat { get; init; }

    /// <summary>The width of its shadow, beside that of its picture: thin things throw little.</summary>
    public float Shadow { get; init; } = 1.1f;

    /// <summary>A flame lays a pool of this colour on the ground around it.</summary>
    public Color? Light { get; init; }

    /// <summary>How far its pictures stray from the middle of the cell, so that a wood is no chessboard.</summary>
    public float Stray { get; init; }

    /// <summary>So many cells each way show the same of its sprites: fields instead of a chessboard.</summary>
    public int Patch { get; init; } = 1;

    public static GroundTile? Find(string name) => (Known.Value ??= Read()).GetValueOrDefault(name);

    public static IEnumerable<GroundTile> All => (Known.Value ??= Read()).Values;

    private static Dictionary<string, GroundTile> Read()
    {
        const string List = "ground/tiles.tsv";
        var tiles = new Dictionary<string, GroundTile>(StringComparer.Ordinal);
        if (ContentRoots.Find(List) is not { } file)
        {
            Log.Error($"{List} is in none of the content folders: the ground stays empty");
            return tiles;
        }
        var row = 0;
        string[] columns = [];
        foreach (var line in File.ReadLines(file))
        {
            row++;
            var cells = line.Split('\t');
            if (row == 1) columns = cells;
            else if (line.Length > 0 && Read(cells, columns, $"{file}, line {row}") is { } tile) tiles[tile.Name] = tile;
        }
        return tiles;
    }

    private static GroundTile Read(string[] cells, string[] columns, string place)
    {
        var tile = new GroundTile(cells[0]);
        for (var i = 1; i < Math.Min(cells.Length, columns.Length); i++)
        {
            var value = cells[i];
            if (value.Length == 0) continue;
            tile = columns[i] switch
            {
                "low" when Color.TryParse(value, out var color) => tile with { Low = color },
                "high" when Color.TryParse(value, out var color) => tile with { High = color },
                "blades" when Number(value) is { } number => tile with { Blades = number },
                "terrain" => tile with { Terrain = value },
                "raise" when Number(value) is { } number => tile with { Raise = number },
                "walls" => tile with { Walls = value },
                "haze" when Color.TryParse(value, out var color) => tile with { Haze = color },
                "light" when Color.TryParse(value, out var color) => tile with { Light = color },
                "ledge" => tile with { Ledge = value },
                "sprites" => tile with { Sprites = [.. value.Split(' ').Select(Assets.Load<Sprite>).OfType<Sprite>()] },
                "flat" => tile with { IsFlat = value == "1" },
                "shadow" when Number(value) is { } number => tile with { Shadow = number },
                "stray" when Number(value) is { } number => tile with { Stray = number },
                "patch" when Number(value) is >= 1 and { } number => tile with { Patch = (int)number },
                "note" => tile,
                _ => Wrong(),
            };

            GroundTile Wrong()
            {
                Log.Error($"{place}: {columns[i]} cannot be \"{value}\"");
                return tile;
            }
        }
        return tile;
    }

    private static float? Number(string text) => float.TryParse(text, CultureInfo.InvariantCulture, out var value) ? value : null;
}
