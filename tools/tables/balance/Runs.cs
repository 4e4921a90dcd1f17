/*
 * Rewrites a sheet in place so that a row whose key holds a range becomes one row for each number
 * in it. ReadBalance must run first, as its names and numbers go into the constructor; Expand then
 * works through a sheet, and Fill computes the cells by means of Formula. Faulty formulas go into
 * the caller's list of problems instead of being thrown.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace Tovrin.TableTool;

/// <summary>
/// Long runs of rows stand in a sheet as one row: the key Growth{000..299} makes 300 rows. A cell that begins with "=" is a
/// formula; in any other cell {n} or {n%4:000} stands for a number.
/// </summary>
public sealed partial class Runs(IReadOnlyDictionary<string, double> balance)
{
    /// <summary>The names and numbers that formulas use.</summary>
    public static Dictionary<string, double> ReadBalance(string file, List<Problem> problems)
    {
        var numbers = new Dictionary<string, double>();
        // Without the file there are no names, and formulas that use one are reported where they
        // stand.
        if (!File.Exists(file)) return numbers;
        foreach (var (line, i) in File.ReadAllLines(file).Select(static (line, i) => (line, i)))
        {
            if (line.Length == 0 || line[0] == '#') continue;
            var cells = line.Split('\t');
            try
            {
                // The formula sees the numbers read so far, so a line can use names from lines
                // above it. Add throws on a name that is already there, which is reported like a
                // bad formula, and so is a line without a tab.
                numbers.Add(cells[0], new Formula(cells[1], numbers).Value());
            }
            catch (Exception error) when (error is FormatException or ArgumentException or IndexOutOfRangeException)
            {
                problems.Add(new Problem(file, i + 1, "balance", cells[0], "", error.Message));
            }
        }
        return numbers;
    }

    public void Expand(Sheet sheet, List<Problem> problems)
    {
        if (!sheet.Rows.Exists(static row => Range().IsMatch(row.Key))) return;
        // The rows are copied because the sheet's own list is emptied and filled again, which
        // keeps the order.
        var rows = sheet.Rows.ToList();
        sheet.Rows.Clear();
        foreach (var row in rows)
        {
            var range = Range().Match(row.Key);
            if (!range.Success)
            {
                sheet.Rows.Add(row);
                continue;
            }
            var first = range.Groups[1].Value;
            // A copy for each run, since n is written into it and must not reach the shared
            // numbers.
            var names = new Dictionary<string, double>(balance);
            // Both ends belong to the run, and n starts at the first number, not at 0: {5..7}
            // gives 5, 6 and 7.
            for (var n = Number(first); n <= Number(range.Groups[2].Value); n++)
            {
                names["n"] = n;
                // The first number sets the width: from {000..299}, 7 becomes "007".
                var key = Range().Replace(row.Key, n.ToString(new string('0', first.Length), CultureInfo.InvariantCulture), 1);
                var cells = new string[row.Cells.Length];
                cells[0] = key;
                for (var i = 1; i < cells.Length; i++)
                {
                    try
                    {
                        cells[i] = Fill(row.Cells[i], names);
                    }
                    catch (FormatException error)
                    {
                        problems.Add(sheet.At(row, sheet.Columns[i].name, error.Message));
                        // Stops at the first fault, which would otherwise be repeated for row
                        // after row. The sheet keeps what was built up to here.
                        return;
                    }
                }
                sheet.Rows.Add(row with { Cells = cells });
            }
        }
    }

    private static string Fill(string cell, Dictionary<string, double> names)
    {
        // At most four decimals, and a point in every culture, as the cell is parsed again later.
        if (cell.StartsWith('=')) return new Formula(cell[1..], names).Value().ToString("0.####", CultureInfo.InvariantCulture);
        // With n = 6, {n%4:000} becomes "002"; without a format the number is rounded to a whole
        // one.
        return cell.Contains('{')
            ? Blank().Replace(cell, blank => new Formula(blank.Groups[1].Value, names).Value().ToString(blank.Groups[2].Success ? blank.Groups[2].Value : "0", CultureInfo.InvariantCulture))
            : cell;
    }

    private static int Number(string digits) => int.Parse(digits, CultureInfo.InvariantCulture);

    [GeneratedRegex(@"\{(\d+)\.\.(\d+)\}")]
    private static partial Regex Range();

    [GeneratedRegex(@"\{([^{}:]+)(?::(0+))?\}")]
    private static partial Regex Blank();
}
