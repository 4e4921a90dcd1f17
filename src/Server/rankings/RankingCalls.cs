using System.Globalization;
using System.Text.Json;
using Tovrin.Protocol;

namespace Tovrin.Server;

/// <summary>Boards of players and neighbours. Any league and season opens one.</summary>
internal sealed class RankingCalls(SeasonTables seasons, bool hasNeighbours)
{
    private const int PageSize = 100;

    public void Map(Api api)
    {
        api.Player("PUT", "/api/ranking{version}/{league}/{season}", async call =>
        {
            var score = call.Body<PutRankingScoreRequest>().Score;
            return await call.Write(data => Put(data, call, Open(data, call), score, null));
        });

        api.Player("GET", "/api/ranking{version}/{league}/{season}/base64", async call =>
        {
            var page = call.QueryNumber("page");
            var all = string.Equals(call.Request.Query["getAllMembers"], "True", StringComparison.OrdinalIgnoreCase);
            return ApiClientUtils.CompressToCompressedBase64(Wire.Write(await call.Write(data =>
            {
                var places = Places(data, Open(data, call), call.Now);
                return new RankingView
                {
                    PlayerRank = places.Where(place => place.Account == call.Account).Select(place => new PlayerRankingScore { Rank = place.Rank, Score = place.Score }).FirstOrDefault(),
                    Entries = [.. (all ? places : places.Skip(page * PageSize).Take(PageSize)).Select(place => place.Entry<RankingEntry>())],
                };
            })));
        });

        api.Player("GET", "/api/ranking{version}/{league}/{season}/lottery", async call =>
        {
            var count = call.QueryNumber("count");
            return await call.Write(data =>
            {
                // The draw hangs on the board and the lot alone: everybody who asks sees the same winners.
                var board = Open(data, call);
                return Places(data, board, call.Now).OrderBy(place => new Rival(place.Lot ?? place.Name, 0).Draw(board.Id + "/lottery"))
                    .Take(count).Select(place => place.Entry<RankingEntry>()).ToList();
            });
        });

        api.Player("PUT", "/api/worldranking/{league}/{season}", async call =>
        {
            var request = call.Body<WorldScore>();
            var info = request.InfoJson.ValueKind is JsonValueKind.Object or JsonValueKind.Null
                ? Limits.Shown(request.InfoJson.GetRawText(), "InfoJson")
                : throw Call.Missing("an InfoJson");
            // The other players' games show the name in it. Who has none yet stands there without.
            var name = request.InfoJson.Deserialize<ShownName>(Wire.Options)?.U ?? "";
            if (name.Length > 0) SummaryCalls.RequireSound(name);
            return await call.Write(data =>
            {
                SummaryCalls.RequireFree(data, call.Account, name);
                return Put(data, call, Open(data, call), request.Score, info);
            });
        });

        api.Player("GET", "/api/worldranking/{league}/{season}", async call =>
        {
            var asked = call.QueryNumbers("rankScores");
            Limits.Require(asked.Distinct().Count() == asked.Length, "rankScores names a rank twice.");
            return await call.Write(data =>
            {
                var places = Places(data, Open(data, call), call.Now);
                return new RankingWorldView
                {
                    PlayerRank = places.FirstOrDefault(place => place.Account == call.Account)?.Entry<RankingEntryDeck>(),
                    Entries = [.. places.Take(PageSize).Select(place => place.Entry<RankingEntryDeck>())],
                    RankScores = asked.Where(rank => rank > 0 && rank <= places.Count)
                        .ToDictionary(rank => rank.ToString(CultureInfo.InvariantCulture), rank => places[rank - 1].Score),
                };
            });
        });
    }

    private Board Open(Session data, Call call)
    {
        var version = call.Request.RouteValues.ContainsKey("version") ? call.Route("version") : Board.World;
        var (league, season) = (call.Route("league"), call.Route("season"));
        var board = Board.Find(version, league, season, seasons, 0);
        data.Run("INSERT OR IGNORE INTO boards (id, opened) VALUES (?1, ?2)", board.Id, call.Now);
        return board.Start > 0 ? board : Board.Find(version, league, season, seasons, data.Number("SELECT opened FROM boards WHERE id = ?1", board.Id));
    }

    /// <summary>The best score stays. Before the season, after its end and by an impossible score nothing changes.</summary>
    private PlayerRankingScore? Put(Session data, Call call, Board board, int score, string? info)
    {
        if (board.Takes(score, call.Now))
        {
            data.Run(
                """
                INSERT INTO scores (board, account, score, time, info) VALUES (?1, ?2, ?3, ?4, ?5)
                ON CONFLICT (board, account) DO UPDATE SET score = ?3, time = ?4, info = ?5 WHERE ?3 > score
                """,
                board.Id, call.Account, score, call.Now, info);
        }
        return Places(data, board, call.Now).Where(place => place.Account == call.Account)
            .Select(place => new PlayerRankingScore { Rank = place.Rank, Score = place.Score }).FirstOrDefault();
    }

    /// <summary>Everybody with a score whose account isn't blocked, the best first; of equals the one who was there first.</summary>
    private List<Place> Places(Session data, Board board, long now)
    {
        var places = data.All(
            """
            SELECT s.account, s.score, s.time, s.info, m.name, m.summary, '#' || a.rowid FROM scores s
            JOIN accounts a ON a.id = s.account LEFT JOIN summaries m ON m.account = s.account WHERE s.board = ?1 AND a.blocked IS NULL
            """,
            row => new Place(row.GetString(0), row.GetInt32(1), row.GetInt64(2), Text(row, 3), Text(row, 4) ?? "", Text(row, 5) ?? "{}", Text(row, 6)),
            board.Id);
        places.AddRange((hasNeighbours ? board.Neighbours(now) : [])
            .Select(one => new Place(null, one.Score, board.Start, board.Contest == Contest.Depth ? Deck(one.Rival) : null, one.Rival.Name, one.Rival.Summary))
            .Where(place => place.Score > 0));
        places = [.. places.OrderByDescending(place => place.Score).ThenBy(place => place.Time).ThenBy(place => place.Account ?? place.Name, StringComparer.Ordinal)];
        for (var i = 0; i < places.Count; i++) places[i].Rank = i + 1;
        return places;

        static string? Text(Microsoft.Data.Sqlite.SqliteDataReader row, int column) => row.IsDBNull(column) ? null : row.GetString(column);
    }

    private static string Deck(Rival rival) =>
        Wire.Write(new RankingWorldScoreInfo { UserName = rival.Name, Hero = rival.Hero, Deck = [rival.Hero], Portrait = 0, Skin = 0 });

    /// <param name="Lot">A player's number in the order of joining: unlike his name, he cannot choose it. A neighbour has none.</param>
    private sealed record Place(string? Account, int Score, long Time, string? Info, string Name, string Summary, string? Lot = null)
    {
        public int Rank { get; set; }

        public T Entry<T>() where T : RankingEntry, new()
        {
            var entry = new T { Rank = Rank, Score = Score, UserName = Name, Summary = Summary };
            if (entry is RankingEntryDeck deck) deck.InfoJson = Info;
            return entry;
        }
    }

    private sealed record WorldScore(JsonElement InfoJson, int Score);

    /// <summary>The name as it was sent and is kept: <see cref="RankingWorldScoreInfo"/> would read it without what is wrong in it.</summary>
    private sealed record ShownName(string? U);
}
