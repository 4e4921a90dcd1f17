namespace Tovrin.Engine;

/// <summary>
/// A tree of objects as an XML file of the content describes it. An element is an object with one component (<c>Picture</c>,
/// <c>UIOkCancelPopupView</c>) or none (<c>Node</c>); more components stand in <c>With</c>. Attributes are fields, styles and the layout;
/// an <c>id</c> fills the field of that name of the nearest component above that has one. See content/Prefab/README.md.
/// </summary>
public sealed class Prefab
{
    private readonly PrefabPlan _plan;

    internal Prefab(string path, PrefabPlan plan)
    {
        Path = path;
        _plan = plan;
    }

    public string Path { get; }

    /// <summary>It stands in the world, not on a canvas.</summary>
    public bool IsWorld { get; internal init; }

    public string Name => Path[(Path.LastIndexOf('/') + 1)..];

    /// <summary>The pictures that its copies have from the beginning.</summary>
    public IEnumerable<Sprite> Sprites => _plan.Objects.SelectMany(static planned => planned.Components).SelectMany(static component => component.Values).Select(static set => set.Value).OfType<Sprite>();

    /// <summary>Lets <see cref="Assets"/> load them.</summary>
    public static void Teach() => Assets.Teach(PrefabReader.Read,
        folder => ContentRoots.FilesBelow(folder, "*.xml").Select(file => file[..^".xml".Length]),
        static path => ContentRoots.Find(path + ".xml") is not null);

    /// <summary>Goes through a prefab's tags and keeps nothing but the list of component classes. Any thread may.</summary>
    public static void Rehearse(string path) => new TagExpander([]).Expand(path);

    /// <summary>Says that a copy will be seen soon.</summary>
    public void ExpectPictures()
    {
        foreach (var part in _plan.Objects)
            foreach (var component in part.Components)
                foreach (var (_, value) in component.Values) SpriteSheet.Expect(value as Sprite);
    }

    /// <summary>A copy with all below it, named "…(Clone)". Its components are told of their creation when it stands whole.</summary>
    public SceneObject Create(SceneObject? parent = null) => Create(0, Name, parent);

    public T Create<T>(SceneObject? parent = null) where T : class =>
        Create(parent).Get<T>() ?? throw new InvalidOperationException($"The root of {Path} is no {typeof(T).Name}");

    /// <summary>A fresh copy of an object that came from a prefab: a list's pattern row. Later changes of the pattern aren't copied.</summary>
    public static SceneObject Copy(SceneObject pattern, SceneObject? parent = null)
    {
        var (prefab, index) = pattern.Origins ?? throw new InvalidOperationException($"{pattern.Name} did not come from a prefab");
        return prefab.Create(index, pattern.Name.Replace("(Clone)", ""), parent ?? pattern.Parent, pattern);
    }

    public static T Copy<T>(T pattern, SceneObject? parent = null) where T : Component => (T)Copy(pattern.Object, parent).Components
        .First(component => component.GetType() == pattern.GetType());

    private SceneObject Create(int index, string name, SceneObject? parent, SceneObject? pattern = null) => Scene.Assemble(() =>
    {
        var copy = _plan.Build(this, index, parent, pattern);
        copy.Name = name + "(Clone)";
        return copy;
    });
}
