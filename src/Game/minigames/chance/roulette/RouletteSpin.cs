/*
 * Draws the outcome of a spin when it is constructed and books it in Save. The constructor settles
 * plate, multiplier, prize and price from RouletteTable, so the prize must have been chosen
 * before. Save hands the check and the changes to ServerSave.Run, and only when that succeeds sets
 * the shared lucky offer and writes the log. RollLucky is asked before a spin is made and reads
 * the counter that Save moves.
 */
namespace Tovrin;

/// <summary>One spin. Bet, plate and multiplier are fixed when it is made, however long its save waits.</summary>
public sealed class RouletteSpin
{
    public const string Trigger = "EVENT_ROULETTE";
    public const int FreeSpins = 10;

    private const string Reason = "ROULETTE_EVENT";
    private const string Lucky = "Lucky";
    private const string Ads = "ADS";

    private readonly EventData _record;
    private readonly int _bet = RouletteTable.Bet;
    private readonly int _gleams;
    private readonly (string Item, int Count) _tickets;
    private readonly RouletteData _logged;

    /// <param name="isRetry">The lucky wheel's second spin, for gleams.</param>
    public RouletteSpin(EventData record, RouletteType type, bool isRetry = false)
    {
        (_record, Type, IsRetry) = (record, type, isRetry);
        rewardItemIndex = Chance.Range(0, RouletteTable.Plates);
        if (type == RouletteType.Gold)
        {
            rewardWeightIndex = Chance.Range(0, RouletteTable.Plates);
            Multiplier = RouletteTable.Multipliers[rewardWeightIndex].rewardCount;
        }
        // Prizes has the bet worked in already, so only the multiplier is added here: a plate of
        // 20 at a bet of 3 is listed as 60, and a multiplier of 5 makes it 300.
        var plate = RouletteTable.Prizes(type == RouletteType.Lucky)[rewardItemIndex];
        Prize = new RewardData(plate.key, plate.rewardCount * Multiplier);
        _logged = RouletteTable.Prizes(lucky: false)[rewardItemIndex];
        _gleams = isRetry ? RetryPrice : 0;
        // A plain spin costs one plain ticket whatever the bet, while a gold spin and the first
        // lucky one cost the bet in gold tickets. Free spins and retries get a count of 0, which
        // makes Save skip the ticket step.
        _tickets = type == RouletteType.Normal ? (Logic_Roulette.normalTicketKey, 1) : (Logic_Roulette.goldTicketKey, isRetry || type == RouletteType.ADS ? 0 : _bet);
    }

    public static int RetryPrice => tempGem * RouletteTable.Bet;

    /// <summary>Gleams for each unit of the bet.</summary>
    private static int tempGem => UtilDunmere.DefineInt("Define_ROULETTE_RETRY_DIA");

    public RouletteType Type { get; }

    public bool IsRetry { get; }

    public int rewardItemIndex { get; }

    public int rewardWeightIndex { get; }

    public int Multiplier { get; } = 1;

    public RewardData Prize { get; }

    /// <summary>
    /// With 10 free spins, a counter of 3 leaves 7, and one of 12 leaves 0 instead of -2.
    /// </summary>
    public static int FreeSpinsLeft(EventData record) => Math.Max(0, FreeSpins - record.Counter(Ads));

    /// <summary>Whether the lucky wheel takes a gold spin's place: by plain chance, or ever more surely after a long wait.</summary>
    public static bool RollLucky(EventData record)
    {
        const string Window = "Define_ROULETTE_LUCKY_CORRECTION_VALUE";
        // The second draw happens only if the first one misses. It picks a threshold from the
        // window and hits when the counter has reached it: with a window that starts at 30, a
        // count of 29 cannot hit.
        return UtilDunmere.Define("Define_ROULETTE_LUCKY_CHANCE") > Chance.Range(0, 100)
            || Chance.Range(UtilDunmere.Define(Window), UtilDunmere.Define(Window, 1) + 1) <= record.Counter(Lucky);
    }

    /// <summary>Pays, counts and grants.</summary>
    /// <returns>False when nothing of it has happened.</returns>
    public async Task<bool> Save()
    {
        var (user, bag) = (UserDataManager.User, UserDataManager.UserInventory);
        var stands = await ServerSave.Run(Trigger, CanPay, () =>
        {
            if (_tickets.Count > 0) bag.UseInventoryItem(_tickets.Item, 0, _tickets.Count, Reason);
            if (_gleams > 0) user.UseResource(RESOURCE_TYPE.DIA, _gleams, Trigger);
            Count();
            bag.AddInventoryItem(Prize.RewardID, 0, Prize.RewardAmount, Reason, show: false);
        });
        if (!stands) return false;
        // The first lucky spin opens the offer and the paid retry closes it; other types leave it
        // as it is.
        if (Type == RouletteType.Lucky) RouletteTable.isLucky = !IsRetry;
        LogManager.Send(Log("TRY").Add(ParameterKey.DTL, _record.GetLogEventIndex()).Add(ParameterKey.DTL2, Multiplier)
            .Add(ParameterKey.CNT, _logged.rewardCount * Multiplier).Add(ParameterKey.RSN, _logged.key));
        return true;

        bool CanPay() => _record.upgrade is not null && bag.GetInventoryItemCount(_tickets.Item) >= _tickets.Count && user.GetResource(RESOURCE_TYPE.DIA) >= _gleams;
    }

    public void SendEndLog() => LogManager.Send(Log("END"));

    private void Count()
    {
        // Free spins have a counter of their own and do not raise GachaCount. A plain spin raises
        // it by 1, a gold or lucky one by the bet, the retry included.
        if (Type == RouletteType.ADS) _record.AddCounter(Ads);
        else _record.AddCounter(EventCounters.GachaCount, Type == RouletteType.Normal ? 1 : _bet);
        // A saved gold spin lengthens the wait that RollLucky measures, and a lucky one starts it
        // afresh.
        if (Type == RouletteType.Gold) _record.AddCounter(Lucky);
        else if (Type == RouletteType.Lucky) _record.SetCounter(Lucky, 0);
    }

    private LogData Log(string step) =>
        LogData.Create("Log_EVENT_ROULETTE_TRY").Add(ParameterKey.ACHIVE_CAT, Trigger).Add(ParameterKey.TYPE, step).Add(ParameterKey.ACHIVE_ID, Type.ToString());
}
