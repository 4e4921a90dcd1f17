namespace Tovrin;

/// <summary>It is open from its payment until the game closes it.</summary>
/// <param name="Receipt">The proof of payment, in its store's form.</param>
public sealed record StoreOrder(string Id, string ProductId, string Receipt);

/// <param name="Reason">For the player; empty when he has cancelled it himself.</param>
public sealed record StoreFailure(string? ProductId, string Code, string Reason, string? Details = null);

/// <summary>Sells products. Every <see cref="Buy"/> ends in one report: paid, or failed.</summary>
public interface IStoreService
{
    event Action<StoreOrder>? Paid;

    event Action<StoreFailure>? Failed;

    event Action? Disconnected;

    /// <summary>Who installed the game; it decides the market.</summary>
    string InstallerName { get; }

    /// <summary>Those of the player who is signed in.</summary>
    IReadOnlyList<StoreOrder> OpenOrders { get; }

    Task ConnectAsync();

    /// <summary>Those of these products that are for sale.</summary>
    Task<IReadOnlyList<StoreProduct>> FetchProductsAsync(IReadOnlyList<(string Id, ProductType Type)> products);

    /// <summary>As the player reads it.</summary>
    string PriceText(StoreProduct product);

    void Buy(StoreProduct product);

    void Close(string orderId);

    /// <summary>The products that were bought for good on another device.</summary>
    Task<IReadOnlyList<string>> RestoreAsync();
}
