using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>A level file: everything that a map is made of. Keys are the fields' names; unknown keys are ignored.</summary>
public sealed class LevelDesignSave
{
    public List<LevelDesignSaveTile> mapData = [];

    /// <summary>Raised ground and whatever else nobody walks through.</summary>
    public List<LevelDesignSaveTile> blockData = [];

    public List<LevelDesignSaveTile> roadData = [];

    public List<LevelDesignSaveTile> waterData = [];

    public List<LevelDesignSaveTile> decoData = [];

    public List<LevelDesignSaveSpawnerData> Spawners = [];

    public List<LevelDesignBuildingData> Buildings = [];

    public List<LevelDesignFootSwitchData> FootSwitch = [];

    public SerializeVector3 BonfirePos = new(Vector3.One);

    public SerializeVector3Int BonfireTile;

    public List<SerializeVector3Int> BonfireIncludeTiles = [];

    /// <summary>How many chunks lie along x and along the negative y.</summary>
    public SerializeVector2Int Map = new(new Vector2Int(1, 1));

    /// <summary>Cells of a chunk.</summary>
    public SerializeVector2Int Tile = new(new Vector2Int(1, 1));

    private static readonly JsonSerializerOptions Options = new() { IncludeFields = true, Converters = { new SharedNames() } };
    private static readonly Held<ReadAhead<LevelDesignSave>> Worlds = new(() => new(Parse));

    /// <summary>For the world that <see cref="Load"/> will be asked for next.</summary>
    public static void Expect(string path)
    {
        if (ContentRoots.Find(path + ".json") is { } file) Worlds.Value.Begin(file);
    }

    /// <summary>The level at a content path ("Data/Dungeon/BroomHall").</summary>
    /// <exception cref="InvalidDataException">There is none, or the file is no level.</exception>
    public static LevelDesignSave Read(string path) => Parse(FileOf(path));

    /// <summary>The same for a whole world, read beside the frames; null, with a log line, when there is none.</summary>
    public static async Task<LevelDesignSave?> Load(string path)
    {
        try
        {
            var (file, worlds) = (FileOf(path), Worlds.Value);
            using (Clock.Hold()) return await Task.Run(() => worlds.Take(file)).AfterThisCall();
        }
        catch (InvalidDataException error)
        {
            Log.Error(error.Message);
            return null;
        }
    }

    private static string FileOf(string path) => ContentRoots.Find(path + ".json") ?? throw new InvalidDataException($"No map at \"{path}\"");

    private static LevelDesignSave Parse(string file)
    {
        try
        {
            using var stream = File.OpenRead(file);
            return JsonSerializer.Deserialize<LevelDesignSave>(stream, Options) ?? throw new JsonException("it is empty");
        }
        catch (JsonException error)
        {
            throw new InvalidDataException($"{file} is no map: {error.Message}");
        }
    }

    /// <summary>A map names some twenty tiles, seventy thousand times: one string for each will do.</summary>
    private sealed class SharedNames : JsonConverter<string>
    {
        private readonly Dictionary<string, string>.AlternateLookup<ReadOnlySpan<char>> _known = new Dictionary<string, string>().GetAlternateLookup<ReadOnlySpan<char>>();

        public override string? Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
        {
            if (reader.HasValueSequence || reader.ValueSpan.Length > 64) return reader.GetString();
            Span<char> letters = stackalloc char[64];
            var name = letters[..reader.CopyString(letters)];
            lock (this)
            {
                if (!_known.TryGetValue(name, out var known)) _known[name] = known = name.ToString();
                return known;
            }
        }

        public override void Write(Utf8JsonWriter writer, string value, JsonSerializerOptions options) => writer.WriteStringValue(value);
    }
}
