using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;

namespace Tovrin.Engine;

/// <summary>
/// Keeps stored values and their names from being read at a glance, or found by a search. It is no cipher: what guards the values is that only their
/// owner may read the file.
/// </summary>
public static class Obscured
{
    private const string Mark = "obscured:";

    public static string Name(string key) => Hide("", key);

    public static string Hide(string key, string value) => Mark + Base64Url.EncodeToString(Mixed(key, Encoding.UTF8.GetBytes(value)));

    /// <summary>A plain value, as earlier builds wrote them, stays as it is.</summary>
    public static string Reveal(string key, string stored) => stored.StartsWith(Mark, StringComparison.Ordinal) && Base64Url.IsValid(stored.AsSpan(Mark.Length))
        ? Encoding.UTF8.GetString(Mixed(key, Base64Url.DecodeFromChars(stored.AsSpan(Mark.Length))))
        : stored;

    private static byte[] Mixed(string key, byte[] bytes)
    {
        var noise = SHA512.HashData(Encoding.UTF8.GetBytes(key));
        for (var i = 0; i < bytes.Length; i++) bytes[i] ^= noise[i % noise.Length];
        return bytes;
    }
}
