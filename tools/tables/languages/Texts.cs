namespace Tovrin.TableTool;

/// <summary>Sheets of texts have a column for each language. English and Korean stand in the sheets, the others in files of their own.</summary>
public static class Texts
{
    /// <summary>A text that is not translated yet shows in English: an empty one would show nothing.</summary>
    public static void FillLanguages(IReadOnlyList<Sheet> sheets, IEnumerable<Translation> translations)
    {
        foreach (var translation in translations)
            foreach (var (sheet, row, english) in translation.Wanted(sheets))
                row.Cells[sheet.ColumnOf(translation.Column)] = translation.Of(row.Key, english) ?? "";
        foreach (var sheet in sheets.Where(static sheet => sheet.ColumnOf("en") >= 0))
            foreach (var row in sheet.Rows)
                for (var i = 1; i < row.Cells.Length; i++)
                    if (row.Cells[i].Length == 0) row.Cells[i] = row.Cells[sheet.ColumnOf("en")];
    }
}
