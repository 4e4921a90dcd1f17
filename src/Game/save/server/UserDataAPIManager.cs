using System.Text.Json;
using Tovrin.Protocol;

namespace Tovrin;

/// <summary>
/// Brings changes to the server, strictly one after the other. It knows the copy that the server last acknowledged; each save sends
/// the difference to it, and a refused save is taken back.
/// </summary>
public sealed partial class UserDataAPIManager : Singleton<UserDataAPIManager>
{
    private static readonly JsonElement Nothing = JsonSerializer.SerializeToElement(Empty.Instance);

    private readonly List<ulong> _reserveRequests = [];
    private IHttpApiCommonErrorProcessor _errorProcessor = null!;
    private BlockSaveUserDataFlag _blockSaveUserDataFlag = null!;
    private ServerClock _clock = null!;
    private IApiManager _apiManager = null!;
    private IUserDataManager _userDataManager = null!;
    private IUIManager _uiManager = null!;
    private ulong _lastRequestIndex;

    /// <summary>Unix seconds of the last attempt.</summary>
    public long LastServerSaveTime { get; private set; }

    public string? LastSignature { get; private set; }

    /// <summary>What the server last acknowledged; nothing before the first load or upload.</summary>
    public JsonElement? LastPlayData { get; private set; }

    /// <summary>
    /// Whether this account's copy was read, or the server said that there is none. Before that nothing is sent:
    /// the game on this device could belong to another account.
    /// </summary>
    public bool IsCopyKnown { get; private set; }

    public void Initialize(
        IHttpApiCommonErrorProcessor errorProcessor, BlockSaveUserDataFlag blockSaveUserDataFlag,
        ServerClock clock, IApiManager apiManager, IUserDataManager userDataManager, IUIManager uiManager, IPlatformIAPProcessor? platformIAPProcessor = null)
    {
        _errorProcessor = errorProcessor;
        _blockSaveUserDataFlag = blockSaveUserDataFlag;
        _clock = clock;
        _apiManager = apiManager;
        _userDataManager = userDataManager;
        _uiManager = uiManager;
        _platformIAPProcessor = platformIAPProcessor;
        _rehearsal = null;
        LastServerSaveTime = clock.NowTime();
    }

    public long GetNow() => _clock.NowTime();

    /// <summary>Takes over a copy that was just read. Without data: the account is new.</summary>
    public void UpdatePlayerData(JsonElement? lastPlayData, string? signature)
    {
        (LastPlayData, LastSignature) = (lastPlayData, signature);
        IsCopyKnown = true;
        _isCopyOld = false;
    }

    /// <summary>Another account is about to take this one's place.</summary>
    public void ForgetCopy()
    {
        (LastPlayData, LastSignature) = (null, null);
        IsCopyKnown = false;
    }

    /// <summary>For a change of accounts that may fail.</summary>
    internal object RememberCopy() => (LastPlayData, LastSignature, IsCopyKnown, _isCopyOld);

    internal void PutBackCopy(object? copy) => (LastPlayData, LastSignature, IsCopyKnown, _isCopyOld) = ((JsonElement?, string?, bool, bool))copy!;

    public void UpdateLastSignature(string? signature) => LastSignature = signature;

    /// <summary>Takes the signature that a refusal names as the stored one.</summary>
    public void UpdateSignatureByError(ClientErrorCodeException e) => LastSignature = e.GetMisMatchExpectSignature();

    /// <summary>The save that comes by itself: whatever has changed since the acknowledged copy.</summary>
    public async Task<bool> TryAutoSaveServerDataAsync()
    {
        if (LastPlayData is null || _blockSaveUserDataFlag.Get() || _apiManager.AsynServer || _reserveRequests.Count > 0) return false;
        return await ServerSave.Upload("WORLD_AUTO_SAVE");
    }
}
