using System.Text.Json;

namespace Tovrin;

/// <summary>
/// The one place that reads table files. The same path gives the same table for the whole run, so that whoever
/// imports newer rows and whoever looks rows up work on one object.
/// </summary>
internal static class TableSource
{
    private static readonly Held<Dictionary<string, ITable>> Loaded = new(() => []);
    private static readonly Held<ReadAhead<SerializeTableSchema?>> Files = new(() => new(Parse));

    /// <summary>Of the tables that have been read.</summary>
    public static int Count => Loaded.Value.Count;

    /// <summary>For a large table that will soon be asked for.</summary>
    public static void Expect(string path)
    {
        if (FileOf(path) is { } file) Files.Value.Begin(file);
    }

    public static T? Load<T>(string path) where T : ITable => (T?)Load(path, typeof(T));

    /// <summary>The table named by the last part of the path, or null when there is no such class or file.</summary>
    public static ITable? Load(string path)
    {
        var type = typeof(ITable).Assembly.GetType($"{nameof(Tovrin)}.{path[(path.LastIndexOf('/') + 1)..]}");
        return type is { IsAbstract: false } && type.IsSubclassOf(typeof(ITable)) ? Load(path, type) : null;
    }

    private static ITable? Load(string path, Type type)
    {
        if (Loaded.Value.TryGetValue(path, out var known)) return known;
        if (FileOf(path) is not { } file || Files.Value.Take(file) is not { } sheet) return null;
        var table = (ITable)Activator.CreateInstance(type)!;
        table.sheetName = sheet.sheetName;
        _ = int.TryParse(path.AsSpan(0, Math.Max(path.IndexOf('/'), 0)), out table.tableIndex);
        if (!table.Import(sheet)) return null;
        return Loaded.Value[path] = table;
    }

    private static string? FileOf(string path) => ContentRoots.Find(path + ".json");

    private static SerializeTableSchema? Parse(string file)
    {
        using var stream = File.OpenRead(file);
        return JsonSerializer.Deserialize(stream, TableJson.Default.SerializeTableSchema);
    }
}
