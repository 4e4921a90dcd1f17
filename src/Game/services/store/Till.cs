using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Tovrin.Protocol;

namespace Tovrin;

/// <summary>The desktop's store. It takes buttons from the purse that the game's own server keeps, and that server writes its receipts.</summary>
public sealed class Till(string installerName = Markets.UsualInstaller) : IStoreService
{
    /// <summary>The code for what is no currency.</summary>
    private const string NoCurrency = "XXX";

    private const float SecondsBetweenQuestions = 3;

    /// <summary>Names of orders whose answer never came. Sent again under them they are paid once.</summary>
    private readonly Dictionary<(string Account, string Product), string> _unanswered = [];

    private bool _isAsking;

    public event Action<StoreOrder>? Paid;

    public event Action<StoreFailure>? Failed;

    /// <summary>It stands in the game itself.</summary>
    event Action? IStoreService.Disconnected { add { } remove { } }

    public string InstallerName => installerName;

    public IReadOnlyList<StoreOrder> OpenOrders => OrderBook.Of(Account);

    private MARKET_TYPE Market => Markets.Of(installerName);

    private static string Account => APIManager.Instance.UserID ?? "";

    public async Task ConnectAsync()
    {
        if (!await ReadReceiptsAsync()) KeepAskingAsync().Forget();
    }

    public Task<IReadOnlyList<StoreProduct>> FetchProductsAsync(IReadOnlyList<(string Id, ProductType Type)> products) => Task.FromResult<IReadOnlyList<StoreProduct>>(
    [
        .. from wanted in products
           join row in TableAccess.RowsOf(TableAccess.GetTableInAppDictionary()) on wanted.Id equals row.id
           select new StoreProduct(wanted.Id, wanted.Type.ToString(), row.price.ToString(CultureInfo.InvariantCulture), NoCurrency),
    ]);

    public string PriceText(StoreProduct product) => UtilDunmere.LocalizeFormat(product.Price == "1" ? "LocalizeShop_Button" : "LocalizeShop_Buttons", product.Price);

    public void Buy(StoreProduct product) => SellAsync(product).Forget();

    public void Close(string orderId) => OrderBook.Remove(orderId);

    /// <summary>All that it has sold is in the player's save.</summary>
    public Task<IReadOnlyList<string>> RestoreAsync() => Task.FromResult<IReadOnlyList<string>>([]);

    /// <summary>The answer to a payment may get lost, or the game end before it is noted here: the server remembers each receipt that nobody has used.</summary>
    /// <returns>False while no answer comes.</returns>
    private async Task<bool> ReadReceiptsAsync()
    {
        // Without a check a receipt is never used up.
        if (!APIManager.Instance.IsSignedIn || Market is MARKET_TYPE.ETC or MARKET_TYPE.GALAXY_STORE) return true;
        var account = Account;
        try
        {
            foreach (var receipt in await APIManager.Instance.ApiClient.GetTillReceiptsAsync() ?? [])
            {
                var order = OrderOf(receipt.ProductId, receipt.Token);
                _unanswered.Remove((account, receipt.ProductId));
                if (receipt.Store == Markets.NameOnServer(Market) && !OrderBook.Of(account).Any(open => open.Id == order.Id)) OrderBook.Add(account, order);
            }
        }
        catch (Exception failure) when (failure is ClientErrorCodeException || APIManager.IsNoAnswer(failure))
        {
            Log.Warning($"The till's receipts can't be read: {failure.Message}");
            return failure is ClientErrorCodeException;
        }
        return true;
    }

    /// <summary>What they tell arrives in this run, not only after the next start.</summary>
    private async Task KeepAskingAsync()
    {
        if (_isAsking) return;
        _isAsking = true;
        do await Delay.RealSeconds(SecondsBetweenQuestions);
        while (!await ReadReceiptsAsync());
        _isAsking = false;
        IAPManager.Instance.LookForOpenOrders();
    }

    private async Task SellAsync(StoreProduct product)
    {
        StoreOrder order;
        try
        {
            if (OpenOrders.Any(open => open.ProductId == product.Id))
            {
                Fail("DuplicateTransaction", "LocalizeShop_TillOpenOrder");
                return;
            }
            if (!await UITillPopupState.AskAsync(IAPManager.NameOf(product.Id), PriceText(product), int.Parse(product.Price, CultureInfo.InvariantCulture), await Purse.LookAsync()))
            {
                // He knows.
                Failed?.Invoke(new StoreFailure(product.Id, "UserCancelled", ""));
                return;
            }
            if (ProductEffects.IsPassOver(product.Id))
            {
                Fail("ProductUnavailable", "LocalizeShop_TillOver");
                return;
            }
            order = await RingUpAsync(product.Id);
        }
        catch (ClientErrorCodeException refusal) when (refusal.ErrorCode == ErrorCode.PURCHASE_ERRORS)
        {
            Fail("InsufficientFunds", "LocalizeShop_PurseShort");
            return;
        }
        catch (Exception lost) when (APIManager.IsNoAnswer(lost))
        {
            // It may be paid for all the same, which only the server knows.
            var isKnown = await ReadReceiptsAsync();
            if (OpenOrders.FirstOrDefault(open => open.ProductId == product.Id) is not { } paid)
            {
                if (isKnown) Fail("PurchasingUnavailable", "LocalizeShop_TillStuck", lost.Message);
                else LeaveOpen(lost.Message);
                return;
            }
            order = paid;
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Fail("PurchasingUnavailable", "LocalizeShop_TillStuck", error.Message);
            return;
        }
        Purse.LookAsync().Forget();
        SoundManager.OnPlay("SOUND_ETC_0002");
        Paid?.Invoke(order);

        void LeaveOpen(string details)
        {
            KeepAskingAsync().Forget();
            Toast.Show("LocalizeShop_TillQuiet");
            Failed?.Invoke(new StoreFailure(product.Id, "NoAnswer", "", details));
        }

        void Fail(string code, string reason, string? details = null) => Failed?.Invoke(new StoreFailure(product.Id, code, UtilDunmere.Localize(reason), details));
    }

    /// <summary>The order is on the disk before anybody hears of it.</summary>
    private async Task<StoreOrder> RingUpAsync(string productId)
    {
        var key = (Account, productId);
        if (!_unanswered.TryGetValue(key, out var id)) _unanswered[key] = id = Guid.NewGuid().ToString("N");
        var token = await APIManager.Instance.ApiClient.PayAtTillAsync(new TillOrder(Markets.NameOnServer(Market), productId, id))
            ?? throw new IOException("The server wrote no receipt.");
        var order = OrderOf(productId, token);
        OrderBook.Add(key.Account, order);
        _unanswered.Remove(key);
        return order;
    }

    private StoreOrder OrderOf(string productId, string token)
    {
        var id = Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(token)), 0, 8);
        return new StoreOrder(id, productId, Receipts.Write(Market, id, productId, token));
    }
}
