/*
 * Tests the table tool's commands: popup generation, define symbols, generated columns, workbooks
 * and path texts. The tool's types come through the alias "tool". xUnit builds a new instance for
 * each case, so each has its own temporary folder, which Dispose deletes with all that the
 * commands wrote.
 */
extern alias tool;
using tool::Tovrin.TableTool;

namespace Tovrin.Tests;

public sealed class DeveloperCommandTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("commands").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    private string[] Popup() => CodeGen.CodeGenPopup(Repository.PathOf(QuenrikAdminSetting.PrefabTemplateFolder), "UISamplePopup", _folder, _folder, "Template/");

    [Fact]
    public void A_new_popup_is_written_whole_or_not_at_all()
    {
        var files = Popup();
        Assert.Contains("class UISamplePopupState : UIBasePopupState<UISamplePopupModel, UISamplePopupView>", File.ReadAllText(files[0]));
        // With the first file gone and the others still there, the second run must fail before it
        // writes anything, or the first would be back.
        File.Delete(files[0]);
        Assert.Throws<ToolException>(Popup);
        Assert.False(File.Exists(files[0]));
    }

    /// <summary>
    /// Symbols are found as parts of the text: DEV counts as present in DEV_MODE, and removing it
    /// leaves _MODE. Runs of semicolons get shorter but need not come down to one: three become
    /// two, and the four left by removing B also become two.
    /// </summary>
    [Theory]
    [InlineData("A;B", "C", "A;B;C", "A;B")]
    [InlineData("A;;;B;C", "B", "A;;B;C", "A;;C")]
    [InlineData("DEV_MODE", "DEV", "DEV_MODE", "_MODE")]
    [InlineData("", "A", ";A", "")]
    public void Symbols_are_matched_as_text(string list, string symbol, string added, string removed) =>
        Assert.Equal((added, removed), (DefineSymbolHelper.AddSymbolName(list, symbol), DefineSymbolHelper.RemoveSymbolName(list, symbol)));

    [Fact]
    public void Symbols_leave_the_other_local_settings_alone()
    {
        var file = Path.Combine(_folder, "local.props");
        File.WriteAllText(file, "<Project><!-- mine --><PropertyGroup><Quick>true</Quick></PropertyGroup></Project>");
        var symbols = new DefineSymbolHelper(file);
        symbols.ApplySymbol(";A");
        // The second call replaces the symbols of the first, so A is gone afterwards.
        symbols.ApplySymbol(";B");
        Assert.Equal((false, true), (symbols.IsSymbolName("A"), symbols.IsSymbolName("B")));
        // (?s) lets the dot run across line breaks. The comment and Quick must both survive, ahead
        // of the new element.
        Assert.Matches(@"(?s)mine.*<Quick>true.*<DefineConstants>", File.ReadAllText(file));
    }

    [Fact]
    public void The_generated_columns_know_a_list_of_lists()
    {
        var sheet = new SheetReader().Read("X", "X.tsv", [["DB_FIELD_NAMES", "grid"], ["DB_FIELD_TYPES", "list2d_int"]])!;
        Assert.Contains("new(\"grid\", BasicFieldType.Int, is2DList: true)", CodeGen.CodeGenBaseDBData("BaseX", sheet.Columns));
    }

    [Fact]
    public void A_new_workbook_takes_the_place_of_the_old_file()
    {
        var file = Path.Combine(_folder, "book.xlsx");
        // This text is no workbook, so the call passes only if the old content is not read.
        File.WriteAllText(file, "old");
        var book = new DBExcelDataHelper(file, useNewWorkbook: true);
        Assert.Empty(book.GetSheetNames());
        Assert.Null(book.GetSheetData("Item"));
    }

    [Fact]
    public void Paths_are_stripped_and_matches_marked()
    {
        // With a Resources folder the path below it is kept, without one only the bare name.
        Assert.Equal(("0/TableItem", "TableX"), ("Assets/Game/Resources/0/TableItem.asset".StripAssetPath(), "Folder/TableX.asset".StripAssetPath()));
        // "item" finds "Item" in spite of its case, but the leading "Schema" stays unmarked.
        Assert.Equal(("Schema: Item", "Schema: <color=red>Item</color>"), ("Schema: Item".HighlightSubstring("schema", "red"), "Schema: Item".HighlightSubstring("item", "red")));
    }
}
