using System.Text.Json;
using Tovrin.Protocol;

namespace Tovrin.Server;

/// <summary>Receipts of the stand-in stores: tested alone, or taken together with the game that holds the goods.</summary>
internal static class PurchaseCalls
{
    public static readonly string[] Stores = ["google", "apple", "onestore"];

    public static void Map(Api api)
    {
        foreach (var store in Stores)
        {
            api.Player("POST", $"/api/iap/{store}/check", call =>
            {
                var token = Token(call.Body<JsonElement>());
                return Task.FromResult<object?>(call.Read(data =>
                {
                    Check(data, store, token);
                    return Empty.Instance;
                }));
            });

            api.Player("PATCH", $"/api/iap/{store}", async call =>
            {
                var request = call.Body<Request>();
                var token = Token(request.Receipt);
                return await Saves.StoreAsync(
                    call, null, request.BeforeSignature, request.DiffPatchEvent?.Trigger,
                    last => PlayerCalls.Patched(last, request.DiffPatchEvent is { } change ? [change] : []),
                    check: data => Check(data, store, token),
                    together: data => data.Run("UPDATE receipts SET buyer = ?2 WHERE token = ?1", token, call.Account));
            });
        }
    }

    public static string Issue(Session data, string store, string product)
    {
        var token = Secrets.New();
        data.Run("INSERT INTO receipts (token, store, product) VALUES (?1, ?2, ?3)", token, store, product);
        return token;
    }

    private static void Check(Session data, string store, string token)
    {
        var receipt = data.One("SELECT buyer FROM receipts WHERE token = ?1 AND store = ?2", row => new { Used = !row.IsDBNull(0) }, token, store)
            ?? throw new Refusal(ErrorCode.IAP_VERIFY_ERROR, "The store knows no such receipt.");
        if (receipt.Used)
        {
            throw new Refusal(ErrorCode.IAP_ALREADY_CONSUMED_RECEIPT, "The receipt was used before.");
        }
    }

    /// <summary>One store sends a text, the others an object with the token.</summary>
    private static string Token(JsonElement receipt) => receipt.ValueKind switch
    {
        JsonValueKind.String => receipt.GetString()!,
        JsonValueKind.Object => receipt.Deserialize<GoogleInAppPurchaseReceipt>(Wire.Options)?.PurchaseToken ?? throw Call.Missing("a PurchaseToken"),
        _ => throw Call.Missing("a Receipt"),
    };

    private sealed record Request(string? BeforeSignature, DiffPatchEvent? DiffPatchEvent, JsonElement Receipt);
}
