/*
 * Builds a sheet's columns from its header rows, gives column types their C# names, and compares a
 * sheet with generated code. CreateFieldInfos walks the rows in order and hands each header row to
 * UpdateFieldInfo, which keeps one FieldInfo per cell position and has ParseFieldType read the
 * type texts. Names, types and skip marks gather in the same FieldInfo objects from row to row.
 * GetVariableTypeFor turns them into type text, on which IsScriptColummEquls bases its comparison.
 */
using System.Reflection;

namespace Tovrin;

/// <summary>Reads the header of a sheet: which columns it has, and of which types.</summary>
public static partial class DBHelper
{
    public const string IgnoreToken = Reference.IgnoreToken;
    public const string FieldNameToken = Reference.FieldNameToken;
    public const string FieldTypeToken = Reference.FieldTypeToken;

    private const string EnumPrefix = Reference.ENUM_PREFIX;
    private const string ListPrefix = Reference.LIST_PREFIX;
    private const string List2DPrefix = Reference.LIST2D_PREFIX;

    /// <summary>From row number → cells to column number → column.</summary>
    public static SortedDictionary<int, FieldInfo> CreateFieldInfos<TRow>(IReadOnlyDictionary<int, TRow> rows) where TRow : IReadOnlyList<string>
    {
        var columns = new SortedDictionary<int, FieldInfo>();
        // Until both are true the scan goes on, so a sheet with only one marker row is walked to
        // its end.
        bool names = false, types = false;
        foreach (var (_, row) in rows.OrderBy(static pair => pair.Key))
        {
            if (row.Count == 0 || row[0] == IgnoreToken) continue;
            // Either marker may come first. Once one is found, rows without a marker are passed
            // over, such as a remark between names and types.
            if (row[0] == FieldNameToken) names = true;
            else if (row[0] == FieldTypeToken) types = true;
            else if (names || types) continue;
            // A row above the markers is applied as an ignore row, so it can mark columns to skip
            // but never name or type them.
            UpdateFieldInfo(row, columns, row[0] is FieldNameToken or FieldTypeToken ? row[0] : IgnoreToken);
            // What follows the second marker is data and must not reach the columns.
            if (names && types) break;
        }
        return columns;
    }

    /// <summary>Applies one header row. The first column is always the key.</summary>
    public static void UpdateFieldInfo(IReadOnlyList<string> colList, IDictionary<int, FieldInfo> dic, string token)
    {
        for (var i = 0; i < colList.Count; i++)
        {
            if (!dic.TryGetValue(i, out var column)) dic[i] = column = new FieldInfo();
            var cell = colList[i];
            switch (token)
            {
                case FieldNameToken when i == 0:
                    column.name = "key";
                    break;
                case FieldTypeToken when i == 0:
                    column.type = BasicFieldType.String;
                    break;
                case FieldNameToken or FieldTypeToken when cell.Length == 0:
                    // Nothing here clears skip, so a column that lacks either its name or its type
                    // stays out.
                    column.skip = true;
                    break;
                case FieldNameToken:
                    column.name = cell;
                    break;
                case FieldTypeToken:
                    // The result is not looked at: a column of unknown type stays, as Undefined
                    // with isCustom set.
                    ParseFieldType(cell, ref column);
                    break;
                default:
                    // Column 0 is exempt, and the |= keeps a mark that an earlier row has set.
                    column.skip |= i > 0 && cell == IgnoreToken;
                    break;
            }
        }
    }

