namespace Tovrin;

/// <summary>The purchase manager's door to a store: it connects, keeps the list of products, and passes on what the store reports.</summary>
public abstract class Inapp_Module
{
    private Dictionary<string, StoreProduct>? _products;
    private bool _isConnecting;

    /// <summary>For whom the store was last asked.</summary>
    private string? _account;

    protected Inapp_Module(IStoreService store)
    {
        Store = store;
        store.Paid += order => IAPManager.Instance.OnOrderPaid(ReceiptOf(order));
        store.Failed += OnPurchaseFailed;
        store.Disconnected += OnStoreDisconnected;
    }

    public IEnumerable<PurchaseReceiptData> OpenOrders => Store.OpenOrders.Select(ReceiptOf);

    protected IStoreService Store { get; }

    /// <summary>Again after a failure or a lost connection.</summary>
    public void Initialize()
    {
        if (!IsInitialized() && !_isConnecting) ConnectAsync().Forget();
    }

    /// <summary>Another player may have signed in since the store was asked for open orders.</summary>
    internal async Task AskForOrdersAsync()
    {
        if (_account == APIManager.Instance.UserID) return;
        _account = APIManager.Instance.UserID;
        try
        {
            await Store.ConnectAsync();
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Log.Warning($"The store can't be asked for open orders: {error.Message}");
        }
    }

    public bool IsInitialized() => _products is not null;

    public StoreProduct? GetProducts(string id) => _products?.GetValueOrDefault(id);

    /// <returns>False for a product that the store doesn't list.</returns>
    public bool InitiatePurchase(string productId)
    {
        if (GetProducts(productId) is not { } product)
        {
            Log.Warning($"The store doesn't sell \"{productId}\"");
            return false;
        }
        Store.Buy(product);
        return true;
    }

    public string GetProductsLocalizedPriceName(string id) => GetProducts(id) is { } product ? Store.PriceText(product) : "";

    public void Close(PurchaseReceiptData data) => Store.Close(data.OrderID);

    /// <summary>The receipt itself is never logged.</summary>
    public void ShowDebugLogProduct(PurchaseReceiptData data) => DebugLogger.LogOnlyDevMode("Purchase", $"{data.ProductID}, order {data.OrderID}");

    protected abstract void OnPurchaseFailed(StoreFailure failure);

    private PurchaseReceiptData ReceiptOf(StoreOrder order) => new(order.ProductId, order.Receipt) { OrderID = order.Id, Product = GetProducts(order.ProductId) };

    private void OnStoreDisconnected()
    {
        _products = null;
        Log.Warning("The connection to the store is lost");
    }

    private async Task ConnectAsync()
    {
        _isConnecting = true;
        try
        {
            _account = APIManager.Instance.IsSignedIn ? APIManager.Instance.UserID : null;
            await Store.ConnectAsync();
            var rows = TableAccess.RowsOf(TableAccess.GetTableInAppDictionary()).Where(static row => row.id.Length > 0);
            var products = await Store.FetchProductsAsync([.. rows.Select(static row => (row.id, row.ProductType))]);
            _products = products.DistinctBy(static product => product.Id).ToDictionary(static product => product.Id);
            IAPManager.Instance.LookForOpenOrders();
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Log.Warning($"The store can't be reached: {error.Message}");
        }
        finally
        {
            _isConnecting = false;
        }
    }
}

/// <summary>Its failures name no product, only a code.</summary>
public sealed class Inapp_OneStore(IStoreService store) : Inapp_Module(store)
{
    protected override void OnPurchaseFailed(StoreFailure failure) => IAPManager.Instance.FailedIap(failure.Code, failure.Reason);
}
