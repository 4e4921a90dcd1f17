namespace Tovrin;

/// <summary>A scene object that is copied: the view of a popup, a unit, an effect.</summary>
public sealed class Template(string name, Func<SceneObject> make)
{
    public string Name => name;

    public SceneObject Copy(SceneObject? parent = null)
    {
        var copy = Scene.Assemble(make);
        copy.Name = name + "(Clone)";
        copy.SetParent(parent);
        return copy;
    }
}
