using System.Text.Json;

namespace Tovrin.TableTool;

/// <summary>The sheets of one folder, with the prefix that their classes carry.</summary>
public sealed record TableSet(string Folder, string Prefix, bool WithAccess)
{
    /// <summary>The numbers that the sheets' formulas use.</summary>
    public string BalanceFile { get; } = Path.Combine(Folder, "..", "balance.tsv");

    /// <summary>What the sheets' columns mean.</summary>
    public ColumnNotes Notes { get; } = new(Path.Combine(Folder, "..", "columns.tsv"));

    /// <summary>The game's tables, and the texts of the framework's own screens.</summary>
    public static TableSet[] All(string content) =>
    [
        new(Path.Combine(content, "tables"), TableManager.Instance.prefixName, WithAccess: true),
        new(Path.Combine(content, "core-tables"), TableManager.Instance.corePrefixName, WithAccess: false),
    ];

    /// <summary>The sheets of the samples, which only that program gets.</summary>
    public static TableSet Examples(string source) => new(Path.Combine(source, "Samples", "tables", "sheets"), "Example", WithAccess: false);

    /// <summary>Reads the sheets and reports everything that would break the code or silently read as 0.</summary>
    public List<Sheet> Read(List<Problem> problems)
    {
        var sheets = ReadAsWritten(problems);
        Texts.FillLanguages(sheets, Translation.All(Path.Combine(Folder, "..")));
        problems.AddRange(Keys.Check(sheets));
        problems.AddRange(sheets.SelectMany(Cells.Check));
        return sheets;
    }

    /// <summary>With every row of their runs, but without translations.</summary>
    public List<Sheet> ReadAsWritten(List<Problem> problems)
    {
        var reader = new SheetReader();
        var sheets = reader.ReadFolder(Folder);
        problems.AddRange(reader.Problems);
        var runs = new Runs(Runs.ReadBalance(BalanceFile, problems));
        foreach (var sheet in sheets) runs.Expand(sheet, problems);
        return sheets;
    }

    public void Write(IReadOnlyList<Sheet> sheets, OutputFolder code, OutputFolder data)
    {
        foreach (var sheet in sheets)
        {
            var container = $"Table{Prefix}{sheet.Name}";
            // The table of building values has a facade of its own and lies outside the sets, like the framework's texts.
            var apart = !WithAccess || sheet.Name == "BuildingStat";
            var schema = TableManager.Instance.Keep(container, sheet.ToSchema());
            code.Write(container + ".g.cs", CodeGen.TableFile(sheet, Prefix, !apart, Notes));
            data.Write((apart ? "" : $"{TableManager.Instance.tableIndex}/") + container + ".json", JsonSerializer.Serialize(schema, TableJson.Plain.SerializeTableSchema));
        }
        code.Write(Prefix + "TableItemKeys.g.cs", CodeGen.CodeGenDBKeys(Prefix + "TableItemKeys", sheets));
    }
}
