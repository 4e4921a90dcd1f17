/*
 * Checks a nickname against the rules of PlayerName and the list of BadWords before it is used.
 */
using Tovrin.Protocol;

namespace Tovrin;

public static partial class UtilDunmere
{
    /// <summary>Whether a nickname may be sent; if not, a toast says why.</summary>
    public static bool CheckNickName(string nickname)
    {
        // This exact word is refused without a toast.
        if (nickname == "NONE") return false;
        // The first rule broken decides the toast: letters, then length, then bad words.
        var reason = nickname switch
        {
            _ when !PlayerName.HasSoundLetters(nickname) => "LocalizeUINickname000005",
            _ when !PlayerName.HasSoundLength(nickname) => "LocalizeUINickname000002",
            _ when BadWords.IsIn(nickname) => "LocalizeUINickname000003",
            _ => null,
        };
        if (reason != null) UIManager.ShowToast(Localize(reason));
        return reason == null;
    }
}
