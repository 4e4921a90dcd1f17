namespace Tovrin;

/// <summary>Runs every purchase that has a store price, one at a time. Here: the market, and the way to the store.</summary>
public sealed partial class IAPManager : Singleton<IAPManager>
{
    private Inapp_Module? _inappModule;
    private RetryRequestService? _retryRequestService;

    /// <summary>Belongs to one product, and is used once.</summary>
    private (string ProductId, Action<bool> Answer)? callbackPurchase;

    /// <summary>Decides whose receipts are checked, which store's page is opened, and whose advertisements are shown.</summary>
    public MARKET_TYPE InstallMarketType { get; set; } = MARKET_TYPE.ETC;

    public IPlatformIAPProcessor? IAPProcessor { get; private set; }

    /// <summary>The till is open, or an order is on its way. Play and saves go on meanwhile.</summary>
    public bool IsPurchasing { get; private set; }

    /// <summary>A game that was never started, such as the gallery's, connects when it first asks for a price.</summary>
    public Inapp_Module Module
    {
        get
        {
            if (_inappModule is not null) return _inappModule;
            InitMarket();
            _inappModule!.Initialize();
            return _inappModule;
        }
    }

    public void InitMarket()
    {
        var store = Services.Store;
        InstallMarketType = Markets.Of(store.InstallerName);
        _inappModule = InstallMarketType == MARKET_TYPE.ONE_STORE ? new Inapp_OneStore(store) : new Inapp_PlatformIAP(store);
        IAPProcessor = InstallMarketType switch
        {
            MARKET_TYPE.GOOGLE_PLAY => new IAPProcessor_AOS(),
            MARKET_TYPE.APPLE => new IAPProcessor_IOS(),
            MARKET_TYPE.ONE_STORE => new IAPProcessor_ONE(),
            _ => new IAPProcessor_Dump(),
        };
    }

    public void Initialize(RetryRequestService retryRequestService)
    {
        var isFirst = _retryRequestService is null;
        _retryRequestService = retryRequestService;
        Module.Initialize();
        if (isFirst) TakeUpOpenOrdersAsync().Forget();
    }

    /// <summary>Empty while the store has no price for it.</summary>
    public string GetProductsLocalizedPriceName(string id) => Module.GetProductsLocalizedPriceName(id);

    /// <param name="callback">Hears once whether it was paid. On a yes it hands over the goods, and the save with the receipt follows.</param>
    public void OnProductPurchase(string productId, Action<bool> callback)
    {
        if (IsPurchasing)
        {
            callback(false);
            return;
        }
        callbackPurchase = (productId, callback);
        LogManager.Send(LogData.Create("Log_IAP_TRY").Add(ParameterKey.IAP_CAT, ParameterValue.TRY).Add(ParameterKey.IAP_SKU, productId));
        if (Module.IsInitialized())
        {
            // An order that outlives the game needs the player's choices.
            UserDataManager.Instance.SaveBeforeLeaving();
            IsPurchasing = true;
            if (Module.InitiatePurchase(productId)) return;
        }
        else
        {
            Module.Initialize();
            Toast.Show("LocalizeUIToast000013");
        }
        GiveUp();
    }

    public void FailedIap(string productID, string detailErrorCode, string detailMessage, string failureReason) =>
        OnStoreFailed(productID, $"{detailErrorCode}:{detailMessage}:{failureReason}", failureReason);

    public void FailedIap(string productID, string failureReason) => OnStoreFailed(productID, failureReason, failureReason);

    public static void Send_TraceLog(string step, string productId)
    {
        DebugLogger.LogOnlyDevMode("Purchase", $"{productId}: {step}");
        LogManager.Send(LogData.Create("Log_IAP_TRACE").Add(ParameterKey.IAP_CAT, ParameterValue.HISTORY).Add(ParameterKey.IAP_SKU, productId).Add(ParameterKey.DTL, step));
    }

    private static void TellOfFailure(object reason) => UIManager.ShowToast($"{UtilDunmere.Localize("LocalizeUIToast000016")} ({reason})");

    private void OnStoreFailed(string productId, string detail, string reason)
    {
        // Without a reason the player has thought better of it.
        if (reason.Length > 0) TellOfFailure(reason);
        LogManager.Send(LogData.Create("Log_IAP_FAIL").Add(ParameterKey.IAP_CAT, ParameterValue.FAIL).Add(ParameterKey.IAP_SKU, productId).Add(ParameterKey.DTL, detail));
        // What is paid for goes on, whatever the store says meanwhile.
        if (!_isVerifying) GiveUp();
    }

    private void GiveUp()
    {
        var waiting = callbackPurchase;
        (callbackPurchase, IsPurchasing) = (null, false);
        waiting?.Answer(false);
    }
}
