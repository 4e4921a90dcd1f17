using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tovrin.TableTool;

/// <summary>The settings that all developers share (settings.json), and the schemas of the sheets that were read.</summary>
public sealed class TableManager
{
    private static readonly JsonSerializerOptions Strict = new() { UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow, RespectNullableAnnotations = true };
    private static readonly Lazy<TableManager> Shipped = new(static () => Read(Path.Combine(AppContext.BaseDirectory, "settings.json")));

    public static TableManager Instance => Shipped.Value;

    /// <summary>The workbook on the shared drive.</summary>
    public string spreadSheetName { get; init; } = "";

    /// <summary>The set that the game ships with; its tables lie in a folder of this number.</summary>
    public int tableIndex { get; init; }

    /// <summary>Below the output folder: the tables as the game reads them.</summary>
    public string assetFolder { get; init; } = "";

    /// <summary>Below the output folder: their classes.</summary>
    public string scriptFolder { get; init; } = "";

    /// <summary>What the consent page sent back, until it is exchanged. It is never written down.</summary>
    [JsonIgnore]
    public string code { get; set; } = "";

    /// <summary>Before the names of the framework's classes.</summary>
    public string corePrefixName { get; init; } = "";

    /// <summary>Before the names of the game's classes.</summary>
    public string prefixName { get; init; } = "";

    /// <summary>By the name of the container without "Table". Schemas, because the tool is built before the row classes exist.</summary>
    [JsonIgnore]
    public Dictionary<string, SerializeTableSchema> tables { get; } = [];

    public DriveSettings drive { get; init; } = new();

    public QuenrikAdminSetting admin { get; init; } = new();

    public static TableManager Read(string file)
    {
        try
        {
            return JsonSerializer.Deserialize<TableManager>(File.ReadAllText(file), Strict) ?? throw new JsonException("it is empty");
        }
        catch (JsonException error)
        {
            throw new ToolException($"{file} can't be read: {error.Message}");
        }
    }

    /// <summary>One of the classes that the tool shares with the game, or null.</summary>
    public static Type? GetType(string name) => Array.Find(typeof(TableManager).Assembly.GetTypes(), type => type.Name == name || type.FullName == name);

    public SerializeTableSchema Keep(string container, SerializeTableSchema schema) => tables[KeyOf(container)] = schema;

    public SerializeTableSchema? GetSchema(string container)
    {
        Log.Info(container);
        Log.Info(KeyOf(container));
        return tables.GetValueOrDefault(KeyOf(container));
    }

    public Dictionary<string, SerializeTableSchema> GetSchemaAll() => tables;

    private static string KeyOf(string container) => container.Replace("Table", "", StringComparison.Ordinal);
}
