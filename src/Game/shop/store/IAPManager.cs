namespace Tovrin;

/// <summary>The store's billing. No store is attached yet, so nothing is sold for money.</summary>
public sealed partial class IAPManager : Singleton<IAPManager>
{
    /// <summary>Decides which store's page is opened, and whose advertisements are shown.</summary>
    public MARKET_TYPE InstallMarketType { get; set; } = MARKET_TYPE.ETC;

    public RetryRequestService? Retry { get; private set; }

    public PurchaseProgressFlag? PurchaseProgress { get; private set; }

    public void Initialize(RetryRequestService retry, PurchaseProgressFlag purchaseProgress) => (Retry, PurchaseProgress) = (retry, purchaseProgress);
}

/// <summary>On while a store purchase runs: automatic saves wait for its end.</summary>
public sealed class PurchaseProgressFlag : IFlagProvider
{
    public bool IsOn { get; set; }

    public bool Get() => IsOn;
}
