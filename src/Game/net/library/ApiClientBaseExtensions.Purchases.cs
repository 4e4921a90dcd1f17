/*
 * Sends receipts and till orders to paths that all start with "/api/iap", which HttpApiClient
 * treats apart. A status from 1 to 210 is decoded; anything else, a missing answer included, is
 * thrown instead of going through the usual error reactions. Callers therefore have to catch
 * refusals themselves, and a path with another start would lose this.
 */
using System.Text.Json.Nodes;
using Tovrin.Protocol;

namespace Tovrin;

/// <summary>Receipt checks: only their outcome counts.</summary>
public static partial class ApiClientBaseExtensions
{
    public static Task<JsonObject?> CheckBuyableProductAsync(this ApiClientBase client, string productId) =>
        client.RequestAsync<JsonObject>(ApiMethod.Post, "/api/iap/product/check", productId);

    /// <summary>
    /// Differs from GoogleInAppPurchaseAsync only in the "/check" at the end of the path; the
    /// receipt goes out as the same JSON object.
    /// </summary>
    public static Task<JsonObject?> GoogleInAppPurchaseVerifyAsync(this ApiClientBase client, GoogleInAppPurchaseReceipt receipt) =>
        client.RequestAsync<JsonObject>(ApiMethod.Post, "/api/iap/google/check", receipt);

    public static Task<JsonObject?> GoogleInAppPurchaseAsync(this ApiClientBase client, GoogleInAppPurchaseReceipt receipt) =>
        client.RequestAsync<JsonObject>(ApiMethod.Post, "/api/iap/google", receipt);

    /// <summary>
    /// The receipt is plain text here and goes out as a JSON string, not as an object.
    /// </summary>
    public static Task<JsonObject?> AppleInAppPurchaseVerifyAsync(this ApiClientBase client, string receipt) =>
        client.RequestAsync<JsonObject>(ApiMethod.Post, "/api/iap/apple/check", receipt);

    public static Task<JsonObject?> AppleInAppPurchaseAsync(this ApiClientBase client, string receipt) =>
        client.RequestAsync<JsonObject>(ApiMethod.Post, "/api/iap/apple", receipt);

    /// <summary>
    /// Shares the Google receipt type, so a change to that type alters this request too.
    /// </summary>
    public static Task<JsonObject?> OneStoreInAppPurchaseVerifyAsync(this ApiClientBase client, GoogleInAppPurchaseReceipt receipt) =>
        client.RequestAsync<JsonObject>(ApiMethod.Post, "/api/iap/onestore/check", receipt);

    /// <summary>What this account has paid at the till, and never got.</summary>
    public static Task<List<TillReceipt>?> GetTillReceiptsAsync(this ApiClientBase client) => client.RequestAsync<List<TillReceipt>>(ApiMethod.Get, "/api/iap/till");

    public static Task<TillPurse?> GetTillPurseAsync(this ApiClientBase client) => client.RequestAsync<TillPurse>(ApiMethod.Get, "/api/iap/purse");

    /// <summary>Pays with play money, and answers the token that proves it.</summary>
    public static Task<string?> PayAtTillAsync(this ApiClientBase client, TillOrder order) => client.RequestAsync<string>(ApiMethod.Post, "/api/iap/till", order);
}
