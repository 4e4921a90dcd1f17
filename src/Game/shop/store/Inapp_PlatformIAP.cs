namespace Tovrin;

public enum IAPInitRestoreState
{
    Ready,
    Ing,
    Complete,
    Failed,
}

/// <summary>The module of all markets but one. In one of them it can restore what was bought for good.</summary>
public sealed class Inapp_PlatformIAP(IStoreService store) : Inapp_Module(store)
{
    public IAPInitRestoreState stateInitRestore { get; private set; }

    /// <summary>Once in a run. What is restored is neither checked nor counted as a purchase.</summary>
    public async Task InitializeRestore()
    {
        if (stateInitRestore != IAPInitRestoreState.Ready || IAPManager.Instance.InstallMarketType != MARKET_TYPE.APPLE) return;
        if (!IsInitialized())
        {
            Initialize();
            return;
        }
        stateInitRestore = IAPInitRestoreState.Ing;
        using var cover = UIManager.Instance.CreateBlockScope();
        try
        {
            foreach (var id in (await Store.RestoreAsync()).Distinct()) IAPManager.GetTableShopData(id)?.GetReward();
            stateInitRestore = IAPInitRestoreState.Complete;
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Log.Warning($"Nothing could be restored: {error.Message}");
            stateInitRestore = IAPInitRestoreState.Failed;
        }
    }

    protected override void OnPurchaseFailed(StoreFailure failure) =>
        IAPManager.Instance.FailedIap(failure.ProductId ?? "null", failure.Code, failure.Details ?? "null", failure.Reason);
}
