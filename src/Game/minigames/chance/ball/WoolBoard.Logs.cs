/*
 * Builds the basket's log events for tickets bought, tickets spent, balls opened and boards reset.
 * The values are read from the save at the moment of sending, so what is logged depends on whether
 * the caller has already changed the save.
 */
namespace Tovrin;

public sealed partial class WoolBoard
{
    private const string Game = "EVENT_ORB";
    private const string TicketName = "EVENT_ORB_TICKET";
    private const string RewardLog = "Log_EVENT_ORB_REWARD_GET";

    private static readonly string[] TicketProducts = ["Shop809001", "Shop809002", "Shop809003", "Shop809004", "Shop809005"];

    /// <summary>A product was bought while the basket is open.</summary>
    public static void IapLog(string key)
    {
        const int TicketId = 15;
        if (!TicketProducts.Contains(key) || TableAccess.GetTableShopData(key) is not { rewardKeyList.Count: > 0 } row) return;
        // A product without tickets gives index -1 and so an amount of 0. With the ticket second
        // in the key list and amounts of 100 and 5, the result is 5.
        var amount = (int)row.amountMinList.ElementAtOrDefault(row.rewardKeyList.LastIndexOf(Logic_ORB.keyTicket));
        LogManager.Send(LogData.Create("Log_EVENT_ORB_RESOURCE_GET").Add(ParameterKey.ACHIVE_CAT, "GET").Add(ParameterKey.RSN, key).Add(ParameterKey.RESOURCE_CAT, Game)
            .Add(ParameterKey.RESOURCE_ID, TicketId).Add(ParameterKey.MONEY_CHANGE, amount).Add(ParameterKey.MONEY_BALANCE, ticket).Add(ParameterKey.DTL, TicketName));
    }

    /// <summary>
    /// The change is the running total of tickets spent on balls, not the cost of a single one.
    /// </summary>
    private static LogData WithBalance(LogData log) => log.Add(ParameterKey.MONEY_CHANGE, (long)Saved.TotalConsumptionCount).Add(ParameterKey.MONEY_BALANCE, ticket);

    /// <summary>
    /// BallStart sends this before Open takes the tickets: with 10 held and a cost of 2, the
    /// balance logged is 10.
    /// </summary>
    private void LogSpend() => LogManager.Send(WithBalance(LogData.Create("Log_EVENT_ORB_RESOURCE_SPEND").Add(ParameterKey.ACHIVE_CAT, "SPEND").Add(ParameterKey.RSN, RewardLog)
        .Add(ParameterKey.RESOURCE_TYPE, Game).Add(ParameterKey.RESOURCE_ID, record.GetLogEventIndex())).Add(ParameterKey.DTL, TicketName));

    /// <summary>
    /// The hit is passed in because GetReward may have reset the board by now, and with it the
    /// target and the count.
    /// </summary>
    private void LogReward(EventBODData.Data ball, bool isHit) => SendWithBoard(LogData.Create(RewardLog).Add(ParameterKey.ACHIVE_CAT, Game).Add(ParameterKey.TYPE, "REWARD_GET")
        .Add(ParameterKey.RSN, isHit ? 1 : 0).Add(ParameterKey.ACHIVE_LV, Saved.gachaCount).Add(ParameterKey.ACHIVE_ID, ball.key).Add(ParameterKey.CNT, ball.rewardCount));

    /// <summary>
    /// FreeResetAll calls this after ResetData, so the count sent is 0. beforeKey is the last ball
    /// that GetReward finished with, and empty on a fresh WoolBoard.
    /// </summary>
    private void LogReset() => SendWithBoard(LogData.Create("Log_EVENT_ORB_REWARD_RESET").Add(ParameterKey.ACHIVE_CAT, Game).Add(ParameterKey.TYPE, "REWARD_SELECT")
        .Add(ParameterKey.RSN, beforeKey).Add(ParameterKey.ACHIVE_LV, Saved.gachaCount));

    private void SendWithBoard(LogData log) =>
        LogManager.Send(WithBalance(log.Add(ParameterKey.DTL2, Saved.ItemSacle).Add(ParameterKey.DTL, record.GetLogEventIndex()).Add(ParameterKey.RESOURCE_ID, TicketName)));
}
