namespace Tovrin;

public static class Logic_Lumberjack
{
    public const string TicketKey = "Item009090";

    /// <summary>The event's counter of cleared stages.</summary>
    public const string Stage = "Stage";

    private const int StagesADay = 3;
    private const long Day = 86400;

    public static int MaxStage => UtilDunmere.DefineInt("Define_LUMBERJACK_MAX_STAGE");

    /// <summary>Coins for a stage, and as much experience for the pass.</summary>
    public static int StageReward => (int)MathF.Round(UtilDunmere.Define("Define_LUMBERJACK_PASS_EXP"), MidpointRounding.AwayFromZero);

    public static void ClearLumberjackItem() => ArcadeGoods.Remove(TicketKey);

    public static int GoalOf(int stage) => stage * UtilDunmere.DefineInt("Define_LUMBERJACK_STAGE_WEIGHT");

    /// <summary>Three stages open on each day of the event; 0 for one that is open.</summary>
    public static long SecondsUntil(EventData record, int stage) =>
        Math.Max(0, (record.eventInfo?.startTime ?? 0) + ((stage - 1) / StagesADay * Day) - APIManager.GetNowUnixTime());

    /// <summary>Why this stage can't be played now; null when it can.</summary>
    public static string? Refusal(EventData record, int stage)
    {
        if (stage <= record.Counter(Stage)) return UtilDunmere.Localize("LocalizeSeasonEventToast000007");
        if (SecondsUntil(record, stage) is > 0 and var wait)
            return UtilDunmere.LocalizeFormat("LocalizeSeasonEventToast000009", UtilDunmere.GetTimeDHMSTextLocalizeSplit(wait));
        return stage > record.Counter(Stage) + 1 ? UtilDunmere.Localize("LocalizeSeasonEventToast000008") : null;
    }

    public static Task<bool> PayStage(EventData record) =>
        record.Earn("EVENT_LUMBERJACK", Logic_Infinity.upgradeItem, StageReward, RSN_KEY.LUMBER_JACK, () => record.AddCounter(Stage));

    /// <summary>"37 / 60", the goal smaller; without a goal the score alone.</summary>
    public static string ScoreText(int score, int goal) => goal > 0 ? $"{score}<size=55%> / {goal}</size>" : $"{score}";

    /// <param name="stage">-1 for the stand without an end.</param>
    public static LogData Report(string log, string type, int stage, EventData record) => LogData.Create(log).Add(ParameterKey.ACHIVE_CAT, ParameterValue.EVENT_LUMBERJACK)
        .Add(ParameterKey.TYPE, type).Add(ParameterKey.ACHIVE_ID, stage).Add(ParameterKey.DTL, record.GetLogEventIndex());
}
