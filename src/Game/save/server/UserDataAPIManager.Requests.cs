using System.Text.Json;
using Tovrin.Protocol;

namespace Tovrin;

/// <summary>What goes over the line, and how a lost answer is settled.</summary>
public sealed partial class UserDataAPIManager
{
    /// <summary>An answer was lost and the server's copy couldn't be read since: it comes before the next save.</summary>
    private bool _isCopyOld;

    private enum Outcome
    {
        Stored,
        Refused,

        /// <summary>No answer, and the server's copy doesn't hold the save: a late request may still bring it there.</summary>
        Unknown,
        NeedsNewerGame,

        /// <summary>The server holds other data than the difference builds on.</summary>
        Mismatch,

        /// <summary>The server will never take this receipt.</summary>
        BadReceipt,
    }

    private async Task<Outcome> SendAsync(string trigger, IReadOnlyList<string>? deleteMessageIds)
    {
        var (save, change) = await SnapshotAsync(trigger);
        if (change.Diff is null && deleteMessageIds is not { Count: > 0 }) return Outcome.Stored;

        var outcome = await TryAsync(save, () => _apiManager.ApiClient.PatchPlayer2Async(new PatchPlayDataRequest
        {
            DataVersion = UserDataManager.DATA_VERSION,
            BeforeSignature = LastSignature,
            DeleteMessageIds = deleteMessageIds?.ToList(),
            PatchEvents = [change],
        }));
        return outcome == Outcome.Mismatch ? await ReplaceCopyAsync("PLAYDATA_DIFF_MISMATCH_BY_PATCH", save, deleteMessageIds) : outcome;
    }

    /// <summary>The server can't build on our difference: it gets the whole.</summary>
    private async Task<Outcome> ReplaceCopyAsync(string trigger, JsonElement save, IReadOnlyList<string>? deleteMessageIds)
    {
        try
        {
            await UpdateSignatureByServerAsync();
        }
        catch (Exception failure) when (failure is ClientErrorCodeException or HttpStatusCodeException or InvalidDataException)
        {
            Log.Warning($"The signature of the server's copy can't be read: {failure.Message}");
            return Outcome.Refused;
        }
        var outcome = await PutAsync(trigger, save, deleteMessageIds);
        // The signature that was just read belongs to a copy that we don't have: no difference may be sent with it.
        if (outcome is not (Outcome.Stored or Outcome.Unknown)) _isCopyOld = true;
        return outcome;
    }

    /// <summary>Uploads the whole save.</summary>
    public async Task<bool> PutPlayerAsync(string trigger, JsonElement save, IReadOnlyList<string>? deleteMessageIds) =>
        await PutAsync(trigger, save, deleteMessageIds) == Outcome.Stored;

    private async Task<Outcome> PutAsync(string trigger, JsonElement save, IReadOnlyList<string>? deleteMessageIds) =>
        await TryAsync(save, () => _apiManager.ApiClient.PutPlayer2Async(new PutPlayDataRequest
        {
            DataVersion = UserDataManager.DATA_VERSION,
            Trigger = trigger,
            PlayData = save,
            BeforeSignature = LastSignature,
            DeleteMessages = deleteMessageIds?.ToList(),
        }));

    private async Task<Outcome> TryAsync(JsonElement save, Func<Task<SavePlayDataResponse?>> request)
    {
        var before = LastSignature;
        try
        {
            if ((await request())?.Signature is { } signature)
            {
                // Whoever sent the request may have stored the save in another way, and has then noted the copy already.
                if (signature != LastSignature) UpdatePlayerData(save, signature);
                return Outcome.Stored;
            }
        }
        catch (ClientErrorCodeException refusal) when (refusal.ErrorCode != ErrorCode.CLIENT_WEB_REQUEST)
        {
            switch (refusal.ErrorCode)
            {
                case ErrorCode.PLAYDATA_DIFF_MISMATCH or ErrorCode.PLAYDATA_PATCH_EXCEPTION:
                    return Outcome.Mismatch;
                case ErrorCode.IAP_ALREADY_CONSUMED_RECEIPT:
                    // An earlier try brought this purchase there.
                    await ReadCopyAsync();
                    return Outcome.Stored;
                case ErrorCode.IAP_VERIFY_ERROR:
                    return Outcome.BadReceipt;
                case ErrorCode.APPLICATION_UPDATE_REQUIRED:
                    return Outcome.NeedsNewerGame;
                case ErrorCode.PLAYDATA_SIGNATURE_MISMATCH:
                    UpdateSignatureByError(refusal);
                    // The save that came between may be this very one, if its request was repeated on the way.
                    if (await IsOnServerAsync(save, before)) return Outcome.Stored;
                    return _isCopyOld ? Outcome.Unknown : Outcome.Refused;
                default:
                    return Outcome.Refused;
            }
        }
        catch (HttpStatusCodeException failure)
        {
            Log.Warning(failure.Message);
        }
        catch (Exception lost) when (lost is ClientErrorCodeException or JsonException)
        {
            Log.Warning($"A save got no answer: {lost.Message}");
        }

        // Nobody said whether it was stored: the server's copy tells.
        return await IsOnServerAsync(save, before) ? Outcome.Stored : Outcome.Unknown;
    }

    /// <summary>Time and device alone can't tell: a save from before a crash may arrive late, and have the same.</summary>
    private async Task<bool> IsOnServerAsync(JsonElement save, string? signatureBefore)
    {
        await ReadCopyAsync();
        return !_isCopyOld && LastSignature != signatureBefore && LastPlayData is { } copy && JsonElement.DeepEquals(copy, save);
    }

    private async Task<bool> HasCurrentCopyAsync()
    {
        if (IsCopyKnown && _isCopyOld) await ReadCopyAsync();
        return IsCopyKnown && !_isCopyOld;
    }

    /// <summary>Makes the server's copy the acknowledged one, or notes that this is still to do.</summary>
    private async Task ReadCopyAsync()
    {
        _isCopyOld = true;
        try
        {
            var player = await _apiManager.ApiClient.GetPlayer2Async();
            if (!string.IsNullOrEmpty(player?.UserId)) UpdatePlayerData(player.PlayData, player.Signature);
        }
        catch (Exception failure) when (failure is ClientErrorCodeException or HttpStatusCodeException)
        {
            Log.Warning($"The server's copy can't be read: {failure.Message}");
        }
    }

    /// <summary>Reads the signature of the server's copy.</summary>
    public async Task UpdateSignatureByServerAsync()
    {
        var player = await _apiManager.ApiClient.GetPlayer2Async(excludePlayData: true);
        if (string.IsNullOrEmpty(player?.UserId)) throw new InvalidDataException("The server answered no player.");
        LastSignature = player.Signature;
    }
}
