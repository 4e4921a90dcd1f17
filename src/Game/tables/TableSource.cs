using System.Text.Json;

namespace Tovrin;

/// <summary>
/// The one place that reads table files. The same path gives the same table for the whole run, so that whoever
/// imports newer rows and whoever looks rows up work on one object.
/// </summary>
internal static class TableSource
{
    private static readonly Held<Dictionary<string, ITable>> Loaded = new(() => []);
    private static readonly Held<ReadAhead<ITable?>> Ahead = new(() => new(static path => TypeOf(path) is { } type ? Read(path, type) : null));

    /// <summary>Of the tables that have been read.</summary>
    public static int Count => Loaded.Value.Count;

    /// <summary>For the tables that will soon be asked for: the large one of the texts, and all others of its set.</summary>
    public static void ExpectSet(int index)
    {
        var texts = $"{index}/{nameof(TableLocalize)}";
        Ahead.Value.Begin(texts);
        Ahead.Value.Begin(ContentRoots.FilesBelow($"{index}", "*.json").Select(static file => file[..^".json".Length]).Where(path => path != texts));
    }

    public static T? Load<T>(string path) where T : ITable => (T?)Load(path, typeof(T));

    /// <summary>The table named by the last part of the path, or null when there is no such class or file.</summary>
    public static ITable? Load(string path) => TypeOf(path) is { } type ? Load(path, type) : null;

    private static ITable? Load(string path, Type type)
    {
        if (Loaded.Value.TryGetValue(path, out var known)) return known;
        return (TypeOf(path) == type ? Ahead.Value.Take(path) : Read(path, type)) is { } table ? Loaded.Value[path] = table : null;
    }

    private static Type? TypeOf(string path) =>
        typeof(ITable).Assembly.GetType($"{nameof(Tovrin)}.{path[(path.LastIndexOf('/') + 1)..]}") is { IsAbstract: false } type && type.IsSubclassOf(typeof(ITable)) ? type : null;

    /// <summary>Any thread may: rows find their fellows only later.</summary>
    private static ITable? Read(string path, Type type)
    {
        if (ContentRoots.Find(path + ".json") is not { } file) return null;
        if (SheetScanner.Read(File.ReadAllBytes(file)) is not { } sheet) return null;
        var table = (ITable)Activator.CreateInstance(type)!;
        table.sheetName = sheet.sheetName;
        _ = int.TryParse(path.AsSpan(0, Math.Max(path.IndexOf('/'), 0)), out table.tableIndex);
        return table.Import(sheet) ? table : null;
    }
}
