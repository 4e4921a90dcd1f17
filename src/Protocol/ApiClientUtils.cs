using System.IO.Compression;
using System.Text;

namespace Tovrin.Protocol;

/// <summary>The packed form of large bodies: base64 of gzip of UTF-8 JSON.</summary>
public static class ApiClientUtils
{
    /// <summary>The answer header that marks a packed body.</summary>
    public const string COMPRESS_HEADER_KEY = "Z-RES-COMP";

    public static string CompressToCompressedBase64(string json) =>
        Convert.ToBase64String(GZipCompress(Encoding.UTF8.GetBytes(json)));

    /// <summary>Takes the text with or without the double quotes of a JSON string.</summary>
    public static string DecompressFromCompressedBase64(string text) =>
        Encoding.UTF8.GetString(GZipDecompress(Convert.FromBase64String(text.Trim('"'))));

    public static byte[] GZipCompress(byte[] bytes) => GZipCompress(bytes, CompressionLevel.Optimal);

    public static byte[] GZipCompress(ReadOnlySpan<byte> bytes, CompressionLevel level)
    {
        using var packed = new MemoryStream();
        using (var gzip = new GZipStream(packed, level, leaveOpen: true))
        {
            gzip.Write(bytes);
        }
        return packed.ToArray();
    }

    /// <param name="limit">Refuses what unpacks to more bytes: a small body must not fill the memory.</param>
    public static byte[] GZipDecompress(byte[] bytes, int limit = int.MaxValue)
    {
        using var gzip = new GZipStream(new MemoryStream(bytes), CompressionMode.Decompress);
        using var plain = new MemoryStream();
        var chunk = new byte[81920];
        int read;
        while ((read = gzip.Read(chunk)) > 0)
        {
            if (plain.Length + read > limit) throw new InvalidDataException($"The packed body holds more than {limit} bytes.");
            plain.Write(chunk, 0, read);
        }
        return plain.ToArray();
    }
}
