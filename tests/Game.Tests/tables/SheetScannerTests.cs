/*
 * Holds SheetScanner against JsonSerializer, on the shipped tables and on short sheets made from
 * Head and an ending. Both must give the same schema, and the scanner must also refuse a sheet
 * that breaks off.
 */
using System.Text;
using System.Text.Json;

namespace Tovrin.Tests.Tables;

/// <summary>The quick reader gives what the usual one would, also for a sheet that somebody has written by hand.</summary>
public class SheetScannerTests : GameTest
{
    /// <summary>
    /// The rows array is left open, so each ending has to close it.
    /// </summary>
    private const string Head = """{"sheetName":"S","fieldInfos":[{"name":"key","type":8},{"name":"en","type":8}],"rows":[""";

    [Fact]
    public void Every_table_of_the_build_reads_alike()
    {
        var files = ContentRoots.FilesBelow("0", "*.json").Select(ContentRoots.Find).OfType<string>().ToArray();
        // Assert.All passes on an empty list, so a wrong folder would otherwise go unnoticed.
        Assert.True(files.Length > 100);
        Assert.All(files, static file => ReadsAlike(File.ReadAllBytes(file)));
    }

    [Theory]
    [InlineData("""{"datas":["a","Say \"hi\"\n\u00e9 \\"]},{"datas":["b",""]}]}""")]
    [InlineData("""{"datas":["a", "b"]}, {"datas": ["c","d"]}] }""")]
    [InlineData("""{"datas":["a"]},{"datas":["b","c","d"]},{"datas":["e",null]}]}""")]
    [InlineData("""]}""")]
    [InlineData("""{"datas":["a","b"]}],"more":1}""")]
    public void Rows_read_alike(string rows) => ReadsAlike(Encoding.UTF8.GetBytes(Head + rows));

    /// <summary>
    /// Broken off inside a text, after an escaped quote, and after a whole row.
    /// </summary>
    [Theory]
    [InlineData("""{"datas":["a","b""")]
    [InlineData("""{"datas":["a","b\""")]
    [InlineData("""{"datas":["a","b"]}""")]
    public void A_sheet_that_breaks_off_is_refused(string rows) => Assert.ThrowsAny<JsonException>(() => SheetScanner.Read(Encoding.UTF8.GetBytes(Head + rows)));

    private static void ReadsAlike(byte[] json)
    {
        var expected = JsonSerializer.Deserialize(json, TableJson.Default.SerializeTableSchema)!;
        // Both results are written out by the same serializer and compared as text, so only the
        // reading can make a difference.
        Assert.Equal(JsonSerializer.Serialize(expected, TableJson.Plain.SerializeTableSchema), JsonSerializer.Serialize(SheetScanner.Read(json), TableJson.Plain.SerializeTableSchema));
    }
}
