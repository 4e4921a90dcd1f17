using System.Xml;
using System.Xml.Linq;

namespace Tovrin.Engine;

/// <summary>A place in a prefab file, for messages that can be followed.</summary>
internal readonly record struct Place(string File, int Line)
{
    public override string ToString() => $"{File}({Line})";
}

internal sealed record TagValue(string Name, string Value, Place At);

/// <summary>An element as it stands in the file: its name, its attributes with their lines, its children.</summary>
internal sealed class Tag
{
    public required string Name { get; init; }

    public required Place At { get; init; }

    public List<TagValue> Values { get; init; } = [];

    public List<Tag> Children { get; init; } = [];

    /// <summary>The prefab that it is the root of, once it was included.</summary>
    public string? Included { get; init; }

    public TagValue? Get(string name) => Values.Find(value => value.Name == name);

    public static Tag Read(string file, string fullPath)
    {
        try
        {
            var root = XDocument.Load(fullPath, LoadOptions.SetLineInfo).Root!;
            return From(root, file);
        }
        catch (XmlException error)
        {
            throw new PrefabException([$"{new Place(file, error.LineNumber)}: {error.Message}"]);
        }
    }

    private static Tag From(XElement element, string file) => new()
    {
        Name = element.Name.LocalName,
        At = new Place(file, ((IXmlLineInfo)element).LineNumber),
        Values = [.. element.Attributes().Where(attribute => !attribute.IsNamespaceDeclaration)
            .Select(attribute => new TagValue(attribute.Name.LocalName, attribute.Value, new Place(file, ((IXmlLineInfo)attribute).LineNumber)))],
        Children = [.. element.Elements().Select(child => From(child, file))],
    };
}

/// <summary>All that is wrong in a prefab, each with file and line.</summary>
public sealed class PrefabException(IReadOnlyList<string> faults) : Exception(string.Join('\n', faults))
{
    public IReadOnlyList<string> Faults { get; } = faults;
}
