namespace Tovrin;

/// <summary>The player's save file. Its text is obscured, which keeps nobody out: it only makes clear that it isn't meant for editing.</summary>
public sealed class LocalSaveAnticheat : LocalSave
{
    /// <summary>All builds that share save files must have the same.</summary>
    private const string ENCRYPT_HASH_KEY = "417";

    protected override byte[] Obscure(byte[] text)
    {
        var other = new byte[text.Length];
        // Only ASCII changes, and it stays ASCII: the result is still a valid text.
        for (var i = 0; i < text.Length; i++) other[i] = text[i] < 0x80 ? (byte)(text[i] ^ ENCRYPT_HASH_KEY[i % ENCRYPT_HASH_KEY.Length]) : text[i];
        return other;
    }

    protected override T? ReadOlderLayout<T>(string text) where T : default => LegacyLayout.Read<T>(text);
}
