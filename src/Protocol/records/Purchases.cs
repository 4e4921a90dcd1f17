using System.Text.Json.Serialization;

namespace Tovrin.Protocol;

/// <summary>The receipt of the two stores that hand out a token for each purchase.</summary>
public sealed class GoogleInAppPurchaseReceipt
{
    public string? ProductId { get; set; }

    public string? PurchaseToken { get; set; }
}

/// <summary>What the till asks a receipt for.</summary>
/// <param name="Id">The buyer's own name for the order. Sent again under it, it is paid once and has one receipt.</param>
public sealed record TillOrder(string? Store, string? ProductId, string? Id = null);

/// <summary>The buttons that the player has to spend.</summary>
public sealed record TillPurse(int Held)
{
    public const int Start = 10;

    /// <summary>So many come each day.</summary>
    public const int Daily = 1;

    public const int Most = 100;
}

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
