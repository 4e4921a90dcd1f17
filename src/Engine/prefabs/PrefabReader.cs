/*
 * Turns the file at a path into a plan from which a Prefab makes its copies. Plan walks the
 * expanded tags depth first and settles what an element can tell alone: its name, components,
 * layout and plain values. What depends on other elements (ids, references, actions) waits in
 * _afterwards until the whole tree is planned, and CheckFields comes last, when the fields that
 * get parts are marked. Faults gather instead of stopping the walk, and a single one means that no
 * prefab comes out. The fields hold the state of one read, so Read makes a new reader each time.
 */
using System.Numerics;
using System.Reflection;

namespace Tovrin.Engine;

/// <summary>Turns a prefab's tags into its plan, and tells all that is wrong with it at once.</summary>
internal sealed class PrefabReader
{
    /// <summary>
    /// The TagExpander gets this list too. When it returns no root, an empty list means that there
    /// is no such file, a filled one that the file is broken.
    /// </summary>
    private readonly List<string> _faults = [];
    private readonly PrefabPlan _plan = new();
    /// <summary>
    /// Serves references like "#Title", which search the whole prefab and not just what stands
    /// above. If an id occurs twice, the first element in the tree's order keeps it.
    /// </summary>
    private readonly Dictionary<string, int> _ids = [];
    /// <summary>
    /// Steps run in the order they were queued, which is also the order of the ties and so of the
    /// parts appended to an array or a list.
    /// </summary>
    private readonly List<Action> _afterwards = [];
    private bool _isWorld;
    private bool _isShared;

    /// <summary>Null when there is no such file; throws a <see cref="PrefabException"/> when it is broken.</summary>
    public static Prefab? Read(string path) => new PrefabReader().ReadFile(path);

    private Prefab? ReadFile(string path)
    {
        // A shared part alone lacks the view whose fields and methods it is for.
        _isShared = path.StartsWith(TagExpander.CommonFolder, StringComparison.Ordinal);
        if (new TagExpander(_faults).Expand(path) is { } root)
        {
            _isWorld = root.Get("world")?.Value == "true";
            Plan(root, -1);
            // A "#Id" may point to an element further down, so no step can run during the walk. A
            // step must not queue another: the list would change under this loop, which throws.
            foreach (var step in _afterwards) step();
            if (!_isShared) CheckFields();
        }
        else if (_faults.Count == 0) return null;
        // One mistake can be noted several times: a single unreadable length in "at" is read for
        // Left and for Top and gives the same text twice.
        return _faults.Count == 0 ? new Prefab(path, _plan) { IsWorld = _isWorld } : throw new PrefabException([.. _faults.Distinct()]);
    }

    private void Fault(Place at, string text) => _faults.Add($"{at}: {text}");

