namespace Tovrin;

/// <summary>The start: the game in the file, the copy beside it, or a new player.</summary>
public sealed partial class UserDataManager
{
    private static readonly Held<ReadAhead<UserDatas?>> Ahead = new(() => new(ReadGame));

    private readonly LocalSaveAnticheat local = new();
    private BlockSaveUserDataFlag? _blockSaveUserDataFlag;

    /// <summary>Lasts while the player reads what became of a damaged file; for ever, if the game can't go on. The start waits for it.</summary>
    public Task LoadNotice { get; private set; } = Task.CompletedTask;

    /// <summary>The file is read while the title shows.</summary>
    public static void ExpectGame()
    {
        if (DataFolder.File(FILE_NAME) is var path && File.Exists(path)) Ahead.Value.Begin(path);
    }

    /// <summary>Needs the tables and the server's clock.</summary>
    public void Initialize(BlockSaveUserDataFlag blockSaveUserDataFlag)
    {
        _blockSaveUserDataFlag = blockSaveUserDataFlag;
        Preferences.WriteFailed = () => MainThread.Post(TellOfFailureOnce);
        OnLoadData();
    }

    public UserDatas OnLoadData()
    {
        FinishWriting();
        Writer.Value = null;
        local.Open(FILE_NAME, FILE_VERSION, isEncryption: true);
        try
        {
            var wasDamaged = local.IsFileExist() || File.Exists(local.FormerPath);
            if (!TryStartFrom(local.fullPath))
            {
                var isRestored = TryStartFrom(local.FormerPath);
                if (!isRestored) StartNewGame();
                if (wasDamaged) LoadNotice = SaveNotices.FileDamagedAsync(isRestored);
            }
            Writer.Value = new SaveWriter(local, OnWriteFailed);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            // A game may still be in that file: nothing is written over it, here or on the server.
            LocalSave.LogE($"{local.fullPath} can't be set aside: {failure.Message}");
            _blockSaveUserDataFlag?.SetBlock();
            StartNewGame();
            LoadNotice = SaveNotices.FileStuckAsync();
        }
        return UserData;
    }

    /// <summary>A new player in place of whatever was loaded. Without <see cref="Initialize"/> the game lives in memory only.</summary>
    public static void StartNewGame()
    {
        UserData = new UserDatas();
        UserData.CreateDatas();
        UserData.OnStart();
    }

    /// <summary>The account is deleted or blocked: nothing of its game stays.</summary>
    public void InitDatas()
    {
        if (IsLoaded) AsOneStep(UserData.CreateDatas);
    }

    public void ClearPrologue() => AsOneStep(UserData.ClearPrologue);

    /// <summary>A file that doesn't give a playable game is set aside, never written over.</summary>
    private bool TryStartFrom(string path)
    {
        if (!File.Exists(path)) return false;
        try
        {
            _isStarting = true;
            UserData = Ahead.Value.Take(path) ?? throw new InvalidDataException("It holds no game.");
            UserData.ToDatas();
            if (User.IsPrologue()) UserData.InitDatas();
            UserData.OnStart();
            return true;
        }
        catch (Exception error)
        {
            LocalSave.LogW($"{path} can't be loaded: {error}");
            SetAside(path);
            return false;
        }
        finally
        {
            _isStarting = false;
        }
    }

    /// <summary>Any thread may.</summary>
    private static UserDatas? ReadGame(string path)
    {
        var file = new LocalSaveAnticheat();
        file.Init(FILE_NAME, FILE_VERSION, isEncryption: true);
        return file.Load<UserDatas>(path);
    }

    private static void SetAside(string path)
    {
        var name = $"{path}.bad-{DeviceTime.Now.UtcDateTime:yyyyMMdd-HHmmss}";
        var free = name;
        for (var number = 2; File.Exists(free); number++) free = $"{name}-{number}";
        File.Move(path, free);
    }
}
