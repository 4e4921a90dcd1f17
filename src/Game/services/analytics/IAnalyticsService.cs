namespace Tovrin;

/// <summary>Counts what players do.</summary>
public interface IAnalyticsService
{
    /// <summary>Names this installation; null until known.</summary>
    string? InstallId { get; }

    /// <summary>Settings that can change without a new build.</summary>
    Task<IReadOnlyDictionary<string, string>?> FetchSettingsAsync() => Task.FromResult<IReadOnlyDictionary<string, string>?>(null);

    void SetUserId(string userId) { }

    void SetUserProperty(string name, string text) { }

    void SendEvent(string name, IReadOnlyList<ILogParameter> parameters) { }
}

/// <summary>Tells from where a player came.</summary>
public interface IAttributionService
{
    void Start() { }

    void SetUserId(string userId) { }

    void SendEvent(string name, IReadOnlyDictionary<string, string> values) { }
}

/// <summary>The analytics of a social network.</summary>
public interface ISocialService
{
    void Activate() { }

    void SendEvent(string name) { }

    void SendPurchase(float amount, string currency, string productId) { }
}
