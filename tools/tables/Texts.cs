namespace Tovrin.TableTool;

/// <summary>Sheets of texts have a column for each language.</summary>
public static class Texts
{
    /// <summary>A text that is not translated yet shows in English: an empty one would show nothing.</summary>
    public static void FillWaitingLanguages(Sheet sheet)
    {
        var english = sheet.ColumnOf("en");
        if (english < 0) return;
        foreach (var row in sheet.Rows)
            for (var i = 1; i < row.Cells.Length; i++)
                if (row.Cells[i].Length == 0) row.Cells[i] = row.Cells[english];
    }
}
