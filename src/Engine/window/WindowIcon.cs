using Raylib_cs;

namespace Tovrin.Engine;

/// <summary>The icon in the window's frame and in the system's lists, in several sizes. Macs show that of the program instead.</summary>
internal static unsafe class WindowIcon
{
    private static readonly int[] Sizes = [16, 32, 48, 256];

    private static readonly Held<ReadAhead<Image>> Files = new(static () => new(static file => Raylib.LoadImageFromMemory(".png", File.ReadAllBytes(file))));

    private static IEnumerable<string> Paths => OperatingSystem.IsMacOS() ? [] : Sizes.Select(static size => ContentRoots.Find($"icon/{size}.png")).OfType<string>();

    /// <summary>While the window opens.</summary>
    public static void ReadAhead()
    {
        foreach (var file in Paths) Files.Value.Begin(file);
    }

    /// <summary>Call it with an open window.</summary>
    public static void Show()
    {
        Image[] images = [.. Paths.Select(Files.Value.Take)];
        if (images.Length == 0) return;
        fixed (Image* first = images) Raylib.SetWindowIcons(first, images.Length);
        foreach (var image in images) Raylib.UnloadImage(image);
    }
}
