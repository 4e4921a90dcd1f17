namespace Tovrin;

/// <summary>Saves without a server, for the gallery and for tests of features.</summary>
public sealed partial class UserDataAPIManager
{
    private SavePatchResultType? _rehearsal;

    /// <summary>The triggers of the rehearsed saves that reached their change.</summary>
    public List<string> RehearsedTriggers { get; } = [];

    /// <summary>From now on every save ends at once, and like this; with <c>ApiFail</c> its change is made and taken back.</summary>
    public void Rehearse(SavePatchResultType result = SavePatchResultType.Success) => _rehearsal = result;

    private SavePatchResultType Rehearsed(SavePatchResultType result, string trigger, Func<bool>? check, Action? apply, Action? undo)
    {
        if (UserDataManager.Instance.IsPlayingTutorial()) return SavePatchResultType.BlockedTutorial;
        if (result is not (SavePatchResultType.Success or SavePatchResultType.ApiFail)) return result;
        if (check?.Invoke() == false) return SavePatchResultType.CheckApplyEnableFail;

        RehearsedTriggers.Add(trigger);
        var journal = new SaveJournal();
        if (!TryApply(trigger, journal, apply, undo)) return SavePatchResultType.ApiFail;
        if (result == SavePatchResultType.ApiFail) journal.TakeBack(undo);
        return result;
    }
}
