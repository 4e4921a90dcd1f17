using System.Runtime.CompilerServices;

namespace Tovrin.Workshop;

/// <summary>The repository that the workshop was built from: it works on the files where they lie.</summary>
internal static class Checkout
{
    public static string PathOf(string name) => Path.GetFullPath(Path.Combine(Here(), "../../..", name));

    /// <summary>A copy of one of the workshop's own prefabs, on a canvas above all others.</summary>
    public static T Show<T>(string prefab) where T : class
    {
        if (!ContentRoots.All.Contains(PathOf("src/Workshop"))) ContentRoots.Add(PathOf("src/Workshop"));
        var canvas = Canvas.Create(prefab, CanvasLayer.Top, int.MaxValue).Object;
        canvas.KeepAcrossScenes();
        return Assets.Load<Prefab>("Prefab/Workshop/" + prefab)!.Create<T>(canvas);
    }

    private static string Here([CallerFilePath] string file = "") => file;
}
