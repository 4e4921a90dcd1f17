/*
 * Reports how a rewarded advertisement ended: failure and success go through Send under different
 * log keys, and a success with an impression also goes straight to Firebase as ad_impression, past
 * the switch in table Log.
 */
using System.Globalization;

namespace Tovrin;

public static partial class LogManager
{
    /// <param name="shown">Nothing when no advertisement was needed.</param>
    public static void LogADEvent(eResult result, AdImpression? shown, string dtl, bool useTicket)
    {
        if (result == eResult.Failure) Send(LogData.Create("Log_ADS_FAIL").Add(ParameterKey.ADS_CAT, ParameterValue.FAIL));
        if (result != eResult.Success) return;

        // Without an impression the revenue is empty text, which keeps it apart from an
        // advertisement that was shown and brought in "0".
        var revenue = shown?.Revenue.ToString(CultureInfo.InvariantCulture) ?? "";
        var log = LogData.Create("Log_ADS_SUCCESS").Add(ParameterKey.ADS_CAT, ParameterValue.WATCH).Add(ParameterKey.ADS_DTL, dtl)
            .Add(ParameterKey.ADS_NETWORK, shown?.NetworkName).Add(ParameterKey.ADS_REVENUE, revenue);
        // The privilege is tested first, so it wins over a ticket. Add changes log's own parameter
        // list, so the copy it returns can be dropped.
        if (UserDataManager.UserShop?.AdSkip == true) log.Add(ParameterKey.DTL, ParameterValue.NO_ADS);
        else if (useTicket) log.Add(ParameterKey.DTL, ParameterValue.AD_REWARD_TICKET);
        Send(log);

        if (shown is null) return;
        FirebaseManager.Instance.SendEvent("ad_impression",
        [
            LogParameter.Create("ad_platform", "Tovrin"),
            LogParameter.Create("ad_source", shown.NetworkName),
            LogParameter.Create("ad_unit_name", shown.AdUnitIdentifier),
            LogParameter.Create("ad_format", shown.AdFormat),
            new LogParameter<double>("value", shown.Revenue),
            LogParameter.Create("currency", "USD"),
        ]);
    }
}
