using System.Security;
using System.Text;

namespace Tovrin.TableTool;

/// <summary>Writes the classes of a table. With a prefix P the sheet X gives TablePX, BaseTablePXData and so on.</summary>
public static partial class CodeGen
{
    /// <summary>All generated code of one table as one file.</summary>
    public static string TableFile(Sheet sheet, string prefix, bool withAccess, ColumnNotes notes)
    {
        var container = $"Table{prefix}{sheet.Name}";
        var row = container + "Data";
        var parts = new List<string> { CodeGenDBAssetData(container, row), CodeGenBaseDBData("Base" + row, sheet.Columns, column => notes.Of(sheet.Name, column)), CodeGenDBData(row) };
        if (withAccess) parts.Add(CodeGenTableAccess(container, row, prefix));
        return Header(Path.GetFileName(sheet.File)) + string.Join('\n', parts);
    }

    /// <summary>The container of the rows.</summary>
    public static string CodeGenDBAssetData(string className, string dataTypeName) => $$"""
        [Serializable]
        public sealed class {{className}} : ITable<{{dataTypeName}}>
        {
            private readonly SerializeDictionaryString<{{dataTypeName}}> _tableDatas = new();

            public override SerializableDictionary<string, {{dataTypeName}}> tableDatas => _tableDatas;

            protected override IReadOnlyList<FieldInfo> RowColumns => Base{{dataTypeName}}.Columns;

            internal override void InitializeRows()
            {
                foreach (var row in _tableDatas.Values) row.Initialize();
            }
        }

        """;

    /// <summary>The row base: a property for each column, and the reader of the cells.</summary>
    /// <param name="noteOf">What a column means, if somebody has written it.</param>
    public static string CodeGenBaseDBData(string className, IReadOnlyList<FieldInfo> fields, Func<string, string>? noteOf = null)
    {
        var code = new StringBuilder();
        code.Append($"[Serializable]\npublic abstract class {className} : ITableData\n{{\n");
        code.Append("    public static IReadOnlyList<FieldInfo> Columns { get; } =\n    [\n");
        foreach (var field in fields.Skip(1))
        {
            var enumeration = field.enumName.Length > 0 ? $", \"{field.enumName}\"" : "";
            code.Append($"        new(\"{field.name}\", BasicFieldType.{field.type}{enumeration}{(field.isList ? ", isList: true" : field.is2DList ? ", is2DList: true" : "")}{(field.isOwn ? ", isOwn: true" : "")}),\n");
        }
        code.Append("    ];\n");
        foreach (var field in fields.Skip(1))
        {
            var start = field.isList ? " = [];" : field.is2DList ? " = null!;" : field.type == BasicFieldType.String ? " = \"\";" : "";
            var note = noteOf?.Invoke(field.name) is { Length: > 0 } text ? $"    /// <summary>{SecurityElement.Escape(text)}</summary>\n" : "";
            code.Append($"\n{note}    public {DBHelper.GetVariableTypeFor(field)} {field.name} {{ get; private set; }}{start}\n");
        }
        code.Append($"\n    protected {className}()\n    {{\n    }}\n\n    protected {className}(string key) : base(key)\n    {{\n    }}\n");
        code.Append("\n    public override void SetData(IList<object> list)\n    {\n        Key = DBHelper.GetString(list[0], Key);\n");
        for (var i = 1; i < fields.Count; i++)
            code.Append($"        {fields[i].name} = DBHelper.Get{ReaderOf(fields[i])}(list[{i}], {fields[i].name});\n");
        if (fields.Where(static field => field.isOwn).Select(static field => field.name).ToList() is { Count: > 0 } own)
        {
            code.Append($"    }}\n\n    internal override void KeepOwn(ITableData former)\n    {{\n        var row = ({className})former;\n");
            foreach (var name in own) code.Append($"        {name} = row.{name};\n");
        }
        return code.Append("    }\n\n    public virtual void Initialize()\n    {\n    }\n}\n").ToString();
    }

    /// <summary>The generated half of the row class. The other half, where a table has logic, is written by hand.</summary>
    public static string CodeGenDBData(string className) => $$"""
        [Serializable]
        public partial class {{className}} : Base{{className}}
        {
            public {{className}}()
            {
            }

            public {{className}}(string key) : base(key)
            {
            }
        }

        """;

    /// <summary>The table's part of the facade.</summary>
    public static string CodeGenTableAccess(string schemaName, string className, string prefix) => $$"""
        public static partial class {{prefix}}TableAccess
        {
            private sealed partial class Tables
            {
                public {{schemaName}}? table{{schemaName}};
            }

            private static SerializableDictionary<string, {{className}}>? {{schemaName}}Dictionary => Get{{schemaName}}(FirebaseManager.Instance.TableIndex)?.tableDatas;

            public static {{schemaName}}? Get{{schemaName}}(int tIndex) => Get(ref Cache.Value.table{{schemaName}}, tIndex);

            public static SerializableDictionary<string, {{className}}>? Get{{schemaName}}Dictionary() => {{schemaName}}Dictionary;

            public static {{className}}? Get{{className}}(string? key) => key is not null && {{schemaName}}Dictionary is { } rows && rows.TryGetValue(key, out var row) ? row : null;
        }

        """;

    /// <summary>A constant for each row key of all sheets.</summary>
    public static string CodeGenDBKeys(string className, IEnumerable<Sheet> schemaList)
    {
        var code = new StringBuilder(Header("all sheets")).Append($"public static class {className}\n{{\n");
        foreach (var row in schemaList.SelectMany(static sheet => sheet.Rows)) code.Append($"    public const string {row.Key} = \"{row.Key}\";\n");
        return code.Append("}\n").ToString();
    }

    private static string ReaderOf(FieldInfo field)
    {
        var family = field.type switch
        {
            _ when DBHelper.IsEngineObjectType(field.type) => "AssetObject",
            _ => field.type.ToString(),
        };
        return family + (field.is2DList ? "TwoDList" : field.isList ? "List" : "");
    }

    private static string Header(string source) => $"// <auto-generated>Made from {source} by tools/tables.</auto-generated>\n#nullable enable\nnamespace Tovrin;\n\n";
}
