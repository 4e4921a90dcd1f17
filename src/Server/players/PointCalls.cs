/*
 * Lists the points a player hasn't taken, marks them as taken, and stores new ones through Send. A
 * row stays in the table after it is taken; the time in its taken column hides it from the list.
 */
using System.Globalization;
using Microsoft.Data.Sqlite;
using Tovrin.Protocol;

namespace Tovrin.Server;

/// <summary>Points of the offer wall that wait for the player.</summary>
internal static class PointCalls
{
    public static void Map(Api api)
    {
        api.Player("GET", "/api/pointpub/getlist", call => Task.FromResult<object?>(call.Read(data => data.All(
            "SELECT id, offer, amount, sent FROM points WHERE account = ?1 AND taken IS NULL ORDER BY id", Grant, call.Account))));

        api.Player("PUT", "/api/pointpub/recv", async call =>
        {
            var ids = call.QueryNumbers("ids");
            return await call.Write(data =>
            {
                // An id that is repeated or already taken keeps its first time, and one of another
                // account matches no row.
                foreach (var id in ids)
                    data.Run("UPDATE points SET taken = ?3 WHERE account = ?1 AND id = ?2 AND taken IS NULL", call.Account, id, call.Now);
                return Empty.Instance;
            });
        });
    }

    public static long Send(Session data, string account, string offer, float amount, long now) => data.Number(
        "INSERT INTO points (account, offer, amount, sent) VALUES (?1, ?2, ?3, ?4) RETURNING id", account, offer, amount, now);

    /// <summary>
    /// Both point fields carry the same amount. The "s" format writes no zone, so the Z is added:
    /// 86400 becomes 1970-01-02T00:00:00Z.
    /// </summary>
    private static PointPubRequest Grant(SqliteDataReader row) => new()
    {
        id = row.GetInt32(0),
        ad_name = row.GetString(1),
        u_pnt = row.GetFloat(2),
        m_pnt = row.GetFloat(2),
        tx_id = $"grant-{row.GetInt32(0)}",
        createdAt = DateTimeOffset.FromUnixTimeSeconds(row.GetInt64(3)).ToString("s", CultureInfo.InvariantCulture) + "Z",
    };
}
