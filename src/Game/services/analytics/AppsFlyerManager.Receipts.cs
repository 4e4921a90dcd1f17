/*
 * Has the attribution service check a store receipt and tells the caller the result through a
 * callback. CheckIAPReceipt_AOS keeps the product and the callback, then sends a signed claim; the
 * service replies through one of the two didFinish methods, and both lead to Answer. The product
 * is kept because one particular error hands it on to the other store's check.
 */
namespace Tovrin;

/// <summary>The attribution service can check a receipt too. Purchases don't wait for that: the game's server checks them.</summary>
public sealed partial class AppsFlyerManager
{
    private const string TrySandbox = "in_app_arr_empty";

    private StoreProduct? purchasedProduct;
    private Action<eResult>? _onPurchase;

    /// <param name="onPurchase">Is called once.</param>
    public void CheckIAPReceipt_AOS(StoreProduct product, Action<eResult> onPurchase)
    {
        (purchasedProduct, _onPurchase) = (product, onPurchase);
        var payload = Receipts.Payload(product.Receipt);
        // A receipt without signed text fails at once, and the service is not asked.
        if (Receipts.SignedText(payload) is not { } purchase) Answer(eResult.Failure);
        else
        {
            // The price goes out as a bare number: "1,234.50" becomes "1234.50".
            var claim = new ReceiptClaim(QuenrikSDK.Settings.StoreLicenceKey, Receipts.Signature(payload), purchase, GetRealNumber(product.Price), product.Currency);
            Services.Attribution.Validate(claim, didFinishValidateReceipt, didFinishValidateReceiptWithError);
        }
    }

    /// <summary>This build has no way to the other store's check, so it fails.</summary>
    public void CheckIAPReceipt_IOS(StoreProduct product, bool isSandbox, Action<eResult> onPurchase)
    {
        (purchasedProduct, _onPurchase) = (product, onPurchase);
        Log.Info($"The receipt of {product.Id} cannot be checked here{(isSandbox ? " (sandbox)" : "")}");
        Answer(eResult.Failure);
    }

    public void didFinishValidateReceipt(string result) => Answer(eResult.Success);

    public void didFinishValidateReceiptWithError(string error)
    {
        // Just the digits of the error reach the log, not its wording.
        Log.Info($"A receipt was not validated, code {string.Concat(error.Where(char.IsAsciiDigit))}");
        if (error == TrySandbox && purchasedProduct is { } product && _onPurchase is { } waiting) CheckIAPReceipt_IOS(product, isSandbox: true, waiting);
        else Answer(eResult.Failure);
    }

    /// <summary>
    /// The callback is taken out before it is called, so a second reply for the same purchase finds
    /// none.
    /// </summary>
    private void Answer(eResult result)
    {
        (var waiting, _onPurchase) = (_onPurchase, null);
        waiting?.Invoke(result);
    }
}
