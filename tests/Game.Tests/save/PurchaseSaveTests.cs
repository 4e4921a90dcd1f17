/*
 * Sends a shop purchase through the save queue while an ordinary save is still under way, and
 * checks that the server credits it once. Store stands in for the platform's shop and either
 * forwards the receipt or makes a plain save. Faults are queued first, then the slow save starts,
 * then the purchase is repeated until it succeeds. At the end the server's own copy is read back.
 */
using Tovrin.Protocol;
using Tovrin.Server;

namespace Tovrin.Tests;

public class PurchaseSaveTests : OnlineTest
{
    /// <param name="hasReceipts">Without them it makes an ordinary save of its own.</param>
    private sealed class Store(bool hasReceipts) : IPlatformIAPProcessor
    {
        public Task<ErrorCode> ProcessValidateAsync(PurchaseReceiptData data) => Task.FromResult(ErrorCode.NONE);

        public async Task<SavePlayDataResponse?> InAppPurchasePatchAsync(PurchaseReceiptData data, ApiClientBase apiClientBase, InAppPurchasePatchRequest baseRequest)
        {
            if (hasReceipts)
                return await apiClientBase.AppleInAppPurchasePatchAsync(new() { BeforeSignature = baseRequest.BeforeSignature, DiffPatchEvent = baseRequest.DiffPatchEvent, Receipt = data.Receipt });
            // The purchase travels inside an ordinary save here, so the response only has to carry
            // the signature which that save left behind.
            await SaveAsync();
            return new SavePlayDataResponse { Signature = Saves.LastSignature };
        }
    }

    /// <summary>The shop tries again until the answer is yes.</summary>
    [Theory]
    [InlineData(true, "none", 1)]
    [InlineData(true, "answer lost", 1)]
    [InlineData(true, "sent twice", 1)]
    [InlineData(true, "request lost", 2)]
    [InlineData(true, "mismatch", 2)]
    [InlineData(false, "none", 1)]
    [InlineData(false, "request lost", 2)]
    public void A_purchase_waits_for_its_turn_and_reaches_the_server_once(bool hasReceipts, string mishap, int tries)
    {
        Saves.Initialize(new HttpApiCommonErrorProcessor(SaveBlock), SaveBlock, APIManager.ServerClock!, Api, UserDataManager.Instance, UIManager.Instance, new Store(hasReceipts));
        Login();
        var order = new PurchaseReceiptData("gleams", Dev<string>("receipt", new { Store = "apple", ProductId = "gleams" }));
        var fault = new Fault { Path = hasReceipts ? "/api/iap" : "/api/player", Method = "PATCH" };
        // The delay has to be queued before the mishap: without receipts both match the same path,
        // and the first must fall to the earlier save.
        Fail(new Fault { Path = "/api/player", Method = "PATCH", Delay = 1 });
        Fail(mishap switch
        {
            "answer lost" => fault with { Cut = true, AfterWork = true },
            "request lost" => fault with { Cut = true },
            "sent twice" => fault with { Twice = true },
            "mismatch" => fault with { Code = ErrorCode.PLAYDATA_DIFF_MISMATCH },
            _ => fault,
        });

        var earlier = SaveAsync(() => User.TwLv = 3);
        User.AddResource(RESOURCE_TYPE.DIA, 500, "");
        // With two tries the first must answer false and the second true.
        for (var left = tries - 1; left >= 0; left--) Assert.Equal(left == 0, Wait(Saves.SavePurchaseAsync("IN_APP_PURCHASE", order)));

        // A purchase applied twice would show 1000 DIA here instead of 500.
        var there = UserDataManager.ReadOther(Wait(Api.ApiClient.GetPlayerAsync())!.PlayData).user;
        Assert.Equal((SavePatchResultType.Success, 3, 500), (earlier.Result, there.TwLv, there.GetResource(RESOURCE_TYPE.DIA)));
        Assert.Equal(SavePatchResultType.Success, Wait(SaveAsync()));
    }
}
