/*
 * Checks what passes between the game and its attribution and analytics services. Scripted stands
 * in for both: it accepts or refuses receipts by the error it was made with, and keeps the token
 * handler so that a test can deliver a token itself. The managers read their service from
 * Services, so each test sets it there before it calls them.
 */
using System.Text.Json;

namespace Tovrin.Tests;

public class AttributionTests : GameTest
{
    private sealed class Scripted(string? error) : IAttributionService, IAnalyticsService
    {
        public List<string> Heard { get; } = [];

        public Action<string>? OnToken { get; private set; }

        public string? InstallId => null;

        public void Listen(Action<string> onToken, Action<CloudMessage> onMessage) => OnToken = onToken;

        /// <summary>
        /// Offers a table index of 3, which the game has to ignore: TableIndex is expected to stay
        /// 0.
        /// </summary>
        public Task<IReadOnlyDictionary<string, string>?> FetchSettingsAsync() => Task.FromResult<IReadOnlyDictionary<string, string>?>(new Dictionary<string, string> { ["tIndex"] = "3" });

        public void SetUninstallToken(string token) => Heard.Add(token);

        public void Validate(ReceiptClaim claim, Action<string> validated, Action<string> failed)
        {
            Heard.Add($"{claim.Purchase} {claim.Signature} {claim.Price}");
            (error is null ? validated : failed)(error ?? "");
        }
    }

    [Theory]
    [InlineData(null, eResult.Success)]
    [InlineData("code 21002", eResult.Failure)]
    [InlineData("in_app_arr_empty", eResult.Failure)]
    public void A_receipt_check_calls_back_once(string? error, eResult result)
    {
        var service = new Scripted(error);
        Services.Attribution = service;
        // The payload is JSON text inside JSON, so the receipt has to be parsed twice to reach the
        // purchase and its signature.
        var receipt = JsonSerializer.Serialize(new { Payload = """{"json":"bought","signature":"signed"}""" });
        List<eResult> answers = [];

        AppsFlyerManager.Instance.CheckIAPReceipt_AOS(new StoreProduct("gleams", "Consumable", "1,100 buttons", "BTN", receipt), answers.Add);
        // A second report of success for the same receipt must find nobody waiting, or answers
        // would hold two entries.
        AppsFlyerManager.Instance.didFinishValidateReceipt("once more");

        Assert.Equal([result], answers);
        Assert.Equal(["bought signed 1100"], service.Heard);
    }

    [Fact]
    public void Remote_settings_never_change_the_table_set_and_the_token_goes_on_to_attribution()
    {
        var service = new Scripted(null);
        (Services.Attribution, Services.Analytics) = (service, service);
        Assert.True(FirebaseManager.Instance.Initialize().IsCompletedSuccessfully);
        AppsFlyerManager.Instance.Initialize();
        // The handler exists only once Initialize has registered it.
        service.OnToken!("token");

        Assert.Equal((true, 0, false), (FirebaseManager.Instance.IsInitialized, FirebaseManager.Instance.TableIndex, FirebaseManager.Instance.PubBtn));
        Assert.Equal(["Error: @@@@ NOT CONTAIN Pub Btn"], Logged);
        Assert.Equal(["token"], service.Heard);
    }

    /// <summary>
    /// Before the at sign the dot is dropped and 2 becomes z; the domain keeps its dot and is only
    /// put in lower case.
    /// </summary>
    [Fact]
    public void An_address_is_normalised_before_its_at_sign_only() =>
        Assert.Equal("annleez@mat.example", FirebaseManager.NormalizeOnDeviceConversionEmail("Ann.Lee2@Mat.Example"));
}
