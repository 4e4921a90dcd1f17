using System.IO.Compression;

namespace Tovrin.Engine;

/// <summary>One page of the atlas: the sprites of a hero, an effect, a screen. Its file holds bare premultiplied pixels through Brotli.</summary>
/// <param name="IsLate">Loaded only when it is asked for.</param>
public sealed record SheetPage(string File, int Width, int Height, bool IsLate)
{
    public long Bytes => 4L * Width * Height;

    public Stream OpenPixels() => new BrotliStream(System.IO.File.OpenRead(File), CompressionMode.Decompress);
}
