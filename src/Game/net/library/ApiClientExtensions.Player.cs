/*
 * Loads and saves the player's record and summary, and fetches coupons and point entries. Whether
 * an answer gets unpacked depends on a response header that HttpApiClient checks, not on "gzip" in
 * the path.
 */
using Tovrin.Protocol;

namespace Tovrin;

/// <summary>The player's stored game and what others see of the player.</summary>
public static partial class ApiClientExtensions
{
    public static Task<PlayerRecord?> GetPlayerAsync(this ApiClientBase client) => client.RequestAsync<PlayerRecord>(ApiMethod.Get, "/api/player/gzip");

    public static Task<PlayerRecord?> GetPlayerExcludePlayDataAsync(this ApiClientBase client) =>
        client.RequestAsync<PlayerRecord>(ApiMethod.Get, "/api/player/gzip?excludePlayData=true");

    /// <summary>
    /// Packs the request itself: the object becomes JSON, then compressed Base64, and that text is
    /// sent as a JSON string. Null can mean a signature mismatch, for which HttpApiClient updates
    /// the signature and returns default.
    /// </summary>
    public static Task<SavePlayDataResponse?> PutPlayerAsync(this ApiClientBase client, PutPlayDataRequest request) =>
        client.RequestAsync<SavePlayDataResponse>(ApiMethod.Put, "/api/player/gzip", ApiClientBase.JsonSerializeToCompressedBase64(request));

    public static Task<SavePlayDataResponse?> PatchPlayerAsync(this ApiClientBase client, PatchPlayDataRequest request) =>
        client.RequestAsync<SavePlayDataResponse>(ApiMethod.Patch, "/api/player", request, ApiOption.Compressed);

    public static Task PutPlayerSummaryAsync(this ApiClientBase client, PlayerSummary summary) =>
        client.RequestAsync<Empty>(ApiMethod.Put, "/api/player/summary", summary);

    public static Task<PlayerSummary?> GetPlayerSummaryAsync(this ApiClientBase client) =>
        client.RequestAsync<PlayerSummary>(ApiMethod.Get, "/api/player/summary");

    public static Task<Coupon?> GetCouponAsync(this ApiClientBase client, string missionId) =>
        client.RequestAsync<Coupon>(ApiMethod.Get, "/api/Coupon?missionID=" + missionId);

    public static Task<List<PointPubRequest>?> GetPointPubAsync(this ApiClientBase client) =>
        client.RequestAsync<List<PointPubRequest>>(ApiMethod.Get, "/api/PointPub/getlist");

    /// <summary>
    /// Repeats the key for each id: 3 and 7 give "ids=3&amp;ids=7". With no ids the request is
    /// still sent, with an empty query.
    /// </summary>
    public static Task PutPointPubAsync(this ApiClientBase client, IEnumerable<int> ids) =>
        client.RequestAsync<Empty>(ApiMethod.Put, "/api/PointPub/recv?" + string.Join('&', ids.Select(id => FormattableString.Invariant($"ids={id}"))));
}
