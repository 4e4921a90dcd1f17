using System.Reflection;
using System.Text.Json;

namespace Tovrin.Bench;

internal static class Tables
{
    private sealed record Texts(List<TextRow> rows);

    private sealed record TextRow(string[] datas);

    /// <summary>Every table loaded and initialised, against reading the same files into texts.</summary>
    public static (double Ours, double Bare) Loading()
    {
        var tables = typeof(TableAccess).GetMethods(BindingFlags.Public | BindingFlags.Static)
            .Where(static method => method.Name.EndsWith("Dictionary", StringComparison.Ordinal) && method.GetParameters().Length == 0).ToList();
        var files = ContentRoots.FilesBelow("0", "Table*.json").Select(ContentRoots.Find).OfType<string>().ToList();
        return Measure.Compare(
            () =>
            {
                Holders.Reset();
                foreach (var table in tables) table.Invoke(null, null);
            },
            () => files.ForEach(static file => JsonSerializer.Deserialize<Texts>(File.ReadAllBytes(file))),
            rounds: 20);
    }

    public static long BytesOfALookup()
    {
        const int Lookups = 1000;
        TableAccess.GetTableUnitData(TableItemKeys.Unit000001);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < Lookups; i++) TableAccess.GetTableUnitData(TableItemKeys.Unit000001);
        return (GC.GetAllocatedBytesForCurrentThread() - before) / Lookups;
    }
}
