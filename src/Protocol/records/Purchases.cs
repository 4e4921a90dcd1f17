using System.Text.Json.Serialization;

namespace Tovrin.Protocol;

/// <summary>The receipt of the two stores that hand out a token for each purchase.</summary>
public sealed class GoogleInAppPurchaseReceipt
{
    public string? ProductId { get; set; }

    public string? PurchaseToken { get; set; }
}

/// <summary>What the till asks a receipt for.</summary>
public sealed record TillOrder(string? Store, string? ProductId);

/// <summary>A receipt that the till has written and nobody has used.</summary>
public sealed record TillReceipt(string Store, string ProductId, string Token);

/// <summary>Grants a verified purchase and stores the matching change of the game in one request.</summary>
public class InAppPurchasePatchRequest
{
    [JsonPropertyOrder(-1)]
    public string? BeforeSignature { get; set; }

    [JsonPropertyOrder(-1)]
    public DiffPatchEvent? DiffPatchEvent { get; set; }
}

public sealed class GoogleInAppPurchasePatchRequest : InAppPurchasePatchRequest
{
    public GoogleInAppPurchaseReceipt? Receipt { get; set; }
}

public sealed class AppleInAppPurchasePatchRequest : InAppPurchasePatchRequest
{
    public string? Receipt { get; set; }
}

public sealed class OneStoreInAppPurchasePatchRequest : InAppPurchasePatchRequest
{
    public GoogleInAppPurchaseReceipt? Receipt { get; set; }
}
