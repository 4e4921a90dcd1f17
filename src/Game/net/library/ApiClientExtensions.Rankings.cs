/*
 * Reads and writes ranking boards through the client's RequestAsync, addressing each board by
 * league and season in the path. Ordinary boards also carry a version joined straight to
 * "ranking", as in /api/rankingV1/DR_L/5, while the abyss boards have a path of their own without
 * one. Nothing is caught or cached here, so callers handle failures and keep the views.
 */
using Tovrin.Protocol;

namespace Tovrin;

public static partial class ApiClientExtensions
{
    /// <summary>Answers rank and best score after the upload.</summary>
    public static Task<PlayerRankingScore?> PutRankingScoreAsync(this ApiClientBase client, string version, string league, string season, int score, bool returnRank = true) =>
        client.RequestAsync<PlayerRankingScore>(
            ApiMethod.Put,
            returnRank ? $"/api/ranking{version}/{league}/{season}?returnRank=true" : $"/api/ranking/{league}/{season}",
            new PutRankingScoreRequest { Score = score });

    /// <summary>
    /// An empty answer throws InvalidDataException, which IsNoAnswer counts as a missing answer;
    /// null comes back only when the view has no place for the player.
    /// </summary>
    public static async Task<PlayerRankingScore?> GetMyRankingAsync(this ApiClientBase client, string version, string league, string season) =>
        (await client.RequestAsync<RankingView>(ApiMethod.Get, $"/api/ranking{version}/{league}/{season}")
            ?? throw new InvalidDataException($"No ranking of {league}, season {season}.")).PlayerRank;

    public static async Task<RankingView?> GetRankingsBase64Async(this ApiClientBase client, string version, string league, string season, int page, bool getAllMembers)
    {
        // The answer is a string holding the view as compressed Base64 JSON, unpacked below only
        // if it isn't null. Invariant formatting keeps the numbers in the path independent of the
        // device's language.
        var packed = await client.RequestAsync<string>(
            ApiMethod.Get, FormattableString.Invariant($"/api/ranking{version}/{league}/{season}/base64?page={page}&getAllMembers={getAllMembers}"));
        return packed is null ? null : ApiClientBase.JsonDeserializeFromCompressedBase64<RankingView>(packed);
    }

    public static Task<List<RankingEntry>?> GetRankingsLotteryAsync(this ApiClientBase client, string version, string league, string season, int count) =>
        client.RequestAsync<List<RankingEntry>>(ApiMethod.Get, FormattableString.Invariant($"/api/ranking{version}/{league}/{season}/Lottery?count={count}"));

    public static Task<PlayerRankingScore?> PutAbyssRankingScoreAsync(this ApiClientBase client, string league, string season, PutRankingWorldRequest info) =>
        client.RequestAsync<PlayerRankingScore>(ApiMethod.Put, $"/api/worldranking/{league}/{season}?returnRank=true", info);

    /// <summary>Also answers the scores held at ranks 101, 1001 and 5001.</summary>
    public static Task<RankingWorldView?> GetAbyssRankingsAsync(this ApiClientBase client, string league, string season) =>
        client.RequestAsync<RankingWorldView>(ApiMethod.Get, $"/api/worldranking/{league}/{season}/?rankScores=101&rankScores=1001&rankScores=5001");
}
