/*
 * Follows log events from LogManager to the analytics, attribution and social services. One
 * Listener plays all three and writes each call into the same list with the service's name in
 * front, so a test checks who was told, what, and in which order. Analytics hears events from the
 * beginning, while the other two hear them only after their managers are initialised.
 */
namespace Tovrin.Tests;

public class EventLogTests : GameTest
{
    private sealed class Listener : IAnalyticsService, IAttributionService, ISocialService
    {
        public List<string> Heard { get; } = [];

        /// <summary>
        /// Holds only the last text for each name, since a later one replaces it.
        /// </summary>
        public Dictionary<string, string> Properties { get; } = [];

        public string InstallId => "here";

        public void SetUserProperty(string name, string text) => Properties[name] = text;

        public void SendEvent(string name, IReadOnlyList<ILogParameter> parameters) =>
            Heard.Add($"analytics {name} {string.Join(',', parameters.Select(parameter => parameter.Text))}");

        public void SendEvent(string name, IReadOnlyDictionary<string, string> values) => Heard.Add($"attribution {name} {string.Join(',', values.Values)}");

        public void SendEvent(string name) => Heard.Add($"social {name}");

        public void Activate() => Heard.Add("social is active");

        public void SendPurchase(float amount, string currency, string productId, string packageName) => Heard.Add($"social {productId} {amount} {currency}");
    }

    private readonly Listener _services = new();

    public EventLogTests()
    {
        SampleGame.NewPlayer();
        (Services.Analytics, Services.Attribution, Services.Social) = (_services, _services, _services);
    }

    /// <summary>
    /// Adds the same parameter twice on purpose. Analytics takes a list and gets "first,42";
    /// attribution takes a dictionary, where one key has one value, and gets just 42.
    /// </summary>
    private static void Send(string key) => LogManager.Send(LogData.Create(key).Add(ParameterKey.DTL, "first").Add(ParameterKey.DTL, 42));

    [Fact]
    public void An_event_reaches_the_services_that_are_started_and_counts_the_time_played()
    {
        var user = UserDataManager.User;
        (user.Level, user.hPower, user.tExp, user.playTime) = (4, 900, 77, 0);
        UserDataManager.UserQuest.CurrentMain = new QuestData(QuestKeys.Second, 0, false);
        // 125 seconds are two whole minutes, the 2 that is expected both in the attribution event
        // and as PLAYTIME.
        Frame.Run(125);

        // A key that has no row in the table is sent nowhere, and the time played is not brought
        // up to date by it either.
        Send("Log_WITHOUT_A_ROW");
        Assert.Equal((0, 0), (_services.Heard.Count, user.playTime));
        Send("Log_LOGIN");
        AppsFlyerManager.Instance.Initialize();
        FacebookManager.Instance.Initialize();
        Send("Log_LOGIN");
        // Coming back from a pause activates the social service again, which gives the second
        // "social is active".
        Frame.TellPaused(false);

        Assert.Equal(
            ["analytics LOGIN first,42", "social is active", "analytics LOGIN first,42", "social LOGIN", $"attribution LOGIN 42,4,{QuestKeys.Second},900,2,77", "social is active"],
            _services.Heard);
        Assert.Equal((14, "2", "here"), (_services.Properties.Count, _services.Properties["PLAYTIME"], _services.Properties["FID"]));
    }

    [Theory]
    [InlineData("₩1,100", "1100")]
    [InlineData("$4.99", "4.99")]
    public void A_purchase_is_reported_with_its_bare_price(string shown, string price)
    {
        // A receipt without a product reports nothing, so the two expected lines belong to the
        // second call alone.
        LogManager.SendIAP(new PurchaseReceiptData("free", "receipt"));
        LogManager.SendIAP(new PurchaseReceiptData("socks", "receipt") { Product = new StoreProduct("socks", "Consumable", shown, "XXX") });

        // The currency sign and the comma between thousands go, the decimal point stays.
        Assert.Equal([$"social socks {price} XXX", $"attribution af_revenue socks,Consumable,{price},XXX"], _services.Heard);
    }

    [Fact]
    public void Only_an_advertisement_that_was_shown_counts_as_an_impression()
    {
        // A ticket success has no impression: network and revenue stay empty, and the ticket's
        // name follows them.
        LogManager.LogADEvent(eResult.Success, null, "SHOP", useTicket: true);
        // Carries an impression although it failed, to show that the result decides: no
        // ad_impression line may follow from it.
        LogManager.LogADEvent(eResult.Failure, new AdImpression("net", "unit", "REWARDED", 0.5), "SHOP", useTicket: false);
        LogManager.LogADEvent(eResult.Success, new AdImpression("net", "unit", "REWARDED", 0.5), "SHOP", useTicket: false);

        Assert.Equal(
            [
                "analytics ADS_SUCCESS WATCH,SHOP,,,AD_REWARD_TICKET",
                "analytics ADS_FAIL FAIL",
                "analytics ADS_SUCCESS WATCH,SHOP,net,0.5",
                "analytics ad_impression Tovrin,net,unit,REWARDED,0.5,USD",
            ],
            _services.Heard);
    }
}
