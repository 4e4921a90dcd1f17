using System.IO.Compression;
using System.Text.Json;
using System.Text.Json.Nodes;
using Tovrin.Protocol;

namespace Tovrin.Server;

/// <summary>A player's game as stored, newest last; each save replaces none, and the ten newest stay.</summary>
internal sealed record Save(int Version, string Signature, long Time, JsonElement Game);

internal static class Saves
{
    private const int Kept = 10;

    public static Save? Last(Session data, string account) => data.One(
        "SELECT version, signature, time, game FROM saves WHERE account = ?1 ORDER BY number DESC LIMIT 1",
        row => new Save(row.GetInt32(0), row.GetString(1), row.GetInt64(2), JsonDocument.Parse(ApiClientUtils.GZipDecompress((byte[])row[3])).RootElement),
        account);

    /// <summary>
    /// Stores what <paramref name="change"/> makes of the last game. The work is done beside other players' saves; only the storing takes a turn,
    /// and it refuses when another save came in between.
    /// </summary>
    /// <param name="version">Nothing for a purchase, which carries none.</param>
    /// <param name="check">Refuses before all else.</param>
    /// <param name="together">What is stored in the same transaction.</param>
    public static async Task<SavePlayDataResponse> StoreAsync(
        Call call, int? version, string? before, string? cause, Func<Save?, byte[]> change, Action<Session>? check = null, Action<Session>? together = null)
    {
        var last = call.Read(data =>
        {
            check?.Invoke(data);
            return Last(data, call.Account);
        });
        if (version < last?.Version) throw new Refusal(ErrorCode.INVALID_PLAYDATA_VERSION, $"The stored game has version {last.Version}.");
        Expect(last?.Signature, before);
        byte[] game;
        try
        {
            game = change(last);
        }
        catch (JsonPatchException refused)
        {
            throw new Refusal(refused.Code, refused.Message);
        }
        var packed = ApiClientUtils.GZipCompress(game, CompressionLevel.Fastest);
        return await call.Write(data =>
        {
            check?.Invoke(data);
            Expect(data.Text("SELECT signature FROM saves WHERE account = ?1 ORDER BY number DESC LIMIT 1", call.Account), before);
            together?.Invoke(data);
            return Add(data, call.Account, version ?? last?.Version ?? 0, call.Now, cause, packed);
        });
    }

    public static SavePlayDataResponse Add(Session data, string account, int version, long now, string? cause, byte[] packed)
    {
        Purses.EndAbsence(data, account, now);
        var signature = Secrets.New(15);
        var number = data.Number("SELECT MAX(number) FROM saves WHERE account = ?1", account) + 1;
        data.Run(
            "INSERT INTO saves (account, number, signature, version, time, cause, game) VALUES (?1, ?2, ?3, ?4, ?5, ?6, ?7)",
            account, number, signature, version, now, cause, packed);
        data.Run("DELETE FROM saves WHERE account = ?1 AND number <= ?2", account, number - Kept);
        return new SavePlayDataResponse { Signature = signature };
    }

    private static void Expect(string? stored, string? before)
    {
        if ((stored ?? "") != (before ?? ""))
            throw new Refusal(ErrorCode.PLAYDATA_SIGNATURE_MISMATCH, "The save builds on another copy than the stored one.", new JsonObject { ["Expect"] = stored });
    }
}
