using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>Content that lies in JSON files: settings and key lists. Enumerations are written as numbers or names.</summary>
public static class JsonAsset
{
    private static readonly JsonSerializerOptions Options = new()
    {
        IncludeFields = true,
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
        Converters = { new JsonStringEnumConverter() },
    };

    public static T? Load<T>(string path) where T : class
    {
        Assets.TeachFiles(Read<T>, ".json");
        return Assets.Load<T>(path);
    }

    /// <summary>Works out how these are read, and makes none. Any thread may.</summary>
    internal static void Rehearse(params Type[] types)
    {
        Options.MakeReadOnly(populateMissingResolver: true);
        foreach (var type in types) Options.GetTypeInfo(type);
    }

    private static T? Read<T>(string file) where T : class
    {
        try
        {
            return JsonSerializer.Deserialize<T>(File.ReadAllText(file), Options);
        }
        catch (JsonException error)
        {
            throw new InvalidDataException($"{file}: {error.Message}", error);
        }
    }
}
