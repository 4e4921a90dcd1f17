using Tovrin.Protocol;

namespace Tovrin;

/// <summary>
/// A paid order arrives exactly once: check, save, grant, save with the receipt, save locally, close. Wherever the game is killed,
/// the order is still open at the next start, and the save either holds both its goods and its mark, or neither.
/// </summary>
public sealed partial class IAPManager
{
    private const int Tries = 5;
    private const float SecondsBetweenTries = 3;

    /// <summary>Those that this run has dealt with, or is dealing with.</summary>
    private readonly HashSet<string> _takenOrders = [];
    private bool _mayHaveOpenOrders;
    private bool _isVerifying;

    private bool IsReadyForOrders => !IsPurchasing && Module.IsInitialized() && APIManager.Instance.IsSignedIn && LiveField.Map is { Init: true } && WorldScene.IsRunning
        && !UserDataManager.User.IsPrologue() && !UserDataManager.Instance.IsPlayingTutorial() && UserDataAPIManager.Instance is { IsSavingBlocked: false, IsBusy: false };

    public void LookForOpenOrders() => _mayHaveOpenOrders = true;

    /// <summary>It is being paid for, or is paid for and has not arrived yet.</summary>
    public bool IsUnderWay(string productId) => callbackPurchase?.ProductId == productId || Module.OpenOrders.Any(order => order.ProductID == productId);

    public void OnOrderPaid(PurchaseReceiptData data)
    {
        if (_isVerifying || callbackPurchase?.ProductId != data.ProductID) LookForOpenOrders();
        else if (Take(data)) ProcessValidateAsync(data).Forget();
        else GiveUp();
    }

    public async Task ProcessValidateAsync(PurchaseReceiptData data)
    {
        bool isVerified;
        _isVerifying = IsPurchasing = UIStateManager.Instance.BackKeyIgnore = true;
        try
        {
            UIManager.Instance.ShowLoading();
            isVerified = UserDataManager.UserShop.GrantedOrders.Contains(data.OrderID) || await CheckAndGrantAsync(data);
            if (isVerified)
            {
                UIManager.Instance.ShowLoading();
                await SaveAsync("ServerPatchAfter", data, () => SaveReceiptAsync(data));
            }
        }
        finally
        {
            _isVerifying = UIStateManager.Instance.BackKeyIgnore = false;
            UIManager.Instance.HideLoading();
            GiveUp();
        }
        if (isVerified)
        {
            LogManager.SendIAP(data);
            Module.ShowDebugLogProduct(data);
            // A lesson that has begun meanwhile lets no save through.
            if (UserDataManager.Instance.IsPlayingTutorial()) await Delay.Until(static () => !UserDataManager.Instance.IsPlayingTutorial());
            UserDataManager.Instance.SaveBeforeLeaving();
        }
        Module.Close(data);
    }

    /// <summary>Has the waiting screen hand over the goods; without one they are handed over here.</summary>
    public bool GetReward(string productId)
    {
        var waiting = callbackPurchase?.ProductId == productId ? callbackPurchase : null;
        if (waiting is not null) callbackPurchase = null;
        try
        {
            var isKnown = CheckEnableGiveReward(productId);
            if (waiting is { } screen) screen.Answer(isKnown);
            else if (isKnown) DeliverLate(productId);
            if (isKnown) UIStateManager.Send(EventMessageKeys.Purchase_IAP);
            return isKnown;
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Send_TraceLog("RewardReceive_Error:" + error.Message, productId);
            Faults.Report(error, $"The grant of {productId}");
            return false;
        }
    }

    private async Task<bool> CheckAndGrantAsync(PurchaseReceiptData data)
    {
        Send_TraceLog("ReceipCheck_Begin", data.ProductID);
        if (await IAPProcessor!.ProcessValidateAsync(data) is not ErrorCode.NONE and var refusal)
        {
            TellOfFailure(refusal);
            return false;
        }
        await SaveAsync("ServerPatchBefore", data, static () => ServerSave.Upload("IN_APP_PURCHASE_BEFORE"));

        // A save that the grant starts waits for this turn, and so holds effects, goods and mark.
        using var turn = await UserDataAPIManager.Instance.TakeTurnAsync();
        Send_TraceLog("RewardReceive_Begin", data.ProductID);
        // No file has the goods without their mark, or the mark without them.
        UserDataManager.Instance.AsOneStep(() =>
        {
            UserDataManager.UserShop.MarkGranted(data.OrderID);
            Send_TraceLog($"RewardReceive_Done:{GetReward(data.ProductID)}", data.ProductID);
        });
        UserDataManager.Instance.OnSaveData(UserDataType.ALL);
        return true;
    }

    /// <summary>A receipt that is refused only now would lock the game at every start. Its goods stay, and travel with the next save.</summary>
    private static async Task<bool> SaveReceiptAsync(PurchaseReceiptData data)
    {
        var isHopeless = false;
        var isSaved = await UserDataAPIManager.Instance.SavePurchaseAsync("IN_APP_PURCHASE", data, () => isHopeless = true);
        if (isHopeless) Log.Warning($"The receipt for {data.ProductID} was refused after its goods were given");
        return isSaved || isHopeless;
    }

    private async Task SaveAsync(string step, PurchaseReceiptData data, Func<Task<bool>> save)
    {
        Send_TraceLog($"{step}_Begin", data.ProductID);
        var result = await _retryRequestService!.RunRetryAsync(save, static isSaved => isSaved, Tries, SecondsBetweenTries);
        Send_TraceLog($"{step}_Result:{result}", data.ProductID);
    }

    /// <summary>An order for a product that the tables don't know stays open: newer ones may.</summary>
    private bool Take(PurchaseReceiptData data)
    {
        if (CheckEnableGiveReward(data.ProductID)) return _takenOrders.Add(data.OrderID);
        Log.Warning($"Nothing is sold as \"{data.ProductID}\"");
        return false;
    }

    private async Task TakeUpOpenOrdersAsync()
    {
        for (string? account = null; ;)
        {
            await Delay.Until(() => (_mayHaveOpenOrders || account != APIManager.Instance.UserID) && IsReadyForOrders);
            account = APIManager.Instance.UserID;
            await Module.AskForOrdersAsync();
            if (account != APIManager.Instance.UserID || !IsReadyForOrders) continue;
            var order = Module.OpenOrders.FirstOrDefault(Take);
            _mayHaveOpenOrders = order is not null;
            if (order is not null) ProcessValidateAsync(order).Forget();
        }
    }
}
