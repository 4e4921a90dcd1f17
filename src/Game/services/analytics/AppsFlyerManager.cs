using System.Globalization;
using System.Text.RegularExpressions;

namespace Tovrin;

/// <summary>Attribution: it exists from the moment the player has accepted the terms, and gets no event before.</summary>
public sealed partial class AppsFlyerManager : Singleton<AppsFlyerManager>
{
    public void Initialize() => Services.Attribution.Start();

    public void SetUserID(string userId) => Services.Attribution.SetUserId(userId);

    public void SendEvent(string name, IReadOnlyDictionary<string, string> values) => Services.Attribution.SendEvent(name, values);

    /// <param name="price">As the store shows it.</param>
    public void SendIAPEvent(string productId, string productType, string price, string currency) => SendEvent("af_revenue", new Dictionary<string, string>
    {
        ["af_content_id"] = productId,
        ["af_content_type"] = productType,
        ["af_revenue"] = GetRealNumber(price),
        ["af_currency"] = currency,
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

/// <summary>The analytics of a social network; from the terms on, like attribution.</summary>
public sealed class FacebookManager : Singleton<FacebookManager>
{
    public void Initialize() => Services.Social.Activate();

    public void SendEvent(string name) => Services.Social.SendEvent(name);

    public void SendIAPEvent(string productId, string price, string currency) => Services.Social.SendPurchase(
        float.TryParse(AppsFlyerManager.GetRealNumber(price), CultureInfo.InvariantCulture, out var amount) ? amount : 0, currency, productId);
}
