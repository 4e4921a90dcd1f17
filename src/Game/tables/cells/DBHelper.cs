using System.Globalization;
using Tovrin.Engine;

namespace Tovrin;

/// <summary>
/// Turns the text of a sheet's cell into a column's value. An empty or unreadable text gives the zero value; only a
/// cell that is no text at all leaves the default, with a warning.
/// </summary>
public static partial class DBHelper
{
    private static readonly CultureInfo Invariant = CultureInfo.InvariantCulture;

    public static string GetString(object? data, string defaultVal) => Read(data, defaultVal, static text => text);

    public static int GetInt(object? data, int defaultVal) => Read(data, defaultVal, ReadPlain<int>);

    public static long GetLong(object? data, long defaultVal) => Read(data, defaultVal, ReadPlain<long>);

    public static ulong GetULong(object? data, ulong defaultVal) => Read(data, defaultVal, ReadPlain<ulong>);

    public static float GetFloat(object? data, float defaultVal) => Read(data, defaultVal, ReadPlain<float>);

    public static double GetDouble(object? data, double defaultVal) => Read(data, defaultVal, ReadPlain<double>);

    public static bool GetBool(object? data, bool defaultVal) => Read(data, defaultVal, static text =>
        int.TryParse(text, Invariant, out var number) ? number != 0 : bool.TryParse(text, out var value) && value);

    public static T GetEnum<T>(object? data, T defaultVal) where T : struct, Enum => Read(data, defaultVal, ReadEnum<T>);

    private static T Read<T>(object? data, T defaultVal, Func<string, T> read)
    {
        try
        {
            return read((string?)data ?? "");
        }
        catch (Exception error)
        {
            Log.Warning($"A cell of type {data?.GetType().Name} does not read as {typeof(T).Name}: {error.Message}");
            return defaultVal;
        }
    }

    private static T ReadPlain<T>(string text) where T : struct, ISpanParsable<T> =>
        T.TryParse(text, Invariant, out var value) ? value : default;

    /// <summary>A member's name in any case, a number, or several of them with commas between, combined bit by bit.</summary>
    private static T ReadEnum<T>(string text) where T : struct, Enum => TryReadEnum<T>(text, out var value) ? value : default;

    internal static bool TryReadEnum<T>(string text, out T value) where T : struct, Enum
    {
        if (Enum.TryParse(text, ignoreCase: true, out value)) return true;
        if (!text.Contains(',')) return false;
        var bits = 0UL;
        foreach (var piece in text.Split(','))
        {
            if (!Enum.TryParse<T>(piece, ignoreCase: true, out var part)) return false;
            bits |= FlagExtensions.ToBits(part);
        }
        value = (T)Enum.ToObject(typeof(T), unchecked((long)bits));
        return true;
    }
}
