using System.Text.Json.Nodes;
using Tovrin.Protocol;

namespace Tovrin.Server;

/// <summary>The name and picture that other players see.</summary>
internal static class SummaryCalls
{
    /// <summary>The client's word for "no name yet".</summary>
    private const string NoName = "NONE";

    /// <summary>A game asks its player for another name when it hears this.</summary>
    public static void RequireSound(string name)
    {
        if (!PlayerName.IsSound(name)) throw new Refusal(ErrorCode.USERNAME_ALREADY_EXISTS, "A name has 3 to 20 letters A to Z, digits or Hangul syllables.");
    }

    /// <summary>Nobody stands before the others under the name of another player or of a neighbour.</summary>
    public static void RequireFree(Session data, string account, string name)
    {
        var owner = data.Text("SELECT account FROM summaries WHERE name = ?1", name);
        if ((owner is not null && owner != account) || Rivals.ByName(name) is not null) throw Taken(name);
    }

    public static void Map(Api api)
    {
        api.Player("GET", "/api/player/summary", call => Task.FromResult<object?>(call.Read(data => Get(data, call.Account))));

        api.Player("PUT", "/api/player/summary", async call =>
        {
            var summary = call.Body<PlayerSummary>();
            if (string.IsNullOrWhiteSpace(summary.UserName)) throw Call.Missing("a UserName");
            RequireSound(summary.UserName);
            if (summary.UserName == NoName) throw Taken(NoName);
            var shown = Limits.Shown(summary.Summary?.ToJsonString(Wire.Options) ?? "{}", "Summary");
            return await call.Write(data =>
            {
                RequireFree(data, call.Account, summary.UserName);
                data.Run(
                    "INSERT INTO summaries (account, name, summary) VALUES (?1, ?2, ?3) ON CONFLICT (account) DO UPDATE SET name = ?2, summary = ?3",
                    call.Account, summary.UserName, shown);
                return Empty.Instance;
            });
        });
    }

    private static Refusal Taken(string name) => new(ErrorCode.USERNAME_ALREADY_EXISTS, $"{name} is taken.");

    public static PlayerSummary? Get(Session data, string account) => data.One(
        "SELECT name, summary FROM summaries WHERE account = ?1",
        row => new PlayerSummary { UserName = row.GetString(0), Summary = JsonNode.Parse(row.GetString(1))!.AsObject() },
        account);
}
