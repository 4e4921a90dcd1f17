/*
 * Checks a paid order's receipt with the server and later sends it along with the change of the
 * game, in the form each store needs. The generic base holds the shared course: a subclass reads
 * the receipt in CreateReceipt, and supplies the two requests in CheckAsync and PatchAsync. The
 * check comes before the goods are granted, the patch after. IAPProcessor_Dump skips the check and
 * makes an ordinary save instead of a patch.
 */
using Tovrin.Protocol;

namespace Tovrin;

/// <summary>For a store whose receipts the server checks. Only a plain no stops a purchase: the server sees the receipt again with the goods.</summary>
public abstract class IAPProcessor<TReceipt> : IPlatformIAPProcessor where TReceipt : class
{
    protected virtual bool TracesRefusal => true;

    /// <summary>Nothing for a receipt that can't be read.</summary>
    public abstract TReceipt? CreateReceipt(PurchaseReceiptData data);

    /// <summary>
    /// Yields IAP_VERIFY_ERROR to stop the order and NONE to let it go on. An order passes here
    /// before its goods are granted, so NONE also covers a check that could not be completed.
    /// </summary>
    public async Task<ErrorCode> ProcessValidateAsync(PurchaseReceiptData data)
    {
        // An unreadable receipt is refused without asking the server.
        if (CreateReceipt(data) is not { } receipt) return ErrorCode.IAP_VERIFY_ERROR;
        try
        {
            await CheckAsync(APIManager.Instance.ApiClient, receipt);
        }
        catch (ClientErrorCodeException refusal)
        {
            if (TracesRefusal) IAPManager.Send_TraceLog($"ReceipCheck_Done_Result:{refusal.ErrorCode}", data.ProductID);
            // The one answer of the server that stops the order; other codes fall through to NONE.
            if (refusal.ErrorCode == ErrorCode.IAP_VERIFY_ERROR) return refusal.ErrorCode;
            // A receipt that was already consumed goes on without an error in the log; other codes
            // are logged and go on too.
            if (refusal.ErrorCode != ErrorCode.IAP_ALREADY_CONSUMED_RECEIPT) Log.Error($"The receipt for {data.ProductID} could not be checked: {refusal.ErrorCode}");
        }
        catch (Exception failure) when (failure is not OperationCanceledException)
        {
            // A lost connection, for example, ends here and the order goes on; a cancellation is
            // let through to the caller.
            Log.Error($"The receipt for {data.ProductID} could not be checked: {failure.Message}");
        }
        return ErrorCode.NONE;
    }

    /// <summary>
    /// Reads the receipt again from the order's data. An unreadable one throws at the call itself,
    /// before there is a task to await, since the method is not async.
    /// </summary>
    public Task<SavePlayDataResponse?> InAppPurchasePatchAsync(PurchaseReceiptData data, ApiClientBase apiClientBase, InAppPurchasePatchRequest baseRequest) =>
        PatchAsync(apiClientBase, CreateReceipt(data) ?? throw new ClientErrorCodeException(ErrorCode.IAP_VERIFY_ERROR), baseRequest.BeforeSignature, baseRequest.DiffPatchEvent);

    /// <summary>
    /// Finishing without an exception means accepted; a refusal must arrive as
    /// ClientErrorCodeException, or its code is lost to the caller.
    /// </summary>
    protected abstract Task CheckAsync(ApiClientBase client, TReceipt receipt);

    protected abstract Task<SavePlayDataResponse?> PatchAsync(ApiClientBase client, TReceipt receipt, string? before, DiffPatchEvent? change);
}

public sealed class IAPProcessor_AOS : IAPProcessor<GoogleInAppPurchaseReceipt>
{
    /// <summary>
    /// The token sits two layers deep: the payload is taken out of the receipt, then the signed
    /// text out of the payload.
    /// </summary>
    public override GoogleInAppPurchaseReceipt? CreateReceipt(PurchaseReceiptData data) => Receipts.Token(Receipts.SignedText(Receipts.Payload(data.Receipt)), data.ProductID);

    protected override Task CheckAsync(ApiClientBase client, GoogleInAppPurchaseReceipt receipt) => client.GoogleInAppPurchaseVerifyAsync(receipt);

    protected override Task<SavePlayDataResponse?> PatchAsync(ApiClientBase client, GoogleInAppPurchaseReceipt receipt, string? before, DiffPatchEvent? change) =>
        client.GoogleInAppPurchasePatchAsync(new() { BeforeSignature = before, DiffPatchEvent = change, Receipt = receipt });
}

public sealed class IAPProcessor_IOS : IAPProcessor<string>
{
    /// <summary>
    /// The payload is sent as it is, so the receipt type is a plain string.
    /// </summary>
    public override string? CreateReceipt(PurchaseReceiptData data) => Receipts.Payload(data.Receipt);

    protected override Task CheckAsync(ApiClientBase client, string receipt) => client.AppleInAppPurchaseVerifyAsync(receipt);

    protected override Task<SavePlayDataResponse?> PatchAsync(ApiClientBase client, string receipt, string? before, DiffPatchEvent? change) =>
        client.AppleInAppPurchasePatchAsync(new() { BeforeSignature = before, DiffPatchEvent = change, Receipt = receipt });
}

public sealed class IAPProcessor_ONE : IAPProcessor<GoogleInAppPurchaseReceipt>
{
    /// <summary>
    /// Leaves out only the trace line; refusals are judged and logged as for the other stores.
    /// </summary>
    protected override bool TracesRefusal => false;

    /// <summary>
    /// Here the receipt is itself the signed text, with no payload around it to unwrap.
    /// </summary>
    public override GoogleInAppPurchaseReceipt? CreateReceipt(PurchaseReceiptData data) => Receipts.Token(data.Receipt, data.ProductID);

    protected override Task CheckAsync(ApiClientBase client, GoogleInAppPurchaseReceipt receipt) => client.OneStoreInAppPurchaseVerifyAsync(receipt);

    protected override Task<SavePlayDataResponse?> PatchAsync(ApiClientBase client, GoogleInAppPurchaseReceipt receipt, string? before, DiffPatchEvent? change) =>
        client.OneStoreInAppPurchasePatchAsync(new() { BeforeSignature = before, DiffPatchEvent = change, Receipt = receipt });
}

/// <summary>For a store whose receipts nobody checks: the goods reach the server with an ordinary save.</summary>
public sealed class IAPProcessor_Dump : IPlatformIAPProcessor
{
    public Task<ErrorCode> ProcessValidateAsync(PurchaseReceiptData data) => Task.FromResult(ErrorCode.NONE);

    public async Task<SavePlayDataResponse?> InAppPurchasePatchAsync(PurchaseReceiptData data, ApiClientBase apiClientBase, InAppPurchasePatchRequest baseRequest)
    {
        await ServerSave.Upload("IN_APP_PURCHASE_ORVELT_EDITOR");
        // No purchase request was made that could answer, so a response is built with the
        // signature held once the upload has ended.
        return new SavePlayDataResponse { Signature = UserDataAPIManager.Instance.LastSignature };
    }
}
