namespace Tovrin;

/// <summary>Analytics and the settings that can change without a new build. Every table asks here for its set, so it works before all else.</summary>
public sealed partial class FirebaseManager : Singleton<FirebaseManager>
{
    private IReadOnlyDictionary<string, string> _remoteValues = new Dictionary<string, string>();

    /// <summary>The number of the table set that the game reads.</summary>
    public int TableIndex => 0;

    public bool PubBtn => _remoteValues.GetValueOrDefault("pBtn") is "true" or "1";

    public string? InstallID => Services.Analytics.InstallId;

    /// <summary>The start waits for it; without an answer the settings stay as they are.</summary>
    public async Task Initialize()
    {
        try
        {
            _remoteValues = await Services.Analytics.FetchSettingsAsync() ?? _remoteValues;
        }
        catch (Exception failure) when (failure is HttpRequestException or IOException or OperationCanceledException)
        {
            Log.Error($"@@@@ Unsuccessful : {failure.Message}");
        }
    }

    public void SetUserID(string userId)
    {
        Services.Analytics.SetUserId(userId);
        AppsFlyerManager.Instance.SetUserID(userId);
    }

    public void SendEvent(string name, IReadOnlyList<ILogParameter>? parameters = null) => Services.Analytics.SendEvent(name, parameters ?? []);

    public void SetUserProperty(string name, string text) => Services.Analytics.SetUserProperty(name, text);
}
