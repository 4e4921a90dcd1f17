using System.Runtime.CompilerServices;
using Tovrin.Engine;

namespace Tovrin.Gallery;

/// <summary>Stands in for the views whose buttons the sample sheets have. The sheets lie in "Prefab" beside this file.</summary>
public sealed class GalleryView : Component
{
    public static string Folder { get; } = FolderOf();

    public void OnCloseClick() => Log.Info("Closed");

    private static string FolderOf([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;
}
