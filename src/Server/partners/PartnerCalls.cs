/*
 * Lets players team up for a season, report scores and see their partners' scores. Each route does
 * its work inside one call.Write and, except for setaicount, answers with the squad as Get then
 * finds it. Two players are joined by two mirrored rows in partners, one for each side with its
 * own score, while a rival gets a single row and a score worked out from the time passed. The
 * season of the route selects the rows; the type plays no part in the queries.
 */
using System.Text.Json.Nodes;
using Tovrin.Protocol;

namespace Tovrin.Server;

/// <summary>
/// Players who enter each other's squad by an invitation key. A neighbour from the rankings can be invited by name, and plays along.
/// </summary>
internal static class PartnerCalls
{
    private const int SquadSize = 3;
    /// <summary>
    /// Eight signs out of 32 make 2^40 keys, about 1.1 trillion.
    /// </summary>
    private const int KeyLength = 8;

    /// <summary>Far above what the dice can bring. The partner is rewarded by the sum of both.</summary>
    private const int MostPoints = 1_000_000;

    public static void Map(Api api)
    {
        // This reading call takes a write as well, because Get stores an invitation key for a
        // player who has none yet.
        api.Player("GET", "/api/partnerevent/{type}/{season}", async call => await call.Write(data => Get(data, call)));

        api.Player("PUT", "/api/partnerevent/setpartner/{type}/{season}", async call =>
        {
            var (key, most) = (call.Query("partnerUKey").Trim(), call.QueryNumber("maxCount"));
            return await call.Write(data =>
            {
                // Enter comes first so that the answer already shows the new partner. If it
                // refuses, Get isn't reached.
                Enter(data, call, key, most);
                return Get(data, call);
            });
        });

        api.Player("PUT", "/api/partnerevent/score/{type}/{season}", async call =>
        {
            var (partner, score) = (call.Query("partnerUserId"), call.QueryNumber("score"));
            return await call.Write(data =>
            {
                // A score outside 0 to 1,000,000 is passed over without an error, and the answer
                // shows the stored one. The new score replaces the old instead of adding to it,
                // and only the caller's own row changes; the partner reads it through the join in
                // Get.
                if (score is >= 0 and <= MostPoints) data.Run("UPDATE partners SET score = ?4 WHERE season = ?1 AND account = ?2 AND partner = ?3", call.Route("season"), call.Account, partner, score);
                return Get(data, call);
            });
        });

        api.Player("PUT", "/api/partnerevent/setaicount/{type}/{season}", async call =>
        {
            var members = call.QueryNumber("aiCount");
            return await call.Write(data =>
            {
                // The number told here is what Enter compares with the squad size when somebody
                // else wants to join this player.
                data.Run(
                    "INSERT INTO squads (season, account, members) VALUES (?1, ?2, ?3) ON CONFLICT (season, account) DO UPDATE SET members = ?3",
                    call.Route("season"), call.Account, members);
                return Empty.Instance;
            });
        });
    }

    private static void Enter(Session data, Call call, string key, int most)
    {
        var season = call.Route("season");
        if (key == Key(data, call.Account) || key.Any(char.IsWhiteSpace))
            throw new Refusal(ErrorCode.INVALID_UKEY, "The key is no invitation.");
        // Stored keys have only capital letters and digits, so a key typed in small letters is
        // found too. Accounts go before rivals. From here on, partner holds an account id for a
        // player and a name for a rival.
        var partner = data.Text("SELECT id FROM accounts WHERE invitation = ?1 AND deleted IS NULL", key.ToUpperInvariant())
            ?? Rivals.ByName(key)?.Name
            ?? throw new Refusal(ErrorCode.NOT_FOUND, "Nobody has this key.");
        if (data.Number("SELECT COUNT(*) FROM partners WHERE season = ?1 AND account = ?2 AND partner = ?3", season, call.Account, partner) > 0)
            throw new Refusal(ErrorCode.ALREADY_PARTNER, "They are partners already.");
        var isRival = Rivals.ByName(partner) is not null;
        // The caller's limit is the smaller of maxCount and 3, so the request can lower it but not
        // raise it. For the other player the larger of two counts decides: with 1 partner row but
        // 3 members told through setaicount, the squad is full. Rivals have no limit.
        if (Partners(call.Account) >= Math.Min(most, SquadSize) || (!isRival && Math.Max(Partners(partner), Squad(partner)) >= SquadSize))
            throw new Refusal(ErrorCode.FULL, "One of the squads is full.");
        Add(call.Account, partner);
        // Without the mirrored row the other player wouldn't see the caller, and the join in Get
        // would find no score for either partner's view of the other.
        if (!isRival) Add(partner, call.Account);

        long Partners(string account) => data.Number("SELECT COUNT(*) FROM partners WHERE season = ?1 AND account = ?2", season, account);

        long Squad(string account) => data.Number("SELECT members FROM squads WHERE season = ?1 AND account = ?2", season, account);

        void Add(string account, string other) =>
            data.Run("INSERT INTO partners (season, account, partner, time) VALUES (?1, ?2, ?3, ?4)", season, account, other, call.Now);
    }

    private static PartnerEventInfo Get(Session data, Call call) => new()
    {
        uKey = Key(data, call.Account),
        partners = data.All(
            """
            SELECT p.partner, p.score, p.time, other.score, s.name, s.summary FROM partners p
            LEFT JOIN partners other ON other.season = p.season AND other.account = p.partner AND other.partner = p.account
            LEFT JOIN summaries s ON s.account = p.partner
            WHERE p.season = ?1 AND p.account = ?2 ORDER BY p.rowid
            """,
            row =>
            {
                // A rival's score is computed at each reading and not stored. If Draw gives 0.5,
                // one throw takes 10800 seconds, so 86400 seconds after joining there are 8 throws
                // and 80 points. The division drops the unfinished throw, and Math.Max keeps a
                // clock behind the joining time from giving a negative score.
                var rival = Rivals.ByName(row.GetString(0));
                return new PartnerInfo
                {
                    userId = row.GetString(0),
                    myScore = row.GetInt32(1),
                    partnerScore = rival is null ? (row.IsDBNull(3) ? 0 : row.GetInt32(3)) : Played(rival, Math.Max(0, call.Now - row.GetInt64(2))),
                    userName = rival?.Name ?? (row.IsDBNull(4) ? "" : row.GetString(4)),
                    Summary = JsonNode.Parse(rival?.Summary ?? (row.IsDBNull(5) ? "{}" : row.GetString(5))),
                };
            },
            call.Route("season"), call.Account),
    };

    /// <summary>A neighbour throws the dice every few hours.</summary>
    private static int Played(Rival rival, long seconds) => (int)(seconds / (long)(7200 + (7200 * rival.Draw("dice")))) * 10;

    /// <summary>
    /// Makes the key when it is first asked for and returns the same one afterwards, so it must run
    /// inside a write. The column is UNIQUE: should a new key already belong to somebody, the
    /// update fails and the two don't share it.
    /// </summary>
    private static string Key(Session data, string account)
    {
        if (data.Text("SELECT invitation FROM accounts WHERE id = ?1", account) is { } known) return known;
        // Letters and digits that nobody confuses when reading them out.
        var key = System.Security.Cryptography.RandomNumberGenerator.GetString("ABCDEFGHJKLMNPQRSTUVWXYZ23456789", KeyLength);
        data.Run("UPDATE accounts SET invitation = ?2 WHERE id = ?1", account, key);
        return key;
    }
}
