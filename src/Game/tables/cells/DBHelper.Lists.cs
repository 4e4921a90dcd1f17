namespace Tovrin;

/// <summary>Lists: one cell, pieces with commas between. Empty pieces vanish, and so do numbers that do not read.</summary>
public static partial class DBHelper
{
    public static List<string> GetStringList(object? data, List<string>? defaultVal) => Read(data, defaultVal, static text => [.. Pieces(text)])!;

    public static List<int> GetIntList(object? data, List<int>? defaultVal) => GetPlainList(data, defaultVal);

    public static List<long> GetLongList(object? data, List<long>? defaultVal) => GetPlainList(data, defaultVal);

    public static List<ulong> GetULongList(object? data, List<ulong>? defaultVal) => GetPlainList(data, defaultVal);

    public static List<float> GetFloatList(object? data, List<float>? defaultVal) => GetPlainList(data, defaultVal);

    public static List<double> GetDoubleList(object? data, List<double>? defaultVal) => GetPlainList(data, defaultVal);

    /// <summary>A piece that names no member keeps its place, as the member with value 0.</summary>
    public static List<T> GetEnumList<T>(object? data, List<T>? defaultVal) where T : struct, Enum =>
        Read(data, defaultVal, static text => Pieces(text).Select(ReadEnum<T>).ToList())!;

    /// <summary>Numbers are added to the default; words are read only when no piece is a number, into a new list.</summary>
    public static List<bool> GetBoolList(object? data, List<bool>? defaultVal) => Read(data, defaultVal, text =>
    {
        var numbers = ParserList<int>(text);
        if (numbers.Count == 0) return ParserList<bool>(text);
        var values = defaultVal ?? [];
        values.AddRange(numbers.Select(static number => number != 0));
        return values;
    })!;

    /// <summary>Splits a cell at its commas and leaves out every piece that is no <typeparamref name="T"/>.</summary>
    public static List<T> ParserList<T>(object? data) where T : IParsable<T>
    {
        var values = new List<T>();
        foreach (var piece in Pieces((string?)data ?? ""))
            if (T.TryParse(piece, Invariant, out var value)) values.Add(value);
        return values;
    }

    /// <summary>The groups of "(1,2)(3,4)". Any text between two groups is a group of its own.</summary>
    public static List<List<T>> ParserListBrackets<T>(object? data) where T : IParsable<T> =>
        [.. ((string?)data ?? "").Split(['(', ')'], StringSplitOptions.RemoveEmptyEntries).Select(ParserList<T>)];

    public static List<List<string>>? GetStringTwoDList(object? data, List<List<string>>? defaultVal) => data as List<List<string>>;

    public static List<List<int>>? GetIntTwoDList(object? data, List<List<int>>? defaultVal) => data as List<List<int>>;

    public static List<List<long>>? GetLongTwoDList(object? data, List<List<long>>? defaultVal) => data as List<List<long>>;

    public static List<List<ulong>>? GetULongTwoDList(object? data, List<List<ulong>>? defaultVal) => data as List<List<ulong>>;

    public static List<List<float>>? GetFloatTwoDList(object? data, List<List<float>>? defaultVal) => data as List<List<float>>;

    public static List<List<double>>? GetDoubleTwoDList(object? data, List<List<double>>? defaultVal) => data as List<List<double>>;

    public static List<List<bool>>? GetBoolTwoDList(object? data, List<List<bool>>? defaultVal) => data as List<List<bool>>;

    private static List<T> GetPlainList<T>(object? data, List<T>? defaultVal) where T : struct, IParsable<T> =>
        Read(data, defaultVal, static text => ParserList<T>(text))!;

    private static string[] Pieces(string text) => text.Split(',', StringSplitOptions.RemoveEmptyEntries);
}
