namespace Tovrin.Engine;

/// <summary>Marks a field that needs no id: where the prefab leaves it empty, the component finds its part itself.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public abstract class AttachPropertyAttribute : Attribute
{
    internal abstract object? Find(SceneObject owner, Type type);

    private protected static object? PartOf(SceneObject? of, Type type) => type == typeof(SceneObject) ? of : of?.Components.FirstOrDefault(type.IsInstanceOfType);

    /// <summary>The object itself, then each child before its own children.</summary>
    private protected static IEnumerable<SceneObject> Tree(SceneObject top, bool alsoInactive) =>
        top.Children.Where(child => alsoInactive || child.IsSwitchedOn).SelectMany(child => Tree(child, alsoInactive)).Prepend(top);

    private protected static object? FirstIn(IEnumerable<SceneObject> objects, Type type) => objects.Select(one => PartOf(one, type)).FirstOrDefault(static part => part is not null);
}

/// <summary>From the same object.</summary>
public sealed class GetComponentAttribute : AttachPropertyAttribute
{
    internal override object? Find(SceneObject owner, Type type) => PartOf(owner, type);
}

/// <summary>From the object or below it, or from the one of this name below it.</summary>
public sealed class GetComponentInChildrenAttribute : AttachPropertyAttribute
{
    public GetComponentInChildrenAttribute(bool includeInactive = false) => IncludeInactive = includeInactive;

    public GetComponentInChildrenAttribute(string childName) => (ChildName, IncludeInactive) = (childName, true);

    public bool IncludeInactive { get; }

    public string? ChildName { get; }

    internal override object? Find(SceneObject owner, Type type) => FirstIn(Tree(owner, IncludeInactive).Where(one => ChildName is null || one.Name == ChildName), type);
}

/// <summary>A new one on the same object, unless it has one.</summary>
public sealed class AddComponentAttribute : AttachPropertyAttribute
{
    internal override object? Find(SceneObject owner, Type type) => PartOf(owner, type) ?? owner.Add((Component)Activator.CreateInstance(type)!);
}

/// <summary>The first in the scene.</summary>
public sealed class FindObjectOfTypeAttribute : AttachPropertyAttribute
{
    internal override object? Find(SceneObject owner, Type type) => FirstIn(Scene.Roots.SelectMany(static root => Tree(root, alsoInactive: false)), type);
}
