/*
 * Picks the title and text of the closing prompt by error code, and quits the game once the player
 * confirms.
 */
using Tovrin.Protocol;

namespace Tovrin;

public sealed partial class HttpApiClient
{
    /// <summary>The prompt that can only be confirmed, and then ends the game. Never completes.</summary>
    public Task WaitQuit(ErrorCode errorCode)
    {
        var denied = errorCode is ErrorCode.DENIED_IP or ErrorCode.DENIED_COUNTRY;
        var title = denied ? "LocalizeUICommon000039" : errorCode == ErrorCode.INVALID_PLAYDATA_VERSION ? "LocalizeUICommon000029" : "LocalizeUICommon000031";
        return FinalPrompt.ShowAsync(
            UtilDunmere.Localize(title),
            denied ? UtilDunmere.Localize("LocalizeUICommon000040") : FinalPrompt.Describe(errorCode),
            () =>
            {
                // DispatchErrorAsync has already saved for this code before the prompt; this save
                // covers the time until the player confirms.
                if (errorCode == ErrorCode.OVERWRITEN_TOKEN) UserDataManager.Instance.SaveNow(yieldToServer: true);
                HostApplication.Quit();
            });
    }
}
