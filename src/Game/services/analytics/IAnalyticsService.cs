namespace Tovrin;

/// <summary>Counts what players do.</summary>
public interface IAnalyticsService
{
    /// <summary>Names this installation; null until known.</summary>
    string? InstallId { get; }

    Task<DependencyStatus> CheckDependenciesAsync() => Task.FromResult(DependencyStatus.Available);

    /// <summary>From now on it tells of this installation's token, and of messages sent to it.</summary>
    void Listen(Action<string> onToken, Action<CloudMessage> onMessage) { }

    void MeasureConversion(string email) { }

    /// <summary>Settings that can change without a new build.</summary>
    Task<IReadOnlyDictionary<string, string>?> FetchSettingsAsync() => Task.FromResult<IReadOnlyDictionary<string, string>?>(null);

    void SetUserId(string userId) { }

    void SetUserProperty(string name, string text) { }

    void SendEvent(string name, IReadOnlyList<ILogParameter> parameters) { }
}

/// <summary>Tells from where a player came.</summary>
public interface IAttributionService
{
    void SetConsent(bool dataUsage, bool adPersonalization) { }

    void Start() { }

    void SetUninstallToken(string token) { }

    /// <summary>One of the two is called, with the service's words.</summary>
    void Validate(ReceiptClaim claim, Action<string> validated, Action<string> failed) => failed("There is no attribution service");

    void SetUserId(string userId) { }

    void SendEvent(string name, IReadOnlyDictionary<string, string> values) { }
}

/// <summary>The analytics of a social network.</summary>
public interface ISocialService
{
    void Activate() { }

    void SendEvent(string name) { }

    void SendPurchase(float amount, string currency, string productId, string packageName) { }
}

/// <summary>Whether the service can run on this device. The numbers in between are its own reasons why not.</summary>
public enum DependencyStatus { Available = 0, UnavailableOther = 7 }

public sealed record CloudMessage(string From, (string Title, string Body)? Notification);

/// <summary>A purchase as its store has signed it.</summary>
public sealed record ReceiptClaim(string LicenceKey, string Signature, string Purchase, string Price, string Currency);
