using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tovrin;

/// <summary>A file of sheets: what the table tool ships and what a newer table version brings.</summary>
[Serializable]
public sealed class SerializeTable
{
    public List<SerializeTableSchema> sheets = [];
}

[Serializable]
public sealed class SerializeTableSchema
{
    /// <summary>The table's name without "Table".</summary>
    public string sheetName = "";

    /// <summary>Element k describes cell k of every row; element 0 is the key.</summary>
    public List<FieldInfo> fieldInfos = [];

    public List<SerializeTableSheetRow> rows = [];
}

[Serializable]
public sealed class SerializeTableSheetRow
{
    public string[] datas = [];
}

[JsonSourceGenerationOptions(IncludeFields = true, PropertyNameCaseInsensitive = true)]
[JsonSerializable(typeof(SerializeTable))]
[JsonSerializable(typeof(SerializeTableSchema))]
internal sealed partial class TableJson : JsonSerializerContext
{
    /// <summary>Writes Korean as Korean.</summary>
    public static TableJson Plain { get; } =
        new(new JsonSerializerOptions { IncludeFields = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping });
}
