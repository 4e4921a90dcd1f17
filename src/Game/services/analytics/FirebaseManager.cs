namespace Tovrin;

/// <summary>Analytics, messages from afar, and the settings that can change without a new build. Every table asks here for its set, so it works before all else.</summary>
public sealed partial class FirebaseManager : Singleton<FirebaseManager>
{
    private readonly Dictionary<string, string> remoteValueDictionary = new() { ["tIndex"] = "0", ["rPkg"] = "" };
    private DependencyStatus dependencyStatus = DependencyStatus.UnavailableOther;

    /// <summary>The number of the table set that the game reads, whatever the remote settings say.</summary>
    public int TableIndex => 0;

    public bool PubBtn => remoteValueDictionary.GetValueOrDefault("pBtn") is "true" or "1";

    public bool IsInitialized => dependencyStatus == DependencyStatus.Available;

    public string? InstallID => Services.Analytics.InstallId;

    /// <summary>Hears the token under which messages reach this installation.</summary>
    public event Action<string>? TokenReceived;

    /// <summary>The start waits for it; without an answer the settings stay as they are.</summary>
    public async Task Initialize()
    {
        try
        {
            dependencyStatus = await Services.Analytics.CheckDependenciesAsync();
            if (!IsInitialized) Log.Error($"The analytics service cannot run here: {dependencyStatus}");
            Services.Analytics.Listen(OnTokenReceived, OnMessageReceived);
            if (await Services.Analytics.FetchSettingsAsync() is { } fetched) Merge(fetched);
        }
        catch (Exception failure) when (failure is HttpRequestException or IOException or OperationCanceledException)
        {
            Log.Error($"@@@@ Unsuccessful : LastFetchStatus: Failure : {failure.Message}");
        }
    }

    public void OnTokenReceived(string token) => TokenReceived?.Invoke(token);

    public void OnMessageReceived(CloudMessage message)
    {
        if (message.Notification is var (title, body)) Log.Info($"Message from {message.From}: {title}: {body}");
    }

    public void SetUserID(string userId)
    {
        Services.Analytics.SetUserId(userId);
        AppsFlyerManager.Instance.SetUserID(userId);
    }

    public void SetUserEmail(string? email)
    {
        if (!string.IsNullOrEmpty(email)) Services.Analytics.MeasureConversion(NormalizeOnDeviceConversionEmail(email));
    }

    /// <summary>Spellings that people mix up count as one address.</summary>
    public static string NormalizeOnDeviceConversionEmail(string email)
    {
        var (address, domains) = (email.ToLowerInvariant(), QuenrikSDK.Settings.MailDomains);
        if (domains.Legacy.Length > 0 && address.EndsWith('@' + domains.Legacy, StringComparison.Ordinal)) address = address[..^domains.Legacy.Length] + domains.Current;
        var name = address.Split('@')[0];
        var plain = name.Where(static letter => letter != '.').Select(static letter => letter switch { 'i' or '1' => 'l', '0' => 'o', '2' => 'z', '5' => 's', _ => letter });
        return string.Concat(plain) + address[name.Length..];
    }

    public void SendEvent(string name, IReadOnlyList<ILogParameter>? parameters = null) => Services.Analytics.SendEvent(name, parameters ?? []);

    public void SetUserProperty(string name, string text) => Services.Analytics.SetUserProperty(name, text);

    private void Merge(IReadOnlyDictionary<string, string> fetched)
    {
        foreach (var (key, value) in fetched) remoteValueDictionary[key] = value;
        if (!remoteValueDictionary.ContainsKey("tIndex")) Log.Error("@@@@ NOT CONTAIN TABLE");
        if (!remoteValueDictionary.ContainsKey("pBtn")) Log.Error("@@@@ NOT CONTAIN Pub Btn");
    }
}
