using System.Buffers.Text;
using System.Security.Cryptography;
using System.Text;

namespace Tovrin.Server;

internal static class Secrets
{
    /// <summary>A new one that nobody can guess, fit for addresses and headers.</summary>
    public static string New(int bytes = 24) => Base64Url.EncodeToString(RandomNumberGenerator.GetBytes(bytes));

    /// <summary>The form in which a secret of ours is stored; it is long and random, so a fast hash keeps it.</summary>
    public static string Hash(string secret) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));

    public static bool Same(string one, string other) =>
        CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(one), Encoding.UTF8.GetBytes(other));
}
