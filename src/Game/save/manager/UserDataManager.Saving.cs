using System.Text;
using System.Text.Json;

namespace Tovrin;

/// <summary>When the game is written to its file.</summary>
public sealed partial class UserDataManager : IUserDataManager
{
    /// <summary>Seconds between saves that aren't forced.</summary>
    private const int LazyPause = 10;

    /// <summary>None while the game lives in memory only.</summary>
    private static readonly Held<SaveWriter?> Writer = new(() => null, release: writer => writer?.Flush());

    /// <summary>Seconds for which a save waits for the end of a show.</summary>
    private const double LongestShow = 10;

    private readonly List<HalfDone> _halfDone = [];
    private byte[] _json = [];

    /// <summary>The time that the server's copy carries, or may carry.</summary>
    private long _serverTime;

    private int _changes;
    private bool _isSaveOwed;
    private bool _wasToldOfFailure;
    private bool _hasMapStood;

    /// <summary>What a start sets up, the next one would too. A save for it would give the file a time that it hasn't earned.</summary>
    private bool _isStarting;

    public bool Block_SAVE => _blockSaveUserDataFlag?.Get() == true;

    /// <summary>Why the game isn't written to its file now.</summary>
    public SaveHold Hold =>
        !IsLoaded || _isStarting ? SaveHold.Start
        : Block_SAVE ? SaveHold.Over
        : User.IsPrologue() ? SaveHold.Prologue
        : IsPlayingTutorial() ? SaveHold.Lesson
        : IsChanging ? SaveHold.Change
        : _halfDone.Count > 0 ? SaveHold.Show
        : !IsMapReady() ? SaveHold.Map
        : SaveHold.None;

    /// <summary>While a map is being built, the save lacks what the map holds.</summary>
    internal Func<bool> IsMapReady { get; set; } = static () => MapManager.IsValid() && MapManager.Instance.Init;

    /// <summary>The running call is changing several parts: by its end they fit together again.</summary>
    internal bool IsChanging => _changes > 0;

    /// <summary>Before the first map stands nothing was played, and the server's copy may yet turn out to be the newer game.</summary>
    internal bool HasPlayBegun => _hasMapStood || IsMapReady();

    /// <summary>The text of the last local save.</summary>
    internal string LastSaved => Encoding.UTF8.GetString(_json);

    /// <summary>The game is between two states; a save comes when that is over.</summary>
    private bool IsUnsettled => Hold is SaveHold.Change or SaveHold.Show or SaveHold.Map;

    internal void OnMapStands() => _hasMapStood = true;

    /// <summary>A save that is asked for in the middle comes afterwards: none holds only the parts that had changed by then.</summary>
    public void AsOneStep(Action change)
    {
        _changes++;
        try
        {
            change();
        }
        finally
        {
            _changes--;
        }
    }

    /// <summary>
    /// For a change whose second half waits for the end of a show. Saves are held back until the result is disposed, which runs
    /// <paramref name="rest"/>; a save that can't wait runs it sooner. Either way it runs once, and no save has one half only.
    /// </summary>
    public IDisposable SaveTogetherWith(Action rest)
    {
        var change = new HalfDone(this, rest);
        _halfDone.Add(change);
        return change;
    }

    public void FinishHalfDone()
    {
        while (_halfDone is [var change, ..]) change.Dispose();
    }

    /// <summary>Writes the game to its file, if it has changed. The text is made at once; the disk follows in its own time.</summary>
    /// <param name="userDataType">Names what changed; the whole root is written.</param>
    /// <param name="force">Otherwise only the text of the last forced save is written, and not within ten seconds of it.</param>
    /// <param name="delete">The game was reset: the former one must not come back.</param>
    public void OnSaveData(UserDataType userDataType, bool force = true, bool updateTime = true, bool delete = false)
    {
        if (Hold is SaveHold.Start or SaveHold.Over or SaveHold.Lesson || (Hold == SaveHold.Prologue && !delete)) return;
        if (IsUnsettled)
        {
            SaveWhenSettled(updateTime, delete).Forget();
            return;
        }
        if (force)
        {
            if (updateTime) StampTime();
            UpdateJObject();
        }
        else if (APIManager.GetNowUnixTime() - User.updateTime < LazyPause)
        {
            return;
        }
        if (delete) User.updateTime = 0;
        Writer.Value?.Write(_json, delete);
    }

