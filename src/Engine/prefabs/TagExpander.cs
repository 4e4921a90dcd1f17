using System.Text.RegularExpressions;

namespace Tovrin.Engine;

/// <summary>
/// Puts included prefabs, their parameters and slots in place, so that only plain objects and components remain.
/// <list type="bullet">
/// <item>An element named like a file in "Prefab/Common", or <c>Include prefab="path"</c>, stands for that prefab. Its root lists
/// the parameters: <c>params="title, width=672"</c>; they are used as <c>{title}</c>. Other attributes go to the root.</item>
/// <item><c>Plain.Button</c> is the class itself where a common prefab has the same name.</item>
/// <item>What stands inside goes where the prefab has <c>Slot</c>; <c>Fill slot="name"</c> goes to <c>Slot name="name"</c>.</item>
/// <item><c>if="{x}"</c> leaves an element out when x is empty, "false" or "0", <c>if="!{x}"</c> otherwise.</item>
/// <item><c>times="5"</c> repeats an element; <c>{i}</c> counts from 0.</item>
/// </list>
/// </summary>
internal sealed partial class TagExpander(List<string> faults)
{
    public const string CommonFolder = "Prefab/Common/";

    private const string Plain = "Plain.";

    private readonly Dictionary<string, Tag?> _files = [];

    /// <summary>What the tags of one file see: its parameters, and what was put into its slots.</summary>
    private sealed record Scope(string Prefab, Dictionary<string, string> Parameters, Dictionary<string, List<Tag>> Slots, int Depth);

    public Tag? Expand(string prefab) =>
        Load(prefab) is { } root ? Open(root, prefab, [], [], 0).FirstOrDefault() : null;

    private Tag? Load(string prefab)
    {
        if (_files.TryGetValue(prefab, out var known)) return known;
        var path = ContentRoots.Find(prefab + ".xml");
        return _files[prefab] = path is null ? null : Tag.Read(prefab + ".xml", path);
    }

