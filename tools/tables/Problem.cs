namespace Tovrin.TableTool;

/// <summary>Something wrong in a sheet, told so that the developer finds the cell.</summary>
public sealed record Problem(string File, int Line, string Sheet, string Row, string Column, string Text)
{
    /// <summary>In the form that the build shows as an error of that file.</summary>
    public override string ToString()
    {
        var row = Row.Length > 0 ? $", row {Row}" : "";
        var column = Column.Length > 0 ? $", column {Column}" : "";
        return $"{File}({Line}): error TABLES: sheet {Sheet}{row}{column}: {Text}";
    }
}
