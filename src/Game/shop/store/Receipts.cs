using System.Text.Json;
using Tovrin.Protocol;

namespace Tovrin;

/// <summary>The markets' forms of a receipt. Each wraps the token in its own number of texts within texts.</summary>
public static class Receipts
{
    public static string Write(MARKET_TYPE market, string orderId, string productId, string token)
    {
        var purchase = JsonSerializer.Serialize(new JsonData(orderId, productId, token));
        if (market == MARKET_TYPE.ONE_STORE) return purchase;
        var payload = market == MARKET_TYPE.APPLE ? token : JsonSerializer.Serialize(new IAPPayload(purchase, ""));
        return JsonSerializer.Serialize(new IAPReceiptGP(Markets.NameOnServer(market), orderId, payload));
    }

    /// <summary>What the envelope holds; nothing when it can't be read.</summary>
    public static string? Payload(string receipt) => Read<IAPReceiptGP>(receipt)?.Payload;

    public static string Signature(string? payload) => Read<IAPPayload>(payload)?.signature ?? "";

    public static string? SignedText(string? payload) => Read<IAPPayload>(payload)?.json;

    /// <summary>Nothing when it can't be read, or is for another product.</summary>
    public static GoogleInAppPurchaseReceipt? Token(string? purchase, string productId) =>
        Read<JsonData>(purchase) is { purchaseToken.Length: > 0 } paid && paid.productId == productId
            ? new GoogleInAppPurchaseReceipt { ProductId = paid.productId, PurchaseToken = paid.purchaseToken }
            : null;

    private static T? Read<T>(string? text) where T : class
    {
        try
        {
            return text is null ? null : JsonSerializer.Deserialize<T>(text);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private sealed record IAPReceiptGP(string? Store, string? TransactionID, string? Payload);

    private sealed record IAPPayload(string? json, string? signature);

    private sealed record JsonData(string? orderId, string? productId, string? purchaseToken);
}
