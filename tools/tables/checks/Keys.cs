/*
 * Tests the key of each row for its form and for being the only one across all sheets given, in
 * one pass that remembers where each key was first seen.
 */
using System.Text.RegularExpressions;

namespace Tovrin.TableTool;

/// <summary>Each key becomes a constant, so it must be a name, and one of its kind in all sheets.</summary>
public static partial class Keys
{
    public static IEnumerable<Problem> Check(IEnumerable<Sheet> sheets)
    {
        var first = new Dictionary<string, (Sheet Sheet, SheetRow Row)>();
        foreach (var sheet in sheets)
        {
            foreach (var row in sheet.Rows)
            {
                // A key that is no name is not remembered, so it gets this one problem and never a
                // second as a duplicate.
                if (!IsName(row.Key)) yield return sheet.At(row, "key", $"\"{row.Key}\" is no name: letters, digits and _ only, no digit first, no blanks");
                else if (!first.TryAdd(row.Key, (sheet, row)))
                {
                    var (other, place) = first[row.Key];
                    yield return sheet.At(row, "key", $"the key stands in sheet {other.Name} too, {Path.GetFileName(place.File)} line {place.Line}");
                }
            }
        }
    }

    public static bool IsName(string text) => Name().IsMatch(text);

    /// <summary>
    /// With $ in place of \z, a key that ends in a line break would pass.
    /// </summary>
    [GeneratedRegex(@"^[A-Za-z_][A-Za-z0-9_]*\z")]
    private static partial Regex Name();
}