    /// <summary>Writes also while the map isn't ready, and waits for the disk. Before a game is loaded it does nothing.</summary>
    /// <param name="yieldToServer">The file is then older than any server copy, so the next start takes that one.</param>
    /// <returns>Whether the game is in the file.</returns>
    internal bool SaveNow(bool yieldToServer = false, bool delete = false)
    {
        if (!IsLoaded || Block_SAVE) return false;
        FinishHalfDone();
        if (yieldToServer) User.updateTime = 0;
        else StampTime();
        UpdateJObject();
        Writer.Value?.Write(_json, delete);
        return FinishWriting();
    }

    /// <summary>The last save until the lesson's end: the file has all that was earned before it.</summary>
    internal void SaveBeforeLesson()
    {
        if (!IsLoaded || _isStarting || Block_SAVE || User.IsPrologue()) return;
        DropItem.TakeAll();
        FinishHalfDone();
        StampTime();
        UpdateJObject();
        Writer.Value?.Write(_json, false);
    }

    /// <summary>The game is about to end, or to be put away.</summary>
    internal void SaveBeforeLeaving()
    {
        if (!HasPlayBegun || Hold is SaveHold.Start or SaveHold.Over or SaveHold.Prologue or SaveHold.Lesson) return;
        DropItem.TakeAll();
        FinishHalfDone();
        // What was finished just now may have begun a lesson.
        if (Hold == SaveHold.Lesson) return;
        SaveNow();
        if (IsUnsettled) SaveWhenSettled(updateTime: true, delete: false).Forget();
    }

    /// <summary>Waits for the disk; false when the last save didn't reach it.</summary>
    public static bool FinishWriting() => Writer.Value?.Flush() ?? true;

    /// <summary>Keeps the file as it is now, before something takes the player's goods out of it.</summary>
    public void KeepReplacedFile()
    {
        FinishWriting();
        try
        {
            if (local.IsFileExist()) SafeFile.Write(local.fullPath + ".replaced", File.ReadAllBytes(local.fullPath));
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            LocalSave.LogW($"No copy of {local.fullPath} could be kept: {failure.Message}");
        }
    }

    /// <summary>Makes the text that the next write takes.</summary>
    public void UpdateJObject()
    {
        _json = JsonSerializer.SerializeToUtf8Bytes(UserData, SaveJson.ForFile);
        SaveWitness.Saved();
    }

    public JsonElement ToJObject() => UserData.ToJObject();

    public byte[] ToJsonText()
    {
        SaveWitness.Saved();
        return JsonSerializer.SerializeToUtf8Bytes(UserData, SaveJson.Lean);
    }

    public bool IsPlayingTutorial() => UserTutorial?.IsPlaying() == true;

    public void SetUpdateTime(long time) => User.updateTime = _serverTime = time;

    public long GetUpdateTime() => User.updateTime;

    public void UpdateDeviceID() => User.LastDeviceID = Device.Id;

    /// <summary>Always later than the server's copy: at the next start that would win, and what came since would be lost.</summary>
    private void StampTime()
    {
        User.seenTime = APIManager.GetNowUnixTime();
        User.updateTime = Math.Max(User.seenTime, _serverTime + 1);
    }

    private async Task SaveWhenSettled(bool updateTime, bool delete)
    {
        if (_isSaveOwed && !delete) return;
        _isSaveOwed = true;
        try
        {
            var end = Clock.Time + LongestShow;
            await Delay.Until(() => !IsUnsettled || (Hold == SaveHold.Show && Clock.Time > end));
            FinishHalfDone();
        }
        finally
        {
            _isSaveOwed = false;
        }
        OnSaveData(UserDataType.ALL, force: true, updateTime, delete);
    }

    private void OnWriteFailed(Exception failure)
    {
        LocalSave.LogW($"{local.fullPath} can't be written: {failure.Message}");
        TellOfFailureOnce();
    }

    private void TellOfFailureOnce()
    {
        if (_wasToldOfFailure) return;
        _wasToldOfFailure = true;
        SaveNotices.WriteFailed();
    }

    private sealed class HalfDone(UserDataManager owner, Action rest) : IDisposable
    {
        public void Dispose()
        {
            if (owner._halfDone.Remove(this)) owner.AsOneStep(rest);
        }
    }
}
