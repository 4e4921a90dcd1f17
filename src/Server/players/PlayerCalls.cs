/*
 * Serves a player's record and takes in new saves, either as a list of deltas (PATCH) or as a
 * whole packed game (PUT). Both ways of saving check the request and then hand Saves.StoreAsync
 * two functions: one that makes the new game from the last save, and one that deletes mails in the
 * transaction that stores it. So mails go only together with a stored save. Get gathers the record
 * from the newest save, the account, its messages and its received coupons.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Tovrin.Protocol;

namespace Tovrin.Server;

/// <summary>The player's record and its saves.</summary>
internal static class PlayerCalls
{
    public static void Map(Api api)
    {
        api.Player("GET", "/api/player/gzip", call =>
        {
            // The game is left out only if the value parses as true. When it is missing or
            // unreadable, as "1" is for bool.TryParse, the game is sent.
            var withGame = !bool.TryParse(call.Request.Query["excludePlayData"], out var exclude) || !exclude;
            return Task.FromResult<object?>(new Answer(call.Read(data => Get(data, call.Account, withGame)), MayPack: true));
        });

        api.Player("PATCH", "/api/player", async call =>
        {
            var request = call.Body<PatchPlayDataRequest>();
            // Refused here because the code below reads Trigger and Diff of each event and would
            // fail on a null one.
            if (request.PatchEvents is null || request.PatchEvents.Exists(change => change is null)) throw Call.Missing("PatchEvents");
            Limits.Require(request.PatchEvents.Count <= Limits.PatchEvents, $"A patch may have {Limits.PatchEvents} events.");
            // The triggers joined by spaces are stored as the cause of the save. Patched runs
            // before the write begins, and the deletion inside it.
            return await Saves.StoreAsync(
                call, request.DataVersion, request.BeforeSignature, string.Join(' ', request.PatchEvents.Select(change => change.Trigger)),
                last => Patched(last, request.PatchEvents),
                together: data => Delete(data, call.Account, request.DeleteMessageIds));
        });

        api.Player("PUT", "/api/player/gzip", async call =>
        {
            var request = call.PackedBody<PutPlayDataRequest>(Limits.Game);
            // Anything but a JSON object is refused, so later deltas have an object to build on.
            // The last game isn't used here, yet StoreAsync still wants the signature of the save
            // before.
            if (request.PlayData is not { ValueKind: JsonValueKind.Object } game)
                throw new Refusal(ErrorCode.INVALID_PLAYDATA, "PlayData must be an object.");
            return await Saves.StoreAsync(
                call, request.DataVersion, request.BeforeSignature, request.Trigger,
                _ => JsonSerializer.SerializeToUtf8Bytes(game, Wire.Options),
                together: data => Delete(data, call.Account, request.DeleteMessages));
        });
    }

    /// <summary>The stored game with all deltas applied, in their order.</summary>
    public static byte[] Patched(Save? last, IReadOnlyList<DiffPatchEvent> changes)
    {
        var game = last?.Game;
        // Stays null while no event has brought a delta, which the last line uses to tell the
        // cases apart.
        byte[]? text = null;
        foreach (var change in changes)
        {
            if (change.Diff is { ValueKind: not JsonValueKind.Null } delta)
            {
                text = JsonPatch.Apply(game, delta);
                // Checked after each delta, so a game that grows too large midway is refused even
                // if a later delta would shrink it.
                Limits.Require(text.Length <= Limits.Game, $"A game may have {Limits.Game} bytes.");
                // Parsed again because the next delta applies to this result and not to the stored
                // game.
                game = JsonDocument.Parse(text).RootElement;
            }
        }
        // Without a delta the stored game is written out unchanged, which still makes a new save
        // with a new signature. If there is no stored game either, the call is refused.
        return text ?? JsonSerializer.SerializeToUtf8Bytes(game ?? throw new Refusal(ErrorCode.PLAYDATA_PATCH_EXCEPTION, "The first save must bring a game."));
    }

    private static PlayerRecord Get(Session data, string account, bool withGame)
    {
        // Null for a player who hasn't saved yet: the record then has version 0 and no time,
        // signature or game.
        var last = Saves.Last(data, account);
        var (google, apple) = data.One(
            "SELECT google, apple FROM accounts WHERE id = ?1",
            row => (row.IsDBNull(0) ? null : row.GetString(0), row.IsDBNull(1) ? null : row.GetString(1)),
            account);
        return new PlayerRecord
        {
            DataVersion = last?.Version ?? 0,
            DataTime = last is null ? null : DateTimeOffset.FromUnixTimeSeconds(last.Time).UtcDateTime,
            UserId = account,
            GoogleId = google,
            AppleId = apple,
            PlayData = withGame ? last?.Game : null,
            Signature = last?.Signature,
            Messages = data.All("SELECT id, mail FROM messages WHERE account = ?1 ORDER BY rowid", row => (Id: row.GetString(0), Mail: row.GetString(1)), account)
                .ToDictionary(message => message.Id, message => JsonNode.Parse(message.Mail)!.AsObject()),
            ReceivedCoupons = data.All("SELECT coupon, time FROM received WHERE account = ?1 ORDER BY rowid", row => (Code: row.GetString(0), Time: row.GetInt64(1)), account)
                .ToDictionary(coupon => coupon.Code, coupon => DateTimeOffset.FromUnixTimeSeconds(coupon.Time).UtcDateTime),
        };
    }

    private static void Delete(Session data, string account, List<string>? messages)
    {
        // The pattern lets a missing list through, which then deletes nothing. The account in the
        // condition below keeps ids of other players' mails without effect.
        Limits.Require(messages is not { Count: > Limits.DeletedMails }, $"A save may delete {Limits.DeletedMails} mails.");
        foreach (var id in messages ?? []) data.Run("DELETE FROM messages WHERE account = ?1 AND id = ?2", account, id);
    }
}
