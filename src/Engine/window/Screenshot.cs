using SkiaSharp;

namespace Tovrin.Engine;

public static unsafe class Screenshot
{
    /// <summary>Writes what the window shows of the game as PNG. Call it after a picture was drawn.</summary>
    public static void Save(string path) => Save(path, GameView.Area);

    /// <summary>The whole window, with what is beside the game.</summary>
    public static void SaveWindow(string path) => Save(path, new Box(0, 0, GameWindow.Current.Width, GameWindow.Current.Height));

    /// <summary>The pixels of the whole window, from the top left on.</summary>
    internal static Color[] Read()
    {
        var window = GameWindow.Current;
        var (width, height) = (window.Width, window.Height);
        var rows = new byte[width * height * 4];
        fixed (byte* from = rows) window.Painter.Gl.Read(0, 0, width, height, from);
        var pixels = new Color[width * height];
        for (var i = 0; i < pixels.Length; i++)
        {
            var at = (((height - 1 - (i / width)) * width) + (i % width)) * 4;
            pixels[i] = new Color(rows[at] / 255f, rows[at + 1] / 255f, rows[at + 2] / 255f);
        }
        return pixels;
    }

    private static void Save(string path, Box area)
    {
        var window = GameWindow.Current;
        int width = (int)area.Width, height = (int)area.Height;
        using var picture = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        var rows = new byte[width * height * 4];
        fixed (byte* from = rows)
            window.Painter.Gl.Read((int)area.X, window.Height - (int)area.Bottom, width, height, from);
        var to = new Span<byte>((void*)picture.GetPixels(), rows.Length);
        for (var y = 0; y < height; y++) rows.AsSpan((height - 1 - y) * width * 4, width * 4).CopyTo(to[(y * width * 4)..]);
        if (Path.GetDirectoryName(Path.GetFullPath(path)) is { } folder) Directory.CreateDirectory(folder);
        using var file = File.Create(path);
        picture.Encode(file, SKEncodedImageFormat.Png, 90);
    }
}
