/*
 * Reads the text of an attribute as a value of a type that is known only at run time. TryRead is
 * the way in: it unwraps nullable types, lets Read choose by type and turns a bare null into a
 * fault text. ReadMany calls TryRead again for each item, and classes without a rule of their own
 * are loaded as assets. Numbers are read with the invariant culture, so a file means the same on
 * every machine.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Numerics;
using System.Reflection;

namespace Tovrin.Engine;

/// <summary>Turns the attributes of prefabs into values of the fields that they are for.</summary>
internal static class PrefabValues
{
    /// <summary>
    /// A comma parts numbers just as a space does, so "1,5" is two numbers and never one and a
    /// half.
    /// </summary>
    private static readonly char[] Gaps = [' ', ','];

    // Shared, so that pictures with them are drawn in one go.
    private static readonly SpriteLook Grey = new() { Grey = 1 };
    private static readonly SpriteLook Light = new() { Glows = true };

    public static bool TryRead(Type type, string text, out object? value, [NotNullWhen(false)] out string? fault)
    {
        // A field of type int? is read as an int; the text can't stand for null.
        type = Nullable.GetUnderlyingType(type) ?? type;
        fault = null;
        value = Read(type, text, ref fault);
        // Read may return null without a reason, which gives this general text; a more exact fault
        // from a list item or an asset is kept.
        if (value is null && fault is null) fault = $"\"{text}\" is no {Describe(type)}";
        return fault is null;
    }

    /// <summary>
    /// The order matters: strings, arrays and lists are classes too and would be loaded as assets
    /// if that test came first.
    /// </summary>
    private static object? Read(Type type, string text, ref string? fault)
    {
        if (type == typeof(string)) return text;
        if (type == typeof(bool)) return bool.TryParse(text, out var flag) ? flag : null;
        if (type == typeof(int)) return int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var whole) ? whole : null;
        if (type == typeof(long)) return long.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var large) ? large : null;
        if (type == typeof(float)) return Number(text, out var number) ? number : null;
        if (type == typeof(double)) return double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var precise) ? precise : null;
        if (type == typeof(Length)) return Length.TryParse(text, out var length) ? length : null;
        if (type == typeof(Color)) return ReadColor(text);
        // One number counts for both axes: "2" gives (2, 2).
        if (type == typeof(Vector2)) return Numbers(text) switch { [var both] => new Vector2(both), [var x, var y] => new Vector2(x, y), _ => null };
        if (type == typeof(Margins))
            return Numbers(text) switch
            {
                [var all] => new Margins(all),
                [var sides, var ends] => new Margins(sides, ends, sides, ends),
                [var left, var top, var right, var bottom] => new Margins(left, top, right, bottom),
                _ => null,
            };
        if (type == typeof(SpriteLook)) return text switch { "grey" => Grey, "light" => Light, _ => null };
        if (type.IsEnum) return Enum.TryParse(type, text, ignoreCase: true, out var member) ? member : null;
        if (type.IsArray || (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))) return ReadMany(type, text, ref fault);
        if (type.IsClass) return ReadAsset(type, text, ref fault);
        // A value of the game's own may read itself.
        object?[] arguments = [text, null];
        // Takes a public TryParse(string, out T) of the type. Invoke writes the out value back
        // into the array, so it is read from there. A type without such a method gives null and so
        // a fault.
        return type.GetMethod("TryParse", [typeof(string), type.MakeByRefType()])?.Invoke(null, arguments) is true ? arguments[1] : null;
    }

    /// <summary>"dark", "3A2416", either with an opacity: "dark 50%".</summary>
    private static Color? ReadColor(string text)
    {
        var parts = text.Split(Gaps, StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length is 0 or > 2) return null;
        // A named colour goes before a written one. In "dark 50%" the second part becomes 0.5;
        // without the percent sign the whole text is refused.
        if (!Styles.TryColor(parts[0], out var color) && !Color.TryParse(parts[0], out color)) return null;
        if (parts.Length == 1) return color;
        return parts[1].EndsWith('%') && Number(parts[1][..^1], out var percent) ? color.Faded(percent / 100) : null;
    }

    private static object? ReadMany(Type type, string text, ref string? fault)
    {
        var part = type.IsArray ? type.GetElementType()! : type.GetGenericArguments()[0];
        var list = (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(part))!;
        // Items of a class, strings among them, are parted by commas alone and may contain spaces;
        // others by either, so "1 2,3" gives three ints. An empty text gives an empty list, while
        // one bad item fails the whole.
        foreach (var item in text.Split(part == typeof(string) || part.IsClass ? [','] : Gaps, StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            if (!TryRead(part, item, out var value, out fault)) return null;
            list.Add(value);
        }
        if (!type.IsArray) return list;
        var array = Array.CreateInstance(part, list.Count);
        list.CopyTo(array, 0);
        return array;
    }

    /// <summary>
    /// Looked up by name alone, so Assets must have just one public Load: with an overload
    /// GetMethod throws, and this class can't be initialised.
    /// </summary>
    private static readonly MethodInfo LoadAsset = typeof(Assets).GetMethod(nameof(Assets.Load))!;

    private static object? ReadAsset(Type type, string text, ref string? fault)
    {
        try
        {
            // The type argument is known only at run time, hence the call by reflection. It wraps
            // what Load throws, so the message worth showing is that of the inner exception.
            if (LoadAsset.MakeGenericMethod(type).Invoke(null, [text]) is { } asset) return asset;
            fault = $"there is no {type.Name} \"{text}\"";
        }
        catch (TargetInvocationException error)
        {
            fault = error.InnerException!.Message;
        }
        return null;
    }

    /// <summary>
    /// One unreadable part makes the whole null. An empty text gives an empty array, which none of
    /// the patterns in Read accepts.
    /// </summary>
    private static float[]? Numbers(string text)
    {
        var parts = text.Split(Gaps, StringSplitOptions.RemoveEmptyEntries);
        var numbers = new float[parts.Length];
        for (var i = 0; i < parts.Length; i++)
            if (!Number(parts[i], out numbers[i])) return null;
        return numbers;
    }

    private static bool Number(string text, out float number) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number);

    /// <summary>
    /// Names up to twelve members of an enum, so that the fault shows what could be written.
    /// </summary>
    private static string Describe(Type type) =>
        type.IsEnum ? $"{type.Name} ({string.Join(", ", Enum.GetNames(type).Take(12))})" : type.Name;
}
