using System.Globalization;

namespace Tovrin.TableTool;

public static class StringExtensions
{
    private const string SchemaLabel = "Schema:";

    public static string UppercaseFirst(this string? s) => string.IsNullOrEmpty(s) ? "" : char.ToUpper(s[0], CultureInfo.CurrentCulture) + s[1..];

    /// <summary>For filters: nothing to look for, or nothing to look in, lets everything pass.</summary>
    public static bool Contains(string? source, string? substring, StringComparison comparison) =>
        string.IsNullOrEmpty(substring) || string.IsNullOrEmpty(source) || source.Contains(substring, comparison);

    /// <summary>The path below the first folder "Resources", without its ending; without such a folder the bare name.</summary>
    public static string StripAssetPath(this string source)
    {
        var folders = source.Split('/')[..^1].SkipWhile(static folder => folder + "/" != Reference.PATH_RESOURCES).Skip(1);
        return string.Join('/', folders.Append(Path.GetFileNameWithoutExtension(source)));
    }

    /// <summary>Colours the first match that is not part of the label.</summary>
    public static string HighlightSubstring(this string text, string? substring, string color)
    {
        if (string.IsNullOrEmpty(substring)) return text;
        var searched = text.Replace(SchemaLabel, new string(' ', SchemaLabel.Length), StringComparison.Ordinal);
        var at = CultureInfo.CurrentCulture.CompareInfo.IndexOf(searched, substring, CompareOptions.IgnoreCase, out var length);
        return at < 0 ? text : $"{text[..at]}<color={color}>{text.Substring(at, length)}</color>{text[(at + length)..]}";
    }
}
