/*
 * Reads and updates partner events, with all values in the path and query and no body. For some
 * refusals HttpApiClient shows a toast and still returns the error body read as the answer type,
 * so a result that is not null may stand for a refusal.
 */
using Tovrin.Protocol;

namespace Tovrin;

public static partial class ApiClientExtensions
{
    public static Task<PartnerEventInfo?> GetPartnervent(this ApiClientBase client, string type, string season) =>
        client.RequestAsync<PartnerEventInfo>(ApiMethod.Get, $"/api/partnerevent/{type}/{season}");

    /// <summary>
    /// Invariant formatting keeps maxCount the same in every culture, and escaping turns a season
    /// "a b" into "a%20b".
    /// </summary>
    public static Task<PartnerEventInfo?> PutPartnerevent(this ApiClientBase client, string type, string season, PutPartnerEventInfo info) =>
        client.RequestAsync<PartnerEventInfo>(
            ApiMethod.Put,
            FormattableString.Invariant($"/api/partnerevent/setpartner/{Escape(type)}/{Escape(season)}?partnerUKey={Escape(info.partnerUKey)}&maxCount={info.maxCount}"));

    public static Task<PartnerEventInfo?> PutPartnereventScore(this ApiClientBase client, string type, string season, PutPartnerEventScore info) =>
        client.RequestAsync<PartnerEventInfo>(
            ApiMethod.Put,
            FormattableString.Invariant($"/api/partnerevent/score/{Escape(type)}/{Escape(season)}?partnerUserId={Escape(info.partnerUserId)}&score={info.score}"));

    public static Task PutPatnerAiCount(this ApiClientBase client, string type, string season, int count) =>
        client.RequestAsync<Empty>(
            ApiMethod.Put, FormattableString.Invariant($"/api/partnerevent/setaicount/{Escape(type)}/{Escape(season)}?aiCount={count}"));

    /// <summary>
    /// Null becomes empty text, because EscapeDataString throws on null; the parameter then stays
    /// in the query without a value.
    /// </summary>
    private static string Escape(string? text) => Uri.EscapeDataString(text ?? "");
}
