/*
 * Times loading the game's tables against merely parsing the same JSON files, and counts the bytes
 * that one lookup allocates.
 */
using System.Reflection;
using System.Text.Json;

namespace Tovrin.Bench;

internal static class Tables
{
    /// <summary>
    /// The names `rows` and `datas` must match the JSON exactly, as the serializer respects case by
    /// default.
    /// </summary>
    private sealed record Texts(List<TextRow> rows);

    private sealed record TextRow(string[] datas);

    public static void Print()
    {
        Report.Ratio("All tables loaded and initialised, ms", Loading(), "2.0");
        Report.Line("A lookup, bytes allocated", Measure.Bytes(static () => TableAccess.GetTableUnitData(TableItemKeys.Unit000001)), "0");
    }

    /// <summary>Every table loaded and initialised, against reading the same files into texts.</summary>
    private static (double Ours, double Bare) Loading()
    {
        // The tables are found by the form of their accessor: public, static, without parameters
        // and with a name that ends in "Dictionary". A new one of this form is measured without a
        // change here.
        var tables = typeof(TableAccess).GetMethods(BindingFlags.Public | BindingFlags.Static)
            .Where(static method => method.Name.EndsWith("Dictionary", StringComparison.Ordinal) && method.GetParameters().Length == 0).ToList();
        var files = ContentRoots.FilesBelow("0", "Table*.json").Select(ContentRoots.Find).OfType<string>().ToList();
        return Measure.Compare(
            () =>
            {
                // Resetting is part of each round, so that the tables are loaded anew and not just
                // handed out again.
                Holders.Reset();
                foreach (var table in tables) table.Invoke(null, null);
            },
            () => files.ForEach(static file => JsonSerializer.Deserialize<Texts>(File.ReadAllBytes(file))),
            rounds: 20);
    }
}