    /// <summary>Reads "int", "list_string", "enum_ITEM_TYPE" and the like; false when the text names no type. A "?" behind it marks a column of our own.</summary>
    public static bool ParseFieldType(string type, ref FieldInfo fieldInfo)
    {
        // The marks come off from the outside in: "list_enum_ITEM_TYPE?" sets isOwn, then isList,
        // then enumName "ITEM_TYPE", and ends as type Enum.
        fieldInfo.isOwn = type.EndsWith('?');
        type = type.TrimEnd('?');
        if (type.StartsWith(ListPrefix, StringComparison.Ordinal))
        {
            fieldInfo.isList = true;
            type = type[ListPrefix.Length..];
        }
        else if (type.StartsWith(List2DPrefix, StringComparison.Ordinal))
        {
            fieldInfo.is2DList = true;
            type = type[List2DPrefix.Length..];
        }
        if (type.Contains(EnumPrefix, StringComparison.Ordinal))
        {
            fieldInfo.enumName = type.Replace(EnumPrefix, "", StringComparison.Ordinal);
            type = nameof(BasicFieldType.Enum);
        }
        // Looks among the names first because Enum.Parse alone would also accept a number such as
        // "8". Case does not matter here, though it does for the prefixes.
        var known = Enum.GetNames<BasicFieldType>().FirstOrDefault(name => name.Equals(type, StringComparison.OrdinalIgnoreCase));
        fieldInfo.type = known is null ? BasicFieldType.Undefined : Enum.Parse<BasicFieldType>(known);
        fieldInfo.isCustom = known is null;
        return known is not null;
    }

    /// <summary>The type's name in generated code.</summary>
    public static string GetVariableTypeFor(BasicFieldType type) => type switch
    {
        > BasicFieldType.Undefined and < BasicFieldType.Vector2 => type.ToString().ToLowerInvariant(),
        BasicFieldType.SceneObject => "Prefab?",
        BasicFieldType.Texture => "Sprite?",
        BasicFieldType.Material => "SpriteLook?",
        BasicFieldType.SoundClip => "AudioClip?",
        _ => type.ToString(),
    };

    public static string GetVariableTypeFor(FieldInfo fieldInfo)
    {
        // An enum column needs its own enumName, since its type alone would give just "enum".
        var name = fieldInfo.type == BasicFieldType.Enum ? fieldInfo.enumName : GetVariableTypeFor(fieldInfo.type);
        return fieldInfo.is2DList ? $"List<List<{name}>>" : fieldInfo.isList ? $"List<{name}>" : name;
    }

    /// <summary>The text of a cell that nobody has filled.</summary>
    public static string GetDefaultValueForType(BasicFieldType type) => type switch
    {
        _ when type.IsSet(BasicFieldType.Vector2) => "(0,0)",
        _ when type.IsSet(BasicFieldType.Vector3) => "(0,0,0)",
        _ when type.IsSet(BasicFieldType.Vector4) => "(0,0,0,0)",
        _ when type.IsSet(BasicFieldType.String) => "",
        _ when type.IsSet(BasicFieldType.Color) => "(0,0,0,0)",
        _ when IsEngineObjectType(type) => "",
        _ => "0",
    };

    public static bool IsEngineObjectType(BasicFieldType type) => IsEngineObjectType(type.ToString());

    public static bool IsEngineObjectType(string typeName) =>
        typeName is nameof(BasicFieldType.SceneObject) or nameof(BasicFieldType.Texture) or nameof(BasicFieldType.Material) or nameof(BasicFieldType.SoundClip);

    /// <summary>Whether the generated base of row class <typeparamref name="T"/> still has exactly the columns of a sheet.</summary>
    public static bool IsScriptColummEquls<T>(IReadOnlyDictionary<int, FieldInfo> fieldDic)
    {
        // T must derive directly from the class that declares the public static Columns; otherwise
        // the lookup gives null and this throws.
        var declared = (IReadOnlyList<FieldInfo>)typeof(T).BaseType!
            .GetProperty("Columns", BindingFlags.Public | BindingFlags.Static)!.GetValue(null)!;
        // Order counts: two swapped columns make the sheets differ. Only name and type text are
        // compared, for example ("ids", "List<int>"), so isOwn plays no part.
        return declared.Select(Shape).SequenceEqual(
            fieldDic.OrderBy(static pair => pair.Key).Select(static pair => pair.Value).Where(static column => !column.skip && column.name != "key").Select(Shape));

        static (string, string) Shape(FieldInfo column) => (column.name, GetVariableTypeFor(column));
    }
}
