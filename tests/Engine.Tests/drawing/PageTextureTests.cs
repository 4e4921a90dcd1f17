/*
 * Checks that thinning a page part by part gives the same pixels as taking every step-th pixel of
 * the whole page. The page is cut into parts of the given size, each is thinned and copied to its
 * place in the small page, and the sum is compared with the direct calculation.
 */
namespace Tovrin.Engine.Tests;

public sealed class PageTextureTests
{
    /// <summary>Pages come in bands of rows, letters one by one, and neither begins or ends where the smaller page has a pixel.</summary>
    [Theory]
    [InlineData(2, 37, 5)]
    [InlineData(4, 37, 3)]
    [InlineData(4, 11, 29)]
    [InlineData(8, 3, 1)]
    public void A_page_in_parts_becomes_the_same_smaller_page_as_a_whole_one(int step, int partWidth, int partHeight)
    {
        const int Width = 37, Height = 29;
        // Rounded up, since column 0 and row 0 are kept: at step 4, 37 by 29 becomes 10 by 8.
        var (across, down) = ((Width + step - 1) / step, (Height + step - 1) / step);
        var small = new uint[across * down];
        for (var y = 0; y < Height; y += partHeight)
            for (var x = 0; x < Width; x += partWidth)
            {
                var (width, height) = (Math.Min(partWidth, Width - x), Math.Min(partHeight, Height - y));
                var pixels = Enumerable.Range(0, width * height).Select(i => PixelAt(x + (i % width), y + (i / width))).ToArray();
                // Thin packs the kept pixels at the front of the same array and returns their
                // place and size in the small page. At step 4, a part covering columns 11 to 21
                // keeps 12, 16 and 20, so its X is 3.
                var part = PageTexture.Thin(pixels, x, y, width, height, step);
                for (var row = 0; row < part.Height; row++)
                    pixels.AsSpan(row * part.Width, part.Width).CopyTo(small.AsSpan(((part.Y + row) * across) + part.X));
            }
        Assert.Equal(Enumerable.Range(0, small.Length).Select(i => PixelAt(i % across * step, i / across * step)), small);

        // Gives each place its own value and never 0, so a shifted pixel and an unfilled one both
        // show.
        static uint PixelAt(int x, int y) => (uint)((y * 1000) + x + 1);
    }
}
