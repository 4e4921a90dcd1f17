/*
 * Draws the given picture files into one PNG, row by row in list order, each scaled to the same
 * width under its file name, and returns the path it wrote.
 */
using SkiaSharp;

namespace Tovrin.Gallery;

/// <summary>All pictures side by side, small, with their names.</summary>
internal static class ContactSheet
{
    private const int Width = 288, Gap = 8, Columns = 6, Caption = 22;

    public static string Save(IReadOnlyList<string> files, string path)
    {
        // Every row gets the height of the tallest picture once scaled to Width: 1280 high at 720
        // wide gives 1280 * 288 / 720 = 512. The list must not be empty, since Max throws then.
        var height = files.Select(SKBitmap.DecodeBounds).Max(picture => picture.Height * Width / picture.Width);
        var columns = Math.Min(Columns, files.Count);
        // Rounds up: 13 files in 6 columns take (13 + 5) / 6 = 3 rows.
        var rows = (files.Count + columns - 1) / columns;
        using var sheet = new SKBitmap((columns * (Width + Gap)) + Gap, (rows * (height + Caption + Gap)) + Gap);
        using var canvas = new SKCanvas(sheet);
        canvas.Clear(new SKColor(0x2A, 0x22, 0x1C));
        using var font = new SKFont(SKTypeface.FromFile(ContentRoots.Find("fonts/Baloo2_700Bold.ttf")), 15);
        using var ink = new SKPaint { Color = SKColors.White, IsAntialias = true };
        for (var i = 0; i < files.Count; i++)
        {
            using var picture = SKBitmap.Decode(files[i]);
            float x = Gap + (i % columns * (Width + Gap)), y = Gap + (i / columns * (height + Caption + Gap));
            canvas.DrawText(Path.GetFileNameWithoutExtension(files[i]), x, y + 15, SKTextAlign.Left, font, ink);
            using var image = SKImage.FromBitmap(picture);
            canvas.DrawImage(image, new SKRect(x, y + Caption, x + Width, y + Caption + (picture.Height * Width / picture.Width)), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }
        using var file = File.Create(path);
        sheet.Encode(file, SKEncodedImageFormat.Png, 90);
        return path;
    }
}
