using System.Text.Json;

namespace Tovrin;

/// <summary>What became of the server's copy of the game.</summary>
public enum ServerCopyVerdict
{
    Taken,

    /// <summary>The game on this device is newer, and stays.</summary>
    Outdated,

    /// <summary>The game on this device stays, but must not be saved over the copy.</summary>
    Unreadable,
}

/// <summary>The choice between the game on this device and the server's copy. In doubt the copy wins.</summary>
public sealed partial class UserDataManager
{
    /// <summary>As a copy's time: it wins, and is uploaded afresh.</summary>
    private const long UploadMark = 9999999999;

    /// <summary>The server's copy has taken the place of the loaded game.</summary>
    public event Action? OnLoadedServerData;

    /// <returns>Whether the copy was taken.</returns>
    public bool OnLoadServerData(JsonElement jObject, int version, bool force = false) => ConsiderServerCopy(jObject, version, force) == ServerCopyVerdict.Taken;

    public ServerCopyVerdict ConsiderServerCopy(JsonElement jObject, int version, bool force)
    {
        if (TryRead(jObject) is not { } copy) return ServerCopyVerdict.Unreadable;
        var here = UserData;
        var (copyTime, isUnplayed) = (copy.user.updateTime, copy.user.IsPrologue());
        var isFromElsewhere = !isUnplayed && copy.user.LastDeviceID is { Length: > 0 } device && device != Device.Id;
        var migration = new SaveMigration(version, copy, here);
        var mustWin = force || isFromElsewhere || migration.MustReplace;
        var needsUpload = isFromElsewhere || migration.MustReplace || copyTime == UploadMark || (isUnplayed && copyTime > here.user.updateTime);
        // A save that was under way when the game ended may still arrive, a second later than either.
        if (copyTime != UploadMark) _serverTime = Math.Max(_serverTime, Math.Max(copyTime, here.user.updateTime) + 1);

        migration.ApplyToLocal(here);
        if (!mustWin && !here.user.IsPrologue() && copyTime < here.user.updateTime) return ServerCopyVerdict.Outdated;

        if (mustWin || isUnplayed) KeepReplacedFile();
        if (!TryTakeOver(copy, migration)) return ServerCopyVerdict.Unreadable;
        if (isFromElsewhere) UpdateDeviceID();
        SaveNow();
        // Not waited for: the load itself holds the turn in the queue.
        if (needsUpload) ServerSave.Upload("ON_LOAD_SERVER_DATA").Forget();
        OnLoadedServerData?.Invoke();
        return ServerCopyVerdict.Taken;
    }

    /// <summary>The game of another account, to look at; one that can't be read looks like an empty one.</summary>
    internal static UserDatas ReadOther(JsonElement? playData)
    {
        if (playData is { } json && TryRead(json) is { } game) return game;
        var empty = new UserDatas();
        empty.ConstructDatas();
        return empty;
    }

    private static UserDatas? TryRead(JsonElement playData)
    {
        try
        {
            var root = ReadAnyLayout(playData) ?? throw new InvalidDataException("It holds no game.");
            root.RequireParts();
            return root;
        }
        catch (Exception error)
        {
            Log.Warning($"The server's copy of the game can't be read: {error.Message}");
            return null;
        }
    }

    private static UserDatas? ReadAnyLayout(JsonElement playData)
    {
        try
        {
            return playData.Deserialize<UserDatas>(SaveJson.Lean);
        }
        catch (JsonException)
        {
            return UtilDunmere.LoadPatch(playData.GetRawText());
        }
    }

    /// <summary>The parts reach each other through the manager, so the copy is live while it is set up; if that fails, the former game is again.</summary>
    private bool TryTakeOver(UserDatas copy, SaveMigration migration)
    {
        var former = UserData;
        try
        {
            AsOneStep(() =>
            {
                UserData = copy;
                copy.ToDatas();
                if (copy.user.IsPrologue()) copy.CreateDatas();
                copy.OnStart();
                migration.ApplyToCopy(copy);
                copy.OnStart();
            });
            return true;
        }
        catch (Exception error)
        {
            Log.Warning($"The server's copy of the game can't be started: {error}");
            UserData = former;
            former.user.UpdateLevelStat();
            return false;
        }
    }
}
