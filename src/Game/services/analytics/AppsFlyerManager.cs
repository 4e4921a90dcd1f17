using System.Text.RegularExpressions;

namespace Tovrin;

/// <summary>Attribution: it exists from the moment the player has accepted the terms, and gets no event before.</summary>
public sealed partial class AppsFlyerManager : Singleton<AppsFlyerManager>
{
    /// <summary>The service takes calls from the first moment, and keeps them until it has started.</summary>
    public bool IsInitialized => true;

    public void Initialize()
    {
        Services.Attribution.SetConsent(dataUsage: true, adPersonalization: true);
        Services.Attribution.Start();
        FirebaseManager.Instance.TokenReceived -= OnTokenReceived;
        FirebaseManager.Instance.TokenReceived += OnTokenReceived;
    }

    public void OnTokenReceived(string token) => Services.Attribution.SetUninstallToken(token);

    public void SetUserID(string userId) => Services.Attribution.SetUserId(userId);

    public void SendEvent(string name) => SendEvent(name, new Dictionary<string, string>());

    public void SendEvent(string name, IReadOnlyDictionary<string, string> values) => Services.Attribution.SendEvent(name, values);

    public void SendIAPEvent(StoreProduct product) => SendEvent("af_revenue", new Dictionary<string, string>
    {
        ["af_content_id"] = product.Id,
        ["af_content_type"] = product.Type,
        ["af_revenue"] = GetRealNumber(product.Price),
        ["af_currency"] = product.Currency,
    });

    /// <summary>The number in a price; a text without digits stays as it is.</summary>
    public static string GetRealNumber(string price)
    {
        var plain = price.Replace(",", "", StringComparison.Ordinal);
        return Amount().Match(plain) is { Success: true } amount ? amount.Value : plain;
    }

    [GeneratedRegex(@"[0-9]*\.*[0-9]+")]
    private static partial Regex Amount();
}