    /// <summary>
    /// The object enters the list before its children are planned, so a parent's index is always
    /// lower than theirs. PrefabPlan.Build relies on that: it makes objects in this order and looks
    /// up the parent among those already made.
    /// </summary>
    private void Plan(Tag tag, int parent)
    {
        var id = tag.Get("id");
        // The first of these that exists wins: the name, the id, the last part of the included
        // file's path ("lists/Row" gives "Row"), the tag itself.
        var name = tag.Get("name")?.Value ?? id?.Value ?? (tag.Included is { } file ? file[(file.LastIndexOf('/') + 1)..] : tag.Name);
        var index = _plan.Objects.Count;
        var planned = new PlannedObject { Name = name, Parent = parent };
        _plan.Objects.Add(planned);
        // Layout has to be the first component: SetValues takes Components[0] for it. Objects of
        // the world have none.
        if (!_isWorld) planned.Components.Add(new PlannedComponent(typeof(Layout), tag.At));
        if (tag.Name != "Node") AddComponent(tag, index, takesLayout: true);
        else SetValues(tag, index, null, takesLayout: true);
        foreach (var extra in tag.Get("with")?.Value.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries) ?? [])
            AddComponent(new Tag { Name = extra, At = tag.Get("with")!.At }, index, takesLayout: false);
        foreach (var child in tag.Children)
        {
            if (child.Name != "With") continue;
            foreach (var component in child.Children) AddComponent(component, index, takesLayout: false);
        }
        if (id is not null) _afterwards.Add(() => FillField(id, index));
        if (id is not null) _ids.TryAdd(id.Value, index);
        foreach (var child in tag.Children)
            if (child.Name != "With") Plan(child, index);
        // All below an object stands right behind it in the list, so index and End enclose the
        // whole branch. With root 0, its child 1, a grandchild 2 and a second child 3, object 1
        // ends at 3 and the root at 4.
        planned.End = _plan.Objects.Count;
    }

    private void AddComponent(Tag tag, int index, bool takesLayout)
    {
        if (ComponentTypes.Find(tag.Name) is not { } type)
        {
            Fault(tag.At, $"there is no component or common prefab \"{tag.Name}\"");
            return;
        }
        var component = new PlannedComponent(type, tag.At);
        // Added before its values are read, since SetMember looks up its place in this list.
        _plan.Objects[index].Components.Add(component);
        SetValues(tag, index, component, takesLayout);
    }

    /// <summary>
    /// On the element itself (takesLayout) an attribute is offered to the object, then to the
    /// layout, then to the component, so "x" moves the object even if the component has a member of
    /// that name. Components from With get their attributes directly. What nobody takes is a fault.
    /// </summary>
    private void SetValues(Tag tag, int index, PlannedComponent? component, bool takesLayout)
    {
        foreach (var value in tag.Values)
        {
            if (takesLayout && (SetObject(value, index) || (!_isWorld && SetLayout(value, _plan.Objects[index].Components[0])))) continue;
            if (component is null || Member.Find(component.Type, value.Name) is not { } member)
            {
                Fault(value.At, $"{tag.Name} has no \"{value.Name}\"");
                continue;
            }
            SetMember(value, index, component, member);
        }
    }

    /// <summary>
    /// The member's type decides: a delegate is bound to a method later, a part of the prefab is
    /// referred to later, and anything else is read from the text at once.
    /// </summary>
    private void SetMember(TagValue value, int index, PlannedComponent component, Member member)
    {
        var spot = new Spot(index, _plan.Objects[index].Components.IndexOf(component));
        if (typeof(Delegate).IsAssignableFrom(member.Type)) _afterwards.Add(() => BindAction(value, spot, member));
        else if (Member.PartOf(member.Type) is { } part)
        {
            // Marked before the reference is resolved, so a wrong "#Id" is reported once and not
            // again by CheckFields as an empty field.
            component.Filled.Add(member.Name);
            _afterwards.Add(() => Refer(value, spot, member, part));
        }
        else if (PrefabValues.TryRead(member.Type, value.Value, out var read, out var fault))
        {
            // A list belongs to one copy: the next one gets its own.
            if (read is System.Collections.IList and not Array) _afterwards.Add(() => _plan.Ties.Add(new Tie(spot, spot, (owner, _) =>
                member.Set(owner, PrefabValues.TryRead(member.Type, value.Value, out var own, out var _) ? own : null))));
            else component.Values.Add((member, read));
        }
        else Fault(value.At, $"{value.Name}: {fault}");
    }

    /// <summary>
    /// True means that the attribute is used up, even if its value was faulty; false passes it on
    /// to the layout or the component.
    /// </summary>
    private bool SetObject(TagValue value, int index)
    {
        var planned = _plan.Objects[index];
        switch (value.Name)
        {
            case "id" or "name" or "with" or "world":
                return true;
            case "active":
                planned.IsActive = Read<bool>(value);
                return true;
            // Outside the world "layer" falls through to the default case and is left to the
            // layout or the component.
            case "layer" when _isWorld:
                planned.Layer = value.Value;
                return true;
            case "x":
                planned.Position = planned.Position with { X = Read<float>(value) };
                return true;
            case "y":
                planned.Position = planned.Position with { Y = Read<float>(value) };
                return true;
            case "scale":
                planned.Scale = Read<Vector2>(value);
                return true;
            case "rotation":
                planned.Rotation = Read<float>(value);
                return true;
            default:
                return false;
        }
    }

    /// <summary>
    /// The order of the names is the order in which the lengths are written.
    /// </summary>
    private static readonly Dictionary<string, string[]> Shorthands = new()
    {
        ["at"] = [nameof(Layout.Left), nameof(Layout.Top)],
        ["size"] = [nameof(Layout.Width), nameof(Layout.Height)],
        ["center"] = [nameof(Layout.CenterX), nameof(Layout.CenterY)],
        ["stretch"] = [nameof(Layout.Left), nameof(Layout.Top), nameof(Layout.Right), nameof(Layout.Bottom)],
    };

    /// <summary>
    /// Only what Layout itself declares counts, spelled as attributes are: Left becomes "left".
    /// Inherited properties stay out.
    /// </summary>
    private static readonly HashSet<string> LayoutNames = [.. typeof(Layout).GetProperties()
        .Where(property => property is { CanWrite: true, DeclaringType: { } type } && type == typeof(Layout))
        .Select(property => char.ToLowerInvariant(property.Name[0]) + property.Name[1..])];

    /// <summary>Also <c>at="x y"</c>, <c>size="width height"</c>, <c>center="x y"</c> and <c>stretch="margin"</c> (or "sides ends", "left top right bottom").</summary>
    private bool SetLayout(TagValue value, PlannedComponent layout)
    {
        if (Shorthands.TryGetValue(value.Name, out var names))
        {
            var parts = value.Value.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
            if (parts.Length != 1 && parts.Length != names.Length && !(names.Length == 4 && parts.Length == 2))
            {
                Fault(value.At, $"{value.Name} needs {names.Length} lengths");
                return true;
            }
            // Fewer lengths than names are repeated in turn: stretch="10 20" gives Left 10, Top
            // 20, Right 10, Bottom 20, and size="50" gives both sides 50.
            for (var i = 0; i < names.Length; i++) SetLayout(layout, names[i], value with { Value = parts[i % parts.Length] });
            return true;
        }
        if (!LayoutNames.Contains(value.Name)) return false;
        SetLayout(layout, char.ToUpperInvariant(value.Name[0]) + value.Name[1..], value);
        return true;
    }

    private void SetLayout(PlannedComponent layout, string name, TagValue value)
    {
        var member = Member.Find(typeof(Layout), name)!;
        if (!PrefabValues.TryRead(member.Type, value.Value, out var read, out var fault)) Fault(value.At, $"{value.Name}: {fault}");
        // The later attribute wins: at="10 20" followed by left="5" leaves Left 5 and Top 20.
        layout.Values.RemoveAll(old => old.Member.Name == name);
        layout.Values.Add((member, read));
    }

    /// <summary>
    /// After a fault the default only lets the walk go on; the plan is thrown away in the end.
    /// </summary>
    private T Read<T>(TagValue value) where T : struct
    {
        if (PrefabValues.TryRead(typeof(T), value.Value, out var read, out var fault)) return (T)read!;
        Fault(value.At, $"{value.Name}: {fault}");
        return default;
    }

    // What ties the parts together

    /// <summary>The objects above one, the nearest first, with their components.</summary>
    private IEnumerable<Spot> Above(int index)
    {
        // Begins with the object at the index itself; a caller that wants only those above passes
        // its parent. The root's parent is -1, which ends the loop.
        for (; index >= 0; index = _plan.Objects[index].Parent)
            for (var i = 0; i < _plan.Objects[index].Components.Count; i++) yield return new Spot(index, i);
    }

    private PlannedComponent At(Spot spot) => _plan.Objects[spot.Object].Components[spot.Component];

    /// <summary>
    /// Goes upwards from the parent, so an id never fills a field of its own element. A field of
    /// the right name whose class this element lacks is passed over in favour of one higher up, and
    /// is reported only if none is found.
    /// </summary>
    private void FillField(TagValue id, int index)
    {
        Spot? misfit = null;
        foreach (var spot in Above(_plan.Objects[index].Parent))
        {
            if (Member.Find(At(spot).Type, id.Value) is not { } member || Member.PartOf(member.Type) is not { } part) continue;
            if (PartOn(index, part) is not { } target)
            {
                misfit ??= spot;
                continue;
            }
            // An array or a list has another type than its parts. It may be filled by several
            // elements with the same id, a single field just once.
            var isMany = member.Type != part;
            if (!At(spot).Filled.Add(member.Name) && !isMany)
            {
                Fault(id.At, $"{At(spot).Type.Name}.{member.Name} is filled twice");
                return;
            }
            _plan.Ties.Add(new Tie(spot, target, isMany ? Append(member, part) : (owner, value) => member.Set(owner, value)));
            return;
        }
        // A shared part may have ids that nothing above it takes, but a field of that name that
        // can't hold the element is a fault there too.
        if (misfit is { } found) Fault(id.At, $"{At(found).Type.Name}.{id.Value} needs a {Member.PartOf(Member.Find(At(found).Type, id.Value)!.Type)!.Name}, which is not there");
        else if (!_isShared) Fault(id.At, $"nothing above has a field \"{id.Value}\"; a mere name is given with name=\"…\"");
    }

    /// <summary>The component of this class on an object, or the object itself.</summary>
    private Spot? PartOn(int index, Type part)
    {
        if (part == typeof(SceneObject)) return new Spot(index, -1);
        // The first component that fits is taken; one of a derived class fits as well.
        var at = _plan.Objects[index].Components.FindIndex(component => part.IsAssignableFrom(component.Type));
        return at < 0 ? null : new Spot(index, at);
    }

    /// <summary>
    /// Runs for each part whenever a copy is built. An array is replaced by one that is longer by
    /// one, so two parts take it from none to one to two; a list is made if it is missing and then
    /// added to.
    /// </summary>
    private static Action<Component, object> Append(Member member, Type part) => (owner, value) =>
    {
        if (member.Type.IsArray)
        {
            var old = (Array?)member.Get(owner);
            var all = Array.CreateInstance(part, (old?.Length ?? 0) + 1);
            old?.CopyTo(all, 0);
            all.SetValue(value, all.Length - 1);
            member.Set(owner, all);
            return;
        }
        if (member.Get(owner) is not System.Collections.IList list) member.Set(owner, list = (System.Collections.IList)Activator.CreateInstance(member.Type)!);
        list.Add(value);
    };

    /// <summary>An attribute "#Title" gives the part with that id; "#A, #B" fill a list.</summary>
    private void Refer(TagValue value, Spot owner, Member member, Type part)
    {
        foreach (var name in value.Value.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            if (!name.StartsWith('#') || !_ids.TryGetValue(name[1..], out var index))
            {
                Fault(value.At, $"{value.Name}: no element has the id \"{name.TrimStart('#')}\"; write \"#ThatId\"");
                continue;
            }
            if (PartOn(index, part) is not { } target)
            {
                Fault(value.At, $"{value.Name}: \"{name}\" has no {part.Name}");
                continue;
            }
            _plan.Ties.Add(new Tie(owner, target, member.Type == part ? (to, found) => member.Set(to, found) : Append(member, part)));
        }
    }

    /// <summary><c>clicked="OnClickConfirm"</c> or <c>clicked="OnClickTab(2)"</c>: a method of the nearest component that has it.</summary>
    private void BindAction(TagValue value, Spot spot, Member member)
    {
        var open = value.Value.IndexOf('(');
        var name = open < 0 ? value.Value : value.Value[..open];
        // "OnClickTab(2)" gives the name "OnClickTab" and the argument "2". Without brackets, or
        // with empty ones, there are no arguments.
        var arguments = open < 0 ? [] : value.Value[(open + 1)..].TrimEnd(')').Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        var given = member.Type.GetMethod("Invoke")!.GetParameters();
        foreach (var owner in Above(spot.Object))
        {
            // The other components of the same object may have the method, but not the one whose
            // action is being bound.
            if (owner == spot) continue;
            // Goes through the base classes one by one, because reflection doesn't list their
            // private methods for a derived class. The most derived method that fits wins.
            for (var type = At(owner).Type; type is not null && type != typeof(Component); type = type.BaseType)
                foreach (var method in type.GetMember(name, MemberTypes.Method, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly).Cast<MethodInfo>())
                {
                    if (Fixed(method, arguments, given) is not { } values) continue;
                    // The owner is the component with the method, the target the one with the
                    // action. Combine keeps what is already bound there. IsAction lets Build look
                    // for the owner above the pattern when only a branch is copied.
                    _plan.Ties.Add(new Tie(owner, spot, (to, from) =>
                        member.Set(from, Delegate.Combine((Delegate?)member.Get(from), PrefabAction.Make(member.Type, to, method, values))), IsAction: true));
                    return;
                }
        }
        if (!_isShared) Fault(value.At, $"{value.Name}: nothing above has a method {value.Value}");
    }

    /// <summary>The constants to call a method with; none when it takes what the action gives, or nothing. Null when it doesn't fit.</summary>
    private static object?[]? Fixed(MethodInfo method, string[] arguments, ParameterInfo[] given)
    {
        // An empty array is a match without constants, null is no match. With arguments written,
        // their number must equal that of the parameters and each must be readable as its type:
        // "2" suits an int, but not a bool.
        var takes = method.GetParameters();
        if (arguments.Length == 0)
            return takes.Length == 0 || (takes.Length == given.Length && takes.Zip(given).All(pair => pair.First.ParameterType.IsAssignableFrom(pair.Second.ParameterType))) ? [] : null;
        if (takes.Length != arguments.Length) return null;
        var values = new object?[takes.Length];
        for (var i = 0; i < takes.Length; i++)
            if (!PrefabValues.TryRead(takes[i].ParameterType, arguments[i], out values[i], out _)) return null;
        return values;
    }

    /// <summary>
    /// Must follow the steps, since FillField marks fields only then. A shared part isn't checked.
    /// </summary>
    private void CheckFields()
    {
        foreach (var component in _plan.Objects.SelectMany(planned => planned.Components))
            foreach (var member in Member.WantedBy(component.Type))
                if (!component.Filled.Contains(member.Name))
                    Fault(component.At, $"{component.Type.Name}.{member.Name} stays empty: give an element id=\"{member.Name}\", or make the field nullable");
    }
}