    /// <summary>The root of a prefab with the attributes and the content that its user gives it.</summary>
    private List<Tag> Open(Tag root, string prefab, List<TagValue> given, Dictionary<string, List<Tag>> slots, int depth)
    {
        var parameters = new Dictionary<string, string>();
        if (root.Get("params") is { } list)
            foreach (var entry in list.Value.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
            {
                var equals = entry.IndexOf('=');
                parameters[equals < 0 ? entry : entry[..equals].TrimEnd()] = equals < 0 ? "" : entry[(equals + 1)..].TrimStart();
            }
        var rest = new List<TagValue>();
        foreach (var value in given)
            if (parameters.ContainsKey(value.Name)) parameters[value.Name] = value.Value;
            else rest.Add(value);
        return Expand(root, new Scope(prefab, parameters, slots, depth), rest);
    }

    private List<Tag> Expand(Tag tag, Scope scope, List<TagValue>? onTop = null)
    {
        if (tag.Get("times") is not { } times) return ExpandOne(tag, scope, onTop);
        if (!int.TryParse(Insert(times, scope), out var count) || count is < 0 or > 500)
        {
            faults.Add($"{times.At}: times needs a number up to 500");
            return [];
        }
        return [.. Enumerable.Range(0, count).SelectMany(i =>
        {
            var counted = new Dictionary<string, string>(scope.Parameters) { ["i"] = i.ToString(System.Globalization.CultureInfo.InvariantCulture) };
            return ExpandOne(tag, scope with { Parameters = counted }, onTop);
        })];
    }

    private List<Tag> ExpandOne(Tag tag, Scope scope, List<TagValue>? onTop)
    {
        if (tag.Get("if") is { } condition && !Holds(Insert(condition, scope))) return [];
        if (tag.Name == "Slot")
            return scope.Slots.TryGetValue(tag.Get("name")?.Value ?? "", out var content) ? content : ExpandAll(tag.Children, scope);

        var values = ReadValues(tag, scope);
        if (onTop is not null)
            foreach (var value in onTop) Put(values, value);

        if (PrefabOf(tag, values, scope) is { } prefab)
        {
            // A prefab built on another keeps its own name.
            if (onTop is not null && !values.Exists(value => value.Name is "id" or "name"))
                values.Add(new TagValue("name", scope.Prefab[(scope.Prefab.LastIndexOf('/') + 1)..], tag.At));
            return Include(tag, prefab, values, scope);
        }

        return [new Tag { Name = PlainName(tag), At = tag.At, Values = values, Children = ExpandAll(tag.Children, scope), Included = onTop is null ? null : scope.Prefab }];
    }

    private static string PlainName(Tag tag) => tag.Name.StartsWith(Plain, StringComparison.Ordinal) ? tag.Name[Plain.Length..] : tag.Name;

    private List<Tag> ExpandAll(List<Tag> tags, Scope scope) => [.. tags.SelectMany(child => Expand(child, scope))];

    private List<TagValue> ReadValues(Tag tag, Scope scope)
    {
        var values = new List<TagValue>();
        if (tag.Get("style") is { } style)
            foreach (var name in Insert(style, scope).Split(' ', StringSplitOptions.RemoveEmptyEntries))
            {
                IEnumerable<string> kinds = [tag.Name, .. Styles.KindsOf(ComponentTypes.Find(PlainName(tag)))];
                if (Styles.Find(kinds, name) is { } set) foreach (var value in set) Put(values, value);
                else faults.Add($"{style.At}: no style \"{name}\" for {tag.Name}");
            }
        foreach (var value in tag.Values)
        {
            if (value.Name is "style" or "if" or "times" or "params") continue;
            var text = Insert(value, scope);
            // An empty parameter counts as not given.
            if (text.Length > 0 || value.Value.Length == 0) Put(values, value with { Value = text });
        }
        return values;
    }

    private static void Put(List<TagValue> values, TagValue value)
    {
        var at = values.FindIndex(old => old.Name == value.Name);
        if (at < 0) values.Add(value);
        else values[at] = value;
    }

    private string? PrefabOf(Tag tag, List<TagValue> values, Scope scope)
    {
        if (tag.Name == "Include")
        {
            var path = values.Find(value => value.Name == "prefab");
            if (path is null || Load(path.Value) is null)
            {
                faults.Add($"{path?.At ?? tag.At}: there is no prefab \"{path?.Value}\"");
                return null;
            }
            values.Remove(path);
            return path.Value;
        }
        // Inside its own file the name means the class, as "Plain.Name" does anywhere.
        var common = CommonFolder + tag.Name;
        return common != scope.Prefab && Load(common) is not null ? common : null;
    }

    private List<Tag> Include(Tag tag, string prefab, List<TagValue> values, Scope scope)
    {
        if (scope.Depth > 20)
        {
            faults.Add($"{tag.At}: {prefab} includes itself");
            return [];
        }
        var slots = new Dictionary<string, List<Tag>>();
        foreach (var child in tag.Children.Where(static child => child.Name != "With"))
        {
            var name = child.Name == "Fill" ? child.Get("slot")?.Value ?? "" : "";
            if (!slots.TryGetValue(name, out var content)) slots[name] = content = [];
            content.AddRange(child.Name == "Fill" ? ExpandAll(child.Children, scope) : Expand(child, scope));
        }
        foreach (var name in slots.Keys.Where(name => !HasSlot(Load(prefab)!, name)))
            faults.Add($"{tag.At}: {prefab} has no slot{(name == "" ? "" : $" \"{name}\"")} for what stands inside");
        var roots = Open(Load(prefab)!, prefab, values, slots, scope.Depth + 1);

        // More components belong to the root, wherever its slot lies.
        foreach (var root in roots) root.Children.AddRange(ExpandAll(tag.Children.FindAll(static child => child.Name == "With"), scope));
        return roots;
    }

    private static bool HasSlot(Tag tag, string name) =>
        (tag.Name == "Slot" && (tag.Get("name")?.Value ?? "") == name) || tag.Children.Exists(child => HasSlot(child, name));

    private static bool Holds(string condition)
    {
        var isNot = condition.StartsWith('!');
        return isNot ^ (condition.TrimStart('!') is not ("" or "0" or "false"));
    }

    private string Insert(TagValue value, Scope scope) => !value.Value.Contains('{') ? value.Value : Parameter().Replace(value.Value, match =>
    {
        if (scope.Parameters.TryGetValue(match.Groups[1].Value, out var text)) return text;
        faults.Add($"{value.At}: {scope.Prefab} has no parameter \"{match.Groups[1].Value}\"");
        return "";
    });

    [GeneratedRegex(@"\{([a-zA-Z]\w*)\}")]
    private static partial Regex Parameter();
}
