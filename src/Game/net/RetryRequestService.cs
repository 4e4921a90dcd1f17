namespace Tovrin;

/// <summary>Repeats a server operation that must not be lost until it succeeds. It never gives up and never reports a failure.</summary>
public sealed class RetryRequestService(IUIManager uiManager)
{
    /// <param name="retryMaxCount">After so many failures the player is told, and then it begins again.</param>
    /// <param name="retryIntervalSec">Between two attempts, in real time: the game may stand still behind the cover.</param>
    public async Task<T> RunRetryAsync<T>(Func<Task<T>> taskFunc, Func<T, bool> successChecker, int retryMaxCount, float retryIntervalSec)
    {
        for (var failures = 0; ;)
        {
            try
            {
                var result = await taskFunc();
                if (successChecker(result)) return result;
            }
            catch (Exception failure) when (failure is not OperationCanceledException)
            {
                Log.Warning($"An attempt failed and is repeated: {failure.Message}");
            }
            if (++failures != retryMaxCount)
            {
                await Delay.RealSeconds(retryIntervalSec);
                continue;
            }
            failures = 0;
            uiManager.HideLoading();
            await UIStateManager.Instance.WaitOkPopupCloseAsync(UtilDunmere.Localize("LocalizeUICommon000054"), UtilDunmere.Localize("LocalizeUICommon000072"));
            uiManager.ShowLoading();
        }
    }
}
