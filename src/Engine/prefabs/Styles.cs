/*
 * Reads the style file when a colour or style is first asked for and keeps the result in Current.
 * Colours are found by name alone, sets of attributes by element and name together. Apply finds
 * the set for a component's class or the nearest base class that has one, and reads its texts
 * through PrefabValues as a prefab's attributes are read.
 */
namespace Tovrin.Engine;

/// <summary>
/// Named colours, and named sets of attributes for one kind of element. They stand in "styles.xml":
/// <c>&lt;Color name="dark" value="3A2416"/&gt;</c>, <c>&lt;Label name="title" fontSize="36" outline="4"/&gt;</c>.
/// </summary>
public static class Styles
{
    private const string FileName = "styles.xml";

    private static readonly Held<Sheet?> Current = new(() => null);

    private sealed class Sheet
    {
        public readonly Dictionary<string, Color> Colors = [];
        public readonly Dictionary<(string Element, string Name), List<TagValue>> Sets = [];
    }

    /// <summary>
    /// If Read throws, nothing is kept and the next use reads the file again.
    /// </summary>
    private static Sheet Now => Current.Value ??= Read();

    public static Color Color(string name) =>
        Now.Colors.TryGetValue(name, out var color) ? color : throw new ArgumentException($"No colour \"{name}\" in {FileName}");

    internal static bool TryColor(string name, out Color color) => Now.Colors.TryGetValue(name, out color);

    /// <summary>Gives a component the look of a style, as its prefab could have.</summary>
    public static void Apply(Component to, string name)
    {
        // Only the first set found counts; those of the base classes aren't mixed in.
        var set = Find(KindsOf(to.GetType()), name) ?? throw new ArgumentException($"No style \"{name}\" for {to.GetType().Name} in {FileName}");
        foreach (var value in set)
        {
            var member = Member.Find(to.GetType(), value.Name);
            // An attribute that the component has no member for is passed over here, whereas the
            // reader of prefabs reports it.
            if (member is null) continue;
            if (!PrefabValues.TryRead(member.Type, value.Value, out var read, out var fault)) throw new ArgumentException($"{value.At}: {fault}");
            member.Set(to, read);
        }
    }

    internal static List<TagValue>? Find(IEnumerable<string> kinds, string name)
    {
        foreach (var kind in kinds)
            if (Now.Sets.TryGetValue((kind, name), out var set)) return set;
        return null;
    }

    /// <summary>
    /// The class itself comes first and Component is left out, so a style for a derived class goes
    /// before one for its base.
    /// </summary>
    internal static IEnumerable<string> KindsOf(Type? type)
    {
        for (; type is not null && type != typeof(Component); type = type.BaseType) yield return type.Name;
    }

    private static Sheet Read()
    {
        var sheet = new Sheet();
        // Without the file there are simply no styles; that is no fault.
        if (ContentRoots.Find(FileName) is not { } path) return sheet;
        var faults = new List<string>();
        foreach (var tag in Tag.Read(FileName, path).Children)
        {
            if (tag.Get("name")?.Value is not { } name)
            {
                faults.Add($"{tag.At}: a style needs a name");
                continue;
            }
            if (tag.Name == "Color")
            {
                // Within this class the bare name Color means the method above, hence the
                // namespace. Of two colours with one name the later wins, while a repeated style
                // is a fault.
                if (Engine.Color.TryParse(tag.Get("value")?.Value, out var color)) sheet.Colors[name] = color;
                else faults.Add($"{tag.At}: the colour \"{name}\" needs a value like \"3A2416\"");
                continue;
            }
            var set = new List<TagValue>();
            // A style may build on an earlier one of its kind.
            if (tag.Get("like") is { } like)
            {
                // The entries are copied into a new list, so changes below leave the earlier style
                // as it was.
                if (sheet.Sets.TryGetValue((tag.Name, like.Value), out var known)) set.AddRange(known);
                else faults.Add($"{like.At}: no earlier {tag.Name} style \"{like.Value}\"");
            }
            foreach (var value in tag.Values.Where(value => value.Name is not ("name" or "like")))
            {
                // An attribute of its own replaces the inherited one: fontSize="24" on top of a
                // style with 36 leaves only 24.
                set.RemoveAll(old => old.Name == value.Name);
                set.Add(value);
            }
            if (!sheet.Sets.TryAdd((tag.Name, name), set)) faults.Add($"{tag.At}: {tag.Name} \"{name}\" stands there twice");
        }
        return faults.Count == 0 ? sheet : throw new PrefabException(faults);
    }
}
