using Tovrin.Protocol;

namespace Tovrin;

/// <summary>One paid order of a store, as its processor needs it.</summary>
public sealed class PurchaseReceiptData(string productId, string receipt)
{
    public string ProductID => productId;

    /// <summary>The store's proof of payment.</summary>
    public string Receipt => receipt;

    /// <summary>The store's number for the order.</summary>
    public string OrderID { get; init; } = "";

    /// <summary>Nothing for an order that cost no money.</summary>
    public StoreProduct? Product { get; init; }
}

/// <summary>Turns a paid order into the two requests that the server understands for its store.</summary>
public interface IPlatformIAPProcessor
{
    /// <summary>The server's verdict on the receipt; NONE when it is good.</summary>
    Task<ErrorCode> ProcessValidateAsync(PurchaseReceiptData data);

    /// <summary>Sends the change of the game together with the receipt. A server save that this starts shares the purchase's turn.</summary>
    Task<SavePlayDataResponse?> InAppPurchasePatchAsync(PurchaseReceiptData data, ApiClientBase apiClientBase, InAppPurchasePatchRequest baseRequest);
}
