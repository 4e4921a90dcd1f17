namespace Tovrin.Protocol;

/// <summary>What a player may call himself: the game tells him before it sends a name, and the server shows others no name that breaks this.</summary>
public static class PlayerName
{
    /// <summary>Letters A to Z, digits and Hangul syllables: nothing that could mean something to the game that shows them.</summary>
    public static bool HasSoundLetters(string name) => name.Length > 0 && name.All(letter => char.IsAsciiLetterOrDigit(letter) || IsHangul(letter));

    /// <summary>Hangul syllables are wider, and say more.</summary>
    public static bool HasSoundLength(string name) => name.Length >= 3 && name.Length <= (name.Any(char.IsAsciiLetter) ? 20 : 12);

    public static bool IsSound(string name) => HasSoundLetters(name) && HasSoundLength(name);

    private static bool IsHangul(char letter) => letter is >= '\uAC00' and <= '\uD7A3';
}
