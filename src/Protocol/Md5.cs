/*
 * Hashes bytes with MD5 and renders the 16-byte digest as base64 or lowercase hexadecimal. Both
 * forms go through ToBytes, and text is hashed as its UTF-8 bytes.
 */
using System.Security.Cryptography;
using System.Text;

namespace Tovrin.Protocol;

/// <summary>MD5 as a fingerprint of content, never as a protection.</summary>
public static class Md5
{
#pragma warning disable CA5351 // the file manifests and the save's fingerprint are MD5
    public static byte[] ToBytes(ReadOnlySpan<byte> bytes) => MD5.HashData(bytes);
#pragma warning restore CA5351

    public static string ToBase64(ReadOnlySpan<byte> bytes) => Convert.ToBase64String(ToBytes(bytes));

    public static string ToBase64(string text) => ToBase64(Encoding.UTF8.GetBytes(text));

    public static string ToHex(ReadOnlySpan<byte> bytes) => Convert.ToHexStringLower(ToBytes(bytes));
}
