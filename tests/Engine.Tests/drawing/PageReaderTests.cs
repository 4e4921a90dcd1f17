/*
 * Checks that one damaged page among three neither stops the reader nor spoils the others. Write
 * packs three equal pages, the test damages the first, asks for all of them and collects the bands
 * by page until each has its full size. The damaged page must report trouble and end in zeros, and
 * the other two must match the source byte for byte.
 */
using System.IO.Compression;

namespace Tovrin.Engine.Tests;

public sealed class PageReaderTests : IDisposable
{
    private const int Width = 1000;
    private const int Height = 2000;

    private readonly string _folder = Directory.CreateTempSubdirectory("tovrin-pages-").FullName;

    [Theory]
    [InlineData("missing")]
    [InlineData("cut off")]
    [InlineData("not packed")]
    public void A_page_that_cannot_be_read_ends_blank_and_holds_up_no_other(string damage)
    {
        // The bytes run from 1 to 251 and are never 0, so a zero in the result can only be a
        // blank.
        var pixels = Enumerable.Range(0, 4 * Width * Height).Select(static i => (byte)(1 + (i % 251))).ToArray();
        SheetPage[] pages = [.. Enumerable.Range(0, 3).Select(number => Write(number, pixels))];
        var file = pages[0].File;
        // "cut off" keeps the first half of the packed file, and "not packed" puts the bare pixels
        // in its place.
        if (damage == "missing") File.Delete(file);
        else File.WriteAllBytes(file, damage == "cut off" ? File.ReadAllBytes(file)[..^(int)(new FileInfo(file).Length / 2)] : pixels);

        using var reader = new PageReader(pages);
        for (var page = 0; page < pages.Length; page++) reader.Ask(page);
        var (read, troubles) = (pages.Select(static _ => new List<byte>()).ToArray(), new string?[pages.Length]);
        // A damaged page has to deliver all its 8,000,000 bytes too, or this loop would go on
        // asking for bands.
        while (read.Any(page => page.Count < pixels.Length) && reader.TryTake(out var band, waits: true))
        {
            // Copied before the band is given back, and only as far as its rows reach, since the
            // buffer may be longer.
            read[band.Page].AddRange(band.Pixels.AsSpan(0, 4 * Width * band.Rows));
            troubles[band.Page] = band.Trouble;
            reader.GiveBack(band);
        }

        Assert.Equal([true, false, false], troubles.Select(static trouble => trouble is not null));
        Assert.Equal(0, read[0][^1]);
        Assert.All(read[1..], page => Assert.True(pixels.AsSpan().SequenceEqual([.. page])));
    }

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    private SheetPage Write(int number, byte[] pixels)
    {
        var page = new SheetPage(Path.Combine(_folder, $"{number}.br"), Width, Height, IsLate: true);
        using var packed = new BrotliStream(File.Create(page.File), CompressionLevel.Fastest);
        packed.Write(pixels);
        return page;
    }
}
