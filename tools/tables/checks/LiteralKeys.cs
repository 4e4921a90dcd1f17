using System.Text.RegularExpressions;

namespace Tovrin.TableTool;

/// <summary>Keys that code and prefabs write out must exist: the game has nothing to put in the place of a missing constant or text.</summary>
public static partial class LiteralKeys
{
    /// <summary>They look like items, but are only the marks of cells that a lesson points at.</summary>
    private const string FocusMarks = "Item104000";

    public static IEnumerable<Problem> Check(IReadOnlyList<Sheet> sheets, params string[] folders)
    {
        var keys = sheets.SelectMany(static sheet => sheet.Rows).Select(static row => row.Key).ToHashSet();
        var files = folders.Where(Directory.Exists).SelectMany(static folder => Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories));
        foreach (var file in files.Where(static file => Path.GetExtension(file) is ".cs" or ".xml" && !file.Contains("/obj/") && !file.Contains("/bin/")))
        {
            var lines = File.ReadAllLines(file);
            for (var i = 0; i < lines.Length; i++)
                foreach (var key in Literal().Matches(lines[i]).Select(static match => match.Groups[1].Value))
                    if (!keys.Contains(key) && !key.StartsWith(FocusMarks, StringComparison.Ordinal)) yield return new Problem(file, i + 1, "", key, "", "no sheet has this key");
        }
    }

    // Products are not among them: one without a row is simply not offered.
    [GeneratedRegex(@"""((?:(?:Localize[A-Z]|QuenrikLocalization_)\w*[A-Za-z0-9]|(?:Define|Log|SFX|BGM|SOUND)_[A-Z0-9_]*[A-Z0-9]|(?:Item|Unit|Quest|WorldBuilding|Dungeon)\d{6,}))""")]
    private static partial Regex Literal();
}
