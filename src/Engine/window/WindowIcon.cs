using Raylib_cs;

namespace Tovrin.Engine;

/// <summary>The icon in the window's frame and in the system's lists, in several sizes. Macs show that of the program instead.</summary>
internal static unsafe class WindowIcon
{
    private static readonly int[] Sizes = [16, 32, 48, 256];

    /// <summary>Any thread may, while the window opens.</summary>
    public static Image[] Read() => OperatingSystem.IsMacOS() ? []
        : [.. Sizes.Select(static size => ContentRoots.Find($"icon/{size}.png")).OfType<string>().Select(static file => Raylib.LoadImageFromMemory(".png", File.ReadAllBytes(file)))];

    /// <summary>Call it with an open window. The images are gone then.</summary>
    public static void Show(Image[] images)
    {
        if (images.Length == 0) return;
        fixed (Image* first = images) Raylib.SetWindowIcons(first, images.Length);
        foreach (var image in images) Raylib.UnloadImage(image);
    }
}
