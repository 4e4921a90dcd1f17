/*
 * Registers the POST routes under /dev that set up situations on a running server: faults, a
 * shifted clock, mails, coupons, points, receipts, credentials, expired sign-ins, blocks and
 * restored saves. The local function Post wraps each handler with the key check and the reading of
 * the body. Faults, coupons and the clock change objects in memory, while the other routes go
 * through call.Write to the database, partly with the same methods that the players' calls use.
 */
using Tovrin.Protocol;

namespace Tovrin.Server;

/// <summary>What developers and tests do to a running server. Each call carries the key in the header "Dev-Key".</summary>
internal static class DevCalls
{
    public static void Map(Api api, string key, FaultSwitch faults, Coupons coupons)
    {
        // The key is compared before the body is read, so a wrong key is refused whatever the body
        // holds.
        void Post<T>(string path, Func<Call, T, Task<object?>> work) => api.Open("POST", path, async call =>
            Secrets.Same(call.Request.Headers["Dev-Key"].ToString(), key)
                ? await work(call, call.Body<T>())
                : throw new Refusal(ErrorCode.NOT_ENOUGH_AUTHORITY, "The developer key is wrong."));

        Post("/dev/fault", (Call _, Fault fault) =>
        {
            // Faults wait in the order they came, and the first that matches a call is used. Paths
            // under /dev match none, so a waiting fault can't hit these calls.
            faults.Next(fault);
            return Task.FromResult<object?>(Empty.Instance);
        });

        // Seconds by which the server's time moves on.
        Post("/dev/time", (Call call, long seconds) =>
        {
            // Shifts add up: 3600 sent twice moves the time by 7200 seconds.
            call.Clock.Shift(seconds);
            return Task.FromResult<object?>(call.Clock.Now);
        });

        Post("/dev/mail", async (Call call, SentMail sent) => await call.Write(data => Mails.Send(data, sent.UserId, sent.Mail)));

        Post("/dev/coupon", (Call _, CouponOffer offer) =>
        {
            coupons.Add(offer);
            return Task.FromResult<object?>(Empty.Instance);
        });

        Post("/dev/points", async (Call call, Points sent) =>
            await call.Write(data => PointCalls.Send(data, sent.UserId, sent.Offer, sent.Amount, call.Now)));

        // Answers the purchase token, or the receipt text.
        Post("/dev/receipt", async (Call call, Receipt receipt) =>
            await call.Write(data => PurchaseCalls.Issue(data, receipt.Store, receipt.ProductId, Secrets.New())));

        // Answers a credential for signing in or linking.
        Post("/dev/credential", async (Call call, Credential credential) => await call.Write(data =>
            Provider.All.Single(provider => provider.Name == credential.Provider).Issue(data, credential.Identity, call.Now)));

        // Only the hash of a refresh token is stored, so the token sent is hashed to find its row.
        // The answer is null when no row matches.
        Post("/dev/expire", async (Call call, string refresh) =>
            await call.Write(data => data.Run("UPDATE signins SET expired = 1 WHERE refresh = ?1", Secrets.Hash(refresh)) > 0 ? Empty.Instance : null));

        // A reason of null lets the player in again.
        Post("/dev/block", async (Call call, Block block) =>
            await call.Write(data => data.Run("UPDATE accounts SET blocked = ?2 WHERE id = ?1", block.UserId, block.Reason) > 0 ? Empty.Instance : null));

        // The save of so many steps ago becomes the newest again.
        Post("/dev/restore", async (Call call, Restore restore) => await call.Write(data => data.One(
            "SELECT version, game FROM saves WHERE account = ?1 ORDER BY number DESC LIMIT 1 OFFSET ?2",
            row => (Version: row.GetInt32(0), Game: (byte[])row[1]),
            restore.UserId, restore.Back) is { Game: not null } save
                ? Saves.Add(data, restore.UserId, save.Version, call.Now, "restored", save.Game)
                : null));
    }

    private sealed record SentMail(string UserId, MailMessage Mail);

    private sealed record Points(string UserId, string Offer, float Amount);

    private sealed record Receipt(string Store, string ProductId);

    private sealed record Credential(string Provider, string Identity);

    private sealed record Block(string UserId, string? Reason);

    /// <summary>
    /// Back counts from the newest save: with saves 5, 6 and 7, a Back of 1 takes 6 and stores its
    /// packed bytes again as number 8, with a new signature. As ten saves are kept, a Back of 10
    /// finds none and the answer is null.
    /// </summary>
    private sealed record Restore(string UserId, int Back);
}
