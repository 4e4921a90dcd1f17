/*
 * Turns table cells into vectors and colours, singly or in lists. Single values go through
 * FirstGroup and flat lists through AllGroups; both parse the bracketed text and hand each group
 * of numbers to a To method. Lists of lists take another path: Converted expects them already
 * stored as typed lists and reads no text.
 */
namespace Tovrin;

/// <summary>Vectors and colours stand in brackets: "(1.5,2)", "(255,128,0,255)"; those of a list back to back. A missing number is 0.</summary>
public static partial class DBHelper
{
    /// <summary>
    /// "(1.5,2)" gives (1.5, 2), and "(1.5)" gives (1.5, 0).
    /// </summary>
    public static Vector2 GetVector2(object? data, Vector2 defaultVal) => FirstGroup<float, Vector2>(data, defaultVal, ToVector2);

    public static Vector3 GetVector3(object? data, Vector3 defaultVal) => FirstGroup<float, Vector3>(data, defaultVal, ToVector3);

    public static Vector4 GetVector4(object? data, Vector4 defaultVal) => FirstGroup<float, Vector4>(data, defaultVal, ToVector4);

    /// <summary>
    /// The parts are read as bytes, so a colour is written in whole numbers from 0 to 255.
    /// </summary>
    public static Color GetColor(object? data, Color defaultVal) => FirstGroup<byte, Color>(data, defaultVal, ToColor);

    /// <summary>
    /// With a default of one vector, "(1,2)(3,4)" gives three: the default's first, then the two
    /// read. They go into a new list, so the default itself does not grow; a null default counts as
    /// empty.
    /// </summary>
    public static List<Vector2> GetVector2List(object? data, List<Vector2>? defaultVal) => AllGroups<float, Vector2>(data, defaultVal, ToVector2);

    public static List<Vector3> GetVector3List(object? data, List<Vector3>? defaultVal) => AllGroups<float, Vector3>(data, defaultVal, ToVector3);

    public static List<Vector4> GetVector4List(object? data, List<Vector4>? defaultVal) => AllGroups<float, Vector4>(data, defaultVal, ToVector4);

    public static List<Color> GetColorList(object? data, List<Color>? defaultVal) => AllGroups<byte, Color>(data, defaultVal, ToColor);

    /// <summary>
    /// Text in the cell does not match the stored type and so gives the default.
    /// </summary>
    public static List<List<Vector2>>? GetVector2TwoDList(object? data, List<List<Vector2>>? defaultVal) =>
        Converted<SerializeVector2, Vector2>(data, static stored => stored) ?? defaultVal;

    public static List<List<Vector3>>? GetVector3TwoDList(object? data, List<List<Vector3>>? defaultVal) =>
        Converted<SerializeVector3, Vector3>(data, static stored => stored) ?? defaultVal;

    public static List<List<Vector4>>? GetVector4TwoDList(object? data, List<List<Vector4>>? defaultVal) =>
        Converted<SerializeVector4, Vector4>(data, static stored => stored) ?? defaultVal;

    public static List<List<Color>>? GetColorTwoDList(object? data, List<List<Color>>? defaultVal) =>
        Converted<SerializeColor, Color>(data, static stored => stored) ?? defaultVal;

    /// <summary>
    /// Only the first group counts: "(1,2)(3,4)" gives (1, 2). Text without a group gives the
    /// default.
    /// </summary>
    private static T FirstGroup<TPart, T>(object? data, T defaultVal, Converter<List<TPart>, T> make) where TPart : IParsable<TPart> =>
        Read(data, defaultVal, text => ParserListBrackets<TPart>(text) is [var first, ..] ? make(first) : defaultVal);

    /// <summary>They are added to the default.</summary>
    private static List<T> AllGroups<TPart, T>(object? data, List<T>? defaultVal, Converter<List<TPart>, T> make) where TPart : IParsable<TPart> =>
        Read(data, defaultVal, text => [.. defaultVal ?? [], .. ParserListBrackets<TPart>(text).ConvertAll(make)])!;

    /// <summary>
    /// Null when the cell holds anything but this exact list type, which lets callers fall back
    /// with ??. Otherwise outer and inner lists are new.
    /// </summary>
    private static List<List<T>>? Converted<TStored, T>(object? data, Converter<TStored, T> convert) =>
        (data as List<List<TStored>>)?.ConvertAll(row => row.ConvertAll(convert));

    private static Vector2 ToVector2(List<float> parts) => new(parts.ElementAtOrDefault(0), parts.ElementAtOrDefault(1));

    /// <summary>
    /// Each size builds on the smaller one, so missing numbers become 0 at every step and surplus
    /// ones are ignored.
    /// </summary>
    private static Vector3 ToVector3(List<float> parts) => new(ToVector2(parts), parts.ElementAtOrDefault(2));

    private static Vector4 ToVector4(List<float> parts) => new(ToVector3(parts), parts.ElementAtOrDefault(3));

    /// <summary>
    /// Scales bytes to shares of 1: (255,128,0,255) becomes about (1, 0.5, 0, 1). A missing fourth
    /// number gives 0, not 1.
    /// </summary>
    private static Color ToColor(List<byte> parts)
    {
        var shares = ToVector4(parts.ConvertAll(static part => part / 255f));
        return new Color(shares.X, shares.Y, shares.Z, shares.W);
    }
}
