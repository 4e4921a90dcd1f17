namespace Tovrin.TableTool;

/// <summary>What a player is shown must also come: here a rule of the game is right, and only its rows could break the word.</summary>
public static class PromiseRules
{
    /// <summary>Each start cuts the stores of the save to so much (User.OnStart).</summary>
    private const int LargestStore = 1250;

    /// <summary>So says a column's note when that is meant.</summary>
    private const string Unfilled = "No row fills it yet";

    private static readonly string[] Stores = ["TREE", "STONE", "MEAT"];

    public static IEnumerable<Problem> Check(Book book, ColumnNotes notes) => [.. Columns(book, notes), .. Rooms(book)];

    /// <summary>What the game reads from a column that is empty in every row comes to nothing, whatever a window says of it.</summary>
    private static IEnumerable<Problem> Columns(Book book, ColumnNotes notes) =>
        from sheet in book.Sheets.Where(static sheet => sheet.Rows.Count > 0)
        from column in sheet.Columns.Skip(1)
        where column.name is not ("category" or "index") && !notes.Of(sheet.Name, column.name).Contains("ead by nothing", StringComparison.Ordinal)
        let isEmpty = book[sheet.Name].All(row => row[column.name] is "" or "0" or "NONE")
        where isEmpty != notes.Of(sheet.Name, column.name).EndsWith(Unfilled + ".", StringComparison.Ordinal)
        select new Problem(sheet.File, 1, sheet.Name, "", column.name, isEmpty
            ? $"the game reads it, and all rows leave it empty: fill it, or end its line in columns.tsv with \"{Unfilled}.\""
            : $"its line in columns.tsv still ends with \"{Unfilled}.\"");

    private static IEnumerable<Problem> Rooms(Book book)
    {
        foreach (var (i, store) in Stores.Index())
        {
            var room = book.Find("Define_SAVE_RESOURCE_MAX")!.Numbers("value").ElementAtOrDefault(i);
            foreach (var site in book["WorldBuilding"])
            {
                var more = site.List("addStorageType").Zip(site.Numbers("addStorageAmount")).Where(pair => pair.First == store).Sum(static pair => pair.Second);
                room += more;
                if (more > 0 && room > LargestStore) yield return site.Fault("addStorageAmount", $"makes room for {room} {store}, of which the next start leaves {LargestStore}");
            }
        }
    }
}
