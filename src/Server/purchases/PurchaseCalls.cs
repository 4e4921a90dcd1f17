using System.Text.Json;
using Tovrin.Protocol;

namespace Tovrin.Server;

/// <summary>Receipts of the stand-in stores: tested alone, or taken together with the game that holds the goods.</summary>
internal static class PurchaseCalls
{
    private const int LongestProduct = 200;

    private const int LongestId = 100;

    public static readonly string[] Stores = ["google", "apple", "onestore"];

    public static void Map(Api api, PriceList prices)
    {
        api.Player("POST", "/api/iap/till", async call =>
        {
            if (call.Body<TillOrder>() is not { Store: { } store, ProductId: { Length: > 0 and <= LongestProduct } product, Id: null or { Length: <= LongestId } } order
                || !Stores.Contains(store))
            {
                throw Call.Missing("a Store and a ProductId");
            }
            var price = prices.Of(product);
            return await call.Write(data =>
            {
                // An order whose answer was lost comes again, and finds its receipt.
                var token = order.Id is { } id ? Secrets.Hash($"{call.Account} {store} {product} {id}") : Secrets.New();
                if (data.Number("SELECT count(*) FROM orders WHERE token = ?1", token) == 0)
                {
                    Purses.Take(data, call.Account, price, call.Now);
                    Issue(data, store, product, token);
                    data.Run("INSERT INTO orders (token, account) VALUES (?1, ?2)", token, call.Account);
                }
                return token;
            });
        });

        api.Player("GET", "/api/iap/purse", async call => await call.Write(data => new TillPurse(Purses.Look(data, call.Account, call.Now))));

        // What was paid, and has not arrived: a game that was killed may have heard of neither.
        api.Player("GET", "/api/iap/till", call => Task.FromResult<object?>(call.Read(data => data.All(
            "SELECT store, product, token FROM orders JOIN receipts USING (token) WHERE account = ?1 AND buyer IS NULL ORDER BY receipts.rowid",
            static row => new TillReceipt(row.GetString(0), row.GetString(1), row.GetString(2)),
            call.Account))));

        foreach (var store in Stores)
        {
            api.Player("POST", $"/api/iap/{store}/check", call =>
            {
                var claim = ClaimOf(call.Body<JsonElement>());
                return Task.FromResult<object?>(call.Read(data =>
                {
                    Check(data, store, claim, call.Account);
                    return Empty.Instance;
                }));
            });

            api.Player("PATCH", $"/api/iap/{store}", async call =>
            {
                var request = call.Body<Request>();
                var claim = ClaimOf(request.Receipt);
                return await Saves.StoreAsync(
                    call, null, request.BeforeSignature, request.DiffPatchEvent?.Trigger,
                    last => PlayerCalls.Patched(last, request.DiffPatchEvent is { } change ? [change] : []),
                    check: data => Check(data, store, claim, call.Account),
                    together: data => data.Run("UPDATE receipts SET buyer = ?2 WHERE token = ?1", claim.Token, call.Account));
            });
        }
    }

    public static string Issue(Session data, string store, string product, string token)
    {
        data.Run("INSERT INTO receipts (token, store, product) VALUES (?1, ?2, ?3)", token, store, product);
        return token;
    }

    /// <summary>A receipt from the till belongs to the player who paid, any other to the first who uses it.</summary>
    private static void Check(Session data, string store, Claim claim, string account)
    {
        var receipt = data.One(
            "SELECT product, buyer IS NOT NULL, coalesce(buyer, account, ?3) FROM receipts LEFT JOIN orders USING (token) WHERE token = ?1 AND store = ?2",
            row => new { Product = row.GetString(0), Used = row.GetBoolean(1), Owner = row.GetString(2) },
            claim.Token, store, account);
        if (receipt is null || receipt.Owner != account || (claim.Product ?? receipt.Product) != receipt.Product)
            throw new Refusal(ErrorCode.IAP_VERIFY_ERROR, "The store knows no such receipt.");
        if (receipt.Used) throw new Refusal(ErrorCode.IAP_ALREADY_CONSUMED_RECEIPT, "The receipt was used before.");
    }

    /// <summary>One store sends a text, which names no product; the others an object with token and product.</summary>
    private static Claim ClaimOf(JsonElement receipt) => receipt.ValueKind switch
    {
        JsonValueKind.String => new Claim(receipt.GetString()!, null),
        JsonValueKind.Object => receipt.Deserialize<GoogleInAppPurchaseReceipt>(Wire.Options) is { PurchaseToken: { } token } sent
            ? new Claim(token, sent.ProductId ?? "")
            : throw Call.Missing("a PurchaseToken"),
        _ => throw Call.Missing("a Receipt"),
    };

    private sealed record Claim(string Token, string? Product);

    private sealed record Request(string? BeforeSignature, DiffPatchEvent? DiffPatchEvent, JsonElement Receipt);
}
