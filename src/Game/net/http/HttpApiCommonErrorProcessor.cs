using Tovrin.Protocol;

namespace Tovrin;

/// <summary>Turns the error codes that end a run into the player's way out: saving stops, a prompt, the end.</summary>
public interface IHttpApiCommonErrorProcessor : IDisposable
{
    /// <summary>True when the code was handled here.</summary>
    Task<bool> TryCommonErrorProcessAsync(ErrorCode errorCode);

    Task WaitQuitAsync(ErrorCode errorCode);

    Task WaitQuitAsync(ErrorCode errorCode, string title);

    Task WaitQuitAsync(string title, string desc);
}

public sealed class HttpApiCommonErrorProcessor(BlockSaveUserDataFlag blockSaveFlag) : IHttpApiCommonErrorProcessor
{
    private readonly CancellationTokenSource _cts = new();

    public async Task<bool> TryCommonErrorProcessAsync(ErrorCode errorCode)
    {
        switch (errorCode)
        {
            case ErrorCode.SERVER_TIMEOUT:
                break;
            case ErrorCode.INVALID_TOKEN or ErrorCode.EXPIRED_TOKEN or ErrorCode.INVALID_ACCESS_TOKEN:
                // The login is void, not the game: the next start goes on with it.
                UserDataManager.Instance.SaveBeforeLeaving();
                blockSaveFlag.SetBlock();
                break;
            case ErrorCode.OVERWRITEN_TOKEN:
                UserDataManager.Instance.SaveNow(yieldToServer: true);
                blockSaveFlag.SetBlock();
                break;
            default:
                return false;
        }
        await WaitQuitAsync(errorCode);
        return true;
    }

    public Task WaitQuitAsync(ErrorCode errorCode) => WaitQuitAsync(errorCode, UtilDunmere.Localize("LocalizeUICommon000031"));

    public Task WaitQuitAsync(ErrorCode errorCode, string title) => WaitQuitAsync(title, FinalPrompt.Describe(errorCode));

    public async Task WaitQuitAsync(string title, string desc)
    {
        UIManager.Instance.HideLoading();
        await UIStateManager.Instance.WaitOkPopupCloseAsync(title, desc, _cts.Token);
        HostApplication.Quit();
    }

    public void Dispose()
    {
        _cts.Cancel();
        _cts.Dispose();
    }
}
