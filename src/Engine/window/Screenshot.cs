using SkiaSharp;

namespace Tovrin.Engine;

public static unsafe class Screenshot
{
    /// <summary>Writes what the window shows of the game as PNG. Call it after a picture was drawn.</summary>
    public static void Save(string path) => Save(path, GameView.Area);

    /// <summary>The whole window, with what is beside the game.</summary>
    public static void SaveWindow(string path) => Save(path, new Box(0, 0, GameWindow.Current.Width, GameWindow.Current.Height));

    private static void Save(string path, Box area)
    {
        var window = GameWindow.Current;
        int width = (int)area.Width, height = (int)area.Height;
        using var picture = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        var rows = new byte[width * height * 4];
        fixed (byte* from = rows)
            window.Painter.Gl.Read(0, (int)area.X, window.Height - (int)area.Bottom, width, height, from);
        var to = new Span<byte>((void*)picture.GetPixels(), rows.Length);
        for (var y = 0; y < height; y++) rows.AsSpan((height - 1 - y) * width * 4, width * 4).CopyTo(to[(y * width * 4)..]);
        if (Path.GetDirectoryName(Path.GetFullPath(path)) is { } folder) Directory.CreateDirectory(folder);
        using var file = File.Create(path);
        picture.Encode(file, SKEncodedImageFormat.Png, 90);
    }
}
