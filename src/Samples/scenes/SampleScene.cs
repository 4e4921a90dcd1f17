namespace Tovrin;

/// <summary>A scene is a prefab in "Prefab/Scenes". What it needs at once lies in the folder of its name.</summary>
public static class SampleScene
{
    public const string Menu = "Menu";
    public const string Demo = "Demo";

    private const string Folder = "Prefab/Scenes/";

    public static void Load(string name) => SetUp(Read(Folder + name));

    /// <summary>Null when there is no such scene.</summary>
    public static SceneLoad? LoadAsync(string name)
    {
        if (ContentRoots.Find(Folder + name + ".xml") is null) return null;
        return new SceneLoad([.. ContentRoots.FilesBelow(Folder + name, "*.xml").Select(static file => Path.ChangeExtension(file, null)), Folder + name]);
    }

    internal static Prefab Read(string path) => Assets.Load<Prefab>(path) ?? throw new FileNotFoundException($"There is no {path}.xml");

    internal static void SetUp(Prefab scene) => Scene.Change(() => scene.Create());
}
