/*
 * Decides how a player pays for a bonus and brings the routes together in one ending. ShowRewarded
 * tries the privilege first, then offers a ticket if the inventory holds one, and otherwise lets
 * the player watch through MaxApplovinAds. The routes end in finish, which runs the caller's
 * callback and then Complete. Complete counts the quest, lifts the loading cover, writes the log
 * and may open an offer.
 */
namespace Tovrin;

/// <summary>
/// How a player earns a bonus for an advertisement: at once with the privilege, with a ticket, or by watching.
/// </summary>
public sealed class MaxApplovinAdsManager : Singleton<MaxApplovinAdsManager>
{
    private const string Ticket = ItemKeys.AdTicket;

    private readonly MaxApplovinAds maxApplovinAds = new();

    /// <summary>An advertisement was shown; the game's return from it is no pause.</summary>
    public bool AdWatch { get; set; }

    private static bool AdSkip => UserDataManager.UserShop?.AdSkip == true;

    public void Initialize() => maxApplovinAds.Initialize();

    public bool IsRewadedAdLoaded() => maxApplovinAds.IsRewardedAdLoaded();

    public bool IsInterstitialLoaded() => maxApplovinAds.IsInterstitialLoaded();

    public void ShowInterstitialAd() => maxApplovinAds.ShowInterstitialAd();

    /// <param name="onRewardedAd">Grants the bonus on success.</param>
    /// <param name="dtl">Where in the game it was offered.</param>
    public void ShowRewarded(Action<bool, AdImpression?> onRewardedAd, string dtl)
    {
        var useTicket = false;
        // The lambda captures the variable useTicket and not its value, so the ticket route can
        // still set it before finish runs. The caller's callback comes first, so the bonus is
        // handled before the cover is lifted and an offer appears.
        Action<bool, AdImpression?> finish = (success, shown) =>
        {
            onRewardedAd(success, shown);
            Complete(success, shown, dtl, useTicket);
        };
        if (!AdSkip) LogManager.Send(LogData.Create("Log_ADS_TRY").Add(ParameterKey.ADS_CAT, ParameterValue.TRY));
        UIManager.Instance.HideLoading();
        if (AdSkip)
        {
            finish(true, null);
            return;
        }
        // The first request puts a ticket in the inventory and sets the flag, so the check below
        // can find it and ask before any advertisement is watched. Without a loaded shop the
        // pattern does not match and no ticket is given.
        if (UserDataManager.UserShop is { watchAD: false } shop)
        {
            UserDataManager.UserInventory.AddInventoryItem(Ticket, 0, 1, RSN_KEY.FIRST_WATCH_AD, show: true);
            shop.watchAD = true;
        }
        if (!UserDataManager.UserInventory.IsEnoughInventoryItem(Ticket, 1))
        {
            Watch();
            return;
        }
        UIStateManager.Send(EventMessageKeys.OpenAskADTicketPopup, UIPopAskADTicketParam.Create(
            (success, shown) =>
            {
                // AdSkip was false when this popup was requested, so if it is true here it changed
                // in the meantime. Success then costs no ticket and is passed on without an
                // impression.
                useTicket = success && !AdSkip;
                if (!useTicket) finish(success, null);
                else ServerSave.PayWith(static () => UserDataManager.UserInventory.UseInventoryItem(Ticket, 0, 1, RSN_KEY.AD_REWARD_TICKET), () => finish(success, shown));
            },
            Watch));

        void Watch()
        {
            UIManager.Instance.ShowLoading();
            Logic_SleepMode.CancelSleepMode();
            AdWatch = true;
            maxApplovinAds.ShowRewardedAd((success, shown) =>
            {
                if (!success) Toast.Show("LocalizeUIToast000015");
                finish(success, shown);
            });
        }
    }

    /// <summary>An offer to watch was seen.</summary>
    public void LogImpress(string dtl)
    {
        var log = LogData.Create("Log_ADS_IMPRESSION").Add(ParameterKey.ADS_CAT, ParameterValue.IMPRESSION).Add(ParameterKey.ADS_DTL, dtl);
        LogManager.Send(AdSkip ? log.Add(ParameterKey.DTL, ParameterValue.NO_ADS) : log);
    }

    /// <summary>
    /// Lifting the cover and starting sleep mode also happen on failure, because Watch has shown
    /// the one and cancelled the other before the outcome is known.
    /// </summary>
    private static void Complete(bool success, AdImpression? shown, string dtl, bool useTicket)
    {
        if (success) UserDataManager.UserQuest?.AddInstantQuest(INSTANT_QUEST.AD);
        UIManager.Instance.HideLoading();
        LogManager.LogADEvent(success ? eResult.Success : eResult.Failure, shown, dtl, useTicket);
        Logic_SleepMode.OnStartSleepMode();
        if (!success || AdSkip) return;
        if (useTicket) Logic_ADTicketPack.AddAdTicketPack3();
        else OfferAsync(dtl).Forget();
    }

    private static async Task OfferAsync(string dtl)
    {
        // OwedRoll looks for the offer six frames after the caller's callback. This delay has to
        // stay shorter than that, or a roll would start before the offer opens.
        await Delay.Frames(4);
        Logic_ADTicketPack.OnDisplayAdsRemovePopup(dtl);
    }
}
