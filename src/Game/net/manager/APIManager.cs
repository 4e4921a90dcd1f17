namespace Tovrin;

/// <summary>
/// The game's one gateway to its server: both clients, the clock, who the player is there, and whether a request runs.
/// </summary>
public sealed partial class APIManager : MonoSingletonWithCreateDontDestory<APIManager>, IApiManager
{
    /// <summary>The nickname of a player who has chosen none.</summary>
    public const string NO_NICKNAME = "NONE";

    private readonly ObjectSetFlag _asyncFlag = new();
    private HttpApiClient? apiClient;
    private HttpApiClient? instanceApiClient;
    private BlockSaveUserDataFlag? _blockSaveUserDataFlag;
    private bool _asyncServer;

    /// <summary>Keeps the player's tokens.</summary>
    public HttpApiClient ApiClient => apiClient ?? throw new InvalidOperationException("The server connection isn't built yet.");

    /// <summary>Signs in on the side, to look at another account.</summary>
    public HttpApiClient InstanceApiClient => instanceApiClient ?? throw new InvalidOperationException("The server connection isn't built yet.");

    /// <summary>Whether a server request runs. Setting it touches only the plain switch, not the owners' keys; prefer a scope.</summary>
    public bool AsynServer
    {
        get => _asyncServer || _asyncFlag.IsOn;
        set => _asyncServer = value;
    }

    /// <summary>The account's id on the server.</summary>
    public string? UserID { get; private set; }

    public bool IsSignedIn => !string.IsNullOrEmpty(apiClient?.AccessToken);

    /// <summary>The name in the rankings.</summary>
    public string? Nickname { get; set; }

    /// <summary>The credential of the last attempt to link an account.</summary>
    public string? ConnectToken { get; private set; }

    /// <summary>Before any request, and once.</summary>
    public void Initialize(IApiLogger apiClientLogger, ServerClock clock, BlockSaveUserDataFlag blockSaveUserDataFlag, IHttpApiCommonErrorProcessor commonErrorProcessor)
    {
        ServerClock = clock;
        _blockSaveUserDataFlag = blockSaveUserDataFlag;
        apiClient = new HttpApiClient(ServerAddresses.Game, apiClientLogger, commonErrorProcessor, blockSaveUserDataFlag, instant: false);
        instanceApiClient = new HttpApiClient(ServerAddresses.Game, apiClientLogger, commonErrorProcessor, blockSaveUserDataFlag, instant: true);
    }

    public void SetAsyncServer(object key) => _asyncFlag.Set(key);

    public void UnsetAsyncServer(object key) => _asyncFlag.Unset(key);

    /// <summary>Goes on at once for a player who has a name; any other is asked for one first.</summary>
    public void SetNickname(Action? onRefresh)
    {
        if (Nickname == NO_NICKNAME) UIStateManager.Send(EventMessageKeys.OpenPortraitPopup, UIPortraitPopupParam.Create(true, onRefresh));
        else onRefresh?.Invoke();
    }

    /// <summary>A request runs until the scope is disposed.</summary>
    internal ObjectSetFlagScope Busy() => _asyncFlag.CreateScope(new object());
}
