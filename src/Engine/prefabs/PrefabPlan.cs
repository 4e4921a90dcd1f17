using System.Numerics;

namespace Tovrin.Engine;

/// <summary>All that it takes to build a copy, read once: objects in the order of the tree, and what ties them together.</summary>
internal sealed class PrefabPlan
{
    public readonly List<PlannedObject> Objects = [];
    public readonly List<Tie> Ties = [];

    /// <summary>Builds the object at an index with all below it.</summary>
    /// <param name="pattern">The object that is copied, if it is a part of a living copy: its buttons' actions lead to who stands above it.</param>
    public SceneObject Build(Prefab prefab, int first, SceneObject? parent, SceneObject? pattern)
    {
        var end = Objects[first].End;
        var made = new SceneObject[end - first];
        for (var i = first; i < end; i++)
        {
            var plan = Objects[i];
            var copy = new SceneObject(plan.Name, i == first ? parent : made[plan.Parent - first]) { Origins = (prefab, i) };
            made[i - first] = copy;
            if (plan.Layer is not null) copy.Layer = plan.Layer;
            if (!plan.IsActive) copy.SetActive(false);
            if (plan.Position != Vector2.Zero) copy.LocalPosition = plan.Position;
            if (plan.Scale != Vector2.One) copy.LocalScale = plan.Scale;
            if (plan.Rotation != 0) copy.LocalRotation = plan.Rotation;
            foreach (var component in plan.Components)
            {
                var added = copy.Add((Component)Activator.CreateInstance(component.Type)!);
                foreach (var (member, value) in component.Values) member.Set(added, value);
            }
        }
        foreach (var tie in Ties)
        {
            if (tie.Target.Object < first || tie.Target.Object >= end) continue;
            var owner = tie.Owner.Object >= first ? made[tie.Owner.Object - first] : tie.IsAction ? Above(pattern, prefab, tie.Owner.Object) : null;
            if (owner is not null) tie.Bind(owner.Components[tie.Owner.Component], PartOf(made[tie.Target.Object - first], tie.Target.Component));
        }
        foreach (var copy in made) FillMarked(copy);
        return made[0];
    }

    private static void FillMarked(SceneObject copy)
    {
        // A marker may add a component.
        for (var i = 0; i < copy.Components.Count; i++)
        {
            var (component, marked) = (copy.Components[i], Member.MarkedIn(copy.Components[i].GetType()));
            for (var j = 0; j < marked.Count; j++)
                if (marked[j] is var (member, marker) && member.Get(component) is null) member.Set(component, marker.Find(copy, member.Type));
        }
    }

    private static SceneObject? Above(SceneObject? pattern, Prefab prefab, int index)
    {
        while (pattern is not null && pattern.Origins != (prefab, index)) pattern = pattern.Parent;
        return pattern;
    }

    private static object PartOf(SceneObject made, int component) => component < 0 ? made : made.Components[component];
}

internal sealed class PlannedObject
{
    public required string Name { get; init; }

    public required int Parent { get; init; }

    /// <summary>The index after the last object below it.</summary>
    public int End { get; set; }

    public bool IsActive { get; set; } = true;

    public string? Layer { get; set; }

    public Vector2 Position { get; set; }

    public Vector2 Scale { get; set; } = Vector2.One;

    public float Rotation { get; set; }

    public List<PlannedComponent> Components { get; } = [];
}

internal sealed record PlannedComponent(Type Type, Place At)
{
    public List<(Member Member, object? Value)> Values { get; } = [];

    /// <summary>Names of the fields that get their parts from the prefab.</summary>
    public HashSet<string> Filled { get; } = [];
}

/// <summary>An object of the plan and one of its components; -1 for the object itself.</summary>
internal readonly record struct Spot(int Object, int Component);

/// <summary>Something that a component (the owner) gets from another part of the copy: a field filled, an action bound.</summary>
internal sealed record Tie(Spot Owner, Spot Target, Action<Component, object> Bind, bool IsAction = false);
