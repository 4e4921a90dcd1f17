/*
 * Sends a purchase to the server by PATCH, with one endpoint for each of three stores. The methods
 * differ only in path and request type: they share one answer type, which may be null, and leave a
 * failed request's exception to the caller.
 */
using Tovrin.Protocol;

namespace Tovrin;

/// <summary>Grant a verified purchase and store the matching change of the game in one request.</summary>
public static partial class ApiClientExtensions
{
    public static Task<SavePlayDataResponse?> GoogleInAppPurchasePatchAsync(this ApiClientBase client, GoogleInAppPurchasePatchRequest request) =>
        client.RequestAsync<SavePlayDataResponse>(ApiMethod.Patch, "/api/iap/google", request);

    public static Task<SavePlayDataResponse?> AppleInAppPurchasePatchAsync(this ApiClientBase client, AppleInAppPurchasePatchRequest request) =>
        client.RequestAsync<SavePlayDataResponse>(ApiMethod.Patch, "/api/iap/apple", request);

    public static Task<SavePlayDataResponse?> OneStoreInAppPurchasePatchAsync(this ApiClientBase client, OneStoreInAppPurchasePatchRequest request) =>
        client.RequestAsync<SavePlayDataResponse>(ApiMethod.Patch, "/api/iap/onestore", request);
}
