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
        foreach (var path in paths)
        {
            try
            {
                Draw(path);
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

    private void Draw(string path)
    {
        var canvas = Canvas.Create("Gallery", CanvasLayer.Screen);
        var ground = new SceneObject("Ground", canvas.Object).Add<Picture>();
        ground.Tint = Color.Rgb(0x3B4A3C);
        ground.Layout.Stretch();
        Assets.Load<Prefab>(path)!.Create(canvas.Object);
        for (var i = 0; i < 60; i++) Frame.Step();
        GameWindow.Current.Draw();
        var file = Path.Combine(options.Folder, path["Prefab/".Length..].Replace('/', '-') + ".png");
        Screenshot.SaveWindow(file);
        _files.Add(file);
        Console.WriteLine(file);
        Scene.Change();
    }
}
