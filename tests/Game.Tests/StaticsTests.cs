using System.Reflection;
using System.Text.RegularExpressions;

namespace Tovrin.Tests;

/// <summary>Static state belongs in a <see cref="Held{T}"/>: what a reset doesn't reach lives on into the next test, and into a game that starts anew.</summary>
public partial class StaticsTests
{
    /// <summary>Where the log goes, the hook into the display, and the wish that it stays on belong to the program, not to one game in it.</summary>
    private static readonly string[] OutliveAReset =
    [
        "Log.ToConsole", "X11Window._formerPress", "X11Window._formerRelease", "X11Window._formerBreak", "WindowsWindow._former", "MacWindow._library",
        "MacWindow._wish", "LinuxScreen._wish",
    ];

    /// <summary>The list of the holders themselves, and what was found out about classes, which never changes.</summary>
    private static readonly string[] FilledOnce = ["Held.All", "Scene.Known", "ComponentTypes.ByName", "ComponentTypes.Read", "Member.Known", "Member.Wanted", "Member.Marked"];

    [Fact]
    public void No_static_field_can_be_assigned()
    {
        var loose =
            from assembly in new[] { typeof(Frame).Assembly, typeof(User).Assembly }
            from type in assembly.GetTypes()
            where !type.FullName!.Contains('<')
            from field in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
            where !field.IsLiteral && !field.IsInitOnly
            select $"{type.Name}.{field.Name.TrimStart('<').Split('>')[0]}";
        Refuse(loose.Except(OutliveAReset));
    }

    [Fact]
    public void No_static_collection_begins_empty()
    {
        var loose =
            from project in new[] { "src/Engine", "src/Game" }
            from file in Directory.EnumerateFiles(Repository.PathOf(project), "*.cs", SearchOption.AllDirectories)
            where !file.Split(Path.DirectorySeparatorChar).Contains("obj")
            from match in EmptyCollection().Matches(File.ReadAllText(file))
            select $"{Path.GetFileNameWithoutExtension(file)}.{match.Groups[1]}";
        Refuse(loose.Except([.. FilledOnce, .. OutliveAReset]));
    }

    private static void Refuse(IEnumerable<string> names)
    {
        if (string.Join(", ", names) is { Length: > 0 } list) Assert.Fail($"Not in a Held: {list}");
    }

    [GeneratedRegex(@"static (?:readonly )?[\w.]*(?:List|Dictionary|Set|Queue|Stack)<[^=]*> (\w+) (?:\{ get; \} )?= (?:\[\]|new\([^)]*\));")]
    private static partial Regex EmptyCollection();
}
