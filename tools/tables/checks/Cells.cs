/*
 * Tests the text of the cells against the type of their column and reports what doesn't parse.
 * Check walks the columns, Fault takes lists apart, and PieceFault judges a single value; the
 * latter two return null for good text and the message otherwise.
 */
using System.Globalization;

namespace Tovrin.TableTool;

/// <summary>Whether the text of a cell is what its column wants. The game itself reads bad text as 0 without a word.</summary>
public static class Cells
{
    public static Type? EnumerationOf(FieldInfo column) => typeof(DBHelper).Assembly.GetType($"{nameof(Tovrin)}.{column.enumName}") is { IsEnum: true } type ? type : null;

    public static IEnumerable<Problem> Check(Sheet sheet)
    {
        // Column 0 is left out: it holds the key.
        for (var i = 1; i < sheet.Columns.Count; i++)
        {
            var column = sheet.Columns[i];
            // Plain text can't be wrong, but a list of texts can still have empty elements or
            // blanks.
            if (column.type == BasicFieldType.String && !column.isList) continue;
            foreach (var row in sheet.Rows)
                if (Fault(column, row.Cells[i]) is { } fault) yield return sheet.At(row, column.name, fault);
        }
    }

    private static string? Fault(FieldInfo column, string cell)
    {
        if (!column.isList) return PieceFault(column, cell);
        // An empty cell is an empty list, whereas "a,,b" has an empty element and is a fault.
        if (cell.Length == 0) return null;
        foreach (var piece in cell.Split(','))
        {
            if (piece.Length == 0) return "the list has an empty element, which would vanish";
            if (piece.Trim() != piece) return $"the list has blanks around \"{piece.Trim()}\"";
            if (PieceFault(column, piece) is { } fault) return fault;
        }
        return null;
    }

    private static string? PieceFault(FieldInfo column, string text)
    {
        var plain = CultureInfo.InvariantCulture;
        // Empty text passes for numbers and Bool, but not for Enum. Enum.TryParse also accepts
        // numbers such as "3", so text that begins with a digit is refused to make sure that a
        // name stands there. Numbers are read without thousands separators, so "1,500" is no Int,
        // and a ULong takes no sign.
        var good = column.type switch
        {
            BasicFieldType.Enum => text.Length > 0 && Enum.TryParse(EnumerationOf(column)!, text, ignoreCase: false, out var value) && !char.IsAsciiDigit(text[0]) && value is not null,
            BasicFieldType.Int => text.Length == 0 || int.TryParse(text, NumberStyles.AllowLeadingSign, plain, out _),
            BasicFieldType.Long => text.Length == 0 || long.TryParse(text, NumberStyles.AllowLeadingSign, plain, out _),
            BasicFieldType.ULong => text.Length == 0 || ulong.TryParse(text, NumberStyles.None, plain, out _),
            BasicFieldType.Float or BasicFieldType.Double => text.Length == 0 || double.TryParse(text, NumberStyles.Float, plain, out _),
            BasicFieldType.Bool => text is "" or "0" or "1" or "true" or "false" or "TRUE" or "FALSE",
            _ => true,
        };
        var wanted = column.type == BasicFieldType.Enum ? column.enumName : DBHelper.GetVariableTypeFor(column.type);
        return good ? null : text.Length == 0 ? $"an empty cell would read as 0; name a member of {wanted}" : $"\"{text}\" is no {wanted}";
    }
}
