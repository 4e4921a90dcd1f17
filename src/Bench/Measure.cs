using Raylib_cs;

namespace Tovrin.Bench;

internal static class Measure
{
    /// <summary>
    /// Runs the two in turns and compares their medians, so that a busy machine slows both.
    /// </summary>
    /// <returns>Milliseconds of each.</returns>
    public static (double Ours, double Bare) Compare(Action ours, Action bare, int rounds = 200)
    {
        var (first, second) = (new List<double>(rounds), new List<double>(rounds));
        for (var i = 0; i < rounds + 40; i++)
        {
            var (a, b) = (Time(ours), Time(bare));
            if (i < 40) continue; // the compiler still works on it
            first.Add(a);
            second.Add(b);
        }
        return (Median(first), Median(second));
    }

    public static double Time(Action work)
    {
        var began = ThreadTime.Milliseconds;
        work();
        return ThreadTime.Milliseconds - began;
    }

    /// <summary>What one call leaves to the garbage collector.</summary>
    public static long Bytes(Action work, int calls = 100)
    {
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < calls; i++) work();
        return (GC.GetAllocatedBytesForCurrentThread() - before) / calls;
    }

    public static GameWindow OpenWindow(int height)
    {
        WorldScene.Prepare();
        return new GameWindow("Tovrin Wilds: speed", DeviceSettings.WidthOf(height), height, hidden: true);
    }

    /// <summary>The page of a sprite as the library alone would hold it.</summary>
    public static unsafe Texture2D BareTexture(Sprite sprite)
    {
        var page = SpriteSheet.Current.Pages[sprite.Page];
        var pixels = new byte[page.Bytes];
        using (var stream = page.OpenPixels()) stream.ReadExactly(pixels);
        fixed (byte* data = pixels)
            return Raylib.LoadTextureFromImage(new Image { Data = data, Width = page.Width, Height = page.Height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 });
    }

    public static double Median(List<double> values)
    {
        values.Sort();
        return values[values.Count / 2];
    }
}
