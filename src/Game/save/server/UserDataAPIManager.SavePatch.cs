using System.Text.Json;
using Tovrin.Protocol;

namespace Tovrin;

public sealed partial class UserDataAPIManager
{
    /// <summary>For trials: hears the trigger of a change just before it is made, and again, with true, once it has been taken back.</summary>
    internal Action<string, bool>? Witness { get; set; }

    /// <summary>No save can reach the server, however often it is tried. A lost connection is not such a case.</summary>
    public bool IsSavingBlocked => _rehearsal is { } rehearsed
        ? rehearsed == SavePatchResultType.BlockedOthers
        : _apiManager is null || _blockSaveUserDataFlag.Get() || _apiManager.CheckDisable(RequestDisableType.ApiClientHasAccessToken) || !IsCopyKnown;

    /// <summary>The form that features call.</summary>
    /// <param name="applyDataAdditionalAllowType">With this result the change is made here all the same, and a later save brings it to the server.</param>
    /// <returns>Whether the change stands.</returns>
    public async Task<bool> SavePatchAsync(
        string trigger, IReadOnlyList<string>? deleteMessageIds, bool showAsyncLoading,
        Func<bool>? onCheckApplyEnable, Action? onApplyData, Action? onRollbackData, SavePatchResultType applyDataAdditionalAllowType)
    {
        var result = await SavePatchAsync(trigger, deleteMessageIds, showAsyncLoading, onCheckApplyEnable, onApplyData, onRollbackData);
        if (result != applyDataAdditionalAllowType) return result == SavePatchResultType.Success;
        if (onCheckApplyEnable?.Invoke() == false) return false;
        return TryApply(trigger, new SaveJournal(), onApplyData, onRollbackData);
    }

    /// <param name="trigger">The name of what caused the save; the server notes it.</param>
    /// <param name="deleteMessageIds">Mail that the server deletes together with this save.</param>
    /// <param name="onCheckApplyEnable">Asked at the save's turn; no ends it.</param>
    /// <param name="onApplyData">Makes the change, in memory only. It runs at the save's turn: take keys and amounts before.</param>
    /// <param name="onRollbackData">Restores what the journal doesn't know, such as flags and counters.</param>
    public async Task<SavePatchResultType> SavePatchAsync(
        string trigger, IReadOnlyList<string>? deleteMessageIds, bool showAsyncLoading,
        Func<bool>? onCheckApplyEnable, Action? onApplyData, Action? onRollbackData)
    {
        if (_rehearsal is { } result) return Rehearsed(result, trigger, onCheckApplyEnable, onApplyData, onRollbackData);
        using var place = Queue();
        if (_apiManager is null) return SavePatchResultType.BlockedOthers;
        if (_blockSaveUserDataFlag.Get() || _apiManager.CheckDisable(RequestDisableType.ApiClientHasAccessToken)) return SavePatchResultType.BlockedOthers;
        if (_userDataManager.IsPlayingTutorial()) return SavePatchResultType.BlockedTutorial;
        if (_apiManager.CheckDisable(RequestDisableType.InternetConnect)) return SavePatchResultType.BlockedOthers;
        if (_apiManager.CheckDisable(RequestDisableType.NetworkManagerConnect))
        {
            // The network is back, and only a heartbeat can find that out.
            NetworkManager.Instance.CheckBeat(false);
            return SavePatchResultType.BlockedOthers;
        }

        using IAsyncLoadingScope loading = showAsyncLoading ? new AsyncLoadingScope(_uiManager, 0.5f) : new EmptyAsyncLoadingScope();
        if (_uiManager.SequenceCount > 0) UIStateManager.Send(EventMessageKeys.Update_Resource);
        using var busy = _apiManager.CreateScope($"SavePatchAsync{place.Number}");
        if (!IsWithinPurchase) await WaitToTurnProcessAsync(place.Number);
        // Who asks in the middle of a change would send one half of it.
        if (UserDataManager.Instance.IsChanging) await Delay.NextFrame();

        if (!await HasCurrentCopyAsync() || _blockSaveUserDataFlag.Get()) return SavePatchResultType.BlockedOthers;
        // A lesson that has begun meanwhile may have given something, and gives it again after a kill.
        if (_userDataManager.IsPlayingTutorial()) return SavePatchResultType.BlockedTutorial;
        _userDataManager.FinishHalfDone();
        if (onCheckApplyEnable?.Invoke() == false) return SavePatchResultType.CheckApplyEnableFail;

        var journal = new SaveJournal();
        if (onApplyData is not null) Witness?.Invoke(trigger, false);
        if (!TryApply(trigger, journal, onApplyData, onRollbackData)) return SavePatchResultType.ApiFail;
        LastServerSaveTime = _clock.NowTime();
        Outcome outcome;
        try
        {
            outcome = await SendAsync(trigger, deleteMessageIds);
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Log.Error($"{trigger} failed and is taken back: {error}");
            outcome = Outcome.Refused;
        }

        // A late request would still delete its mail on the server: what came with it stays here.
        var mayStillArrive = outcome == Outcome.Unknown && deleteMessageIds is { Count: > 0 };
        if (outcome != Outcome.Stored && !mayStillArrive)
        {
            journal.TakeBack(onRollbackData);
            if (onApplyData is not null) Witness?.Invoke(trigger, true);
        }
        // The file must be later than a request that may still arrive, else that one would win at the next start.
        if (outcome != Outcome.Stored) UserDataManager.Instance.OnSaveData(UserDataType.ALL);
        if (outcome == Outcome.NeedsNewerGame) await _errorProcessor.WaitQuitAsync(ErrorCode.APPLICATION_UPDATE_REQUIRED);
        await Delay.NextFrame();
        loading.Success = outcome == Outcome.Stored;
        return loading.Success ? SavePatchResultType.Success : SavePatchResultType.ApiFail;
    }

    /// <summary>A change that fails halfway is taken back.</summary>
    private static bool TryApply(string trigger, SaveJournal journal, Action? apply, Action? undo)
    {
        try
        {
            journal.Run(apply);
            return true;
        }
        catch (Exception error)
        {
            journal.TakeBack(undo);
            Log.Error($"{trigger} failed and is taken back: {error}");
            return false;
        }
    }

    /// <summary>The whole save as it goes to the server, later than any save before it, and its difference to the acknowledged copy.</summary>
    private async Task<(JsonElement Save, DiffPatchEvent Change)> SnapshotAsync(string trigger)
    {
        _userDataManager.SetUpdateTime(Math.Max(_clock.NowTime(), _userDataManager.GetUpdateTime()) + 1);
        _userDataManager.UpdateDeviceID();
        using var hold = Clock.Hold();
        return await CompareAsync(trigger, LastPlayData ?? Nothing, _userDataManager.ToJsonText()).AfterThisCall();
    }

    /// <summary>Only the text has to be made within the frame; reading and comparing it is left to another thread.</summary>
    internal static Task<(JsonElement Save, DiffPatchEvent Change)> CompareAsync(string trigger, JsonElement acknowledged, byte[] text) => Task.Run(() =>
    {
        var changes = new DiffPatchBuilder(acknowledged);
        changes.AddPatch(trigger, JsonElement.Parse(text));
        return (changes.CurrentValue, changes.GetEvents()[0]);
    });
}
