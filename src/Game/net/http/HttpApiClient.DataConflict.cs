/*
 * Signs in to the other account through a second client, then reads its name and its game and
 * sends both to the comparison popup. It returns once the popup has been asked for and does not
 * wait for the player's choice.
 */
using Tovrin.Protocol;

namespace Tovrin;

public sealed partial class HttpApiClient
{
    /// <summary>
    /// The identity belongs to another account: signs in there on the side, and lets the player choose between both games.
    /// This account's tokens stay as they are.
    /// </summary>
    private async Task CompareAccountsAsync(LOGIN_TYPE? loginType)
    {
        var manager = APIManager.Instance;
        var other = manager.InstanceApiClient;
        var user = UserDataManager.User;
        AuthenticationTokens? tokens = null;
        if (loginType == LOGIN_TYPE.GOOGLE)
        {
            // Cleared before the request, so the mark is off even if the sign-in throws.
            if (user is not null) user.ggLogin = false;
            tokens = await other.GoogleSignInAsync(manager.ConnectToken ?? "");
        }
        else if (loginType == LOGIN_TYPE.APPLE)
        {
            if (user is not null) user.apLogin = false;
            tokens = await other.AppleSignInAsync(manager.ConnectToken ?? "");
        }
        // Any other login type leaves the tokens null and ends here too, so further down loginType
        // is known to have a value.
        if (string.IsNullOrEmpty(tokens?.RefreshToken))
        {
            await WaitQuit(ErrorCode.INVALID_TOKEN);
            return;
        }

        var summary = await other.GetPlayerSummaryAsync();
        var nickname = string.IsNullOrEmpty(summary?.UserName) ? APIManager.NO_NICKNAME : summary.UserName;
        var player = await other.GetPlayerAsync();
        // A missing name has a substitute, but without a player there is nothing to compare.
        if (string.IsNullOrEmpty(player?.UserId)) throw new HttpStatusCodeException("/api/player/gzip", 200, "No player in the answer.");

        UIStateManager.Send(
            EventMessageKeys.OpenDataComparisonPopup,
            EventParam.Create(UIDataComparisonPopupParam.Create(nickname, UserDataManager.ReadOther(player.PlayData), loginType!.Value)));
        // The loading cover is lifted one frame after the popup was asked for.
        await Delay.NextFrame();
        UIManager.Instance.HideLoading();
        await Delay.NextFrame();
    }
}
