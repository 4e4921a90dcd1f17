namespace Tovrin;

public static partial class UtilDunmere
{
    /// <summary>Whether a nickname may be sent; if not, a toast says why. Letters A to Z, digits and Hangul syllables are allowed.</summary>
    public static bool CheckNickName(string nickname)
    {
        if (nickname == "NONE") return false;
        var reason = nickname switch
        {
            _ when nickname.Length == 0 || !nickname.All(letter => char.IsAsciiLetterOrDigit(letter) || IsHangul(letter)) => "LocalizeUINickname000005",
            _ when nickname.Length < 3 || nickname.Length > (nickname.Any(char.IsAsciiLetter) ? 20 : 12) => "LocalizeUINickname000002",
            _ when BadWords.IsIn(nickname) => "LocalizeUINickname000003",
            _ => null,
        };
        if (reason != null) UIManager.ShowToast(Localize(reason));
        return reason == null;
    }

    private static bool IsHangul(char letter) => letter is >= '\uAC00' and <= '\uD7A3';
}
