using Tovrin.Engine;

namespace Tovrin.Gallery;

/// <summary>Draws one thing after the other and saves each picture.</summary>
internal sealed class Show(Options options)
{
    private readonly List<string> _files = [];

    /// <returns>Whether all could be drawn.</returns>
    public bool Run()
    {
        var paths = ContentRoots.FilesBelow("Prefab", "*.xml").Select(file => file[..^4])
            .Where(path => options.Names.Count == 0 || options.Names.Any(name => path.Contains(name, StringComparison.OrdinalIgnoreCase))).ToArray();
        if (paths.Length == 0)
        {
            Console.Error.WriteLine($"Nothing here is named like {string.Join(", ", options.Names)}");
            return false;
        }
        var failed = 0;
        QuenrikContext.SystemLanguage = options.Language == "ko" ? SystemLanguage.Korean : SystemLanguage.English;
        foreach (var path in paths)
        {
            try
            {
                if (!path.StartsWith("Prefab/UI/Popup/", StringComparison.Ordinal)) Draw(path, "", canvas => Assets.Load<Prefab>(path)!.Create(canvas));
                else foreach (var content in Enum.GetValues<SampleContent>()) Draw(path, "-" + content, canvas => Open(path, content, canvas));
            }
            catch (PrefabException error)
            {
                Console.Error.WriteLine(error.Message);
                failed++;
            }
        }
        if (_files.Count > 1) Console.WriteLine(ContactSheet.Save(_files, Path.Combine(options.Folder, "all.png")));
        return failed == 0;
    }

    private static void Open(string path, SampleContent content, SceneObject canvas)
    {
        UIManager.Instance.PopupCanvas = canvas;
        if (!PopupSamples.Open(path, content)) Assets.Load<Prefab>(path)!.Create(canvas);
    }

    private void Draw(string path, string kind, Action<SceneObject> create)
    {
        var canvas = Canvas.Create("Gallery", CanvasLayer.Screen);
        var ground = new SceneObject("Ground", canvas.Object).Add<Picture>();
        ground.Tint = Color.Rgb(0x3B4A3C);
        ground.Layout.Stretch();
        create(canvas.Object);
        for (var i = 0; i < 60; i++) Frame.Step();
        GameWindow.Current.Draw();
        var file = Path.Combine(options.Folder, path["Prefab/".Length..].Replace('/', '-') + kind + ".png");
        Screenshot.SaveWindow(file);
        _files.Add(file);
        Console.WriteLine(file);
        Scene.Change();
    }
}
