using Tovrin.Protocol;

namespace Tovrin;

/// <summary>Brings what a purchase has granted to the server, in one step with its receipt. It is never taken back: the shop tries again.</summary>
public sealed partial class UserDataAPIManager
{
    /// <summary>Seen only by what the store's processor calls.</summary>
    private readonly AsyncLocal<Place?> _purchaseTurn = new();

    private IPlatformIAPProcessor? _platformIAPProcessor;

    /// <summary>A save from inside the purchase would wait for ever for a turn of its own.</summary>
    private bool IsWithinPurchase => _purchaseTurn.Value is { } turn && _reserveRequests[0] == turn.Number;

    /// <summary>It builds on the copy that is the acknowledged one at its turn.</summary>
    /// <param name="onBadReceipt">Runs when the server says that no further try can help.</param>
    /// <returns>Whether the server has the purchase.</returns>
    public async Task<bool> SavePurchaseAsync(string trigger, PurchaseReceiptData data, Action? onBadReceipt = null)
    {
        var processor = _platformIAPProcessor ?? throw new InvalidOperationException("No store is set up.");
        using var place = Queue();
        using var busy = _apiManager.CreateScope(place);
        await WaitToTurnProcessAsync(place.Number);
        if (!await HasCurrentCopyAsync()) return false;

        var (time, before) = (_clock.NowTime(), LastSignature);
        var (save, change) = await SnapshotAsync(trigger);
        var request = new InAppPurchasePatchRequest { BeforeSignature = before, DiffPatchEvent = change };
        var isEchoed = false;
        var outcome = await TryAsync(save, async () =>
        {
            _purchaseTurn.Value = place;
            var answer = await processor.InAppPurchasePatchAsync(data, _apiManager.ApiClient, request);
            isEchoed = answer?.Signature == before;
            return answer;
        });

        switch (outcome)
        {
            // A processor without receipts saves in the ordinary way, and answers the old signature if that failed or waits for a tutorial's end.
            case Outcome.Stored when isEchoed:
                return _userDataManager.IsPlayingTutorial();
            case Outcome.Stored:
                LastServerSaveTime = time;
                return true;
            case Outcome.Mismatch:
                await ReplaceCopyAsync("PLAYDATA_DIFF_MISMATCH_BY_PURCHASE", save, null);
                return false;
            case Outcome.BadReceipt:
                onBadReceipt?.Invoke();
                return false;
            case Outcome.NeedsNewerGame:
                _uiManager.HideLoading();
                await _errorProcessor.WaitQuitAsync(ErrorCode.APPLICATION_UPDATE_REQUIRED);
                await Delay.NextFrame();
                return false;
            default:
                return false;
        }
    }
}
