using System.Collections;
using System.Globalization;
using System.Text;

namespace Tovrin;

public static partial class Util
{
    private static readonly StringBuilder Builder = new();

    public static bool OutOfRange(int index, ICollection? collection) => OutOfRange(index, collection?.Count ?? 0);

    public static bool OutOfRange(int index, int count) => index < 0 || index >= count;

    public static bool IsNullOrEmpty(ICollection? collection) => collection is not { Count: > 0 };

    public static bool IsLast(int index, ICollection collection) => index >= collection.Count - 1;

    public static bool IsInner<T>(T val, T min, T max) where T : IComparable<T> => val.CompareTo(min) >= 0 && val.CompareTo(max) <= 0;

    public static T[] ConcatArrays<T>(params T[][] arrays) => [.. arrays.SelectMany(array => array)];

    /// <summary>12345.678 is "12,345.68".</summary>
    public static string GetCommaThreeDigits(double num) => num.ToString("#,##0.##", CultureInfo.InvariantCulture);

    /// <summary>The letters after a rank: 1st, 2nd, 3rd, 4th, 11th.</summary>
    public static string OrdinalSuffixOf(int i) => (i % 10, i % 100) switch
    {
        (1, not 11) => "st",
        (2, not 12) => "nd",
        (3, not 13) => "rd",
        _ => "th",
    };

    /// <summary>One shared builder, emptied: take the text out before anybody else asks for it.</summary>
    public static StringBuilder GetStringBuilder() => Builder.Clear();

    public static string GetString(params string?[] texts) => string.Concat(texts);

    /// <summary>Whether more than the duration has passed in game time.</summary>
    public static bool IsPassTime(double startTime, double duration) => Clock.Time - startTime > duration;

    public static bool IsPassUnscaledTime(double startTime, double duration) => Clock.RealTime - startTime > duration;

    /// <summary>A member by its name in any case, or by its number; the default, and an error line, for anything else.</summary>
    public static T ParseEnum<T>(string? text) where T : struct, Enum
    {
        if (!Enum.TryParse<T>(text, ignoreCase: true, out var member) && !string.IsNullOrEmpty(text)) Log.Error("Enum Dont Parse // Name : " + text);
        return member;
    }
}
